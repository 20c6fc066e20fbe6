/*
 * Tries to compose every row that has a cost, for each of the three kinds, and compares codes,
 * fragments and messages. A last test covers a skin that can't be composed.
 */
import { expect, test } from 'vitest';
import { inBag } from '../possessions.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';

// The columns are the request, its id field, the sheet, the record that is told, and the codes for
// an unknown id, a thing already owned and too few fragments.
test.each([
  ['CReqComposeHeroCard', 'hero_id', rows('heroes', 'HeroCardConf'), 'CNotifyUpdateHeroCard', [10700, 10702, 10719]],
  ['CReqComposeHeroSkin', 'skin_id', rows('hero_skin', 'HeroSkinConf'), 'CNotifyUpdateSkin', [10750, 10752, 10754]],
  ['CReqComposeBuildCard', 'card_id', rows('cards', 'BuildCardConf'), 'CNotifyUpdateBuildCard', [10206, 10360, 10361]],
] as const)(
  '%s: a normal player can make some things, each once, and not all',
  async (request, key, sheet, record, codes) => {
    const [unknown, owned, tooFew] = codes;
    const server = await serverForTest();
    const player = await TestPlayer.signIn(server, 'normal');
    const { data } = server.world.account('normal');
    const compose = async (id: number) => (await player.ask(request, { [key]: id })).error_code;
    expect(await compose(987_654)).toBe(unknown);

    const outcomes = new Set<number>();
    for (const { Id, ComposeReqItem: [cost] = [] } of sheet) {
      if (!cost) continue;
      const fragments = () => inBag(data, cost.Id)?.count ?? 0;
      const before = fragments();
      const code = await compose(Id);
      outcomes.add(code);
      // A refusal must leave the fragments alone. A stack that is used up counts as 0.
      expect(fragments()).toBe(code ? before : before - cost.Count);
      if (code) continue;
      // No gain is told: the client presents the thing by itself.
      expect(player.names.filter((name) => !/(Update|Delete)Item$/.test(name))).toEqual([
        record,
        request.replace('Req', 'Resp'),
      ]);
      // Ownership is checked before payment, so the code is the same even when the fragments have
      // run out.
      expect(await compose(Id)).toBe(owned);
    }
    // All three outcomes have to occur, so the starting fragments must suffice for some rows and
    // not for others.
    expect(outcomes).toEqual(new Set([0, owned, tooFew]));
  },
);

test('a skin without a cost is refused', async () => {
  const player = await TestPlayer.signIn(await serverForTest(), 'normal');
  const skin_id = rows('hero_skin', 'HeroSkinConf').find((row) => !row.ComposeReqItem)?.Id;
  expect((await player.ask('CReqComposeHeroSkin', { skin_id })).error_code).toBe(10362);
});
