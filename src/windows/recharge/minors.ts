import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';

/** Why the law keeps the player from paying that much, in fen; nothing if it doesn't. */
export function refusalForMinor(price: number): string | undefined {
  const { age = 0, pay_record } = GameCore.myUserData?.baseInfo ?? {};
  if (age >= UserConfMgr.ADULT_AGE) return undefined;
  const limit = UserConfMgr.getAddcitonData(age);
  if (!limit) return words_ch.recharge_unAdult;
  const thisMonth = price + (pay_record?.monthly_consumption ?? 0);
  return price > limit.PayLimit || thisMonth > limit.PayLimitInMonth ? limit.payPrompt : undefined;
}
