import { log } from '#engine';
import { client, gamedef } from '#proto';
import { WorkShopSpellType } from '#src/shell/gameEnum.ts';
import { WorkShopConfMgr } from '../config/workShopConfMgr.ts';
import { hasNeededNumbers } from './designPoints.ts';

export type Design = gamedef.UserWorkshopHeroDesignInfo;
/** A part that isn't there is absent from `ecaData`; a parameter whose value is 0 isn't chosen. */
export type LocalSpell = {
  name: string;
  intro: string;
  client_spell_type: WorkShopSpellType;
  ecaData: client.WorkShopECAData;
};
/** A design as the editor changes it, its spells decoded. */
export type LocalDesign = { hero_base_data: gamedef.WorkshopHeroBaseData; spells: LocalSpell[] };

export const newDesign = (hero_id: number): LocalDesign => ({
  hero_base_data: gamedef.WorkshopHeroBaseData.create({ hero_id }),
  spells: [],
});

export const newSpell = (): LocalSpell => ({
  name: '',
  intro: '',
  client_spell_type: WorkShopSpellType.Active,
  ecaData: client.WorkShopECAData.create(),
});

/** The player himself uses these; all others wait for an event. */
export const needsNoEvent = (type: WorkShopSpellType) =>
  type === WorkShopSpellType.Active || type === WorkShopSpellType.ActiveLimit;

const partsOf = ({ ecaData }: LocalSpell) =>
  [ecaData.event, ecaData.condition, ecaData.action, ecaData.child_action].filter((part) => !!part);

/** What isn't chosen yet in its sentence. */
export const openParametersOf = (spell: LocalSpell) =>
  partsOf(spell).flatMap(({ params }) => params.filter(({ value }) => !value));

/** What a spell may still lack, in the order in which the editor asks for it. */
export type Lack = 'name' | 'event' | 'condition' | 'action' | 'value';
export function lacksOf(spell: LocalSpell): Lack[] {
  const { event, condition, action } = spell.ecaData;
  const has: Record<Lack, boolean> = {
    name: !!spell.name,
    event: !!event || needsNoEvent(spell.client_spell_type),
    condition: !!condition,
    action: !!action,
    value: !openParametersOf(spell).length,
  };
  return (Object.keys(has) as Lack[]).filter((lack) => !has[lack]);
}

/** Whether its sentence is finished; its name doesn't matter. */
export const spellIsComplete = (spell: LocalSpell): boolean => lacksOf(spell).every((lack) => lack === 'name');

export const designIsComplete = ({ hero_base_data: numbers, spells }: LocalDesign): boolean =>
  hasNeededNumbers(numbers) && !!spells.length && spells.every((spell) => !lacksOf(spell).length);

export const spellDescOf = (spell: LocalSpell): string =>
  partsOf(spell)
    .map((part) => WorkShopConfMgr.getEcaDesc(part, true))
    .join('');

const isBegun = ({ hero_base_data: { atk, hp, strength, intellect, speed, main_stats }, spells }: LocalDesign) =>
  !!(spells.length || atk || hp || strength || intellect || speed || main_stats);

/**
 * Brings a design as the server holds it into the editor. Spells that only the editor has stay; so does all that is still
 * being designed, as it goes out only when it is finished.
 */
export function takeOver(local: LocalDesign, design: Design) {
  if (design.status === gamedef.UserWorkshopHeroDesignInfo_Status.STATUS_DESIGN && isBegun(local)) return;
  Object.assign(local.hero_base_data, design.hero_base_data);
  for (const [i, { name, intro, client_spell_type, eca_data }] of design.spells.entries()) {
    const ecaData = eca_data ? decodeSpell(eca_data) : local.spells[i]?.ecaData;
    local.spells[i] = { name, intro, client_spell_type, ecaData: ecaData ?? client.WorkShopECAData.create() };
  }
}

function decodeSpell(bytes: Uint8Array): client.WorkShopECAData {
  try {
    return client.WorkShopECAData.decode(bytes);
  } catch (error) {
    log.warn(`a designed spell can't be read, and has no parts now: ${error}`);
    return client.WorkShopECAData.create();
  }
}

/** A design as the server takes it. */
export const encodeDesign = ({ hero_base_data, spells }: LocalDesign): Design =>
  gamedef.UserWorkshopHeroDesignInfo.create({
    hero_base_data,
    spells: spells.map(({ ecaData, ...spell }) => ({
      ...spell,
      eca_data: client.WorkShopECAData.encode(ecaData).finish(),
    })),
  });
