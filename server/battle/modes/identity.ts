// Two kings whom all know, their hidden guards, and the forgotten, who stand alone.
import { logicmsg } from '#proto';
import { BUFF, SPELL } from '../conf.ts';
import { ask, type Flow, isCancel, operated } from '../questions.ts';
import { cancel, operate } from '../requests.ts';
import { lastSideStanding } from '../sides.ts';
import type { Battle, Role, Said } from '../state.ts';
import { addBuff, refresh } from '../status.ts';
import { tellUse } from '../triggers.ts';
import {
  type CAMPS,
  campLedBy,
  dealFigures,
  FIGURE,
  figuresKnownTo,
  isShownAlly,
  regard,
  showFigure,
} from './figures.ts';
import type { Mode } from './mode.ts';
import { allotSpoils } from './spoils.ts';

const { CAskOperate_OperateType: OperateType, CNotifyOperateResult_OptType: ResultType } = logicmsg;

type Camp = (typeof CAMPS)[number];

/**
 * A king's death runs through these hooks in a fixed order: `dies` shows his figure, then
 * `afterDeath` offers his place, marks his guards for revenge and lets the killer allot the
 * spoils. An heir has the king's figure, so his own death starts all of it again.
 */
export const identity: Mode = {
  seat: dealFigures,
  first: (battle) => battle.roles.find((role) => role.figure === FIGURE.godKing),
  choosesFirst: (role) => !!campLedBy(role),
  heroSet(_, role) {
    const camp = campLedBy(role);
    if (camp) role.spellIds.push(camp.spellId);
  },

  tableNotices: figuresKnownTo,
  resumeNotices(battle) {
    // 0 stands for a role without the mark, which the filter below drops.
    const buffId = (role: Role) => role.buff(BUFF.revenge)?.id ?? 0;
    const avengers = battle.roles.filter(buffId).sort((a, b) => buffId(a) - buffId(b));
    // One notice for each figure, however many guards bear the mark: two guards of figure 4 give a
    // single one.
    return [...new Set(avengers.map((role) => role.figure))].map(revengeNotice);
  },
  isKnownAlly: isShownAlly,
  regard,

  dies: (battle, role) => unveil(battle, [role]),
  *afterDeath(battle, role, killer) {
    const camp = campLedBy(role);
    if (!camp || lastSideStanding(battle)) return;
    yield* offerSuccession(battle, role, camp);
    // An heir changes sides, which can decide the match: if only a demon guard and one forgotten
    // are alive, his consent leaves a single side, and neither revenge nor spoils may follow.
    if (lastSideStanding(battle)) return;
    beginRevenge(battle, role, camp);
    // A king may die without a killer, or the killer may be dead by now; then nobody allots
    // anything.
    if (killer && !killer.isDead) yield* allotSpoils(battle, killer);
  },
  ends: (battle) => unveil(battle, battle.roles),
};

function unveil(battle: Battle, roles: Role[]) {
  for (const role of roles) if (!role.isFigureShown) showFigure(battle, role);
}

/** The forgotten are asked in turn, people before robots, until one takes the fallen king's place. */
function* offerSuccession(battle: Battle, king: Role, camp: Camp): Flow {
  const heirs = battle.others(king).filter(({ figure }) => figure === FIGURE.forgotten);
  // The filter has made a new array, so sorting leaves the battle's own order alone. The sort is
  // stable: within people and within robots the order stays.
  for (const role of heirs.sort((a, b) => Number(b.isPerson) - Number(a.isPerson))) {
    if (!(yield* askToInherit(battle, role, camp))) continue;
    // `firstFigure` keeps the old value, by which `figuresHiddenFrom` strikes him off the count as
    // one of the forgotten.
    role.figure = role.side = camp.king;
    role.spellIds.push(camp.spellId);
    tellUse(battle, role, SPELL.inherit, [role]);
    showFigure(battle, role);
    battle.tell({ name: 'CNotifyAddSpell', fields: { role_id: role.id, spells: [{ spell_id: camp.spellId }] } });
    // The first to accept ends the search. If all decline, the camp goes on without a king.
    return refresh(battle);
  }
}

/** So that the question gives nobody away, each sees the time run for all others whose figures are hidden. */
function* askToInherit(battle: Battle, role: Role, camp: Camp): Flow<boolean> {
  // Fixed before the question, so that the very same roles have their time bars removed
  // afterwards.
  const hidden = battle.livingFrom(battle.first).filter((one) => !one.isFigureShown);
  const guards = battle.roles.filter(({ figure }) => figure === camp.guard);
  // The dead show their figures, so anybody can count the guards who are left.
  const isWorthIt = guards.some((guard) => !guard.isDead);
  const isTaken = yield* ask(battle, role, {
    isSecret: true,
    // The message depends on its receiver: with 103 to 106 hidden and 103 asked, 104 sees 103, 105
    // and 106. Only the one asked finds himself in the list.
    say: (wait_time, receiver) => ({
      name: 'CAskOperate',
      fields: {
        wait_role: hidden.filter((one) => one !== receiver || one === role).map((one) => one.id),
        wait_data: { wait_time },
        opt_type: OperateType.SPELL,
        spell_id: SPELL.inherit,
        datas: [camp.king],
        can_cancel: true,
      },
    }),
    // Declining gives false, as does silence, and the next of the forgotten is asked.
    read: (move) => !isCancel(move) && !!operated(move),
    silent: () => false,
    // A robot accepts only if the camp has a living guard. That count is open to all, so his
    // answer uses no secret.
    robot: () => (isWorthIt ? operate(role, []) : cancel(role)),
  });
  battle.tell({ name: 'CNotifyRemoveTimeBar', fields: { role_id: hidden.map((one) => one.id) } });
  return isTaken;
}

const revengeNotice = (figure: number): Said => ({
  name: 'CNotifyOperateResult',
  fields: { opt_type: ResultType.REVENGE, revenge_data: { figure } },
});

/** The mark of revenge is drawn by its bearer's figure, so that is shown first. */
function beginRevenge(battle: Battle, king: Role, { guard }: Camp) {
  // Guards who bear the mark from an earlier king's death are left out, so it isn't given twice.
  const avengers = battle.others(king).filter((role) => role.figure === guard && !role.buff(BUFF.revenge));
  if (!avengers.length) return;
  unveil(battle, avengers);
  battle.tell(revengeNotice(guard));
  for (const role of avengers)
    addBuff(battle, role, { buffId: BUFF.revenge, caster: king, spellId: SPELL.inherit, stack: 1 });
  // Once for all avengers, after the last mark is set.
  refresh(battle);
}
