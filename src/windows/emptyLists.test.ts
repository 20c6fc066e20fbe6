/*
 * Checks that a list doesn't claim to be empty while its answer is still on the way. Each row
 * names a window, the tab to tap if there is one, and the answer that the server holds back until
 * `receive` delivers it.
 */
import { expect, test } from 'vitest';
import { host } from '#engine';
import { enterLobby, pass, receive, server, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WindowPaths } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

test.each([
  ['mail', 'desktop', WindowPaths.MAIL, '', 'CRespMailGetList'],
  ['finished match', 'desktop', WindowPaths.GAMERECORD, '', 'CRespUserGameRecord'],
  ['ranked guild', 'desktop', WindowPaths.GuildRank, '', 'CRespGuildRankList'],
  ['recommended player', 'desktop', WindowPaths.FRIEND_WIN_PC, 'addFriend', 'CRespFriendRecommendList'],
  ['recommended player', 'phone', WindowPaths.SOCIAL, '找朋友', 'CRespFriendRecommendList'],
] as const)('that there is no %s, a %s says only once the server has answered', (_, profile, path, tab, answer) => {
  host.profile = profile;
  // Silenced before the lobby and the window open, so that no request made on the way is answered
  // early.
  server.silent.add(answer);
  enterLobby('rich');
  WinMgr.showWin<string>(path, WinMgr.None);
  pass(1);
  if (tab) tap(tab);
  const saysNone = () => textsOf(WinMgr.lastPopup).some((text) => text.startsWith('暂无'));
  const before = saysNone();
  receive(answer);
  pass(0.1);
  // Both halves matter: no notice before the answer, and one after it.
  expect([before, saysNone()]).toEqual([false, true]);
});
