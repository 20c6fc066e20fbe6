import type { gameconf } from '#proto';

/** The numbers of a role that rows can change. */
export type NumberName =
  | 'maxHp'
  | 'attack'
  | 'strength'
  | 'intellect'
  | 'speed'
  | 'handLimit'
  | 'attacks'
  | 'publicDraw'
  | 'buildDraw'
  | 'spellDealt'
  | 'spellTaken'
  | 'physicalTaken'
  /** Defence cards beyond the number of attack cards: that he demands as attacker, and that he needs as defender. */
  | 'defenceDemanded'
  | 'defenceNeeded';

/** What rows can only read of a role. */
export type FactName =
  | 'hero'
  | 'shownFigure'
  | 'hp'
  | 'lostHp'
  | 'faceDown'
  | 'buildPile'
  | 'baseStrength'
  | 'baseSpeed'
  | 'publicCards'
  | 'wounds'
  | 'equipment'
  | 'weapons'
  | 'armours'
  | 'treasures'
  | 'attacksMade'
  | 'attacksWon'
  | 'combos'
  | 'comboCards';

/** `self` holds the spell; `target` is whom he chose, or the other role of what set the row off. */
export type Who = 'self' | 'target';

export type Amount =
  | number
  | `${Who}.${NumberName | FactName}`
  /** Cards paid for the spell, or what the last step discarded or removed. */
  | 'count'
  | 'paidSuit'
  | 'earlierUses'
  /** For `hurt`: the damage, if it was of that kind. */
  | 'spellDamage'
  | 'strikeDamage'
  /** Of the other roles, the dead included; 0 for one who lies face down, as clients have it. */
  | 'lowestIntellect'
  | { stack: number; of?: Who }
  | { sum: Amount[] }
  | { least: Amount[] }
  | { times: number; of: Amount }
  /** Rounded down. */
  | { per: number; of: Amount }
  | { if: Condition; yes: Amount; no?: Amount };

export type Condition = [Amount, '<' | '=' | '>', Amount];

export type When =
  | 'used'
  | 'battleStart'
  | 'turnBegins'
  | 'turnEnds'
  | 'attackWon'
  | 'attackBlocked'
  | 'attackHit'
  | 'attacked'
  /** An attack on him has been won. */
  | 'beaten'
  | 'hurt'
  | 'dying';

/** Until this turn ends, until the running attack is decided, or until the role has struck. */
export type Lasts = 'turn' | 'attack' | 'strike';

/** `exposed` are equipment and public cards; `unguarded` the same without what a buff protects. */
export type CardKind = 'public' | 'equipment' | 'treasure' | 'exposed' | 'unguarded' | 'wounds' | 'itself';

export type Step =
  | { do: 'damage'; who: Who; amount: Amount; kind: 'physical' | 'spell' }
  | { do: 'lose' | 'heal' | 'healUpTo'; who: Who; amount: Amount }
  | { do: 'draw'; who: Who; amount: Amount; pile?: 'build' }
  /** Without an amount, all of them. */
  | { do: 'take' | 'discard'; who: Who; cards: CardKind; amount?: Amount; isChosen?: true }
  | { do: 'change'; who: Who; number: NumberName; by: Amount; lasts?: Lasts }
  /** `turns` count down as the holder's turns end. */
  | { do: 'buff'; who: Who; id: number; stack?: number; turns?: number }
  | { do: 'unbuff'; who: Who; id: number }
  | { do: 'wound'; who: Who }
  /** He turns face up; the holder alone sees his hero; he gets a random card of the holder's build pile. */
  | { do: 'faceUp' | 'peek' | 'loot'; who: Who }
  | { do: 'if'; if: Condition; yes: Step[]; no?: Step[] }
  | { do: 'judge'; suits: gameconf.CardSuitType[]; yes: Step[]; no?: Step[] }
  /** The card moves on to the next judge zone. */
  | { do: 'passOn' }
  /** Each of these roles is the target in turn. */
  | { do: 'each'; of: 'others' | 'enemies' | 'allies' | 'chosen'; steps: Step[] }
  /** A random one is the target. */
  | { do: 'anyEnemy'; steps: Step[] }
  /** The target chooses between the two. */
  | { do: 'askToAgree'; yes: Step[]; no: Step[] }
  /** The target discards so many public cards, or `no` happens. */
  | { do: 'askToPay'; amount: number; cards?: number[]; no: Step[] }
  /** Both lay up to `most` public cards; whoever has the lower sum is the target of `lost`. */
  | { do: 'askToLay'; most: number; lost: Step[] }
  | { do: 'askOption'; options: Step[][] }
  /** `yes` happens if he names the suit of a random public card of the target, which he then takes. */
  | { do: 'askSuit'; yes: Step[] }
  | { do: 'askRole'; steps: Step[] };

export type Row = {
  /** What it adds to its holder's numbers as long as he has it. */
  standing?: Partial<Record<NumberName, Amount>>;
  /** A buff that its holder carries as long as he has it. */
  buff?: number;
  when?: When;
  /** `cooldown` and `lifetime` count down as the holder's turns begin. */
  limit?: { turn?: number; game?: number; cooldown?: number; lifetime?: number };
  /** For `used` it must be just what the client tests: whatever that offers, the server takes. */
  if?: Condition;
  /** What a target must fulfil beyond the spell's filter. */
  targetIf?: Condition;
  /** The spells of the cards that can pay for it, where its filter takes others too. */
  paidWith?: number[];
  steps?: Step[];
  /** In place of `steps`, by the request's `effect_idx`. */
  effects?: Step[][];
  /** Its holder is asked whether it shall happen. */
  isOptional?: true;
  /** The spell under which its use is told; 0 if a step tells it, or nothing does. */
  toldAs?: number;
  /** For robots: it is good for its target, and is worth using only if this holds. */
  helps?: true;
  wiseIf?: Condition;
  /** For robots: how many cards it is worth, if it can be paid with any number. */
  spends?: number;
};

/** By the id of the spell. */
export type Rows = Record<number, Row>;
