/*
 * Lets an account try out a published design in a battle against robots. prepareTrial makes its
 * checks first, then builds the hero from the design's numbers and a deck, and hands back a
 * function. The battle begins only when the caller runs that function, so a refusal leaves nothing
 * half begun.
 */
import type { gamedef } from '#proto';
import type { Account } from '../account.ts';
import { asOwned } from '../battle/hosting/heroOffer.ts';
import { seatWithRobots } from '../battle/hosting/wayIn.ts';
import type { HeroChoice } from '../battle/match.ts';
import { fullDeckSize, randomDeck } from '../decks.ts';
import { refuse } from '../feature.ts';
import { checkAdmission, modeOf } from '../gathering/admission.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { designOf, workshopConf } from './designs.ts';

const NO_DESIGN = 70005;
const NOT_PLAYABLE = 70029;

/** Checks a wish to play a published design against robots, and answers what begins the battle. */
export function prepareTrial(world: World, account: Account, designId: number, modeId: number): () => void {
  // refuse doesn't return, so from here on the design is there, and after the next check its
  // numbers are too.
  const design = designOf(world, designId) ?? refuse(NO_DESIGN);
  if (!design.hero_base_data || !workshopConf().HeroTrialMode?.includes(modeId)) refuse(NOT_PLAYABLE);
  checkAdmission(account, modeOf(modeId));
  const hero = designedHero(world, account, design.hero_base_data, design.spell_ids);
  return () => void seatWithRobots(world, account, modeId, { hero });
}

/** With the cards of the common deck, if that is full. */
function designedHero(
  world: World,
  account: Account,
  { hero_id: heroId, hp, atk: attack, main_stats: mainStat, strength, intellect, speed }: gamedef.WorkshopHeroBaseData,
  spellIds: readonly number[],
): HeroChoice {
  // Without a full common deck the hero gets a random one, drawn from the world's own chance.
  const deck = account.data.deck_data.decks.find(({ is_common, cards }) => is_common && cards.length >= fullDeckSize());
  const { HeroMainStatsSpell = [] } = rows('global_conf', 'GlobalConf')[0];
  // The spells that belong to the main stat follow those of the design: a design with one spell
  // and one matching row gives two ids, the design's first.
  const mainStatSpell = HeroMainStatsSpell.flatMap((row) => (row.StatsType === mainStat ? row.SpellId : []));
  // The design's stats come after the spread, so they win over any that asOwned gives.
  return {
    ...asOwned(account, heroId, deck?.cards ?? randomDeck(world, heroId)),
    stats: { strength, intellect, speed },
    design: { hp, attack, mainStat, spellIds: [...spellIds, ...mainStatSpell] },
  };
}
