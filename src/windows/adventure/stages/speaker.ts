/*
 * Finds the name and picture for a line of a story. A line may name its avatar by id; where that
 * id is 0, the part falls to the run's spirit, the story's monster or a hero of the run. Whichever
 * id results is looked up in the game's tables, and one without a name there gives no speaker.
 */
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import type { WSQZ_Dialog, WSQZ_Story } from '#src/data/config/sheets/wsqz.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType, WSQZDialogAvatarType } from '#src/shell/gameEnum.ts';

/** Who says a line, and his picture, which was drawn for one side of the screen. */
export type Speaker = { name: string; picture: string; isForLeft: boolean };

/** None where the run has nobody for that part. */
export function speakerOf(line: WSQZ_Dialog, story: WSQZ_Story): Speaker | undefined {
  if (line.AvatarType === WSQZDialogAvatarType.spirit) return spirit(line.DialogAvatarId || spiritOfRun(story.MapId));
  const isMonster = line.AvatarType === WSQZDialogAvatarType.monster;
  return hero(line.DialogAvatarId || (isMonster ? story.TargetMonsterId : heroOfRun(story.MapId)));
}

function spirit(id: number): Speaker | undefined {
  const name = HeroSpiritDataMgr.getHeroSpiritData(id)?.Name;
  return name === undefined ? undefined : { name, picture: `herospirit_big/${id}`, isForLeft: false };
}

function hero(id = 0): Speaker | undefined {
  const name = HeroDataMgr.getHeroCard(id)?.Name;
  if (name === undefined) return undefined;
  // Picture and side both depend on the skin. A skin without data counts as not drawn for the
  // left.
  const skin = UserDataMgr.heroData.getHeroSkinId(id);
  const isForLeft = HeroDataMgr.getHeroSkinData(skin)?.defaultFaceDirect === DirectorType.left;
  return { name, picture: `hero_big/${skin}`, isForLeft };
}

const spiritOfRun = (mapId: number): number => UserDataMgr.wsqzData.getMapSpirit(mapId)?.hero_spirit_id ?? 0;

/** In a battle the own one, else the first who still lives. */
function heroOfRun(mapId: number): number | undefined {
  if (GameCore.isInGame) return BattleMgr.selfRole?.hero_id;
  const heroes = UserDataMgr.wsqzData.getMapHeroes(mapId);
  // With 0, 3 and 5 hp the second hero speaks. Missing base data counts as 0 hp, and if nobody
  // lives the result is undefined.
  return heroes.find(({ base_data }) => (base_data?.hp ?? 0) > 0)?.base_data?.hero_id;
}
