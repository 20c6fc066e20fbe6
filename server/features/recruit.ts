import { gameconf } from '#proto';
import type { Feature } from '../feature.ts';

const { RecruitCategoryType } = gameconf;

const FREE_DRAWS = [RecruitCategoryType.RCTHero, RecruitCategoryType.RCTBuildCard, RecruitCategoryType.RCTHeroSpirit];

/** Nobody can draw yet, so every free draw is still there. */
export const recruit: Feature = {
  afterSignIn(session) {
    const datas = FREE_DRAWS.map((category) => ({ category, total_times: 1 }));
    session.send('CNotifyRecruitFreeData', { is_update_all: true, datas });
  },
};
