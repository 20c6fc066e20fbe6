/*
 * Taps links in a rich text and checks what `RichtextComp` does with them: tooltips, requests to
 * join, messages and jumps. The tests go through real taps on marked-up text, so they also cover
 * how a link's `click` and `param` reach a method. Requests are read from what was sent, tooltips
 * and jumps from spies.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host, InputEvent, Node, RichText, stage } from '#engine';
import { QuestLinkEnum } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { finger, receive, sent, signIn, toasts, useGame } from '#src/testing.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { RichtextComp } from './richtextComp.ts';

useGame();

let me = 0;
beforeEach(() => {
  me = signIn('normal').data.user.user_id;
});

/**
 * Each call makes a new component and destroys it after the taps, so no guard against double taps
 * carries over from one link to the next.
 */
function tapLink(method: string, param = '', taps = 1) {
  const node = new Node('link');
  node.addComponent(RichtextComp);
  node.addComponent(RichText).text = `<u click="${method}" param="${param}">点击前往</u>`;
  stage.world.addChild(node);
  for (let i = 0; i < taps; i++) finger.tap({ x: 0, y: 0 });
  node.destroy();
}

test.each([
  ['phone', 'nickHandler', 'showUserSimpleInfoTips'],
  ['desktop', 'nickHandler', 'showMousePCTips'],
  ['desktop', 'previewReward', 'showItemPreViewTips'],
] as const)('on the %s %s opens its tooltip', (profile, method, tooltip) => {
  host.profile = profile;
  const show = vi.spyOn(TipsMgr, tooltip);
  tapLink(method, '10017');
  // The parameter is text in the link and must arrive as a number.
  expect(show.mock.calls).toEqual([[10017, expect.any(InputEvent)]]);
});

test('invitations are followed if they name something', () => {
  // "3|0|88" names only a table and "6|12|0" only a team. In "3|x|" the team becomes NaN and the
  // empty table 0, and neither is above 0, so nothing is sent.
  for (const param of ['3|0|88', '6|12|0', '3|x|']) tapLink('joinHander', param);
  for (const param of ['5|1', '0', 'x']) tapLink('guildJoinHander', param);
  expect([sent('CReqTableJoin'), sent('CReqTeamJoin'), sent('CReqGuildJoinApply')]).toMatchObject([
    [{ table_id: 88 }],
    [{ team_id: 12 }],
    [{ guild_id: 5 }],
  ]);
});

test('a double tap follows an invitation once', () => {
  // Both taps of a link reach the same component, and its second request has to be held back.
  for (const param of ['3|0|88', '6|12|0']) tapLink('joinHander', param, 2);
  tapLink('guildJoinHander', '5', 2);
  const requests = [sent('CReqTableJoin'), sent('CReqTeamJoin'), sent('CReqGuildJoinApply')];
  expect(requests.map(({ length }) => length)).toEqual([1, 1, 1]);
});

test('who is in such a team or in a room already is told so', () => {
  // The room's window would lie over the text.
  vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  receive('CNotifyTeamJoin', { team_id: 1, mode_id: 6, leader_user_id: me });
  receive('CNotifyTableInfo', { table_id: 2, game_mode: 10 });
  // This invitation names a team and a table, so both are tried, the team first. Each refusal
  // gives its own message, and nothing is sent.
  tapLink('joinHander', '6|12|88');
  expect(toasts().slice(-2)).toEqual([words_ch.inviteTeamErr, words_ch.inviteTableErr]);
  expect([sent('CReqTeamJoin'), sent('CReqTableJoin')]).toEqual([[], []]);
});

test('a link leads to recruiting, but to no other method of the component', () => {
  // `scheduleOnce` is a method that the component inherits but doesn't list in `linkTargets`, so a
  // link that names it must have no effect.
  const [jump, other] = [vi.spyOn(ViewUtil, 'questLinkto'), vi.spyOn(RichtextComp.prototype, 'scheduleOnce')];
  tapLink('gotoDrawCard');
  tapLink('scheduleOnce');
  expect([jump.mock.calls, other.mock.calls]).toEqual([[[[QuestLinkEnum.recruit]]], []]);
});
