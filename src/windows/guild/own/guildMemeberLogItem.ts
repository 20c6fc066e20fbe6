/*
 * Draws one deed of a member: his head, name, level, how long ago it was and what he did. All but
 * the age needs the player's data, so `refreshUI` stops after the age while he is unknown and
 * leaves `needRender` set. `GuildLogPanel` runs it again when players become known, and that run
 * fills in the rest.
 */
import type { Label, RichText } from '#engine';
import type { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { GuildLogLine } from './guildLogLine.ts';
import { agoText, memberLogText } from './logTexts.ts';

/** What a member has done, for all to admire. */
export class GuildMemeberLogItem extends GuildLogLine<gamedef.GuildMemberLog> {
  userHead!: UserHeadComp;
  lbLevel!: Label;
  lbNickName!: Label;
  lbStatus!: Label;
  lbContent!: RichText;

  override onLoad() {
    super.onLoad();
    this.lbContent.maxWidth = ViewUtil.convertionNotchScreen(600, 440);
  }

  override refreshUI() {
    if (!this.mData) return;
    const { create_time, user_id } = this.mData;
    this.lbStatus.text = agoText(create_time, words_ch.GuildMemeberLogItem);
    const user = UserDataMgr.guildData.getEventUserInfos(user_id);
    // Set before the early return, and cleared by the same line once the player is found.
    // Otherwise the panel would either skip this line or refresh it at every notice.
    this.needRender = !user;
    if (!user) return;
    // A player without avatar data still gets his name, level and text; only the two ids are
    // undefined.
    this.userHead.headId = user.avatar_data?.head_item_id;
    this.userHead.borderId = user.avatar_data?.head_border_item_id;
    this.lbNickName.text = user.nickname;
    this.lbNickName.color = UserDataMgr.instance.getUserNameColor(user.gender);
    this.lbLevel.text = String(user.level);
    this.lbContent.text = memberLogText(this.mData, user);
  }
}
