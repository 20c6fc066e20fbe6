// How a match begins, and what the debug commands change in it.
import { logicmsg } from '#proto';
import { refuse } from '../feature.ts';
import {
  type CardConf,
  cardConf,
  heroConf,
  isHero,
  MoveType,
  NUMBERS,
  publicDeck,
  REFUSED,
  STATS,
  templateConf,
} from './conf.ts';
import type { HeroChoice, HeroNature } from './match.ts';
import { draw, move, zoneInfo } from './moves.ts';
import { numberOf } from './numbers.ts';
import type { Battle, Card, Role, Said, Zone } from './state.ts';
import { refresh, tellHeroStatus, tellLocks } from './status.ts';

const { CReqDebugCommand_CMDType: Command } = logicmsg;

export const figureNotice = ({ id }: Role, figure: number, original_figure = figure): Said => ({
  name: 'CNotifyRoleFigure',
  fields: { role_id: id, original_figure, figure },
});

/**
 * Replaces the owner by his id, as a role and its zones refer to each other and could not be
 * written out as JSON. The cards are left out, so this tells nothing of what a zone holds.
 */
const described = (zones: Zone[]) => zones.map(({ id, type, owner }) => ({ id, type, owner: owner?.id }));

export const roleRecord = ({ id, userId, seat, isBoss, zones }: Role) => ({
  id,
  user_id: userId,
  seat,
  is_boss: isBoss,
  zones: described(zones),
});

/** Zones, roles, sides and who begins. */
export function tableNotices(battle: Battle, viewer: Role): Said[] {
  const { gameId } = battle.options;
  // A role that was given no side has its own id as side, and gets no notice. This is used only
  // where the mode has no table notices of its own.
  const sides = () => battle.roles.flatMap((one) => (one.side === one.id ? [] : figureNotice(one, one.side)));
  return [
    {
      name: 'CNotifyGameData',
      fields: { game_id: `${gameId}`, game_zones: described(battle.sharedZones), start_time: battle.startTime },
    },
    { name: 'CNotifyRoles', fields: { role: battle.roles.map(roleRecord) } },
    ...(battle.mode.tableNotices?.(battle, viewer) ?? sides()),
    { name: 'CNotifyFirstTurn', fields: { seat_id: battle.first.seat } },
  ];
}

function natureOf({ heroId, design }: HeroChoice): HeroNature {
  const { Hp = 1, Atk = 0, MainStat = 0, SpellIds = [], MainStatSpellId } = heroConf(heroId);
  // Builds a new list when there is a main stat spell, so the hero's table row stays as it is. A
  // `design` replaces all four values together.
  const spellIds = MainStatSpellId ? [...SpellIds, MainStatSpellId] : SpellIds;
  return design ?? { hp: Hp, attack: Atk, mainStat: MainStat, spellIds };
}

/**
 * Names the hero even if the role is face down. Keeping that from the others is left to the mode's
 * `conceal`, through which `battle.tell` passes each message.
 */
export function heroNotice({ id, isFaceDown }: Role, choice: HeroChoice): Said {
  const { heroId, skinId, isDynamicSkin } = choice;
  return {
    name: 'CNotifySetHero',
    fields: {
      id,
      hero_conf_id: heroId,
      skin_id: skinId,
      is_dynamic_skin: isDynamicSkin,
      has_main_stats: true,
      main_stats: natureOf(choice).mainStat,
      is_face_down: isFaceDown,
    },
  };
}

export function begin(battle: Battle) {
  for (const conf of battle.shuffled(publicDeck(battle.options.modeId))) battle.makeCard(conf, battle.pile);
  // Each role gets notices of its own, since a mode may tell each viewer something else.
  for (const role of battle.roles) for (const said of tableNotices(battle, role)) battle.tell(said, [role]);
  battle.tell(zoneInfo(battle.pile));
}

/** A boss or a monster, with the build cards that the table gives him. */
export function asInTable(heroId: number): HeroChoice {
  const { BuildCards = [] } = heroConf(heroId);
  // An entry with `CardId` 7 and `Count` 3 becomes 7, 7, 7.
  return { heroId, deck: BuildCards.flatMap(({ CardId, Count }) => Array<number>(Count).fill(CardId)) };
}

export function setHero(battle: Battle, role: Role, choice: HeroChoice) {
  const { hp, attack, spellIds } = natureOf(choice);
  const { DefaultStats = [] } = heroConf(choice.heroId);
  const { handLimit, attacks, publicDraw, buildDraw } = NUMBERS;
  // Stats in the choice replace the table's defaults as a whole; the two are not merged.
  const stats = choice.stats ?? Object.fromEntries(DefaultStats.map(({ Stat = 0, Value }) => [STATS[Stat], Value]));
  role.choice = choice;
  role.spellIds = [...spellIds];
  role.base = { maxHp: hp, attack, handLimit, attacks, publicDraw, buildDraw, ...stats };
  // The spells and base numbers must be set before this, as the maximum is worked out from the
  // role.
  role.hp = choice.hp ?? numberOf(battle, role, 'maxHp');
  // More hit points than the hero has raise his maximum.
  role.base.maxHp = hp + Math.max(0, role.hp - numberOf(battle, role, 'maxHp'));
  battle.mode.heroSet?.(battle, role);
  battle.tell(heroNotice(role, choice));
  // The heroes' entry would show what his row says.
  if (choice.design) tellHeroStatus(battle, role);
}

/**
 * Looks up the whole list before a caller makes its first card, so an unknown id is refused with
 * no card made.
 */
const confsOf = (ids: number[]) => ids.map((id) => cardConf(id) ?? refuse(REFUSED.wrongCard));

export function fillBuildPile(battle: Battle, { choice, buildPile }: Role) {
  const isDealt = (conf: CardConf) => battle.mode.deals?.(templateConf(conf.TemplateId).SpellId) ?? true;
  const deck = confsOf(choice?.deck ?? []).filter(isDealt);
  for (const conf of battle.shuffled(deck)) battle.makeCard(conf, buildPile);
}

/** Puts a hand that was asked for into the piles, from where it is dealt like any other. */
function makeHand(battle: Battle, role: Role, ids: number[]): Card[] {
  // A card without a suit in its table row is taken for a build card. A suit of 0 is still a suit,
  // hence the test for undefined.
  return confsOf(ids).map((conf) => battle.makeCard(conf, conf.Suit === undefined ? role.buildPile : battle.pile));
}

export function start(battle: Battle) {
  const roles = battle.livingFrom(battle.first);
  const hands = new Map<Role, Card[]>();
  for (const role of roles) {
    if (!role.choice) throw new Error(`Role ${role.id} has no hero yet`);
    const { hand } = role.choice;
    fillBuildPile(battle, role);
    // An empty list counts as a hand too: that role starts with no cards, as the draw at the end
    // skips whoever is in `hands`.
    if (hand) hands.set(role, makeHand(battle, role, hand));
    tellHeroStatus(battle, role);
    battle.tell(zoneInfo(role.buildPile, role.isBoss));
  }
  // Hands that were asked for may have added cards to the shared pile since `begin` told of it.
  if (hands.size) battle.tell(zoneInfo(battle.pile));
  battle.hasStarted = true;
  tellLocks(battle);
  refresh(battle);
  // These cards are moved as objects, so it doesn't matter where in the piles they were put.
  for (const [role, cards] of hands) move(battle, cards, role.hand, MoveType.dealt);
  for (const role of roles) if (!hands.has(role)) draw(battle, role, NUMBERS.firstPublicCards, NUMBERS.firstBuildCards);
}

const MOST_FETCHED_CARDS = 30;

export function obey(battle: Battle, role: Role, { id, dest_id, params }: logicmsg.CReqDebugCommand) {
  // A role can command only itself, and only while it has a hero and is neither dead nor dying.
  if (!role.choice || role.isDead || role.isDying || dest_id !== role.id) refuse(REFUSED.notNow);
  if (id === Command.GET_CARD) {
    if (!params.length || params.length > MOST_FETCHED_CARDS) refuse(REFUSED.chosenCount);
    // The cards are made in the removed zone first, so that they reach the hand by an ordinary
    // move.
    const cards = confsOf(params).map((conf) => battle.makeCard(conf, battle.removed));
    move(battle, cards, role.hand, MoveType.dealt);
  } else if (id === Command.SET_HERO) {
    if (!isHero(params[0])) refuse(REFUSED.noSuchHero);
    // Only the deck is kept. Stats, hit points, skin or design of the earlier choice are dropped,
    // and the cards already in his zones stay where they are.
    setHero(battle, role, { heroId: params[0], deck: role.choice.deck });
    tellHeroStatus(battle, role);
  } else if (id === Command.NEW_ROLE && battle.mode.newRole) battle.mode.newRole(battle, params);
  else refuse(REFUSED.notNow);
  tellLocks(battle);
  refresh(battle);
}
