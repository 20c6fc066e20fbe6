/*
 * Shows an invitation as a card and turns a tap into the matching request to join. `setContent`
 * keeps the message and fills in either the guild or the team or room; a tap ends in `join`, which
 * reads the kept message again to choose the request. Taps pass through one `OneRequest`, so a
 * second tap during a join sends nothing more. `isInvitation` tells a row whether a message needs
 * this card.
 */
import { escapeMarkup, type Label, type Node, type RichText } from '#engine';
import { gameconf, type gamedef, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { joinRoom, joinTeam } from '#src/ui/display/joining.ts';
import { ChatContent } from './chatContent.ts';

/**
 * Ladder points for one star: a score of 250 gives floor(2.5) = 2 stars.
 */
const STAR = 100;

/** The guild that a message invites to. */
const guildOf = ({ msg_type, param }: gamedef.ChatMessage) =>
  msg_type === gameconf.ChatMsgType.ChatMsgGuildInvite ? param?.guild : undefined;

/**
 * A guild counts only together with the invite type, so a text that merely carries a guild in
 * `param` stays a text.
 */
export const isInvitation = (message: gamedef.ChatMessage): boolean => !!(message.param?.mode_id || guildOf(message));

/** A card by which the player joins a team, a room or a guild. */
export class ChatInviteContent extends ChatContent {
  rbTitle!: RichText;
  /** The sender's rank, or the guild's level on its badge. */
  lbLadder!: Label;
  iconLadder!: Node;
  lbContent!: Label;

  private message: gamedef.ChatMessage | undefined;
  private readonly request = new OneRequest(
    ProtoBufId.CMSG_CRESPTEAMJOIN,
    ProtoBufId.CMSG_CRESPTABLEJOIN,
    ProtoBufId.CMSG_CRESPGUILDJOINAPPLY,
  );

  setContent(message: gamedef.ChatMessage) {
    this.message = message;
    const guild = guildOf(message);
    this.iconLadder.active = !!guild;
    if (guild) {
      this.rbTitle.text = escapeMarkup(StringUtils.formatName(guild.name));
      this.lbLadder.text = String(guild.level);
      this.lbContent.text = words_ch.guildMsgInvite;
      return;
    }
    const { sender, param } = message;
    const stars = Math.floor((sender?.ladder_score ?? 0) / STAR);
    const places = param?.team_id ? StringUtils.Format(words_ch.inviteTitleName, 1, 2) : '';
    this.rbTitle.text = (ModeDataMgr.getModeByid(param?.mode_id ?? 0)?.Name ?? '') + places;
    this.lbLadder.text = sender && ModeDataMgr.getLadderScoreByStar(stars)?.MainRankName;
    this.lbContent.text = words_ch.invite_prompt;
    // Reached for teams and rooms alone, as a guild has returned above; its card joins through
    // `onClickJoinTeam` without this listener.
    this.node.on('touchEnd', this.onClickCard, this);
  }

  getContentHeight(): number {
    return this.node.height;
  }

  onClickJoinTeam() {
    if (this.message) this.request.send(() => this.join(this.message as gamedef.ChatMessage));
  }

  private onClickCard() {
    AudioMgr.inst.playClick();
    this.onClickJoinTeam();
  }

  private join(message: gamedef.ChatMessage) {
    const guild = guildOf(message);
    const { mode_id = 0, team_id = 0, table_id = 0 } = message.param ?? {};
    // The order decides: a guild goes before a team, and a team before a room if both ids are
    // above 0. With none of them nothing is sent.
    if (guild) WebSocketMgr.instance.ReqGuildJoinApply(guild.id);
    else if (team_id > 0) joinTeam(team_id, mode_id);
    else if (table_id > 0) joinRoom(table_id);
  }
}
