// The members of `WSQZDataMgr` that nothing in the game names.
import { JsonUtil, type Table } from '../config/jsonUtil.ts';
import type { OuterGodsExpelLandSpellConf } from '../config/sheets/wsqz.ts';
import { WSQZDataMgr } from '../config/wsqzDataMgr.ts';

/**
 * Gives 0 while the game data, its rectangle or the asked entry is absent, so the paddings below
 * are numbers in every case.
 */
const margin = (side: number): number => WSQZDataMgr.gameData?.ClientMapRectView?.[side] ?? 0;

export class SpareWSQZDataMgr {
  static readonly gridCountY = 24;
  static readonly gridStride = 1000;

  static get confData(): Table<'wsqz'> | undefined {
    return JsonUtil.get('wsqz');
  }
  static getLandSpell(id: number): OuterGodsExpelLandSpellConf | undefined {
    // Takes the first row with this id, and gives undefined when none has it.
    return JsonUtil.rows('wsqz', 'OuterGodsExpelLandSpellConf').find((spell) => spell.Id === id);
  }

  // The margins of a zone's map
  static get zoneTopPadding(): number {
    // The entries run clockwise from the top: 0 top, 1 right, 2 bottom, 3 left.
    return margin(0);
  }
  static get zoneRightPadding(): number {
    return margin(1);
  }
  static get zoneBottomPadding(): number {
    return margin(2);
  }
  static get zoneLeftPadding(): number {
    return margin(3);
  }

  /** Column and row of a cell. */
  static getGridVec(cell: number): { x: number; y: number } {
    // With 24 columns, 315 gives 315 % 24 = 3 and trunc(315 / 24) = 13.
    return { x: cell % WSQZDataMgr.gridCountX, y: Math.trunc(cell / WSQZDataMgr.gridCountX) };
  }
}
