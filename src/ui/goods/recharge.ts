import type { cmsg } from '#proto';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PayChannelType, Platform } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** Lets the player choose how to pay for a shop's item that costs real money. */
export function startRecharge(shopItem: ShopItem | undefined) {
  if (shopItem) WinMgr.showWin(WinMgr.rechargeChannelWin, WinMgr.None, shopItem);
  else GameCore.addActionInfo(words_ch.rechargeNoItem);
}

/** Hands the server's order to the payment app. What comes of it only the server tells. */
export function handleRecharge({ pay_channel, result }: cmsg.CRespPayCreateOrder) {
  const paysThroughHost = !GameCore.isNative || GameCore.platform === Platform.official;
  if (result && paysThroughHost) rechargeNative(pay_channel, result);
}

export function rechargeNative(channel: PayChannelType, order: string) {
  if (channel === PayChannelType.Alipay) GameCore.nativeAPI?.aliPay?.(order);
  if (channel === PayChannelType.Wechatpay) GameCore.nativeAPI?.wechatPay?.(order);
}
