/*
 * Gives the player a hundred friends and times windows that list them. `makeFriends` needs the
 * loaded tables, so `openPlainScene` has to come first, as it does in `measureOpening`. The
 * friends are then kept in `SocialDataMgr`, and both rounds of `measure` open the window on the
 * same data.
 */
import { cmsg, gamedef } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

const FRIENDS = 100;
/** Its rows show ranks too. */
export const PAIRS_LADDER = 6;

/** As those of `rich`: of all heads, ranks and states, and every other one with a title. */
export function makeFriends() {
  GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
  // The player and the friends get the same ladder type and season, so their ranks belong to one
  // ladder.
  const ladder_type = ModeDataMgr.getLadderTypeByMode(PAIRS_LADDER);
  const season_id = ModeDataMgr.getCurrentLadderSeason(ladder_type)?.SeasonId;
  UserDataMgr.ladderData.init([gamedef.LadderData.create({ ladder_type, season_id, rank: 7 })]);
  const heads = GameCore.globalData?.DefaultAvatarHeadItem ?? [];
  const titles = JsonUtil.rows('user', 'TitleConf');
  // Ranks go up in steps of two and wrap at 21: friend 10 has 21, friend 11 has 2, and so all from
  // 1 to 21 occur. Friends with an even index have a title, and only for them is `i / 2` a whole
  // number.
  const datas = Array.from({ length: FRIENDS }, (_, i) => ({
    user_id: i + 1,
    group_type: gamedef.FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND,
    user_base_info: {
      nickname: `第${i}位好友`,
      level: i + 1,
      avatar_data: { head_item_id: heads[i % heads.length].ItemId },
      show_title: { id: i % 2 ? 0 : titles[(i / 2) % titles.length].Id },
      ladder_info: [{ ladder_type, season_id, rank: 1 + ((i * 2) % 21) }],
      user_status: i % 5,
    },
  }));
  SocialDataMgr.instance.notifyData(cmsg.CNotifyFriendData.create({ datas, finish_mark: true }));
}

/**
 * Opens the window in frame 0 and lets 110 frames pass, ten more than there are friends. The rows
 * are counted before the windows are cleared, as a list still short of rows would make the figure
 * too good.
 */
async function measure(open: () => unknown, countRows: () => number | undefined): Promise<string> {
  const times = await timesOfFrames(FRIENDS + 10, (frame) => frame || open());
  if (countRows() !== FRIENDS) throw new Error('friends are missing');
  await timesOfFrames(2, () => WinMgr.clear());
  return Math.max(...times).toFixed(1);
}

/** The longest frames while a window opens that has a row for each of many friends. */
export async function measureOpening(open: () => unknown, countRows: () => number | undefined): Promise<string> {
  await openPlainScene();
  makeFriends();
  return `for the first time ${await measure(open, countRows)}, again ${await measure(open, countRows)}`;
}
