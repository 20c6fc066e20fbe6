/*
 * Plays a real battle without a screen and checks what the table and the equipment areas show. The
 * tests feed server messages in through `receive`, let time pass for the animations, and then read
 * cards, texts and art from the scene. Zones, roles and areas exist only once `startBattle` has
 * returned, so they are looked up after it, mostly by small functions that search anew at each
 * call.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { host, type Node, Skeleton, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, mouse, pass, receive, useGame } from '#src/testing.ts';
import { artOf, hear, textsOf } from '#src/ui/testing.tsx';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { FOE, ME, startBattle } from '../../testing.ts';
import { OtherEquipArea } from '../equipment/otherEquipArea.ts';
import { SelfEquipArea } from '../equipment/selfEquipArea.ts';
import { CardComp } from './cardComp.ts';
import { CardCountArea } from './cardCountArea.ts';
import { rowSlots } from './rowSlots.ts';
import { StackCardArea } from './stackCardArea.ts';

const { CZTPile, CZTDiscard, CZTStack, CZTRemove, CZTHand, CZTEquip } = gameconf.CardZoneType;
/**
 * Template ids. The spell ids in the messages below are 100000 more: 29 goes with 100029, and 23
 * with 100023.
 */
const [ATTACK, BOW, SWORD, MIRROR, SCROLL, SPEAR] = [78, 14, 136, 23, 29, 16];

useGame();

/**
 * Pile, stack, discard and removed cards have one zone for the whole battle; hand and equipment
 * have one for each role, which `of` finds.
 */
const shared = (type: gameconf.CardZoneType) => BattleMgr.getZoneByType(type)!.id;
const of = (roleId: number, type: gameconf.CardZoneType) => BattleMgr.getRoleById(roleId)!.getZoneIdByType(type);
/** Cards that the server's own match doesn't have. */
const card = (template_id: number, copy = 0) => ({ id: 9000 + template_id * 2 + copy, template_id });

/**
 * Goes the way of a real move, by a message, so the areas have to react by themselves.
 */
function move(from_zone_id: number, to_zone_id: number, ...cards: ReturnType<typeof card>[]) {
  const data = { from_zone_id, to_zone_id, cards, total_card_count: cards.length };
  receive('CNotifyMoveCard', { data, end_mark: true });
}

// Six cards of 100 don't fit into 500, so they overlap at a pitch of (500 - 100) / 5 = 80, the
// first at -200. Three fit and lie edge to edge, and a single one is centred.
it.each([
  [6, [-200, -120, -40, 40, 120, 200]],
  [3, [-100, 0, 100]],
  [1, [0]],
])('lays %i cards in a row', (count, places) => {
  expect(rowSlots(count, 100, 500)).toEqual(places);
});

describe('the table', () => {
  let table: StackCardArea;
  const lying = () => table.node.componentsBelow(CardComp);
  beforeEach(() => {
    startBattle();
    table = stage.world.componentBelow(StackCardArea)!;
  });

  it('takes a played card from its player, and keeps it dark once it is spent', () => {
    move(of(FOE, CZTHand), shared(CZTStack), card(ATTACK));
    const [view] = lying();
    // No time has passed, so the card still stands up at the other player's side; 0.3 s later its
    // glide to the middle is over.
    expect(view.node.y).toBeGreaterThan(200);
    pass(0.3);
    expect([view.node.x, view.node.y, view.activated]).toEqual([0, 0, true]);
    move(shared(CZTStack), shared(CZTDiscard), card(ATTACK));
    // This copy goes from the hand straight to the discard pile, yet it is shown on the table too,
    // dark and one card's width beside the first.
    move(of(FOE, CZTHand), shared(CZTDiscard), card(ATTACK, 1));
    pass(0.3);
    expect(lying().map(({ activated }) => activated)).toEqual([false, false]);
    expect(lying()[1].node.x - view.node.x).toBeCloseTo(view.width);
    // The table is cleared at once, without a frame in between.
    BattleMgr.instance?.emit('END_COMBO');
    expect(lying()).toEqual([]);
  });

  it('takes the tooltip of a card away when that makes room for another', () => {
    move(of(FOE, CZTHand), shared(CZTStack), card(ATTACK));
    pass(0.5);
    mouse.move(lying()[0].node);
    pass(1);
    expect(TipsMgr.currentTip).toBeDefined();
    // The mouse stays where it is: the first card itself drops the tooltip when `setLayout` sends
    // it to its new place. That happens as the glide starts, so 0.1 s is enough.
    move(of(FOE, CZTHand), shared(CZTStack), card(BOW));
    pass(0.1);
    expect(TipsMgr.currentTip).toBeUndefined();
  });

  it('turns a judged card up in its place, and stamps it', () => {
    move(shared(CZTPile), shared(CZTStack), card(ATTACK));
    receive('CNotifyJudgeResult', { role_id: FOE, card: card(ATTACK), result: 2 });
    pass(0.05);
    const [view] = lying();
    // While it turns the card is larger than its normal size; it settles at 0.85 of that.
    expect(view.scale).toBeGreaterThan(1);
    pass(1.5);
    // Result 2 is no success, so the card ends dark.
    expect([view.scale, view.activated]).toEqual([0.85 * CardComp.PC_SCALE, false]);
    expect(artOf(view.node)).toContain('base/card/judge_2');
  });

  it('burns a removed card, and closes the row', () => {
    move(of(FOE, CZTHand), shared(CZTRemove), card(ATTACK));
    move(of(FOE, CZTHand), shared(CZTStack), card(BOW));
    pass(0.5);
    const [{ img, node }] = lying();
    // Halfway through, red lies between 96 and 160, as the rounding to 2 tells. One piece of art
    // is left because `prepareBurn` has hidden all but the image.
    expect([img.burns, Math.round(img.red / 64), artOf(node).length]).toEqual([true, 2, 1]);
    pass(1);
    // With the burnt card gone, the other one moves to the centre.
    expect(lying().map(({ card, node }) => [card?.tmplId, node.x])).toEqual([[BOW, 0]]);
  });

  it.each([
    [0, 0],
    [2, 1],
  ])('holds messages while an illusion of %i successes plays, and keeps %i cards', (successes, kept) => {
    const opt_type = logicmsg.CNotifyOperateResult_OptType.VIRTUAL_PK_CARD;
    receive('CNotifyOperateResult', { opt_type, opt_role_id: FOE, datas: [successes] });
    // Messages wait from the very start of the effect, and its end has to release them, or the
    // battle would go no further.
    expect(WebSocketMgr.instance.isCaching).toBe(true);
    pass(1.5);
    expect([WebSocketMgr.instance.isCaching, lying().length]).toEqual([false, kept]);
  });
});

describe('equipment', () => {
  const own = () => stage.world.componentBelow(SelfEquipArea)!;
  const wear = (roleId: number, ...cards: ReturnType<typeof card>[]) =>
    move(of(roleId, CZTHand), of(roleId, CZTEquip), ...cards);
  const isLocked = () => artOf(own().armor.node).includes('kit/card/lock');

  it('keeps a replacement when the old piece leaves after it', () => {
    startBattle();
    wear(ME, card(BOW));
    wear(ME, card(SWORD));
    // The bow leaves only after the sword has taken its slot. The removal must go by the card's
    // id; emptying the slot would lose the sword.
    move(of(ME, CZTEquip), shared(CZTDiscard), card(BOW));
    expect(textsOf(own().node)).toEqual(['新手剑', '防具区', '宝物区']);
    expect(own().equipedCardIds).toEqual([card(SWORD).id]);
    move(of(ME, CZTEquip), shared(CZTDiscard), card(SWORD));
    expect(textsOf(own().weapon.node)).toEqual(['武器区']);
  });

  it('lists what the server finds in a zone once, weapon first', () => {
    startBattle();
    // Each role gets the same list twice, and the second must not add its cards again. The scroll
    // is sent first, so weapon first is the area's own order.
    for (const role of [ME, FOE, ME, FOE])
      receive('CNotifyCardZoneInfo', { zone_id: of(role, CZTEquip), cards: [card(SCROLL), card(BOW)], count: 2 });
    // Sorted from top to bottom, since the order of the children needn't be that on the screen.
    // The copy keeps `sort` from rearranging the node's own children.
    const column = [...stage.world.componentBelow(OtherEquipArea)!.node.children];
    expect(column.sort((a: Node, b: Node) => b.y - a.y).flatMap(textsOf)).toEqual(['射日弓', '末日画卷']);
    expect(own().equipedCardIds).toHaveLength(2);
  });

  it('marks the hero who wears it already when the player comes, until he loses it', () => {
    startBattle();
    const marks = () => {
      const skeletons = BattleMgr.getRoleById(FOE)?.heroCardNode?.componentsBelow(Skeleton) ?? [];
      // A skeleton may have no data yet, and the hero card can carry others; only the clip of this
      // mark counts.
      return skeletons.flatMap(({ data, clip }) => (data?.path.endsWith('card_16_equiped') ? clip : []));
    };
    receive('CNotifyCardZoneInfo', { zone_id: of(FOE, CZTEquip), cards: [card(SPEAR)], count: 1 });
    pass(0.2);
    expect(marks()).toEqual(['equiped']);
    move(of(FOE, CZTEquip), shared(CZTDiscard), card(SPEAR));
    expect(marks()).toEqual([]);
  });

  // A wait of 3 turns is written on the piece, one of 12 isn't. The mirror shows the turns it has
  // left instead.
  it.each([
    [SCROLL, { spell_id: 100029, waitTurn: 3 }, ['末日画卷', '3']],
    [SCROLL, { spell_id: 100029, waitTurn: 12 }, ['末日画卷']],
    [MIRROR, { spell_id: 100023, equip_has_max_turn: true, equip_left_turn: 2 }, ['昊天镜', '2']],
  ])('shows the turns of template %i after %o', (tmplId, data, texts) => {
    startBattle();
    for (const role_id of [ME, FOE]) {
      // The copy is 0 for the player and 1 for the robot, so their pieces have different ids, such
      // as 9058 and 9059 for the scroll.
      wear(role_id, card(tmplId, role_id - ME));
      receive('CNotifyUpdateSpellData', { role_id, ...data });
      expect(textsOf(BattleMgr.getRoleById(role_id)?.equipArea?.getEquipNodeBySpellId(data.spell_id))).toEqual(texts);
    }
  });

  it('locks the armour for as long as the buff lasts', () => {
    startBattle();
    const { UPDATE, REMOVE } = logicmsg.CNotifyRoleBuffEffect_UpdateType;
    // The buff comes before the armour, so a piece put on later must be locked as well. The
    // removal names the same id, 900.
    receive('CNotifyRoleBuffEffect', { id: 900, buff_id: 25, role_id: ME, type: UPDATE });
    wear(ME, card(MIRROR));
    expect(isLocked()).toBe(true);
    receive('CNotifyRoleBuffEffect', { id: 900, buff_id: 25, role_id: ME, type: REMOVE });
    expect(isLocked()).toBe(false);
  });

  it('lights up a new piece when it can be used, and only then takes a tap', () => {
    startBattle();
    wear(ME, card(SCROLL));
    const taps = hear(own(), 'equipSelectedChanged');
    const { tressure } = own();
    // The player may already act, but the new piece stays dark until `startActive`, and a tap on a
    // dark piece tells nobody.
    finger.tap(tressure.node);
    expect([taps.length, tressure.activateNode.active]).toEqual([0, false]);
    BattleMgr.startActive();
    finger.tap(tressure.node);
    expect([taps.length, tressure.selectedNode.active]).toEqual([1, true]);
  });

  it("opens the role's information after a long press on a phone", () => {
    // Set before the battle starts, so that its views are built for a phone.
    host.profile = 'phone';
    startBattle();
    finger.press(own().armor.node);
    // The finger is still down: the window opens during the press, not on release.
    pass(0.4);
    expect(WinMgr.isPopWin(WinMgr.BattlingInfoWin)).toBe(true);
  });
});

it('tells the counts of a hand', () => {
  startBattle();
  const { pubCardCount, buildCardCount, buildPileCount, handLimit, heroCardNode } = BattleMgr.getRoleById(FOE)!;
  // The tags go first, as digits inside them would be taken for counts. The fourth number is the
  // sum of the first two.
  const numbers = heroCardNode?.componentBelow(CardCountArea)?.desc.replace(/<.*?>/g, '').match(/\d+/g)?.map(Number);
  expect(numbers).toEqual([pubCardCount, buildCardCount, buildPileCount, pubCardCount + buildCardCount, handLimit]);
});
