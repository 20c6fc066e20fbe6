import { type Asset, type AssetType, SkeletonAsset, type SkeletonData } from '#engine';
import { type Look, pictureOf } from './draw/look.ts';
import { below, type Families, finder } from './families.ts';
import { basePictures } from './pictures/base.ts';
import { battlePictures } from './pictures/battle.ts';
import { digitPictures } from './pictures/digits.ts';
import { kitPictures } from './pictures/kit.ts';
import { guildPictures, runtimePictures } from './pictures/runtime.ts';
import { tablePictures, windowPictures } from './pictures/windows.ts';
import { battleSkeletons } from './skeletons/battle.ts';
import { drawSkeletons } from './skeletons/draws.ts';
import { uiSkeletons } from './skeletons/ui.ts';

/** Some screens load these below "resruntime", others have them from the start. */
const inBothTrees = { ...guildPictures, ...tablePictures };
export const pictures: Families<Look> = {
  ...digitPictures,
  ...basePictures,
  ...battlePictures,
  ...windowPictures,
  ...runtimePictures,
  ...inBothTrees,
  ...below('resruntime', inBothTrees),
  ...kitPictures,
};
export const skeletons: Families<SkeletonData> = below('resruntime/animate', {
  ...uiSkeletons,
  ...drawSkeletons,
  ...battleSkeletons,
});
const findLook = finder(pictures);
const findSkeleton = finder(skeletons);

/** What stands for an asset that has no file; none for paths of no known family and for those that must stay empty. */
export function standIn(type: AssetType, path: string): Asset | undefined {
  if (type === 'picture') {
    const look = findLook(path);
    return look && pictureOf(path, look);
  }
  if (type === 'skeleton') {
    const data = findSkeleton(path);
    return data && new SkeletonAsset(path, data);
  }
  return undefined;
}
