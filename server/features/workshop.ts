/*
 * Lets a player open a hero for points, save and submit its design, vote on published designs and
 * try them out. His base record, designs and votes lie in `account.workshop`, while published
 * designs lie in the world, where all players see them. A design's status moves only forward here,
 * and a timer on the world's clock makes the last step. Opening, saving and voting make their
 * checks before the first change, so a refusal leaves the records as they were.
 */
import { cmsg, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { faultOf } from '../workshop/designRules.ts';
import { activityAt, designOf, publish, workshopConf } from '../workshop/designs.ts';
import { prepareTrial } from '../workshop/trial.ts';

type Design = gamedef.UserWorkshopHeroDesignInfo;

const { HERO_DESIGN, HERO_VOTE } = cmsg.CReqWorkshopUserData_DataType;
const { STATUS_DESIGN, STATUS_SUBMITTED, STATUS_AUDIT_SUCCESS } = gamedef.UserWorkshopHeroDesignInfo_Status;

const NOT_IN_ACTIVITY = 70002;
const TOO_FEW_POINTS = 70003;
const HAS_DESIGN = 70004;
const NO_DESIGN = 70005;
const IS_SUBMITTED = 70006;
const TOO_FEW_VOTES = 70028;

const AUDIT_SECONDS = 10;

/** Players design heroes, and vote on the designs of all. */
export const workshop: Feature = {
  CReqWorkshopUserData({ data_type }, session) {
    const { base, designs, votes } = session.account.workshop;
    if (data_type === HERO_DESIGN) session.send('CRespWorkshopUserData', { data_type, hero_design_infos: designs });
    else if (data_type === HERO_VOTE) session.send('CRespWorkshopUserData', { data_type, vote_hero_infos: votes });
    else session.send('CRespWorkshopUserData', { data_type, base_info: base });
  },

  CReqWorkshopDesignHero({ hero_id }, { account: { workshop, session }, world }) {
    const { base, designs } = workshop;
    const cost = workshopConf().DesignHeroNeedScore;
    if (!activityAt(world.clock.now)?.DesignHeroList?.includes(hero_id)) refuse(NOT_IN_ACTIVITY);
    if (designs.some(isOf(hero_id))) refuse(HAS_DESIGN);
    if (base.design_score < cost) refuse(TOO_FEW_POINTS);
    base.design_score -= cost;
    // Only the hero's id is stored at first; a later save finds the design by it.
    designs.push(gamedef.UserWorkshopHeroDesignInfo.create({ hero_base_data: { hero_id } }));
    session?.send('CNotifyWorkshopUpdateBaseInfo', { workshop_info: base });
  },

  CReqWorkshopSaveHeroDesignData({ design_info, is_submit }, { account, world }) {
    const design = account.workshop.designs.find(isOf(design_info?.hero_base_data?.hero_id));
    if (!design || !design_info) refuse(NO_DESIGN);
    if (design.status !== STATUS_DESIGN) refuse(IS_SUBMITTED);
    // Drafts must keep the same rules as submissions, as this runs whatever `is_submit` is.
    const fault = faultOf(design_info);
    if (fault) refuse(fault);
    design.hero_base_data = design_info.hero_base_data;
    design.spells = design_info.spells;
    if (!is_submit) return;
    setStatus(account, design, STATUS_SUBMITTED);
    // Ten seconds later the player may have left or come back on another connection. The timer
    // holds the account, and `setStatus` reads the session from it only then, so the design is
    // published either way.
    world.clock.after(AUDIT_SECONDS, () => {
      const { hero_base_data, spells } = design;
      // Published before the status is told, so a client that asks for the list at the news finds
      // the design in it.
      publish(world, spells.length, { user_id: account.data.user.user_id, hero_base_data });
      setStatus(account, design, STATUS_AUDIT_SUCCESS);
    });
  },

  CReqWorkshopHeroList(_, session) {
    session.send('CRespWorkshopHeroList', { hero_infos: session.world.designs });
  },

  CReqWorkshopHeroVote({ design_id, score }, { account: { workshop, session }, world }) {
    const { base, votes } = workshop;
    const design = designOf(world, design_id) ?? refuse(NO_DESIGN);
    if (!score || score > base.score) refuse(TOO_FEW_VOTES);
    // One record for each design: votes of 30 and then 70 end as a single record of 100.
    const vote =
      votes.find((vote) => vote.design_id === design_id) ?? gamedef.UserWorkshopVoteHeroInfo.create({ design_id });
    if (!votes.includes(vote)) votes.push(vote);
    base.score -= score;
    vote.vote_score += score;
    design.score += score;
    session?.send('CNotifyWorkshopUpdateVoteHeroInfo', { vote_hero_infos: [vote] });
    session?.send('CNotifyWorkshopUpdateBaseInfo', { workshop_info: base });
  },

  CReqWorkshopHeroTrial({ design_id, mode_id }, session) {
    const begin = prepareTrial(session.world, session.account, design_id, mode_id);
    // Code 0 is answered before `begin` runs, so the client has its answer ahead of what the trial
    // brings.
    session.answerNow(0);
    begin();
  },
};

const isOf = (heroId: number | undefined) => (design: Design) => design.hero_base_data?.hero_id === heroId;

function setStatus({ session }: Account, design: Design, status: gamedef.UserWorkshopHeroDesignInfo_Status) {
  design.status = status;
  const hero_id = design.hero_base_data?.hero_id;
  session?.send('CNotifyWorkshopUpdateHeroDesignStatus', { hero_id, status });
}
