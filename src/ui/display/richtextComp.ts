/*
 * Turns taps on links into tooltips, requests to join and a jump to recruiting. A link names one
 * of the methods in `linkTargets` and hands it its parameter as text, which the method turns into
 * numbers. Joining goes through `joining` or `application`, which belong to the component, so that
 * a double tap sends one request.
 */
import { Component, type InputEvent } from '#engine';
import { ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { QuestLinkEnum } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { GuildApplication } from '../guild/guildApplication.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { joinRoom, joinTeam } from './joining.ts';

/**
 * "6|12|0" becomes [6, 12, 0]. An empty part gives 0 and other text NaN; both fail the `> 0`
 * checks of the invitations.
 */
const idsIn = (param: string) => param.split('|').map(Number);

/** Follows the links of the rich text on its node. */
export class RichtextComp extends Component {
  /**
   * A text can only call what is listed here, not the other methods of a component. A new handler
   * needs its name in this list, and `satisfies` rejects names that the class doesn't have.
   */
  static override readonly linkTargets = [
    'nickHandler',
    'joinHander',
    'guildJoinHander',
    'previewReward',
    'gotoDrawCard',
  ] satisfies (keyof RichtextComp)[];

  private readonly application = new GuildApplication();
  /**
   * Waits for both kinds of answer, as one invitation can name a team as well as a table.
   */
  private readonly joining = new OneRequest(ProtoBufId.CMSG_CRESPTEAMJOIN, ProtoBufId.CMSG_CRESPTABLEJOIN);

  nickHandler(event: InputEvent, userId: string) {
    AudioMgr.inst.playClick();
    if (GameCore.isNative) TipsMgr.showUserSimpleInfoTips(Number(userId), event);
    else TipsMgr.showMousePCTips(Number(userId), event);
  }

  /** The invitation is "mode|team|table". */
  joinHander(_: InputEvent, invitation: string) {
    const [modeId, teamId, tableId] = idsIn(invitation);
    this.joining.sendAll(() => {
      if (teamId > 0) joinTeam(teamId, modeId);
      if (tableId > 0) joinRoom(tableId);
    });
  }

  guildJoinHander(_: InputEvent, invitation: string) {
    // Only the first part counts: "5|1" applies to guild 5.
    const [guildId] = idsIn(invitation);
    if (guildId > 0) this.application.send(guildId);
  }

  previewReward(event: InputEvent, itemId: string) {
    AudioMgr.inst.playClick();
    TipsMgr.showItemPreViewTips(Number(itemId), event);
  }

  gotoDrawCard() {
    AudioMgr.inst.playClick();
    ViewUtil.questLinkto([QuestLinkEnum.recruit]);
  }
}
