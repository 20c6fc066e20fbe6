/*
 * Checks when a `OneRequest` lets another request out, by trying to sell again and again and
 * counting the `CReqSellItem` messages that were sent. The sale is kept unanswered, so that the
 * event of each row decides whether the request is free.
 */
import { expect, test } from 'vitest';
import { ProtoBufId } from '#proto';
import { expectError, pass, receive, sent, server, signIn, useGame } from '#src/testing.ts';
import type { Account } from '../../server/account.ts';
import { OneRequest } from './oneRequest.ts';
import { WebSocketMgr } from './webSocketMgr.ts';

useGame();

const SHARD = 100101;
const newRequest = () => new OneRequest(ProtoBufId.CMSG_CRESPSELLITEM, ProtoBufId.CMSG_CRESPUSEITEM);
const sell = (request: OneRequest, count = 1) => request.send(() => WebSocketMgr.instance.ReqSell(SHARD, count));

// The second and fourth taps are refused in each row. A count of 2 means that the event freed the
// request for the third tap, 1 that it went on waiting although time passed.
test.each<[string, number, (request: OneRequest, account: Account) => unknown]>([
  ['another message', 1, () => receive('CRespHeartBeat', { server_time: server.world.clock.now })],
  ['one of its answers', 2, () => receive('CRespUseItem')],
  ['a refusal', 2, () => receive('CRespSellItem', { error_code: 10351 })],
  ['a reconnect', 2, (_, { session }) => session?.drop()],
  ["its owner's word", 2, (request) => request.free()],
])('after %s, %i of four taps have been sent', (_, count, happen) => {
  const account = signIn();
  server.silent.add('CRespSellItem');
  const request = newRequest();
  expect([sell(request), sell(request)]).toEqual([true, false]);
  pass(0.1);
  happen(request, account);
  pass(6);
  sell(request);
  sell(request);
  expect(sent('CReqSellItem')).toHaveLength(count);
});

test.each([-1, 0.5, 2 ** 40])(
  'a count of %d fits no field: the request is dropped, and nothing waits for it',
  (count) => {
    expectError(/a request is lost/);
    signIn();
    const request = newRequest();
    sell(request, count);
    // The connection's `sentCount` hasn't moved, so `send` noted no answer to wait for.
    expect([sent('CReqSellItem'), request.isUnderWay]).toEqual([[], false]);
  },
);
