/*
 * Answers a request for an asset by type and path with one that is made in code. The families of
 * pictures, skeletons and sounds are merged into tables, and a finder for each turns a path into a
 * look, a skeleton or a recipe. The makers wrap the result in the asset class of its type, and
 * standIn picks the maker. Anything that finds no match comes back as undefined, all the way
 * through.
 */
import {
  type AssetType,
  type AssetTypes,
  FontAsset,
  SkeletonAsset,
  type SkeletonData,
  SoundAsset,
  VideoAsset,
} from '#engine';
import { type Look, pictureOf } from './draw/look.ts';
import { below, type Families, finder } from './families.ts';
import { FILM_SECONDS, paintFilm } from './films.ts';
import { activityKitPictures } from './pictures/activity.ts';
import { basePictures } from './pictures/base.ts';
import { battlePictures } from './pictures/battle.ts';
import { cardKitPictures } from './pictures/cards.ts';
import { collectionKitPictures } from './pictures/collection.ts';
import { controlPictures } from './pictures/controls.ts';
import { createRolePictures } from './pictures/createRole.ts';
import { digitPictures } from './pictures/digits.ts';
import { guildKitPictures } from './pictures/guild.ts';
import { heroKitPictures } from './pictures/heroes.ts';
import { hudPictures } from './pictures/hud.ts';
import { kitPictures } from './pictures/kit.ts';
import { ladderKitPictures } from './pictures/ladder.ts';
import { matchingPictures } from './pictures/matching.ts';
import { rechargeKitPictures } from './pictures/recharge.ts';
import { roomPictures } from './pictures/room.ts';
import { guildPictures, runtimePictures } from './pictures/runtime.ts';
import { shopKitPictures } from './pictures/shop.ts';
import { spiritKitPictures } from './pictures/spirits.ts';
import { tablePictures, windowPictures } from './pictures/windows.ts';
import { workshopKitPictures } from './pictures/workshop.ts';
import { battleSkeletons } from './skeletons/battle.ts';
import { drawSkeletons } from './skeletons/draws.ts';
import { effectSkeletons } from './skeletons/effects.ts';
import { heroStage } from './skeletons/heroStage.ts';
import { ladderSkeletons } from './skeletons/ladder.ts';
import { matchingSkeletons } from './skeletons/matching.ts';
import { rewardSkeletons } from './skeletons/rewards.ts';
import { uiSkeletons } from './skeletons/ui.ts';
import { effectSounds } from './sounds/effects.ts';
import { music } from './sounds/music.ts';
import type { Recipe } from './sounds/studio.ts';
import { voiceOf } from './sounds/voices.ts';

/** Some screens load these below "resruntime", others have them from the start. */
const inBothTrees = { ...guildPictures, ...tablePictures };
/**
 * Order matters: the finder takes the first pattern that fits, and if its maker returns undefined,
 * later ones are not tried. A pattern that is spread in twice keeps its first place but gets the
 * later maker.
 */
export const pictures: Families<Look> = {
  ...digitPictures,
  ...basePictures,
  ...battlePictures,
  ...hudPictures,
  ...controlPictures,
  ...windowPictures,
  ...matchingPictures,
  ...runtimePictures,
  ...inBothTrees,
  ...below('resruntime', inBothTrees),
  ...kitPictures,
  ...roomPictures,
  ...ladderKitPictures,
  ...collectionKitPictures,
  ...heroKitPictures,
  ...rechargeKitPictures,
  ...activityKitPictures,
  ...cardKitPictures,
  ...shopKitPictures,
  ...createRolePictures,
  ...spiritKitPictures,
  ...guildKitPictures,
  ...workshopKitPictures,
};
/**
 * The patterns inside are written without this folder, but the exported keys contain it, and so
 * must the paths that are asked for.
 */
export const skeletons: Families<SkeletonData> = below('resruntime/animate', {
  ...uiSkeletons,
  ...ladderSkeletons,
  ...drawSkeletons,
  ...matchingSkeletons,
  ...heroStage,
  ...battleSkeletons,
  ...effectSkeletons,
  ...rewardSkeletons,
});
/**
 * A finder reads its table once, here on import, so families added afterwards would not be found.
 */
const findLook = finder(pictures);
const findSkeleton = finder(skeletons);
export const sounds: Families<Recipe> = { ...effectSounds, ...music };
const findRecipe = finder(sounds);
/**
 * Gives the film's number itself. It is never 0, so the maker below can take a falsy result for no
 * film.
 */
const findFilm = finder({ 'guideVideo/guide{1-8}': (number) => number });
const VOICES = 'resruntime/dub/';

/**
 * Voices are decided by their folder alone: if voiceOf has nothing for the rest of the path, the
 * other sounds are not searched.
 */
const recipeOf = (path: string): Recipe | undefined =>
  path.startsWith(VOICES) ? voiceOf(path.slice(VOICES.length)) : findRecipe(path);

/**
 * A type may be left out here; standIn then returns undefined for all its paths.
 */
const makers: { readonly [T in AssetType]?: (path: string) => AssetTypes[T] | undefined } = {
  picture(path) {
    const look = findLook(path);
    return look && pictureOf(path, look);
  },
  skeleton(path) {
    const data = findSkeleton(path);
    return data && new SkeletonAsset(path, data);
  },
  sound(path) {
    const recipe = recipeOf(path);
    // The length is known at once, but the sound is recorded only when render is called.
    return recipe && new SoundAsset(path, recipe.seconds, { render: () => recipe.record() });
  },
  video(path) {
    const film = findFilm(path);
    if (!film) return undefined;
    // No frame is made in advance: each call paints the moment it is given.
    return new VideoAsset(path, FILM_SECONDS, { frames: (context, time) => paintFilm(context, film, time) });
  },
  font: (path) => (path === 'base/SourceHanSerifCN-Heavy' ? new FontAsset(path, 'gameSerif') : undefined),
};

/** What stands for an asset that has no file; none for paths of no known family and for those that must stay empty. */
export const standIn = <T extends AssetType>(type: T, path: string): AssetTypes[T] | undefined => makers[type]?.(path);
