/*
 * Founds guilds through the window's own inputs and compares the requests sent with what the bag,
 * the purse and the server hold afterwards. One test follows the whole path from an empty bag over
 * the purchase of the token to the new guild's window, the other has names refused on the way.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopBuyTag } from '#src/shell/gameEnum.ts';
import {
  canPress,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const TOKEN = 10020;
const win = () => WinMgr.getWin(WinMgr.GuildCreaeWin)!;
const diamonds = () => GameCore.myUserData!.getCurrencyByType(gameconf.CurrencyType.CURTDiamond);
const tokens = () => UserDataMgr.getItemCount(TOKEN);

function open() {
  const account = enterLobby();
  WinMgr.showWin(WinMgr.GuildWin, WinMgr.None);
  pass(1);
  tap('create', 1);
  return account;
}

test('a guild is founded with a token that is bought on the spot, each once', () => {
  open();
  const before = diamonds();
  expect([tokens(), canPress('found')]).toEqual([0, false]);
  enterText(win().nameBox, '星夜长明永不落幕');
  enterText(win().noticeBox, '一起看星星');
  finger.tap(win().emblemNode.children[3]);
  finger.tap(win().flagNode.children[1]);
  tap('open');
  tap('found');
  expect(textsOf(WinMgr.lastPopup!).join()).toContain('钻石x500');
  // Items that arrive under the tag of another purchase must not found the guild, even while the
  // question is open.
  receive('CNotifyGetItems', { get_items: [{ Id: TOKEN, Count: 1 }], buy_param: ShopBuyTag.buqian });
  expect(sent('CReqGuildCreate')).toEqual([]);

  finger.tap(nodeNamed('confirm'));
  // Pressed before the purchase can be answered: it must neither buy nor found a second time.
  finger.tap(nodeNamed('found'));
  pass(1);
  expect(sent('CReqBuyShopItem')).toHaveLength(1);
  // Eight characters were typed and six are sent, as the box cuts the name at its maximum. The
  // children touched at index 3 and 1 carry the ids 4 and 2.
  expect(sent('CReqGuildCreate')).toMatchObject([
    {
      name: '星夜长明永不',
      notice: '一起看星星',
      emblem_id: 4,
      flag_id: 2,
      join_policy_type: 0,
      send_invite_to_all: true,
    },
  ]);
  expect([tokens(), diamonds()]).toEqual([0, before - 500]);
  expect([UserDataMgr.guildData.guildInfo?.name, WinMgr.lastPopupName]).toEqual(['星夜长明永不', WinMgr.MyGuildWin]);
  expect([WinMgr.hasOnePop, UserDataMgr.guildData.isJoin]).toEqual([true, false]);
});

test('a name that is refused leaves the token in the bag and the form as it is', () => {
  open();
  enterText(win().noticeBox, '一起看星星');
  for (const name of ['  ', '星河']) {
    enterText(win().nameBox, name);
    tap('found');
    // Needed for the first name only. The token bought then survives the refusal, so the second
    // name is sent without a question, and one purchase serves both.
    if (!tokens()) tap('confirm', 1);
    expect([tokens(), win().nameBox.text, win().noticeBox.text]).toEqual([1, name, '一起看星星']);
  }
  expect([toasts().length, sent('CReqBuyShopItem').length]).toEqual([2, 1]);
  expect(textsOf(nodeNamed('priceview')).join()).toContain('1</color>/1');
  enterText(win().nameBox, '新星');
  tap('found', 1);
  expect([...server.world.guilds.values()].at(-1)?.info.name).toBe('新星');
});
