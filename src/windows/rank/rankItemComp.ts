/*
 * Shows a player and his standing from rankData, and builds the part that unfolds only when
 * showMoreRankInfo is first called. That call makes an item for each ladder and starts listening
 * for answers. Each unfolding asks for the places of the items that are still unfilled, and
 * onUserRank gives an answer to the item of its ladder. As the row changes its own height, it
 * emits NOTIFY_RESIZE_LIST so that the rows below can move.
 */
import type { Node } from '#engine';
import { type cmsg, gameconf, type gamedef, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { LadderPlayerComp } from './ladderPlayerComp.ts';
import { LadderRankInfoItemComp } from './ladderRankInfoItemComp.ts';

const { LT1V1, LT2V2 } = gameconf.LadderType;
const LINE = 2;

/** A player of the ladder ranking. His places on both ladders unfold below him. */
export class RankItemComp extends LadderPlayerComp {
  /** Turns as the row unfolds. */
  arrow!: Node;
  line!: Node;
  moreInfoNode!: Node;

  private readonly foldedHeight = 114;
  private _moreInfoOpened = false;
  private _moreInfoInited = false;
  private _moreItems: LadderRankInfoItemComp[] = [];

  set rankData(player: gamedef.UserRankData) {
    this.showWho(player);
    this.showStanding(player.score);
  }

  showMoreRankInfo() {
    AudioMgr.inst.playClick();
    // Has to come before askForPlaces, which goes through the items made here and needs the
    // listener registered here.
    if (!this._moreInfoInited) this.initMoreInfo();
    this._moreInfoOpened = !this._moreInfoOpened;
    if (this._moreInfoOpened) this.askForPlaces();
    this.line.active = this.moreInfoNode.active = this._moreInfoOpened;
    this.arrow.angle = this._moreInfoOpened ? -90 : 0;
    // initMoreInfo gives moreInfoNode the height of the folded row, so a row of 114 grows by 114 +
    // 2 = 116 to 230.
    this.node.height = this.foldedHeight + (this._moreInfoOpened ? this.moreInfoNode.height + LINE : 0);
    GameCore.emit(GameCore.NOTIFY_RESIZE_LIST);
  }

  private initMoreInfo() {
    this._moreInfoInited = true;
    this.moreInfoNode.height = this.node.height;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSERRANK, this.onUserRank, this);
    for (const [i, ladderType] of [LT1V1, LT2V2].entries()) {
      const item = ViewUtil.createPrefabNode('prefabs/win/rank/ladderRankInfoItemView')?.component(
        LadderRankInfoItemComp,
      );
      if (!item) continue;
      item.ladderType = ladderType;
      // For the two items i - 0.5 is -0.5 and 0.5, which puts them half a width to the left and
      // right of the middle.
      item.node.x = (i - 0.5) * item.node.width;
      this.moreInfoNode.addChild(item.node);
      this._moreItems.push(item);
    }
  }
  /** Once each, unless the answer was a refusal or never came. */
  private askForPlaces() {
    const userId = this.player?.user_id ?? 0;
    for (const { ladderType, isFilled } of this._moreItems)
      if (!isFilled) WebSocketMgr.instance.ReqUserRank(userId, gameconf.RankingListType.RLTLadder, ladderType);
  }

  private onUserRank(answer: cmsg.CRespUserRank) {
    // Answers about other players arrive here too and are dropped. A refused one leaves its item
    // unfilled, so the next unfolding asks again.
    if (answer.error_code || answer.user_id !== this.player?.user_id) return;
    const item = this._moreItems.find(({ ladderType }) => ladderType === answer.ladder_type);
    if (item) item.data = answer;
  }
}
