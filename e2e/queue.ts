// The way from the lobby through the queue.
import { expect } from 'vitest';
import { looksOfMember } from '../server/gathering/member.ts';
import type { Table } from './table.ts';

/** From the lobby to the window of a mode. */
export async function walkToLadder(table: Table, mode: string) {
  const { game } = table;
  await game.inLobby();
  await game.tapOn('开始对战');
  await game.inWindow('modeSelectWin');
  await table.rest(60);
  await table.station('modes');
  await game.tapOn(mode);
  await game.inWindow('ladderWin');
  await table.rest();
  await table.station('ladder');
}

/** From there to the versus screen, which stands until `startMatched`. */
export async function searchAndAccept(table: Table) {
  const { game, server } = table;
  await game.tapOn('startMatch');
  await game.inWindow('matchReadyWin');
  server.setMatching('atOnce');
  server.setMatching('normal');
  await table.catchUp();
  await table.station('ready check');
  await game.tapOn('confirmBtn');
  await game.inWindow('matchStartInfoWin');
  await table.rest(60);
  const { room } = server.world.account(table.account);
  const names = room?.players.map((player) => looksOfMember(player, room.mode).nickname);
  expect((await table.shownIn('userContent')).split(',')).toEqual(expect.arrayContaining(names ?? []));
  await table.station('versus');
}
