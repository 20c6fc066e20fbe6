/*
 * Puts a player's name, head and title into a view, and empties these parts when there is no
 * player or title, so a reused view keeps nothing of the one before.
 */
import type { Label } from '#engine';
import type { gamedef } from '#proto';
import { StringUtils } from '#src/shell/stringUtils.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import type { UserHeadComp } from './userHeadComp.ts';

type Player = { nickname: string; avatar_data?: gamedef.AvatarData };

export function showPlayer(player: Player | undefined, name: Label, head: UserHeadComp) {
  name.text = StringUtils.formatName(player?.nickname ?? '');
  head.headId = player?.avatar_data?.head_item_id;
  head.borderId = player?.avatar_data?.head_border_item_id;
}

export function showTitle(picture: RuntimeImg, titleId: number | undefined) {
  // A title id of 0 counts as none, just like undefined.
  if (titleId) picture.load(ViewUtil.getTitleIconPath(titleId));
  else picture.unLoad();
}
