/*
 * Times the guild window with both of its logs full. `run` opens the plain scene, sets the player
 * and the server time, and has `foundGuild` fill the shared `guildData` before the window is
 * shown. The opening is timed first, then a tap on the tab of the second log, so the second figure
 * depends on the window left open by the first.
 */
import { cmsg, gamedef } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

/** Long enough for a list to fill, and for its pictures to come. */
const FRAMES = 60;
const LINES = 200;

const longest = async (act: () => unknown) => (await longestFrame(FRAMES, act)).toFixed(1);

function foundGuild() {
  const { guildData } = UserDataMgr;
  const lines = Array.from({ length: LINES }, (_, i) => ({
    create_time: 1 + i,
    user: 1 + (i % 60),
    type: 1 + (i % 4),
  }));
  guildData.guildInfo = gamedef.GuildInfo.create({ guild_id: 1, name: '昆仑之巅', flag_id: 1, emblem_id: 1, level: 8 });
  guildData.addEventLog(
    cmsg.CNotifyGuildEventLog.fromPartial({
      user_infos: Array.from({ length: 60 }, (_, i) => ({
        user_id: 1 + i,
        nickname: `云中漫步的猫${i}`,
        avatar_data: { head_item_id: 900_001 + (i % 10) },
      })),
      guild_logs: lines.map(({ create_time, user, type }) => ({ create_time, user_id_1: user, log_type: type })),
      guild_member_logs: lines.map(({ create_time, user, type }) => ({
        create_time,
        user_id: user,
        log_type: type,
        hero_ids: [1, 2],
      })),
    }),
  );
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the own guild opens with 200 lines in each log, and while the other log is chosen',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    GameCore.myUserData = new UserData();
    GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
    foundGuild();
    const opening = await longest(() => WinMgr.showWin(WinMgr.MyGuildWin));
    const tabs = WinMgr.getWin(WinMgr.MyGuildWin)?.logPanel.activeTabGroup.container.children ?? [];
    // The tab is found by its label, and a missing one throws, as frames without a tap would give
    // a figure that means nothing.
    const other = tabs.find((tab) => tab.name === words_ch.myGuild_Active_tab_1);
    if (!other) throw new Error('the second log has no tab');
    return `opening ${opening}, other log ${await longest(() => other.emit('touchEnd', TAP))}`;
  },
};
