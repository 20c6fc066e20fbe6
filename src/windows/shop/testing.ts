import { vi } from 'vitest';
import { Button, type Node } from '#engine';
import { gameconf } from '#proto';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, receive, server, shownBelow, signIn } from '#src/testing.ts';
import { plainTextsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const { CurrencyType, ShopBuyPriceType, ShopType } = gameconf;

/** Of the tables, so many seconds from now. */
export const at = (seconds: number) => DateUtils.timeFormat(GameCore.serverTimeStamp + seconds);

/** The shop has only these goods, which cost 3 diamonds unless they say otherwise. */
export function sell(...goods: Partial<ShopItem>[]) {
  const usual = {
    ShopType: ShopType.STNormal,
    ShopBuyPriceType: ShopBuyPriceType.SBPTCurrency,
    CurrencyType: CurrencyType.CURTDiamond,
    ItemPack: [{ Id: 10017, Count: 1 }],
    Price: 3,
  };
  const rows = goods.map((good, i) => ({ ...usual, Id: 9001 + i, Name: `good ${i + 1}`, ...good }) as ShopItem);
  vi.spyOn(ShopDataMgr, 'shopItems', 'get').mockReturnValue(rows);
  return rows;
}

/** Opens the shop, on the tab of that name. */
export function openShop(tab?: string) {
  if (!GameCore.isLogin) signIn();
  pass(2);
  WinMgr.clear();
  const shop = WinMgr.showWin(WinMgr.SHOP)!;
  pass(0.5);
  if (tab) choose(tab);
  return shop;
}
export function choose(tab: string) {
  const shop = WinMgr.getWin(WinMgr.SHOP)!;
  finger.tap(nodeNamed(tab, shop.tabGroup.container));
  pass(0.5);
}

export const own = (diamonds: number) =>
  receive('CNotifyUpdateUserBaseInfo', {
    user_info: { ...GameCore.myUserData!.baseInfo, currency: { [CurrencyType.CURTDiamond]: diamonds } },
  });

/** As if the player had bought it. */
export const countBought = (shop_item_id: number, buy_count: number, end_time = 0) =>
  receive('CNotifyShopItemBuyLimit', { limit_datas: [{ data: { shop_item_id, buy_count }, end_time }] });

/** Lets the server's clock jump, and the game take notice. */
export function later(seconds: number) {
  server.world.clock.advance(seconds - 1);
  GameCore.serverTimeStamp += seconds - 1;
  pass(1.2);
}

/** What a part of the window tells, without colours. */
export const wordsIn = (node: Node): string[] => plainTextsOf(node).filter((text) => text);

export const buttonIn = (node: Node) =>
  shownBelow(node)
    .find(({ name }) => name.startsWith('buy'))
    ?.component(Button)?.interactable;
