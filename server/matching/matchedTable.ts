import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { Battle } from '../battle/hosting/battle.ts';
import { looksOfMember, type Member } from '../gathering/member.ts';
import { Room, tableInfo } from '../gathering/room.ts';
import type { World } from '../world.ts';

const VERSUS_SECONDS = 3;

/** Seats everybody in that order, and starts their game after the versus screen. */
export function openMatchedTable(world: World, mode: ModeConf, members: readonly Member[]) {
  const room = new Room(world, mode, true);
  const players = members.map((member, i) => ({ ...member, seat: i + 1, isReady: true }));
  room.isFromQueue = true;
  room.players.push(...players);
  for (const { account, userId } of players) {
    if (!account) continue;
    account.room = room;
    account.team?.beginGame();
    room.hostId ||= userId;
  }
  room.tell('CNotifyTableInfo', tableInfo(room));

  world.clock.after(VERSUS_SECONDS, () => {
    if (!room.players.some(({ account }) => account)) return;
    // The others have seen who has left meanwhile: a robot plays under his looks.
    for (const player of players) {
      const { userId, seat } = player;
      if (!room.player(userId)) room.players.push({ userId, seat, isReady: true, looks: looksOfMember(player, mode) });
    }
    Battle.start(world, room, world.matchedSetup);
  });
}
