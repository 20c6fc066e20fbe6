/*
 * Shows build cards in their states and sizes on tabbed sheets, and opens the windows that deal
 * with them. Before the page is built, the player's data is filled with cards, so that the views
 * find them owned, missing or on trial. Each sheet then makes views from plain objects of
 * properties, and Gallery swaps the sheets, moves the clock on and remembers which card was last
 * added to the deck.
 */
import { Component, call, instantiate, Layout, Node, ref, Widget } from '#engine';
import { BuildBigCardView, BuildCardView, colors, FullWindow, NewCardPanel, SideTabs, SmallButton, Text } from '#kit';
import { gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BuildBigCardComp } from '#src/ui/cards/buildBigCardComp.ts';
import { BuildCardBase } from '#src/ui/cards/buildCardBase.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { BuildCardNewInfo } from '#src/ui/cards/buildCardNewInfo.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/**
 * Left out of the cards that open gives to the player, so its view finds it missing without being
 * told.
 */
const NOT_OWNED = 1004;
const ON_TRIAL = 1003;
const CONVERTED = { Id: 100_099, Count: 200 };
const LADDER_MODE = 1;

/** What is set on a view, in this order. */
const STATES: Record<string, Partial<BuildCardComp>> = {
  普通: { cardId: 1016, isPlayAnimation: true },
  稀有: { cardId: 1005, isPlayAnimation: true },
  史诗: { cardId: 1011, isPlayAnimation: true },
  传说: { cardId: 1002, isPlayAnimation: true },
  专属: { cardId: 1006, isPlayAnimation: true },
  动态: { cardId: 91_025 },
  多项条件: { cardId: 1034 },
  公共牌: { templateId: 10 },
  未拥有: { cardId: NOT_OWNED },
  已加入: { cardId: 1018, isUsed: true },
  新获得: { cardId: 1021, isNew: true },
  选中: { cardId: 1012, selectedable: true, selected: true },
  限时: { cardId: ON_TRIAL },
  已转化: { cardId: 1027, convertItem: CONVERTED },
  动态未拥有: { cardId: 91_020, isOwn: false },
  卡背: { cardId: 0, isOwn: true },
};
const BIG_STATES: Partial<BuildBigCardComp>[] = [
  { cardId: 1006 },
  { cardId: 91_001 },
  { cardId: 1011, convertItem: CONVERTED },
  { templateId: 13 },
  { cardId: 0 },
];

/** A tap opens its information. */
function cardIn(parent: Node, state: object, scale = 1, element = <BuildCardView />): Node {
  // One function serves small and big cards, because the view is looked up by their common base.
  // The state is set before the node joins its parent.
  const node = instantiate(element);
  const view = Object.assign(node.component(BuildCardBase) as BuildCardBase, state);
  view.setScale(scale);
  // Has the view follow the clock that Gallery moves, at the same interval.
  view.schedule(view.onTick, 1);
  node.on('touchEnd', view.showCardInfoWin, view);
  parent.addChild(node);
  return node;
}

/**
 * One spacing does for both directions unless the rows need their own, as they do where captions
 * stand under the cards.
 */
function gridIn(sheet: Node, y: number, columns: number, spacing: number, rowSpacing = spacing): Node {
  const grid = instantiate(
    <node y={y}>
      <Layout kind="grid" columns={columns} spacing={spacing} rowSpacing={rowSpacing} fit="both" countScale />
    </node>,
  );
  sheet.addChild(grid);
  return grid;
}

const SHEETS: Record<string, (sheet: Node) => void> = {
  标记(sheet) {
    // Sixteen states in eight columns make two full rows. The 70 between them leaves room for the
    // captions, which hang 130 below the middle of each card.
    const grid = gridIn(sheet, 50, 8, 4, 70);
    for (const [name, state] of Object.entries(STATES)) {
      const card = cardIn(grid, state, 1, <BuildCardView name={name} />);
      card.addChild(instantiate(<Text y={-130} text={name} color={colors.soft} />));
    }
  },
  大小(sheet) {
    const big = gridIn(sheet, 225, 5, 30);
    for (const state of BIG_STATES) cardIn(big, state, 1, <BuildBigCardView />);
    // Each pair is a row's height on the sheet and the scale of its cards. Eight cards in eight
    // columns keep each scale on a single line.
    for (const [y, scale] of [
      [-10, 0.8],
      [-175, 0.6],
      [-280, 0.25],
    ]) {
      const row = gridIn(sheet, y, 8, 10);
      for (const cardId of [1001, 1004, 1011, 1014, 1016, 1034, 1006, 91_025]) cardIn(row, { cardId }, scale);
    }
  },
  六十张(sheet) {
    const grid = gridIn(sheet, 30, 12, 8);
    const cards = CardDataMgr.BuildCards;
    // Starts again from the first card when there are fewer than sixty: with 50 cards, i = 50
    // gives card 0. Twelve columns make five rows.
    for (let i = 0; i < 60; i++) cardIn(grid, { cardId: cards[i % cards.length].Id, isPlayAnimation: true }, 0.6);
  },
  新获得(sheet) {
    const panel = instantiate(<NewCardPanel scaleX={0.82} scaleY={0.82} width={1600} height={700} />);
    const items = ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITCardBuild) ?? [];
    let shown = 0;
    // Each touch shows the next card, and after the last comes the first again: with three items
    // the places are 0, 1, 2, 0.
    const showNext = () => panel.component(BuildCardNewInfo)?.init({ Id: items[shown++ % items.length] });
    sheet.addChild(panel);
    panel.on('touchEnd', showNext);
    // Shows the first card at once, after the panel has joined the sheet; the touches carry on
    // from there.
    showNext();
  },
};

class Gallery extends Component {
  tabs!: TabGroup;
  sheet!: Node;
  /**
   * Goes to the information window as the present deck, and is empty until a card is added there.
   */
  private deck: number[] = [];

  override start() {
    // Listens before the tabs are filled, so that a change sent during init still shows its sheet.
    this.tabs.node.on('onTabChanged', this.showSheet, this);
    this.tabs.init(Object.keys(SHEETS).map((label, value) => ({ label, value })));
    // The page moves the server's time itself, by one on each call, so that the card on trial
    // counts down.
    this.schedule(() => GameCore.serverTimeStamp++, 1);
    GameCore.on(GameCore.BUILD_UPDATE_CARD, this.onDeckChanged, this);
  }
  showBook() {
    WinMgr.showWin(WinMgr.PUBCARD_WIN, WinMgr.None, LADDER_MODE);
  }
  showAsInDeck() {
    WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, { tmplId: 77 }, this.deck, true, { x: 0, y: -350 }, this.sheet, 40);
  }
  showAsInArena() {
    const card = { tmplId: 36, isDynamic: true };
    WinMgr.showWin(WinMgr.CARDINFO, WinMgr.None, card, undefined, false, { x: 0, y: -350 }, this.sheet, 40, 1);
  }
  leave() {
    history.back();
  }

  private showSheet(index: number) {
    this.sheet.destroyChildren();
    // The place of the tab is the place of the entry in SHEETS, so both follow the order in which
    // the entries are written.
    Object.values(SHEETS)[index](this.sheet);
  }
  private onDeckChanged(cardId: number, isAdded: boolean) {
    // Holds one card at most: adding 1002 after 1001 leaves only 1002, and any removal empties it.
    // The array is replaced and not changed, so a window opened earlier keeps the one it was
    // given.
    this.deck = isAdded ? [cardId] : [];
    GameCore.addActionInfo(`${isAdded ? '加入' : '移出'} ${CardDataMgr.GetBuildCardData(cardId)?.Name}`);
  }
}

function cards() {
  const gallery = ref(Gallery);
  const parts = { tabs: ref(TabGroup), sheet: ref(Node) };
  return (
    <FullWindow title="构筑卡" onBack={call(gallery, 'leave')} tabs={<SideTabs ref={parts.tabs} />}>
      <Gallery ref={gallery} {...parts} />
      <node ref={parts.sheet} />
      <node height={44}>
        <Widget bottom={24} />
        <Layout kind="row" spacing={20} fit="width" />
        <SmallButton width={150} label="公共牌图鉴" onClick={call(gallery, 'showBook')} />
        <SmallButton width={150} label="编辑卡组时" onClick={call(gallery, 'showAsInDeck')} />
        <SmallButton width={150} label="竞技场选卡" onClick={call(gallery, 'showAsInArena')} />
      </node>
    </FullWindow>
  );
}

/** Build cards in all states and sizes, and the windows about cards. */
export function open(parent: Node) {
  // The card on trial expires 3500 after the present server time; for the others the time is 0.
  // This has to be done before the page is made, because the views look up what the player owns.
  const owned = CardDataMgr.BuildCards.filter(({ Id }) => Id !== NOT_OWNED).map(({ Id }) =>
    gamedef.BuildCard.create({ card_id: Id, expire_time: Id === ON_TRIAL ? GameCore.serverTimeStamp + 3500 : 0 }),
  );
  UserDataMgr.buildCardData.addBuildcards(owned, true);
  parent.addChild(instantiate(cards()));
}
