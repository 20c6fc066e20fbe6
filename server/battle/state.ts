import { gameconf } from '#proto';
import type { Fields, MessageName, Messages } from '../messages.ts';
import { type CardConf, NUMBERS, templateConf } from './conf.ts';
import type { HeroChoice, MatchOptions, Outcome, Seat, Told } from './match.ts';
import type { Mode } from './modes/mode.ts';
import type { Lasts, NumberName } from './rows/vocabulary.ts';

const { CardCategoryType, CardZoneType } = gameconf;

export type Zone = { id: number; type: gameconf.CardZoneType; owner?: Role; cards: Card[] };

export type Card = {
  /** The card as messages carry it. */
  face: { id: number; template_id: number; suit: number; num: number; is_dynamic: boolean };
  spellId: number;
  type: gameconf.CardType;
  isPublic: boolean;
  zone: Zone;
};

export type Buff = {
  id: number;
  buffId: number;
  caster: Role;
  spellId: number;
  stack: number;
  turns?: number;
  /** It goes when the spell that gave it does. */
  isBound?: boolean;
};

/** How a role has used one spell. */
export type Uses = { turn: number; game: number; cooldown: number; age: number };
export type Numbers = Partial<Record<NumberName, number>>;
export type Counter = Fields<Messages['CNotifyUpdateSpellData']>;

export type Combo = {
  target: Role;
  /** The first is one of the attack's. */
  cards: Card[];
  number: number;
  /** A closed one still counts for the strike. */
  isOpen: boolean;
};

/** What a role had of one game of a series. */
export type PlayedGame = {
  choice: HeroChoice | undefined;
  result: gameconf.GameResultType;
  statistics: Role['statistics'];
};

/**
 * The latest duel of public turns. A card stays among `laid` when it is used. Clients mark who has had a combo since as
 * the one who acts.
 */
export type Duel = { zone: Zone; laid: Map<Role, Card>; isShown: boolean; comboOf?: Role };

export class Role {
  readonly id: number;
  readonly seat: number;
  readonly userId: number;
  readonly isPerson: boolean;
  readonly isBoss: boolean;
  side: number;
  /** In the identity mode: what he was dealt, what he is now, and whether all know it. */
  readonly firstFigure: number;
  figure: number;
  isFigureShown: boolean;
  /** Among factions: whether his hero is hidden, and the spells that he wants to be offered all the same. */
  isFaceDown: boolean;
  readonly preparedSpellIds = new Set<number>();
  /** The hit points that he has taken from each role, less those that he has given. */
  readonly harmDone = new Map<Role, number>();
  readonly hand: Zone;
  readonly equipment: Zone;
  readonly buildPile: Zone;
  readonly judge: Zone;
  choice: HeroChoice | undefined;
  spellIds: number[] = [];
  hp = 0;
  /** Cards in his partner's hand that he has asked for. */
  readonly neededCardIds = new Set<number>();
  isDying = false;
  isDead = false;
  base: Numbers = {};
  readonly passing: Record<Lasts, Numbers> = { turn: {}, attack: {}, strike: {} };
  buffs: Buff[] = [];
  combo: Combo | undefined;
  attacksMade = 0;
  statistics: Outcome['statistics'][number] = {};
  readonly games: PlayedGame[] = [];
  /** What the clients know, so that only changes are told. */
  readonly toldTags = new Map<number, string>();
  readonly toldCounters = new Map<number, Counter>();
  private readonly uses = new Map<number, Uses>();

  constructor(given: Seat) {
    const { seat, userId, side, figure = 0 } = given;
    this.id = NUMBERS.roleIdOffset + seat;
    this.seat = seat;
    this.userId = userId;
    this.firstFigure = this.figure = figure;
    this.isFigureShown = !!given.isFigureShown;
    this.isPerson = !!given.isPerson;
    this.isBoss = !!given.isBoss;
    this.isFaceDown = !!given.isFaceDown;
    this.side = side ?? this.id;
    const zone = (type: gameconf.CardZoneType): Zone => ({ id: seat * 10 + type, type, owner: this, cards: [] });
    this.hand = zone(CardZoneType.CZTHand);
    this.equipment = zone(CardZoneType.CZTEquip);
    this.buildPile = zone(CardZoneType.CZTBuild);
    this.judge = zone(CardZoneType.CZTJudge);
  }

  /** Forgets a game, once its cards and buffs are gone. */
  reset() {
    this.isDying = this.isDead = false;
    this.combo = undefined;
    this.attacksMade = 0;
    this.statistics = {};
    Object.assign(this.passing, { turn: {}, attack: {}, strike: {} });
    this.uses.clear();
    this.toldCounters.clear();
  }

  get zones(): Zone[] {
    return [this.hand, this.equipment, this.buildPile, this.judge];
  }

  get publicCards(): Card[] {
    return this.hand.cards.filter((card) => card.isPublic);
  }

  held(spellId: number): Card[] {
    return this.hand.cards.filter((card) => card.spellId === spellId);
  }

  worn(type: gameconf.CardType): Card[] {
    return this.equipment.cards.filter((card) => card.type === type);
  }

  buff(buffId: number): Buff | undefined {
    return this.buffs.find((buff) => buff.buffId === buffId);
  }

  usesOf(spellId: number): Uses {
    const uses = this.uses.get(spellId) ?? { turn: 0, game: 0, cooldown: 0, age: 0 };
    this.uses.set(spellId, uses);
    return uses;
  }

  get allUses(): Iterable<Uses> {
    return this.uses.values();
  }

  count(statistic: gameconf.GameStatisticsDataType, amount = 1) {
    this.statistics[statistic] = (this.statistics[statistic] ?? 0) + amount;
  }
}

/** A message that has no receivers yet. */
export type Said = { [Name in MessageName]: { name: Name; fields: Fields<Messages[Name]> } }[MessageName];

const shared = (type: gameconf.CardZoneType): Zone => ({ id: type, type, cards: [] });

/** All that a match consists of, and what it has yet to tell. */
export class Battle {
  readonly roles: Role[];
  /** The top card is the first. */
  readonly pile = shared(CardZoneType.CZTPile);
  readonly discard = shared(CardZoneType.CZTDiscard);
  readonly stack = shared(CardZoneType.CZTStack);
  readonly removed = shared(CardZoneType.CZTRemove);
  readonly duel: Duel = { zone: shared(CardZoneType.CZTDuel), laid: new Map(), isShown: false };
  first: Role;
  readonly startTime: number;
  readonly rowsRun = new Set<number>();
  /** By role and spell, the rows that are running: none sets itself off again. */
  readonly running = new Set<string>();
  hasStarted = false;
  game = 1;
  round = 0;
  acting: Role;
  phase = 0;
  outcome: Outcome | undefined;
  cardsMade = 0;
  buffsMade = 0;
  private untold: Told[] = [];

  constructor(
    readonly options: MatchOptions,
    readonly mode: Mode,
  ) {
    this.roles = options.seats.map((seat) => new Role(seat)).sort((a, b) => a.seat - b.seat);
    this.first =
      this.roles.find((role) => role.seat === options.firstSeat) ?? mode.first?.(this) ?? this.pick(this.roles);
    this.acting = this.first;
    this.startTime = Math.floor(options.now());
  }

  get sharedZones(): Zone[] {
    return [this.pile, this.discard, this.stack, this.removed, ...(this.mode.hasDuelZone ? [this.duel.zone] : [])];
  }

  role(id: number): Role | undefined {
    return this.roles.find((role) => role.id === id);
  }

  /** The living, round the table from this role on. */
  livingFrom(start: Role): Role[] {
    const at = this.roles.indexOf(start);
    return [...this.roles.slice(at), ...this.roles.slice(0, at)].filter((role) => !role.isDead);
  }

  others(role: Role): Role[] {
    return this.livingFrom(role).filter((other) => other !== role);
  }

  /** Makes a card, of which nobody knows yet. */
  makeCard({ TemplateId, Suit = 0, Number: num = 0, IsDynamic = false }: CardConf, zone: Zone): Card {
    const { SpellId, Type, Category } = templateConf(TemplateId);
    const face = { id: ++this.cardsMade, template_id: TemplateId, suit: Suit, num, is_dynamic: IsDynamic };
    const card = { face, spellId: SpellId, type: Type, isPublic: Category === CardCategoryType.CCATTPublic, zone };
    zone.cards.push(card);
    return card;
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.options.random() * list.length)];
  }

  shuffled<T>(list: readonly T[]): T[] {
    const result = [...list];
    for (let i = result.length - 1; i > 0; i--) {
      const j = Math.floor(this.options.random() * (i + 1));
      [result[i], result[j]] = [result[j], result[i]];
    }
    return result;
  }

  tell(said: Said, to: Role[] = this.roles) {
    const { conceal } = this.mode;
    if (conceal)
      for (const role of to)
        for (const heard of conceal(this, said, role)) this.untold.push({ ...heard, to: [role.id] });
    else if (to.length) this.untold.push({ ...said, to: to.map((role) => role.id) });
  }

  takeTold(): Told[] {
    return this.untold.splice(0);
  }
}

export const facesOf = (cards: Card[]) => cards.map((card) => card.face);
export const idsOf = (cards: Card[]) => cards.map((card) => card.face.id);
export const targetsOf = (roles: Role[]) => roles.map((role) => ({ target_id: role.id }));
