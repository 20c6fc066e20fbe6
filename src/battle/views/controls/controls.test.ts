/*
 * Drives the battle controls as a player would and checks what he would see: the prompt, the
 * offered buttons, the marks on his cards and the requests that leave for the server. `play` opens
 * a free play and `beAttacked` a defence, while rarer questions are injected with `receive`. Views
 * follow an action with some delay, so `pass` and `passUntil` stand between a tap and what it
 * leads to. `server.answerNext` replaces the next answer to a request, which can hold a question
 * open.
 */
import { describe, expect, test, vi } from 'vitest';
import { host, log, RichText } from '#engine';
import { logicmsg } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, mouse, nodeNamed, pass, receive, sent, server, tap, toasts, useGame } from '#src/testing.ts';
import { artOf } from '#src/ui/testing.tsx';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { Card } from '../../model/card.ts';
import {
  dropAndResume,
  enterBattle,
  FOE,
  ME,
  passTo,
  passUntil,
  passUntilFreePlay,
  startBattle,
  type TestBattle,
} from '../../testing.ts';
import { buttonbar, hand, offered, operateArea, prompt, tapCard, tapHero, tapOption } from './testing.ts';

useGame();

/** Ids of the card table. */
const CARD = {
  进攻1: 1,
  防守2: 2,
  进攻3: 3,
  力量4: 4,
  进攻5: 5,
  治疗6: 6,
  防守7: 7,
  进攻10: 10,
  防守11: 11,
  新手剑: 1116,
};
type Hand = (keyof typeof CARD)[];
const ids = (names: Hand) => names.map((name) => CARD[name]);
/** Neither has a spell that he could cast, or that asks. */
const QUIET_HERO = 10;
/** The server says yes, and nothing more. */
const accept = () => {};

/**
 * Deals both hands and lets half a second go by, so that a test starts from a settled hand.
 * `setup` is spread last: hands given there would replace `mine` and `his`.
 */
function play(mine: Hand, his: Hand = [], setup: TestBattle = {}) {
  startBattle({ hands: [ids(mine), ids(his)], ...setup });
  pass(0.5);
}
/** The robot begins, and attacks with half of its attack cards. */
function beAttacked(mine: Hand, hp = 0) {
  const his = ids(['进攻1', '进攻3', '进攻5']);
  enterBattle({ heroes: [QUIET_HERO, QUIET_HERO], hands: [ids(mine), his], hp: [hp], firstSeat: 2 });
  passUntil(() => prompt().includes('防守牌'));
}

const usable = () => hand((view) => view.activated);
const selected = () => hand((view) => view.selected);
/**
 * Judged by the pictures below the card's node, not by what hintedCards returned.
 */
const hinted = () => hand(({ node }) => artOf(node).some((path) => path.includes('card_prompt')));
const spellButtons = () => operateArea().spellArea?.buttons ?? [];
/**
 * Taps twice at one point, 0.15 s apart. The point is taken before the first tap, since that tap
 * may move or hide the node. Callers then check that a single request went out.
 */
function doubleTap(name: string) {
  const { x, y, width, height } = nodeNamed(name).worldBox();
  const middle = { x: x + width / 2, y: y + height / 2 };
  finger.tap(middle);
  pass(0.15);
  finger.tap(middle);
}

describe('free play', () => {
  test('an attribute card asks for its target, then offers its two effects', () => {
    play(['新手剑', '力量4', '防守2']);
    // Dealt first, the sword still stands last, because HandRow puts public cards before build
    // cards. 防守2 is dark: it cannot be played in free play.
    expect([hand(), usable()]).toEqual([
      ['力量4', '防守2', '新手剑'],
      ['力量4', '新手剑'],
    ]);
    expect([prompt(), offered()]).toEqual(['出牌阶段，请选择一张牌使用', ['结束回合']]);
    // 防守2 is not activated, so onCardClick drops its tap. The two taps on heroes show that a
    // second target replaces the first.
    tapCard('防守2', '力量4');
    tapHero(FOE);
    tapHero(ME);
    expect([BattleMgr.selectedRoleIds, offered()]).toEqual([[ME], ['力量 +2', '力量 -1', '取消']]);
    tapOption(2);
    expect([selected(), BattleMgr.selectedRoleIds, offered()]).toEqual([[], [], ['结束回合']]);

    const before = BattleMgr.selfRole?.strength ?? 0;
    tapCard('力量4');
    tapHero(ME);
    tapOption(0);
    passUntil(() => hand().length === 2);
    passUntilFreePlay();
    expect([BattleMgr.selfRole?.strength, hand()]).toEqual([before + 2, ['防守2', '新手剑']]);
  });

  test('an attack with two cards, a combo of rising numbers, and the strike', () => {
    play(['进攻1', '进攻3', '防守2', '防守7', '防守11', '力量4']);
    tapCard('进攻1');
    // The first attack card opens the attack: the hand narrows to attack cards, and the foe
    // becomes the target without a tap.
    expect([usable(), BattleMgr.selectedRoleIds]).toEqual([['进攻1', '进攻3'], [FOE]]);
    tapCard('进攻1');
    // Putting the last attack card back drops the whole operation, so 力量4 is lit again and no
    // target remains.
    expect([usable(), BattleMgr.selectedRoleIds]).toEqual([['进攻1', '进攻3', '力量4'], []]);
    tapCard('进攻1', '进攻3');
    doubleTap('confirm_btn');
    expect(sent('CReqUseSpell')).toMatchObject([{ spell_id: 900002, cardIds: { length: 2 } }]);

    passUntil(() => offered().includes('结束连击'));
    tapCard('防守7');
    tap('confirm_btn');
    passUntilFreePlay();
    // A combo goes on with a higher number: after 7 just 11 is left, as 2 and 4 are lower.
    expect(usable()).toEqual(['防守11']);
    const { hp = 0 } = BattleMgr.getRoleById(FOE) ?? {};
    doubleTap('end_turn_btn');
    passUntil(() => offered().includes('结束回合'));
    expect(sent('CReqCancel')).toHaveLength(1);
    expect(BattleMgr.getRoleById(FOE)?.hp).toBeLessThan(hp);
  });

  test('an answer that is accepted but not yet closed leaves no room for a second one', () => {
    play(['进攻1']);
    // The bare yes brings no next question, so the answered one stays open and the later taps meet
    // it: neither a second confirm nor the end of the turn may get through.
    server.answerNext('CReqUseSpell', accept);
    tapCard('进攻1');
    for (const name of ['confirm_btn', 'confirm_btn', 'end_turn_btn']) tap(name);
    expect([sent('CReqUseSpell').length, sent('CReqCancel').length]).toEqual([1, 0]);
  });

  test('after a refusal the same answer can be given again', () => {
    play(['新手剑']);
    // A number in place of a function makes the server refuse. The toast tells the player, and the
    // card stays selected, so the second confirm needs no new choice.
    server.answerNext('CReqUseCard', 900001);
    tapCard('新手剑');
    tap('confirm_btn');
    expect([toasts().length > 0, selected()]).toEqual([true, ['新手剑']]);
    tap('confirm_btn');
    passUntilFreePlay();
    expect([hand(), operateArea().equipSelf?.equipedCardIds.length]).toEqual([[], 1]);
  });

  const myTurn = { role_id: ME, wait_time: 30, type: logicmsg.CNotifyPhaseWait_Type.PLAY_CARD };
  const passUntilClosed = () => passUntil(() => !BattleMgr.isActive, 40);
  // A row holds its title, what the server answers to the card (undefined leaves the usual
  // handling, a number refuses, a function takes its place) and the event that must end the rest.
  test.each<[string, number | (() => void) | undefined, () => void]>([
    ['the next question comes', undefined, passUntilClosed],
    ['it is refused', 900001, () => pass(1.5)],
    ['the same question comes again', accept, () => receive('CNotifyPhaseWait', myTurn)],
    ['the server answers in his place', accept, passUntilClosed],
    ['a lost line is back', accept, dropAndResume],
  ])('on a slow line an answer leaves its card marked and all buttons at rest until %s', (_, answer, restEnds) => {
    play(['新手剑', '力量4']);
    server.delay = 400;
    if (answer) server.answerNext('CReqUseCard', answer);
    tapCard('新手剑');
    const buttons = offered();
    tap('confirm_btn', 0.15);
    // Shortly after the tap the buttons still stand. By the check below, with the question still
    // answered but open, they are gone and 力量4 could not be taken.
    expect(offered()).toEqual(buttons);
    tapCard('力量4');
    expect([selected(), offered()]).toEqual([['新手剑'], []]);
    restEnds();
    passUntilFreePlay();
    expect(offered()).toContain('结束回合');
  });

  test('with nothing to play the turn ends by itself, but only for the question that it was started for', () => {
    play(['防守2'], [], { heroes: [QUIET_HERO, 5] });
    expect([prompt(), offered()]).toEqual(['当前没有可使用的牌/技能，回合将自动结束', []]);
    const wait = { role_id: FOE, wait_time: 30, type: logicmsg.CNotifyPhaseWait_Type.PLAY_CARD };
    // Another question replaces the one that began the delay. Three seconds are longer than that
    // delay, so a leftover timer would show up here as a request.
    receive('CNotifyPhaseWait', wait);
    pass(3);
    expect(sent('CReqCancel')).toEqual([]);
    receive('CNotifyPhaseWait', { ...wait, role_id: ME });
    pass(2.1);
    expect(sent('CReqCancel')).toHaveLength(1);
  });

  test('in public turns the end of a combo is confirmed first, and meanwhile cards take no tap', () => {
    play(['力量4']);
    vi.spyOn(BattleMgr, 'isDuijue', 'get').mockReturnValue(false);
    const type = logicmsg.CNotifyPhaseWait_Type.PLAY_CARD;
    receive('CNotifyPhaseWait', { role_id: ME, wait_time: 30, type, result: 1, target_id: FOE });
    expect(artOf(nodeNamed('endcombo_btn'))).toContain('battle/operate/end_btn_1');
    tap('endcombo_btn');
    tapCard('力量4');
    expect([prompt(), selected()]).toEqual(['是否结束连击阶段，开始攻击赫拉克勒斯(敌)', []]);
    tap('cancel_btn');
    expect([prompt(), sent('CReqCancel')]).toEqual(['连击中，请选择要使用的牌或技能', []]);
    for (const name of ['endcombo_btn', 'confirm_btn']) tap(name);
    expect(sent('CReqCancel')).toHaveLength(1);
  });

  test('a treasure is paid with cards, and its question answered by an option', () => {
    startBattle({ hands: [[1022, CARD.进攻1, CARD.防守2], []] });
    tapCard('命运之轮');
    tap('confirm_btn');
    passUntilFreePlay();
    const slot = operateArea().equipSelf!.tressure.node;
    // The slot toggles its question: the first tap lights both cards as payment, the second
    // returns to free play, where 防守2 is dark, and the third asks for payment again.
    for (const cards of [['进攻1', '防守2'], ['进攻1'], ['进攻1', '防守2']]) {
      finger.tap(slot);
      expect(usable()).toEqual(cards);
    }
    tapCard('进攻1', '防守2');
    tap('confirm_btn');
    passUntil(() => offered().includes('抽2张牌'));
    doubleTap('multiSelectItem');
    expect(sent('CReqOperate')).toMatchObject([{ datas: [2] }]);
  });

  test('a banned card is dark until the ban ends', () => {
    play(['力量4', '进攻1']);
    const ban = { id: 9, buff_id: 103, role_id: ME, duration: 2, data: [operateArea().cardComps[0].cardId] };
    receive('CNotifyRoleBuffEffect', ban);
    // The marks are set when a free play starts, so one is started anew after the buff has
    // changed.
    BattleMgr.startActive();
    expect(usable()).toEqual(['进攻1']);
    receive('CNotifyRoleBuffEffect', { ...ban, type: logicmsg.CNotifyRoleBuffEffect_UpdateType.REMOVE });
    BattleMgr.startActive();
    expect(usable()).toEqual(['力量4', '进攻1']);
  });

  test('hints follow the switch and leave with the question', () => {
    play(['进攻5', '进攻1', '防守2'], ['防守7'], { account: 'rich' });
    // This account starts with the switch off, so there is no hint before it is tapped.
    expect(hinted()).toEqual([]);
    finger.tap(operateArea().promptBox!.node);
    pass(0.2);
    // The foe holds one card, so findAttackCards sorts 5 and 1 by number and keeps the first
    // Math.max(1, 1) = 1 of them.
    expect(hinted()).toEqual(['进攻1']);
    tap('end_turn_btn', 0.1);
    expect(hinted()).toEqual([]);
  });

  test.each(['desktop', 'phone'] as const)('each of fifteen cards can be tapped on a %s', (profile) => {
    host.profile = profile;
    startBattle({ hands: [[1, 3, 5, 10, 15, 17, 19, 22, 27, 30, 33, 36, 40, 42, 46], []] });
    pass(1);
    for (const { node } of operateArea().cardComps) {
      // Near the corner of the box and not in its middle, which the next card may cover in a row
      // this full.
      const { x, y } = node.worldBox();
      finger.tap({ x: x + 50, y: y + 100 });
    }
    expect(BattleMgr.selectedCardIds).toEqual(operateArea().cardComps.map(({ cardId }) => cardId));
    expect(BattleMgr.selectedCardIds).toHaveLength(15);
  });

  // The rows hold functions, as the nodes do not exist until `play` has built the battle.
  test.each([
    ['a card', () => operateArea().cardComps[0].node],
    ['a spell', () => spellButtons()[0].node],
  ])('on a phone a long press on %s tells about it, and does not choose it', (_, nodeOf) => {
    host.profile = 'phone';
    play(['进攻1', '防守2']);
    const node = nodeOf();
    finger.press(node);
    pass(0.5);
    finger.release(node);
    expect([WinMgr.hasPopup, BattleMgr.lastOperateSpell?.id]).toEqual([true, undefined]);
  });

  test('the tooltip of a card leaves the hand and the question in sight', () => {
    play(['进攻1', '防守2', '力量4']);
    const { y, height } = nodeNamed('promptPlate').worldBox();
    mouse.move(operateArea().cardComps[0].node);
    pass(1);
    // Here y grows upwards and a box is measured from its lower edge, so the tip has to begin
    // above the top of the plate.
    expect(TipsMgr.currentTip?.worldBox().y).toBeGreaterThan(y + height);
  });

  test('a card that is unknown, or whose template is, lies in the hand as a back', () => {
    play([]);
    const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
    // 901 is known to the battle, but its template 9999 is not. 900 stays unknown, so addCards
    // makes a substitute for it and warns, which accounts for the one warning.
    BattleMgr.instance?.gamecards.set(901, Card.create(901, 9999, true));
    // No move is passed, so the ids come from the second argument and the cards get no starting
    // point.
    BattleMgr.instance?.emit(`to${BattleMgr.selfRole?.handZoneId ?? 0}`, undefined, [900, 901]);
    pass(0.5);
    const backs = operateArea().cardComps.filter(({ node }) => artOf(node).includes('base/card/card_0_1'));
    expect([backs.map(({ cardId }) => cardId), warn.mock.calls.length]).toEqual([[900, 901], 1]);
  });

  test.each(['desktop', 'phone'] as const)('long action lines leave heroes and buttons in sight on a %s', (profile) => {
    host.profile = profile;
    play(['进攻1']);
    for (const length of [17, 60]) GameCore.addActionInfo('长'.repeat(length));
    pass(1);
    const enemy = nodeNamed('heroEnemy').worldBox();
    const texts = GameCore.actionInfo?.node.componentsBelow(RichText).map(({ node }) => node.worldBox()) ?? [];
    const fits = ({ x, width, height }: (typeof texts)[number]) =>
      x > enemy.x + enemy.width && x + width < nodeNamed('chatBtn').worldBox().x && height < 56;
    expect(texts.map(fits)).toEqual([true, true]);
  });
});

describe('questions', () => {
  test('the cards of a defence are preselected, and one pick too many drops the oldest', () => {
    beAttacked(['防守2', '治疗6', '防守7', '防守11']);
    // updateCardByFilter selects the first fitting cards up to the least number that the question
    // asks, here 2 of 3. 治疗6 does not fit.
    expect([selected(), usable()]).toEqual([
      ['防守2', '防守7'],
      ['防守2', '防守7', '防守11'],
    ]);
    tapCard('防守11');
    expect(selected()).toEqual(['防守7', '防守11']);
    doubleTap('confirm_btn');
    passUntil(() => hand().length === 2);
    expect([sent('CReqOperate').length, hand()]).toEqual([1, ['防守2', '治疗6']]);
  });

  test('who declines to defend is asked to heal himself, although he has never had a free play', () => {
    beAttacked(['防守2', '治疗6'], 1);
    expect([selected(), offered()]).toEqual([[], ['取消']]);
    doubleTap('cancel_btn');
    passUntil(() => prompt().includes('重伤'));
    // Long enough for a question without usable cards to decline itself. 治疗6 helps here, so the
    // single cancel is still that of the defence.
    pass(3);
    expect([sent('CReqCancel').length, usable()]).toEqual([1, ['治疗6']]);
    tapCard('治疗6');
    tap('confirm_btn');
    passUntil(() => (BattleMgr.selfRole?.hp ?? 0) > 0);
  });

  test('without a card that helps, help is declined, once', () => {
    play(['进攻1']);
    // The bare yes keeps the question open, and updateButton is run on it once more: the pending
    // refusal must not be sent twice.
    server.answerNext('CReqCancel', accept);
    receive('CAskDyingHelp', { wait_role_id: ME, wait_time: 15, target_id: ME, card_spell: [100012] });
    buttonbar().updateButton();
    pass(3);
    expect(sent('CReqCancel')).toHaveLength(1);
  });

  test('a discard can be paid in parts, but not declined', () => {
    play(['进攻1', '进攻3', '进攻5', '防守2', '防守7']);
    tap('end_turn_btn');
    passUntil(() => prompt().includes('需弃置2张'));
    expect(offered()).toEqual([]);
    tapCard('进攻1');
    tap('confirm_btn');
    passUntil(() => prompt().includes('需弃置1张'));
    // One card is asked and two are tapped: 进攻5 takes the place of 进攻3, which therefore stays in
    // the hand.
    tapCard('进攻3', '进攻5');
    tap('confirm_btn');
    // The hand holds 3 after the discard, so a length of 6 means that new cards have come. The
    // first 3 are those that were kept.
    passUntil(() => hand().length === 6);
    expect(hand().slice(0, 3)).toEqual(['进攻3', '防守2', '防守7']);
  });

  test('of several triggers one is chosen; one that needs targets asks for them', () => {
    play(['进攻1']);
    const datas = [200015, 200085].map((spell_id, idx) => ({ role_id: ME, spell_id, idx, targetIds: [ME, FOE] }));
    receive('CNotifyTriggerSpell', { wait_role_id: ME, wait_time: 15, datas });
    pass(0.1);
    expect(offered()).toEqual(['谎言之舌', '爱之护佑']);
    tapOption(1);
    tap('confirm_btn');
    // 200085 needs targets, so the confirmed choice leads to a second step, which offers no 确定
    // before a hero is tapped.
    expect(offered()).toEqual(['取消']);
    tapHero(ME);
    server.answerNext('CReqUseSpell', accept);
    tap('confirm_btn');
    expect(sent('CReqUseSpell')).toMatchObject([{ spell_id: 200085, targets: [{ target_id: ME }] }]);
  });

  test('a tap on the worn piece that asks for a target is no part of the answer', () => {
    startBattle({ hands: [[1024], []], heroes: [4, 5] });
    tapCard('风暴图腾');
    tap('confirm_btn');
    passUntilFreePlay();
    BattleMgr.endOperate();
    const opt_type = logicmsg.CAskOperate_OperateType.SPELL;
    receive('CAskOperate', { wait_role: [ME], wait_data: { wait_time: 15 }, opt_type, spell_id: 100108 });
    passTo(() => offered().includes('确定'));
    // The tap ends in handleSelectCard, which returns because this is no free play and the spell
    // asks for no cards. The foe stays the target.
    finger.tap(operateArea().equipSelf!.tressure.node);
    expect([BattleMgr.selectedRoleIds, offered()]).toEqual([[FOE], ['确定']]);
  });

  test('after two countdowns a robot plays, until a touch takes control back', () => {
    play(['进攻1', '进攻3', '进攻5', '防守2', '防守7']);
    tapCard('进攻1');
    pass(30);
    expect([prompt(), offered(), selected()]).toEqual(['', [], []]);
    passUntil(() => artOf(operateArea().node.parent!).includes('kit/battle/trusteeship'), 60);
    const overlay = nodeNamed('trusteeship');
    tap('trusteeship');
    passUntil(() => !overlay.active);
    expect(sent('CReqChangePlayerState')).toHaveLength(1);
  });
});

describe('the spell bar', () => {
  test('a spell is chosen, put back, cast and used up', () => {
    play(['进攻1'], [], { heroes: [3, 5] });
    const button = spellButtons().find(({ spellId }) => spellId === 200007)!;
    // One entry for each pip, true where a use is left. A used one shows the picture that ends in
    // _bg.
    const pips = () => artOf(button.spellCount.node).map((path) => !path.endsWith('_bg'));
    expect(pips()).toEqual([true, true]);
    finger.tap(button.node);
    expect([button.selected, usable(), offered()]).toEqual([true, [], ['确定', '取消', '结束回合']]);
    finger.tap(button.node);
    expect([button.selected, usable()]).toEqual([false, ['进攻1']]);

    finger.tap(button.node);
    tap('confirm_btn');
    passUntilFreePlay();
    expect([button.selected, pips()]).toEqual([false, [true, false]]);
    const nine = { role_id: ME, spell_id: 200007, max_used_times_in_game: 9 };
    receive('CNotifyUpdateSpellData', { ...nine, used_times_in_game: 7 });
    // 9 - 7 = 2 uses are left. The row shows three pips, not nine, and lights two of them.
    expect(pips()).toEqual([true, true, false]);
  });

  test('a hero who lies face down prepares a trigger, takes that back, and turns up', () => {
    play(['进攻1'], [], { heroes: [11, 5] });
    vi.spyOn(TableDataMgr, 'isBattleBoss', 'get').mockReturnValue(true);
    const self = BattleMgr.selfRole!;
    self.isFaceDown = true;
    const trigger = spellButtons().find(({ spellId }) => spellId === 200015)!;
    // The server merely says yes, so the test itself brings the prepared state for the second
    // round, in which the same tap asks to cancel.
    for (const isPrepared of [false, true]) {
      if (isPrepared) self.addPreFaceUp(200015);
      self.updatePrefaceup();
      expect(trigger.preFaceUpSelectNode.activeInTree).toBe(isPrepared);
      server.answerNext('CReqPreviewSpell', accept);
      finger.tap(trigger.node);
      pass(0.2);
    }
    expect(sent('CReqPreviewSpell').map(({ is_cancel }) => is_cancel)).toEqual([false, true]);

    BattleMgr.startActive();
    server.answerNext('CReqFaceUpHero', accept);
    finger.tap(spellButtons()[0].node);
    tap('confirm_btn');
    expect(sent('CReqFaceUpHero')).toHaveLength(1);
  });

  test('passive spells take no tap, and that of the attribute wakes in round 3', () => {
    play(['进攻1'], [], { heroes: [QUIET_HERO, 5] });
    for (const { node } of spellButtons()) finger.tap(node);
    expect(BattleMgr.lastOperateSpell).toBeUndefined();
    // The buttons stand 54 apart from top to bottom, and the last one is grey until round 3.
    expect(spellButtons().map(({ node, bgSp }) => [node.y, bgSp.grey])).toEqual([
      [146, false],
      [92, false],
      [38, true],
    ]);
    receive('CNotifyGameRound', { round: 3 });
    passUntil(() => !spellButtons()[2].bgSp.grey, 5);
  });
});
