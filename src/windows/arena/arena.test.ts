/*
 * Plays the arena through its windows against the test server: paying for a run, picking a hero
 * and then eight cards, battling, and collecting the reward for the wins. The helpers at the top
 * read the client's view of the run and the nodes on show, while the requests sent are counted to
 * prove that repeated taps do no harm. Time moves only by the seconds a test lets pass, so several
 * checks stand deliberately in the middle of an animation or of a pending answer.
 */
import { describe, expect, test } from 'vitest';
import { host, type Node, ScrollView } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { drop, passUntil } from '#src/battle/testing.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  finger,
  isShown,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  shownBelow,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ARENA, CASUAL, ladderWin, openLadder } from '../ladder/testing.ts';
import { ArenaRewardItemComp } from './arenaRewardItemComp.ts';

useGame();

const { ARENA_STATUS_SEL_HERO, ARENA_STATUS_CHALLENGE, ARENA_STATUS_END } = gamedef.ArenaStatus;
const SelectType = cmsg.CNotifyArenaSelectData_SelectType;
const arena_type = gameconf.GameArenaType.GAT1v1;
const [TICKET, REFRESH] = [10010, 10053];

const run = () => UserDataMgr.arenaData.getArenaDataByType(arena_type);
/**
 * Changes the run on the client alone. Tests in which the server has to know the run as well also
 * write it into the account's arena_data.
 */
const hearRun = (base: Partial<gamedef.ArenaBaseData>) =>
  receive('CNotifyUpdateArenaData', { arena_base_data: { arena_type, ...base } });
const building = () => WinMgr.getWin(WinMgr.ARENA_BUILD);
const panel = () => nodeNamed('arenaMatchView');
const startWord = () => textsOf(nodeNamed('startMatch')).at(-1)?.trim();
const confirmBtn = () => nodeNamed('confirmPick').component(CommonBtn);
const offers = () => building()?.offers.node.children ?? [];
const deckCards = () => nodeNamed('deckRow').componentsBelow(BuildCardComp).length;

/**
 * Chooses an offer and confirms it with a double tap, which must count once. The wait gives the
 * old offers time to make way for the next ones.
 */
function pick(place: number) {
  finger.tap(offers()[place]);
  tapTwice('confirmPick');
  pass(0.6);
}
function beginRun() {
  signIn();
  openLadder(ARENA);
  tap('startMatch');
  tap('confirm');
}

test('a ticket leads to the picks, which go on after a pause, and the finished deck closes the window', () => {
  beginRun();
  expect([sent('CReqArenaJoin').length, WinMgr.lastPopupName]).toEqual([1, WinMgr.ARENA_BUILD]);
  // Nothing can be confirmed until an offer has been chosen.
  expect([textsOf(building()?.node).includes(words_ch.arena_selecthero), confirmBtn()?.interactable]).toEqual([
    true,
    false,
  ]);

  tap('changeHeroes');
  tap('confirm');
  expect(textsOf(nodeNamed('change')).at(-1)).toContain('>9<');
  // The heroes on display must be the ones the run holds after the change, in the same order.
  const heroes = run()?.wait_select_hero?.hero_ids ?? [];
  expect(offers().map((node) => node.component(HeroItemComp)?.heroId)).toEqual(heroes);
  // This answer does not grant the pick: the hero stays 0, and the same choice can be confirmed
  // again without choosing it anew.
  server.answerNext('CReqArenaSelect', 1000);
  pick(1);
  expect(run()?.base_data?.hero).toBe(0);
  tapTwice('confirmPick', 1.2);
  expect([run()?.base_data?.hero, isShown('changeHeroes'), offers().length]).toEqual([heroes[1], false, 3]);
  for (const place of [0, 1, 2]) pick(place);
  // Two requests for the hero, the first without success, and one for each of three cards make
  // five. The hero takes no place in the deck row.
  expect([sent('CReqArenaSelect').length, deckCards()]).toEqual([5, 3]);
  // The row has eight places, of which three are filled.
  expect(shownBelow(nodeNamed('deckRow')).filter(({ name }) => name === 'emptyPlace')).toHaveLength(5);

  tap('back');
  tap('confirm');
  expect([building(), startWord()]).toEqual([undefined, '构筑卡组']);
  tap('竞技卡组');
  expect(toasts().at(-1)).toBe(words_ch.ArenaMatchView);
  tap('startMatch');
  // Coming back must bring up the offers that were waiting when the window was left.
  const left = run()?.wait_select_build_card?.card_ids;
  expect(offers().map((node) => node.component(BuildCardComp)?.cardId)).toEqual(left);

  // Four more picks make seven cards. The eighth is tapped step by step, because pick would let
  // time pass that the closing check has to measure.
  for (let i = 3; i < 7; i++) pick(0);
  finger.tap(offers()[0]);
  finger.tap(nodeNamed('confirmPick'));
  pass(1.8);
  // The full deck stays on view for a while: the window is still there after 1.8 seconds and gone
  // by 2.3.
  expect(building()).toBeDefined();
  pass(0.5);
  expect([building(), run()?.base_data?.status, startWord()]).toEqual([undefined, ARENA_STATUS_CHALLENGE, '开始匹配']);
  tap('竞技卡组');
  const shown = nodeNamed('deck')
    .componentsBelow(BuildCardComp)
    .map(({ cardId }) => cardId);
  expect(shown).toEqual(run()?.base_data?.build_cards);
});

test('on a phone a pick in the information and the button below it are one', () => {
  host.profile = 'phone';
  beginRun();
  // With slow answers, confirmPick below is tapped while the request from the information window
  // is still under way.
  server.delay = 700;
  for (const [window, button] of [
    [WinMgr.HEROINFO, 'confirm'],
    [WinMgr.CARDINFO, 'btn'],
  ]) {
    finger.tap(offers()[0]);
    pass(0.5);
    expect(WinMgr.lastPopupName).toBe(window);
    tap(button, 0.3);
    tap('confirmPick', 2.5);
  }
  // One request for the hero and one for the card; a second button that also sent its pick would
  // make four.
  expect([sent('CReqArenaSelect').length, deckCards()]).toEqual([2, 1]);
});

test('old offers burn untouchable, an unsent pick is forgotten, and the newest offers are shown at the end', () => {
  beginRun();
  pick(0);
  finger.tap(offers()[1]);
  receive('CNotifyArenaSelectData', { arena_type, select_type: SelectType.BUILD_CARD, datas: [1001, 1002] });
  // The tapped offer was never confirmed, and the arrival of new offers drops that choice.
  expect(confirmBtn()?.interactable).toBe(false);
  pass(0.1);
  receive('CNotifyArenaSelectData', { arena_type, select_type: SelectType.BUILD_CARD, datas: [1003] });
  finger.tap(offers()[1]);
  pass(0.1);
  // The three old offers are still burning here, and a tap on one of them must not choose it.
  expect([confirmBtn()?.interactable, offers().length]).toEqual([false, 3]);
  pass(0.5);
  // 1001 and 1002 were replaced before their turn came, so they are skipped.
  expect(offers().map((node) => node.component(BuildCardComp)?.cardId)).toEqual([1003]);
});

test('offers that come while another mode is shown are kept', () => {
  signIn();
  openLadder(ARENA);
  const { scrollView } = ladderWin().modeList;
  scrollView.scrollTo(0, 1);
  finger.tap(nodeNamed(`mode ${CASUAL}`));
  hearRun({ status: ARENA_STATUS_SEL_HERO });
  // Four heroes instead of the usual three, so that the count at the end shows that these are the
  // ones that were kept.
  receive('CNotifyArenaSelectData', { arena_type, select_type: SelectType.HERO, datas: [5, 6, 7, 8] });
  pass(0.5);
  expect(!!building()).toBe(false);
  scrollView.scrollTo(0, 0);
  finger.tap(nodeNamed(`mode ${ARENA}`));
  tap('startMatch');
  expect(offers()).toHaveLength(4);
});

test('after a lost line the same heroes wait', () => {
  beginRun();
  const heroes = run()?.wait_select_hero?.hero_ids;
  drop();
  pass(12);
  openLadder(ARENA);
  tap('startMatch');
  expect([run()?.wait_select_hero?.hero_ids, offers().length]).toEqual([heroes, 3]);
});

test.each([
  ['ticket', TICKET, 10, 'startMatch', 'CReqArenaJoin'],
  ['refresh item', REFRESH, 21, 'changeHeroes', 'CReqArenaRefreshHeroList'],
] as const)('without a %s that can be bought at once', (_, itemId, shopId, button, request) => {
  // The button for changing heroes is in the window of a run that has begun, whereas the ticket
  // has to be missing before the run starts.
  if (itemId === REFRESH) beginRun();
  else signIn();
  const { items } = server.world.account('normal').data;
  // The item is taken from the server's account here and from the client by the message that
  // follows, so that both agree that there is none.
  items.splice(
    items.findIndex((item) => item.item_id === itemId),
    1,
  );
  receive('CNotifyDeleteItem', { item_id: [itemId] });
  if (itemId === TICKET) openLadder(ARENA);
  tap(button);
  expect([WinMgr.lastPopupName, sent(request).length]).toEqual([WinMgr.QUICKBUY, 0]);
  expect(UserDataMgr.getItemCount(itemId)).toBe(0);
  tap('buy');
  // Comparing lists this way also checks their length, so exactly one purchase was sent.
  expect(sent('CReqBuyShopItem')).toMatchObject([{ shop_id: shopId, count: 1 }]);
});

test('a win shows its cup before the result, and then the run goes on with it', () => {
  const { data } = signIn();
  const base_data = { arena_type, status: ARENA_STATUS_CHALLENGE, win_count: 4, lose_count: 1, hero: 5 };
  const run = gamedef.ArenaBaseData.create({ ...base_data, build_cards: data.deck_data.decks[0].cards });
  // The server needs the run to count the win, and the client needs it to offer the match.
  data.arena_data = [cmsg.CNotifyUserData_ArenaData.create({ base_data: run })];
  hearRun(run);
  server.setMatching('atOnce');
  openLadder(ARENA);
  tap('startMatch');
  tap('confirmBtn');
  passUntil(() => BattleMgr.selfRole, 6);
  expect(sent('CReqStartMatch')).toMatchObject([{ season_id: 0, mode_id: ARENA }]);
  // The hero comes from the run, so the window for selecting one must not appear.
  expect([BattleMgr.selfRole?.hero_id, isShown('selectHeroWin')]).toEqual([5, false]);
  pass(1);
  server.endBattle('normal');
  passUntil(() => WinMgr.isPopWin(WinMgr.ARENA_UPGRADE), 5);
  // The run had four wins, and the cup shown is already that of the fifth.
  expect(textsOf(WinMgr.lastPopup)).toContain(ModeDataMgr.getArenaRewardByWin(arena_type, 5)?.Name);
  tap('cupSeen');
  expect(WinMgr.lastPopupName).toBe(WinMgr.GAME_RESULT);
  tap('back');
  passUntil(() => isShown('arenaMatchView'), 5);
  expect(textsOf(panel())).toContain('胜场：<color=#ffd78f>5</color>');
});

test('lives are lost from the right, as after a battle', () => {
  signIn();
  hearRun({ status: ARENA_STATUS_CHALLENGE, lose_count: 1 });
  openLadder(ARENA);
  // Sorted by x, because the order of the children need not be that on the screen. One loss of
  // three lives changes just the last picture.
  const lives = nodeNamed('lives').children.toSorted((a, b) => a.x - b.x);
  expect(lives.map((life) => artOf(life)[0])).toEqual([1, 1, 2].map((n) => `popup/arena/bg_tiaozhanchishu_0${n}`));
});

describe('the cups', () => {
  // Rounded, so that a row flush with the edge of the list is not taken for a cut one over a
  // fraction.
  const edgesOf = (node: Node) => {
    const { y, height } = node.worldBox();
    return { top: Math.round(y + height), bottom: Math.round(y) };
  };
  // Without a base the account is left as it is, which stands for a player without a run.
  const open = (base?: Partial<gamedef.ArenaBaseData>) => {
    const { data } = signIn();
    if (base) {
      data.arena_data = [{ base_data: { arena_type, ...base } }] as cmsg.CNotifyUserData_ArenaData[];
      hearRun(base);
    }
    openLadder(ARENA);
    tap('竞技奖励');
  };
  const cupName = () => textsOf(nodeNamed('detail'))[0];

  test.each([
    ['none', undefined, '众神之王'],
    ['a fresh run', { status: ARENA_STATUS_CHALLENGE }, '斗技学徒'],
  ])('with %s the window begins with %s', (_, base, name) => {
    open(base);
    expect([cupName(), isShown('getReward'), isShown('note')]).toEqual([name, false, true]);
  });

  test('a finished run is rewarded once, whichever cup is looked at', () => {
    open({ status: ARENA_STATUS_END, win_count: 7 });
    tap('cupRow');
    const marked = () => textsOf(nodeNamed('cups')).filter((text) => text === words_ch.ArenaRewardItemComp).length;
    expect(marked()).toBe(1);
    // Looks at another cup first: the reward belongs to the run, and the request names the arena
    // type but no cup.
    finger.tap(shownBelow(nodeNamed('cups')).filter(({ name }) => name === 'cupRow')[5]);
    pass(0.2);
    expect(cupName()).not.toBe('常胜将军');
    tapTwice('getReward');
    // The list must hold a single request although the button was tapped twice.
    expect(sent('CReqArenaReward')).toMatchObject([{ arena_type }]);
    expect(WinMgr.lastPopupName).toBe(WinMgr.GET_ITEM);
    tap('take');
    expect(isShown('getReward')).toBe(false);
    tap('cupRow');
    expect(marked()).toBe(0);
  });

  test.each([1, 7, 12])('with %i wins the list begins with a whole row, and shows the cup of the run', (win_count) => {
    open({ status: ARENA_STATUS_CHALLENGE, win_count });
    tap('cupRow');
    const { top, bottom } = edgesOf(nodeNamed('cups').componentBelow(ScrollView)!.node);
    const rows = shownBelow(nodeNamed('cups')).filter(({ name }) => name === 'arenaRewardItem');
    // Counts only rows that lie wholly inside the list. If it began in the middle of a row, that
    // row would be cut off and drop out.
    const inView = rows.filter((row) => edgesOf(row).top <= top && edgesOf(row).bottom >= bottom);
    expect(inView).toHaveLength(4);
    expect(inView.map((row) => row.component(ArenaRewardItemComp)?.winCount)).toContain(win_count);
  });
});
