/*
 * Times the game's real build cards in three ways: while 60 first appear, while those 60 move, and
 * while 500 are made without being shown. Resources, tables and the player's cards are set up
 * first, and one card is drawn beforehand so that the renderer's first use stays out of the
 * figures. `makeGrid` builds the cards for each part and leaves it to the caller to attach or
 * destroy them.
 */
import { assets, Node, stage } from '#engine';
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { loadTables } from '#src/data/config/managers.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { serveResources } from '#src/resources.ts';
import { startServices } from '#src/services.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { Bench } from './bench.ts';
import { openScreen, runFrame, timesOf, timesOfFrames } from './screen.ts';

/** Each with its requirements and, from rare on, its shining edge. */
function makeGrid(count: number): Node {
  // The grid comes back without a parent. Twelve cards make a row: card 13 has x = (1 - 5.5) * 130
  // = -585 and y = (1 - 2) * 175 = -175. When the table has fewer cards than asked for, they
  // repeat.
  const grid = new Node();
  const cards = CardDataMgr.BuildCards;
  for (let i = 0; i < count; i++) {
    const node = GameCore.getBuildCardNode() as Node;
    const view = node.component(BuildCardComp) as BuildCardComp;
    view.cardId = cards[i % cards.length].Id;
    view.isPlayAnimation = true;
    view.setScale(0.8);
    node.setPosition(((i % 12) - 5.5) * 130, (Math.floor(i / 12) - 2) * 175);
    grid.addChild(node);
  }
  return grid;
}

export const bench: Bench = {
  name: 'Milliseconds of a frame with 60 shining cards on the move / of the longest while they first appear / to make 500',
  aim: 'under 8 / under 100 / under 50',
  async run() {
    serveResources();
    // Cards ask for their spells.
    startServices();
    await Promise.all([new Promise((loaded) => assets.loadDir('', undefined, undefined, loaded)), loadTables()]);
    await openScreen();
    const owned = CardDataMgr.BuildCards.map(({ Id }) => gamedef.BuildCard.create({ card_id: Id }));
    UserDataMgr.buildCardData.addBuildcards(owned, true);

    // The renderer's own first use is not the cards'.
    const first = makeGrid(1);
    // Only frame 0 adds the node; for later frames the number is truthy and the callback does
    // nothing.
    await timesOfFrames(10, (frame) => frame || stage.world.addChild(first));
    first.destroy();

    const grid = makeGrid(60);
    const appearing = await timesOfFrames(30, (frame) => frame || stage.world.addChild(grid));
    let way = 1;
    // The direction turns with each call, so cards swing by one unit and never drift off the
    // screen, however often this runs.
    const move = () => {
      way = -way;
      for (const card of grid.children) card.x += way;
      runFrame();
    };
    // An empty node to begin with, so that the first `prepare` has something to destroy. Later
    // ones destroy the 500 cards of the run before, which would otherwise pile up.
    let many = new Node();
    const make = () => {
      many = makeGrid(500);
    };
    const [moving] = await timesOf({ run: move, times: 6 });
    const [making] = await timesOf({ run: make, prepare: () => many.destroy() });
    return [moving, Math.max(...appearing), making].map((time) => time.toFixed(1)).join(' / ');
  },
};
