/*
 * Mounts the card views in a bare scene, sets their fields and compares what can be seen with what
 * the card tables and the player's collection call for. The collection is filled before each test,
 * because the marks, the countdown and the shining edge depend on it. `seenOn` and `badgesOf` turn
 * a view into plain lists, so a part left over from an earlier card fails a test just as a missing
 * one does. The tests of reuse also go through the pool in `GameCore` and the one current tooltip
 * in `TipsMgr`.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { host, Label, type Node, Sprite, tween } from '#engine';
import { BuildBigCardView, BuildCardView, NewCardPanel } from '#kit';
import { gameconf, gamedef } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { mouse, pass } from '#src/testing.ts';
import { show, useBareScene } from '#src/ui/testing.tsx';
import { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { BuildBigCardComp } from './buildBigCardComp.ts';
import type { BuildCardBase } from './buildCardBase.ts';
import { BuildCardComp } from './buildCardComp.ts';
import { BuildCardNewInfo } from './buildCardNewInfo.ts';
import { CardAttributeComp } from './cardAttributeComp.ts';
import { layCards } from './cardRow.ts';

useBareScene();

/**
 * These are ids of build cards, while art paths carry template ids: 1005 is seen as `card/17`, and
 * 1003 as `card/15`.
 */
const CARDS = { common: 1016, rare: 1005, epic: 1003, exclusive: 1006, moving: 91_001, ofSpell: 1034, lacking: 1004 };
const GOLD = { Id: 100_099, Count: 200 };

beforeEach(() => {
  const owned = Object.values(CARDS).filter((id) => id !== CARDS.lacking);
  // Only the epic card runs out, 50 seconds from now; 0 means never and keeps the countdown hidden
  // on the others.
  const expiry = (id: number) => (id === CARDS.epic ? GameCore.serverTimeStamp + 50 : 0);
  UserDataMgr.buildCardData.addBuildcards(
    owned.map((id) => gamedef.BuildCard.create({ card_id: id, expire_time: expiry(id) })),
  );
});

/**
 * The fields are assigned in the order they are written, and the setters depend on it: `scale` and
 * `showOwnstatu` must come before the `cardId` that reads them, marks after it.
 */
const newView = (state: Partial<BuildCardComp> = {}) => Object.assign(show(<BuildCardView />, BuildCardComp), state);

/** After all has loaded: the art and skeletons by their paths, the other parts by their names. */
function seenOn({ node, cardImg }: Pick<BuildCardBase, 'node' | 'cardImg'>): string[] {
  pass(0.1);
  // A picture set directly as `spriteFrame` leaves no `resName`, which is why a card without a
  // template reads as 'back'.
  const nameOf = (part: Node) =>
    part === cardImg.node ? cardImg.resName || 'back' : (part.component(RuntimeSpine)?.resName ?? part.name);
  return node.children.filter((part) => part.active).map(nameOf);
}
const badgesOf = ({ node }: BuildCardBase) =>
  node.componentsBelow(CardAttributeComp).map(({ icon, numLabel }) => `${icon.picture?.path}=${numLabel.num}`);

describe('the view of a build card', () => {
  test('shows each card it is given, and nothing of the one before', () => {
    const view = newView({ isPlayAnimation: true });
    // One view walks the whole list, so a field stays as it is until a later step changes it. The
    // lacking card has no edge although `isPlayAnimation` is on, since only owned cards shine.
    // Qualities above legendary share the legendary edge. Template 17 is drawn still although
    // `cardId` is the moving card, because its art moves only for the card's own template.
    // Template 13 is no build card and so has no badges.
    const road: [Partial<BuildCardComp>, string[]][] = [
      [{ cardId: CARDS.lacking }, ['card/59', 'shade', 'requirements', 'notOwn']],
      [{ cardId: CARDS.epic }, ['card/15', 'requirements', 'countdownLabel', 'UI/gouzhutujian/shishitujian/sstj']],
      [{ cardId: CARDS.moving }, ['card/14/14', 'requirements', 'UI/gouzhutujian/chuanshuotujian/cstj']],
      [{ cardId: CARDS.rare }, ['card/17', 'requirements', 'UI/gouzhutujian/xiyoutujian/xytj']],
      [{ cardId: CARDS.exclusive }, ['card/77', 'requirements', 'UI/gouzhutujian/chuanshuotujian/cstj']],
      [{ cardId: CARDS.common }, ['card/25']],
      [{ cardId: CARDS.moving, isPlayAnimation: false, templateId: 17 }, ['card/17', 'requirements']],
      [{ templateId: 13 }, ['card/13']],
      [{ showOwnstatu: false, cardId: CARDS.lacking }, ['card/59', 'requirements']],
      [{ cardId: 12_345 }, ['back']],
    ];
    for (const [state, seen] of road) expect(seenOn(Object.assign(view, state)), JSON.stringify(state)).toEqual(seen);
  });

  test("has a badge for each requirement, those of the card's spell first of all", () => {
    const view = newView({ cardId: CARDS.rare });
    expect(badgesOf(view)).toEqual(['base/card/attri_2=3']);
    view.cardId = CARDS.ofSpell;
    // The second badge hangs one badge height below the first: 50 − 34 = 16.
    expect(view.buildComp.children.map(({ y }) => y)).toEqual([50, 16]);
    expect(badgesOf(view)).toEqual(['base/card/attri_0=3', 'base/card/attri_2=3']);
  });

  test('loads the art of a card that it got while hidden when it is next shown', () => {
    const view = newView({ cardId: CARDS.common });
    view.node.active = false;
    view.cardId = CARDS.moving;
    // `active` is each part's own flag, so parts are listed even under a hidden view. The art is
    // missing because `drawArt` only noted that it is due; `onEnable` draws it later.
    expect(seenOn(view)).toEqual(['requirements']);
    view.node.active = true;
    expect(seenOn(view)).toEqual(['card/14/14', 'requirements']);
  });

  test('stays dark until the last mark that wants it so has gone', () => {
    // `cardId` marks the card as not owned, and `isOwn` afterwards takes that mark away. The shade
    // must stay, because `usedNode` still needs it.
    const view = newView({ cardId: CARDS.lacking, isUsed: true, isOwn: true });
    expect(seenOn(view)).toEqual(['card/59', 'shade', 'requirements', 'used']);
    view.isUsed = false;
    expect(seenOn(view)).toEqual(['card/59', 'requirements']);
  });

  test('counts down when it is told, and tells that a new card has been seen', () => {
    const view = newView({ cardId: CARDS.epic, isNew: true });
    GameCore.serverTimeStamp += 8;
    // The view has no clock of its own: the label changes only with this call, to 50 − 8 = 42
    // seconds.
    view.onTick();
    expect(view.countdownLabel.countdownLabel.text).toBe('42秒');
    view.isInViewRect(true);
    UserDataMgr.buildCardData.updateNewGet();
    expect([CARDS.epic, CARDS.rare].map((id) => UserDataMgr.buildCardData.isNewget(id))).toEqual([false, true]);
  });

  test('has a tooltip under the mouse, until it goes back to the pool', () => {
    const view = newView({ cardId: CARDS.rare });
    const { parent } = view.node;
    const hover = () => {
      // The mouse has to leave first, for only entering the view again starts the wait; 0.5 s then
      // outlasts the 300 ms.
      mouse.move({ x: 500, y: 0 });
      mouse.move({ x: 0, y: 0 });
      pass(0.5);
      return !!TipsMgr.currentTip;
    };
    expect(hover()).toBe(true);
    GameCore.returnBuildCardNode(view.node);
    expect(TipsMgr.currentTip).toBeUndefined();
    parent?.addChild(GameCore.getBuildCardNode() as Node);
    view.cardId = CARDS.rare;
    // Going back to the pool switched the tooltip off, and a new `cardId` keeps that setting, so
    // whoever takes a view must set `enableTip`.
    expect(hover()).toBe(false);
    view.enableTip = true;
    expect(hover()).toBe(true);
  });

  test('has one in a row of cards too, also from the pool', () => {
    const row = show(<BuildCardView />, BuildCardComp).node;
    // In the second round `layCards` returns the card of the first and takes one from the pool,
    // where its tooltip had been switched off.
    for (const _ of ['new', 'used']) {
      const [{ node }] = layCards(row, [CARDS.rare], 210);
      mouse.move({ x: 700, y: 400 });
      mouse.move(node);
      pass(0.5);
      expect(!!TipsMgr.currentTip).toBe(true);
    }
  });

  test('says its name larger where it is small on a phone', () => {
    const nameOn = ({ node }: BuildCardComp) => node.children.find((part) => part.name === 'foot' && part.active);
    // On a desktop the scale does not matter. On a phone 0.5 lies below the readable 0.75 and
    // brings the larger name, while 1 hides it again.
    expect(nameOn(newView({ scale: 0.5, cardId: CARDS.rare }))).toBeUndefined();
    host.profile = 'phone';
    const view = newView({ scale: 0.5, cardId: CARDS.rare });
    expect(nameOn(view)?.componentBelow(Label)?.text).toBe('窃取之刃');
    expect(nameOn(Object.assign(view, { scale: 1, cardId: CARDS.epic }))).toBeUndefined();
  });

  test('comes from the pool with nothing of its former life', () => {
    const view = newView({ scale: 0.5, cardId: CARDS.moving, isPlayAnimation: true, isNew: true, isUsed: true });
    Object.assign(view, { selectedable: true, selected: true, convertItem: GOLD, isOwn: false, expiredTime: 1 });
    const { node } = view;
    const { parent } = node;
    node.on('touchEnd', vi.fn());
    node.opacity = view.img.red = 0;
    // Unless the pool stops this tween, it moves the node while `seenOn` lets time pass, and `x`
    // is no longer 0 below.
    tween(node).to(1, { x: 300 }).start();
    GameCore.returnBuildCardNode(node);
    // The second return must not store the node twice, or the pool would hand it to two owners;
    // the check after the next take proves that.
    GameCore.returnBuildCardNode(node);
    parent?.addChild(GameCore.getBuildCardNode() as Node);
    expect(GameCore.getBuildCardNode()).not.toBe(node);
    expect([seenOn(view), badgesOf(view), node.listens('touchEnd')]).toEqual([[], [], false]);
    expect([node.x, node.scaleX, node.opacity, view.img.tint]).toEqual([0, 1, 255, 0xffffff]);

    // With `cardId` still 0 there is no table entry to ask, so the information window takes the
    // template from the card on show.
    view.templateId = 17;
    view.showCardInfoWin();
    pass(0.5);
    expect(WinMgr.getWin(WinMgr.CARDINFO)?.cardImg.resName).toBe('card_big/17');
  });

  test('burns with only its art showing', () => {
    const view = newView({ cardId: CARDS.epic, isPlayAnimation: true, isUsed: true });
    view.prepareBurn();
    expect(seenOn(view)).toEqual(['card/15']);
  });
});

test('the big view marks nothing by itself, and forgets a conversion with the next card', () => {
  const view = show(<BuildBigCardView />, BuildBigCardComp);
  // `convertItem` comes last because drawing a card clears it. The count brings the shade; a
  // lacking card alone would not, as this view does not look up ownership.
  Object.assign(view, { cardId: CARDS.lacking, isNew: true, convertItem: GOLD });
  expect(seenOn(view)).toEqual(['card/59', 'shade', 'requirements', 'item', 'count']);
  view.cardId = CARDS.moving;
  expect(seenOn(view)).toEqual(['card/14/14', 'requirements']);
  view.templateId = 13;
  expect(seenOn(view)).toEqual(['card_big/13']);
  view.cardId = 0;
  expect(view.node.child('art')?.component(Sprite)?.picture?.path).toBe('baseui/bg_tongyongcard');
});

test('the panel of a new card shows one card after the other, each with the flash of its quality', () => {
  const panel = show(<NewCardPanel />, BuildCardNewInfo);
  const present = (cardId: number) => {
    const items = ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITCardBuild) ?? [];
    // `init` wants the item that grants the card, not the card itself, hence the search by
    // `EffectId`. An id of 0 would leave the panel unchanged.
    panel.init({ Id: items.find((id) => ItemDataMgr.getItemDataById(id)?.EffectId === cardId) ?? 0 });
    return seenOn(panel).filter((name) => name.includes('/'));
  };
  const requirements = () =>
    [panel.attributeStrLb, panel.attributeIntLb, panel.attributeSpeedLb].map((l) => l.node.activeInTree && l.text);

  // The flash stops at the legendary 4, while the quality icon of the same card goes on to 5.
  expect(present(CARDS.exclusive)).toEqual(['UI/newGet/shanguang4_2', 'card_big/77', 'UI/newGet/shanguang4_1']);
  expect([panel.cardType.text, panel.qualityIcon.picture?.path]).toEqual(['武器', 'base/quality/card_quailty_5']);
  expect(requirements()).toEqual(['5', false, false]);
  pass(2);
  // After two seconds the flash behind the card is looping, and the one over it has played once
  // and gone.
  expect([panel.bgRuntime.node.active, panel.cardRuntime.node.active]).toEqual([true, false]);
  expect(present(CARDS.moving)).toContain('card/14/14');
  expect(present(CARDS.epic)).toEqual(['UI/newGet/shanguang3_2', 'card_big/15', 'UI/newGet/shanguang3_1']);
  expect(requirements()).toEqual([false, '4', false]);
  present(CARDS.common);
  expect(panel.attributeRow.active).toBe(false);
});

test('a card that goes back to the pool leaves the tooltip of another open', () => {
  const [first, second] = [-300, 300].map((x) => {
    const view = show(<BuildCardView x={x} />, BuildCardComp);
    // Moving to the second view closes the first one's tooltip and opens another, which raises
    // `TipsMgr.showings`. The first view then sees that the open tooltip is not its own and leaves
    // it alone when it is cleared.
    Object.assign(view, { cardId: CARDS.common, enableTip: true });
    mouse.move(view.node);
    pass(0.5);
    return view;
  });
  GameCore.returnBuildCardNode(first.node);
  expect(!!TipsMgr.currentTip).toBe(true);
  GameCore.returnBuildCardNode(second.node);
  expect(!!TipsMgr.currentTip).toBe(false);
});
