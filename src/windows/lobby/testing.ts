import { gamedef } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, server, signIn } from '#src/testing.ts';

export const GIFT_ID = 177;

/** Stands in the lobby, which has come to rest, as a player of that level. */
export function signInAtLevel(level: number) {
  Object.assign(server.world.account('normal').data.user, { level, exp: UserConfMgr.getExpByLevel(level) });
  signIn('normal');
  pass(1);
}

/** A triggered gift is on sale for so long. */
export function offerGift(seconds: number) {
  const shop_items = { [GIFT_ID]: { left_count: 1, end_time: GameCore.serverTimeStamp + seconds } };
  UserDataMgr.activityData.tiggerGiftShop = gamedef.PersonalShop.create({ shop_items });
  GameCore.emit(GameCore.NOTIFY_UPDATE_ACT_BTN);
  // Its icon takes its place.
  pass(0.02);
}
