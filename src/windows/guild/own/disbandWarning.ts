/*
 * Shows a note with the time left while a guild's automatic end is near. The second tick and the
 * guild's own notice both run `updateJieshanDownTime`, which works everything out anew from the
 * server's time, so no count is kept that could drift. Setting `isCovered` runs it too, and the
 * note gives way at once instead of at the next tick.
 */
import { Component, type Node, type RichText } from '#engine';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

const DAY = 86_400;

/** Counts down to the end of a guild that has been idle for too long. */
export class DisbandWarning extends Component {
  note!: Node;
  countdown!: RichText;

  private _isCovered = false;

  /** Whether something else has its place. */
  set isCovered(isCovered: boolean) {
    this._isCovered = isCovered;
    this.updateJieshanDownTime();
  }

  override onLoad() {
    GameCore.on(GameCore.NOTIFY_GUILD_JIESAN, this.updateJieshanDownTime, this);
    GameCore.on(GameCore.SECOND_TICK, this.updateJieshanDownTime, this);
  }

  updateJieshanDownTime() {
    const { AutoDisbandMaxWaitDay = 0, AutoDisbandPromptTimeDay = 0 } = GuildDataMgr.globalData ?? {};
    const begin = UserDataMgr.guildData.guildInfo?.auto_disband_start_time;
    // With a start at 1,000,000 and 7 days to wait, the end is at 1,604,800. At 1,500,000 there
    // are 104,800 seconds left, which a prompt time of 2 days (172,800) lets show. Without a start
    // time the -1 keeps the note hidden.
    const left = begin ? AutoDisbandMaxWaitDay * DAY + begin - GameCore.serverTimeStamp : -1;
    this.note.active = !this._isCovered && left >= 0 && left < AutoDisbandPromptTimeDay * DAY;
    if (!this.note.active) return;
    this.countdown.text = StringUtils.Format(words_ch.guildJieSan, DateUtils.countdownFormatToDate(left));
  }
}
