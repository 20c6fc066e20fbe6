/*
 * Plays the ladder window through taps and server messages, from the choice of a mode over the
 * rules for starting to the search and the return from a battle. Most checks compare what the
 * player sees, read by `startSight` and `ladderShows`, with the requests that `sent` has recorded.
 * The tests change the stores' own objects to set up a case, so the order of change, opening and
 * check matters in each.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Node } from '#engine';
import { passUntil } from '#src/battle/testing.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  finger,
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
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import {
  ARENA,
  CASUAL,
  DUO_LADDER,
  FACTIONS,
  ladderShows,
  ladderWin,
  openLadder,
  ownRecord,
  SOLO_LADDER,
  startSight,
} from './testing.ts';

useGame();
// Each test begins signed in and with a server that finds no opponent, so a search stays open
// until the test ends it.
beforeEach(() => {
  signIn();
  server.setMatching('never');
  pass(1);
});

/**
 * What the start button shows when nothing stands in the way; the tests spread it and replace only
 * what differs.
 */
const FREE = { says: '开始匹配', usable: true, notes: [] };
const commonCards = () => UserDataMgr.deckData.commonDeck?.cards ?? [];

function pick(modeId: number) {
  const isFarDown = modeId === ARENA || modeId === ModeDataMgr.GUIDE_MODE;
  // A button has to be scrolled into view before it can be tapped: 0 is the lower end of the list,
  // 1 the upper.
  ladderWin().modeList.scrollView.scrollTo(0, isFarDown ? 0 : 1);
  tap(`mode ${modeId}`);
}

describe('the modes', () => {
  test('ladders come first and the arena last; a ladder without a season is left out for the first mode', () => {
    openLadder(CASUAL);
    // Reads the ids from the node names in the order of the list: "mode 15" gives 15.
    const listed = () => nodeNamed('buttons').children.map(({ name }) => Number(name.slice('mode '.length)));
    expect(listed()).toEqual([15, 6, 3, 5, 7, 8, 10, 11, 12, 13, 14, 4]);
    tap('back');
    // Only now, with the first window closed: the list is built when a window starts. Both
    // ladders, 15 and 6, then drop out, and the window falls back on 3.
    vi.spyOn(ModeDataMgr, 'getCurrentLadderSeason').mockReturnValue(undefined);
    openLadder(SOLO_LADDER);
    expect([listed()[0], ladderWin().title.text]).toEqual([3, '单人匹配']);
  });

  test('a window that opens on the last mode shows its button', () => {
    openLadder(ARENA);
    const { scrollView } = ladderWin().modeList;
    expect(nodeNamed(`mode ${ARENA}`).worldBox().y).toBeCloseTo(scrollView.node.worldBox().y);
  });

  // The filter below keeps this order, so the expected strings have to list their parts in it too.
  const PARTS = 'rankBlock casualBlock startMatch gotoTeam 天梯卡组 赛季神灵 天梯任务 通用卡组 首领图鉴 玩法说明'.split(
    ' ',
  );
  test('each shows its own parts, whatever was selected before', () => {
    openLadder(FACTIONS);
    for (const [modeId, parts] of [
      [DUO_LADDER, 'rankBlock startMatch gotoTeam 天梯卡组 赛季神灵 天梯任务'],
      [ARENA, 'startMatch'],
      [FACTIONS, 'casualBlock startMatch 通用卡组 首领图鉴 玩法说明'],
      [8, 'casualBlock startMatch 通用卡组 玩法说明'],
      [SOLO_LADDER, 'rankBlock startMatch 天梯卡组 赛季神灵 天梯任务'],
      [7, 'casualBlock startMatch gotoTeam 通用卡组'],
    ] as const) {
      // All modes are picked in the same window, so a part left over from the one before would
      // show up in the string.
      pick(modeId);
      expect(PARTS.filter(ladderShows).join(' ')).toBe(parts);
      expect(ladderWin().seasonDuration.text).toBe(parts.startsWith('rank') ? '赛季时间：2025/07/01 - 2026/07/01' : '');
    }
  });

  const { None, Hide } = WinMgr;
  test.each([
    ['天梯卡组', SOLO_LADDER, [WinMgr.DESKWIN, None, 2, 1]],
    ['赛季神灵', SOLO_LADDER, [WinMgr.LadderHeroWin, None, 1, 2]],
    ['天梯任务', SOLO_LADDER, [WinMgr.LADDERTASKWIN, Hide, 1, 2]],
    ['通用卡组', CASUAL, [WinMgr.BUILDWIN, Hide]],
    ['对战记录', CASUAL, [WinMgr.GAMERECORD, Hide, CASUAL]],
    ['公共牌图鉴', CASUAL, [WinMgr.PUBCARD_WIN, None, CASUAL]],
    ['首领图鉴', FACTIONS, [WinMgr.BOSSPUBCARD_WIN]],
    ['玩法说明', FACTIONS, [WinMgr.BossStudy, None, FACTIONS]],
  ])('%s opens its window', (name, modeId, call) => {
    openLadder(modeId);
    // Set after the ladder window has opened, so that only the call made by the tap is recorded,
    // with its exact arguments.
    const show = vi.spyOn(WinMgr, 'showWin');
    tap(name);
    expect(show.mock.calls).toEqual([call]);
  });
});

describe('the start rules', () => {
  test('no note stays when another mode is selected', () => {
    commonCards().pop();
    Object.assign(ownRecord(2), { rank: 9, star: 21 });
    // Five decks where the note expected below asks for six.
    ownRecord(2).used_decks.length = 5;
    openLadder(CASUAL);
    expect(startSight()).toEqual({ ...FREE, usable: false, notes: ['noCommonDeck', 'deckError'] });
    tap(`mode ${DUO_LADDER}`);
    const notes = ['ladderDeckError', '请在天梯卡组中配置6个卡组，才能进行比赛'];
    expect(startSight()).toEqual({ ...FREE, usable: false, notes });
    // Neither button may send anything while the rule is broken.
    tap('startMatch');
    tap('gotoTeam');
    expect([sent('CReqStartMatch'), sent('CReqCreateTeam')]).toEqual([[], []]);
    // The common deck is still a card short and the duo ladder still a deck; neither may show in
    // these two modes.
    for (const modeId of [ModeDataMgr.GUIDE_MODE, SOLO_LADDER]) {
      pick(modeId);
      expect(startSight()).toEqual(FREE);
    }
  });

  test('a missing level is told before all else and marks the list, until the player has risen', () => {
    const locked = () => nodeNamed('buttons').children.filter((button) => shownBelow(button).some(isLock)).length;
    const isLock = ({ name }: Node) => name === 'lock';
    // A second broken rule, which the missing level has to hide at first and which must appear
    // once the level is reached.
    ownRecord().used_decks.pop();
    receive('CNotifyUpdateExp', { level: 9 });
    openLadder(SOLO_LADDER);
    expect([startSight(), locked()]).toEqual([{ ...FREE, usable: false, notes: ['10级解锁'] }, 7]);
    // The level rises while the window is hidden; closing the bag brings it back, and its
    // `onEnable` reads the rules again.
    WinMgr.showWin(WinMgr.BAG, WinMgr.Hide);
    receive('CNotifyUpdateExp', { level: 20 });
    WinMgr.closeWin();
    expect([startSight().notes[0], locked()]).toEqual(['ladderDeckError', 0]);
  });

  test('too few heroes are told of, but the button stays', () => {
    // The note accepts either eight heroes or the token, so the token has to be missing for seven
    // heroes to matter.
    vi.spyOn(UserDataMgr.itemData, 'hasGodsToken', 'get').mockReturnValue(false);
    vi.spyOn(UserDataMgr.heroData, 'heroCount', 'get').mockReturnValue(7);
    openLadder(8);
    expect(startSight()).toEqual({ ...FREE, notes: ['至少拥有8个神灵或诸神令'] });
  });

  test('a deck that was completed behind the window counts as soon as it is shown again', () => {
    const card = commonCards().splice(-1);
    openLadder(CASUAL);
    WinMgr.showWin(WinMgr.BAG, WinMgr.Hide);
    // The card goes straight into the store without a server message, so the window has to look
    // for itself when it returns.
    commonCards().push(...card);
    WinMgr.closeWin();
    expect(startSight()).toEqual(FREE);
  });

  test('a penalty counts down over a button that does nothing, then the deck rule is back', () => {
    ownRecord().used_decks.pop();
    openLadder(CASUAL);
    // 65 seconds ahead, which the button shows as 01:05.
    receive('CNotifyMatchCancelPunishInfo', { total_cancel_count: 2, punish_end_time: GameCore.serverTimeStamp + 65 });
    expect(startSight()).toEqual({ says: '惩罚倒计时 01:05', usable: false, notes: ['punishTip'] });
    tap('startMatch', 10);
    tap(`mode ${SOLO_LADDER}`, 0);
    // Ten of the 65 seconds have passed, which leaves about 55; the pattern allows one more or
    // less.
    expect(startSight().says).toMatch(/00:5[456]$/);
    expect(ladderShows('condition')).toBe(false);
    // More than the 56 seconds that can be left at most, so the penalty is over.
    pass(57);
    expect([startSight().says, ladderShows('condition'), sent('CReqStartMatch')]).toEqual(['开始匹配', true, []]);
  });
});

describe('matching', () => {
  /** Takes the ready window away, so that the ladder window's own search is seen. */
  const uncover = () => {
    WinMgr.closeAllToTarget(WinMgr.LADDERWIN, false);
    pass(0.1);
  };

  test('double taps start and cancel once; the search counts, and closes the rest of the window', () => {
    openLadder(SOLO_LADDER);
    const show = vi.spyOn(WinMgr, 'showWin');
    // The second tap must neither send another request nor open a second ready window.
    tapTwice('startMatch');
    expect(sent('CReqStartMatch')).toMatchObject([{ mode_id: SOLO_LADDER, season_id: 2 }]);
    expect(show.mock.calls).toEqual([[WinMgr.MatchReadyWin, WinMgr.None, SOLO_LADDER]]);
    uncover();
    // Neither tap may get through during the search: the title checked below is still that of the
    // solo ladder.
    tap(`mode ${CASUAL}`);
    tap('back', 2);
    expect(ladderWin().title.text).toBe('单人天梯');
    expect(textsOf(nodeNamed('matchMask')).join()).toMatch(/^正在寻找对手,00:0[34],/);
    tapTwice('取消匹配');
    expect([sent('CReqLeaveMatch').length, ladderShows('matchMask'), startSight()]).toEqual([1, false, FREE]);
  });

  test('after a refusal the window is as it was, and the next start goes out', () => {
    openLadder(CASUAL);
    server.answerNext('CReqStartMatch', 30001);
    tap('startMatch');
    expect([toasts(), startSight()]).toEqual([[GameCore.errorCodeMap.get(30001)], FREE]);
    // Only one answer was set to fail. This start also shows that the refusal has freed
    // `MatchActions` for another request.
    tap('startMatch');
    expect(ladderShows('matchMask')).toBe(true);
  });

  test('who closes the window before his start is answered is not left in the queue', () => {
    openLadder(CASUAL);
    // The start must still be unanswered when the window closes; `takeBack` then cancels it, and
    // the ready window must not open afterwards.
    finger.tap(nodeNamed('startMatch'));
    tap('back', 1);
    expect([[...server.world.queue], WinMgr.hasPopup]).toEqual([[], false]);
  });

  test('a dropped line ends the search, and the player starts again', () => {
    openLadder(CASUAL);
    tap('startMatch');
    server.world.account('normal').session?.drop();
    // Time to sign in again, upon which `onSignedInAgain` ends the search.
    pass(7);
    expect([WinMgr.lastPopupName, startSight()]).toEqual([WinMgr.LADDERWIN, FREE]);
    tap('startMatch');
    expect([sent('CReqStartMatch').length, ladderShows('matchMask')]).toEqual([2, true]);
  });

  test('the wish to play on holds, though the rank on a ladder that is not shown has changed', () => {
    receive('CNotifyUpdateLadderData', { ladder_data: { ...ownRecord(), rank: 2 } });
    GameCore.autoMatch = true;
    openLadder(CASUAL);
    // Nobody has tapped the start button: the request comes from `autoMatch` as the window opens.
    expect(sent('CReqStartMatch')).toMatchObject([{ mode_id: CASUAL }]);
  });

  test.each([
    ['again', 2],
    ['back', 1],
  ])('after a win on the ladder "%s" leads to the new rank, with %i requests in all', (button, requests) => {
    server.setMatching('atOnce');
    openLadder(SOLO_LADDER);
    expect(textsOf(nodeNamed('rankBlock'))).toContain('入门1');
    tap('startMatch');
    WebSocketMgr.instance.ReqMatchConfirm(true);
    passUntil(() => GameCore.isInGame);
    pass(1);
    // Before the battle ends, so that the search which "again" starts stays open instead of
    // leading into a second battle.
    server.setMatching('never');
    server.endBattle('normal');
    passUntil(() => WinMgr.isPopWin(WinMgr.GAME_RESULT));
    pass(4);
    tap(button, 4);
    expect(textsOf(nodeNamed('rankBlock'))).toContain('入门2');
    // The old record and the wish to play on are both used up, so neither can affect the next
    // window.
    expect([ownRecord().rank, GameCore.oldLadder, GameCore.autoMatch]).toEqual([2, undefined, false]);
    expect(sent('CReqStartMatch')).toMatchObject(Array(requests).fill({ mode_id: SOLO_LADDER, season_id: 2 }));

    // After "again" a search is still open, and it would keep "back" from closing the window.
    WebSocketMgr.instance.ReqCancelMatch();
    pass(1);
    tap('back');
    expect([ladderWin(), GameCore.lastMatchModeId]).toEqual([undefined, 0]);
  });
});
