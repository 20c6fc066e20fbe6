/*
 * Checks the generated message code against its schema, the table of ids, the way of each message
 * through bytes, and the numbers of the enums. The expected counts and ids are written out, so a
 * change to the schema has to be repeated here.
 */
import { readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { cmsg, gameconf, gamedef, logicmsg, ProtoBufId } from '#proto';
import { DIGEST_FILE, protoDigest } from '../scripts/proto/digest.js';

// Before `Init` there are no types by id, and `GetProto` finds nothing.
beforeAll(() => ProtoBufId.Init());

test('the generated code fits the schema; if not, run "npm run proto"', () => {
  expect(readFileSync(DIGEST_FILE, 'utf8').trim()).toBe(protoDigest());
});

test('each message has its own id, unsigned', () => {
  // Takes the constants, such as `CMSG_CREQLOGIN`, and leaves out `ProtocolDict` and the methods.
  const ids = Object.entries(ProtoBufId).flatMap(([name, id]) => (/^[A-Z]+_/.test(name) ? [id] : []));
  expect([ids.length, new Set(ids).size]).toEqual([520, 520]);
  const registered = Object.keys(ProtoBufId.ProtocolDict ?? {}).map(Number);
  // 15 of the 520 constants have no type and are not registered. The 262 ids from 2 ** 31 up would
  // be negative as signed 32-bit numbers.
  expect([registered.length, registered.filter((id) => id >= 2 ** 31).length]).toEqual([505, 262]);
  expect([Math.min(...registered), Math.max(...registered)]).toEqual([2765880, 4294057450]);

  expect(ProtoBufId.GetProto(3750207756)).toBe(cmsg.CReqLogin);
  // `| 0` makes the id signed, here -909846, and under that number nothing is registered.
  expect(ProtoBufId.GetProto(4294057450 | 0)).toBeUndefined();
  expect(ProtoBufId.GetProto(ProtoBufId.LOGICMSG_TARGETDATA)).toBeUndefined();
  // `GetProtoName` is passed on without its object, which works because it calls `ProtoBufId` by
  // name and not `this`.
  expect([3024953594, 1317754811, 1].map(ProtoBufId.GetProtoName)).toEqual(['CAskOperate', 'SpellHeroStatReq', '1']);
});

test('every constant names the type of its entry', () => {
  for (const [name, id] of Object.entries(ProtoBufId)) {
    const type = typeof id === 'number' && ProtoBufId.GetProto(id);
    // `cmsg.CReqLogin` becomes `CMSG_CREQLOGIN`. Constants without a type are passed over.
    if (type) expect(type.$type.replace('.', '_').toUpperCase()).toBe(name);
  }
});

test('every message survives its way through bytes', () => {
  for (const type of Object.values(ProtoBufId.ProtocolDict ?? {})) {
    // A text of digits also fits a 64-bit number.
    const values: Record<string, unknown> = { number: 7, boolean: true, string: '9007199254740993' };
    const fields = Object.entries(type.fromPartial({})).filter(([name]) => name !== '$type');
    // The kind of a field's default picks its sample value; lists, nested messages and unset
    // fields keep their defaults. The digits are 2 ** 53 + 1, which a plain number would round to
    // ...992.
    const message = type.fromPartial(
      Object.fromEntries(fields.map(([name, value]) => [name, values[typeof value] ?? value])),
    );
    expect(type.decode(type.encode(message).finish())).toEqual(message);
  }
});

test('enums are complete, with the numbers that tables and messages share', () => {
  // An entry with `$type` is a message. Of the rest, an underscore in the name marks an enum
  // nested in a message, which is not counted.
  const enumsOf = (namespace: object) =>
    Object.entries(namespace).flatMap(([name, value]) => (value.$type ? [] : [name.includes('_') ? 'nested' : 'own']));
  const count = (namespace: object) => enumsOf(namespace).filter((kind) => kind === 'own').length;
  expect([gameconf, gamedef, logicmsg, cmsg].map(count)).toEqual([64, 22, 4, 1]);
  const { ItemType, GuildRoleRightsType } = gameconf;
  expect([ItemType.ITSkinHero, ItemType.ITCardBuild, ItemType.ITGodsToken]).toEqual([5, 7, 64]);
  expect(GuildRoleRightsType.GuildRoleRightsInvite).toBe(9);
  expect([gamedef.ItemChangeReason.ICR_GM_ADD, gamedef.ItemChangeReason.ICR_GM_DEL]).toEqual([38, 1031]);
  expect(logicmsg.RoleTag.ROLE_TAG_DYING_STATUS).toBe(14);
});

// The type checker is the judge here: it complains if a marked line compiles. Running the test
// does not check types.
test('a misspelt field does not compile', () => {
  // @ts-expect-error
  cmsg.CReqLogin.create({ userId: 5 });
  // @ts-expect-error
  cmsg.CNotifyUserData.create({ user: { nickName: '雷神' } });
  // @ts-expect-error
  const read = (message: cmsg.CRespLogin) => message.user?.nickName;
  expect(read(cmsg.CRespLogin.create({ user: { nickname: '雷神' } }))).toBeUndefined();
});
