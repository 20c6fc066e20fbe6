/*
 * Draws a player's image over its node's whole box, untinted; while there is no image it has no
 * reach and draws nothing.
 */
import { VideoPlayer } from '../../media/video.ts';
import { localBox } from '../../tree/space.ts';
import type { Drawer } from '../drawer.ts';
import { WHOLE } from '../quads.ts';

export const videoDrawer: Drawer<VideoPlayer> = {
  type: VideoPlayer,
  reach: (player) => player.image && localBox(player.node),

  draw(player, pen) {
    const texture = player.image && pen.pictures.live(player.image);
    if (texture) pen.rect(texture, localBox(player.node), WHOLE, 0xffffffff);
  },
};
