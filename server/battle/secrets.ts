// For tests: finds in what was told whatever its receiver may not know. It asks the rules nothing about that.
import { gameconf } from '#proto';
import { rows } from '../tables.ts';
import type { Told } from './match.ts';
import type { Referee } from './referee.ts';
import { type Battle, idsOf, type Role, type Zone } from './state.ts';

const { CZTPile, CZTBuild, CZTHand } = gameconf.CardZoneType;
const { GRT2v2, GRTZhuShenZhengBa } = gameconf.GameRuleType;
const KINGS = [1, 3];
const REVENGE = 67;

const ruleOf = ({ options }: Battle) => rows('mode', 'ModeConf').find((row) => row.ModeId === options.modeId)?.RuleType;

function isHiddenFrom(battle: Battle, viewer: Role, zoneId = 0): boolean {
  const zones: Zone[] = [...battle.sharedZones, ...battle.roles.flatMap((role) => role.zones)];
  const { type, owner } = zones.find((zone) => zone.id === zoneId) ?? {};
  if (type !== CZTHand || !owner) return type === CZTPile || type === CZTBuild;
  return owner !== viewer && !(ruleOf(battle) === GRT2v2 && owner.seat <= 2 === viewer.seat <= 2);
}

const cardsIn = (fields: unknown) =>
  [...JSON.stringify(fields).matchAll(/"id":(\d+),"template_id"/g)].map(([, id]) => Number(id));

function isLeak(battle: Battle, viewer: Role, { name, fields }: Told): boolean {
  const { duel } = battle;
  const laid = duel.isShown ? [] : [...duel.laid].flatMap(([role, card]) => (role === viewer ? [] : card.face.id));
  if (laid.length && cardsIn(fields).some((id) => laid.includes(id))) return true;
  const isHidden = (zoneId?: number) => isHiddenFrom(battle, viewer, zoneId);
  switch (name) {
    case 'CNotifyMoveCard':
      // Only a card that is laid for a duel names its role.
      if (fields.data?.src_role_id) return fields.data.src_role_id !== viewer.id && !!fields.data.cards?.length;
      return !!fields.data?.cards?.length && isHidden(fields.data.from_zone_id) && isHidden(fields.data.to_zone_id);
    case 'CNotifyCardZoneInfo':
      return !!fields.cards?.length && isHidden(fields.zone_id);
    case 'CAskChooseCard':
      return !!fields.datas?.some(({ cards, zone_id }) => cards?.length && isHidden(zone_id));
    case 'CNotifyTriggerSpell':
      return fields.wait_role_id !== viewer.id && !!fields.datas?.some(({ targetIds }) => targetIds?.length);
    case 'CNotifyRoleFigure': {
      const role = battle.role(fields.role_id ?? 0);
      if (ruleOf(battle) !== GRTZhuShenZhengBa || !role || role === viewer || battle.outcome) return false;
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
export function leaksInResume(match: Referee, viewer: Role): string[] {
  const { battle } = match;
  const { duel, roles } = battle;
  const open = [...(duel.isShown ? duel.laid.values() : []), ...roles.flatMap((role) => role.combo?.cards ?? [])];
  const hands = roles.flatMap(({ hand }) => (isHiddenFrom(battle, viewer, hand.id) ? hand.cards : []));
  const secret = idsOf(hands.filter((card) => !open.includes(card)));
  const told = match.resume(viewer.id);
  const naming = told.filter(({ fields }) => cardsIn(fields).some((id) => secret.includes(id)));
  return [...leaksIn(battle, told), ...naming.map(({ name }) => `${viewer.id} resumes with a hidden card in ${name}`)];
}
