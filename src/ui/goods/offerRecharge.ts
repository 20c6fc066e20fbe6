import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '../window/winMgr.ts';

const [DIAMOND_PAGE, VIP_PAGE] = [1, 2];

/** Whoever has just paid may still be in that window, below one that tells what he got. */
export function showVipPage() {
  if (WinMgr.isPopWinShow(WinMgr.RECHARGE)) WinMgr.getWin(WinMgr.RECHARGE)?.choose(VIP_PAGE);
  else WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide, VIP_PAGE);
}

/** Tells a player that he has too few diamonds, and leads him to more; `beforehand` runs if he goes. */
export function offerRecharge(beforehand?: () => void) {
  const go = () => {
    beforehand?.();
    WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide, DIAMOND_PAGE);
  };
  const question = StringUtils.Format(words_ch.buy_currency_notenough, words_ch.currencyname_1);
  const yes = { btnName: words_ch.gotoCharge, callback: go };
  WinMgr.showConfirm(question, yes, { btnName: words_ch.cancel }, false, false);
}
