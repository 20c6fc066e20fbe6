import { gameconf, type gamedef } from '#proto';

/** Effect ids of what a player wears who has chosen nothing. */
export const DEFAULT_GAME_BORDER = 800005;
export const DEFAULT_CHAT_BUBBLE = 800012;

/** The player's own record. Each sign-in makes a new one; a reconnect keeps it. */
export class UserData {
  baseInfo: gamedef.UserInfoForClient | undefined;
  gameResult: gamedef.GameResultData | undefined;
  /** Effect ids of the border and the bubble in use, 0 for none. */
  gameBorderId = 0;
  curChatBubble = 0;
  /** A level-up that waits to be shown; its window takes it away. */
  levelUpgradeInfo: { oldLevel: number; newLevel: number } | undefined;

  get level(): number {
    return this.baseInfo?.level ?? 0;
  }
  get userId(): number {
    return this.baseInfo?.user_id ?? 0;
  }

  /** The effect id of the game border or chat bubble to show. */
  getCurrentUsingId(itemType: gameconf.ItemType): number | undefined {
    if (itemType === gameconf.ItemType.ITGameBorder) return this.gameBorderId || DEFAULT_GAME_BORDER;
    if (itemType === gameconf.ItemType.ITChatBubble) return this.curChatBubble || DEFAULT_CHAT_BUBBLE;
    return undefined;
  }

  getCurrencyByType(type: gameconf.CurrencyType): number {
    return this.baseInfo?.currency[type] ?? 0;
  }

  clear() {
    this.baseInfo = undefined;
  }
}
