/*
 * Times the change to the members' tab in a guild of a hundred. `joinGuild` puts the guild and its
 * members into the shared `guildData` before the window opens. The opening itself runs unmeasured,
 * then the tab is tapped and the longest frame is taken. A count of the rows at the end decides
 * whether the figure is valid.
 */
import { gamedef } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuildMemberItemComp } from '#src/windows/guild/members/guildMemberItemComp.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP, timesOfFrames } from './screen.ts';

/** What the largest guild has. */
const MEMBERS = 100;

function joinGuild() {
  GameCore.myUserData = new UserData();
  GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
  const { guildData } = UserDataMgr;
  guildData.guildInfo = gamedef.GuildInfo.create({ guild_id: 1, name: '云顶', level: 10, flag_id: 1, emblem_id: 1 });
  // The first four members have the roles 1 to 4, the others 3. Every second one is offline:
  // member 1 since 3000 seconds, member 99 since 297,000, about three and a half days.
  const members = Array.from({ length: MEMBERS }, (_, i) =>
    gamedef.GuildMemberInfo.create({
      user_id: i + 1,
      nickname: `第${i}位成员`,
      role_type: i < 4 ? i + 1 : 3,
      is_online: i % 2 === 0,
      last_offline_time: GameCore.serverTimeStamp - i * 3000,
      total_merit: i * 97,
    }),
  );
  guildData.initMember({ members, is_finished: true });
}

export const bench: Bench = {
  name: "Milliseconds of the longest frame while the own guild's tab of a hundred members opens",
  aim: 'under 50',
  async run() {
    await openPlainScene();
    joinGuild();
    WinMgr.showWin(WinMgr.MyGuildWin, WinMgr.None);
    // These frames are not counted, so the work of opening the window stays out of the result.
    await timesOfFrames(60, () => {});
    const win = WinMgr.getWin(WinMgr.MyGuildWin);
    const tab = win?.tabGroup.container.children.find(({ name }) => name === words_ch.myGuild_tab_3);
    const longest = await longestFrame(MEMBERS + 60, () => tab?.emit('touchEnd', TAP));
    // A missing window or tab does not throw at the tap above, but here: the count is then
    // undefined or falls short of 100.
    if (win?.node.componentsBelow(GuildMemberItemComp).length !== MEMBERS) throw new Error('members are missing');
    return longest.toFixed(1);
  },
};
