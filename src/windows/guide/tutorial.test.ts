/*
 * Plays the tutorial of a new player against the simulated server and checks that the ways through
 * it, straight, disturbed or broken off, go on and end in a lobby whose buttons answer. An account
 * named "guide:N" signs in with N guides saved, and touches alternate with stretches of game time
 * that let answers and windows arrive. Progress is read from guideData, where currentIndexedId is
 * guide * 1000 + step, so 4002 is step 2 of guide 4, and 0 means that no step is on. Several tests
 * compare it with the guide_step that the server holds, since a new session starts from there.
 */
import { expect, test } from 'vitest';
import { STEP_SECONDS, stage } from '#engine';
import { tapSomething } from '#src/battle/selfplay/player.ts';
import { passUntil } from '#src/battle/testing.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { finger, logged, NOW, nodeNamed, pass, receive, sent, server, signIn, useGame } from '#src/testing.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { seeded } from '../../../server/seeded.ts';

useGame();

/**
 * Lets a second go by after the touch, so that the next line already sees the answer and the
 * window it brings.
 */
function tap(name: string) {
  finger.tap(nodeNamed(name));
  pass(1);
}

/** The tutorial is over, and the buttons answer. */
function expectFreeLobby() {
  expect([stage.scene?.name, WinMgr.hasPopup]).toEqual(['lobbyscene', false]);
  expect(UserDataMgr.instance.guideData.isFinishAll).toBe(true);
  // An ordinary button of the lobby: its window opens only if no overlay of the tutorial takes the
  // touch.
  tap('背包');
  expect(WinMgr.lastPopupName).toBe(WinMgr.BAG);
}

/**
 * Gives undefined while a node on the path does not exist, and the arrow's own state once it does.
 * The loops treat both as "no", but a check with toBe(false) needs the arrow to be there and
 * hidden.
 */
const isPointed = () => stage.scene?.root.child('guide')?.child('pointer')?.child('guideArrow')?.activeInTree;

/** Touches what the tutorial points at; in a match or a window without the tutorial whatever a player could. */
function touchOn(random: () => number) {
  const overlay = stage.scene?.root.child('guide');
  const top = WinMgr.lastPopup;
  // The order of the cases counts: the tutorial's overlay comes first, because it may also lie
  // over a match or a window. The pointer's origin is turned into world coordinates, so the finger
  // lands where the arrow stands; without a pointer the overlay itself is touched.
  if (overlay?.active) finger.tap(overlay.child('pointer')?.toWorld({ x: 0, y: 0 }) ?? overlay);
  else if (WinMgr.isPopWin(WinMgr.createRole)) finger.tap(nodeNamed('create'));
  else if (GameCore.isInGame) tapSomething(random, 0);
  else if (top) finger.tap(top.componentsBelow(CommonBtn).find(({ node }) => node.activeInTree)?.node ?? top);
}

test('a new player comes to the end by touching only what the tutorial shows, each target once and at once', () => {
  const random = seeded(1);
  const { data } = signIn('guide:0');
  const { guideData } = UserDataMgr.instance;
  const steps = new Set<number>();
  const windows = new Set<string>();
  const touched: number[] = [];
  while (!guideData.isFinishAll) {
    // An hour of game time is the limit, so a tutorial that hangs fails with the last step it
    // reached instead of looping for ever.
    expect(server.world.clock.now, `stuck at ${[...steps].at(-1)}`).toBeLessThan(NOW.getTime() / 1000 + 3600);
    // Noted before the touch, which may already change the step. Free moves in a match have no
    // arrow and stay out of the list.
    if (isPointed()) touched.push(guideData.currentIndexedId);
    touchOn(random);
    // Gives the next arrow at most 18 frames and stops at the first frame that shows it, so a
    // target is touched as soon as it is pointed at.
    for (let frames = 0; frames < 18 && !isPointed(); frames++) pass(STEP_SECONDS);
    windows.add(WinMgr.lastPopupName);
    steps.add(guideData.currentIndexedId);
  }
  // A set keeps the order of first insertion, so a step that is left out or comes too early breaks
  // the comparison. 0 is the id before the first step.
  expect([...steps]).toEqual([0, ...JsonUtil.rows('guide', 'GuideConf').map(GuideConf.getGuideIndexedId)]);
  expect(touched, 'one touch each').toEqual([...new Set(touched)]);
  // The client sends neither 5 nor 8 in this run, so the saves are not a plain count up to 9.
  expect(sent('CReqSaveGuideStep').map(({ step }) => step)).toEqual([1, 2, 3, 4, 6, 7, 9]);
  // The first match lasts long enough for it.
  expect([...windows]).toContain(WinMgr.attriSpellIntroWin);
  expect(LocalDataMgr.getStorageValue(LocalDataMgr.GuidePrompt_SelectHero_1v1)).toBe(1);
  expect([data.user.guide_step, data.heros.length > 1, data.build_cards.length > 4]).toEqual([9, true, true]);
  expect(logged.filter((line) => line.includes('not built') && !line.includes('chat'))).toEqual([]);
  tap('back');
  expectFreeLobby();
});

test('quick taps beside the way never lead out of the tutorial', () => {
  const random = seeded(1);
  signIn('guide:1');
  const { guideData } = UserDataMgr.instance;
  for (let step = 0; !guideData.isFinishAll; step++) {
    // 50,000 turns of 0.02 seconds are 1000 seconds of game time.
    expect(step, `stuck at ${guideData.currentIndexedId}`).toBeLessThan(50_000);
    // The right touch comes every tenth turn, that is every 0.2 seconds. In between, the button
    // beside the way is tapped on each turn that finds the lobby without a popup.
    if (step % 10 === 0) touchOn(random);
    if (GameCore.currentSceneIsLobby && !WinMgr.hasPopup) finger.tap(nodeNamed('图鉴'));
    pass(0.02);
    expect(WinMgr.lastPopupName).not.toBe(WinMgr.ILLUSTRATEDBOOK);
  }
});

test('who loses the line in a match of the tutorial signs in again, and starts another at once', () => {
  const random = seeded(1);
  const { session } = signIn('guide:3');
  // touchOn returns nothing, so the condition stays false and touches go on until the match has
  // begun.
  const enterMatch = () => passUntil(() => GameCore.isInGame || touchOn(random));
  enterMatch();
  pass(5);
  session?.drop();
  passUntil(() => stage.scene?.name === 'loginscene');
  signIn('guide:3');
  // Guide 3 is saved and guide 4 is not, so the new session starts with the first step of guide 4,
  // although its match had already begun.
  expect(UserDataMgr.instance.guideData.currentIndexedId).toBe(4001);
  enterMatch();
  expect(TableDataMgr.instance.gameMode).toBe(14);
});

// With 8 saved, one visit to a window is left to do; with 9 the way is empty and the lobby must be
// free at once.
test.each([
  [8, ['宝典']],
  [9, []],
])('after guide %i, %j leads to a free lobby, and so does the next sign-in', (saved, way) => {
  const { data } = signIn(`guide:${saved}`);
  for (const name of way) {
    // What the tutorial highlights hangs under the "guide" node for that time, so the parent's
    // name tells whether a button is lifted.
    expect(nodeNamed(name).parent?.name, 'lifted').toBe('guide');
    tap(name);
    tap('back');
  }
  expectFreeLobby();
  const { nickname, avatar_data } = GameCore.myUserData?.baseInfo ?? {};
  expect([!!nickname, !!avatar_data?.head_item_id, data.heros.length]).toEqual([true, true, 1]);

  WebSocketMgr.instance.Close();
  pass(1);
  signIn(`guide:${saved}`);
  expectFreeLobby();
});

test('who has lost the last step with his line does it again', () => {
  const { session } = signIn('guide:8');
  // This save does not go through, so once the line is back the tutorial counts as unfinished and
  // the same two taps must complete it.
  server.answerNext('CReqSaveGuideStep', 1000);
  const doLastStep = () => ['宝典', 'back'].forEach(tap);
  doLastStep();
  session?.drop();
  // Long enough for the client to come back by itself: nobody signs in again here.
  pass(10);
  expect(UserDataMgr.instance.guideData.isFinishAll).toBe(false);
  doLastStep();
  expectFreeLobby();
});

test('a lobby that has no step to show takes touches again after a moment', () => {
  signIn('guide:9');
  // Sets only the client back to 8, while the account was signed in with 9 saved.
  UserDataMgr.instance.guideData.initGuide(8);
  for (let seconds = 0; seconds < 4; seconds++) tap('背包');
  expect(WinMgr.lastPopupName).toBe(WinMgr.BAG);
});

test.each([2, 5])('after guide %i the common deck is filled and saved, and the lobby points at the match', (saved) => {
  const { data } = signIn(`guide:${saved}`);
  for (const name of ['备战', 'edit', 'fill', 'save', 'back']) {
    pass(1);
    expect(nodeNamed(name).parent?.name, `${name} is lifted`).toBe('guide');
    tap(name);
  }
  expect([WinMgr.hasPopup, nodeNamed('休闲匹配').parent?.name]).toEqual([false, 'guide']);
  expect([data.user.guide_step, data.deck_data.decks[0].cards.length > 0]).toEqual([saved + 1, true]);
});

test.each([4, 7])(
  'guide %i leads through mode, ladder and ready window into its match, also after a search or check that failed',
  (guide) => {
    const account = `guide:${guide - 1}`;
    signIn(account);
    server.setMatching('robotRefuses');
    const progress = UserDataMgr.instance.guideData;
    // Checks the step before it taps, so a step that is skipped or repeated fails here. In guide
    // 4, follow('startMatch', 3) demands the id 4003.
    const follow = (name: string, step: number) => {
      pass(1);
      expect([progress.currentIndexedId, nodeNamed('guide').active], name).toEqual([guide * 1000 + step, true]);
      tap(name);
    };
    follow('休闲匹配', 1);
    follow('单人匹配', 2);
    expect(() => nodeNamed('rightNode')).toThrow();
    // Of a search before: the line is slow.
    receive('CNotifyLeaveMatch');
    // The first search is refused and the second is cancelled further down. Both times the
    // tutorial has to return to step 3, hence three taps on the same button.
    server.answerNext('CReqStartMatch', 1000);
    follow('startMatch', 3);
    follow('startMatch', 3);
    WebSocketMgr.instance.ReqCancelMatch();
    follow('startMatch', 3);
    pass(0.5);
    follow('confirmBtn', 4);
    // The first ready check fails because the robot refuses, so after a while step 4 must be
    // offered again.
    pass(4);
    follow('confirmBtn', 4);
    passUntil(() => GameCore.isInGame);
    pass(1);
    expect(TableDataMgr.instance.gameMode).toBe(14);
    server.endBattle(account);
    passUntil(() => WinMgr.isPopWin(WinMgr.GAME_RESULT));
    expect([progress.finishedGuideId, sent('CReqSaveGuideStep').length]).toEqual([guide, 1]);
  },
);

test.each([
  [['休闲匹配'], 4001],
  [['休闲匹配', '单人匹配'], 4002],
  [['休闲匹配', '单人匹配', 'startMatch'], 4003],
])('%j is pointed at again, and does no less, after a gift and an invitation that came meanwhile', (way, step) => {
  signIn('guide:3');
  // pop shortens the way, so the loop below walks up to the target but does not touch it. For the
  // last row two buttons are tapped, and startMatch is still to come at 4003.
  const target = way.pop() ?? '';
  pass(1);
  way.forEach(tap);
  server.give('guide:3', [{ Id: 100099, Count: 5 }]);
  server.invite('guide:3', 'room');
  pass(1);
  // The invitation and the gift cover the arrow one after the other; it may return only when both
  // are gone.
  for (const answer of ['reject', 'take']) {
    expect(isPointed()).toBe(false);
    tap(answer);
  }
  expect([isPointed(), UserDataMgr.instance.guideData.currentIndexedId]).toEqual([true, step]);
  tap(target);
  expect(UserDataMgr.instance.guideData.currentIndexedId).toBe(step + 1);
});

test.each([
  ...[3002, 3003, 3004, 3005, 4002, 4003, 4004, 5002, 5003, 5004, 5005],
  ...[6002, 6003, 6004, 6005, 7002, 7003, 7004, 8002, 8003, 8004, 8005],
])('who strays from the way before step %i is led on from the lobby', (key) => {
  const random = seeded(1);
  // The account has finished the guide before the one that holds the step: 4003 gives 4, so it
  // signs in with 3 saved.
  const { data } = signIn(`guide:${Math.trunc(key / 1000) - 1}`);
  const { guideData } = UserDataMgr.instance;
  server.delay = 700;
  passUntil(() => guideData.currentIndexedId === key || touchOn(random));
  // Some steps begin while their window is still on its way.
  passUntil(() => WinMgr.hasPopup);
  passUntil(() => !WinMgr.hasPopup || WinMgr.lastPopup?.component(BaseWindow)?.onClose());
  pass(1);
  // Where the next sign-in would begin, too.
  const first = (data.user.guide_step + 1) * 1000 + 1;
  expect([guideData.currentIndexedId, WinMgr.hasPopup, isPointed()]).toEqual([first, false, true]);
  touchOn(random);
  pass(2);
  // 9001 is the last step, so touching it ends the tutorial with id 0 and no arrow. Any other
  // first step leads to the next, such as 4001 to 4002.
  expect([guideData.currentIndexedId, isPointed()]).toEqual(first === 9001 ? [0, false] : [first + 1, true]);
});
