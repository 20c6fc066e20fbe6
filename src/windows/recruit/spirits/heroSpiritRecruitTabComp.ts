import { RecruitTabComp } from '../recruitTabComp.ts';

/** Chooses a draw of spirits. */
export class HeroSpiritRecruitTabComp extends RecruitTabComp {
  override art = 'adventure/herospirit';
}
