/*
 * Drives the battle's log through the HUD and checks what its panel shows. Each test calls `begin`
 * for a fresh battle, writes records through `BattleInfo`, taps the log open and reads the list's
 * lines back as text. Records become lines in slices, a frame at a time, so the tests let time
 * pass before they look at anything written while the panel is open. The last test skips the panel
 * and feeds messages straight to `MoveCardRecordParser`.
 */
import { describe, expect, it } from 'vitest';
import { RichText, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { MoveCardType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { pass, server, tap, toasts, useGame } from '#src/testing.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { FOE, ME, startBattle } from '../../testing.ts';
import { BattleInfo } from '../hud/battleInfo.ts';
import { MoveCardRecordParser } from './moveCardRecordParser.ts';

useGame();

/**
 * Removes tags and spaces, so the expected lines hold just the readable text and not the colours
 * and pictures around it.
 */
const plain = (text: string) => text.replace(/<[^>]*>| /g, '');

function begin() {
  startBattle({ hands: [[1], [2]] });
  server.setRobots('idle');
  const info = stage.world.componentBelow(BattleInfo)!;
  const list = info.recordView!.ctrl;
  const write = (count: number, from = 0) => {
    for (let n = from; n < from + count; n++) info.addRecord(ME, `line ${n}`);
  };
  // `lines` is a function because the list's items change; each call reads those there at that
  // moment.
  return { info, list, write, lines: () => list.items.map((line) => line.component(RichText)!.text) };
}

describe('the log', () => {
  it('shows under a seat what that role did and suffered, each once, also while it is open', () => {
    const { info, lines } = begin();
    // The foe is both source and target here, yet the line must come once.
    info.addRecordUpdateHp(FOE, FOE, 'line of the foe');
    info.addRecordUpdateHp(0, FOE, 'line of a victim');
    info.addRecord(ME, 'line of mine');
    tap('recordBtn');
    tap('seat 2');
    info.addRecordSpell(ME, [{ target_id: FOE }], 'line of both');
    info.addRecord(ME, 'line of mine again');
    pass(0.1);
    // The battle may write lines of its own, so just those of this test are compared.
    const written = () => lines().filter((line) => line.startsWith('line'));
    expect(written()).toEqual(['line of the foe', 'line of a victim', 'line of both']);
    tap('seat 0');
    // The tab of all shows the three lines of the foe and the two that concern ME alone.
    expect(written()).toHaveLength(5);
  });

  it('keeps the newest 500 lines, fills in slices and takes no tab meanwhile', () => {
    const { write, lines } = begin();
    write(600);
    tap('recordBtn', 0.2);
    // At 20 lines a frame, 500 need 25 frames, so the list is still filling and the tap on a seat
    // must be answered with a toast.
    expect(lines().length).toBeLessThan(500);
    tap('seat 2');
    expect(toasts()).toContain(words_ch.recordingWordsiniting);
    write(3, 600);
    pass(0.1);
    // Of 603 records the newest 500 stay: 603 - 500 = 103 is the first number left.
    expect([lines().length, lines()[0], lines().at(-1)]).toEqual([500, 'line 103', 'line 602']);
  });

  it('follows new lines only while it stands at its end', () => {
    const { list, write } = begin();
    // What is left to scroll; 0 means that the list stands at its end.
    const rest = () => list.scrollView.getMaxScrollOffset().y - list.scrollView.getScrollOffset().y;
    write(40);
    tap('recordBtn');
    expect(rest()).toBe(0);
    list.scrollView.scrollTo(0, 0.5);
    const { y } = list.scrollView.getScrollOffset();
    write(5);
    pass(0.1);
    // Away from the end, new lines must not move what the player is reading.
    expect(list.scrollView.getScrollOffset().y).toBe(y);
    list.scrollToBottom();
    write(5);
    pass(0.1);
    expect(rest()).toBe(0);
  });

  it('takes nothing while the battle is resumed, and closes by its cross', () => {
    const { info, write, lines } = begin();
    // Set before the write, so the record is refused at the moment it comes; opening the panel
    // afterwards must not bring it back.
    TableDataMgr.gameIsReconnect = true;
    write(1);
    tap('recordBtn');
    expect(lines()).not.toContain('line 0');
    tap('closeRecord');
    expect(info.recordView?.node.active).toBe(false);
  });

  it('tells moves of cards: who, whose, and what of them is seen', () => {
    begin();
    const { MoveCardTypeDeal, MoveCardTypeDiscard, MoveCardTypeGetCard, MoveCardTypeUseCard } = MoveCardType;
    const [me, foe] = [ME, FOE].map((id) => BattleMgr.getRoleById(id)!);
    const [mine, his] = [me.handZoneId, foe.handZoneId];
    const shared = BattleMgr.getZoneByType(gameconf.CardZoneType.CZTDiscard)!.id;
    const open = BattleMgr.getCardIdsByZone(mine)!.map((id) => ({ id }));
    // Each case gives the type, the zones from and to, the cards, the caster and the expected
    // line. An empty list of cards stands for hidden ones, and an empty line for a move that is
    // not logged.
    const cases = [
      [MoveCardTypeDeal, shared, mine, open, 0, '波塞冬(我)获得1张公共牌2张构筑牌'],
      [MoveCardTypeDiscard, mine, shared, open, ME, '波塞冬(我)弃置【进攻】'],
      [MoveCardTypeDiscard, mine, shared, open, FOE, '赫拉克勒斯(敌)弃置波塞冬(我)【进攻】'],
      [MoveCardTypeGetCard, his, mine, [], 0, '波塞冬(我)获取赫拉克勒斯(敌)1张公共牌2张构筑牌'],
      [MoveCardTypeGetCard, shared, mine, open, 0, '波塞冬(我)获得【进攻】'],
      [MoveCardTypeDiscard, shared, shared, open, 0, ''],
      [MoveCardTypeUseCard, mine, shared, open, 0, ''],
    ] as const;
    for (const [type, from_zone_id, to_zone_id, cards, spell_caster, line] of cases) {
      // One card of category 1 and two of category 2; these counts show in the line of a deal, or
      // where no cards are named.
      const data = { type, from_zone_id, to_zone_id, cards: [...cards], category_card_count: { 1: 1, 2: 2 } };
      const message = logicmsg.CNotifyMoveCard.fromPartial({ data, spell_caster });
      expect(plain(new MoveCardRecordParser().parseMoveCard(message)?.desc ?? '')).toBe(line);
    }
  });
});
