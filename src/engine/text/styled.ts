import type { Picture } from '../assets/asset.ts';
import type { TextStyle } from './block.ts';

/** What a touch on a stretch of text calls. */
export type TextLink = { method: string; text?: string };
/** A picture that stands in a text like a letter; x and y move it from its place. */
export type InlinePicture = { picture: Picture; width: number; height: number; x: number; y: number };
/** A stretch of text that looks alike, from the end of the run before it. */
export type TextRun = { end: number; style: TextStyle; link?: TextLink; image?: InlinePicture };

/** Text with its looks; its runs cover it wholly. A picture has a character of its own. */
export type StyledText = { text: string; runs: readonly TextRun[] };
