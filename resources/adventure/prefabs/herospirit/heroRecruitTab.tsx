/*
 * Reuses the common recruit tab, with HeroSpiritRecruitTabComp as its component.
 */
import { HeroSpiritRecruitTabComp } from '#src/windows/recruit/spirits/heroSpiritRecruitTabComp.ts';
import RecruitTab from '../../../prefabs/win/recruit/recruitTab.tsx';

export default () => <RecruitTab Tab={HeroSpiritRecruitTabComp} />;
