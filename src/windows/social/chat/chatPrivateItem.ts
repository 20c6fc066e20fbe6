/*
 * Lays out one message as a row: an author beside a text bubble or an invitation card, or a notice
 * without an author. `setItemWidth` has to come before `setData`, because the width chooses where
 * a text wraps; `createMessageRow` keeps this order. `setData` first settles whose message it is
 * and whether it is a notice, since author, content and mirroring depend on it. The content
 * measures itself, and its height makes that of the row.
 */
import { assets, Component, type InputEvent, type Label, type Node, type Sprite, Widget } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { isMine } from '#src/data/social/chatLine.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { ChatContent } from './chatContent.ts';
import { isInvitation } from './chatInviteContent.ts';

export const ROW_WIDTH = 780;
/** Above and below what is said. */
const AUTHOR_ROOM = 67;
const TEXT_WIDTH = { wide: 550, narrow: 300, system: 680 };

/** Lets what keeps its distance from one side of a row keep it from the other. */
function mirror(parts: readonly Node[], toRight: boolean) {
  for (const widget of parts.flatMap((part) => part.component(Widget) ?? [])) {
    const { left, right } = widget;
    // A part that keeps a distance from both sides has no single side to change.
    if (left !== undefined && right !== undefined) continue;
    // Both old values were read above, so whichever was set is carried over: a left of 20 becomes
    // a right of 20, and a repeated call for the same side changes nothing.
    widget.left = toRight ? undefined : (left ?? right);
    widget.right = toRight ? (left ?? right) : undefined;
  }
}

/** A message with its author, who stands on the right if he is the player. */
export class ChatPrivateItem extends Component {
  /** Holds all that tells of the author. */
  author!: Node;
  userHead!: UserHeadComp;
  lbNickName!: Label;
  lbLevel!: Label;
  vipLv!: RuntimeImg;
  spChannel!: Sprite;

  isOwn = false;
  isSystem = false;
  chatContent: ChatContent | undefined;
  private message: gamedef.ChatMessage | undefined;

  setItemWidth(width: number) {
    this.node.width = width;
  }

  /** The row is as high as the message needs, at once. */
  setData(message: gamedef.ChatMessage) {
    this.message = message;
    this.isOwn = isMine(message);
    this.isSystem = message.channel === gameconf.ChatChannelType.ChatChannelSystem;
    this.author.active = !this.isSystem && !!message.sender;
    if (this.author.active) this.showAuthor(message);
    this.showContent(message);
    // Comes after `showContent`, so that the new content is among the children and changes sides
    // together with the author.
    if (!this.isSystem) mirror([...this.author.children, ...this.node.children], this.isOwn);
  }

  onClickUserInfo(event: InputEvent) {
    const target = this.message?.sender?.user_id;
    // Neither a message without a sender nor the player's own opens a tip.
    if (!target || this.isOwn) return;
    AudioMgr.inst.playClick();
    if (GameCore.isNative) TipsMgr.showUserSimpleInfoTips(target, event);
    else TipsMgr.showMousePCTips(target, event);
  }

  private showAuthor({ channel, sender }: gamedef.ChatMessage) {
    this.spChannel.picture = assets.get(`popup/chat/channel_${channel}`, 'picture');
    this.userHead.headId = sender?.avatar_data?.head_item_id;
    this.userHead.borderId = sender?.avatar_data?.head_border_item_id;
    this.lbLevel.text = String(sender?.level ?? '');
    this.lbNickName.text = sender?.nickname;
    this.lbNickName.color = UserDataMgr.instance.getUserNameColor(sender?.gender);
    this.vipLv.load(`vip/viplv/V${sender?.vip_level ?? 0}`);
    this.vipLv.gray = !sender?.is_vip_active;
  }

  private showContent(message: gamedef.ChatMessage) {
    // A row can be given another message, so the content of the former one has to go first.
    this.chatContent?.node.destroy();
    // A notice stays a notice even if it carries a mode or a guild.
    const isCard = !this.isSystem && isInvitation(message);
    const kind = this.isSystem ? 'System' : isCard ? 'Invite' : 'Text';
    const content = ViewUtil.addView(this.node, `prefabs/win/social/mobie/chat${kind}Content`, ChatContent);
    this.chatContent = content;
    if (!content) return;
    content.isOwn = this.isOwn;
    const { wide, narrow, system } = TEXT_WIDTH;
    // Owner and limit must be set before the next lines use them: a text picks its bubble by the
    // one and wraps by the other. A row of 650 gets 300, one of 780 gets 550.
    content.maxWidth = this.isSystem ? system : this.node.width < ROW_WIDTH ? narrow : wide;
    content.setContent(message);
    this.node.height = content.getContentHeight() + (this.isSystem ? 0 : AUTHOR_ROOM);
  }
}

/**
 * The row comes without a parent, for the caller to place, or as `undefined` if the prefab gives
 * none.
 */
export function createMessageRow(message: gamedef.ChatMessage, width = ROW_WIDTH): Node | undefined {
  const row = ViewUtil.createPrefabNode('prefabs/win/social/mobie/chatPrivateItem')?.component(ChatPrivateItem);
  row?.setItemWidth(width);
  row?.setData(message);
  return row?.node;
}
