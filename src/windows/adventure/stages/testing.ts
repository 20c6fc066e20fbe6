// For tests of what happens on a map.
import { type Node, stage } from '#engine';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, server, signIn } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ZoneEventItem } from '../zone/zoneEventItem.ts';

export const MAP = 1;

/** Signs in unless that is done, and begins a run with a spirit and the first heroes of the account, which this gives. */
export function beginRun(heroCount = 3, name = 'normal') {
  const account = GameCore.isLogin ? server.world.account(name) : signIn(name);
  const { heros, hero_spirits, deck_data } = account.data;
  const { instance } = WebSocketMgr;
  instance.ReqOGexpelStart(MAP);
  instance.ReqOGexpelSetSpirit(MAP, hero_spirits[0].id);
  const deck = deck_data.decks[0].id;
  for (const { hero_id } of heros.slice(0, heroCount)) instance.ReqOGExpelSetHero(MAP, hero_id, deck);
  pass(0.2);
  return account;
}

export function openMap() {
  WinMgr.showWin(WinMgr.MapZoneWin, WinMgr.Hide, MAP);
  pass(0.5);
}

export function stageIcon(stageId: number): Node {
  const icons = stage.world.componentsBelow(ZoneEventItem);
  return icons.find((icon) => icon.stageId === stageId)!.node;
}
