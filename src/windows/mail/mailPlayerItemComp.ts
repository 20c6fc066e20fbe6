/*
 * Draws a row around its sender: the base class fills it from the mail, then this one blanks what
 * doesn't belong and adds name, head and border. Data from `SocialDataMgr` goes before what the
 * mail itself carries.
 */
import type { Label, Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { isOffline } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { setGreyed } from '#src/ui/player/greyed.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { MailItemComp } from './mailItemComp.ts';

/** A mail of another player or the guild: it shows who writes instead of the subject. */
export class MailPlayerItemComp extends MailItemComp {
  userHead!: UserHeadComp;
  lbNickName!: Label;
  /** All that turns grey while the sender is offline. */
  greyNode!: Node;

  override updateView() {
    // Has to come first, as it sets the title, reward and background that are cleared below.
    super.updateView();
    this.title.text = '';
    this.rewardNode.active = false;
    this.bgSp.picture = undefined;
    const sender = this.mail?.sender;
    if (!sender) return;
    const known = SocialDataMgr.instance.getSocialData(sender.user_id);
    const { nickname, gender, avatar_data } = known?.userInfo ?? {};
    // The nickname decides for all three, so name, head and border come from one source.
    this.lbNickName.text = nickname || sender.nickname;
    this.userHead.headId = nickname ? avatar_data?.head_item_id : sender.head;
    this.userHead.borderId = nickname ? avatar_data?.head_border_item_id : sender.border;
    // A sender who isn't known there is never greyed.
    const isGrey = !!known && isOffline(known);
    setGreyed(this.greyNode, isGrey);
    if (nickname && !isGrey) this.lbNickName.color = UserDataMgr.instance.getUserNameColor(gender);
  }
}
