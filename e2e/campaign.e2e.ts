/*
 * Plays the first map of the campaign through its two zones, and on a phone just its beginning.
 * The helpers share one pattern: begin, fight and choose do their own steps and then call goOnTo,
 * which clears away whatever windows follow until the expected one stays. Battles are not played
 * but ended on the server, so the test covers the way between them. Stages must come in the order
 * of the map, as later ones have to emerge from the fog first.
 */
import { expect, test } from 'vitest';
import { Table } from './table.ts';

/** By the window on top: what leads on from it. A narration ends by itself. */
const WAY_ON: Record<string, string> = {
  storyWin: 'skip',
  getItem: 'take',
  mvpWin: 'close',
  gameResult: 'back',
  wsqzCardPromptWin: 'confirm',
};

/** Goes on through stories, results and rewards until a window lies on top for good. */
async function goOnTo(table: Table, wanted: string) {
  // The wanted window must not be a key of WAY_ON, or it would be closed as soon as it appears.
  const { game } = table;
  const next = () =>
    game.until(
      ({ Animation, GameCore, WinMgr: { lastPopup } }, known) => {
        // Nothing is reported while a scene loads or the top window is still animated, since a tap
        // could then miss its button.
        const isAtRest = !GameCore.isLoadingScene && !lastPopup?.component(Animation)?.playing;
        return isAtRest && known.find((name) => name === lastPopup?.name);
      },
      [wanted, ...Object.keys(WAY_ON)],
    );
  for (let isThere = false; ; ) {
    const top = await next();
    // Being on top once is not enough, as a reward or story may still open over it. The window has
    // to be found there twice in a row, with a rest in between.
    if (top === wanted && isThere) return;
    isThere = top === wanted;
    const way = WAY_ON[String(top)];
    const place = await game.inGame(({ WinMgr: { lastPopup } }, way) => {
      const nodes = lastPopup ? [lastPopup] : [];
      // The array grows while it is walked, so the loop reaches the whole tree, level by level.
      for (const node of nodes) nodes.push(...node.children);
      const box = nodes.find((node) => node.name === way && node.activeInTree)?.worldBox();
      return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    }, way);
    // A narration has no way on, and ends by itself.
    if (place) await game.tap(place);
    await table.rest();
  }
}

/** Where a stage stands on the screen, once it has come out of the fog. */
const placeOf = ({ game }: Table, stageId: number) =>
  game.until(({ Component, stage }, id) => {
    const icon = stage.world
      .componentsBelow(Component)
      .find((one) => 'isInDense' in one && Reflect.get(one, 'stageId') === id);
    // Undefined makes until ask again, so the call waits for as long as the stage lies in the fog.
    if (!icon || Reflect.get(icon, 'isInDense')) return undefined;
    const { x, y, width, height } = icon.node.worldBox();
    return { x: x + width / 2, y: y + height / 2 };
  }, stageId);

/** Draws the map so that a stage lies free of all that stands round it, and touches it. */
async function touchStage(table: Table, stageId: number) {
  const { game, server } = table;
  // No two stages are finished in the same second.
  server.world.clock.advance(1);
  await table.rest(60);
  const { x, y } = await placeOf(table, stageId);
  // The nearest point within -400 to 0 across and -150 to 200 up, where the stage is to be
  // touched.
  const kept = { x: Math.max(-400, Math.min(0, x)), y: Math.max(-150, Math.min(200, y)) };
  // The drag is centred on (-200, 0). For a stage at x 300 the map has to move by -300, so the
  // finger goes from -50 to -350.
  const middle = { x: -200 - (kept.x - x) / 2, y: -(kept.y - y) / 2 };
  if (kept.x !== x || kept.y !== y) await game.drag(middle, { x: middle.x + kept.x - x, y: middle.y + kept.y - y });
  // Asked for again, because the drag has moved the stage.
  await game.tap(await placeOf(table, stageId));
}

async function fight(table: Table, stageId: number) {
  const { game, server, account } = table;
  await touchStage(table, stageId);
  await game.tapOn('start');
  await table.rest();
  // Not every stage tells a story before its battle, so the skip depends on the window.
  if (await game.inGame(({ WinMgr }) => WinMgr.isPopWin(WinMgr.StoryWin))) await game.tapOn('skip');
  await game.inWindow('selectHeroWin');
  // Ends the battle directly on the server; the client then goes through the results as after a
  // real one.
  server.endBattle(account);
  await goOnTo(table, 'mapZoneWin');
}

/**
 * The option counts from 0 in the order in which the tree is walked, so 1 takes the second.
 */
async function choose(table: Table, stageId: number, option: number) {
  const { game } = table;
  await touchStage(table, stageId);
  await game.inWindow('eventExploerWin');
  const options = () =>
    game.inGame(({ stage }) => {
      const nodes = [stage.world];
      for (const node of nodes) nodes.push(...node.children);
      return nodes.flatMap((node) => {
        const { x, y, width, height } = node.worldBox();
        // flatMap drops the empty arrays, which leaves the centres of the visible options.
        return node.name === 'choose' && node.activeInTree ? { x: x + width / 2, y: y + height / 2 } : [];
      });
    });
  // A touch ends the typing, and shows the options.
  await game.tapOn('tale');
  await table.rest();
  await game.tap((await options())[option]);
  await table.rest();
  await goOnTo(table, 'eventExploerWin');
  await game.tapOn('leave');
  await goOnTo(table, 'mapZoneWin');
}

async function begin(table: Table) {
  const { game } = table;
  await table.signIn();
  await game.inScene('lobbyscene');
  await game.inGame(({ GameCore }) => GameCore.gotoAdventure());
  await game.inWindow('adventureWin');
  await game.tapOn('wsqz');
  await game.inWindow('landWin');
  await game.tapOn('landItem');
  await game.tapOn('goto');
  await game.inWindow('landMapWin');
  await table.station('maps');
  await game.tapOn('goto');
  await game.inWindow('confirmWin');
  await game.tapOn('confirm');
  await goOnTo(table, 'selectSpiritWin');
  await table.station('spirit');
  await game.tapOn('confirm');
  await game.inWindow('editHeroWin');
  await table.station('heroes');
  for (const place of [0, 1, 2]) {
    const card = await game.until(({ WinMgr }, place) => {
      const { x, y, width, height } = WinMgr.getWin(WinMgr.EDITHEROWIN)?.ctrl.items[place]?.worldBox() ?? {};
      // A card without a size is not laid out yet, and its centre would be no place to tap.
      return width && height ? { x: (x ?? 0) + width / 2, y: (y ?? 0) + height / 2 } : undefined;
    }, place);
    await game.tap(card);
    await table.rest();
    await game.tapOn('save');
    // The hero must have been saved before the next is picked: after place 0 at least one is
    // expected, after place 2 three.
    await game.until(({ UserDataMgr }, place) => UserDataMgr.wsqzData.getMapHeroes(1).length > place, place);
    await table.rest();
  }
  await goOnTo(table, 'mapZoneWin');
  await table.rest(60);
  await table.station('zone');
}

test('the first map of the campaign is played to its end', async () => {
  const table = await Table.open('campaign', 'desktop');
  const { game, server, account } = table;
  await begin(table);
  await fight(table, 10102);
  await table.station('first battle won');
  await choose(table, 10103, 1);
  await fight(table, 10105);
  await fight(table, 10107);
  // The last stage of a zone needs no battle here; the touch alone leads on.
  await touchStage(table, 10108);
  await goOnTo(table, 'mapZoneWin');
  await table.rest(60);
  await table.station('second zone');

  await fight(table, 10202);
  await choose(table, 10203, 1);
  await fight(table, 10204);
  await choose(table, 10206, 1);
  await fight(table, 10207);
  await touchStage(table, 10208);
  await game.until(({ UserDataMgr }) => !UserDataMgr.wsqzData.getMapInfo(1)?.active_info);
  // The rewards lie over the stamp.
  await goOnTo(table, 'mapZoneWin');
  await table.station('finished');
  await game.tapOn('leave');
  await goOnTo(table, 'landMapWin');
  await table.station('stamped');
  const [map] = server.world.account(account).data.og_expel_map_infos;
  // Looks at the server's own record: the map counts as finished once, and no run is open.
  expect([map.finish_info?.finish_times, map.active_info]).toEqual([1, undefined]);
}, 600_000);

test('on a phone a run begins as well', async () => {
  const table = await Table.open('campaign', 'phone');
  await begin(table);
  await fight(table, 10102);
  await table.station('first battle won');
}, 300_000);
