/*
 * Lets the player write a message, choose one of two speakers and send it. The chosen type decides
 * which item is needed and whether a VIP's free use applies. The counts are shown anew whenever
 * items or counters change or data is restored, so onSend needn't touch them. One request object
 * keeps a second message back while the first is unanswered.
 */
import type { EditBox, Label, Toggle } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { ChatMsgSpeaker, ChatMsgLittleSpeaker } = gameconf.ChatMsgType;
/**
 * The item that one message of this type costs, or 0 if the type has no configuration.
 */
const itemOf = (type: gameconf.ChatMsgType) => SocialDataMgr.getInviteConfig(type)?.ItemReq ?? 0;

/** Writes what everybody is to hear, through the big or the little speaker. */
export class TrumpetWin extends BaseWindow {
  wordNum!: Label;
  editMessage!: EditBox;
  /** The big speaker and the little one; so are `trumpetNums`. */
  toggleContaniner!: Toggle[];
  trumpetNums!: Label[];
  sendBtn!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;
  override updateCurrency = false;
  // A desktop's panel stands beside it.
  protected override _showChat = !GameCore.isNative;

  /**
   * Agrees with the first toggle, which show switches on.
   */
  private type = ChatMsgSpeaker;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSENDCHATMESSAGE);

  override show() {
    AudioMgr.inst.playUIOpen();
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM, GameCore.UER_COUTER])
      GameCore.on(event, this.showCounts, this);
    GameCore.onDataRestored(this.showCounts, this);
    // The limit is that of the world channel. Without one the edit box keeps its own, and
    // onTextChanged counts down from whichever holds.
    const most = SocialDataMgr.getConfig(gameconf.ChatChannelType.ChatChannelWorld)?.MaxMessageLen;
    if (most) this.editMessage.maxLength = most;
    this.toggleContaniner[0].isOn = true;
    this.showCounts();
    this.onTextChanged();
  }

  onToggle({ isOn }: Toggle, type: string) {
    // The type comes as text, "1" for the big speaker. A toggle that reports being switched off
    // changes nothing, so the order in which two toggles report doesn't matter.
    if (isOn) this.type = Number(type) === 1 ? ChatMsgSpeaker : ChatMsgLittleSpeaker;
    AudioMgr.inst.playClick();
  }

  onTextChanged() {
    const { text, maxLength } = this.editMessage;
    this.wordNum.text = StringUtils.Format(words_ch.wordsremain, maxLength - text.length);
    // Blanks alone are enough to enable the button; onSend is what turns them away.
    this.sendBtn.interactable = !!text;
  }

  onSend() {
    const { text } = this.editMessage;
    // Only the test is trimmed: the message goes out with its blanks, as it was typed.
    if (!text.trim() || this.request.isUnderWay) return;
    // Free use exists for the little speaker alone. The value is also sent along, so the request
    // says whether an item is to be spent.
    const isFree = this.type === ChatMsgLittleSpeaker && UserDataMgr.vipData.getIsFreeTumpet();
    // A free message skips the stock check, so it goes out even with no speaker left. Otherwise a
    // shortage ends here and nothing is sent.
    if (!isFree && !hasOrOffers({ Id: itemOf(this.type), Count: 1 })) return;
    AudioMgr.inst.playClick();
    this.request.send(() => WebSocketMgr.instance.ReqSendTrumpetMsg(this.type, 0, text, isFree));
  }

  private showCounts() {
    for (const [i, type] of [ChatMsgSpeaker, ChatMsgLittleSpeaker].entries())
      this.trumpetNums[i].text = String(UserDataMgr.getItemCount(itemOf(type)));
    // Comes after the loop, since it replaces the little speaker's number while a free use is
    // left.
    if (UserDataMgr.vipData.getIsFreeTumpet()) this.trumpetNums[1].text = `VIP${words_ch.TrumpetWin}`;
  }
}
