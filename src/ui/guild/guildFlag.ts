import type { gamedef } from '#proto';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';

/** Shows a guild's flag with its emblem, as the kit's `GuildFlag` holds them. */
export function showGuildFlag(
  { flagImg, emblemImg }: { flagImg: RuntimeImg; emblemImg: RuntimeImg },
  { flag_id, emblem_id }: Pick<gamedef.GuildInfo, 'flag_id' | 'emblem_id'>,
) {
  flagImg.load(`guild/flag_${flag_id}`);
  emblemImg.load(`guild/emblem_${emblem_id}`);
}
