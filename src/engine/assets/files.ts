/*
 * Serves the resource folder as an asset source, from a list fixed at build time. Looking up and
 * listing need no loading; reading turns an entry into an asset.
 */
import { files, type ResourceFile, readText } from 'virtual:resource-files';
import { type Asset, JsonAsset, Picture, SoundAsset, VideoAsset } from './asset.ts';
import { isBelow, keyOf } from './paths.ts';
import type { AssetSource } from './store.ts';

/**
 * The type is part of the key because a picture and a document may share a path.
 */
const byKey = new Map<string, ResourceFile>(files.map((file) => [keyOf(file.type, file.path), file]));

function read({ type, path, url, width = 0, height = 0, seconds = 0 }: ResourceFile): Asset | Promise<Asset> {
  if (type === 'picture') return new Picture(path, { url }, width, height);
  if (type === 'sound') return new SoundAsset(path, seconds, { url });
  if (type === 'video') return new VideoAsset(path, seconds, { url });
  // Text that can't be parsed rejects the promise, like a failed read.
  return readText(url).then((text) => new JsonAsset(path, JSON.parse(text)));
}

/** The pictures, sounds, videos and documents of the resource folder. Only documents are read in full at once. */
export const resourceFiles: AssetSource = {
  has: (type, path) => byKey.has(keyOf(type, path)),
  list: (folder) => files.filter((file) => isBelow(folder, file.path)),
  read(type, path) {
    const file = byKey.get(keyOf(type, path));
    if (!file) throw new Error('there is no such file');
    return read(file);
  },
};
