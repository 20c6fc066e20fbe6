/*
 * Two pages on one server go through the life of a room: it is made, found, played in and left by
 * its host. Both use the same window with the same start button, whose text and state tell who is
 * host and whether the guest is ready; most steps check that button. The server's clock is moved
 * by hand during battle, after which each page has to catch up.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { words_ch } from '#src/shell/words.ts';
import { Table } from './table.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;

const DUEL_ROOM = 10;
const PASSWORD = 'secret';
/** Twice the usual limit: two pages share the processors of one. */
const timeout = 480_000;

const nicknameOf = ({ server, account }: Table) => server.world.account(account).data.user.nickname;

/** Waits until a window has come to rest and takes taps. */
async function settleIn(player: Table, window: string) {
  await player.game.inWindow(window);
  await player.rest();
}

/** Taps in the topmost window: those below it have buttons of the same names. */
async function tapInWindow({ game }: Table, name: string) {
  const spot = await game.until(({ WinMgr }, name) => {
    const nodes = WinMgr.lastPopup ? [WinMgr.lastPopup] : [];
    // The list grows while it is walked, so the tree is searched level by level and the match
    // nearest the window wins. Inactive nodes are left out with all below them.
    for (const node of nodes) nodes.push(...node.children.filter(({ active }) => active));
    const box = nodes.find((node) => node.name === name)?.worldBox();
    // Without a box the result is undefined and `until` tries again, so the tap waits for the
    // button to appear.
    return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  }, name);
  await game.tap(spot);
}

const startButton = ({ game }: Table) =>
  game.inGame(({ WinMgr }) => {
    const button = WinMgr.getWin(WinMgr.TABLE)?.btnStart;
    return [button?.label?.text, button?.interactable];
  });

async function goToModes(player: Table) {
  await player.signIn();
  await player.game.inScene('lobbyscene');
  await player.catchUp();
  await player.game.tapOn('start');
  await settleIn(player, 'modeSelectWin');
}

/** Gives the id that the room shows. */
async function create(host: Table): Promise<string> {
  await tapInWindow(host, words_ch.btl_createTable);
  await settleIn(host, 'createTableWin');
  await tapInWindow(host, `mode_${DUEL_ROOM}`);
  await host.game.typeInto('password', PASSWORD);
  await host.station('create');
  await tapInWindow(host, 'confirm');
  await settleIn(host, 'tableWin');
  // Alone in the room, the host sees his start button but cannot use it.
  expect(await startButton(host)).toEqual([words_ch.start_game, false]);
  return (await host.shownIn('roomId')).replace(words_ch.roomid, '');
}

async function findAndJoin(guest: Table, id: string) {
  // Recording starts before the first attempt, so no answer can be missed.
  const frames = guest.server.record();
  const answers = () => frames.filter(({ name }) => name === 'CRespTableJoin').map(({ message }) => message);
  await tapInWindow(guest, 'findTable');
  await settleIn(guest, 'tableSearchWin');
  await guest.game.typeInto('tableId', id);
  await guest.game.typeInto('password', 'wrong');
  await tapInWindow(guest, 'join');
  // The lengths must agree as well: exactly one answer has come, and it refuses the password.
  await expect.poll(answers).toMatchObject([{ is_pwd_error: true }]);
  await guest.catchUp();
  await guest.station('wrong password');

  await guest.game.typeInto('password', PASSWORD);
  await tapInWindow(guest, 'join');
  await settleIn(guest, 'tableWin');
  expect(await guest.shownIn('roomId')).toContain(id);
}

async function getReady(guest: Table) {
  // The guest's button offers readiness where the host's offers the start.
  expect(await startButton(guest)).toEqual([words_ch.prepare, true]);
  await tapInWindow(guest, 'start');
  await expect.poll(() => startButton(guest)).toEqual([words_ch.cancel_prepare, true]);
}

async function seeGuestReady(host: Table, guest: Table) {
  // Polled, as the guest's readiness reaches the host by way of the server.
  await expect.poll(() => startButton(host)).toEqual([words_ch.start_game, true]);
  expect(await host.shownIn('seat2')).toContain(nicknameOf(guest));
  await host.game.middleOf('ready');
  await host.rest();
}

/** The heroes are chosen by the server's deadline: a pick window counts real seconds, and a tap might miss it. */
async function play(host: Table, guest: Table) {
  const { server } = host;
  await tapInWindow(host, 'start');
  // Both pages must be in the battle before the clock moves on.
  for (const { game } of [host, guest]) await game.inScene('battlescene1v1');
  const { match } = server.world.account(host.account).room?.battle ?? expect.unreachable('no battle');
  // In steps of half a second, so the clock stops soon after the match first waits for a player
  // and does not run far into his turn.
  while (!match.waiting) server.world.clock.advance(0.5);
  for (const player of [host, guest]) {
    await player.catchUp();
    await player.station('battle');
  }
  server.endBattle(host.account, GRTWin);
  // The battle is ended from the host's side, so the same outcome is a win for him and a loss for
  // the guest.
  expect([await host.result(), await guest.result()]).toEqual([GRTWin, GRTLose]);
}

async function returnToRoom(player: Table) {
  await tapInWindow(player, 'back');
  await player.game.inScene('lobbyscene');
  await settleIn(player, 'tableWin');
}

test('a desktop and a phone meet in a room with a password, play, and the guest inherits it', { timeout }, async () => {
  const host = await Table.open('room', 'desktop');
  const guest = await Table.openAt(host.server, 'normal guest', 'room', 'phone');
  await Promise.all([host, guest].map(goToModes));

  // The argument is awaited first: the room exists, and its id has been read, before the guest
  // starts to search.
  await findAndJoin(guest, await create(host));
  expect(await guest.shownIn('seat1')).toContain(nicknameOf(host));
  await getReady(guest);
  await seeGuestReady(host, guest);
  for (const player of [host, guest]) await player.station('ready');

  await play(host, guest);
  // The host still reads his result meanwhile.
  await returnToRoom(guest);
  // Readiness does not outlast a battle; `getReady` begins by checking that the button offers it
  // again.
  await getReady(guest);
  await returnToRoom(host);
  await seeGuestReady(host, guest);
  await host.station('back in the room');

  await tapInWindow(host, 'back');
  await settleIn(host, 'confirmWin');
  await host.station('leaving');
  await tapInWindow(host, 'confirm');
  await host.game.inWindow('modeSelectWin');
  // The guest now has the host's button, disabled because he is alone, just as it was for the
  // first host.
  await expect.poll(() => startButton(guest)).toEqual([words_ch.start_game, false]);
  // He inherits the room without moving to the first seat, which stays free.
  expect(await guest.shownIn('seat1')).toContain(words_ch.table_seat_free);
  expect(await guest.shownIn('entries')).toContain(words_ch.table_setting);
  await guest.station('the new host');
});
