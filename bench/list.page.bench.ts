/*
 * Compares a frame of a scrolling list with one of an empty scene, which shows what the list
 * itself costs. The `kit` pictures are loaded before the list is made. Both cases share one stage,
 * and `prepare` swaps what stands on it.
 */
import { assets, Node, prefabOf, ScrollView, stage } from '#engine';
import { serveResources } from '#src/resources.ts';
import type { Bench } from './bench.ts';
import { Rows } from './rows.tsx';
import { openScreen, runFrame, timesOf } from './screen.ts';

export const bench: Bench = {
  name: 'Milliseconds of a frame while a list of 300 entries scrolls, and of one of the empty scene',
  aim: 'under 8, as a display shows 60 or 120 frames a second',
  async run() {
    serveResources();
    await new Promise<void>((done) => assets.loadDir('kit', 'picture', undefined, () => done()));
    await openScreen();
    const list = prefabOf('rows', Rows).instantiate();
    const view = list.componentBelow(ScrollView) as ScrollView;
    const empty = new Node();
    // Both nodes are taken off first, so the stage holds one of them, and a frame is run before
    // the timing starts.
    const show = (shown: Node) => () => {
      list.detach();
      empty.detach();
      stage.world.addChild(shown);
      runFrame();
    };
    let way = 0;
    const [scrolling, still] = await timesOf(
      {
        prepare: show(list),
        times: 20,
        run() {
          // Each run moves by 0.002 of the way, so 500 runs pass the whole list before it starts
          // again.
          way = (way + 0.002) % 1;
          view.scrollTo(0, 1 - way);
          runFrame();
        },
      },
      { prepare: show(empty), times: 20, run: runFrame },
    );
    return `${scrolling.toFixed(2)}, ${still.toFixed(2)}`;
  },
};
