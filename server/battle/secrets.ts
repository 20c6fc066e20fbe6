// For tests: finds in what was told whatever its receiver may not know. It asks the rules nothing about that.
import { gameconf, logicmsg } from '#proto';
import { rows } from '../tables.ts';
import type { Told } from './match.ts';
import { type Battle, idsOf, type Role, type Zone } from './state.ts';

const { CZTPile, CZTBuild, CZTHand } = gameconf.CardZoneType;
const { GRT2v2, GRTZhuShenZhengBa } = gameconf.GameRuleType;
const KINGS = [1, 3];
const REVENGE = 67;
const PEEK = 100091;

const ruleOf = ({ options }: Battle) => rows('mode', 'ModeConf').find((row) => row.ModeId === options.modeId)?.RuleType;

/**
 * A hand is open to its owner and, in 2v2, to his partner: seats 1 and 2 both pass `seat <= 2`,
 * seats 3 and 4 both fail it, so equal answers mean the same side. A build pile is hidden even
 * from its owner, unless he is a boss. An id that matches no zone counts as open.
 */
function isHiddenFrom(battle: Battle, viewer: Role, zoneId = 0): boolean {
  const zones: Zone[] = [...battle.sharedZones, ...battle.roles.flatMap((role) => role.zones)];
  const { type, owner } = zones.find((zone) => zone.id === zoneId) ?? {};
  if (type !== CZTHand || !owner) return type === CZTPile || (type === CZTBuild && !owner?.isBoss);
  return owner !== viewer && !(ruleOf(battle) === GRT2v2 && owner.seat <= 2 === viewer.seat <= 2);
}

/**
 * Recognises a card by an `id` directly before `template_id`, the order in which `makeCard` builds
 * a face. If that order changed, no card would be found here and the checks that rest on this
 * would pass everything.
 */
const cardsIn = (fields: unknown) =>
  [...JSON.stringify(fields).matchAll(/"id":(\d+),"template_id"/g)].map(([, id]) => Number(id));

const { ROLE_TAG_HAND_LIMIT, ROLE_TAG_COMBO_DATA, ROLE_TAG_LOST_HP, ROLE_TAG_DYING_STATUS } = logicmsg.RoleTag;
/**
 * Tags arrive as numbers or as object keys, which are strings, hence the conversion. A tag outside
 * this short list counts as secret, so a new one must be added here if all may hear it.
 */
const isSecretTag = (tag: unknown) =>
  ![ROLE_TAG_HAND_LIMIT, ROLE_TAG_COMBO_DATA, ROLE_TAG_LOST_HP, ROLE_TAG_DYING_STATUS].includes(Number(tag));

/** Whether a message tells of a role's hero more than the hit points that he has lost. */
function tellsHeroOf(role: Role, { name, fields }: Told): boolean {
  const text = JSON.stringify(fields);
  // The `\b` after the id keeps role 10 from being found in a message about role 101.
  if (!new RegExp(`"(id|role_id|src_role_id|wait_role_id|caster_id)":${role.id}\\b`).test(text)) return false;
  switch (name) {
    case 'CNotifySetHero':
      return !!(fields.hero_conf_id || fields.skin_id || fields.has_main_stats || fields.main_stats);
    case 'CNotifyUpdateRoleTags':
      return Object.keys(fields.value ?? {}).some(isSecretTag);
    case 'CNotifyUpdateRoleTag':
      return isSecretTag(fields.tag);
    case 'CNotifyUpdateHp':
      return fields.role_id === role.id && !fields.mark;
    case 'CNotifyRoleFigure':
      return true;
    // Somebody else, who has the same hero face up, may have cast it.
    case 'CNotifyRoleBuffEffect':
      return fields.caster_id === role.id && role.spellIds.includes(fields.from_spell_id ?? 0);
    default:
      // Searches the text, so the id of one of his spells counts in whatever field it stands.
      return role.spellIds.some((id) => text.includes(`${id}`));
  }
}

function isLeak(battle: Battle, viewer: Role, told: Told): boolean {
  const { name, fields } = told;
  if (battle.roles.some((role) => role.isFaceDown && role !== viewer && tellsHeroOf(role, told))) return true;
  const { duel } = battle;
  // Until the duel is shown, a role may hear of his own laid card but of nobody else's.
  const laid = duel.isShown ? [] : [...duel.laid].flatMap(([role, card]) => (role === viewer ? [] : card.face.id));
  if (laid.length && cardsIn(fields).some((id) => laid.includes(id))) return true;
  const isHidden = (zoneId?: number) => isHiddenFrom(battle, viewer, zoneId);
  switch (name) {
    case 'CNotifyMoveCard':
      // Only a card that is laid for a duel names its role.
      if (fields.data?.src_role_id) return fields.data.src_role_id !== viewer.id && !!fields.data.cards?.length;
      // Both ends must be hidden for a leak: a card that goes from the pile to another's hand may
      // not be named, but one that leaves this hand for an open zone may.
      return !!fields.data?.cards?.length && isHidden(fields.data.from_zone_id) && isHidden(fields.data.to_zone_id);
    case 'CNotifyCardZoneInfo':
      return !!fields.cards?.length && isHidden(fields.zone_id);
    case 'CAskChooseCard':
      return !!fields.datas?.some(({ cards, zone_id }) => cards?.length && isHidden(zone_id));
    case 'CAskOperate':
      return fields.spell_id === PEEK && !fields.wait_role?.includes(viewer.id) && !!fields.datas?.length;
    case 'CNotifyTriggerSpell':
      return fields.wait_role_id !== viewer.id && !!fields.datas?.some(({ targetIds }) => targetIds?.length);
    case 'CNotifyRoleFigure': {
      const role = battle.role(fields.role_id ?? 0);
      if (ruleOf(battle) !== GRTZhuShenZhengBa || !role || role === viewer || battle.outcome) return false;
      // In this mode another's figure may be told only if it is one of `KINGS`, or its role is
      // dead or carries the `REVENGE` buff. This reads the state of now, which is why the check
      // must follow the call at once.
      return !(KINGS.includes(role.figure) || role.isDead || role.buff(REVENGE));
    }
    default:
      return false;
  }
}

/** To be asked right after the call that told it. */
export const leaksIn = (battle: Battle, told: readonly Told[]): string[] =>
  told.flatMap((one) =>
    battle.roles
      .filter((viewer) => one.to.includes(viewer.id) && isLeak(battle, viewer, one))
      .map((viewer) => `${viewer.id} hears ${one.name} ${JSON.stringify(one.fields)}`),
  );

/** A resume tells only how things stand, so none of its messages may name a card that is hidden now. */
export function leaksInResume(battle: Battle, viewer: Role, told: readonly Told[]): string[] {
  const { duel, roles } = battle;
  const open = [...(duel.isShown ? duel.laid.values() : []), ...roles.flatMap((role) => role.combo?.cards ?? [])];
  const hands = roles.flatMap(({ hand }) => (isHiddenFrom(battle, viewer, hand.id) ? hand.cards : []));
  // Cards of a shown duel or of a combo are compared as objects and left out, as they may be named
  // even while they lie in a hidden hand.
  const secret = idsOf(hands.filter((card) => !open.includes(card)));
  const naming = told.filter(({ fields }) => cardsIn(fields).some((id) => secret.includes(id)));
  return [...leaksIn(battle, told), ...naming.map(({ name }) => `${viewer.id} resumes with a hidden card in ${name}`)];
}
