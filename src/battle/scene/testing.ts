// A battle whose messages the test writes itself, for what the local server never sends.
import { gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { receive, signIn } from '#src/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { FOE, ME, passUntil } from '../testing.ts';

const { CZTPile, CZTDiscard, CZTStack, CZTRemove, CZTHand, CZTEquip, CZTBuild, CZTJudge } = gameconf.CardZoneType;

export const TABLE = 77;
export const GAME = '9007199254740993';
/** A shared zone has the number of its type. */
export const zoneId = (type: gameconf.CardZoneType, owner = 0) => owner * 10 + type;
const zones = (types: gameconf.CardZoneType[], owner = 0) =>
  types.map((type) => ({ id: zoneId(type, owner), type, owner }));

export const isHeld = () => WebSocketMgr.instance.isCaching;
export const myUserId = () => GameCore.myUserData?.userId ?? 0;

export const roleRecord = (id: number) => ({
  id,
  user_id: id === ME ? myUserId() : id,
  seat: id - 100,
  zones: zones([CZTHand, CZTEquip, CZTBuild, CZTJudge], id),
});

/** Up to the roles, who have no heroes yet. */
export function scriptTable(game_mode = 3, account = 'normal') {
  signIn(account);
  receive('CNotifyTableInfo', { table_id: TABLE, game_mode, join_type: gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH });
  receive('CNotifyTableStart');
  receive('CNotifyGameData', { game_id: GAME, game_zones: zones([CZTPile, CZTDiscard, CZTStack, CZTRemove]) });
  receive('CNotifyRoles', { role: [ME, FOE].map(roleRecord) });
  passUntil(() => BattleMgr.selfRole, 5);
}

/** Up to the end of the heroes' entry. */
export function scriptBattle(game_mode?: number, account?: string) {
  scriptTable(game_mode, account);
  receive('CNotifySetHero', { id: ME, hero_conf_id: 2 });
  receive('CNotifySetHero', { id: FOE, hero_conf_id: 5 });
  passUntil(() => !isHeld(), 5);
}

/** Lays cards into the player's hand; their ids count from 1. */
export function giveHand(...templates: number[]) {
  const cards = templates.map((template_id, index) => ({ id: index + 1, template_id }));
  receive('CNotifyCardZoneInfo', { zone_id: zoneId(CZTHand, ME), cards, category_card_count: { 1: cards.length } });
}
