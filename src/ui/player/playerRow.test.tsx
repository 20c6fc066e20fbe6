/*
 * Checks what rows of players do over time: how the guild queue spaces its asks, how a row greys
 * and recovers, and how long the friend button rests. Time moves only by pass or by a tap's own
 * wait, so the seconds in each test decide what has happened. The queue is fed by an event from
 * GameCore, so its window must be open before players are seen.
 */
import { expect, test } from 'vitest';
import { AddFriendButton, PlayerRow } from '#kit';
import { gamedef } from '#proto';
import { SocialData } from '#src/data/social/friendData.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { show, textsOf } from '../testing.tsx';
import { AddFriendBtn } from './addFriendBtn.ts';
import { GuildQueue } from './guildQueue.ts';
import { SocialUserItem } from './socialUserItem.ts';

useGame();

const PLAYERS = [scriptedId(0), scriptedId(1), scriptedId(2)];
const openWindow = () =>
  show(
    <node>
      <GuildQueue />
    </node>,
    GuildQueue,
  );
const asked = () => sent('CReqGuildUserGuildInfo').map(({ user_id }) => user_id);
const see = (...ids: number[]) => {
  for (const id of ids) GameCore.emit(GameCore.UPDATE_SEND_QUESTID, id);
};

test('the guilds of players in view are asked for one by one, and again after a minute', () => {
  signIn();
  openWindow();
  // Each player comes twice, yet is asked for once.
  see(...PLAYERS, ...PLAYERS);
  pass(0.05);
  // The first ask goes out on the first update and the next one six updates later, so after 0.05
  // seconds there is just one.
  expect(asked()).toEqual(PLAYERS.slice(0, 1));
  pass(1);
  see(...PLAYERS);
  pass(1);
  expect(asked()).toEqual(PLAYERS);
  pass(61);
  // More than a minute has gone by, so the guild may be asked for again, but three sightings still
  // make one ask.
  see(PLAYERS[0], PLAYERS[0]);
  see(PLAYERS[0]);
  pass(1);
  expect(asked()).toEqual([...PLAYERS, PLAYERS[0]]);
});

test('who was refused, or still waited as the window closed, is asked for anew', () => {
  signIn();
  const queue = openWindow();
  // The first ask will be refused, which must not block that player for a minute.
  server.answerNext('CReqGuildUserGuildInfo', 1000);
  see(...PLAYERS);
  pass(0.05);
  // Two players are still waiting here. Destroying the queue has to release them, or the next
  // window could not ask for them.
  queue.node.destroy();
  openWindow();
  pass(1);
  see(...PLAYERS);
  pass(1);
  expect(asked()).toEqual([PLAYERS[0], ...PLAYERS]);
});

test('a row shows the guild as soon as it is known, and is grey while its player is away', () => {
  signIn();
  openWindow();
  const row = show(<PlayerRow widestName={200} guild={{}} title={{}} rank={{}} />, SocialUserItem);
  const info = gamedef.FriendUserInfo.create({ nickname: '<b>青</b>', gender: 2, level: 3 });
  const { USER_GAME_STATUS_OFFLINE: OFFLINE, USER_GAME_STATUS_FREE: FREE } = gamedef.UserGameStatus;
  row.setData(info, PLAYERS[0], OFFLINE);
  const looks = () => [row.lbNickName.color, row.lbLevel.color, row.userHead.headImg.sprite.grey];
  // Name and level share one grey while offline; back online, each must regain its own colour.
  expect(looks()).toEqual([0xebebeb, 0xebebeb, true]);
  row.setData(info, PLAYERS[0], FREE);
  expect(looks()).toEqual([0xff53ac, 0xffffff, false]);
  row.onSeen();
  pass(1);
  // The guild's name arrives without another setData, and the tags in the nickname are shown as
  // they were typed.
  expect(textsOf(row.node)).toEqual(['3', '<b>青</b>', '昆仑之巅']);
});

test('after an ask the button rests for ten seconds, also in a row that is made anew; a refusal is no ask', () => {
  signIn();
  // Both buttons share this entry, which is where the time of the next ask is kept.
  const entry = new SocialData(scriptedId(50), false);
  const create = () => {
    const button = show(<AddFriendButton caption="添加" />, AddFriendBtn);
    button.setData(entry);
    return button;
  };
  const first = create();
  server.answerNext('CReqFriendRequest', 1000);
  // The first tap is refused and wakes the button at once, the second is accepted, and the third
  // meets a resting button: two requests in all.
  for (const _ of ['refused', 'asked', 'at rest']) tap('addFriend');
  first.node.destroy();
  const { node } = create();
  // The new button rests as well, so this tap sends nothing. Its 8 seconds and the 2 below make up
  // the ten.
  tap('addFriend', 8);
  expect([sent('CReqFriendRequest').length, textsOf(node)]).toEqual([2, ['已申请']]);
  pass(2);
  expect(textsOf(node)).toEqual(['添加']);
});
