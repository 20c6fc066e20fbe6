/*
 * Shows every tooltip sample by tab, and lets corner buttons open the same samples through
 * TipsMgr. The pretended player is set up first, because the sheets read global game state when
 * they are called; then the page is instantiated, with refs that hand the tabs, the sheet node and
 * the slot menus to the Gallery. Choosing a tab rebuilds the sample list, fills the sheet,
 * arranges it in columns and restarts the turn that the corner buttons advance.
 */
import { Component, call, type InputEvent, instantiate, Node, type Ref, ref, Widget } from '#engine';
import { Backdrop, FillsParent, SmallButton, TopTabs } from '#kit';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { TableMenuViewMobie } from '#src/ui/menus/tableMenuViewMobie.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { TipView } from '#src/ui/window/tipView.ts';
import SlotMenu from '../../resources/prefabs/win/table/tableMeunViewMobie.tsx';
import { FREE_SEAT, ME, OTHER, pretendPlayer, type Sample, sheets } from '../sampleTips.ts';

const TITLES = Object.keys(sheets);
const GAP = 16;
const [LEFT, TOP, BOTTOM] = [-784, 386, -410];

/** Stands them in columns, beginning a new one where the last is full. */
function arrange(nodes: readonly Node[]) {
  // x is the left edge of the current column, y the top of the next node and right the furthest
  // right edge so far. If the widest node of the first column is 300, right becomes -484 and the
  // second column starts at -468.
  let [x, y, right] = [LEFT, TOP, LEFT];
  for (const node of nodes) {
    // With y at -200 a node 230 high would end at -430, below BOTTOM, so it opens a new column at
    // TOP.
    if (y - node.height < BOTTOM) [x, y] = [right + GAP, TOP];
    node.setPosition(x, y);
    y -= node.height + GAP;
    right = Math.max(right, x + node.width);
  }
}

class Gallery extends Component {
  tabs!: TabGroup;
  sheet!: Node;
  slotMenus!: Node;

  private samples: Sample[] = [];
  private turn = 0;

  override start() {
    // Listening starts before init, so that a tab change reported during init is not lost.
    this.tabs.node.on('onTabChanged', this.showSheet, this);
    this.tabs.init(TITLES.map((label, value) => ({ label, value })));
  }

  /** The sheet's tooltips in turn, as the game places them. */
  showNext(event: InputEvent) {
    // The turn wraps round: three samples come as 0, 1, 2, 0. It needs a list that showSheet has
    // filled.
    const { name, value, prepare } = this.samples[this.turn++ % this.samples.length];
    prepare?.();
    TipsMgr.showTip(TipView, name, value, event);
  }

  private showSheet(index: number) {
    // The sheet's function is called anew for each visit, so expiry times are counted from the
    // current server time.
    this.samples = sheets[TITLES[index]]();
    this.turn = 0;
    this.sheet.destroyChildren();
    // prepare runs directly before show, since two samples can share name and value and differ
    // only in the global player.
    for (const { name, value, prepare } of this.samples) {
      const node = ViewUtil.createPrefabNode(`prefabs/tips/${name}`) as Node;
      this.sheet.addChild(node);
      prepare?.();
      node.component(TipView)?.show(value);
    }
    // Heights are read here, after show has given each tooltip its content.
    arrange(this.sheet.children);

    this.slotMenus.active = this.samples.some(({ name }) => name === 'tableMenuView');
    // The menus are told apart by position alone, so open has to supply four of them, in the order
    // of its places.
    const [member, own, taken, free] = this.slotMenus.componentsBelow(TableMenuViewMobie);
    member.showGuildMenuView(OTHER);
    own.showGuildMenuView(ME);
    taken.showTableMenuView({ ...FREE_SEAT, userid: OTHER });
    free.showTableMenuView(FREE_SEAT);
  }
}

/**
 * The computed keys pin each button to two edges; the first one gets top 12 and left 12.
 */
const Corners = ({ gallery }: { gallery: Ref<Gallery> }) => (
  <>
    {(['top', 'bottom'] as const).flatMap((upright) =>
      (['left', 'right'] as const).map((across) => (
        <node name={`${upright} ${across}`} width={120} height={44}>
          <Widget {...{ [upright]: 12, [across]: 12 }} />
          <SmallButton label="下一个" onClick={call(gallery, 'showNext')} />
        </node>
      )),
    )}
  </>
);

/** Every tooltip and menu, short and long. The buttons in the corners try them at the screen's edges. */
export function open(parent: Node) {
  pretendPlayer();
  const gallery = ref(Gallery);
  const parts = { tabs: ref(TabGroup), sheet: ref(Node), slotMenus: ref(Node) };
  const places = [
    { x: 420, y: 210 },
    { x: 600, y: 210 },
    { x: 500, y: 0 },
    { x: 700, y: -110 },
  ];
  const page = (
    <node width={1600} height={900}>
      <FillsParent />
      <Gallery ref={gallery} {...parts} />
      <Backdrop picture="popup/bg/bg" dim={0.1} />
      <TopTabs ref={parts.tabs} x={-480} y={416} tabWidth={150} />
      <node ref={parts.sheet} />
      <node ref={parts.slotMenus}>
        {places.map((place) => (
          <node {...place}>
            <SlotMenu />
          </node>
        ))}
      </node>
      <Corners gallery={gallery} />
    </node>
  );
  parent.addChild(instantiate(page));
}
