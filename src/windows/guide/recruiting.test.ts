/*
 * Follows two of the lobby's guides from the first tap to the last, by tapping whatever the
 * tutorial points at, and checks the saved progress and that only one draw was requested.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { finger, nodeNamed, pass, sent, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

/** Waits until the tutorial points at that step's target, and taps it. */
function follow(name: string, step: number) {
  const { guideData } = UserDataMgr.instance;
  const isShown = () => guideData.currentIndexedId === step && stage.scene?.root.child('guide')?.active;
  // Waits at most 60 times 0.5, or 30 seconds of the game. Running out isn't an error here; the
  // expectation below then fails and names the target.
  for (let waited = 0; waited < 60 && !isShown(); waited++) {
    // New cards show themselves in between.
    if (WinMgr.isPopWin(WinMgr.NEWGET)) finger.tap(WinMgr.lastPopup!);
    pass(0.5);
  }
  pass(0.5);
  expect([guideData.currentIndexedId, nodeNamed(name).parent?.name], name).toEqual([step, 'guide']);
  finger.tap(nodeNamed(name));
  pass(0.5);
}

test.each([
  [5, 'multi'],
  [8, 'single'],
])('guide %i leads through a draw and back to the lobby', (guide, button) => {
  // Signs in with the guide before as the last one done: for guide 5 that is 4, so the steps run
  // from 5001 to 5005 and end at 6001.
  const { data } = signIn(`guide:${guide - 1}`);
  follow('招募', guide * 1000 + 1);
  follow(button, guide * 1000 + 2);
  expect(data.user.guide_step, 'saved with the draw').toBe(guide);
  follow('turnAll', guide * 1000 + 3);
  follow('back', guide * 1000 + 4);
  follow('back', guide * 1000 + 5);
  expect([stage.scene?.name, WinMgr.hasPopup, sent('CReqRecruit').length]).toEqual(['lobbyscene', false, 1]);
  expect(UserDataMgr.instance.guideData.currentIndexedId).toBe((guide + 1) * 1000 + 1);
});
