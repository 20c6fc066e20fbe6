// The designs of heroes that are published, and what each account has in the workshop.
import { gameconf, gamedef } from '#proto';
import type { Fields } from '../messages.ts';
import { scriptedId } from '../people/people.ts';
import { rows, runsAt } from '../tables.ts';
import type { World } from '../world.ts';

type HeroNumbers = Fields<gamedef.WorkshopHeroBaseData>;

/** What an account has in the workshop. */
export type Workshop = {
  readonly base: gamedef.UserWorkshopBaseInfo;
  /** One a hero. */
  readonly designs: gamedef.UserWorkshopHeroDesignInfo[];
  /** One a design. */
  readonly votes: gamedef.UserWorkshopVoteHeroInfo[];
};

const { HSTStrength, HSTIntellect, HSTSpeed } = gameconf.HeroStatType;

/** In a battle they stand for the spells of a design, in their order. Nobody turns a design into rules. */
export const DESIGNED_SPELLS = [240001, 240002];

/** What scripted players have made of the heroes of an activity, who are counted from 0. */
const SAMPLES: [hero: number, votes: number, spells: number, numbers: HeroNumbers][] = [
  [0, 326, 2, { atk: 3, hp: 20, strength: 2, intellect: 3, speed: 10, main_stats: HSTSpeed }],
  [0, 148, 1, { atk: 5, hp: 10, strength: 5, intellect: 0, speed: 10, main_stats: HSTSpeed }],
  [0, 57, 2, { atk: 1, hp: 30, strength: 0, intellect: 12, speed: 3, main_stats: HSTIntellect }],
  [1, 214, 2, { atk: 2, hp: 25, strength: 9, intellect: 3, speed: 3, main_stats: HSTStrength }],
  [1, 96, 1, { atk: 4, hp: 18, strength: 12, intellect: 0, speed: 0, main_stats: HSTStrength }],
  [2, 183, 2, { atk: 6, hp: 12, strength: 6, intellect: 0, speed: 2, main_stats: HSTStrength }],
  [2, 72, 2, { atk: 4, hp: 15, strength: 3, intellect: 2, speed: 10, main_stats: HSTSpeed }],
  [3, 131, 2, { atk: 2, hp: 25, strength: 0, intellect: 15, speed: 0, main_stats: HSTIntellect }],
];

export const workshopConf = () => rows('workshop', 'WorkshopGlobalConf')[0];
export const activityAt = (now: number) => rows('workshop', 'WorkshopActivityConf').find(runsAt(now));

/** Everybody may design, with the scores of the activity that runs. */
export function newWorkshop({ clock }: World): Workshop {
  const activity = activityAt(clock.now);
  const base = gamedef.UserWorkshopBaseInfo.create({
    permission_status: gamedef.WorkshopPermissionStatus.PERMISSION_STATUS_DESIGN,
    activity_id: activity?.Id,
    design_score: activity?.DesignScore,
    score: activity?.Score,
  });
  return { base, designs: [], votes: [] };
}

/** Puts a design into the list in which all can vote; `spells` is their number. */
export function publish({ designs }: World, spells: number, fields: Fields<gamedef.WorkshopHeroInfo>) {
  const design_id = designs.length + 1;
  designs.push(gamedef.WorkshopHeroInfo.create({ ...fields, design_id, spell_ids: DESIGNED_SPELLS.slice(0, spells) }));
}

export function addScriptedDesigns(world: World) {
  const heroes = activityAt(world.clock.now)?.DesignHeroList ?? [];
  for (const [number, [hero, score, spells, numbers]] of SAMPLES.entries()) {
    const hero_id = heroes[hero];
    // An activity may have fewer heroes.
    if (hero_id)
      publish(world, spells, { user_id: scriptedId(number), hero_base_data: { ...numbers, hero_id }, score });
  }
}

/** A published design. */
export const designOf = ({ designs }: World, designId: number): gamedef.WorkshopHeroInfo | undefined =>
  designs.find(({ design_id }) => design_id === designId);
