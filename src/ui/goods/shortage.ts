import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '../window/winMgr.ts';
import { canPay, nameOfMoney, type Offer } from './offer.ts';
import { offerRecharge } from './offerRecharge.ts';

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;

/** Whether the player has so many of an item; what he lacks is offered for sale. */
export function hasOrOffers({ Id, Count }: ItemPack): boolean {
  const missing = Count - UserDataMgr.getItemCount(Id);
  if (missing <= 0) return true;
  WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, ItemDataMgr.getItemDataById(Id)?.TargetShopItemId, Id, missing);
  return false;
}

/** Tells a player that he can't pay, and leads him to more diamonds; `beforehand` runs if he goes. */
export function tellShortage(offer: Offer, beforehand?: () => void) {
  if (offer.good.CurrencyType === CURTDiamond) return offerRecharge(beforehand);
  const text = offer.payItem ? words_ch.buyFail2 : words_ch.item_notenough;
  GameCore.addActionInfo(StringUtils.Format(text, nameOfMoney(offer)));
}

/** Whether a purchase is worth a question; who can't pay is told. Gold is left to the server. */
export function canOrder(offer: Offer, count = 1): boolean {
  if (offer.good.CurrencyType === CURTGold || canPay(offer, count)) return true;
  tellShortage(offer);
  return false;
}
