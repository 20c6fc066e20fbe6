// Hit points: damage, loss, healing, dying and death.
import { gameconf } from '#proto';
import { askToHelp } from './asks.ts';
import { BUFF, SPELL } from './conf.ts';
import { turnFaceUp } from './faceDown.ts';
import { discard } from './moves.ts';
import { numberOf } from './numbers.ts';
import { playCard } from './play.ts';
import type { Flow } from './questions.ts';
import { lastSideStanding, maySave } from './sides.ts';
import type { Battle, Card, Role } from './state.ts';
import { buffNotice, refresh, removeBuff } from './status.ts';
import { shownNumber, trigger } from './triggers.ts';

/**
 * Each change of hit points ends in one function that moves the total, books the harm and tells
 * the players. Damage first passes the modifiers of both roles and the shields, while a loss goes
 * straight through. After either, a role at 0 or below goes through the rescue, which asks for
 * heal cards and may lead to death and the end of the match. The steps are flows, since they may
 * stop for questions, so callers must run them with `yield*`.
 */
const { DamageType, GameStatisticsDataType: Statistic } = gameconf;

/** Who changes hit points, and with what. Lightning comes from nobody. */
export type Origin = { battle: Battle; by?: Role; spellId: number; card?: Card };

/**
 * Harm is booked with the sign turned: a change of -3 adds 3 to the tally of `by` against this
 * role, and a heal takes it down again. A boss keeps his hit points, yet the tally and the message
 * still carry the full change.
 */
function changeHp(
  { battle, by, spellId, card }: Origin,
  role: Role,
  change_hp: number,
  damage_type = DamageType.DTNone,
) {
  if (!role.isBoss) role.hp += change_hp;
  by?.harmDone.set(role, (by.harmDone.get(role) ?? 0) - change_hp);
  const origin = { src_role_id: by?.id, spell_id: spellId, card_id: card?.face.id };
  battle.tell({
    name: 'CNotifyUpdateHp',
    fields: { role_id: role.id, cur_hp: role.hp, change_hp, damage_type, ...origin },
  });
}

export function heal(origin: Origin, role: Role, amount: number) {
  // At 18 of 20 hit points a heal of 5 gives 2, and only those 2 are counted. A role at his
  // maximum gets no message.
  const healed = Math.min(amount, numberOf(origin.battle, role, 'maxHp') - role.hp);
  if (healed <= 0) return;
  origin.by?.count(Statistic.GSDTAddHp, healed);
  changeHp(origin, role, healed);
}

export function* lose(origin: Origin, role: Role, amount: number): Flow {
  changeHp(origin, role, -amount);
  yield* rescue(origin, role);
}

/** What the role's shields leave of the damage. */
function pastShields(battle: Battle, role: Role, amount: number, isSpell: boolean): number {
  let left = amount;
  // Physical damage wears down the physical shield first. With 5 damage, a physical shield of 3
  // and a shield of 4, the first is used up and removed, the second keeps 2, and 0 is left.
  for (const buffId of isSpell ? [BUFF.shield] : [BUFF.physicalShield, BUFF.shield]) {
    const shield = role.buff(buffId);
    if (!shield || !left) continue;
    const held = Math.min(left, shield.stack);
    left -= held;
    shield.stack -= held;
    if (shield.stack) battle.tell(buffNotice(role, shield));
    else removeBuff(battle, role, shield);
  }
  return left;
}

export function* damage(origin: Origin, role: Role, amount: number, kind: 'physical' | 'spell'): Flow {
  const { battle, by, spellId } = origin;
  if (amount <= 0) return;
  const isSpell = kind === 'spell';
  const dealt = amount + (isSpell && by ? shownNumber(battle, by, 'spellDealt') : 0);
  // Whatever the modifiers take away, 1 remains before the shields: 2 damage with a modifier of -3
  // still counts as 1.
  const taken = Math.max(1, dealt + shownNumber(battle, role, isSpell ? 'spellTaken' : 'physicalTaken'));
  const hurt = pastShields(battle, role, taken, isSpell);
  // A blow that the shields swallow whole changes no hit points and sets off no `hurt` trigger.
  if (!hurt) return;
  if (by && by.side !== role.side && !role.isBoss) {
    by.count(Statistic.GSDTDamage, hurt);
    by.statistics[Statistic.GSDTMaxDamage] = Math.max(hurt, by.statistics[Statistic.GSDTMaxDamage] ?? 0);
  }
  changeHp(origin, role, -hurt, isSpell ? DamageType.DTSpell : DamageType.DTPhysical);
  yield* rescue(origin, role);
  // What answers damage of a kind is aimed at whoever dealt it.
  const isByOther = by && by !== role && !by.isDead;
  const kinds = { spellDamage: isSpell ? hurt : 0, strikeDamage: spellId === SPELL.strike ? hurt : 0 };
  yield* trigger(
    'hurt',
    isByOther ? { battle, self: role, target: by, ...kinds } : { battle, self: role, target: role },
  );
}

/** A role without hit points is saved by his own spells or by heal cards, or dies. */
function* rescue({ battle, by }: Origin, role: Role): Flow {
  if (role.hp > 0) return;
  yield* turnFaceUp(battle, role);
  role.isDying = true;
  refresh(battle);
  yield* trigger('dying', { battle, self: role, target: role });
  let isFirst = true;
  // Each helper is asked again until the role is above 0, the helper has no heal card left or he
  // declines. The `break` only moves on to the next helper.
  for (const helper of battle.livingFrom(battle.acting))
    while (role.hp <= 0 && maySave(battle, helper, role) && helper.held(SPELL.heal).length) {
      const card = yield* askToHelp(battle, helper, role, isFirst);
      isFirst = false;
      if (!card) break;
      yield* playCard(battle, helper, card, [role]);
    }
  role.isDying = false;
  refresh(battle);
  if (role.hp <= 0) yield* die(battle, role, by);
}

function* die(battle: Battle, role: Role, by?: Role): Flow {
  battle.mode.dies?.(battle, role);
  role.isDead = true;
  if (by && by.side !== role.side) by.count(Statistic.GSDTKillEnemy);
  battle.tell({ name: 'CNotifyDead', fields: { role_id: role.id } });
  discard(battle, [...role.hand.cards, ...role.equipment.cards, ...role.judge.cards]);
  for (const buff of role.buffs) removeBuff(battle, role, buff);
  refresh(battle);
  if (battle.mode.afterDeath) yield* battle.mode.afterDeath(battle, role, by);
  const winners = (battle.mode.winners ?? lastSideStanding)(battle);
  if (winners) yield* finish(battle, winners);
}

/** Ends the match; without winners it is a draw. */
export function* finish(battle: Battle, winners: Role[]): Flow {
  end(
    battle,
    winners.map((role) => role.id),
  );
  yield 'over';
}

export function end(battle: Battle, winners: number[]) {
  const none = {
    [Statistic.GSDTKillEnemy]: 0,
    [Statistic.GSDTDamage]: 0,
    [Statistic.GSDTAddHp]: 0,
    [Statistic.GSDTPKWin]: 0,
    [Statistic.GSDTHandCardControl]: 0,
    [Statistic.GSDTMaxDamage]: 0,
  };
  // This runs before the statistics are copied, so what the mode still counts here gets into the
  // outcome.
  battle.mode.ends?.(battle);
  battle.outcome = {
    winners,
    rounds: battle.round,
    statistics: Object.fromEntries(battle.roles.map((role) => [role.id, { ...none, ...role.statistics }])),
  };
}
