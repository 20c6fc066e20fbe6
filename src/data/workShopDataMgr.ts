import { cmsg, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { sortDown } from './config/maps.ts';
import { WorkShopConfMgr } from './config/workShopConfMgr.ts';
import {
  type Design,
  designIsComplete,
  encodeDesign,
  type LocalDesign,
  type LocalSpell,
  newDesign,
  newSpell,
  spellDescOf,
  takeOver,
} from './workshop/localDesign.ts';

const { STATUS_DESIGN, STATUS_SUBMITTED } = gamedef.UserWorkshopHeroDesignInfo_Status;
const { PERMISSION_STATUS_NONE, PERMISSION_STATUS_DESIGN } = gamedef.WorkshopPermissionStatus;

/** The player's workshop: scores, designs and votes, and what others have published. */
export class WorkShopDataMgr {
  private static single: WorkShopDataMgr | undefined;
  static get instance(): WorkShopDataMgr {
    WorkShopDataMgr.single ??= new WorkShopDataMgr();
    return WorkShopDataMgr.single;
  }

  /** The last step of the workshop's data that has come; its load goes on from there. */
  lastReqDataType = cmsg.CReqWorkshopUserData_DataType.DATA_TYPE_NONE;
  /** The list of published designs may be this many seconds old. */
  readonly req_distance = 3;

  private base: gamedef.UserWorkshopBaseInfo | undefined;
  private designs: Design[] = [];
  private readonly localDesigns = new Map<number, LocalDesign>();
  /** Whose the local designs are. */
  private designer: number | undefined;
  private voteList: gamedef.WorkshopHeroInfo[] = [];
  private readonly totals = new Map<number, number>();
  private readonly votes = new Map<number, gamedef.UserWorkshopVoteHeroInfo>();
  private lastReqVoteListTime = 0;

  /** Asks for the scores, which the banner shows before the workshop was ever opened. */
  initData() {
    WebSocketMgr.instance.ReqWorkShopUserData();
  }

  /** Local designs stay: a reconnect must not undo the work in the editor. */
  clear() {
    this.base = undefined;
    this.designs = [];
    this.heroVoteList = [];
    this.votes.clear();
    this.lastReqVoteListTime = 0;
    this.lastReqDataType = cmsg.CReqWorkshopUserData_DataType.DATA_TYPE_NONE;
  }

  get baseInfo(): gamedef.UserWorkshopBaseInfo | undefined {
    return this.base;
  }
  set baseInfo(info: gamedef.UserWorkshopBaseInfo | undefined) {
    this.base = structuredClone(info);
    GameCore.emitBannerItem(BannerItemType.workshopScoreDesign);
    GameCore.emitBannerItem(BannerItemType.workshopScoreVip);
  }

  get applyStatu(): gamedef.WorkshopPermissionStatus {
    return this.base?.permission_status ?? PERMISSION_STATUS_NONE;
  }
  get isDesigner(): boolean {
    return this.applyStatu === PERMISSION_STATUS_DESIGN;
  }
  /** Who may be designed now. */
  get activityHeroIds(): readonly number[] {
    return WorkShopConfMgr.getActivityData(this.base?.activity_id ?? 0)?.DesignHeroList ?? [];
  }

  /** Adds votes of the player, or replaces those on the same designs. */
  set voteInfo(votes: readonly gamedef.UserWorkshopVoteHeroInfo[]) {
    for (const vote of votes) this.votes.set(vote.design_id, { ...vote });
  }
  getMyVoteScore(designId: number): number {
    return this.votes.get(designId)?.vote_score ?? 0;
  }

  /** All published designs, the best first. */
  get heroVoteList(): readonly gamedef.WorkshopHeroInfo[] {
    return this.voteList;
  }
  set heroVoteList(designs: readonly gamedef.WorkshopHeroInfo[]) {
    this.voteList = sortDown(structuredClone([...designs]), ({ score }) => score);
    this.totals.clear();
    for (const { hero_base_data, score } of designs) {
      const heroId = hero_base_data?.hero_id ?? 0;
      this.totals.set(heroId, (this.totals.get(heroId) ?? 0) + score);
    }
  }
  /** Who hears that the list is too old asks for it anew: the next question counts from this one. */
  get voteListIsDirty(): boolean {
    const now = GameCore.serverTimeStamp;
    if (now - this.lastReqVoteListTime <= this.req_distance) return false;
    this.lastReqVoteListTime = now;
    return true;
  }
  /** The next who needs the list asks for it anew. */
  voteListIsRefused() {
    this.lastReqVoteListTime = 0;
  }
  getWorkshopHeroInfo(designId: number): gamedef.WorkshopHeroInfo | undefined {
    return this.voteList.find(({ design_id }) => design_id === designId);
  }
  /** What all published designs of a hero have got together; none if he has no design. */
  getVoteHeroTotalScore(heroId: number): number | undefined {
    return this.totals.get(heroId);
  }
  get myVoteHeroes(): gamedef.WorkshopHeroInfo[] {
    return this.voteList.filter(({ design_id }) => this.votes.has(design_id));
  }
  get mydesignHeroes(): gamedef.WorkshopHeroInfo[] {
    return this.voteList.filter(({ user_id }) => user_id === GameCore.myUserData?.userId);
  }

  /** The designs as the server holds them; they overwrite the local ones, hero by hero and spell by spell. */
  set heroDesign(designs: readonly Design[]) {
    this.designs = structuredClone([...designs]);
    for (const design of designs)
      if (design.hero_base_data) takeOver(this.getDesignHeroData(design.hero_base_data.hero_id), design);
  }
  /** Being designed, too, for a hero without a design. */
  getDesignHeroStatu(heroId: number): gamedef.UserWorkshopHeroDesignInfo_Status {
    return this.designs.find(isOf(heroId))?.status ?? STATUS_DESIGN;
  }
  heroIsDesigning(heroId: number): boolean {
    return this.designs.find(isOf(heroId))?.status === STATUS_DESIGN;
  }
  getDesignHeroesSubmit(): Design[] {
    return this.designs.filter(({ status }) => status === STATUS_SUBMITTED);
  }
  /** The hero's design becomes what the local one is now, with that status. */
  updateHeroDesignStatu(heroId: number, status: gamedef.UserWorkshopHeroDesignInfo_Status) {
    const others = this.designs.filter((design) => !isOf(heroId)(design));
    this.designs = [...others, { ...this.getPbDesignData(heroId), status }];
  }

  /** The local design of a hero, made empty on its first use; the editor writes into it. */
  getDesignHeroData(heroId: number): LocalDesign {
    this.forgetOthersDesigns();
    const design = this.localDesigns.get(heroId) ?? newDesign(heroId);
    this.localDesigns.set(heroId, design);
    return design;
  }
  /** One of his spells, made empty on its first use like those before it. */
  getDesignHeroSpell(heroId: number, index: number): LocalSpell {
    const { spells } = this.getDesignHeroData(heroId);
    while (spells.length <= index) spells.push(newSpell());
    return spells[index];
  }
  getHeroDesignCanSubmit(heroId: number): boolean {
    return designIsComplete(this.getDesignHeroData(heroId));
  }
  /** What a local spell does, as plain text. */
  getSpellEcaDesc(spell: LocalSpell): string {
    return spellDescOf(spell);
  }

  /** The local design of a hero as the server takes it. */
  getPbDesignData(heroId: number): Design {
    return encodeDesign(this.getDesignHeroData(heroId));
  }
  /** Only sends: a new status comes from the server. */
  saveDesignHeroData(heroId: number, isSubmit = false) {
    const lines = this.getDesignHeroData(heroId).spells.map(
      (spell) => `${spell.name}|${spell.client_spell_type}：${spellDescOf(spell)}`,
    );
    WebSocketMgr.instance.ReqSaveHeroDesignData(this.getPbDesignData(heroId), lines, isSubmit);
  }

  /** The unsent work of whoever was signed in before is none of this player's business. */
  private forgetOthersDesigns() {
    const user = GameCore.myUserData?.userId;
    if (!user || user === this.designer) return;
    this.localDesigns.clear();
    this.designer = user;
  }
}

const isOf = (heroId: number) => (design: Design) => design.hero_base_data?.hero_id === heroId;
