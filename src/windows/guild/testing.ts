import { pass, server, signIn, tap } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { joinGuild } from '../../../server/guild/guilds.ts';

/** Signs in, joins the largest guild and opens its window on that tab. */
export function openOwnGuild(tab: string) {
  const account = signIn();
  const { world } = server;
  const [guild] = world.guilds.values();
  joinGuild(world, guild, account.data.user.user_id);
  pass(1);
  WinMgr.clear();
  WinMgr.showWin(WinMgr.MyGuildWin, WinMgr.None);
  pass(1);
  tap(tab);
  return { account, guild, world };
}
