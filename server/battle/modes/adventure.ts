// One player, with his spirit and now and then an ally, against the monsters of a battle of the adventure.
import { refuse } from '../../feature.ts';
import { rows } from '../../tables.ts';
import { isHero, MoveType, NUMBERS, REFUSED } from '../conf.ts';
import type { Seat } from '../match.ts';
import { draw, move, zoneInfo } from '../moves.ts';
import { runSpells } from '../rows/spirits.ts';
import { asInTable, figureNotice, fillBuildPile, roleRecord, setHero } from '../setup.ts';
import { lastSideStanding, rolesOfSide } from '../sides.ts';
import { type Battle, Role, type Said } from '../state.ts';
import { tellHeroStatus } from '../status.ts';
import type { Mode, Seating } from './mode.ts';

const [HEROES, MONSTERS] = [1, 2];
/** In the order in which they are taken: foes across the table, allies beside the player. Seat 2 is the spirit's. */
const SEATS: Partial<Record<number, number[]>> = { [HEROES]: [8, 7, 6, 3, 4, 5], [MONSTERS]: [5, 4, 6, 3, 7, 8] };

const playerOf = (battle: Battle) => battle.roles[0];
/** None for a role that has joined later. */
const seatOf = (battle: Battle, role: Role) => battle.options.seats.find(({ seat }) => seat === role.seat);
const freeSeats = (side: number, taken: readonly { seat: number }[]) =>
  SEATS[side]?.filter((seat) => !taken.some((one) => one.seat === seat)) ?? [];

export const adventure: Mode = {
  seat: seatStage,
  first: playerOf,
  heroSet: (battle, role) =>
    role.spellIds.push(...(seatOf(battle, role)?.spellIds ?? []), ...(role.choice?.spellIds ?? [])),
  newRole: seatMonster,

  tableNotices: (battle) =>
    battle.roles.flatMap((role): Said[] => {
      const spirit_conf_id = seatOf(battle, role)?.spiritId;
      const spirit: Said = { name: 'CNotifyRoleHeroSpirit', fields: { role_id: role.id, spirit_conf_id } };
      return [figureNotice(role, role.side), ...(spirit_conf_id ? [spirit] : [])];
    }),

  // biome-ignore lint/correctness/useYield: it asks nothing
  *turnBegins(battle) {
    removeFallen(battle);
  },
  // An ally doesn't fight on alone.
  winners: (battle) => (playerOf(battle).isDead ? rolesOfSide(battle, MONSTERS) : lastSideStanding(battle)),
};

function seatStage({ seats: [player], setup, shuffled }: Seating): Seat[] {
  const { stage = 1, spirit: spiritId, spiritLevel = 1, potions: potionIds = [] } = setup;
  const robots = rows('wsqz', 'OuterGodsExpelBattleSeatConf').filter((row) => row.BattleId === stage && row.IsRobot);
  if (!robots.length) throw new Error(`there is no battle ${stage}`);
  for (const id of potionIds) if (!runSpells[id]) throw new Error(`there is no spell ${id} on a run`);
  const spellIds = [...(spiritId ? battleSpellsOf(spiritId, spiritLevel) : []), ...new Set(potionIds)];
  const seats: Seat[] = [{ ...player, side: HEROES, spiritId, spellIds }];
  for (const { Figure: side = MONSTERS, Hero = [] } of robots)
    seats.push({ seat: freeSeats(side, seats)[0], userId: 0, side, choice: asInTable(shuffled(Hero)[0]) });
  return seats;
}

/** Of each group of a spirit's spells, the highest step that its level has reached. */
function battleSpellsOf(spiritId: number, level: number): number[] {
  const spirit = rows('herospirit', 'HeroSpiritConf').find((row) => row.Id === spiritId);
  if (!spirit) throw new Error(`there is no spirit ${spiritId}`);
  const byGroup = new Map<number, number>();
  for (const { SpellId, LevelReq = 0, GameSpellId } of rows('herospirit', 'HeroSpiritSpellConf'))
    if (GameSpellId && LevelReq <= level && spirit.Spells?.includes(SpellId))
      byGroup.set(Math.floor(SpellId / 1000), GameSpellId);
  return [...byGroup.values()];
}

/** A 0 for seat, hit points or attack leaves it to the table. He has his first turn in the next round. */
function seatMonster(battle: Battle, [heroId, side, wishedSeat, hp, attack]: number[]) {
  if (!isHero(heroId)) refuse(REFUSED.noSuchHero);
  const seat = freeSeats(side, battle.roles).find((free) => !wishedSeat || free === wishedSeat);
  const role = new Role({ seat: seat ?? refuse(REFUSED.option), userId: 0, side });
  battle.roles.push(role);
  battle.roles.sort((a, b) => a.seat - b.seat);
  battle.tell({ name: 'CNotifyCreateRole', fields: { role: roleRecord(role) } });
  battle.tell(figureNotice(role, side));
  setHero(battle, role, { ...asInTable(heroId), hp: hp || undefined });
  if (attack) role.base.attack = attack;
  fillBuildPile(battle, role);
  tellHeroStatus(battle, role);
  battle.tell(zoneInfo(role.buildPile));
  draw(battle, role, NUMBERS.firstPublicCards, NUMBERS.firstBuildCards);
}

/** Those who joined later leave when they have fallen, but only between turns: until then messages still name them. */
function removeFallen(battle: Battle) {
  for (const role of battle.roles.filter((one) => one.isDead && !seatOf(battle, one))) {
    move(battle, role.buildPile.cards, battle.removed, MoveType.putAway);
    battle.roles.splice(battle.roles.indexOf(role), 1);
    battle.tell({ name: 'CNotifyRemoveRole', fields: { id: role.id } });
  }
}
