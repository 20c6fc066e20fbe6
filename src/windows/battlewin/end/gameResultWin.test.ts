/*
 * Tests the result window both at the end of whole matches played against the test server and by
 * itself over the lobby with records made up here. The helpers bring the game to the wanted state,
 * let its clock run on by hand, and read back what the window shows. Leaving is tested along with
 * showing, because closing the window is what releases the held messages and so leads on to the
 * lobby.
 */
import { expect, test, vi } from 'vitest';
import { host, Label, type Node } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { passUntil, startBattle } from '#src/battle/testing.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, pass, receive, server, signIn, tap, useGame } from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;

useGame();

const shown = () => WinMgr.getWin(WinMgr.GAME_RESULT)!;
const itemsOf = (row: Node) =>
  row.componentsBelow(ItemComp).map((view) => [view.itemId, view.itemCount, view.addDetailType]);
/**
 * The captions of the visible buttons, in the order back, again, continue. A hidden button yields
 * an empty list, which flatMap drops.
 */
const buttons = () => {
  const { btnAgain, btnBack, btnContinue } = shown();
  return [btnBack, btnAgain, btnContinue].flatMap(({ node, label }) => (node.active ? label?.text : []));
};
/**
 * The lobby scene alone is not enough: after a drop the reconnect has to be over as well.
 */
const isInLobby = () => GameCore.currentSceneIsLobby && !WebSocketMgr.instance.IsReconnect;

/**
 * The extra 1.5 seconds outlast the experience bar, whose longest run takes 1.2 seconds, when
 * exactly one level is gained.
 */
function endBattle(result = GRTWin) {
  server.endBattle('normal', result);
  passUntil(shown);
  pass(1.5);
}

/** The window by itself, over the lobby. */
function open(fields: Partial<cmsg.CNotifyGameOver_Result> = {}) {
  if (!GameCore.isLogin) signIn();
  // The record carries the player's own id, since the window hides the statistics of a record that
  // belongs to somebody else.
  const record = cmsg.CNotifyGameOver_Result.create({ user_id: GameCore.myUserData?.userId, result: GRTWin });
  return WinMgr.showWin(WinMgr.GAME_RESULT, WinMgr.None, { ...record, ...fields })!;
}
function playMode(isMode: (mode: ModeConf) => unknown): ModeConf {
  signIn();
  const mode = JsonUtil.rows('mode', 'ModeConf').find(isMode)!;
  TableDataMgr.instance.gameMode = mode.ModeId;
  return mode;
}
/**
 * Sends an update that agrees with itself: from 150 to 400 it tells a gain of 250 and the level
 * that belongs to 400.
 */
const gainExp = (before: number, total_exp: number) =>
  receive('CNotifyUpdateExp', {
    why: gamedef.ItemChangeReason.ICR_GAME_REWARD,
    total_exp,
    change_exp: total_exp - before,
    level: UserConfMgr.getLevelByExp(total_exp),
  });

// Each row gives the gold paid for that result and the sounds expected; a draw plays neither the
// winning nor the losing one.
test.each([
  ['desktop', GRTWin, 'again', 200, ['ui_win']],
  ['phone', GRTLose, 'back', 80, ['ui_lose']],
  ['desktop', GRTDraw, 'back', 120, []],
] as const)('on a %s result %i is shown, and "%s" leads to the lobby', (profile, result, button, gold, sounds) => {
  host.profile = profile;
  startBattle();
  const played = vi.spyOn(AudioMgr.inst, 'playUIEffect');
  const expBefore = server.world.account('normal').data.user.exp;
  endBattle(result);
  expect(shown().result.resName).toBe(`UI/gameresult/${result}/gameresult${result}`);
  expect(played.mock.calls.flat().filter((name) => /win|lose/.test(`${name}`))).toEqual(sounds);
  const gained = `+${server.world.account('normal').data.user.exp - expBefore}`;
  expect(textsOf(shown().expGains)).toEqual([words_ch.result_baseExp, gained]);
  expect(itemsOf(shown().rewardContainer)[0]).toEqual([GameCore.goldID, gold, 0]);
  expect(buttons()).toEqual(['返回', '再来一局']);

  // The window must not close by itself, however long the player looks at it.
  pass(60);
  tap(button, 0);
  // Read straight after the tap: closing stops the holding of messages, and the table leave
  // delivered in that same call already starts the change of scene.
  expect([GameCore.isLoadingScene, GameCore.autoMatch]).toEqual([true, button === 'again']);
  passUntil(isInLobby);
  // The window forgets the update when it is destroyed; otherwise the next result would start with
  // the gain of this one.
  expect(UserDataMgr.instance.lastUpdateExpByGameResult).toBeUndefined();
  // The window sets this wish but does not take it back, so it is withdrawn here.
  GameCore.autoMatch = false;
});

// The battle is ended right after the server has started it, without waiting for the scene as
// startBattle would.
test('the result has its rewards, too, if the match was over before its scene was there', () => {
  signIn();
  server.startBattle('normal', 3, { heroes: [2, 5] });
  endBattle();
  expect(itemsOf(shown().rewardContainer)[0]).toEqual([GameCore.goldID, 200, 0]);
});

test('a drop on the result ends in the lobby, and the next match runs as usual', () => {
  startBattle();
  endBattle();
  // The connection is lost while the result is open, so the way to the lobby includes a reconnect.
  server.world.account('normal').session?.drop();
  passUntil(isInLobby);
  pass(1);
  startBattle();
  endBattle(GRTLose);
  tap('back');
  passUntil(isInLobby);
});

test('a member of a team does not queue for it', () => {
  open();
  // Being in a team without leading it is what blocks the wish; a leader, or a player without a
  // team, would set autoMatch.
  vi.spyOn(UserDataMgr.teamData, 'isInAnyTeam', 'get').mockReturnValue(true);
  shown().onemoreClick();
  pass(0.5);
  expect([shown(), GameCore.autoMatch]).toEqual([undefined, false]);
});

// The states read as level, experience within the level and width of the fill. A total of 150 is
// 50 of 100 in level 2, so the fill is 50 * 510 / 100 = 255 wide; 400 is 50 of 150 in level 4,
// which gives 170.
test.each([
  [150, 180, '2 50/100 255', ['2'], '2 80/100 408'],
  [150, 400, '2 50/100 255', ['2', '3', '4'], '4 50/150 170'],
])('the bar runs from %i to %i', (before, after, first, levels, last) => {
  const { expBar } = open();
  const state = () => `${expBar.levelLabel.text} ${expBar.levelExpLabel.text} ${expBar.progressaUITrans.width}`;
  gainExp(before, after);
  // The starting state is drawn within the update itself, before any time has passed.
  expect(state()).toBe(first);
  const seen = new Set<string>();
  // Two levels gained make three stretches of 0.3 seconds, so steps of 0.1 cannot skip a level,
  // and one second covers the whole run.
  for (let i = 0; i < 10; i++) {
    pass(0.1);
    seen.add(expBar.levelLabel.text);
  }
  expect([[...seen], state()]).toEqual([levels, last]);
});

test('at the highest level the bar is full from the start', () => {
  const { expBar } = open();
  const top = UserConfMgr.levelDatas.at(-1)!.TotalExp;
  gainExp(top + 5, top + 50);
  expect(expBar.progressaUITrans.width).toBe(510);
});

// The update tells a gain of 45, the record splits it into 30 from the base source and 10 + 5 = 15
// from the others. In either order the split must remain: the record overwrites the update's text,
// and a later update leaves the text alone.
test.each(['before', 'after'])('late rewards come by source, and stand against an update %s them', (order) => {
  const win = open();
  if (order === 'before') gainExp(150, 195);
  // Gold is listed with source 1 first, yet source 0 must be shown first. The source without items
  // adds nothing to the row.
  BattleMgr.curGameResultReward = cmsg.CNotifyUserPersonalGameReward.create({
    exp_detail: { 0: { exp: 30 }, 1: { exp: 10 }, 2: { exp: 5 } },
    gold_detail: { 1: { gold: 20 }, 0: { gold: 200 } },
    item_detail: { 0: {}, 2: { items: [{ Id: 100082, Count: 1 }] } },
  });
  GameCore.emit(GameCore.NOTIFY_GAMERESULT_DATA);
  // The window has taken over the rewards during the event, so they may be cleared now.
  BattleMgr.clear();
  if (order === 'after') gainExp(150, 195);
  expect(textsOf(win.expGains).filter((text) => text.startsWith('+'))).toEqual(['+30', '+15']);
  expect(itemsOf(win.rewardContainer)).toEqual([
    [100099, 200, 0],
    [100099, 20, 1],
    [100082, 1, 2],
  ]);
});

// The lives left are 3 less the recorded losses, less one more if this battle was lost: 3 - 1 - 1
// = 1 in the second row. In the third the sum is -1, which must still give three lost lives and no
// more.
test.each([
  [0, GRTWin, 'life life life'],
  [1, GRTLose, 'life lostLife lostLife'],
  [3, GRTLose, 'lostLife lostLife lostLife'],
])('an arena run with %i losses and result %i shows %s', (lose_count, result, lives) => {
  const arena_type = playMode((mode) => mode.ArenaType).ArenaType;
  UserDataMgr.arenaData.updateArenaBasedata(gamedef.ArenaBaseData.create({ arena_type, lose_count }));
  const icons = open({ result }).rewardContainer.children;
  expect(icons.map(({ name }) => name).join(' ')).toBe(lives);
  expect(icons.every(({ active }) => active)).toBe(true);
});

test.each([
  ['an adventure battle', () => void playMode((mode) => mode.RuleType === gameconf.GameRuleType.GRTOGExpel)],
  [
    'the trial of a design',
    () => {
      signIn();
      TableDataMgr.instance.lastGameData = { modeId: 3, designId: 1, heroId: 200001 };
    },
  ],
])('%s is not offered again', (_, begin) => {
  begin();
  // Without a battle instance a repeat is refused anyway, and the test would pass for the wrong
  // reason.
  BattleMgr.init();
  open();
  // The buttons were settled when the window was shown, so tidying up before the check does not
  // change them.
  BattleMgr.clear();
  TableDataMgr.instance.lastGameData = undefined;
  expect(buttons()).toEqual(['继续']);
});

// Key 4 is not among the statistics shown, so 99 must not appear, and those missing from the
// record read 0. There are places for three titles, so the fourth is dropped.
test('five statistics and three titles are shown', () => {
  const { mvpInfo } = open({ statistics_datas: { 1: 23, 3: 6, 4: 99, 5: 7 }, game_title: ['5', '1', '2', '4'] });
  const texts = mvpInfo.mvpInfo.componentsBelow(Label).map(({ text }) => text);
  expect(texts.join('')).toBe('击败敌人:0造成伤害:23完成治疗:0进攻成功:6最大伤害:7');
  const titles = mvpInfo.mvpSpLayout.componentsBelow(RuntimeImg).map(({ resName }) => resName);
  expect(titles).toEqual(['mvp/5', 'mvp/1', 'mvp/2']);
});

test('in the tutorial it shows the given rewards without a battle, and leaves the hold to its callback', () => {
  signIn('guide:3');
  GameCore.hideGuide();
  const closed = vi.fn();
  // Messages are being held when the window opens, and they must still be held after it has
  // closed, because the tutorial is not over.
  WebSocketMgr.instance.isCaching = true;
  WinMgr.showWin(WinMgr.GAME_RESULT, WinMgr.None, undefined, new HandlerData(closed), GRTWin, [
    { Id: 100101, Count: 9 },
  ]);
  expect(itemsOf(shown().rewardContainer)).toEqual([[100101, 9, 0]]);
  expect([...buttons(), shown().mvpInfo.node.active, shown().expGains.active]).toEqual(['继续', false, false]);
  shown().onClose();
  pass(0.5);
  expect([closed.mock.calls.length, WebSocketMgr.instance.isCaching, BattleMgr.instance]).toEqual([1, true, undefined]);
});

test.each([
  ['guide:3', 4005, 2],
  ['guide:6', 7005, 4],
])("the match of %s ends with its step's rewards, and in the lobby", (account, step, count) => {
  startBattle({ account, modeId: 14 });
  // The step is set before the battle ends, since its rewards are looked up for the result.
  UserDataMgr.instance.guideData.currentIndexedId = step;
  server.endBattle(account);
  passUntil(shown);
  pass(1);
  const rewards = GuideConf.getGuideDataByIndexedId(step)?.Reward ?? [];
  expect(itemsOf(shown().rewardContainer)).toEqual(rewards.map(({ Id, Count }) => [Id, Count, 0]));
  // The count is checked on its own, because an empty reward list would also match an empty row.
  expect([rewards.length, ...buttons()]).toEqual([count, '继续']);
  tap('back');
  passUntil(isInLobby);
});

test('a match of the tutorial shows its new hero and card after the result, and only then ends', () => {
  startBattle({ account: 'guide:3', modeId: 14 });
  const Reward = [200_044, 300_001].map((Id) => ({ Id, Count: 1 }));
  // The real lookup is taken before the spy replaces it; otherwise the replacement would call
  // itself without end.
  const { getGuideDataByIndexedId: stepOf } = GuideConf;
  vi.spyOn(GuideConf, 'getGuideDataByIndexedId').mockImplementation((key) => {
    const step = stepOf.call(GuideConf, key);
    return step && { ...step, Reward };
  });
  server.endBattle('guide:3', GRTWin);
  passUntil(shown);
  pass(1);
  // The hero and the card are not listed here; each is revealed in a window of its own afterwards.
  expect(shown().rewards.active).toBe(false);
  tap('back', 0);
  passUntil(() => WinMgr.isPopWin(WinMgr.NEWGET));
  const first = WinMgr.lastPopup!;
  // The second tap of a double tap.
  finger.tap(first);
  pass(0.5);
  // The reveal must survive a tap that was still meant for the result.
  expect(first.isValid).toBe(true);
  for (const _ of Reward) {
    // Messages stay held through each reveal, so the lobby cannot come in between.
    expect([WinMgr.isPopWin(WinMgr.NEWGET), WebSocketMgr.instance.isCaching]).toEqual([true, true]);
    const reveal = WinMgr.lastPopup!;
    // The tap is repeated until another window, or none, is the last one.
    passUntil(() => {
      finger.tap(reveal);
      return WinMgr.lastPopup !== reveal;
    }, 10);
  }
  passUntil(isInLobby, 5);
});
