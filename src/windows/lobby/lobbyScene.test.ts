/*
 * Plays the lobby as a user would: it signs in to a test server, taps nodes by name, delivers
 * server messages and lets time pass, then looks at what is on screen. Time moves on through pass,
 * so whatever waits for a timer or an animation needs a call of it before the check. Looking up a
 * hidden node by name throws, which some tests use as proof that it is hidden; a node that is to
 * be checked after it hides must be fetched before.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { host, Label, PageView, RichText, Skeleton, Sprite, stage } from '#engine';
import { gameconf } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { enter, finger, mouse, nodeNamed, pass, receive, server, signIn, toasts, useGame } from '#src/testing.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BtnFunComp } from './btnFunComp.ts';
import { offerGift, signInAtLevel } from './testing.ts';

useGame();
// The flag is static and would outlive the test that sets it, turning the book button into a menu
// for the others.
afterEach(() => {
  GameCore.isDebug = false;
});

const { None, Hide } = WinMgr;
const clipOf = (mode: string) => nodeNamed('spine', nodeNamed(mode)).component(Skeleton)?.clip;
/**
 * The label must match the whole text and have no hidden ancestor; its own flag alone would not
 * tell.
 */
const isShown = (name: string) =>
  stage.world.componentsBelow(Label).some((l) => l.text === name && l.node.activeInTree);

describe('buttons', () => {
  // After the node's name, each row holds the exact arguments expected of showWin: path, flag and,
  // for some, a mode or category.
  test.each([
    ['head', WinMgr.USER, None],
    ['vip', WinMgr.RECHARGE, Hide, 2],
    ['friends', WinMgr.SOCIAL, None],
    ['mail', WinMgr.MAIL, Hide],
    ['settings', WinMgr.SETTING, Hide],
    ['签到', WinMgr.SIGNIN, None],
    ['任务', WinMgr.QUEST, None],
    ['公告', WinMgr.AnnounceWin, Hide],
    ['宝典', WinMgr.GUIDEBOOK, None],
    ['通行证', WinMgr.BATTLEPASS, None],
    ['活动', WinMgr.ACTIVITYCENTER, Hide],
    ['7日任务', WinMgr.ACTIVITYSEVENSHOP, Hide],
    ['首充', WinMgr.ACTIVITYFIRSTCHARGE, Hide],
    ['banners', WinMgr.AnnounceWin, Hide],
    ['heroCard', WinMgr.ILLUSTRATEDBOOK, None],
    ['天梯对决', WinMgr.MODESELECTWIN, None, ModeFilterType.LADDER],
    ['休闲匹配', WinMgr.MODESELECTWIN, None, ModeFilterType.COMMMON],
    ['开始对战', WinMgr.MODESELECTWIN, None, ModeFilterType.COMMMON],
    ['竞技场', WinMgr.LADDERWIN, None, 4],
    ['商店', WinMgr.SHOP, None],
    ['诸神令', WinMgr.ZSLWin, None],
    ['限时礼包', WinMgr.ACTIVITYTIGGER, Hide],
    ['招募', WinMgr.RECRUIT, Hide, gameconf.RecruitCategoryType.RCTHero],
    ['备战', WinMgr.BUILDWIN, None],
    ['图鉴', WinMgr.ILLUSTRATEDBOOK, None],
    ['公会', WinMgr.GuildWin, None],
    ['排行', WinMgr.RANK, None],
    ['背包', WinMgr.BAG, None],
    ['openChat', WinMgr.CHAT, None],
  ] as [string, string, ...number[]][])('%s opens %s', (name, path, ...rest) => {
    // Set before signing in, because the scene decides as it starts whether the friends button
    // shows, and hides it where the game is not native.
    host.profile = 'phone';
    signIn();
    // The gift's icon is hidden while there is no gift, and its row could not be tapped.
    offerGift(60);
    // Spied on only now, so windows shown on arrival do not count.
    const show = vi.spyOn(WinMgr, 'showWin');
    finger.tap(nodeNamed(name));
    // Long enough for the ways to play, which show their window only after the click animation.
    pass(0.5);
    expect(show.mock.calls).toEqual([[path, ...rest]]);
    // The recorded call proves only the request; this proves that the window is up and that no
    // message came instead.
    expect([WinMgr.isPopWin(path), toasts()]).toEqual([true, []]);
  });

  test.each([
    ['奇遇征程', 'adventurescene'],
    ['工坊', 'workshopscene'],
  ])('%s leads to %s', (name, scene) => {
    signIn();
    finger.tap(nodeNamed(name));
    pass(0.5);
    expect(stage.scene?.name).toBe(scene);
  });

  test('developers get a menu of both books, which a touch beside it folds', () => {
    signIn();
    GameCore.isDebug = true;
    const show = vi.spyOn(WinMgr, 'showWin');
    finger.tap(nodeNamed('图鉴'));
    const menu = nodeNamed('bookMenu');
    // An empty spot beside the menu.
    finger.tap({ x: 0, y: 340 });
    expect(menu.active).toBe(false);
    finger.tap(nodeNamed('图鉴'));
    finger.tap(nodeNamed('collectionBook'));
    // One call in all: in debug mode the taps on the book button itself open no window.
    expect([show.mock.calls, menu.active]).toEqual([[[WinMgr.BOOKWIN, None]], false]);
  });

  test('below their level they are hidden, or locked and deaf', () => {
    signInAtLevel(1);
    mouse.tap(nodeNamed('奇遇征程'));
    pass(0.5);
    expect([stage.scene?.name, clipOf('奇遇征程')]).toEqual(['lobbyscene', 'lock']);
    expect(['10级解锁', '公会', '通行证', '背包'].map(isShown)).toEqual([true, false, false, true]);
    // Five buttons are left in the bar: 300 + 150 * (5 - 1) = 900.
    expect(nodeNamed('bottomBar').width).toBe(900);
  });

  test('one that its row does not hide is dark under a padlock', () => {
    // Kept before the spy replaces it, so that the other ids still get their real rows without the
    // mock calling itself.
    const rowOf = UserConfMgr.getFunctionOpenById;
    vi.spyOn(UserConfMgr, 'getFunctionOpenById').mockImplementation((id) =>
      id === 19 ? { BtnId: 19, Name: '工坊', Area: 4, LevelOpen: 40 } : rowOf(id),
    );
    // Comes after the mock, because the buttons take their state from the configuration while the
    // lobby loads.
    signIn();
    const face = nodeNamed('face', nodeNamed('工坊'));
    finger.tap(face);
    pass(0.5);
    expect([stage.scene?.name, isShown('40级解锁')]).toEqual(['lobbyscene', true]);
    expect([face.component(Sprite)?.tint, face.child('lock')?.active]).toEqual([0x585858, true]);
  });
});

describe('a way to play', () => {
  test('opens its window when the click has ended, also if the mouse has left by then', () => {
    signIn();
    pass(1);
    const show = vi.spyOn(WinMgr, 'showWin');
    mouse.move(nodeNamed('天梯对决'));
    expect(clipOf('天梯对决')).toBe('hover');
    mouse.tap(nodeNamed('天梯对决'));
    // Leaves while the click still plays, which must neither cut it short nor lose the window.
    mouse.move({ x: 0, y: 340 });
    pass(0.1);
    // After 0.1 seconds the click still runs and nothing has opened; 0.2 seconds later there is
    // exactly one window.
    expect([clipOf('天梯对决'), show.mock.calls.length]).toEqual(['click', 0]);
    pass(0.2);
    expect([WinMgr.lastPopupName, show.mock.calls.length]).toEqual([WinMgr.MODESELECTWIN, 1]);
  });

  // The second case closes the dialog last. No entrance animation follows then, so the scene
  // itself has to bring the figures back.
  test.each([
    ['a full-screen window', false],
    ['one above a dialog', true],
  ])('stops under %s, and is back afterwards', (_, withDialog) => {
    signIn();
    // Fetched while visible, since the window is about to hide it.
    const spine = nodeNamed('spine', nodeNamed('竞技场'));
    if (withDialog) WinMgr.showConfirm('?');
    WinMgr.showWin(WinMgr.BAG, None);
    expect(spine.active).toBe(false);
    WinMgr.getWin(WinMgr.BAG)?.handleClose();
    // Does nothing in the first case, where no dialog was opened.
    WinMgr.getWin('confirmWin')?.handleClose();
    pass(1);
    expect(clipOf('竞技场')).toBe('idle');
  });
});

test('the header follows the player', () => {
  const { user } = signIn().data;
  const experience = () => [nodeNamed('expBar').width, nodeNamed('expText').component(RichText)?.text];
  const start = UserConfMgr.getExpByLevel(30);
  const span = UserConfMgr.getExpByLevel(31) - start;
  // The message carries the total since the first level, while the bar shows the part within this
  // one. Half the span fills half of 190, which is 95.
  receive('CNotifyUpdateExp', { level: 30, total_exp: start + span / 2 });
  expect(experience()).toEqual([95, `<color=#ffce57>${span / 2}</color>/${span}`]);
  const title = () => nodeNamed('title', nodeNamed('header'));
  // Without a title the icon is hidden, so the lookup throws.
  expect(title).toThrow();

  const level = 100;
  // Keeps the account's other fields and changes just the three that are checked.
  receive('CNotifyUpdateUserBaseInfo', {
    user_info: { ...user, nickname: '云游四海', level, title_id: UserConfMgr.titles[0].Id },
  });
  pass(0.1);
  // At this level the bar is full, at its whole width of 190.
  expect([isShown('云游四海'), isShown('100'), experience()[0]]).toEqual([true, true, 190]);
  expect(title().componentBelow(Sprite)?.picture?.path).toContain('title/');
});

test('after a reconnect it shows what has changed meanwhile, and no offer that there is not', () => {
  const account = signIn();
  // The account is changed while the line is down and no message tells of it, so the new values
  // can only come from the data restored on reconnecting.
  account.session?.drop();
  account.data.user.nickname = '云游四海';
  account.data.user.currency[gameconf.CurrencyType.CURTGold] = 4321;
  pass(6);
  // The function buttons refresh first and may show the gift's place; the offers must hide it
  // again.
  expect(['云游四海', '4321', '限时礼包'].map(isShown)).toEqual([true, true, false]);
});

test('banners turn every five seconds, round and round; without any there is no frame', () => {
  signIn();
  const pages = nodeNamed('banners').componentBelow(PageView);
  const seen = [0, 5, 5].map((seconds) => {
    pass(seconds);
    return pages?.currentPage;
  });
  // There are two banners, so the second turn leads back to the first.
  expect(seen).toEqual([0, 1, 0]);
  // Empties the shared list in place and keeps the ids, which are put back below for the tests
  // that follow.
  const ids = GameCore.announceBannerId.splice(0);
  enter('lobbyscene');
  GameCore.announceBannerId = ids;
  expect(() => nodeNamed('banners')).toThrow();
});

test('a gift comes while the lobby stands, counts down and makes room for the next', () => {
  signIn();
  expect(isShown('限时礼包')).toBe(false);
  // The first gift ends 4 seconds from now; the second has 0, which means no end.
  const end_time = GameCore.serverTimeStamp + 4;
  const shop_items = { 177: { left_count: 1, end_time }, 178: { left_count: 1, end_time: 0 } };
  receive('CNotifyPersonalShopUpdate', { shop: { shop_type: gameconf.ShopType.STTriggerGift, shop_items } });
  // With 2.1 of the 4 seconds gone, the countdown reads two.
  pass(2.1);
  const texts = () =>
    nodeNamed('限时礼包')
      .componentsBelow(Label)
      .filter(({ node, text }) => node.activeInTree && text)
      .map(({ text }) => text);
  expect(texts()).toContain('00:00:02');
  // The first gift is over by now, and the tick each second has found the one behind it.
  pass(5);
  // That has no end, so nothing counts.
  expect(texts()).toEqual(['限时礼包']);
});

test('the first recharge leaves the lobby with its last reward', () => {
  const { data } = signIn();
  expect(isShown('首充')).toBe(true);
  receive('CNotifyRemoveQuest', { quests: data.quests.map(({ quest_id }) => quest_id) });
  receive('CNotifyUpdateRewardedQuestData', { datas: { quest_id: 178, rewarded_count: 1 } });
  expect(isShown('首充')).toBe(false);
});

test("the gods' token is marked while it runs", () => {
  signIn('rich');
  expect(isShown('已激活')).toBe(true);
  // No message announces this change. The mark is read again on each second's tick, so 1.1 seconds
  // are enough to see it go.
  vi.spyOn(UserDataMgr.itemData, 'hasGodsToken', 'get').mockReturnValue(false);
  pass(1.1);
  expect(isShown('已激活')).toBe(false);
});

test.each([
  ['vip', 'the first payment', () => receive('CNotifyUpdateVipLevelInfo', { level: 1, active_time: 5 })],
  ['天梯对决', 'the level that opens it', () => receive('CNotifyUpdateExp', { level: 20 })],
  ['通行证', 'the advance pass', () => receive('CNotifyUpdateItem', { items: [{ item_id: 10016, count: 1 }] })],
])('the red dot of %s follows %s', (name, _, happen) => {
  // Changed on the server before signing in, so the client receives these rewards with its first
  // data.
  const { rewards } = server.world.account('normal').data.battle_pass;
  for (const level of [7, 8, 9]) rewards[level] = rewards[1];
  // Low enough that the dots are dark at first, and below the 20 that one of the rows reaches.
  signInAtLevel(5);
  const isLit = () => {
    // A button can hold several marks, and one that is lit is enough.
    const dots = nodeNamed(name).componentsBelow(WarningComponent);
    return dots.some(({ node }) => node.child('warning')?.active);
  };
  expect(isLit()).toBe(false);
  happen();
  pass(1.2);
  expect(isLit()).toBe(true);
});

test('locks and red dots follow a reconnect', () => {
  signInAtLevel(1);
  const root = stage.world;
  // A button that takes no touch counts as locked, whether it is hidden or dark.
  const locked = () => root.componentsBelow(BtnFunComp).filter(({ button }) => !button.interactable).length;
  const dotted = () =>
    root.componentsBelow(WarningComponent).filter(({ node }) => node.child('warning')?.active).length;
  const before = { locked: locked(), dotted: dotted() };
  const account = server.world.account('normal');
  account.session?.drop();
  // Only the server knows of the new level until the client has its data again.
  account.data.user.level = 60;
  pass(1);
  // Silences the usual signal for the dots while the data behind them says yes everywhere. Dots
  // that light up now have asked again because of the reconnect.
  vi.spyOn(GameCore, 'emitWarning').mockReturnValue();
  vi.spyOn(UserDataMgr.instance, 'userDataNeedwarning').mockReturnValue(true);
  pass(6);
  // Compared with the counts from before rather than with fixed numbers, so a new button or dot
  // does not break the test.
  expect(locked()).toBeLessThan(before.locked);
  expect(dotted()).toBeGreaterThan(before.dotted);
});
