import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';

const SECONDS_BETWEEN_QUESTIONS = 5;

/** Without a `nextTime` the first answer is still under way. */
type ReqInfoData = { nextTime?: number; info?: gamedef.UserSimpleInfo };

/** What the server has told of other players, and when it may be asked again. */
export class UserSimpleInfoData {
  private readonly infoMap = new Map<number, ReqInfoData>();

  /** Whether the caller may ask for this player now. */
  reqCheckSimpleInfo(userId: number): boolean {
    const entry = this.infoMap.get(userId);
    if (entry) return entry.nextTime !== undefined && GameCore.serverTimeStamp > entry.nextTime;
    this.infoMap.set(userId, {});
    return true;
  }

  updateUserInfo(userId: number, info?: gamedef.UserSimpleInfo) {
    const nextTime = GameCore.serverTimeStamp + SECONDS_BETWEEN_QUESTIONS;
    this.infoMap.set(userId, { nextTime, info: structuredClone(info) });
    GameCore.emit(GameCore.NOTIFY_SIMPLE_INFO);
  }

  getUserInfo(userId: number): gamedef.UserSimpleInfo | undefined {
    return this.infoMap.get(userId)?.info;
  }

  clear() {
    this.infoMap.clear();
  }
}
