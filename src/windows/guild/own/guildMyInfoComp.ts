/*
 * Copies the own guild's data onto its card. It listens to no events, so whoever owns the card has
 * to call `setData` after each change. Without a guild the call does nothing, and the card keeps
 * what it showed before.
 */
import { Component, type Label } from '#engine';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { showGuildFlag } from '#src/ui/guild/guildFlag.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** The card of the player's own guild. */
export class GuildMyInfoComp extends Component {
  flagImg!: RuntimeImg;
  emblemImg!: RuntimeImg;
  nameLabel!: Label;
  levelLabel!: Label;
  leaderLabel!: Label;
  noticeLabel!: Label;
  memberLabel!: Label;
  activeScore!: Label;

  /**
   * 0 until `setData` has first found a guild.
   */
  guildId = 0;

  setData() {
    const { guildInfo, leaderId, membelTotal } = UserDataMgr.guildData;
    if (!guildInfo) return;
    const { guild_id, name, level, notice } = guildInfo;
    this.guildId = guild_id;
    showGuildFlag(this, guildInfo);
    // The leader is looked up among the members, who may come later than the guild itself. Until
    // then his label stays as it is while the rest is filled.
    const leader = UserDataMgr.guildData.getMemberInfo(leaderId);
    if (leader) this.leaderLabel.text = leader.nickname;
    this.nameLabel.text = name;
    this.levelLabel.text = String(level);
    this.noticeLabel.text = notice;
    // The room depends on the level: 12 members at a level with room for 30 put 12 and 30 into the
    // text.
    const room = GuildDataMgr.getGuildMemberCount(level);
    this.memberLabel.text = StringUtils.Format(words_ch.GuildMemeberLabel, membelTotal, room);
    this.activeScore.text = '';
  }
}
