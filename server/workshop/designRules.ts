import type { gamedef } from '#proto';
import { isPayable } from '#src/data/workshop/designPoints.ts';
import { DESIGNED_SPELLS, workshopConf } from './designs.ts';

type Design = gamedef.UserWorkshopHeroDesignInfo;

/** By the code with which the design is refused. */
const FAULTS: { readonly [code: number]: (design: Design) => boolean } = {
  // No text speaks of attributes that are all 0.
  1001: ({ hero_base_data: numbers }) => !!numbers && !numbers.strength && !numbers.intellect && !numbers.speed,
  70007: ({ hero_base_data }) => !hero_base_data || !isPayable(hero_base_data, workshopConf()),
  70008: ({ hero_base_data }) => !hero_base_data?.atk,
  70009: ({ hero_base_data }) => !hero_base_data?.hp,
  70010: ({ spells }) => !spells.length || spells.length > DESIGNED_SPELLS.length,
  70011: ({ spells }) => spells.some(({ name }) => !name.trim()),
  70012: ({ spells }) => spells.some(({ name }) => name.length > workshopConf().HeroSpellNameMaxLength),
  70014: ({ spells }) => spells.some(({ intro }) => intro.length > workshopConf().HeroSpellIntroMaxLength),
  70016: ({ spells }) =>
    spells.some(({ client_spell_type }) => !workshopConf().HeroSpellTypes?.includes(client_spell_type)),
};

/** The code of what is wrong with a design. What its spells do is known to the clients only. */
export function faultOf(design: Design): number | undefined {
  const fault = Object.entries(FAULTS).find(([, isFound]) => isFound(design));
  return fault && Number(fault[0]);
}
