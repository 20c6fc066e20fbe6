/*
 * Shows one member as a row with role, name, merits and presence. Setting `data` stores the record
 * and redraws at once, so a changed record is shown by assigning it again. The weekly figures are
 * picked from the record's map by the current week.
 */
import { Component, type Label, type Node } from '#engine';
import type { gamedef } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** Milliseconds for which somebody is just "offline". */
const JUST_LEFT = 60_000;

/** A member in the guild's list. */
export class GuildMemberItemComp extends Component {
  postitlesp!: RuntimeImg;
  postitle!: Label;
  nickname!: Label;
  activeScore!: Label;
  battleTimes!: Label;
  weekScore!: Label;
  totalScore!: Label;
  guildPoint!: Label;
  onlineStatus!: Label;
  selectedNode!: Node;

  private member!: gamedef.GuildMemberInfo;

  get data(): gamedef.GuildMemberInfo {
    return this.member;
  }
  set data(member: gamedef.GuildMemberInfo) {
    this.member = member;
    this.refreshUI();
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
  getUserId(): number {
    return this.member.user_id;
  }

  refreshUI() {
    const { role_type, nickname, week_data_map, total_merit, is_online } = this.member;
    // The map needn't hold the current week; the figures are then 0, whatever earlier weeks say.
    const week = week_data_map[DateUtils.getWeekFromTimeZero()];
    this.postitlesp.load(`guild/icon_leader/icon_${role_type}`);
    this.postitle.text = findWord(`role_type${role_type}`);
    this.nickname.text = nickname;
    this.activeScore.text = String(week?.activity_score ?? 0);
    this.weekScore.text = String(week?.merit ?? 0);
    this.totalScore.text = String(total_merit);
    // Nothing earns these yet.
    this.battleTimes.text = this.guildPoint.text = '0';
    this.onlineStatus.text = is_online ? words_ch.user_statu_1 : this.lastSeen;
    this.onlineStatus.color = is_online ? GameStyles.text_green : GameStyles.text_gray;
  }

  private get lastSeen(): string {
    const { last_offline_time } = this.member;
    // Both times are in seconds, the result in milliseconds. 57 seconds give 57,000, which is
    // below `JUST_LEFT` and shown as plain offline; 61 minutes give 3,660,000 and are written out
    // as a span of time.
    const elapsed = (GameCore.serverTimeStamp - last_offline_time) * 1000;
    // Without a recorded time the span would reach back to the epoch, so such a member counts as
    // just gone.
    if (!last_offline_time || elapsed < JUST_LEFT) return words_ch.user_statu_0;
    return DateUtils.secondFormat(elapsed) + words_ch.GuildMemberItemComp;
  }
}
