// A table at which heroes are being chosen, without scene and server.
import { cmsg, gamedef, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { RoleData } from '#src/battle/model/roleData.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/**
 * Seat 1 has this user id and the following seats count up from it.
 */
const USER = 7001;

const HEROES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const BOSSES = [10001, 10002, 10003];
const NAMES = ['月桂树下的旅人', '云游四海', 'Fourteen-signs', '渡鸦', '青龙', '<b>甲'];
const MAP = 1;

/** The common deck, two of the first hero, and one for each of the others. */
function sampleDecks(): gamedef.Deck[] {
  // Needs the config tables to be loaded, as does the search for the mode in pretendPick.
  const cards = JsonUtil.rows('cards', 'BuildCardConf').map(({ Id }) => Id);
  // Hero 0 marks the common deck, because !hero_id is true for it. The extra 1 gives the first
  // hero two decks, of which the one at index 1 has a name. Each deck takes eight cards starting
  // three further on: index 2 takes 6 to 13 and index 3 takes 9 to 16, so neighbours share five.
  return [0, 1, ...HEROES].map((hero_id, i) =>
    gamedef.Deck.create({
      id: i + 1,
      hero_id,
      is_common: !hero_id,
      name: i === 1 ? '雷霆万钧速攻流' : '',
      cards: cards.slice(3 * i, 3 * i + 8),
    }),
  );
}

/**
 * Role 1 is the one that pretendPick makes the player's own.
 */
export const sampleQuestion = () =>
  logicmsg.CAskSelectHero.create({
    role_id: 1,
    wait_time: 30,
    heroes: HEROES.map((id) => ({ id })),
    decks: sampleDecks(),
  });

function pretendAdventure() {
  const heroes = HEROES.map((hero_id) => ({
    base_data: { hero_id, hp: 3, atk: 4, strength: 7, speed: 8, intellect: 9 },
  }));
  UserDataMgr.wsqzData.mapInfo.set(MAP, gamedef.OGExpelMapInfo.create({ is_active: true, active_info: { heroes } }));
  // Points to the map stored just before, so both have to use the same key.
  UserDataMgr.wsqzData.lastBattleMapId = MAP;
}

/** The player has the first seat. Those with an odd one have chosen; the third keeps his hero hidden. */
export function pretendPick(mode: { ModeId?: number; RuleType?: number }, seats: number) {
  const isMode = (row: typeof mode) => row.ModeId === mode.ModeId || row.RuleType === mode.RuleType;
  // NAMES allows at most six seats. The first player is also the user of this client.
  const players = NAMES.slice(0, seats).map((nickname, i) => ({ user_id: USER + i, nickname, gender: i % 3 }));
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo: gamedef.UserInfoForClient.create(players[0]) });
  const user_info = players.map((user_info) => ({ user_info }));
  const join_type = gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;
  TableDataMgr.instance.tableInfo = cmsg.CNotifyTableInfo.create({ user_info, join_type, boss_list: BOSSES });
  // The first row that isMode accepts decides; without one the mode is 0.
  TableDataMgr.instance.gameMode = JsonUtil.rows('mode', 'ModeConf').find(isMode)?.ModeId ?? 0;
  pretendAdventure();

  BattleMgr.clear();
  BattleMgr.init().selfRoleId = 1;
  // Role id and seat are both i + 1, while the table's user_info counts from 0 in the same order,
  // so index i finds the same user in both.
  for (const [i, { user_id }] of players.entries()) {
    const role = RoleData.create({ id: i + 1, user_id, seat: i + 1, zones: [] });
    BattleMgr.roleIds.push(role.id);
    BattleMgr.roleMap.set(role.id, role);
    role.figure = i < 2 ? 1 : 2;
    BattleMgr.userBattleInfo.set(user_id, TableDataMgr.instance.tableInfo.user_info[i]);
    // Seats 1 and 5 get heroes 1 and 5, seat 3 gets 0 for a hidden choice, and even seats are left
    // without a choice.
    if (role.seat % 2) role.hero_id = role.seat === 3 ? 0 : role.seat;
  }
}
