import { assets, prefabOf, stage } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { loadGameFont } from '#src/engine/browser/font.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { pretendPick, sampleQuestion } from '../dev/samplePick.ts';
import type { Bench } from './bench.ts';
import { PlainScene } from './plainScene.tsx';
import { openScreen, timesOfFrames } from './screen.ts';

async function measure(): Promise<string> {
  const question = sampleQuestion();
  const times = await timesOfFrames(45, (frame) => frame || WinMgr.openSelectHero(question));
  if (WinMgr.getWin(WinMgr.SELECTHEROWIN)?.ctrl.items.length !== 10) throw new Error('the heroes are not listed');
  await timesOfFrames(2, () => WinMgr.clear());
  return Math.max(...times).toFixed(1);
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the hero window opens with ten heroes',
  aim: 'under 50',
  async run() {
    serveResources();
    startServices();
    const loaded = new Promise((done) => assets.loadDir('', undefined, undefined, done));
    await Promise.all([loaded, loadTables(), loadGameFont(), openScreen()]);
    const scene = prefabOf('scenes/plain', PlainScene);
    assets.addSource({ has: (_, path) => path === scene.path, list: () => [], read: () => scene });
    GameCore.loadScene('plain');
    while (stage.scene?.name !== 'plain') await timesOfFrames(1, () => {});
    await timesOfFrames(10, () => {});
    pretendPick({ ModeId: 3 }, 2);
    return `for the first time ${await measure()}, again ${await measure()}`;
  },
};
