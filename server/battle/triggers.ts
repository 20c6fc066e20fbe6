// Sets rows off: tells their use, counts it and runs their steps.
import { askTrigger } from './askTrigger.ts';
import { checkLimit } from './checks.ts';
import { discard } from './moves.ts';
import { holds, isAwakening, numberOf, type Scope, type Source, sharesOf, sourcesOf } from './numbers.ts';
import type { Flow } from './questions.ts';
import { ROWS } from './rows/index.ts';
import type { NumberName, Step, When } from './rows/vocabulary.ts';
import { groupOf } from './sides.ts';
import { type Battle, type Card, type Role, targetsOf } from './state.ts';
import { refresh } from './status.ts';
import { runSteps } from './steps.ts';

export function tellUse(battle: Battle, role: Role, spell_id: number, targets: Role[], effect_index = 0) {
  battle.tell({
    name: 'CNotifyUseSpell',
    fields: { src_role_id: role.id, spell_id, targets: targetsOf(targets), effect_index },
  });
}

/** A number that changes damage or defence. The spells that have a share in it are told, or nobody could see why. */
export function shownNumber(battle: Battle, role: Role, name: NumberName, other = role): number {
  for (const { source } of sharesOf(battle, role, name, other))
    if (!source.buff && !isAwakening(source.spellId)) tellUse(battle, role, source.spellId, [other]);
  return numberOf(battle, role, name, other);
}

function reaches(steps: Step[] = []): boolean {
  return steps.some((step) =>
    'who' in step ? step.who === 'target' : 'yes' in step && (reaches(step.yes) || ('no' in step && reaches(step.no))),
  );
}

/** Whom a use is shown to go to: those chosen, else whoever is hit, else the user himself. */
export function shownTargets({ battle, self, target }: Scope, steps: Step[] = [], chosen: Role[]): Role[] {
  const group = steps.find((step) => step.do === 'each')?.of;
  if (group && group !== 'chosen') return groupOf(battle, self, group);
  if (chosen.length) return chosen;
  return [reaches(steps) ? target : self];
}

/** Carries out a spell of a hero, a piece of equipment, a buff or the judge zone. */
export function* cast(source: Source, scope: Scope, chosen: Role[] = [], paid: Card[] = []): Flow {
  const { battle, self } = scope;
  const { spellId, row } = source;
  const { toldAs = spellId } = row;
  if (toldAs) tellUse(battle, self, toldAs, shownTargets(scope, row.steps, chosen));
  const uses = self.usesOf(spellId);
  const earlierUses = uses.game;
  uses.turn++;
  uses.game++;
  uses.cooldown = row.limit?.cooldown ?? 0;
  discard(battle, paid, { spellId });
  refresh(battle);
  battle.rowsRun.add(spellId);
  const payment = { count: paid.length, paidSuit: paid.at(0)?.face.suit };
  yield* runSteps({ ...scope, ...source, ...payment, spellId: toldAs || spellId, chosen, earlierUses }, row.steps);
  refresh(battle);
}

/** Runs the rows of a role that wait for this moment. */
export function* trigger(when: When, scope: Scope, isMeant: (source: Source) => boolean = () => true): Flow {
  const { battle, self, target } = scope;
  const prepared = () => [...self.preparedSpellIds].map((spellId): Source => ({ spellId, row: ROWS[spellId] ?? {} }));
  const waiting = () =>
    [...sourcesOf(battle, self), ...prepared()].filter((source) => source.row.when === when && isMeant(source));
  for (const source of waiting()) {
    if (self.isDead || (when === 'dying' && self.hp > 0)) return;
    const { row, spellId } = source;
    const key = `${self.id} ${spellId}`;
    const isThere = waiting().some((other) => other.row === row);
    if (!isThere || battle.running.has(key) || (target.isDead && reaches(row.steps))) continue;
    if (checkLimit(self, source) || !holds(scope, row.if)) continue;
    const chosen = row.isOptional ? yield* askTrigger({ battle, self, spellId }) : [];
    if (!chosen) continue;
    battle.running.add(key);
    yield* cast(source, scope, chosen);
    battle.running.delete(key);
  }
}
