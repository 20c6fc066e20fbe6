/*
 * Runs the profile window inside the test game, against a simulated server whose account data,
 * clock and answers the tests can change. Before each test the player enters the lobby; `open`
 * then shows the window for him or for a given id. From there the tests tap nodes by name, push
 * server messages with `receive`, and read back texts, pictures and sent requests. Time moves on
 * through `pass` or the second argument of `tap`, so results are read after the answers and
 * movements they depend on.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { host } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, nodeNamed, pass, receive, sent, server, shownBelow, tap, toasts, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { artOf, plainTextsOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../server/people/people.ts';

useGame();
beforeEach(() => {
  enterLobby();
});

/**
 * An id other than the player's own, so the window has to ask the server and wait.
 */
const STRANGER = scriptedId(33);
const texts = (name: string) => plainTextsOf(nodeNamed(name));
const isShown = (name: string) => shownBelow(nodeNamed('userInfoWin')).some((node) => node.name === name);
/**
 * The account as the server holds it, looked up at each call. The reconnect test edits it
 * directly, without a message to the client.
 */
const own = () => server.world.account('normal').data;

/**
 * Without an id the window falls back to the player himself.
 */
function open(userId?: number) {
  WinMgr.showWin(WinMgr.USER, WinMgr.Hide, userId);
  pass(1);
}

describe('the first tab', () => {
  test('tells of the player himself without asking, by the newest season', () => {
    const ladder = UserDataMgr.ladderData.ladderDatas?.findLast(({ ladder_type }) => ladder_type === 1);
    // 3 wins in 7 games are 42.857 %, expected below as 42.9 %. The other ladder keeps zero games
    // and has to show 0 % rather than a failed division.
    Object.assign(ladder ?? {}, { total_count: 7, win_count: 3, rank: 21 });
    open(GameCore.myUserData?.userId);
    expect(sent('CReqUserDetailInfo')).toEqual([]);
    expect(texts('ladders')).toEqual([
      ...['单人天梯', '巅峰', '场次：7', '胜率：42.9%'],
      ...['双人天梯', '暂无段位', '场次：0', '胜率：0%'],
      ...['竞技场', '最高胜场：0'],
    ]);
    tap('hero_collection');
    expect(texts('collectionTip')).toEqual(['神灵图鉴', expect.stringMatching(/^普通 +\d+\/\d+\n超稀有 +\d+\/\d+$/)]);
    tap('scene');
    expect(isShown('collectionTip')).toBe(false);
  });

  test('follows what is gained and lost meanwhile', () => {
    open();
    // Joins the texts of card and collection, so that a change in either gives a different string.
    const seen = () =>
      textsOf(nodeNamed('card'))
        .concat(textsOf(nodeNamed('hero_collection')))
        .join(' ');
    const before = seen();
    receive('CNotifyUpdateExp', { total_exp: own().user.exp + 100, level: own().user.level });
    const after = seen();
    receive('CNotifyDeleteHeroCard', { hero_id: [own().heros[0].hero_id] });
    // A set drops equal strings: its size is 3 only if both the experience and the lost hero
    // changed what is shown.
    expect(new Set([before, after, seen()]).size, 'three different views').toBe(3);
  });

  test('waits for the answer about its own player, and offers only him to change things', () => {
    // Keeps the server from answering by itself, so the two answers below are the ones the window
    // gets.
    server.silent.add('CRespUserDetailInfo');
    open(STRANGER);
    // An answer about somebody else must not build the tabs; `onDetail` compares the id with the
    // one asked for.
    receive('CRespUserDetailInfo', { info: { info: { user_id: scriptedId(1) } } });
    expect(isShown('userInfoView')).toBe(false);
    // Without games, titles and deck there are still four tidy tabs.
    receive('CRespUserDetailInfo', { info: { info: { user_id: STRANGER, nickname: '<b>甲' } } });
    pass(0.5);
    // The nickname contains markup and has to appear letter by letter, not as formatting.
    expect(textsOf(nodeNamed('card'))).toContain('<b>甲');
    expect(['setDeck', 'fan', 'vip'].filter(isShown)).toEqual([]);
    // On another player's card a tap must open nothing over the profile.
    tap('card');
    expect(WinMgr.lastPopupName).toBe(WinMgr.USER);
    for (const tab of ['战绩', '称号', '赛季']) tap(tab);
    expect(isShown('userLadderView')).toBe(true);
  });

  test('a refusal is told, and the window can be closed', () => {
    // The refused request leaves the window without tabs. The code 1000 is appended to the
    // message, and the way back must still work.
    server.answerNext('CReqUserDetailInfo', 1000);
    open(STRANGER);
    expect(toasts()).toContain('玩家信息请求失败：1000');
    tap('back', 1);
    expect(WinMgr.hasPopup).toBe(false);
  });

  test('shows a beginner without a deck before the hero whose head he wears', () => {
    const { baseInfo } = GameCore.myUserData!;
    // With no deck to show, the picture comes from the head item: 900004 leads to the picture of
    // hero 4.
    Object.assign(baseInfo!, { show_deck_data: undefined, avatar_data: { head_item_id: 900004 } });
    open();
    expect(artOf(nodeNamed('scene'))).toEqual(['resruntime/hero_fullscreen/4']);
    expect(isShown('fan')).toBe(false);
  });

  test('spreads the shown deck, however fast the button is tapped, and takes another one', () => {
    open();
    const cards = () => nodeNamed('cards').componentsBelow(BuildCardComp);
    const places = () => cards().map(({ node }) => [node.x, node.y, node.angle].map(Math.round));
    const closed = places();
    // Two taps in quick succession must end at the closed places, without cards left halfway.
    tap('fan', 0.85);
    tap('fan', 0.85);
    expect(places()).toEqual(closed);
    tap('fan', 2);
    // Places are rounded x, y and angle, so tiny fractions can't fail the comparison.
    expect([places()[7], places()[0]]).toEqual([
      [-413, 385, 0],
      [49, 175, 0],
    ]);
    tap('展示卡组', 1);
    // Takes the second deck offered. Its node name carries the id, by which the deck is found
    // again in the account below.
    const { name } = shownBelow(nodeNamed('selectBuildWin')).filter((node) => node.name.startsWith('deck_'))[1];
    tap(name);
    tap('confirm', 1);
    const deck = own().deck_data.decks.find(({ id }) => name === `deck_${id}`);
    expect(cards().map(({ cardId }) => cardId)).toEqual(deck?.cards);
    expect(artOf(nodeNamed('scene'))).toEqual([`resruntime/hero_fullscreen/${deck?.hero_id}`]);
    // A new deck starts folded, although the old one was spread when it was replaced.
    expect(places()).toEqual(closed);
  });
});

test('a title is put on once, marked in the list and in the first tab, and goes when it runs out', () => {
  open();
  tap('称号');
  expect(texts('title_90005')).toEqual(['神力等级达到3级']);
  // No time passes between the two taps, yet a single request may go out.
  tap('使用', 0);
  tap('使用');
  expect([sent('CReqSetTitle'), toasts().at(-1)]).toMatchObject([[{ title_id: 1 }], '称号：天梯第一人设置成功']);
  expect([artOf(nodeNamed('title_1')).join(), isShown('使用')]).toEqual([
    expect.stringContaining('bg_shioyngzhong'),
    false,
  ]);
  tap('信息');
  expect(artOf(nodeNamed('card')).join()).toContain('title/1');
  tap('称号');
  // Moves the server's clock beyond the end of the title. The short wait after it lets the open
  // window notice; the title stays listed with its condition, but without the mark.
  server.world.clock.advance(30 * 60);
  pass(1.5);
  expect([texts('title_1'), artOf(nodeNamed('title_1')).join().includes('bg_shioyngzhong')]).toEqual([
    ['登上单人天梯排行榜第一名'],
    false,
  ]);
});

test('a season opens and closes with its heroes, and another one has none', () => {
  open();
  tap('赛季');
  // 68.5 % of 54 games are the 37 wins that the opened season shows further down (37 / 54 =
  // 0.685).
  expect(texts('season_1')).toEqual([
    '诸神初醒',
    '2024/10/24-2025/07/01',
    '中级2',
    '场次：54',
    '胜率：68.5%',
    '最高积分2000',
  ]);
  tap('season_1', 1);
  expect([texts('figures').slice(0, 6), isShown('selectBuildItem')]).toEqual([
    ['0', '当前连胜', '37', '胜场', '6', '最高连胜'],
    true,
  ]);
  // The second tap comes while the first is hardly over; the season list must still be usable for
  // `season_2`.
  tap('返回', 0.1);
  tap('返回', 1);
  tap('season_2', 1);
  expect([isShown('selectBuildItem'), texts('statistics')]).toEqual([false, expect.arrayContaining(['暂无战绩'])]);
});

test("on a phone a tap opens the cards of a season's heroes, which are too small to read", () => {
  host.profile = 'phone';
  open();
  tap('赛季');
  tap('season_1', 1);
  tap('buildcardview');
  expect(WinMgr.lastPopupName).toBe(WinMgr.CARDINFO);
});

test('after a reconnect the profile shows the new records', () => {
  open();
  // Changes the server's side alone, so the window can learn of it through the reconnect and
  // nothing else.
  own().user.nickname = '新名字';
  own().ladder_datas = own().ladder_datas.filter(({ ladder_type }) => ladder_type !== 2);
  server.world.account('normal').session?.drop();
  // Leaves time for the client to connect and load again before the texts are read.
  pass(6);
  // Index 5 is the rank of the second ladder: four texts of the first ladder and the second one's
  // title come before it.
  expect([texts('card')[0], texts('ladders')[5]]).toEqual(['新名字', '暂无段位']);
});
