// The whole state at once: as messages for a role who comes back, and as plain data for tests.
import { attackResult, comboPhase } from './attack.ts';
import type { RoleSnapshot, Snapshot } from './match.ts';
import { sees, zoneInfo } from './moves.ts';
import { numberOf } from './numbers.ts';
import type { NumberName } from './rows/vocabulary.ts';
import { heroNotice, tableNotices } from './setup.ts';
import { type Battle, idsOf, type Role, type Said } from './state.ts';
import { buffNotice, comboTag, heroStatus } from './status.ts';
import { phaseNotice, roundNotice, turnNotice } from './turns.ts';

/**
 * Builds the messages in order: the table and the chosen heroes, then status and counters role by
 * role, the zones, buffs and deaths, and at the end the round, turn and open combo. The viewer
 * counts for the table, for the mode's own notices and for what each zone shows him.
 */
export function stateFor(battle: Battle, viewer: Role): Said[] {
  const { roles, acting } = battle;
  const said = [
    ...tableNotices(battle, viewer),
    ...roles.flatMap((role) => (role.choice ? [heroNotice(role, role.choice)] : [])),
  ];
  // Asked for once and put last in each of the three returns, so it follows whatever was told
  // before. A mode without this hook adds nothing.
  const ofMode = battle.mode.resumeNotices?.(battle, viewer) ?? [];
  // Before the start the pile is the one zone added here, and there is no status, buff or round to
  // tell.
  if (!battle.hasStarted) return [...said, zoneInfo(battle.pile), ...ofMode];
  for (const role of roles) {
    said.push(...heroStatus(battle, role));
    for (const fields of role.toldCounters.values()) said.push({ name: 'CNotifyUpdateSpellData', fields });
  }
  for (const zone of [...battle.sharedZones, ...roles.flatMap((role) => role.zones)])
    said.push(zoneInfo(zone, sees(battle, viewer, zone)));
  for (const role of roles) {
    said.push(...role.buffs.map((buff) => buffNotice(role, buff)));
    if (role.isDead) said.push({ name: 'CNotifyAliveState', fields: { id: role.id, is_alive: false } });
  }
  if (battle.round) said.push(roundNotice(battle));
  // For a mode with its own playRound the round is told, but no turn, phase or combo; anything
  // further has to come from its resumeNotices.
  if (battle.mode.playRound) return [...said, ...ofMode];
  if (battle.round) said.push(turnNotice(battle), phaseNotice(battle));
  if (acting.combo?.isOpen)
    said.push(attackResult(acting, acting.combo.target, true), comboTag(acting), comboPhase(acting));
  return [...said, ...ofMode];
}

/**
 * Spells, needed cards, buffs and counters are copied, so a snapshot taken earlier keeps its
 * values while the battle goes on. The hand is split by subtraction: 5 cards with 2 public ones
 * give a buildCount of 3. A role without a choice has heroId 0.
 */
function roleSnapshot(battle: Battle, role: Role): RoleSnapshot {
  const number = (name: NumberName) => numberOf(battle, role, name);
  return {
    heroId: role.choice?.heroId ?? 0,
    isDead: role.isDead,
    isFaceDown: role.isFaceDown,
    side: role.side,
    figure: role.figure,
    isFigureShown: role.isFigureShown,
    spiritId: battle.options.seats.find(({ seat }) => seat === role.seat)?.spiritId,
    spellIds: [...role.spellIds],
    preparedSpellIds: [...role.preparedSpellIds],
    duelCard: battle.duel.laid.get(role)?.face.id,
    games: role.games.map(({ choice, result }) => ({ heroId: choice?.heroId, result })),
    hp: role.hp,
    maxHp: number('maxHp'),
    attack: number('attack'),
    strength: number('strength'),
    intellect: number('intellect'),
    speed: number('speed'),
    handLimit: number('handLimit'),
    hand: idsOf(role.hand.cards),
    equipment: idsOf(role.equipment.cards),
    judge: idsOf(role.judge.cards),
    neededCardIds: [...role.neededCardIds],
    publicCount: role.publicCards.length,
    buildCount: role.hand.cards.length - role.publicCards.length,
    buildPileCount: role.buildPile.cards.length,
    buffs: role.buffs.map(({ id, buffId, stack }) => ({ id, buffId, stack })),
    counters: structuredClone(Object.fromEntries(role.toldCounters)),
  };
}

export const snapshotOf = (battle: Battle): Snapshot => ({
  game: battle.game,
  hasStarted: battle.hasStarted,
  round: battle.round,
  pileCount: battle.pile.cards.length,
  isDuelShown: battle.duel.isShown,
  roles: Object.fromEntries(battle.roles.map((role) => [role.id, roleSnapshot(battle, role)])),
});
