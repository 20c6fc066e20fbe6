// What the clients know of a role: his tags, use counters and buffs.
import { logicmsg } from '#proto';
import type { Fields } from '../messages.ts';
import { heroConf, SPELL } from './conf.ts';
import { numberOf, type Source, sourcesOf } from './numbers.ts';
import { ROWS } from './rows/index.ts';
import type { NumberName } from './rows/vocabulary.ts';
import { type Battle, type Buff, type Counter, facesOf, type Role, type Said } from './state.ts';

const { RoleTag, CNotifyRoleBuffEffect_UpdateType: BuffUpdate, CNotifyRoleBuffEffect_Mark: BuffMark } = logicmsg;

type Tag = [logicmsg.RoleTag, Fields<logicmsg.RoleTagData>];

/** Hit points and the combo are left out: their changes have messages of their own. */
function tagsOf(battle: Battle, role: Role): Tag[] {
  const property = (name: NumberName) => ({
    prop_data: { value: numberOf(battle, role, name), baseValue: role.base[name] },
  });
  return [
    [RoleTag.ROLE_TAG_MAX_HP, { uValue: numberOf(battle, role, 'maxHp') }],
    [RoleTag.ROLE_TAG_ATTACK, property('attack')],
    [RoleTag.ROLE_TAG_STRENGTH, property('strength')],
    [RoleTag.ROLE_TAG_INTELLECT, property('intellect')],
    [RoleTag.ROLE_TAG_SPEED, property('speed')],
    [RoleTag.ROLE_TAG_HAND_LIMIT, property('handLimit')],
    [RoleTag.ROLE_TAG_DYING_STATUS, { bValue: role.isDying }],
  ];
}

/** What must follow a role's hero, since setting that resets his spells and numbers. */
export function heroStatus(battle: Battle, role: Role): Said[] {
  const tags: Tag[] = [[RoleTag.ROLE_TAG_HP, { iValue: role.hp }], ...tagsOf(battle, role)];
  const { design, heroId = 0 } = role.choice ?? {};
  // The client gives each hero the spells of his row.
  const lost: Said = {
    name: 'CNotifyRemoveSpell',
    fields: { role_id: role.id, spell_ids: heroConf(heroId).SpellIds },
  };
  return [
    ...(design ? [lost] : []),
    { name: 'CNotifySetSpell', fields: { role_id: role.id, spells: role.spellIds.map((spell_id) => ({ spell_id })) } },
    { name: 'CNotifyUpdateRoleTags', fields: { role_id: role.id, value: Object.fromEntries(tags) } },
  ];
}

export function tellHeroStatus(battle: Battle, role: Role) {
  for (const said of heroStatus(battle, role)) battle.tell(said);
  for (const [tag, data] of tagsOf(battle, role)) role.toldTags.set(tag, JSON.stringify(data));
}

export function comboTag({ id, combo }: Role): Said {
  const combo_data = combo?.isOpen
    ? { is_open: true, can_combo: true, card_num: combo.number, cards: facesOf(combo.cards) }
    : {};
  return {
    name: 'CNotifyUpdateRoleTag',
    fields: { role_id: id, tag: RoleTag.ROLE_TAG_COMBO_DATA, data: { combo_data } },
  };
}

export function buffNotice(role: Role, buff: Buff, type = BuffUpdate.UPDATE): Said {
  const { id, buffId, caster, spellId, stack, turns } = buff;
  const fields = { id, buff_id: buffId, type, role_id: role.id, caster_id: caster.id, from_spell_id: spellId, stack };
  return {
    name: 'CNotifyRoleBuffEffect',
    fields: turns ? { ...fields, duration: turns, mark: 1 << BuffMark.MARK_DURATION } : fields,
  };
}

/** A role has each kind once: a second adds its stack to the first. */
export function addBuff(battle: Battle, role: Role, added: Omit<Buff, 'id'>) {
  const buff = role.buff(added.buffId) ?? { ...added, id: ++battle.buffsMade, stack: 0 };
  if (!role.buffs.includes(buff)) role.buffs.push(buff);
  buff.caster = added.caster;
  if (added.turns) buff.turns = Math.max(added.turns, buff.turns ?? 0);
  buff.stack += added.stack;
  battle.tell(buffNotice(role, buff));
}

export function removeBuff(battle: Battle, role: Role, buff: Buff) {
  role.buffs = role.buffs.filter((other) => other !== buff);
  battle.tell(buffNotice(role, buff, BuffUpdate.REMOVE));
}

/** Gives and takes the buffs that come with a spell; that of a piece with a lifetime shows the turns left. */
function bindBuffs(battle: Battle, role: Role, sources: Source[]) {
  for (const buff of role.buffs)
    if (buff.isBound && !sources.some(({ row }) => row.buff === buff.buffId)) removeBuff(battle, role, buff);
  for (const { row, spellId } of sources) {
    if (!row.buff) continue;
    const had = role.buff(row.buff)?.stack;
    const stack = row.limit?.lifetime ? row.limit.lifetime - role.usesOf(spellId).age : (had ?? 0);
    if (stack !== had)
      addBuff(battle, role, { buffId: row.buff, caster: role, spellId, stack: stack - (had ?? 0), isBound: true });
  }
}

function counterOf(role: Role, { spellId, row }: Source): Counter | undefined {
  if (!row.limit) return;
  const { turn, game, lifetime } = row.limit;
  const uses = role.usesOf(spellId);
  return {
    spell_id: spellId,
    waitTurn: uses.cooldown,
    // The prompt that tells a first use from later ones takes a total of 1 for "not used yet".
    total_used_times: uses.game && uses.game + 1,
    ...(turn && { has_use_times_limit: true, max_use_times: turn, used_times: uses.turn }),
    ...(game && { has_use_times_limit_in_game: true, max_used_times_in_game: game, used_times_in_game: uses.game }),
    ...(lifetime && { equip_has_max_turn: true, equip_left_turn: lifetime - uses.age }),
  };
}

function tellCounter(battle: Battle, role: Role, counter: Counter) {
  const { spell_id = 0 } = counter;
  const fields = { role_id: role.id, ...counter };
  if (JSON.stringify(fields) === JSON.stringify(role.toldCounters.get(spell_id))) return;
  role.toldCounters.set(spell_id, fields);
  battle.tell({ name: 'CNotifyUpdateSpellData', fields });
}

/** Greys, for every role, each spell at the table that has no row. */
export function tellLocks(battle: Battle) {
  const cards = battle.roles
    .flatMap((role) => role.zones)
    .concat(battle.sharedZones)
    .flatMap((zone) => zone.cards);
  for (const role of battle.roles)
    for (const spell_id of [...role.spellIds, ...cards.map((card) => card.spellId)])
      if (!ROWS[spell_id])
        tellCounter(battle, role, { spell_id, has_use_times_limit_in_game: true, max_used_times_in_game: 0 });
}

/** Tells whatever has changed about the roles since they were last told. */
export function refresh(battle: Battle) {
  for (const role of battle.roles) {
    const sources = sourcesOf(battle, role).filter((source) => !source.buff);
    if (!role.isDead) bindBuffs(battle, role, sources);
    for (const [tag, data] of tagsOf(battle, role)) {
      if (role.toldTags.get(tag) === JSON.stringify(data)) continue;
      role.toldTags.set(tag, JSON.stringify(data));
      battle.tell({ name: 'CNotifyUpdateRoleTag', fields: { role_id: role.id, tag, data } });
    }
    const max_use_times = numberOf(battle, role, 'attacks');
    tellCounter(battle, role, {
      spell_id: SPELL.attack,
      has_use_times_limit: true,
      max_use_times,
      used_times: role.attacksMade,
    });
    for (const counter of sources.map((source) => counterOf(role, source)))
      if (counter) tellCounter(battle, role, counter);
  }
}
