import { type cmsg, gamedef } from '#proto';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import type { GlobalConf } from '../config/sheets/global_conf.ts';

type MakeUpCost = NonNullable<GlobalConf['MakeUpSignInReq']>[number];

const monthOf = (date: Date) => 12 * date.getFullYear() + date.getMonth();

/** The month's sign-in calendar. */
export class UserSigninData {
  signData: gamedef.MonthSignInData | undefined;
  consecutive_sign_in_days = 0;
  /** The rewards of the days and their month, 0 at first: the calendar's window asks for them and keeps them here. */
  signinConfData: cmsg.CRespSignInList_SignInDayConf[] = [];
  currentMonth = 0;

  private couldSignin = false;

  private get daysSinceSignin(): number {
    return this.signData ? DateUtils.getNaturalDayGap(this.signData.last_sign_time, GameCore.serverTimeStamp) : 0;
  }

  /** The record, unless it is of an earlier month: no message says that one is over. */
  private get month(): gamedef.MonthSignInData | undefined {
    const signedAt = this.signData?.last_sign_time;
    return signedAt && monthOf(new Date(signedAt * 1000)) !== monthOf(GameCore.serverDate) ? undefined : this.signData;
  }
  /** Another day has begun, or one was missed: nobody tells. */
  onTick() {
    if (this.daysSinceSignin > 1) this.consecutive_sign_in_days = 0;
    if (this.couldSignin === this.canSigninToday) return;
    this.couldSignin = this.canSigninToday;
    GameCore.emitWarning(UserDataWarningType.signin);
  }
  private get days(): gamedef.DaySignInData[] {
    return Object.values(this.month?.day_sign_in_datas ?? {});
  }
  get signedCount(): number {
    return this.days.length;
  }
  getSignCountThisMonth(): number {
    return this.signedCount;
  }
  get canSigninToday(): boolean {
    return this.daysSinceSignin > 0;
  }
  get hasSignedToday(): boolean {
    return !!this.signData?.last_sign_time && !this.canSigninToday;
  }
  updateDaySignData(signedAt: number, day: gamedef.DaySignInData | undefined) {
    if (!this.signData) return;
    if (!this.month) Object.assign(this.signData, { day_sign_in_datas: {}, sign_in_count_rewards: {} });
    this.signData.last_sign_time = signedAt;
    if (day) this.signData.day_sign_in_datas[day.day] = { ...day };
    GameCore.emitWarning(UserDataWarningType.signin);
  }

  // Rewards for a number of days

  /** The numbers of days that have a reward. */
  get signCounts(): number[] {
    return [...new Set(GameCore.globalData?.TotalSignInReward?.map((row) => row.SignInCount))];
  }
  /** Whether such a reward waits. */
  get hasCountreward(): boolean {
    return this.signCounts.some((count) => count <= this.signedCount && !this.getSignCountReward(count));
  }
  /** Some number once it has been taken. */
  getSignCountReward(count: number): number | undefined {
    return this.month?.sign_in_count_rewards[count];
  }
  updateSigninCountreward(count: number) {
    if (!this.signData) return;
    this.signData.sign_in_count_rewards[count] = count;
    GameCore.emitWarning(UserDataWarningType.signin);
  }

  // Making up for days that were missed

  get buqianCount(): number {
    return this.days.filter((day) => day.sign_type === gamedef.SignInType.SIGN_IN_TYPE_MAKE_UP).length;
  }
  /** What the next one costs after so many in this month. */
  getBuqianReqData(done: number): MakeUpCost | undefined {
    const costs = GameCore.globalData?.MakeUpSignInReq ?? [];
    return done + 1 >= costs.length ? costs.at(-1) : costs.find((cost) => cost.SignInDay === done + 1);
  }

  clear() {
    this.signData = undefined;
    this.couldSignin = false;
  }
  forgetAccount() {
    this.consecutive_sign_in_days = 0;
  }
}
