/*
 * Fetches one address and makes an asset of the answer, judged by its content type: images become
 * pictures, everything else must parse as JSON.
 */
import { guarded } from '../core/log.ts';
import { type Asset, JsonAsset, Picture } from './asset.ts';
import type { Done } from './store.ts';

async function read(url: string, options: RequestInit): Promise<Asset> {
  const answer = await fetch(url, options);
  // fetch also resolves for a status such as 404, so that has to be turned into an error here.
  if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`);
  if (!answer.headers.get('Content-Type')?.startsWith('image/')) return new JsonAsset(url, await answer.json());
  // Decoded only to learn its size; the picture keeps just the address.
  const { width, height } = await createImageBitmap(await answer.blob());
  return new Picture(url, { url }, width, height);
}

/** Loads a picture or a document that belongs to no bundle; `done` always comes, never inside the call. */
export function loadRemote(url: string, options: RequestInit, done: Done<Asset>) {
  const answer: Done<Asset> = (error, asset) => guarded(`loaded "${url}"`, done, undefined, error, asset);
  read(url, options).then(
    (asset) => answer(undefined, asset),
    (error) => answer(error instanceof Error ? error : new Error(String(error)), undefined),
  );
}
