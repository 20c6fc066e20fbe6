import type { Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { words_ch } from '#src/shell/words.ts';
import { GuideConf } from '../config/guideConf.ts';

/** How far the player is in the tutorial. The client decides that; the server only keeps the last finished guide. */
export class UserGuideData {
  private finishedGuide = 0;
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

  /** The steps of the last saved guide still count as open: some of them follow the one that saves. */
  isFinished(stepKey: number): boolean {
    return Math.trunc(stepKey / GuideConf.stride) < this.finishedGuide;
  }

  clear() {
    this.finishedGuide = 0;
    this.finishedAll = false;
  }

  /** Starts from the guide that the server has saved. */
  initGuide(savedGuide: number) {
    this.finishedAll = savedGuide >= GuideConf.lastGuideid;
    if (this.finishedAll) return;
    this.finishedGuide = savedGuide;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSAVEGUIDESTEP, this.onSaved, this);
  }

  activateGuide() {
    GameCore.emit(GameCore.ACTIVATE_GUIDE, this.currentGuideId);
  }

  gotoNext() {
    notBuilt('guideOverlay');
  }

  /** Marks a node as the target of a step, unless the tutorial is over. */
  checkAndAddGuide(_node: Node, stepKey: number, _onlyScene = false) {
    if (!this.finishedAll && GuideConf.getGuideDataByIndexedId(stepKey)) notBuilt('guideOverlay');
  }

  /** Doesn't wait for the server. */
  skipGuide() {
    this.finishedAll = true;
    this.finishedGuide = GuideConf.lastGuideid;
    WebSocketMgr.instance.ReqGuideReward(GuideConf.lastGuideid, 0);
    GameCore.gotoLobby();
  }

  private onSaved({ error_code, client_step }: cmsg.CRespSaveGuideStep) {
    if (error_code) GameCore.addActionInfo(words_ch.guideSaveError + error_code);
    else this.finishedGuide = client_step;
  }
}
