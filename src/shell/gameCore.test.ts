import { afterEach, beforeAll, describe, expect, test } from 'vitest';
import { setDevice } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import type { GlobalConf } from '#src/data/config/sheets/global_conf.ts';
import { serveResources } from '#src/resources.ts';
import { GameCore } from './gameCore.ts';
import { Platform } from './gameEnum.ts';

beforeAll(serveResources);
afterEach(() => setDevice());

describe('the shipped settings', () => {
  test('open announcements and error texts are ready, players are no developers', async () => {
    expect(await loadTables()).toBe(true);
    expect(GameCore.announceData.map(({ id }) => id)).toEqual([8, 7]);
    expect(GameCore.announceBannerId).toEqual(['8', '7']);
    expect(GameCore.errorCodeMap.get(4052)).toBe('本账号已进入防沉迷');
    expect([GameCore.isDebug, GameCore.platform]).toEqual([false, Platform.official]);
  });
  test('developers can be told apart at start', async () => {
    await loadTables({ isDebug: true });
    expect(GameCore.isDebug).toBe(true);
  });
});

const at = (host: string) => ({ host, port: '1' });
const adds = { Adds: [at('a'), at('b'), at('c')], DebugAdds: [at('x'), at('y')] };

test.each<[string, GlobalConf['platform'], string | undefined, boolean]>([
  ['players get one of the servers by chance', { value: 2, isDebug: false, ...adds }, 'b', false],
  ['developers always the first', { value: 2, isDebug: true, ...adds }, 'x', true],
  [
    'an empty list leaves the connection its own',
    { value: 2, isDebug: true, DebugAdds: [], Adds: [at('a')] },
    undefined,
    true,
  ],
  ['developers never get a server of the players', { value: 2, isDebug: true, Adds: [at('a')] }, undefined, true],
  ['without a platform it is debug mode', undefined, undefined, true],
])('%s', (_, platform, host, isDebug) => {
  setDevice({ random: () => 0.5 });
  GameCore.globalData = { platform };
  GameCore.initGlobalData([], []);
  expect([GameCore.serverAddress?.host, GameCore.isDebug]).toEqual([host, isDebug]);
});
