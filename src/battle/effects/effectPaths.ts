/**
 * Gathers the asset paths of the battle effects and builds those that depend on a template. Prefab
 * paths are used as they stand, whereas skeleton paths leave out their root, so one kind can't be
 * passed where the other is expected. Entries that end in a slash or an underscore are only
 * beginnings, which a helper or a caller completes with a name or a number.
 */
const BATTLE = 'resruntime/animate/battle';

export const prefabPaths = {
  path_magicball: `${BATTLE}/magicball/magic_ball`,
  path_arcaneball: `${BATTLE}/arcaneball/arcaneball`,
  path_fireball: `${BATTLE}/fireball/fireball`,
  path_streakhand: `${BATTLE}/hand_streak/hand_streak`,
  path_blackfire: `${BATTLE}/blackfireball/blackfireball`,
  path_normalLine: `${BATTLE}/attackline/attackline`,
  path_blood_add: `${BATTLE}/blood_add/blood_add`,
  path_blood_add2: `${BATTLE}/blood_add2/blood_add2`,
  path_shuxing_add: `${BATTLE}/shuxing_add/shuxing_add`,
  path_shuxing_reduce: `${BATTLE}/shuxing_reduce/shuxing_reduce`,
  path_equipspell: `${BATTLE}/equip_quailty/equip_quailty`,
  path_equipspell_self: `${BATTLE}/equip_quailty/myequip_quailty`,
  path_AttributeConver: 'resruntime/animate/UI/shuxingzhuanhua/shuxingzhuanhua',
  path_hurtnum: 'battle/animate/hit_num/hit_number',
  path_bossborn: `${BATTLE}/boss/boss`,
} as const;

/** Below "resruntime/animate/". */
export const skeletonPaths = {
  path_magichit: 'battle/magic_hit/magic_hit',
  path_spell: 'battle/skill_common/skill_common',
  path_physicalhit: 'battle/slash/slash',
  path_born: 'battle/hero_born/hero_born',
  path_buildcard: 'battle/buildcard_common/',
  path_changeFigure: 'battle/revenge/shenfenzhuanhuan/shenfenzhuanhuan',
  path_revenge: 'battle/revenge/',
  path_spiritSpell: 'battle/herospirit_spell/herospirit_spell',
  path_usecard: 'battle/card/card_',
  path_juexingSpell: 'battle/sxjx/sxjx',
} as const;

/** Most effects lie in a folder of their own name. */
export const inOwnFolder = (parent: string, name: string) => `${parent}${name}/${name}`;

/**
 * Template 37 gives `battle/card/card_37/card_37`. Callers append endings such as `_trail` or
 * `_effected` to reach the other skeletons of the same card.
 */
export const cardSkeleton = (template: number) => `${skeletonPaths.path_usecard}${template}/card_${template}`;
export const equipSkeleton = (template: number) => `${cardSkeleton(template)}_equiped`;
/**
 * Names a prefab, so the root that the skeleton path leaves out is put back here.
 */
export const trailPrefab = (template: number) => `resruntime/animate/${cardSkeleton(template)}`;
