/*
 * Plays the window in which one player chooses a hero and a deck, from the offer to the start of
 * the match. Most tests open it through begin, which enters a real match on the test server, or
 * through offer, which puts an offer of chosen heroes and decks in its place. They act by taps and
 * clock ticks, and judge by the requests sent, the cards listed and the pictures shown. Since the
 * server doesn't know the heroes of offer, a choice made there may be refused.
 */
import { expect, test, vi } from 'vitest';
import { host } from '#engine';
import { gamedef, type logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { enterBattle, ME, passUntil } from '#src/battle/testing.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { isShown, mouse, nodeNamed, pass, receive, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { GuidePromptDialog } from '#src/ui/guide/guidePromptDialog.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { pretendPick, sampleQuestion } from '../../../../dev/samplePick.ts';
import type { SelectHeroWin } from './selectHeroWin.ts';

useGame();

const COMMON = { id: 90, is_common: true };
/**
 * Hero 2 has two decks of his own, 91 and 92. Anyone else can play only the common deck 90, and so
 * is missing from the list of built heroes.
 */
const DECKS = [COMMON, { id: 91, hero_id: 2, name: '甲' }, { id: 92, hero_id: 2, name: '乙' }];

const win = () => WinMgr.getWin(WinMgr.SELECTHEROWIN) as SelectHeroWin;
/**
 * The ids are read back from the node names that the window gives its cards, in the order of the
 * list.
 */
const listed = () => win().ctrl.items.map(({ name }) => Number(name.slice('hero_'.length)));
const choices = () => sent('CReqSelectHero').map(({ hero_id, deck_id }) => [hero_id, deck_id]);
const forceOf = (id: number) => HeroDataMgr.getHeroCard(id)?.Force;
/**
 * Sends the ticks at once, without letting any time pass, so no answer of the server comes in
 * between.
 */
const tick = (times: number) => Array.from({ length: times }, () => GameCore.emit(GameCore.SECOND_TICK));

function begin(modeId = 3) {
  enterBattle({ modeId });
  passUntil(win);
  pass(0.5);
}
/** An offer of the test's own, of which the server knows nothing. */
function offer(heroIds: number[], decks: Partial<gamedef.Deck>[] = DECKS) {
  begin();
  const heroes = heroIds.map((id) => ({ id }));
  // Arrives while the window of begin is open, and takes the place of the server's own offer.
  receive('CAskSelectHero', { role_id: ME, wait_time: 30, heroes, decks: decks.map((d) => gamedef.Deck.create(d)) });
  pass(0.5);
}

test('a choice is accepted, each role has one card, and the match begins with that hero', () => {
  begin();
  pass(5);
  tap('commonTab', 0.05);
  const hero = listed()[1];
  tap(`hero_${hero}`, 0.05);
  const { waitingView, frame } = win();
  // A short wait: long enough for the answer, short enough to see the waiting view before the
  // match begins.
  tap('confirmHero', 0.1);
  expect(frame.titleLabel.text).toBe(words_ch.selectHero_title_waiting);
  const [own, other, ...more] = waitingView.node.children.filter(({ name }) => name === 'selectHeroItem');
  // Two roles make a pair, so the cards stand at -400 and 400 and there is no third.
  expect([own.x, other.x, more]).toEqual([-400, 400, []]);
  expect(textsOf(own)).toContain(HeroDataMgr.getHeroCard(hero)?.Name);
  expect(artOf(other)).toContain('battle/hero/selecting_hero');
  passUntil(() => !win());
  expect(BattleMgr.selfRole?.heroData?.Id).toBe(hero);
});

test('the most used heroes come first, and a hero whom the filter hides stays chosen', () => {
  vi.spyOn(UserDataMgr.instance, 'getOftenUseHero').mockReturnValue([{ heroId: 8, useCount: 2 }]);
  offer([1, 2, 5, 8]);
  // The built tab is on at first, and of the four only hero 2 has a deck of his own.
  expect(listed()).toEqual([2]);
  tap('commonTab');
  expect(listed()[0]).toBe(8);
  // Picks a force that hero 2 doesn't have, so that the filter is sure to hide him.
  const force = [1, 5, 8].map(forceOf).find((one) => one !== forceOf(2));
  tap(`force_${force}`);
  expect(new Set(listed().map(forceOf))).toEqual(new Set([force]));
  tap('confirmHero');
  // Hero 2 is out of sight but still chosen, and goes out with 91, the first of his decks.
  expect(choices()).toEqual([[2, 91]]);
  // A second tap on the same force lifts the filter, and all four heroes are back.
  tap(`force_${force}`);
  expect(listed()).toHaveLength(4);
});

test('the deck is changed among the others, and a press on a tab takes the first again', () => {
  offer([2]);
  const change = (to: number) => {
    tap('changeDeck');
    const rows = WinMgr.getWin(WinMgr.SELECT_BUILD)?.ctrl.items.map(({ name }) => name);
    tap('confirm');
    tap(`deck_${to}`);
    tap('confirm');
    return [rows, win().deckPreview.deck?.id];
  };
  // The list leaves out the deck in use. Hero 2 starts with 91, so 90 and 92 are offered; once 90
  // is taken, 91 and 92 are.
  expect(change(90)).toEqual([['deck_90', 'deck_92'], 90]);
  expect(change(92)).toEqual([['deck_91', 'deck_92'], 92]);
  // The press on the tab drops deck 92 and returns to 91, whose name is the one expected below.
  tap('builtTab');
  expect(textsOf(nodeNamed('currentDeck'))).toContain('甲');
  // Changing decks is a local matter in this window: nothing is sent before the player confirms.
  expect(sent('CReqPreSelectHero')).toEqual([]);
});

test('the countdown confirms once, a tick after its last second; a refusal is told twice and leaves the choice open', () => {
  offer([999], [COMMON]);
  expect(artOf(nodeNamed('hero_999'))).toContain('battle/hero/back');
  // Asks again with the same hero but the decks of the sample, which is why the choice below
  // carries deck 1 and not 90.
  WinMgr.openSelectHero({ ...sampleQuestion(), heroes: [{ id: 999 }] } as logicmsg.CAskSelectHero);
  tick(30);
  // Thirty ticks show 30 down to 1, and the time isn't up yet.
  expect([win().frame.digits.num, choices()]).toEqual([1, []]);
  tick(3);
  // The first of the three ticks confirms and stops listening, so the other two send nothing more.
  expect([win().frame.digits.num, choices()]).toEqual([0, [[999, 1]]]);
  pass(0.5);
  expect(toasts()).toEqual([expect.any(String), expect.stringMatching(/^选将错误\d+$/)]);
  // Twice before the answer is there.
  for (let i = 0; i < 2; i++) win().selectClick();
  pass(0.5);
  // One choice came from the countdown. Of the two clicks only the first was sent, as the second
  // found a request still under way.
  expect(choices()).toHaveLength(2);
});

test('without a deck nothing is listed or sent, and the match still begins', () => {
  offer([1, 2], []);
  tap('confirmHero');
  expect(listed()).toEqual([]);
  passUntil(() => !win(), 60);
  // Nothing was sent, yet the player's role has a hero when the match begins.
  expect([choices(), !!BattleMgr.selfRole?.heroData]).toEqual([[], true]);
});

test('after a lost line the window is back with the time that is left', () => {
  begin();
  const before = win();
  pass(8);
  server.world.account('normal').session?.drop();
  // The old window may still be there for a moment, so the test waits for another one and for the
  // connection.
  passUntil(() => win() && win() !== before && WebSocketMgr.instance.IsConnected);
  pass(0.5);
  expect(win().frame.digits.num).toBeLessThan(23);
  tap('confirmHero');
  passUntil(() => !win(), 10);
});

test('after a lost line a player who has chosen waits on, with the deck of that hero', () => {
  signIn();
  // Idle robots keep the match from beginning while the player waits.
  server.setRobots('idle');
  begin();
  tap(`hero_${listed()[1]}`);
  tap('confirmHero');
  const before = win();
  const { deck } = before.deckPreview;
  server.world.account('normal').session?.drop();
  // The new window was never clicked. It has to learn of the choice from the server's notification
  // and go to the waiting view by itself.
  passUntil(() => win() !== before && win()?.waitingView.node.active);
  expect(win().deckPreview.deck).toEqual(deck);
});

test.each(['desktop', 'phone'] as const)('the deck is shown and put away on a %s', (profile) => {
  host.profile = profile;
  begin();
  // A phone has no pointer to hover with, so there a tap does what moving the mouse does on a
  // desktop.
  const point = (name: string) => (profile === 'phone' ? tap(name) : mouse.move(nodeNamed(name)));
  point('currentDeck');
  expect(nodeNamed('cards', win().node).children).toHaveLength(8);
  // A second tap puts the deck away on a phone, and moving on to the title does so on a desktop.
  point(profile === 'phone' ? 'currentDeck' : 'title');
  expect(win().deckPreview.row.node.active).toBe(false);
});

test("the tutorial's hint on the list comes once", () => {
  begin(14);
  const isHinted = () => textsOf(GameCore.currentScene?.node).includes(words_ch.guidePrompt_110001);
  expect(isHinted()).toBe(true);
  const bubble = GameCore.currentScene!.node.componentBelow(GuidePromptDialog)!.node.worldBox();
  // The bubble has to end to the left of the list, or it would hide the heroes it speaks of.
  expect(bubble.x + bubble.width).toBeLessThan(win().ctrl.node.worldBox().x);
  tap('confirmHero');
  WinMgr.openSelectHero(sampleQuestion());
  pass(0.5);
  // The tap on the confirm button while the hint was up didn't count as a choice, and the second
  // window comes without the hint.
  expect([isHinted(), choices()]).toEqual([false, []]);
});

test("the player's faction is announced once the hint that would cover that has been read", () => {
  begin(5);
  pass(3);
  // After three seconds an uncovered announcement would have come and gone. It has to be still
  // pending here for the tap below to bring it up.
  expect(isShown('factionPrompt')).toBe(false);
  tap('guidePrompt', 0.1);
  expect(isShown('factionPrompt')).toBe(true);
});

test('factions see their bosses and seat, and wait in two rows; the adventure has its own numbers', () => {
  signIn();
  const mode = (name: 'isBattleBoss' | 'isWSQZ') => vi.spyOn(TableDataMgr, name, 'get').mockReturnValue(true);
  const factions = mode('isBattleBoss');
  pretendPick({ ModeId: 3 }, 5);
  WinMgr.openSelectHero(sampleQuestion());
  const { modeView, waitingView } = win();
  expect([modeView.bossRow.children.length, modeView.forceNode.active]).toEqual([3, false]);
  expect(modeView.prompt.text).toMatch(/【..】<\/color>1号位/);
  win().gotoWaiting();
  const places = waitingView.node.children.slice(1).map(({ x, y }) => `${x} ${y}`);
  // Five cards are split into two above and three below. With a pitch of 280, two cards start at
  // -280 / 2 = -140 and three at -560 / 2 = -280.
  expect(places).toEqual(['-140 236', '140 236', '-280 -78', '0 -78', '280 -78']);
  const second = waitingView.node.children[2];
  BattleMgr.getRoleById(2)!.hero_id = 0;
  BattleMgr.instance?.emit(BattleMgr.NOTIFY_SETHERO, 2);
  // The event redraws the second card as chosen, but with the back of a card where a hero would
  // be.
  expect(artOf(second)).toEqual(['battle/hero/back', 'battle/hero/selected_hero']);

  // Taken back first, so that the next window isn't opened as a battle of factions as well.
  factions.mockRestore();
  mode('isWSQZ');
  WinMgr.openSelectHero(sampleQuestion());
  expect([win().heroPanel.hpLabel.text, win().heroPanel.speedLabel.num]).toEqual(['血量：3', 8]);
});
