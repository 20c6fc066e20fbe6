/*
 * Times the hero window twice in the same page, so that a first opening can be told from a later
 * one. The pick is set up once, before both, and each measurement asks for a question of its own.
 */
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { pretendPick, sampleQuestion } from '../dev/samplePick.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

async function measure(): Promise<string> {
  const question = sampleQuestion();
  // `frame` is 0 at first, so the window opens in that frame alone and the other 44 just run.
  const times = await timesOfFrames(45, (frame) => frame || WinMgr.openSelectHero(question));
  if (WinMgr.getWin(WinMgr.SELECTHEROWIN)?.ctrl.items.length !== 10) throw new Error('the heroes are not listed');
  // The window is gone before the second measurement starts.
  await timesOfFrames(2, () => WinMgr.clear());
  return Math.max(...times).toFixed(1);
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the hero window opens with ten heroes',
  aim: 'under 50',
  async run() {
    await openPlainScene();
    pretendPick({ ModeId: 3 }, 2);
    return `for the first time ${await measure()}, again ${await measure()}`;
  },
};
