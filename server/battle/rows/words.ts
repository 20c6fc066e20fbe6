// Short ways to write the commonest steps and conditions.
import { gameconf } from '#proto';
import type { Amount, CardKind, Condition, Lasts, NumberName, Step, Who } from './vocabulary.ts';

const { CSTHeart, CSTDiamond, CSTSpade, CSTClub } = gameconf.CardSuitType;
export const RED = [CSTHeart, CSTDiamond];
export const BLACK = [CSTSpade, CSTClub];

export const ONCE_A_TURN = { turn: 1 };
export const IS_HURT: Condition = ['self.lostHp', '>', 0];
export const IS_FASTER: Condition = ['self.speed', '>', 'target.speed'];

export const physical = (amount: Amount, who: Who = 'target'): Step => ({
  do: 'damage',
  kind: 'physical',
  who,
  amount,
});
export const magic = (amount: Amount, who: Who = 'target'): Step => ({ do: 'damage', kind: 'spell', who, amount });
export const lose = (who: Who, amount: Amount): Step => ({ do: 'lose', who, amount });
export const heal = (who: Who, amount: Amount): Step => ({ do: 'heal', who, amount });
export const draw = (who: Who, amount: Amount): Step => ({ do: 'draw', who, amount });

export const change = (who: Who, number: NumberName, by: Amount, lasts?: Lasts): Step => ({
  do: 'change',
  who,
  number,
  by,
  lasts,
});

/** The target carries the buff until his next turn has ended. */
export const curse = (id: number): Step => ({ do: 'buff', who: 'target', id, turns: 1 });
export const gain = (id: number, stack: number): Step => ({ do: 'buff', who: 'self', id, stack });

/** Random cards; without an amount all. */
export const discard = (who: Who, cards: CardKind, amount?: Amount): Step => ({ do: 'discard', who, cards, amount });
export const steal = (amount: Amount): Step => ({ do: 'take', who: 'target', cards: 'public', amount });

/** Cards of the target that the holder chooses. */
export const choose = (action: 'take' | 'discard', cards: CardKind, amount: Amount = 1): Step => ({
  do: action,
  who: 'target',
  cards,
  amount,
  isChosen: true,
});

/** The holder discards public cards of his choice. */
export const pay = (amount: number): Step => ({ do: 'discard', who: 'self', cards: 'public', amount, isChosen: true });
