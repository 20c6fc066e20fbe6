import { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { BookFilterTag } from '#src/shell/gameEnum.ts';

/** The tabs that don't stand for a rarity. Both list all of them. */
export const [NEWCOMERS, ALL] = [-1, 0];

const sortIndexOf = ({ hero_spirit_id }: gamedef.HeroSpirit) =>
  HeroSpiritDataMgr.getHeroSpiritData(hero_spirit_id)?.SortIndex ?? 0;

/** Every spirit that the player owns, and each kind that he lacks as a spirit without an id. */
export function hallEntries(): gamedef.HeroSpirit[] {
  const { spiritData } = UserDataMgr;
  const lacking = HeroSpiritDataMgr.heroSpirits.filter(({ Id }) => !spiritData.getSpiritNumById(Id));
  return [
    ...lacking.map(({ Id }) => gamedef.HeroSpirit.create({ hero_spirit_id: Id, level: 1 })),
    ...spiritData.spirit,
  ].sort((a, b) => sortIndexOf(b) - sortIndexOf(a) || b.level - a.level);
}

const holds: Record<BookFilterTag, (spiritId: number) => boolean> = {
  [BookFilterTag.None]: () => true,
  [BookFilterTag.New]: (id) => UserDataMgr.spiritData.isNewget(id),
  [BookFilterTag.Own]: (id) => id > 0,
  [BookFilterTag.notOwn]: (id) => !id,
};

/** Whether the hall lists an entry under a tab and a ticked box; never one whose kind is unknown. */
export function isListed({ id, hero_spirit_id }: gamedef.HeroSpirit, tab: number, tag: BookFilterTag): boolean {
  const kind = HeroSpiritDataMgr.getHeroSpiritData(hero_spirit_id);
  return !!kind && !kind.HideInBook && (tab <= ALL || tab === kind.Rare) && holds[tag](id);
}
