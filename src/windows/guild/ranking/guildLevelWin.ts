/*
 * Shows the guild's level, its limits on members and vice leaders, and the progress to the next
 * level. The figures join the live guild data with the configured row of its level, and are
 * painted on opening and again after a reconnect.
 */
import type { Label, ProgressBar } from '#engine';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';

const DIGIT_WIDTH = 98;
const DIGIT_GAP = -20;

/** How far the guild has come, and how many members it may have. */
export class GuildLevelWin extends BaseWindow {
  numLabel!: NumLabel;
  progressBar!: ProgressBar;
  memberCountLabel!: Label;
  viceLeaderCountLabel!: Label;
  expLabel!: Label;

  override isBlur = true;
  override hideBanner = true;

  protected override init() {
    this.numLabel.setOriginData('popup/match/{1}', DIGIT_WIDTH);
    this.numLabel.init(DIGIT_WIDTH, DIGIT_GAP);
    onGuildRestored(this.showLevel, this);
    this.showLevel();
  }

  private showLevel() {
    const guild = UserDataMgr.guildData.guildInfo;
    const row = guild && GuildDataMgr.getLevelData(guild.level);
    // Without a guild or a row for its level, the window keeps what it showed.
    if (!row) return;
    this.numLabel.num = guild.level;
    this.memberCountLabel.text = StringUtils.Format(words_ch.l_guildmembercount, row.TotalMemberCount);
    this.viceLeaderCountLabel.text = StringUtils.Format(words_ch.l_guildvLeadercount, row.ViceLeaderCount);
    const span = GuildDataMgr.getNextLevelExp(guild.level);
    // The guild's experience is a running total, so the level's own threshold is taken off. At
    // level 10, which begins at 157500, a total of 157500 gives 0 of 101500 and an empty bar.
    const gained = guild.exp - (row.TotalExp ?? 0);
    this.expLabel.text = `${gained}/${span}`;
    this.progressBar.progress = gained / span;
  }
}
