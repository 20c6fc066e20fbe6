import { Component, type Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import type { SocialData } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';

const COOLDOWN = 10;

/**
 * Asks a player to be a friend, and then rests for a while. The entry remembers that, as rows come and go. It is hidden
 * for friends, and for the player himself.
 */
export class AddFriendBtn extends Component {
  button!: CommonBtn;
  /** Its plus, and the word beside that: both only while it can be used. */
  spFriend!: Node;
  caption = '';

  private entry: SocialData | undefined;

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPFRIENDREQUEST, this.onAnswer, this);
  }

  setData(entry: SocialData) {
    this.entry = entry;
    const isFriend = entry.isFriend || SocialDataMgr.instance.isFriend(entry.userId);
    this.node.active = !isFriend && entry.userId !== GameCore.myUserData?.userId;
    this.unschedule(this.wake);
    this.wake();
    const seconds = entry.nextAcceptTime - GameCore.serverTimeStamp;
    if (seconds > 0) this.nextTimeSchedule(Math.min(seconds, COOLDOWN));
  }

  onClick() {
    if (!this.entry) return;
    WebSocketMgr.instance.ReqFriendAdd(this.entry.userId);
    this.entry.nextAcceptTime = GameCore.serverTimeStamp + COOLDOWN;
    this.nextTimeSchedule(COOLDOWN);
  }

  /** After a refusal nothing has been asked: the player may try again at once. */
  private onAnswer({ error_code, user_id }: cmsg.CRespFriendRequest) {
    if (!error_code || user_id !== this.entry?.userId) return;
    this.entry.nextAcceptTime = 0;
    this.unschedule(this.wake);
    this.wake();
  }

  private nextTimeSchedule(seconds: number) {
    this.show(false);
    this.scheduleOnce(this.wake, seconds);
  }
  private wake() {
    this.show(true);
  }
  private show(isReady: boolean) {
    this.button.interactable = isReady;
    this.spFriend.active = isReady;
    this.button.labelstring = isReady ? this.caption : words_ch.acceptLab;
  }
}
