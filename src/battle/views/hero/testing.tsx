// For tests of heroes' cards and of effects: two roles at a table without a server.
import { afterEach, beforeEach } from 'vitest';
import { instantiate, Node } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { pass } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import HeroCard from '../../../../resources/prefabs/game/hero.tsx';
import { GameAnimateMgr } from '../../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { RoleData } from '../../model/roleData.ts';
import { HeroCardComp } from './heroCardComp.ts';

const { UPDATE, REMOVE } = logicmsg.CNotifyRoleBuffEffect_UpdateType;

type Seat = { role: RoleData; card: HeroCardComp; node: Node };

/**
 * Bound anew before each test: read these inside a test, since they are still undefined while
 * describe blocks are collected.
 */
export let me: Seat;
export let foe: Seat;
export let effects: GameAnimateMgr;
export let cardMove: Node;

/**
 * One id serves as role, user, seat and hero id, and the judge zone gets ten times that: seat 2
 * has zone 20. The role enters BattleMgr before its card is made.
 */
function seat(id: number, y: number): Seat {
  const zones = [logicmsg.CardZone.create({ id: 10 * id, type: gameconf.CardZoneType.CZTJudge, owner: id })];
  const role = RoleData.create({ id, user_id: id, seat: id, zones });
  BattleMgr.roleIds.push(id);
  BattleMgr.roleMap.set(id, role);
  const node = instantiate(<HeroCard y={y} />);
  layer('content').addChild(node);
  const card = node.component(HeroCardComp)!;
  card.enableTips = true;
  role.heroCard = card;
  role.hero_id = id;
  return { role, card, node };
}

/**
 * Call it where tests are declared, not inside one: it registers hooks, and vitest runs them round
 * each test.
 */
export function useTwoHeroes() {
  useBareScene();
  beforeEach(() => {
    BattleMgr.init().selfRoleId = 1;
    BattleMgr.cardMoveNode = cardMove = new Node('cardMove');
    BattleMgr.animateMgr = effects = new GameAnimateMgr(cardMove);
    [me, foe] = [seat(1, -300), seat(2, 300)];
    // Added after both cards, and so drawn over them.
    layer('content').addChild(cardMove);
    pass(0.1);
  });
  // seat pushes to roleIds, so the roles of one test have to go before the next begins.
  afterEach(() => BattleMgr.clear());
}

/** One instance of each kind; a stack of 0 takes it away. */
export function setBuff(
  { role }: Seat,
  buff_id: number,
  stack: number,
  more?: Partial<logicmsg.CNotifyRoleBuffEffect>,
) {
  // more is spread last and so overrides what is worked out here, the type included.
  const type = stack ? UPDATE : REMOVE;
  role.updateBuff(
    logicmsg.CNotifyRoleBuffEffect.create({ id: buff_id, buff_id, role_id: role.id, type, stack, ...more }),
  );
}

/** All nodes of the table, hidden ones too. */
export const countNodes = (node = layer('content')): number =>
  node.children.reduce((count, child) => count + countNodes(child), 1);
