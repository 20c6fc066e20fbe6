/*
 * Checks that the settings served to a page lead it to the game server and to the address for
 * error reports. The page loads the client's own modules and talks through them, without starting
 * a login in the game.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

type Codec = typeof import('#src/net/protoSocketClient.ts') & typeof import('#src/net/protoVO.ts');

/** Runs in the page: proves an account where the page's own settings say, and reports an error there. */
async function visit({ ProtoSocketClient, getPbObj }: Codec, { cmsg, ProtoBufId }: typeof import('#proto')) {
  const settings = await (await fetch('/resources/config/global_conf.json')).json();
  const { platform, ErrorReportUrl } = settings.GlobalConf[0];
  const report = await fetch(ErrorReportUrl, { method: 'POST', body: 'data={"msg":"a test"}' });
  ProtoBufId.Init();
  const client = new ProtoSocketClient(platform.Adds[0].host, platform.Adds[0].port);
  // Listens before the connection is made, so that the answer can't be missed.
  const answer = new Promise((heard) => client.on('on_data', (event: never) => heard(getPbObj(event)?.protoData)));
  client.on('open', () => {
    const request = cmsg.CReqAccountAuth.encode(cmsg.CReqAccountAuth.create({ account: 'normal' })).finish();
    client.Send(ProtoBufId.CMSG_CREQACCOUNTAUTH, request as Uint8Array<ArrayBuffer>);
  });
  client.Connect();
  return [report.status, await answer];
}

test('a page finds the game server on its own port', async () => {
  const { page } = await openGame();
  const modules = ['/src/net/protoSocketClient.ts', '/src/net/protoVO.ts', '/proto/index.ts'];
  // The function goes into the page as its source text. It may therefore use only its parameters
  // and what a browser offers, nothing from this module.
  const run = `Promise.all(${JSON.stringify(modules)}.map((path) => import(path)))
    .then(([socket, vo, proto]) => (${visit})({ ...socket, ...vo }, proto))`;
  expect(await page.evaluate(run)).toMatchObject([204, { error_code: 0, account: 'normal' }]);
});
