/*
 * Checks that the heroes players can see are complete and have the skin and voice lines that
 * belong to them. Heroes hidden in the book are held to less, unless the workshop lists them for
 * design: then they too need an origin skin and its voice lines. A last count looks at how many
 * visible heroes each of four forces has.
 */
import { gameconf } from '#proto';
import type { HeroCardConf } from '../sheets/heroes.ts';
import { idsOf, type Rows } from './rows.ts';

const { HeroForceType, HeroGenderType, HeroSkinQualityType, HeroStatType } = gameconf;
const STATS = [HeroStatType.HSTStrength, HeroStatType.HSTIntellect, HeroStatType.HSTSpeed];
/** The awakening spell of a main attribute is this + the attribute. */
const AWAKENING = 200100;
const SPOKEN = ['start', 'atk', 'dead'];

/** What a hero that players see must have. */
function* missingIn(hero: HeroCardConf): Generator<string> {
  const needed = ['Force', 'Rarity', 'Quality', 'AvatarHeadId'] as const;
  for (const column of needed) if (!hero[column]) yield `${column} is missing`;
  if (hero.Gender !== HeroGenderType.HGTMale && hero.Gender !== HeroGenderType.HGTFemale) yield 'Gender is missing';
  if (!hero.SpellIds?.length) yield 'it has no spell';
  // Compared with undefined, so a MainStat of 0 counts as given. Example: MainStat 2 asks for the
  // spell 200102.
  if (hero.MainStat === undefined) yield 'MainStat is missing';
  else if (hero.MainStatSpellId !== AWAKENING + hero.MainStat) yield 'MainStatSpellId is that of another MainStat';
  for (const stat of STATS) {
    const value = hero.DefaultStats?.find((entry) => entry.Stat === stat)?.Value;
    const most = hero.MaxStats?.find((entry) => entry.Stat === stat)?.Value;
    // A value equal to the highest one is accepted.
    if (value === undefined || most === undefined) yield `attribute ${stat} is missing`;
    else if (value > most) yield `attribute ${stat} is above its highest value`;
  }
}

/** What heroes, their skins and voice lines must keep to. */
export function* heroProblems(rows: Rows): Generator<string> {
  const heroes = rows('heroes', 'HeroCardConf');
  // Without heroes each force would be reported as too small.
  if (!heroes.length) return;
  const seen = heroes.filter((hero) => !hero.HideInBook);
  const designable = new Set(rows('workshop', 'WorkshopActivityConf').flatMap((row) => row.DesignHeroList ?? []));
  const skins = new Map(rows('hero_skin', 'HeroSkinConf').map((skin) => [skin.Id, skin]));
  const voices = idsOf(rows('hero_skin', 'Dubbing'), 'Name');

  for (const hero of heroes) {
    const where = `heroes HeroCardConf ${hero.Id}`;
    if (seen.includes(hero)) for (const problem of missingIn(hero)) yield `${where}: ${problem}`;
    if (hero.OriginSkin === undefined) {
      if (seen.includes(hero) || designable.has(hero.Id)) yield `${where}: it has no origin skin`;
      continue;
    }
    // The origin skin carries the hero's own id, names that hero and has the original quality. A
    // skin that isn't found is not reported here.
    const skin = skins.get(hero.OriginSkin);
    const isOrigin = skin?.Quality === HeroSkinQualityType.HSQTOriginal && skin.Id === hero.Id;
    if (skin && (!isOrigin || skin.HeroId !== hero.Id)) yield `${where}: ${skin.Id} is not its origin skin`;
    if (!seen.includes(hero) && !designable.has(hero.Id)) continue;
    // The lines are found by name: origin skin 12 needs "12_start", "12_atk" and "12_dead".
    for (const word of SPOKEN)
      if (!voices.has(`${hero.OriginSkin}_${word}`)) yield `hero_skin Dubbing ${hero.OriginSkin}_${word} is missing`;
  }
  const { HFTGreece, HFTNorthernEurope, HFTHuaXia, HFTEgypt } = HeroForceType;
  for (const force of [HFTGreece, HFTNorthernEurope, HFTHuaXia, HFTEgypt])
    if (seen.filter((hero) => hero.Force === force).length < 5)
      yield `heroes HeroCardConf: force ${force} has fewer than 5 heroes`;
}
