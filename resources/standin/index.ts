import { type Asset, type AssetType, Picture } from '#engine';
import type { Look } from './draw/look.ts';
import { below, type Families, finder } from './families.ts';
import { basePictures } from './pictures/base.ts';
import { battlePictures } from './pictures/battle.ts';
import { digitPictures } from './pictures/digits.ts';
import { kitPictures } from './pictures/kit.ts';
import { guildPictures, runtimePictures } from './pictures/runtime.ts';
import { tablePictures, windowPictures } from './pictures/windows.ts';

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
const findLook = finder(pictures);

function pictureOf(path: string, { width, height, draw, slice, captions = [] }: Look): Picture {
  const picture = new Picture(path, { draw }, width, height);
  if (slice) picture.slice = { left: slice, right: slice, top: slice, bottom: slice };
  picture.captions = captions;
  return picture;
}

/** What stands for an asset that has no file; none for paths of no known family and for those that must stay empty. */
export function standIn(type: AssetType, path: string): Asset | undefined {
  if (type !== 'picture') return undefined;
  const look = findLook(path);
  return look && pictureOf(path, look);
}
