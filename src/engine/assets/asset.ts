import type { Clip } from '../motion/clip.ts';
import type { SkeletonData } from '../motion/skeletonData.ts';
import type { Node } from '../tree/node.ts';

/** What each type of asset is for the game. */
export type AssetTypes = {
  prefab: Prefab;
  picture: Picture;
  clip: ClipAsset;
  skeleton: SkeletonAsset;
  json: JsonAsset;
  sound: SoundAsset;
  video: VideoAsset;
  font: FontAsset;
};
export type AssetType = keyof AssetTypes;
/** Where the type doesn't matter, the first of these that exists is meant. */
export const ASSET_TYPES: readonly AssetType[] = [
  'prefab',
  'picture',
  'clip',
  'skeleton',
  'json',
  'sound',
  'video',
  'font',
];

/** Something loaded by path. Whoever shows it counts it; one whose count falls to 0 may be let go. */
export abstract class Asset {
  private count = 0;
  /** What the start-up folders brought stays for good. */
  pinned = false;
  /** For the store: called when the count has fallen to 0. */
  onUnused: (() => void) | undefined;

  constructor(
    readonly type: AssetType,
    readonly path: string,
  ) {}

  /** The last bit of the path. */
  get name(): string {
    return this.path.slice(this.path.lastIndexOf('/') + 1);
  }
  get refCount(): number {
    return this.count;
  }
  addRef() {
    this.count++;
  }
  decRef() {
    if (!this.count) return;
    this.count--;
    if (!this.count && !this.pinned) this.onUnused?.();
  }
}

/** A tree of nodes that can be made again and again. How, is worked out when it is first needed. */
export class Prefab extends Asset {
  private make: (() => Node) | undefined;
  constructor(
    path: string,
    private readonly prepare: () => () => Node,
  ) {
    super('prefab', path);
  }
  /** A complete, detached tree with all references wired; no life step has run. */
  instantiate(): Node {
    this.make ??= this.prepare();
    return this.make();
  }
}

/** A line of text that belongs to a drawn picture; real art has it painted in. Places count from the picture's middle, y up. */
export type Caption = {
  text: string;
  x: number;
  y: number;
  size: number;
  color?: string;
  outline?: string;
  outlineWidth?: number;
  maxWidth?: number;
};

/** Draws into a context whose unit is one unit of the picture, y down, from its top left corner. */
export type Drawing = (context: CanvasRenderingContext2D, width: number, height: number) => void;

/** Where the pixels come from: a file, or a drawing made when first shown, at the density of the screen. */
export type PictureSource = { url: string } | { draw: Drawing };

export class Picture extends Asset {
  /** Widths of the corners that keep their size when the picture is stretched. */
  slice: { left: number; right: number; top: number; bottom: number } | undefined;
  captions: readonly Caption[] = [];
  /** The most pixels for one of its units that are worth painting: a soft picture gains nothing by more. */
  sharpest = Number.POSITIVE_INFINITY;
  constructor(
    path: string,
    readonly source: PictureSource,
    public width: number,
    public height: number,
  ) {
    super('picture', path);
  }
}

/** A table or other document: one object, shared by all who read it. */
export class JsonAsset extends Asset {
  constructor(
    path: string,
    readonly json: unknown,
  ) {
    super('json', path);
  }
}

export class SoundAsset extends Asset {
  constructor(
    path: string,
    /** Seconds; may be 0. */
    readonly duration: number,
    /** What the sound output plays: a file, or a recipe that it renders once. */
    readonly source: { url: string } | { render: (context: BaseAudioContext) => AudioBuffer | Promise<AudioBuffer> },
  ) {
    super('sound', path);
  }
}

export class VideoAsset extends Asset {
  constructor(
    path: string,
    readonly duration: number,
    readonly source: { url: string } | { frames: (context: CanvasRenderingContext2D, seconds: number) => void },
    readonly width = 1280,
    readonly height = 720,
  ) {
    super('video', path);
  }
}

/** A motion of nodes, for an `Animation`. */
export class ClipAsset extends Asset {
  constructor(
    path: string,
    readonly clip: Clip,
  ) {
    super('clip', path);
  }
}

/** Layers and clips of an animated figure. */
export class SkeletonAsset extends Asset {
  constructor(
    path: string,
    readonly data: SkeletonData,
  ) {
    super('skeleton', path);
  }
}

export class FontAsset extends Asset {
  constructor(
    path: string,
    readonly family: string,
  ) {
    super('font', path);
  }
}
