/*
 * Makes a picture node of the given size and starts loading the mode's image into it; without a
 * node the result is undefined.
 */
import type { Size } from '#engine';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ViewUtil } from '../view/viewUtil.ts';

/** A mode's picture, for a window in which modes are chosen. */
export function createModePicture({ ModeId, ResId }: ModeConf, { width, height }: Size): RuntimeImg | undefined {
  const picture = ViewUtil.createRuntimeImg()?.component(RuntimeImg);
  if (!picture) return;
  picture.node.name = `mode_${ModeId}`;
  picture.node.setSize(width, height);
  picture.isEnableFit = picture.decRefImmidiate = true;
  // The path uses `ResId`, while the node is named after `ModeId`: modes that share a `ResId` show
  // the same image.
  picture.load(`mode/mode_${ResId}`);
  return picture;
}
