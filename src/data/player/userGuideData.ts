import { log, type Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideId } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { GuideConf } from '../config/guideConf.ts';
import { HeroDataMgr } from '../config/heroDataMgr.ts';
import { GuideComp } from './guideComp.ts';
import { GuidePrompts } from './guidePrompts.ts';

const guideOf = (stepKey: number) => Math.trunc(stepKey / GuideConf.stride);

/** How far the player is in the tutorial. The client decides that; the server only keeps the last finished guide. */
export class UserGuideData extends GuidePrompts {
  private finishedGuide = 0;
  private currentKey = 0;
  // Until a player's data says otherwise, no screen behaves as in the tutorial.
  private finishedAll = true;

  get isFinishAll(): boolean {
    return this.finishedAll;
  }
  get finishedGuideId(): number {
    return this.finishedGuide;
  }
  get currentGuideId(): number {
    return this.finishedGuide + 1;
  }
  get currentIsRecruitCard(): boolean {
    return this.currentGuideId === GuideConf.GID_RECRUIT_CARD;
  }
  get currentIsRecruitHero(): boolean {
    return this.currentGuideId === GuideConf.GID_RECRUIT_HERO;
  }
  /** Whether the tutorial waits after the current step, until a screen calls `gotoNext`. */
  get currentIndexHasStop(): boolean {
    return !!GuideConf.getGuideDataByIndexedId(this.currentKey)?.hasStopAction;
  }
  /** The hero whose head the player wears: it speaks for him, and the first guide gives it to him. */
  get headHeroId(): number | undefined {
    return HeroDataMgr.getHeroIdByHeadId(GameCore.myUserData?.baseInfo?.avatar_data?.head_item_id ?? 0);
  }

  /** The key of the current step, 0 for none. A new one is announced; one that the table lacks is ignored. */
  get currentIndexedId(): number {
    return this.currentKey;
  }
  set currentIndexedId(key: number) {
    if (key === this.currentKey || !GuideConf.getGuideDataByIndexedId(key)) return;
    this.currentKey = key;
    GameCore.emit(GameCore.ACTIVATE_GUIDE, 0, key);
    GameCore.emitGuide(key);
    log.info(`新手引导当前步骤：${key}`);
  }

  /** The steps of the last saved guide still count as open: some of them follow the one that saves. */
  isFinished(stepKey: number): boolean {
    return guideOf(stepKey) < this.finishedGuide;
  }

  clear() {
    this.finishedGuide = this.currentKey = 0;
    this.finishedAll = false;
  }

  /** Starts from the guide that the server has saved. No step is current until a screen calls `gotoNext`. */
  initGuide(savedGuide: number) {
    // Windows that closed with the last scene may have moved on.
    this.currentKey = 0;
    this.finishedAll = savedGuide >= GuideConf.lastGuideid;
    if (this.finishedAll) return;
    this.finishedGuide = savedGuide;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSAVEGUIDESTEP, this.onSaved, this);
  }

  activateGuide() {
    GameCore.emit(GameCore.ACTIVATE_GUIDE, this.currentGuideId);
  }

  /** Marks a node as the target of a step, unless the tutorial is over. */
  checkAndAddGuide(node: Node, stepKey: number, onlyScene = false) {
    if (this.finishedAll || !GuideConf.getGuideDataByIndexedId(stepKey)) return;
    const marker = node.component(GuideComp) ?? Object.assign(node.addComponent(GuideComp), { onlyScene });
    marker.addGuideId(stepKey);
  }

  // ---- moving through the steps ----

  /** Leaves the current step for the next; without one, begins the first guide that isn't saved. */
  gotoNext() {
    if (!this.currentKey) {
      const first = GuideConf.getFirstIndexedIdBy(this.currentGuideId);
      if (!GuideConf.getGuideDataByIndexedId(first)?.autoPass) return this.goTo(first);
      this.currentKey = first;
    }
    WebSocketMgr.instance.ReqGuideLog(JSON.stringify({ gid: this.currentKey }));
    this.goTo(GuideConf.getNextGuideIndexedId(this.currentKey));
  }

  /** The player has done the step that was shown. */
  saveAndgotoNext() {
    this.save(guideOf(this.currentKey) === GuideId.battle1 ? this.headHeroId : 0);
    if (this.currentIndexHasStop) GameCore.emit(GameCore.NOTIFY_GUIDE_STEP_COMPLETE, this.currentKey);
    else this.gotoNext();
  }

  /** For a step that the overlay doesn't end: a match is over. */
  finishCurrentGuide() {
    if (!this.currentKey) return;
    this.save();
    this.gotoNext();
  }

  /** Never into the guide before. */
  gotoPrev() {
    if (this.currentKey % GuideConf.stride > 1) this.currentIndexedId = this.currentKey - 1;
  }

  /** In the lobby only a guide's first step has its target. Who has left a later one begins as after a new sign-in. */
  beginInLobby() {
    if (this.finishedAll || this.currentKey % GuideConf.stride === 1) return;
    this.currentKey = 0;
    this.gotoNext();
  }

  /** Doesn't wait for the server. */
  skipGuide() {
    this.finishedAll = true;
    this.finishedGuide = GuideConf.lastGuideid;
    this.currentKey = 0;
    WebSocketMgr.instance.ReqGuideReward(GuideConf.lastGuideid, 0);
    GameCore.gotoLobby();
  }

  /** A key without a step ends the tutorial. */
  private goTo(key: number) {
    if (GuideConf.getGuideDataByIndexedId(key)) {
      this.currentIndexedId = key;
      return;
    }
    this.finishedAll = true;
    this.currentKey = 0;
    GameCore.emit(GameCore.NOTIFY_BACK_LOBBYSCENE);
  }

  /** Tells the server once, at the step that saves its guide. */
  private save(heroId = 0) {
    const step = GuideConf.getGuideDataByIndexedId(this.currentKey);
    if (!step?.needSave || this.finishedGuide >= step.guideId) return;
    this.finishedGuide = step.guideId;
    WebSocketMgr.instance.ReqGuideReward(step.guideId, heroId);
  }

  private onSaved({ error_code, client_step }: cmsg.CRespSaveGuideStep) {
    if (error_code) GameCore.addActionInfo(words_ch.guideSaveError + error_code);
    else this.finishedGuide = client_step;
  }
}
