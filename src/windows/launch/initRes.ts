import { assets, reportError, stage } from '#engine';
import { JsonUtil, type TableName } from '#src/data/config/jsonUtil.ts';
import { parseConfData } from '#src/data/config/managers.ts';
import { AsyncQueue } from '#src/shell/asyncQueue.ts';
import { START_FOLDERS, START_TABLES } from '#src/shell/atStart.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import type { HotUpdateView } from './update/hotUpdateView.ts';

/** The bar stands still for this table. */
const UNSHOWN: TableName = 'wsqz';

/** A folder that fails is named in the log, and stops nothing. */
const loadFolder = (folder: string) => new Promise((ended) => assets.loadDir(folder, undefined, undefined, ended));

/** `?debug=1` shows developers what players don't see, `?platform=steam` another build; the product knows neither. */
function developersWishes() {
  const wishes = new URLSearchParams(import.meta.env.DEV ? globalThis.location?.search : '');
  const value: Platform | undefined = Platform[wishes.get('platform') as keyof typeof Platform];
  return { ...(wishes.get('debug') === '1' && { isDebug: true }), ...(value && { value }) };
}

/** Loads what all screens need while a bar runs, and enters the sign-in scene. */
export class InitRes {
  constructor(private readonly hotUpadaView: HotUpdateView) {}

  /** `failed` comes if a table or the sign-in scene is missing or unusable; then it can be started again. */
  start(failed: () => void) {
    const queue = new AsyncQueue();
    this.loadCommon(queue);
    const sceneError = new Promise((ended) => stage.preloadScene('loginscene', ended));
    queue.complete = async () => {
      if ((await sceneError) || !START_TABLES.every((name) => JsonUtil.get(name))) return failed();
      try {
        parseConfData(developersWishes());
      } catch (error) {
        reportError('reading the tables', error);
        // The next try fetches them anew.
        for (const name of START_TABLES) JsonUtil.release(name);
        return failed();
      }
      GameCore.loadScene('loginscene');
    };
    queue.play();
  }

  /** All is asked for at once; the steps only wait for it in their order. */
  private loadCommon(queue: AsyncQueue) {
    this.hotUpadaView.loadResProgress(0);
    const loads = [
      ...START_FOLDERS.map((name) => ({ name, ended: loadFolder(name) })),
      ...START_TABLES.map((name) => ({ name, ended: JsonUtil.loadAsync(name) })),
    ];
    for (const { name, ended } of loads) {
      queue.push((next) => {
        if (name !== UNSHOWN) this.hotUpadaView.loadResProgress((loads.length - queue.size) / loads.length);
        ended.then(next);
      });
    }
  }
}
