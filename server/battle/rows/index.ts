import { BUFF } from '../conf.ts';
import { equipment } from './equipment.ts';
import { heroes } from './heroes.ts';
import { monsters } from './monsters.ts';
import { publicCards } from './publicCards.ts';
import { skillCards } from './skillCards.ts';
import { runSpells, spirits } from './spirits.ts';
import type { Row } from './vocabulary.ts';
import { lose, magic, physical } from './words.ts';

/** What each spell does, by its id. One without a row is locked. */
export const ROWS: Partial<Record<number, Row>> = {
  ...publicCards,
  ...skillCards,
  ...equipment,
  ...heroes,
  ...monsters,
  ...spirits,
  ...runSpells,
};

/** What a buff does by itself. Those that shield or forbid are tested where they matter. */
export const BUFF_ROWS: Partial<Record<number, Row>> = {
  [BUFF.petrified]: { standing: { attacks: -Infinity, physicalTaken: -1 } },
  [BUFF.dirge]: {
    when: 'turnBegins',
    toldAs: 800004,
    steps: [{ do: 'unbuff', who: 'self', id: BUFF.dirge }, magic('count', 'self')],
  },
  [BUFF.ambush]: {
    when: 'attacked',
    steps: [{ do: 'unbuff', who: 'self', id: BUFF.ambush }, physical({ times: 2, of: 'count' })],
  },
  [BUFF.poisoned]: { when: 'turnBegins', toldAs: 0, steps: [lose('self', 1)] },
  [BUFF.charmed]: { standing: { attack: -1 } },
  [BUFF.weak]: { standing: { attacks: -Infinity } },
  [BUFF.stoneGuard]: { standing: { physicalTaken: -1 } },
  [BUFF.revenge]: { standing: { attack: 1 } },
  [BUFF.warBlessing]: { standing: { attacks: { stack: BUFF.warBlessing } } },
};
