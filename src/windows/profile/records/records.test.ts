/*
 * Drives the list of a player's battles, and the match detail that opens from it, against the test
 * server. A test enters the lobby, puts the view on the canvas with `show`, acts on it, lets time
 * run with `pass` and then reads rows, columns and sent messages. `openDetail` builds on `show`:
 * it lists a single record and taps its detail button. The lobby has to come first, as the
 * player's own records are read from the data that entering it brings.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { enterLobby, finger, nodeNamed, pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { artOf, hear, textsOf } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { personOf, scriptedId } from '../../../../server/people/people.ts';
import { scriptedRecords } from '../../../../server/records/pastGames.ts';
import { type RecordsOwner, UserBattleInfoView } from './userBattleInfoView.ts';

useGame({ pastGames: 18 });

const [LADDER, PAIRS_LADDER, DUEL, FORCES, IDENTITIES, TUTORIAL, ARENA, CLOSED] = [15, 6, 3, 5, 8, 14, 4, 16];

/**
 * The defaults give a record a hero, so that `hasHero` holds for it; a test that needs a record
 * without one overrides `hero_id` with 0.
 */
const game = (mode_id: number, fields = {}) =>
  gamedef.UserGameRecord.create({ mode_id, hero_id: 1, build_cards: [1001], result: 1, ...fields });

function show(detail: RecordsOwner, modeId?: number) {
  const view = ViewUtil.createPrefabNode('prefabs/win/user/userBattleInfoView')!.component(UserBattleInfoView)!;
  // Listening starts before `setDetail`, so that the very first filling is recorded too.
  const heard = hear(view, 'listChanged');
  nodeNamed('Canvas').addChild(view.node);
  view.setDetail(detail, modeId);
  // The view fills its list in `update`, not in `setDetail`; without this step there would be no
  // rows to count.
  pass(1);
  return { view, heard, rows: () => view.ctrl.items.length };
}
function enter() {
  enterLobby();
}
/**
 * A function rather than a constant, because `myUserData` is there only once the lobby has been
 * entered.
 */
const ownRecords = () => ({
  info: { user_id: GameCore.myUserData!.userId },
  game_records: UserDataMgr.instance.myGameRecord,
});

test('the filters choose a kind of mode, then a mode; the tutorial counts for none', () => {
  enter();
  const modes = [LADDER, PAIRS_LADDER, DUEL, TUTORIAL, ARENA, CLOSED, 999];
  const { view, heard, rows } = show({ game_records: modes.map((mode) => game(mode)) }, PAIRS_LADDER);
  // The preset mode leaves one row of the seven. Filter 0 then shows six, the unknown mode 999
  // among them and the tutorial not; filter 2 shows one. Filter 1 is the kind of the preset mode,
  // so that mode is chosen again and one row remains.
  const counts = [rows()];
  for (const filter of [0, 2, 1]) {
    view.ruleBox.selectedValue = filter;
    pass(0.5);
    counts.push(rows());
  }
  expect(counts).toEqual([1, 6, 1, 1]);
  view.modeBox.selectedValue = 0;
  pass(0.5);
  // With the kind kept and the mode set to "all", both ladder modes are listed. Five fillings give
  // five events: a change of the kind fills the list once, although it sets up the box of modes as
  // well.
  expect([rows(), heard]).toEqual([2, [[PAIRS_LADDER], [0], [0], [PAIRS_LADDER], [0]]]);
});

test('a series shows the last game in which its owner had a hero; without any it is left out', () => {
  enter();
  const games = [
    { hero_id: 2, result: 1, build_cards: [1001, 1002] },
    { hero_id: 3, result: 2, is_escaped: true },
    { hero_id: 0 },
  ];
  // The first record has neither a hero nor games and gets no row. The second takes over its
  // middle game, since the last one has hero 0; that game was escaped from, hence the picture
  // looked for.
  const { view, rows } = show({
    game_records: [game(LADDER, { hero_id: 0 }), game(LADDER, { hero_id: 0, result: 1, b1v1_record: games })],
  });
  expect([rows(), artOf(view.ctrl.items[0])]).toEqual([1, expect.arrayContaining(['base/userinfo/gameresult_run'])]);
  const empty = show({});
  expect(textsOf(empty.view.node)).toContain(words_ch.UserBattleInfoView);
});

test('a long list goes on at its end', () => {
  enter();
  // The list grows by pages of ten: 10, then 20, then the 5 that are left.
  const { view, rows } = show({ game_records: Array.from({ length: 25 }, () => game(DUEL)) });
  const seen = [rows()];
  for (let i = 0; i < 2; i++) {
    view.ctrl.scrollToBottom();
    pass(0.5);
    seen.push(rows());
  }
  expect(seen).toEqual([10, 20, 25]);
});

/** Opens the detail of the latest game of that mode, with a hasty finger; gives the names of the rows of each column. */
function openDetail(modeId: number, owner: RecordsOwner = ownRecords()) {
  // Records run from the oldest to the newest, so the last match is the latest game. It is listed
  // alone, so that the button found by name is the one of this record.
  const record = owner.game_records?.findLast(({ mode_id }) => mode_id === modeId);
  show({ ...owner, game_records: record && [record] });
  for (const _ of [1, 2]) finger.tap(nodeNamed('detail'));
  pass(1);
  return nodeNamed('columns').children.map((column) => column.children.map(({ name }) => name));
}

test.each([
  ['a series', LADDER, [2, 2], 'battleDetailLargeView'],
  ['a battle of forces', FORCES, [4, 4], 'battleDetailIBosstem'],
  ['a battle of identities', IDENTITIES, [4, 4], 'battleDetailItemView'],
  ['a match of pairs', PAIRS_LADDER, [2, 2], 'battleDetailLargeView'],
])('the detail of %s opens once, with all players in two columns', (_, mode, counts, first) => {
  enter();
  const columns = openDetail(mode);
  expect(columns.map((column) => column.length)).toEqual(counts);
  // `openDetail` taps twice, yet a single request may go out. The first row on the left tells
  // which prefab the mode uses for its rows.
  expect([sent('CReqGameRecordDetailInfo').length, columns[0][0]]).toEqual([1, first]);
  tap('back', 1);
  expect(WinMgr.hasPopup).toBe(false);
});

test("another player's match names him on the left, and each row leads to its player", () => {
  enter();
  const user_id = scriptedId(7);
  const { data } = personOf(server.world, user_id)!;
  openDetail(DUEL, { info: { user_id }, game_records: scriptedRecords(server.world, data) });
  // In a duel either column has one player: the owner of the records on the left, his foe on the
  // right.
  const [own, foe] = nodeNamed('columns').children.map((column) => column.children[0]);
  expect([textsOf(own), textsOf(foe)]).toEqual([
    expect.arrayContaining([data.user.nickname]),
    expect.not.arrayContaining([data.user.nickname]),
  ]);
  // The tap goes to the owner's row, so the request that follows has to ask for his id.
  finger.tap(nodeNamed('player', own));
  pass(1);
  expect(sent('CReqUserSimpleInfo').at(-1)).toMatchObject({ user_id });
});

test('a detail that comes late, of the record opened before, is not taken for this one; a refusal leaves a way out', () => {
  enter();
  // The request itself is refused, so the columns could be filled by nothing but the late message
  // below.
  server.answerNext('CReqGameRecordDetailInfo', 1001);
  openDetail(DUEL);
  const latest = ownRecords().game_records!.at(-1)!;
  // The mode is that of the opened record and the end time differs by one: this shows that the
  // mode alone doesn't make a detail belong to a record.
  const detail = { mode_id: DUEL, game_end_time: latest.game_end_time - 1, user_detail: [{ hero_id: 1 }] };
  receive('CRespGameRecordDetailInfo', { record: detail });
  pass(0.5);
  expect(nodeNamed('columns').children.map((column) => column.children.length)).toEqual([0, 0]);
  tap('back', 1);
  expect(WinMgr.hasPopup).toBe(false);
});

test('for a player who has fled before he had a hero no picture is looked for', () => {
  enter();
  server.answerNext('CReqGameRecordDetailInfo', (_, session) => {
    const { info, game_records } = ownRecords();
    const user_detail = [{ user_id: info.user_id, hero_id: 1 }, { user_id: 7 }];
    // The answer carries the end time of the record that `openDetail` picks, or it would be taken
    // for the detail of another game.
    const { game_end_time } = game_records!.findLast((record) => record.mode_id === DUEL)!;
    session.send('CRespGameRecordDetailInfo', { record: { mode_id: DUEL, game_end_time, user_detail } });
  });
  openDetail(DUEL);
  expect(nodeNamed('columns').children.some((column) => column.children.length)).toBe(true);
});

test('a detail that was lost with the line is asked for again', () => {
  enter();
  const own = ownRecords();
  show({ ...own, game_records: own.game_records?.slice(-1) });
  // The line is cut before the tap, so the request can't be answered over it. The long `pass`
  // below leaves time for the connection to return and for the detail to be asked for again.
  server.world.account('normal').session?.drop();
  finger.tap(nodeNamed('detail'));
  pass(12);
  expect(nodeNamed('columns').children.map((column) => column.children.length)).toEqual([2, 2]);
});
