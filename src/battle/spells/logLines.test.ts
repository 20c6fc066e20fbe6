// What the log tells of spells whose outcome the local server decides in several steps.
import { expect, test, vi } from 'vitest';
import { gameconf } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { pass, useGame } from '#src/testing.ts';
import { SPELL } from '../../../server/battle/conf.ts';
import { cardOf } from '../../../server/battle/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { FOE, ME, startBattle } from '../testing.ts';
import { RecordWordsView } from '../views/log/recordWordsView.ts';

useGame();

const [ATTACK, DEFENCE] = [cardOf(SPELL.attackCard), cardOf(SPELL.defenceCard, 9)];
const net = () => WebSocketMgr.instance;
const ownCard = () => BattleMgr.selfRole!.getCardsByZoneType(gameconf.CardZoneType.CZTHand)[0];

/** The lines that these requests lead to, one after the other. */
function linesOf(...requests: (() => void)[]): string[] {
  // The spy sits on the prototype, so it catches lines written by whichever instance the scene has
  // made, and the real method still runs.
  const written = vi.spyOn(RecordWordsView.prototype, 'addRecord');
  // Each request gets its own pass, so what it sets off is told before the next one is sent.
  // Requests come as functions because ownCard() must read the hand at the moment of sending.
  for (const send of requests) {
    send();
    pass(6);
  }
  // Tags and spaces are stripped: "<b>A</b> B" becomes "AB".
  return written.mock.calls.map(([{ desc }]) => desc.replace(/<[^>]*>| /g, ''));
}

test('a trial of strength names the cards that both have laid', () => {
  startBattle({ heroes: [5, 2], hands: [[ATTACK], [DEFENCE]] });
  const lines = linesOf(
    () => net().ReqUseSpell(200_048, ME, [], [FOE]),
    () => net().ReqOperate(ME, [ownCard().id]),
  );
  // The first line is skipped; the next two must come in this order.
  expect(lines.slice(1, 3)).toEqual(['赫拉克勒斯(我)弃置【进攻】', '波塞冬(敌)弃置【防守】']);
});

test.each([
  [0, '猜中'],
  [1, '猜错'],
])('a guess that is %i suits off is told as %s', (off, outcome) => {
  startBattle({ heroes: [8, 2], hands: [[ATTACK], [ATTACK]] });
  // Suits run from 1 to 4 and wrap around: suit 4 with an offset of 1 gives (3 + 1) % 4 + 1 = 1.
  // Both hands hold the same ATTACK, so an offset of 0 is the right guess.
  const suit = ((ownCard().suit - 1 + off) % 4) + 1;
  const lines = linesOf(
    () => net().ReqUseSpell(200_087, ME, [], [FOE]),
    () => net().ReqOperate(ME, [suit]),
  );
  expect(lines[0]).toBe(`奥丁(我)对波塞冬(敌)使用【绝对洞察】，${outcome}了花色`);
});

test('a wound card is named when it is given', () => {
  startBattle({ heroes: [10, 2], hands: [[ATTACK], []] });
  const lines = linesOf(
    () => net().ReqUseSpell(SPELL.attack, ME, [ownCard().id], [FOE]),
    () => net().ReqCancel(ME),
  );
  expect(lines).toContain('波塞冬(敌)获得【伤口牌】');
});
