/*
 * Tests the boss window in both its uses, and the window with the rules of a mode. The first test
 * pages through the catalogue by taps, the second feeds decks to the role at the table through
 * server messages, and the last counts the pictures for several modes. Between two openings the
 * windows are cleared, so that each one starts from the present deck.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { scriptSeats, zoneId } from '#src/battle/scene/testing.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { nodeNamed, pass, receive, signIn, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const [FACTIONS, DUEL, IDENTITY] = [5, 3, 8];
const BOSS = 105;
const BOSSES = [10000, 10001, 10002];

const win = () => WinMgr.getWin(WinMgr.BOSSINFOWin)!;
const cards = () => win().cardRow.children;

test('the catalogue goes round all bosses, by arrows and heads', () => {
  signIn('normal');
  WinMgr.showWin(WinMgr.BOSSPUBCARD_WIN);
  pass(0.5);
  const names = BOSSES.map((id) => HeroDataMgr.getHeroCard(id)?.Name);
  const shown = [win().nameLabel.text];
  // From the first boss the left arrow wraps round to the third; after the tap on the head, the
  // right arrow wraps back to the first and then goes on to the second.
  for (const place of ['previousPage', 'bossInfoItem', 'nextPage', 'nextPage']) {
    tap(place);
    shown.push(win().nameLabel.text);
  }
  // The last head is that of the page which is shown by then: a tap on it changes nothing.
  expect(shown).toEqual([names[0], names[2], names[2], names[0], names[1]]);
  expect(win().pages.node.children.map((head) => head.child('checked')?.active)).toEqual([false, true, false]);
});

test('the boss at the table shows his deck by kinds, which overlap only beyond their row', () => {
  scriptSeats(FACTIONS, { count: 5, boss: BOSS });
  const open = () => WinMgr.showWin(WinMgr.BOSSINFOWin, WinMgr.None, BattleMgr.getRoleById(BOSS));
  const holds = (templates: number[]) =>
    receive('CNotifyCardZoneInfo', {
      zone_id: zoneId(gameconf.CardZoneType.CZTBuild, BOSS),
      cards: templates.map((template_id, i) => ({ id: 500 + i, template_id })),
      count: templates.length,
    });
  open();
  // Before any deck is told there are neither cards nor a name.
  expect([cards().length, win().nameLabel.text]).toEqual([0, '']);
  WinMgr.clear();

  holds([7, 8, 7, 7]);
  open();
  // Four cards of two kinds make two views. The second is one full card width, 123.2, after the
  // first, which stands at 61.
  expect([cards().map((card) => textsOf(card).at(-1)), cards()[1].x]).toEqual([['x3', undefined], 61 + 123.2]);
  WinMgr.clear();

  holds([4, 5, 6, 7, 8, 9, 11, 12, 13, 78, 79, 133]);
  open();
  // Adding half a card gives the right edge of the last one. It ends 0.6 short of the 1120 of the
  // row, as the first position is rounded down.
  expect(cards()[11].x + 61.6).toBeCloseTo(1119.4);
});

test.each([
  [FACTIONS, 2],
  [IDENTITY, 2],
  [DUEL, 0],
])('the rules of mode %i have %i pages', (modeId, count) => {
  signIn('normal');
  WinMgr.showWin(WinMgr.BossStudy, WinMgr.None, modeId);
  const { children } = nodeNamed('pictures');
  expect(children).toHaveLength(count);
  if (!count) return;
  tap('nextPage');
  pass(0.2);
  // Both pictures stay in the tree; turning the page only swaps their opacity.
  expect(children.map(({ opacity }) => opacity)).toEqual([0, 255]);
});
