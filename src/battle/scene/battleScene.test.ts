/*
 * Feeds single server messages into a scripted battle and checks what the client makes of them:
 * what it sends back, shows, logs or delays. Each test sets the scene with scriptBattle, plays its
 * messages through receive and moves the clock with pass or passUntil. Much of it is about the
 * hold, during which later messages wait until an effect is over; isHeld tells whether one is on.
 * Spies stand in for animations whose timing or calls matter.
 */
import { describe, expect, test, vi } from 'vitest';
import { Node, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { logged, nodeNamed, pass, receive, sent, tap, toasts, useGame } from '#src/testing.ts';
import { plain } from '#src/ui/testing.tsx';
import { ChatViewPC } from '#src/windows/social/chat/desktop/chatViewPC.ts';
import { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Card } from '../model/card.ts';
import { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { FOE, ME, passUntil } from '../testing.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { RecordWordsView } from '../views/log/recordWordsView.ts';
import { GameDebugTool } from './gameDebugTool.ts';
import { giveHand, isHeld, roleRecord, scriptBattle, zoneId } from './testing.ts';

useGame();

const { CZTPile, CZTHand, CZTStack } = gameconf.CardZoneType;
const { PLAY_CARD, DISCARD } = logicmsg.CNotifyPhaseWait_Type;
const { EFFECT } = logicmsg.CNotifyCardEffectResolveStep_Step;
const [HEAL, ANGER, FORBID] = [13, 8, 167];

/**
 * Looked up at each call, since a role object kept from one scripted battle wouldn't belong to the
 * next.
 */
const me = () => BattleMgr.selfRole!;
const foe = () => BattleMgr.getRoleById(FOE)!;

describe('questions', () => {
  const askToForbid = () =>
    receive('CAskCancelCardEffect', { waits: [{ role_id: ME }], wait_time: 15, caster_id: FOE });

  // Each row has something happen between the question and its automatic refusal, and ends with
  // the number of refusals expected.
  test.each([
    ['is sent after a while', () => {}, 1],
    ['is sent once for a repeated question', askToForbid, 1],
    ['ends with the time bar', () => receive('CNotifyRemoveTimeBar', { role_id: [ME] }), 0],
    ['outlasts the time bar of another', () => receive('CNotifyRemoveTimeBar', { role_id: [FOE] }), 1],
    [
      'ends with the next question',
      () => receive('CNotifyPhaseWait', { role_id: ME, wait_time: 30, type: DISCARD }),
      0,
    ],
  ])('the automatic refusal %s', (_, meanwhile, refusals) => {
    scriptBattle();
    askToForbid();
    pass(0.4);
    // After 0.4 s nothing may have been sent yet, so what happens next still falls within the
    // delay. The 2.6 s below bring the total to 3 s.
    expect(sent('CReqCancel')).toEqual([]);
    meanwhile();
    pass(2.6);
    // The repeated question expects 1 as well: a second timer beside the first would make it 2.
    expect(sent('CReqCancel')).toHaveLength(refusals);
  });

  test('who holds a forbidding card is asked', () => {
    scriptBattle();
    // The cards get the ids 1 and 2 in this order. Only the second can answer the question, so it
    // alone is activated below.
    giveHand(HEAL, FORBID);
    askToForbid();
    pass(3);
    expect(sent('CReqCancel')).toEqual([]);
    expect([1, 2].map((id) => BattleMgr.getGamecardById(id)?.activated)).toEqual([false, true]);
  });

  test.each([0, 1])('with %i items the swap of the first hand is offered that often', (count) => {
    scriptBattle();
    vi.spyOn(UserDataMgr, 'getItemCount').mockReturnValue(count);
    const { COMMON } = logicmsg.CAskOperate_OperateType;
    receive('CAskOperate', { wait_role: [ME], wait_data: { wait_time: 9 }, opt_type: COMMON, ask_type: 1 });
    // Without an item the client refuses at once and no spell is opened: [1, false]. With one it
    // sends nothing and waits for the player: [0, true].
    expect([sent('CReqCancel').length, !!BattleMgr.lastOperateSpell]).toEqual([1 - count, !!count]);
  });

  const { PASSIVE, CAN_NOT_CANCEL } = logicmsg.CNotifyTriggerSpell_Mark;
  const TRIGGERS = [200_015, 200_085];
  const trigger = (role_id: number, spellIds: number[]) =>
    receive('CNotifyTriggerSpell', {
      wait_role_id: role_id,
      wait_time: 15,
      datas: spellIds.map((spell_id, idx) => ({ role_id, spell_id, idx, mark: PASSIVE | CAN_NOT_CANCEL })),
    });

  test('a single trigger takes all its marks', () => {
    scriptBattle();
    // Leaves one of the two triggers, so that no choice between several is needed.
    trigger(ME, TRIGGERS.slice(1));
    // PASSIVE and CAN_NOT_CANCEL are joined in one number. The third value must stay false, which
    // shows that the marks are read one by one.
    const marks = { isPassiveWhenTrigger: true, canCancel: false, needFaceupWhenTrigger: false };
    expect(BattleMgr.lastTriggerSpell).toMatchObject({ id: TRIGGERS[1], ...marks });
  });

  test('of several triggers the player picks one; those of another are only told', () => {
    scriptBattle();
    const names = TRIGGERS.map((id) => SpellDataMgr.getSpellData(id)?.Name);
    const offered = vi.fn();
    BattleMgr.instance?.on('multiSelect', offered, {});
    trigger(FOE, TRIGGERS);
    expect(plain(toasts().at(-1))).toBe(
      `${foe().heroNameDesc}正在考虑从【${names[0]}】，【${names[1]}】中选择一个使用`,
    );
    // Checked before the player's own triggers arrive, as those do raise the event.
    expect(offered).not.toHaveBeenCalled();
    trigger(ME, TRIGGERS);
    // One call with one list. Its entries keep the order of the triggers, each with the spell's
    // name as label.
    expect(offered.mock.calls).toMatchObject([
      [names.map((label, index) => ({ label, spell: { id: TRIGGERS[index] } }))],
    ]);
  });

  test("another player's allotment starts nothing here", () => {
    scriptBattle();
    // The spies sit on the spell objects themselves, one for each role. The count of 1 below
    // therefore also needs getSpell to give the same object again when the message is handled.
    const parsed = [me(), foe()].map((role) => vi.spyOn(role.getSpell(200_002), 'parseOperateResult'));
    const { SPELL } = logicmsg.CNotifyOperateResult_OptType;
    for (const opt_role_id of [ME, FOE])
      receive('CNotifyOperateResult', { opt_type: SPELL, spell_opt_type: 1, spell_id: 200_002, opt_role_id });
    expect(parsed.map((spy) => spy.mock.calls.length)).toEqual([1, 0]);
  });
});

test.each([
  ['without an awakening', [], false],
  ['with one', [{ spell_id: 200_101 }], true],
])('every round is told, the third %s', (_, spells, waits) => {
  scriptBattle();
  // The awakening has to be known before the rounds arrive, since it decides whether the third one
  // holds up the messages.
  receive('CNotifySetSpell', { role_id: ME, spells });
  const rounds: number[] = [];
  BattleMgr.instance?.on('NOTIFY_GAMEROUND', () => rounds.push(BattleMgr.gameRound), {});
  for (const round of [2, 3, 4]) receive('CNotifyGameRound', { round });
  expect(isHeld()).toBe(waits);
  // Long enough for the hold to pass. The rounds must then have been told in order, with none
  // lost, whether there was a wait or not.
  pass(2.9);
  expect(rounds).toEqual([2, 3, 4]);
});

test('cards that are dealt to A, B and A again fly to their own receivers, centred', () => {
  scriptBattle();
  const THIRD = 103;
  receive('CNotifyCreateRole', { role: roleRecord(THIRD) });
  // Stands in for the third role's card at a known place, so that his card can be expected at
  // exactly x = 500.
  const seat = new Node();
  seat.setPosition(500, 40);
  BattleMgr.cardMoveNode?.addChild(seat);
  vi.spyOn(BattleMgr.getRoleById(THIRD)!, 'heroCardNode', 'get').mockReturnValue(seat);

  // Owner, public cards, build cards, end mark. The last row alone carries the end mark, and it
  // belongs to the first owner again.
  for (const [owner, publics, builds, end_mark] of [
    [FOE, 2, 0, false],
    [THIRD, 1, 0, false],
    [FOE, 0, 1, true],
  ] as const) {
    const counts = { category_card_count: { 1: publics, 2: builds }, total_card_count: publics + builds };
    receive('CNotifyMoveCard', {
      data: { from_zone_id: CZTPile, to_zone_id: zoneId(CZTHand, owner), ...counts },
      end_mark,
    });
  }
  const flying = () => BattleMgr.cardMoveNode?.componentsBelow(CardComp).map(({ node }) => node) ?? [];
  // Taken while the cards are in flight; they are gone from the layer on arrival, but their last
  // positions can still be read from these nodes.
  const cards = flying();
  // Cards for one receiver form one row, 20 apart and centred: FOE's 2 + 1 give -20, 0, 20, and
  // the single card of the third role lies at 0.
  expect(cards.map(({ x }) => x)).toEqual([-20, 0, 20, 0]);
  pass(0.7);
  const { x } = BattleMgr.posConvert2CardMove(foe().heroCardNode!, { x: 0, y: 0 });
  // The same offsets apply around the goal, so the row arrives as it set out.
  expect(cards.map((card) => card.x)).toEqual([x - 20, x, x + 20, 500]);
  // The two deals to FOE are counted by kind: 2 public and 1 build card.
  expect([flying(), foe().pubCardCount, foe().buildCardCount]).toEqual([[], 2, 1]);
});

describe('effects and the hold', () => {
  const anger = { id: 1, template_id: ANGER };
  // WaitTime is in milliseconds while pass counts seconds: 500 below is still held after 0.4 and
  // released after 0.6. Replacing the method on the prototype makes it hold for all cards.
  const waitEverywhere = (WaitTime: number) =>
    vi.spyOn(Card.prototype, 'getAnimationParam').mockImplementation((AnimType) => ({ AnimType, WaitTime }));

  test("a card's effect follows its last projectile, and later messages follow the effect", () => {
    scriptBattle();
    giveHand(ANGER);
    const [shots, effect] = [
      vi.spyOn(GameAnimateMgr.prototype, 'playBallistic'),
      vi.spyOn(GameAnimateMgr.prototype, 'playUseCard'),
    ];
    const targets = [{ target_id: FOE }, { target_id: ME }];
    receive('CNotifyCardEffectResolveStep', {
      step: EFFECT,
      src_role_id: ME,
      spell_id: 100_007,
      targets,
      cards: [anger],
    });
    receive('CNotifyUpdateHp', { role_id: FOE, cur_hp: 1, change_hp: -2 });
    // Two targets give two projectiles at once. The effect hasn't begun, and the hit points that
    // arrived after it haven't been written.
    expect([shots.mock.calls.length, effect.mock.calls.length, foe().hp === 1]).toEqual([2, 0, false]);
    passUntil(() => !isHeld(), 2);
    expect([effect.mock.calls.length, foe().hp]).toEqual([1, 1]);
  });

  test('projectiles without a target count as landed', () => {
    scriptBattle();
    receive('CNotifyUseSpell', { src_role_id: FOE, spell_id: 200_002 });
    // With no projectile to wait for, nothing would ever report a landing; the hold must not
    // depend on one.
    expect(isHeld()).toBe(false);
  });

  const { JUE_DOU_CARD_RESULT } = logicmsg.CNotifyOperateResult_OptType;
  const aim = (spell_id: number, src_role_id: number, target_id: number) =>
    receive('CNotifyUseSpell', { src_role_id, spell_id, targets: [{ target_id }] });
  // What delays the hurt, for how many seconds, and the message that begins it.
  test.each([
    ['the line of a strike', 0.35, () => aim(900_000, ME, FOE)],
    ["the line of another's hero spell", 0.35, () => aim(200_044, FOE, ME)],
    [
      'the comparison of two cards',
      0.6,
      () => receive('CNotifyOperateResult', { opt_type: JUE_DOU_CARD_RESULT, datas: [ME, 0, 3, FOE, 0, 4] }),
    ],
  ])('%s takes %s s before it hurts', (_, seconds, begin) => {
    scriptBattle();
    const before = me().hp;
    begin();
    // One more than before, so the moment at which the message takes effect can be read from hp.
    receive('CNotifyUpdateHp', { role_id: ME, cur_hp: before + 1, change_hp: -1 });
    // The two checks close in on the delay from both sides: for 0.35 s the old value must stand at
    // 0.30 and the new one at 0.40.
    pass(seconds - 0.05);
    expect(me().hp).toBe(before);
    pass(0.1);
    expect(me().hp).toBe(before + 1);
  });

  test('the hurt number waits for the effect of its card', () => {
    scriptBattle();
    giveHand(HEAL);
    waitEverywhere(500);
    const hurt = vi.spyOn(GameAnimateMgr.prototype, 'playHurt');
    receive('CNotifyUpdateHp', { role_id: FOE, src_role_id: ME, card_id: 1, cur_hp: 1, change_hp: -2 });
    pass(0.4);
    expect([isHeld(), hurt.mock.calls.length]).toEqual([true, 0]);
    pass(0.2);
    expect([isHeld(), hurt.mock.calls.length]).toEqual([false, 1]);
  });

  test('an effect that outlasts its hold does not end the next one', () => {
    scriptBattle();
    giveHand(HEAL);
    // The effect's 3.5 s are longer than the hold, so the first effect ends while the second
    // update's hold is on.
    waitEverywhere(3500);
    for (const cur_hp of [3, 2, 1]) receive('CNotifyUpdateHp', { role_id: FOE, card_id: 1, cur_hp, change_hp: -1 });
    pass(4);
    // The second update has been written and the third still waits. If the late end of the first
    // effect released the hold, this would be 1 by now.
    expect(foe().hp).toBe(2);
  });

  test('a hold that ends inside its handler keeps the lines in their order', () => {
    scriptBattle();
    // Short waits of 100 ms, so that several holds begin and end within the 2 s allowed below.
    vi.spyOn(Spell.prototype, 'getAnimationParam').mockImplementation((AnimType) => ({ AnimType, WaitTime: 100 }));
    receive('CNotifyUpdatePKResultData', { role_id: FOE, dest_role_id: ME });
    receive('CNotifyUpdateHp', {
      role_id: ME,
      src_role_id: FOE,
      spell_id: 200_015,
      cur_hp: 3,
      change_hp: -1,
      damage_type: 2,
    });
    receive('CNotifyUpdateHp', { role_id: ME, cur_hp: 1, change_hp: -2 });
    receive('CNotifyUpdateHp', { role_id: ME, cur_hp: 5, change_hp: 4, spell_id: SpellMaps.HUANGJINPINGGUO_UNDEAD });
    passUntil(() => !isHeld(), 2);
    // The last three toasts, without markup and the hero's name. They must follow the messages: 3
    // after the damage, 1 after the loss, 5 after the gain.
    expect(
      toasts()
        .slice(-3)
        .map((text) => plain(text).replace(me().heroNameDesc, '')),
    ).toEqual(['受到1法术伤害，当前生命值为3', '失去2生命值，当前生命值为1', '生命值+4，当前生命值为5']);
  });
});

test('each unknown id gives one line in the log, and the match goes on', () => {
  scriptBattle();
  giveHand(HEAL);
  // None of these four ids is known to the client. The messages below use them in many roles,
  // partly beside valid ids, so that each lookup meets them.
  const [role_id, spell_id, zone_id, card] = [999, 998, 997, { id: 50, template_id: 996 }];
  const targets = [{ target_id: role_id }];
  receive('CNotifyTurn', { role_id, type: logicmsg.CNotifyTurn_Type.BEGIN });
  receive('CNotifyPhaseWait', { role_id, type: PLAY_CARD });
  receive('CAskOperate', { wait_role: [role_id], spell_id });
  receive('CAskChooseCard', { wait_role: role_id, datas: [{ zone_id }], spell_id, spell_caster_id: role_id });
  receive('CNotifyTriggerSpell', {
    wait_role_id: role_id,
    datas: [
      { role_id, spell_id },
      { role_id, spell_id },
    ],
  });
  receive('CNotifyRemoveTimeBar', { role_id: [role_id] });
  receive('CNotifySetSpell', { role_id: ME, spells: [{ spell_id }] });
  receive('CNotifyUseSpell', { src_role_id: role_id, spell_id: 200_002, targets });
  receive('CNotifyUseSpell', { src_role_id: FOE, spell_id, targets });
  receive('CNotifyUseCard', { src_role_id: FOE, cards: [card], targets });
  receive('CNotifyMoveCard', { data: { from_zone_id: zone_id, to_zone_id: CZTStack, cards: [card] }, end_mark: true });
  receive('CNotifyMoveCard', { data: { from_zone_id: CZTStack, to_zone_id: zone_id, cards: [card] }, end_mark: true });
  receive('CNotifyMoveCard', { data: { from_zone_id: zone_id, to_zone_id: zoneId(CZTHand, ME), cards: [card] } });
  receive('CNotifyCardZoneInfo', { zone_id });
  receive('CNotifyJudgeResult', { role_id, spell_id, card, result: 1 });
  receive('CNotifyUpdateHp', { role_id: ME, src_role_id: role_id, spell_id, cur_hp: 2, change_hp: -1 });
  receive('CNotifyPhaseWait', { role_id: ME, wait_time: 30, type: PLAY_CARD });
  // The last message is an ordinary one; the player becoming active shows that nothing before it
  // has blocked the queue for good.
  passUntil(() => BattleMgr.isActive, 2.5);
  pass(1);
  // Keeps what follows "unknown " and drops other lines. Ids that came up many times must still
  // appear once, and sorting makes the order of their first use irrelevant.
  const unknown = logged.flatMap((line) => line.split('unknown ')[1] ?? []);
  expect(unknown.sort()).toEqual(['role: 999', 'spell: 998', 'template: 996', 'zone: 997']);
});

test('the seats are counted from the first player', () => {
  scriptBattle();
  for (const id of [103, 104]) receive('CNotifyCreateRole', { role: roleRecord(id) });
  receive('CNotifyFirstTurn', { seat_id: 3 });
  // The third role begins and becomes 1, the fourth 2; the count then goes on round the table, so
  // the first two become 3 and 4.
  expect(BattleMgr.roles.map((role) => role.fixedViewSeat)).toEqual([3, 4, 1, 2]);
});

// Box, typed text, expected commands as "id: params". Among card ids, entries that aren't positive
// numbers are dropped and the rest sent together. The hero box wants a single id, or five after
// "pve:"; two ids or a short list send nothing.
test.each([
  ['cardIdput', '101, x,102,-3,', ['1: 101,102']],
  ['cardIdput', '', []],
  ['heroIdinput', '7', ['3: 7']],
  ['heroIdinput', '7,8', []],
  ['heroIdinput', 'pve:1,2,3,4,5', ['2: 1,2,3,4,5']],
  ['heroIdinput', 'pve:1,2,3', []],
] as const)('the debug panel takes %s "%s" for %o', (box, text, commands) => {
  vi.spyOn(GameCore, 'isDebug', 'get').mockReturnValue(true);
  scriptBattle();
  nodeNamed('gameDebugTool').component(GameDebugTool)![box].text = text;
  // The two boxes have different buttons, so the box of the row decides which one is tapped.
  tap(box === 'cardIdput' ? '获得' : '更换');
  expect(sent('CReqDebugCommand').map(({ id, params }) => `${id}: ${params}`)).toEqual(commands);
});

test('chat and log, which share a place, close each other', () => {
  scriptBattle();
  const log = () => stage.world.componentBelow(RecordWordsView)?.node.active;
  const chat = () => stage.world.componentBelow(ChatViewPC)?.node.active;
  const shown = ['chatBtn', 'recordBtn', 'chatBtn'].map((button) => {
    // Each row is [chat, log] after one tap. Chat is opened a second time to show that it closes
    // the log as well as the other way round.
    tap(button, 1);
    return [chat(), log()];
  });
  expect(shown).toEqual([
    [true, false],
    [false, true],
    [true, false],
  ]);
});
