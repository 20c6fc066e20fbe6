/*
 * Draws a guild flag with its emblem at a chosen height. `guildFlagRefs` makes the two picture
 * refs, which the caller gives both to GuildFlag and to whatever loads the pictures.
 */
import { type NodeAttributes, ref } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LoadedPicture } from './loadedPicture.tsx';

/**
 * The measure at scale 1. A height of 336 gives 336 / 260 ≈ 1.29 on both axes, so the flag shows
 * about 258 wide.
 */
const FLAG = { width: 200, height: 260 };
const EMBLEM = { y: 24, width: 136, height: 136 };

export const guildFlagRefs = () => ({ flagImg: ref(RuntimeImg), emblemImg: ref(RuntimeImg) });

/**
 * `height` stays allowed but sets the scale, not the node's own height. Width and scales are left
 * out because they follow from it.
 */
type GuildFlagProps = Omit<NodeAttributes, 'width' | 'scaleX' | 'scaleY'> & { refs: ReturnType<typeof guildFlagRefs> };

/** A guild's flag with its emblem, as high as asked. `showGuildFlag` fills it. */
export const GuildFlag = ({ refs, height = FLAG.height, ...place }: GuildFlagProps) => (
  <node name="guildFlag" {...place} {...FLAG} scaleX={height / FLAG.height} scaleY={height / FLAG.height}>
    <LoadedPicture ref={refs.flagImg} name="flag" {...FLAG} />
    <LoadedPicture ref={refs.emblemImg} name="emblem" {...EMBLEM} />
  </node>
);
