// What the handlers of the battle's messages share.
import { log, type Node, type Point } from '#engine';
import type { logicmsg, MessageId, MessageOf } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import type { Spell } from '../spells/spell.ts';
import type { StackCardArea } from '../views/cards/stackCardArea.ts';
import type { OperateArea } from '../views/controls/operateArea.ts';
import type { SpellArea } from '../views/controls/spellArea.ts';
import type { SelfEquipArea } from '../views/equipment/selfEquipArea.ts';
import type { BattleInfo } from '../views/hud/battleInfo.ts';
import type { GameInfoView } from '../views/hud/gameInfoView.ts';
import type { BattleSceneBase } from './battleSceneBase.ts';

/** The running battle with its scene, whose timers and subscriptions end with it, and the views that all layouts have. */
export type BattleStage = {
  battle: BattleMgr;
  scene: BattleSceneBase;
  cardMove: Node;
  animateMgr: GameAnimateMgr;
  stackCardArea: StackCardArea;
  operateArea: OperateArea;
  spellArea: SpellArea;
  equipArea: SelfEquipArea;
  gameInfo: GameInfoView | undefined;
  battleInfo: BattleInfo | undefined;
};

/** The handlers of one concern, by message. Each is called with that concern as `this`. */
export type Handlers = { [Id in MessageId]?: (message: MessageOf<Id>) => unknown };

export function listen(scene: BattleSceneBase, concern: object, handlers: Handlers) {
  for (const [id, handler] of Object.entries(handlers))
    WebSocketMgr.instance.on(Number(id) as MessageId, handler.bind(concern), scene);
}

const told = new WeakMap<BattleMgr, Set<string>>();

/** One line in the log for each such id of a battle. 0 is none, and so is not unknown. */
export function tellUnknown(kind: 'role' | 'zone' | 'template' | 'spell', id: number) {
  const battle = BattleMgr.instance;
  if (!id || !battle) return;
  const line = `the server names an unknown ${kind}: ${id}`;
  const lines = told.get(battle) ?? new Set();
  if (!lines.has(line)) log.warn(line);
  told.set(battle, lines.add(line));
}

export function roleOf(roleId: number): RoleData | undefined {
  const role = BattleMgr.getRoleById(roleId);
  if (!role) tellUnknown('role', roleId);
  return role;
}

export function zoneOf(zoneId: number): logicmsg.CardZone | undefined {
  const zone = BattleMgr.getZoneData(zoneId);
  if (!zone) tellUnknown('zone', zoneId);
  return zone;
}

export function spellOf(role: RoleData, spellId: number): Spell {
  if (!SpellDataMgr.getSpellData(spellId)) tellUnknown('spell', spellId);
  return role.getSpell(spellId);
}

export const nameOf = (roleId: number): string => roleOf(roleId)?.heroNameDesc ?? '';

export const targetIdsOf = (targets: readonly logicmsg.TargetData[]): number[] =>
  targets.map(({ target_id }) => target_id);

/** On the screen; its origin without a node. */
export const placeOf = (node: Node | undefined): Point => node?.toWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
