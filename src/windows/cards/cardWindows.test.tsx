/*
 * Drives the card information window and the book of public cards through `WinMgr` on a bare
 * scene. Time moves only by `pass`, so each expectation belongs to a chosen moment of a flight or
 * a fade. Input comes from simulated taps, and results are read from node poses, texts, emitted
 * events and sent requests.
 */
import { describe, expect, test } from 'vitest';
import { host, instantiate, type Node } from '#engine';
import { BuildCardView } from '#kit';
import { cmsg } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { connect, finger, hearEvents, nodeNamed, pass, sent, tapTwice } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { CardInfoWin, CardReference } from './cardInfoWin.ts';
import { PubcardComp } from './pubcardComp.ts';
import type { PubcardWin } from './pubcardWin.ts';

useBareScene();

const OUTSIDE = { x: 700, y: 200 };
const BOW = { tmplId: 14 };
const SEVEN = [1002, 1003, 1004, 1005, 1006, 1007, 1008];

const infoWin = () => WinMgr.getWin(WinMgr.CARDINFO) as CardInfoWin;
const poseOf = ({ x, y, scaleX }: Node) => [x, y, scaleX].map((value) => Number(value.toFixed(2)));

function openFromView(card: CardReference, deck: number[] | undefined, editable: boolean, arenaType = 0) {
  WinMgr.showWin(
    WinMgr.CARDINFO,
    WinMgr.None,
    card,
    deck,
    editable,
    { x: 300, y: 0 },
    layer('content'),
    154,
    arenaType,
  );
  // Longer than the flight of 0.3 seconds and its delay of 0.016 together, so callers look at a
  // window at rest.
  pass(0.6);
  return infoWin();
}

describe("a card's information", () => {
  test('flies out of the view as that is shown, and back into it', () => {
    const row = instantiate(
      <node x={-300} y={100}>
        <BuildCardView x={50} />
      </node>,
    );
    layer('content').addChild(row);
    const view = row.componentBelow(BuildCardComp) as BuildCardComp;
    // This build card is the moving one, which is why the animation is expected to be active once
    // the card has arrived.
    view.cardId = 91_001;
    view.setScale(0.5);
    view.showCardInfoWin();
    const win = infoWin();
    const art = win.cardImg.node;
    // One frame is about 0.0167 seconds, barely past the flight's delay of 0.016, so the rounded
    // pose is still that of the view: x is -300 + 50, and y is the row's 100.
    pass(1 / 60);
    expect([poseOf(art), win.info.active]).toEqual([[-250, 100, 0.2], false]);
    pass(0.6);
    expect([poseOf(art), win.animation.node.active, win.btn.node.active]).toEqual([[0, 86, 1], true, false]);
    expect([win.typeLabel.text, win.conditionLabel.text]).toEqual(['武器', '条件：速度4']);

    finger.tap(OUTSIDE);
    pass(0.2);
    // A tap in mid-flight must change nothing. The way back takes 0.3 seconds, so the card is home
    // after 0.2 + 0.15 only if this tap did not start the flight again.
    finger.tap(OUTSIDE);
    expect([win.other.active, win.animation.node.active]).toEqual([false, false]);
    pass(0.15);
    expect(poseOf(art)).toEqual([-250, 100, 0.2]);
    pass(0.3);
    expect(WinMgr.hasPopup).toBe(false);
  });

  test('is there at once without a view, has no button then, and goes without a flight', () => {
    WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, { tmplId: 13 });
    // Far shorter than a flight, so a card at rest by now cannot have flown.
    pass(0.05);
    const { cardImg, descLabel, btn, quality, conditionLabel } = infoWin();
    expect([poseOf(cardImg.node), descLabel.node.activeInTree]).toEqual([[0, 86, 1], true]);
    // `showButton` runs only at the end of a flight, so nothing turns the button on here. The
    // quality is hidden because the template has no build card.
    expect([btn, quality, conditionLabel].map(({ node }) => node.active)).toEqual([false, false, false]);
    finger.tap(OUTSIDE);
    pass(0.25);
    expect(WinMgr.hasPopup).toBe(false);
  });

  // The last two columns are the button's word and the arguments of each expected event. Seven
  // cards leave room for one more and eight do not, so the third case expects no event and a
  // window that stays open. In the fourth the deck holds another build card of the same template,
  // which counts as the card itself: the button removes, and the event carries 1001.
  test.each([
    ['room', BOW, SEVEN, '加入卡组', [[1001, true, [2.5, { x: 0, y: 86 }]]]],
    ['room, for the moving card', { ...BOW, isDynamic: true }, [], '加入卡组', [[91_001, true, expect.anything()]]],
    ['no room', BOW, [...SEVEN, 1009], '加入卡组', []],
    ['no room, and its moving twin', BOW, [...SEVEN, 91_001], '移出卡组', [[1001, false, undefined]]],
  ])('in a deck with %s, a double tap on its button acts once at most', (_, card, deck, word, changes) => {
    const { btn } = openFromView(card, deck, true);
    const { calls } = hearEvents();
    expect(btn.label?.text).toBe(word);
    tapTwice(btn.node, 0.3);
    expect(calls.filter(([name]) => name === GameCore.BUILD_UPDATE_CARD).map((call) => call.slice(1))).toEqual(changes);
    expect(WinMgr.hasPopup).toBe(!changes.length);
  });

  test('picks the card that an arena offers', () => {
    connect();
    finger.tap(openFromView(BOW, undefined, false, 1).btn.node);
    const select_type = cmsg.CNotifyArenaSelectData_SelectType.BUILD_CARD;
    expect(sent('CReqArenaSelect')).toMatchObject([{ id: 1001, select_type, arena_type: 1 }]);
  });
});

describe('the book of public cards', () => {
  function openBook(modeId: number) {
    const { ctrl } = WinMgr.showWin(WinMgr.PUBCARD_WIN, WinMgr.None, modeId) as PubcardWin;
    pass(0.3);
    return ctrl;
  }
  const entryOf = (node: Node) => {
    const { img, countLabel } = node.component(PubcardComp) as PubcardComp;
    return `${img.resName} ${countLabel.text}`;
  };

  test("lists the mode's cards in their order, or those of one kind", () => {
    const list = openBook(1);
    // The full list is compared with the mode's own data, order included, while the kind below is
    // pinned to three cards.
    const all = ModeDataMgr.getModeCardData(1)?.data?.map(({ TmplId, Count }) => `card/${TmplId} X${Count}`);
    expect(list.items.map(entryOf)).toEqual(all);
    finger.tap(nodeNamed('属性牌'));
    expect(list.items.map((node) => entryOf(node).split(' ')[0])).toEqual(['card/4', 'card/5', 'card/6']);
  });

  test('is empty for a mode that has none', () => {
    expect(openBook(9999).items).toEqual([]);
  });

  test.each([
    ['phone', true],
    ['desktop', false],
  ] as const)('on a %s a tap opens the information of that card: %s', (profile, opens) => {
    // Set before the book opens, because each entry decides in `setData` whether it listens for
    // taps.
    host.profile = profile;
    const entry = openBook(1).items[2];
    finger.tap(entry);
    const shown = WinMgr.getWin(WinMgr.CARDINFO)?.cardImg.resName;
    // The first "card" of the name is replaced, so "card/5" becomes "card_big/5".
    expect(shown).toBe(opens ? entryOf(entry).split(' ')[0].replace('card', 'card_big') : undefined);
  });
});
