/*
 * Tries the versus window with tables of different sizes and modes. The page first makes user 7001
 * the player, then adds one button for each trial; a click builds a table with that user in seat
 * 1, stores it in TableDataMgr, opens the window with the same table and closes it after some
 * seconds.
 */
import { instantiate, type Node } from '#engine';
import { Backdrop, PlainButton } from '#kit';
import { cmsg, gamedef } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { UserData } from '#src/data/player/userData.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const USER = 7001;
const NAMES = [
  '月桂树下的旅人',
  '热血老虎',
  '一个长得完全放不下的名字啊啊啊',
  'Odysseus_2026',
  '风',
  '安静的渡鸦',
  '南山',
  '雷霆之子',
];
/** In place of the battle's scene. */
const SHOWN_SECONDS = 6;

/**
 * NAMES limits count to eight players. Without ranks everybody gets rank 0.
 */
function showVersus(game_mode: number, count: number, hasRanks = true) {
  const heads = GameCore.globalData?.DefaultAvatarHeadItem ?? [];
  const titles = JsonUtil.rows('user', 'TitleConf');
  // All values follow from the index, so a trial looks the same each time. For i = 2 the level is
  // 74, the title is left out, the rank is 1 + 23 % 21 = 3, and outside mode 4 there are 3 ** 5 =
  // 243 wins and 2 ** 8 = 256 losses.
  const user_info = NAMES.slice(0, count).map((nickname, i) => ({
    seat: i + 1,
    user_info: {
      user_id: USER + i,
      nickname,
      gender: 1 + (i % 2),
      level: 100 - 13 * i,
      avatar_data: { head_item_id: heads[i % heads.length].ItemId },
      show_title: i % 3 === 2 ? undefined : { id: titles[i % titles.length].Id },
      rank: hasRanks ? 1 + ((15 + 4 * i) % 21) : 0,
      win: game_mode === 4 ? 3 + 8 * i : 3 ** (7 - i),
      lose: 2 ** (10 - i),
    },
  }));
  const boss_list = JsonUtil.rows('mode', 'FactionBattleConf')[0].Boss?.map(({ HeroId }) => HeroId);
  const join_type = gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;
  const table = cmsg.CNotifyTableInfo.create({ game_mode, user_info, boss_list, join_type });
  TableDataMgr.instance.tableInfo = table;
  const win = WinMgr.showWin(WinMgr.MatchStartInfoWin, WinMgr.None, table);
  // The optional call covers a showWin that returns no window.
  win?.scheduleOnce(() => win.onClose(), SHOWN_SECONDS);
}

const trials: Record<string, () => void> = {
  two: () => showVersus(15, 2),
  casual: () => showVersus(3, 2, false),
  arena: () => showVersus(4, 2, false),
  four: () => showVersus(6, 4),
  seven: () => showVersus(5, 7, false),
  eight: () => showVersus(8, 8),
};

/** The versus screen for each size of table. */
export function open(parent: Node) {
  GameCore.myUserData = Object.assign(new UserData(), {
    baseInfo: gamedef.UserInfoForClient.create({ user_id: USER }),
  });
  parent.addChild(instantiate(<Backdrop picture="popup/bg/bg" dim={0.3} />));
  for (const [i, [name, run]] of Object.entries(trials).entries()) {
    // Three buttons make a row, centred on x = 0: index 4 lands at x 0 and y -55.
    const button = instantiate(<PlainButton label={name} x={260 * (i % 3) - 260} y={55 - 110 * Math.floor(i / 3)} />);
    button.on('click', run);
    parent.addChild(button);
  }
}
