/*
 * Tests the windows in which a player answers during a battle, and the one that tells of another
 * player. Before each test he signs in, old windows are cleared and a sample battle is set up;
 * afterwards the battle is cleared. The tests then open a window directly or through a spell, tap
 * in it, and compare what it shows with the requests that have gone out. Many tap twice, because
 * an answer may be sent only once.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { gameconf, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { GuideComp } from '#src/data/player/guideComp.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { finger, nodeNamed, pass, receive, sent, signIn, tap, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ENEMY, ENEMY_USER, ME, pretendBattle, sampleCard, tellBuff, wear, zoneOf } from '../../../dev/sampleBattle.ts';
import type { CardQuestion } from './selectCardWindow.ts';

const { CZTHand, CZTEquip } = gameconf.CardZoneType;
const [HAND, EQUIP] = [zoneOf(ENEMY, CZTHand), zoneOf(ENEMY, CZTEquip)];
const [DESTROY, LOKI] = [100006, 100045];
const WAIT = logicmsg.WaitTimeBar.create({ wait_time: 10 });

useGame();
beforeEach(() => {
  signIn();
  WinMgr.clear();
  pretendBattle();
});
afterEach(() => BattleMgr.clear());

const top = () => WinMgr.lastPopup!;
const views = () => top().componentsBelow(CardComp);
const shown = () => textsOf(top()).join();
/** Slowly enough for the server to answer in between. */
function doubleTap(name: string) {
  // The node is looked up once and kept, so the second tap goes to the same button even if the
  // first has closed its window.
  const button = nodeNamed(name);
  finger.tap(button);
  pass(0.1);
  finger.tap(button);
  pass(0.5);
}

describe('choosing cards', () => {
  /** Three hidden cards, then a weapon. */
  function ask(more: Partial<CardQuestion> = {}, spell = DESTROY) {
    const weapon = sampleCard(14);
    // The hidden cards are known only by their number, the weapon by its data. The views follow
    // this order: places 0 to 2 are hidden, 3 is the weapon.
    const datas = [
      { zone_id: HAND, cards: [], card_count: 3 },
      { zone_id: EQUIP, cards: [weapon], card_count: 0 },
    ];
    // What a test passes in comes last and so replaces these defaults.
    const question = { spell_id: DESTROY, min_count: 1, max_count: 1, move_type: 2, wait_time: WAIT, datas, ...more };
    WinMgr.openSelectCard(question, SpellMaps.createSpell(spell, ME));
    pass(0.3);
    return weapon;
  }
  function choose(...places: number[]) {
    for (const place of places) finger.tap(views()[place].node);
  }

  it('asks in the words of the spell, and keeps only the latest choice', () => {
    ask();
    expect(textsOf(top())).toEqual(['摧毁', '请选择1张要弃置的牌', '10', '手牌区', '装备区', '确定']);
    // With a maximum of one, the second choice pushes out the first instead of being refused.
    choose(0, 3);
    expect(views().map((view) => view.selected)).toEqual([false, false, false, true]);
  });

  it('says how many cards it wants', () => {
    ask({ min_count: 2, max_count: 2 }, LOKI);
    expect(shown()).toContain('请选择2张要弃置的牌');
  });

  it('sends enough cards once, by zones in the order of choice', () => {
    const weapon = ask({ min_count: 2, max_count: 3 });
    // The second tap on place 1 takes that card back. Only the weapon is left, one card where two
    // are needed, so confirming sends nothing.
    choose(3, 1, 1);
    tap('confirm');
    expect(sent('CReqChooseCard')).toEqual([]);
    choose(0, 2);
    doubleTap('confirm');
    // The weapon was chosen first, so its zone leads although the question named the hand first.
    // Hidden cards have no id to send and are given as a count: places 0 and 2 make 2.
    const datas = [
      { zone_id: EQUIP, cards: [weapon.id], card_count: 0 },
      { zone_id: HAND, cards: [], card_count: 2 },
    ];
    expect(sent('CReqChooseCard')).toMatchObject([{ src_role_id: ME, datas }]);
    expect(WinMgr.hasPopup).toBe(false);
  });

  // Where no card is asked for, confirming counts as declining too: it sends a cancel and not an
  // empty choice.
  it.each([
    ['cancel', { can_cancel: true }],
    ['confirm', { min_count: 0, max_count: 0 }],
  ])('declines once by %s', (button, more) => {
    ask(more);
    doubleTap(button);
    expect([sent('CReqCancel').length, sent('CReqChooseCard').length]).toEqual([1, 0]);
  });

  it.each([
    ['its bar runs out', () => pass(10)],
    ['the server takes the bar away', () => receive('CNotifyRemoveTimeBar', { role_id: [ME] })],
  ])('goes without a word when %s', (_, end) => {
    ask({ can_cancel: true });
    choose(0);
    // The bar of another role ends, which must leave this window open.
    receive('CNotifyRemoveTimeBar', { role_id: [ENEMY] });
    expect(WinMgr.hasPopup).toBe(true);
    end();
    // A card was chosen by then, yet neither a choice nor a cancel goes out.
    expect([WinMgr.hasPopup, sent('CReqCancel'), sent('CReqChooseCard')]).toEqual([false, [], []]);
  });

  it('serves the tutorial without a battle', () => {
    BattleMgr.clear();
    UserDataMgr.instance.guideData.clear();
    // Here the zone is the bare type, without a role, and the window must still find its title.
    const datas = [{ zone_id: CZTHand, cards: [], card_count: 2 }];
    WinMgr.openSelectCard({ spell_id: DESTROY, min_count: 1, max_count: 1, datas }, undefined, 2012);
    pass(0.3);
    expect(shown()).toContain('手牌区');
    // The guide id that is passed in goes to the first card alone, and the next number, 2013, to
    // the confirm button.
    expect(views().map(({ node }) => node.component(GuideComp)?.guideIds)).toEqual([[2012], undefined]);
    expect(nodeNamed('confirm').component(GuideComp)?.guideIds).toEqual([2013]);
    choose(0);
    tap('confirm');
    expect([WinMgr.hasPopup, BattleMgr.instance, sent('CReqChooseCard')]).toEqual([false, undefined, []]);
  });
});

it('sends the suit that was tapped last, once', () => {
  const question = logicmsg.CAskOperate.create({ target_id: ENEMY, wait_data: WAIT });
  SpellMaps.createSpell(200087, ME).responseAskoperate(question);
  pass(0.3);
  // Confirming before a suit is chosen sends nothing; otherwise there would be two requests at the
  // end. The tap on the third suit replaces the first.
  for (const name of ['confirm', 'suit1', 'suit3']) tap(name);
  // Exactly one suit is drawn as chosen.
  expect(artOf(top()).filter((path) => path.endsWith('_xuanzhong'))).toHaveLength(1);
  doubleTap('confirm');
  expect(sent('CReqOperate')).toMatchObject([{ role_id: ME, datas: [3], target_id: 0 }]);
});

describe('a duel', () => {
  const tell = (opt_role_id: number, datas: number[], isResult = false) =>
    WinMgr.updateDuelCardWin(logicmsg.CNotifyOperateResult.create({ opt_role_id, datas }), isResult);

  it('waits for those who have not laid, also when it is asked again', () => {
    WinMgr.showDuelCard(ME, ENEMY);
    // The card id 0 says that the enemy has laid a card which the player may not see.
    tell(ENEMY, [ENEMY, 0]);
    WinMgr.showDuelCard(ME, ENEMY);
    // Asking again neither opens a second window nor forgets that the enemy has laid: only the
    // player's own name is still awaited.
    expect(WinMgr.hasOnePop).toBe(true);
    expect(shown()).toContain(`>${BattleMgr.selfRole?.heroNameDesc}</color>打出`);
    expect(views().map(({ img }) => img.picture?.path)).toEqual([undefined, 'base/card/card_0_1']);
  });

  it.each([
    [9, 4, [2, 1]],
    [4, 9, [1, 2]],
    [7, 7, [3, 3]],
  ])('marks %i points of the target against %i, and closes', (points, against, results) => {
    const [own, other] = [78, 79].map(sampleCard);
    WinMgr.showDuelCard(ME, ENEMY);
    // The target comes first in the message although his view is the second, so the window must
    // assign the cards by role and not by place.
    tell(0, [ENEMY, other.id, points, ME, own.id, against], true);
    // The result stays for 1.5 seconds: at 1.4 the window is still open, and 0.5 later it is gone.
    pass(1.4);
    expect(views().map(({ card }) => card)).toEqual([own, other]);
    // The own view comes first. With 9 points for the target against 4 the player has lost, 2, and
    // the target has won, 1; equal points give 3 to both.
    expect(views().map(({ duelResult }) => duelResult)).toEqual(results);
    pass(0.5);
    expect(WinMgr.hasPopup).toBe(false);
  });
});

it('shows a hidden hero, and answers only when the player closes the window', () => {
  const open = () => WinMgr.showWin(WinMgr.ROLEINFOWIN, WinMgr.None, 1, 8, [8, 0, 0, 2, 3, 5, 4, 0, 0, 3]);
  open();
  // Clearing the windows is not the player's doing, so this first opening must not send an answer
  // either.
  WinMgr.clear();
  const { hpLabel, attLabel, intellectLabel } = open()!.heroCard;
  pass(2);
  expect([hpLabel.num, attLabel.num, intellectLabel.num, sent('CReqOperate')]).toEqual([-3, 2, 5, []]);
  // Two taps on the button make one answer, with an empty list.
  doubleTap('confirm');
  expect(sent('CReqOperate')).toMatchObject([{ role_id: ME, datas: [] }]);
});

describe("a player's information", () => {
  function open(heroId = 8) {
    WinMgr.showBattleinfoNatvie(ENEMY, heroId);
    pass(0.3);
  }

  it('tells of hero, equipment and buffs', () => {
    wear(ENEMY, 14);
    tellBuff(ENEMY, 1, { wait_turn: 3, caster_id: ME });
    open();
    for (const text of ['奥丁', '绝对洞察', '/30', '射日弓', '防具区', '3回合后【无法连击】', '来源'])
      expect(shown()).toContain(text);
    expect(artOf(top()).join()).toMatch(/ladder_s_.*viplv2\/V3/);
  });

  it('gives nothing away of a hero who lies face down', () => {
    // Lost health is told even of a hidden hero, while his name, skill and attack are not.
    BattleMgr.getRoleById(ENEMY)!.hpLost = 4;
    open(0);
    expect(shown()).toContain('损失：4');
    expect(shown()).not.toMatch(/奥丁|绝对洞察|攻击: /);
  });

  it('has neither a VIP badge nor a way to befriend for a robot', () => {
    // Must be changed before the window opens, as the badge and the button are set from this info.
    Object.assign(BattleMgr.getUserInfoByRole(ENEMY)!.user_info!, { user_id: 420_000_001, vip_level: 0 });
    open();
    expect(shown()).not.toContain('添加好友');
    expect(artOf(top()).join()).not.toContain('viplv');
  });

  it('asks for friendship once, and mutes and hears again', () => {
    open();
    doubleTap('addFriend');
    expect(sent('CReqFriendRequest')).toHaveLength(1);
    // The first tap mutes, the second undoes it, and the stored state follows both times.
    for (const isMuted of [true, false]) {
      tap('mute');
      expect(SocialDataMgr.instance.isShildId(ENEMY_USER)).toBe(isMuted);
    }
  });
});
