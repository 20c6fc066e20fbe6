// Heroes who lie face down: their spells rest, and the others know only the hit points that they have lost.
import { logicmsg } from '#proto';
import { SPELL } from './conf.ts';
import { lostHpOf, numberOf } from './numbers.ts';
import type { Flow } from './questions.ts';
import { heroNotice } from './setup.ts';
import type { Battle, Role, Said } from './state.ts';
import { refresh, tellHeroStatus } from './status.ts';
import { tellUse, trigger } from './triggers.ts';

const { RoleTag, CNotifyUpdateHp_Mark: HpMark } = logicmsg;

/** The tags that are the same whichever hero lies there. */
const OPEN_TAGS: readonly number[] = [
  RoleTag.ROLE_TAG_HAND_LIMIT,
  RoleTag.ROLE_TAG_COMBO_DATA,
  RoleTag.ROLE_TAG_DYING_STATUS,
];

/** Tells all his hero, and then all that setting a hero wipes in a client. */
export function reveal(battle: Battle, role: Role) {
  if (!role.isFaceDown || !role.choice) return;
  role.isFaceDown = false;
  role.preparedSpellIds.clear();
  // A spell that lowers his maximum counts from now on.
  role.hp = Math.min(role.hp, numberOf(battle, role, 'maxHp'));
  battle.tell(heroNotice(role, role.choice));
  tellHeroStatus(battle, role);
  for (const [spellId, fields] of role.toldCounters)
    if (role.spellIds.includes(spellId)) battle.tell({ name: 'CNotifyUpdateSpellData', fields });
  refresh(battle);
}

/** For his spells the battle begins now. */
export function* turnFaceUp(battle: Battle, role: Role): Flow {
  if (!role.isFaceDown) return;
  // Before the hero, so that the log names the seat by which it has known him.
  tellUse(battle, role, SPELL.faceUp, [role]);
  reveal(battle, role);
  yield* trigger('battleStart', { battle, self: role, target: role }, ({ card, buff }) => !card && !buff);
}

/** What a viewer may hear of a message. */
export function concealHeroes(battle: Battle, said: Said, viewer: Role): Said[] {
  const role = battle.role(subjectOf(said) ?? 0);
  return role?.isFaceDown && role !== viewer ? concealed(battle, said, role) : [said];
}

function subjectOf(said: Said): number | undefined {
  if (said.name === 'CNotifySetHero') return said.fields.id;
  if (said.name === 'CNotifyTriggerSpell') return said.fields.wait_role_id;
  return 'role_id' in said.fields && typeof said.fields.role_id === 'number' ? said.fields.role_id : undefined;
}

function concealed(battle: Battle, said: Said, role: Role): Said[] {
  const isOpen = ({ spell_id = 0 }: { spell_id?: number }) => !role.spellIds.includes(spell_id);
  const lost = () => ({ uValue: lostHpOf(battle, role) });
  switch (said.name) {
    case 'CNotifySetHero':
      return [{ name: said.name, fields: { id: role.id, is_face_down: true } }];
    case 'CNotifySetSpell':
    case 'CNotifyRemoveSpell':
      return [];
    case 'CNotifyUpdateSpellData':
      return isOpen(said.fields) ? [said] : [];
    case 'CNotifyTriggerSpell':
      return [{ name: said.name, fields: { ...said.fields, datas: said.fields.datas?.filter(isOpen) } }];
    case 'CNotifyUpdateHp':
      return [{ name: said.name, fields: { ...said.fields, cur_hp: lost().uValue, mark: HpMark.MARK_LOST_HP } }];
    case 'CNotifyUpdateRoleTags': {
      const open = Object.entries(said.fields.value ?? {}).filter(([tag]) => OPEN_TAGS.includes(Number(tag)));
      const value = { ...Object.fromEntries(open), [RoleTag.ROLE_TAG_LOST_HP]: lost() };
      return [{ name: said.name, fields: { role_id: role.id, value } }];
    }
    case 'CNotifyUpdateRoleTag':
      if (said.fields.tag === RoleTag.ROLE_TAG_MAX_HP)
        return [{ name: said.name, fields: { role_id: role.id, tag: RoleTag.ROLE_TAG_LOST_HP, data: lost() } }];
      return OPEN_TAGS.includes(said.fields.tag ?? 0) ? [said] : [];
    default:
      return [said];
  }
}
