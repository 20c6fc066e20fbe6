// Four forces whose heroes begin face down, and a boss who belongs to none of them.
import { gameconf, logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import { rows } from '../../tables.ts';
import { heroConf, REFUSED, SPELL, spellConf } from '../conf.ts';
import { concealHeroes, reveal, turnFaceUp } from '../faceDown.ts';
import type { Seat } from '../match.ts';
import { zoneInfo } from '../moves.ts';
import { lostHpOf } from '../numbers.ts';
import { ask, type Flow, isCancel } from '../questions.ts';
import { cancel, faceUp, prepare } from '../requests.ts';
import { asInTable, fillBuildPile } from '../setup.ts';
import type { Battle, Role, Said } from '../state.ts';
import type { Mode, Regard, Seating } from './mode.ts';

const FORCES = [1, 2, 3, 4];
/** How likely a robot is to turn face up in a turn: at first, and the more for each round and lost hit point. */
const BOLDNESS = { first: 0.05, round: 0.15, lostHp: 0.1 };

export const faction: Mode = {
  seat: dealForces,
  first: (battle) => battle.pick(battle.roles.filter((role) => !role.isBoss)),
  offers: (role, heroId) => heroConf(heroId).Force === role.side,
  isPickSecret: true,
  // A setup or a debug command may name a hero of another force.
  heroSet(_, role) {
    if (role.choice && !role.isBoss) role.side = heroConf(role.choice.heroId).Force ?? role.id;
  },

  tableNotices: () => [],
  resumeNotices: (_, viewer) => (viewer.preparedSpellIds.size ? [preparedNotice(viewer)] : []),
  conceal: concealHeroes,
  isKnownAlly: (self, other) => !self.isFaceDown && !other.isFaceDown && self.side === other.side,
  regard,

  *turnBegins(battle, role) {
    if (role.isBoss) renewBuildPile(battle, role);
    else if (role.isFaceDown && (yield* askToFaceUp(battle, role))) yield* turnFaceUp(battle, role);
  },
  request(battle, role, move) {
    if (move.name === 'CReqPreviewSpell') prepareSpell(battle, role, move.fields);
    return move.name === 'CReqPreviewSpell';
  },
  ends(battle) {
    for (const role of battle.roles) reveal(battle, role);
  },
};

/** The forces are as level as the number of players allows. The boss has the last seat. */
function dealForces({ seats, shuffled }: Seating): Seat[] {
  const order = shuffled(FORCES);
  const forces = shuffled(seats.map((_, i) => order[i % order.length]));
  const [{ HeroId }] = shuffled(rows('mode', 'FactionBattleConf')[0].Boss ?? []);
  return [
    ...seats.map((seat, i) => ({ ...seat, side: forces[i], isFaceDown: true })),
    { seat: seats.length + 1, userId: 0, isBoss: true, choice: asInTable(HeroId) },
  ];
}

/** A stranger may be of the own force: a robot spares him in the first round, and while he knows of a foe. */
function regard(battle: Battle, self: Role, other: Role): Regard {
  if (self.isBoss) return 'foe';
  if (other.isBoss) return 'neither';
  if (!other.isFaceDown) return other.side === self.side ? 'friend' : 'foe';
  if ((other.harmDone.get(self) ?? 0) > 0) return 'foe';
  const knowsFoe = battle.others(self).some((role) => !role.isFaceDown && !role.isBoss && role.side !== self.side);
  return knowsFoe || battle.round <= 1 ? 'neither' : 'foe';
}

/** A boss never runs out of build cards for long. All see which he has, so their order must not tell anything. */
function renewBuildPile(battle: Battle, boss: Role) {
  const { buildPile } = boss;
  if (!buildPile.cards.length) {
    fillBuildPile(battle, boss);
    battle.tell(zoneInfo(buildPile, true));
  }
  buildPile.cards = battle.shuffled(buildPile.cards);
}

const triggerSpellsOf = (role: Role) =>
  role.spellIds.filter((id) => spellConf(id).Tags?.includes(gameconf.SpellTagType.SpellTagTrigger));

const preparedNotice = ({ id, preparedSpellIds }: Role): Said => ({
  name: 'CNotifyPreviewSpell',
  fields: { role_id: id, spell_ids: [...preparedSpellIds] },
});

/** Only a prepared spell is offered to a hero who lies face down: the wait for his answer tells the others something. */
function prepareSpell(battle: Battle, role: Role, { spell_id, is_cancel }: logicmsg.CReqPreviewSpell) {
  if (!triggerSpellsOf(role).includes(spell_id)) refuse(REFUSED.noSuchSpell);
  // His client may have yet to show that he was turned up.
  if (!role.isFaceDown) return;
  if (is_cancel) {
    role.preparedSpellIds.delete(spell_id);
    battle.tell({ name: 'CNotifyRemovePreviewSpell', fields: { role_id: role.id, spell_ids: [spell_id] } }, [role]);
  } else {
    role.preparedSpellIds.add(spell_id);
    battle.tell(preparedNotice(role), [role]);
  }
}

function askToFaceUp(battle: Battle, role: Role): Flow<boolean> {
  return ask(battle, role, {
    say: (wait_time) => ({
      name: 'CAskOperate',
      fields: {
        wait_role: [role.id],
        wait_data: { wait_time },
        opt_type: logicmsg.CAskOperate_OperateType.SPELL,
        spell_id: SPELL.askFaceUp,
        can_cancel: true,
      },
    }),
    read: (move) => move.name === 'CReqFaceUpHero' || (!isCancel(move) && refuse(REFUSED.wrongPhase)),
    silent: () => false,
    robot() {
      const unprepared = triggerSpellsOf(role).find((id) => !role.preparedSpellIds.has(id));
      if (unprepared) return prepare(role, unprepared);
      const chance = BOLDNESS.first + BOLDNESS.round * battle.round + BOLDNESS.lostHp * lostHpOf(battle, role);
      return battle.options.random() < chance ? faceUp(role) : cancel(role);
    },
  });
}
