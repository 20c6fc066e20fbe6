import type { gamedef } from '#proto';
import { DESIGNED_SPELLS, workshopConf } from './designs.ts';

type Design = gamedef.UserWorkshopHeroDesignInfo;

/** By the code with which the design is refused. */
const FAULTS: { readonly [code: number]: (design: Design) => boolean } = {
  70007: ({ hero_base_data }) => !isPayable(hero_base_data),
  70008: ({ hero_base_data }) => !hero_base_data?.atk,
  70009: ({ hero_base_data }) => !hero_base_data?.hp,
  70010: ({ spells }) => !spells.length || spells.length > DESIGNED_SPELLS.length,
  70011: ({ spells }) => spells.some(({ name }) => !name.trim()),
  70012: ({ spells }) => spells.some(({ name }) => name.length > workshopConf().HeroSpellNameMaxLength),
  70014: ({ spells }) => spells.some(({ intro }) => intro.length > workshopConf().HeroSpellIntroMaxLength),
  70016: ({ spells }) =>
    spells.some(({ client_spell_type }) => !workshopConf().HeroSpellTypes?.includes(client_spell_type)),
};

/** Whether the points are enough, of which the three attributes may take only a part. */
function isPayable(numbers: gamedef.WorkshopHeroBaseData | undefined): boolean {
  if (!numbers) return false;
  const conf = workshopConf();
  const attributes =
    numbers.strength * conf.StrengthPointRequest +
    numbers.intellect * conf.IntellectPointRequest +
    numbers.speed * conf.SpeedPointRequest;
  const rest = numbers.atk * conf.AtkPointRequest + numbers.hp * conf.HpPointRequest;
  return attributes <= conf.AttriMaxPoint && attributes + rest <= conf.TotalPoint;
}

/** The code of what is wrong with a design. What its spells do is known to the clients only. */
export function faultOf(design: Design): number | undefined {
  const fault = Object.entries(FAULTS).find(([, isFound]) => isFound(design));
  return fault && Number(fault[0]);
}
