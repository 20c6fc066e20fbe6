// A battle whose messages the test writes itself, for what the local server never sends.
import { gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { receive, signIn } from '#src/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { FOE, ME, passUntil } from '../testing.ts';

const { CZTPile, CZTDiscard, CZTStack, CZTRemove, CZTHand, CZTEquip, CZTBuild, CZTJudge } = gameconf.CardZoneType;

const BOSS_HERO = 10_000;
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

type Seated = { id: number; seat?: number; is_boss?: boolean };

/** Up to the roles, who have no heroes yet. */
export function scriptTable(game_mode = 3, account = 'normal', seated: Seated[] = [{ id: ME }, { id: FOE }]) {
  signIn(account);
  receive('CNotifyTableInfo', { table_id: TABLE, game_mode, join_type: gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH });
  receive('CNotifyTableStart');
  receive('CNotifyGameData', { game_id: GAME, game_zones: zones([CZTPile, CZTDiscard, CZTStack, CZTRemove]) });
  receive('CNotifyRoles', { role: seated.map((role) => ({ ...roleRecord(role.id), ...role })) });
  passUntil(() => BattleMgr.selfRole, 5);
}

/** Up to the end of the heroes' entry. */
export function scriptBattle(game_mode?: number, account?: string) {
  scriptTable(game_mode, account);
  receive('CNotifySetHero', { id: ME, hero_conf_id: 2 });
  receive('CNotifySetHero', { id: FOE, hero_conf_id: 5 });
  passUntil(() => !isHeld(), 5);
}

type Seats = { count: number; boss?: number; faceDown?: number[] };

/** A table of many, up to the end of the heroes' entry. The roles count from the player's; gives their ids. */
export function scriptSeats(game_mode: number, { count, boss, faceDown = [] }: Seats): number[] {
  const ids = Array.from({ length: count }, (_, index) => ME + index);
  scriptTable(
    game_mode,
    undefined,
    ids.map((id) => ({ id, is_boss: id === boss })),
  );
  for (const id of ids) {
    const is_face_down = faceDown.includes(id);
    const hero = id === boss ? BOSS_HERO : id - 99;
    receive('CNotifySetHero', { id, hero_conf_id: is_face_down && id !== ME ? 0 : hero, is_face_down });
  }
  passUntil(() => !isHeld(), 10);
  return ids;
}

/** Lays cards into the player's hand; their ids count from 1. */
export function giveHand(...templates: number[]) {
  const cards = templates.map((template_id, index) => ({ id: index + 1, template_id }));
  receive('CNotifyCardZoneInfo', { zone_id: zoneId(CZTHand, ME), cards, category_card_count: { 1: cards.length } });
}
