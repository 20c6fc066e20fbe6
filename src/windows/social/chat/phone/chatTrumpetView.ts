/*
 * Fills a banner with one broadcast message and its author, and places it by the kind of speaker.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';

const HEIGHT = { speaker: 410, littleSpeaker: -150 };

/** The broadcast of a speaker, with its author. */
export class ChatTrumpetView extends Component {
  userHeadComp!: UserHeadComp;
  lbName!: Label;
  lblevel!: Label;
  lbText!: Label;
  bg!: Sprite;

  setData({ chat_message }: cmsg.CNotifyChatMessage) {
    // Without a message the former content stays.
    if (!chat_message) return;
    const { sender, msg_type, msg } = chat_message;
    // Any type other than ChatMsgSpeaker takes the lower place.
    this.node.y = msg_type === gameconf.ChatMsgType.ChatMsgSpeaker ? HEIGHT.speaker : HEIGHT.littleSpeaker;
    // The type's number is part of the name: type 3 loads popup/chat/msgType_3.
    this.bg.picture = assets.get(`popup/chat/msgType_${msg_type}`, 'picture');
    this.userHeadComp.headId = sender?.avatar_data?.head_item_id;
    this.userHeadComp.borderId = sender?.avatar_data?.head_border_item_id;
    this.lbName.text = sender?.nickname;
    this.lbName.color = UserDataMgr.instance.getUserNameColor(sender?.gender);
    // A missing level leaves the label empty, while level 0 is shown as "0".
    this.lblevel.text = String(sender?.level ?? '');
    this.lbText.text = msg;
  }
}
