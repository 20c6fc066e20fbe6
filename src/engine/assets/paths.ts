import type { AssetType } from './asset.ts';

export const keyOf = (type: AssetType, path: string) => `${type}:${path}`;

/** Everything lies below the folder without a name. */
export const isBelow = (folder: string, path: string) => !folder || path.startsWith(`${folder}/`);
