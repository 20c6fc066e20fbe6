/*
 * Builds a main tab with its sub-tabs and reports what is chosen. init comes first: it creates the
 * sub-tabs hidden and in the order of subData, so one index serves for both lists. Setting
 * selected shows or hides them and, on selection, goes to the first; a touch on a sub-tab comes
 * through onClickItem, with a sound. Both ways end in selectSubTab, which repaints the old and the
 * new sub-tab and emits "tabRankItem".
 */
import { assets, Component, FingerReach, Label, Node, Sprite } from '#engine';
import type { gameconf } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

export type RankSubTab = { label: string; value: gameconf.RankingListType; params?: unknown };
export type RankTab = { label: string; value: gameconf.RankingListType; subData?: readonly RankSubTab[] };

const SUB_TAB = { width: 176, height: 54 };
const [PLAIN, LIT] = ['base/rank/bg_fl_db', 'base/rank/bg_xz_db'];

/**
 * A main tab of the rankings. While it is selected its sub-tabs stand below it. Its node emits "tabTouched" (this tab)
 * and "tabRankItem" (data, value and params of the sub-tab), for the first sub-tab at once.
 */
export class RankTabItemComp extends Component {
  label!: Label;
  selectNode!: Node;
  normalColor = 0xffffff;
  chosenColor = 0xffffff;

  data: RankTab = { label: '', value: 0 };
  private subTabs: Node[] = [];
  private selectedSubTab: Node | undefined;

  init(data: RankTab) {
    this.data = data;
    this.label.text = data.label;
    this.label.color = this.normalColor;
    this.subTabs = (data.subData ?? []).map((subTab) => this.createSubTab(subTab));
    // Only noted here; it is lit and announced when the tab is selected.
    this.selectedSubTab = this.subTabs[0];
  }

  set selected(isSelected: boolean) {
    this.selectNode.active = isSelected;
    this.label.color = isSelected ? this.chosenColor : this.normalColor;
    for (const node of this.subTabs) node.active = isSelected;
    // Without sub-tabs there is no subData entry to read, so such a tab emits no "tabRankItem".
    // Selecting a tab again goes back to its first sub-tab.
    if (isSelected && this.subTabs.length) this.selectDefault();
  }

  onTouch() {
    // Only reports the touch; the look changes when selected is set.
    this.node.emit('tabTouched', this);
  }

  private selectDefault() {
    this.selectSubTab(0);
  }
  private onClickItem(index: number) {
    AudioMgr.inst.playClick();
    this.selectSubTab(index);
  }
  private selectSubTab(index: number) {
    const { subData = [] } = this.data;
    // The old sub-tab is painted before the new one, so that one chosen twice in a row ends up
    // lit. The event goes out again in that case too.
    paint(this.selectedSubTab, PLAIN);
    this.selectedSubTab = this.subTabs[index];
    paint(this.selectedSubTab, LIT);
    this.node.emit('tabRankItem', this.data, subData[index].value, subData[index].params);
  }

  private createSubTab({ label }: RankSubTab): Node {
    const node = new Node(label);
    node.active = false;
    node.setSize(SUB_TAB.width, SUB_TAB.height);
    node.addComponent(Sprite);
    node.addComponent(FingerReach);
    const word = new Node('label').addComponent(Label);
    word.text = label;
    word.size = 24;
    word.color = GameStyles.color_title;
    node.addChild(word.node);
    paint(node, PLAIN);
    // The index is looked up at the touch, because subTabs is assigned only after all the sub-tabs
    // have been made.
    node.on('touchEnd', () => this.onClickItem(this.subTabs.indexOf(node)), this);
    this.node.addChild(node);
    return node;
  }
}

function paint(tab: Node | undefined, picture: string) {
  const sprite = tab?.component(Sprite);
  if (sprite) sprite.picture = assets.get(picture, 'picture');
}
