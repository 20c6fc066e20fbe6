import { gameconf, gamedef } from '#proto';
import type { RecruitConf } from '#src/data/config/sheets/recruit.ts';
import { praiseDraw } from '../chat/broadcasts.ts';
import { type Feature, refuse } from '../feature.ts';
import { countFreeDraw, freeDraw } from '../freeDraws.ts';
import { gain, gainVipExp, pay } from '../gains.ts';
import { finishGuides } from '../guides.ts';
import { collected, itemRow } from '../possessions.ts';
import type { Session } from '../session.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { RCTHero, RCTBuildCard, RCTHeroSpirit } = gameconf.RecruitCategoryType;
const { RTFree, RTTen } = gameconf.RecruitType;
const { ICR_HERO_RECRUIT, ICR_BUILD_CARD_RECRUIT, ICR_HERO_SPIRIT_RECRUIT } = gamedef.ItemChangeReason;

const COOLING_DOWN = 10653;
const LEVEL_TOO_LOW = 10654;
const WRONG_TYPE = 10655;
const OVER = 10656;

/** `pool` is the place of its list among the lists of what can be drawn. */
const DRAWS: { readonly [category: number]: { pool: number; reason: gamedef.ItemChangeReason } | undefined } = {
  [RCTHero]: { pool: 0, reason: ICR_HERO_RECRUIT },
  [RCTBuildCard]: { pool: 1, reason: ICR_BUILD_CARD_RECRUIT },
  [RCTHeroSpirit]: { pool: 2, reason: ICR_HERO_SPIRIT_RECRUIT },
};
/** The guides that a draw finishes: whoever reloads after it has no ticket left to repeat them. */
const GUIDES: { readonly [category: number]: number | undefined } = { [RCTBuildCard]: 5, [RCTHero]: 8 };

/** Draws heroes, build cards and spirits: for tickets, and once a day for nothing. */
export const recruit: Feature = {
  afterSignIn(session) {
    const { account, world } = session;
    const datas = Object.keys(DRAWS).map((category) => freeDraw(world, account, Number(category)));
    session.send('CNotifyRecruitFreeData', { is_update_all: true, datas });
  },

  CReqRecruit({ id, category, recruit_type, guide_step }, session) {
    const { account, world } = session;
    const row = rows('recruit', 'RecruitConf').find((row) => row.Id === id && row.Category === category);
    const draw = DRAWS[category];
    if (!row || !draw || row.EndTime) refuse(OVER);
    const params = row.Params?.find((entry) => entry.RecruitType === recruit_type) ?? refuse(WRONG_TYPE);
    const { IdList = [] } = rows('cards', 'DrawConfig')[draw.pool];
    const isFree = recruit_type === RTFree;
    const endsGuide = !!guide_step && guide_step === GUIDES[category] && guide_step > account.data.user.guide_step;
    // What the tutorial has promised is something new.
    const isWanted = (id: number) => !endsGuide || !collected(account.data, itemRow(id));
    const pool = IdList.some(isWanted) ? IdList.filter(isWanted) : IdList;

    if (isFree) useFreeDraw(session, category, params);
    else pay(account, [{ Id: params.ReqItemId ?? refuse(WRONG_TYPE), Count: params.ReqItemCount ?? 1 }]);
    const ids = recruit_type === RTTen ? drawTen(world, pool) : [world.pick(pool)];
    // A pack of its own for each: the client shows one card a pack.
    const drawn = ids.map((Id) => ({ Id, Count: 1 }));
    gain(world, account, drawn, draw.reason);
    praiseDraw(world, account, drawn);
    if (isFree) session.send('CNotifyRecruitFreeData', { datas: [freeDraw(world, account, category)] });
    if (endsGuide) {
      finishGuides(world, account, guide_step);
      session.send('CRespSaveGuideStep', { client_step: guide_step });
    }
    session.send('CRespRecruit', { id });
    if (params.VipExp) gainVipExp(world, account, params.VipExp);
  },
};

/** At least one of them is rare, as the button promises. */
function drawTen(world: World, pool: readonly number[]): number[] {
  const isRare = (id: number) => itemRow(id).QualityType >= gameconf.ItemQualityType.IQTRare;
  const ids = Array.from({ length: 10 }, () => world.pick(pool));
  return ids.some(isRare) ? ids : ids.with(-1, world.pick(pool.filter(isRare)));
}

type Params = NonNullable<RecruitConf['Params']>[number];

function useFreeDraw({ account, world }: Session, category: number, { LevelReq = 0 }: Params) {
  if (account.data.user.level < LevelReq) refuse(LEVEL_TOO_LOW);
  if (freeDraw(world, account, category).next_refresh_time >= world.clock.now) refuse(COOLING_DOWN);
  countFreeDraw(world, account, category);
}
