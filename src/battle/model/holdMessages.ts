import type { Component } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BattleMgr } from './battleMgr.ts';

let latest: object | undefined;

/**
 * Lets the server's messages wait until the answer is called. The hold is only a flag, so that call does nothing once a
 * later hold has taken its place, or when the messages wait for another scene.
 */
export function holdMessages(): () => void {
  const own = { battle: BattleMgr.instance };
  latest = own;
  WebSocketMgr.instance.isCaching = true;
  return () => {
    if (latest !== own) return;
    latest = undefined;
    if (own.battle === BattleMgr.instance && !GameCore.isLoadingScene) WebSocketMgr.instance.isCaching = false;
  };
}

/** For what is to be seen before the next message counts. A resumed battle replays what has long happened. */
export function pauseMessages(owner: Component, seconds: number) {
  if (!TableDataMgr.gameIsReconnect) owner.scheduleOnce(holdMessages(), seconds);
}
