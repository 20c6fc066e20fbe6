import { assets, Button, Component, Label, Node, type Point, type Prefab, Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '../view/viewUtil.ts';

export type TabData<Params = unknown> = {
  label: string;
  value: number;
  /** Comes back with the event. */
  params?: Params;
  /** Whether `setWarningActive` can mark the tab. */
  needWarning?: boolean;
};

type Tab = { data: TabData; node: Node; label: Label; ground?: Sprite; warning?: Sprite };

const MARKER = 'base/animate/tab_selected/tab_selected';

/**
 * A bar of tabs of which one is selected. The node emits "onTabChanged" (value, params), for the first selection too,
 * and "onTabRepeated" (value) when the selected tab is touched again: what was refused there can be asked for anew.
 */
export class TabGroup extends Component {
  /** Holds the tabs and the marker of the selected one. */
  container!: Node;
  /** A button with a label. Its picture gives way to the marker. */
  tabPrefab!: Prefab;
  labelnormalColor = 0xffffff;
  labelselectedColor = 0xffffff;
  /** On a phone; on a desktop 2 less. */
  fontSize = 0;
  lineHeight = 0;
  /** The size of a tab. */
  hotWidth = 0;
  hotHeight = 0;
  spacingx = 0;
  spacingy = 0;
  isHorizon = false;
  isLeftToRight = false;
  /** The marker's picture; without one it is the animated marker. */
  selectedBgUrl = '';
  selectedBgOffsetY = 0;
  /** How far beyond a tab's right edge its mark lies. */
  warningOffsetX = 20;

  private tabs: Tab[] = [];
  private selected: Tab | undefined;
  private marker: Node | undefined;

  /** 0 while no tab is selected. */
  get selectedValue(): number {
    return this.selected?.data.value ?? 0;
  }

  /** Replaces the tabs and selects one inside the call: listen first. */
  init(tabs: readonly TabData[], selectedIndex = 0, defaultColours = true) {
    if (defaultColours) {
      this.labelnormalColor = 0xc2dcff;
      this.labelselectedColor = 0xffffff;
    }
    this.removeAll();
    this.tabs = tabs.map((data, i) => this.createTab(data, this.placeOf(i)));
    const first = this.tabs[selectedIndex];
    if (first) this.select(first);
  }
  removeAll() {
    for (const { node } of this.tabs) node.destroy();
    this.tabs = [];
    this.selected = undefined;
    if (this.marker) this.marker.active = false;
  }
  setWarningActive(value: number, iconType = WarningIconType.None) {
    const warning = this.tabs.find(({ data }) => data.value === value)?.warning;
    if (!warning) return;
    warning.node.active = iconType !== WarningIconType.None;
    if (iconType === WarningIconType.None) warning.picture = undefined;
    else warning.picture = iconType === WarningIconType.New ? GameCore.getNewIcon() : GameCore.getWarningIcon();
  }
  show() {
    this.container.active = true;
  }
  hide() {
    this.container.active = false;
  }

  private placeOf(i: number): Point {
    if (!this.isHorizon) return { x: 0, y: -this.hotHeight * (i + 0.5) - this.spacingy * (i + 1) };
    const gaps = this.spacingx * (i + 1);
    return { x: this.isLeftToRight ? this.hotWidth * (i - 0.5) + gaps : -this.hotWidth * (i + 0.5) - gaps, y: 0 };
  }

  private createTab(data: TabData, { x, y }: Point): Tab {
    const node = this.tabPrefab.instantiate();
    node.name = data.label;
    node.setPosition(x, y);
    node.setSize(this.hotWidth, this.hotHeight);
    const label = node.componentBelow(Label) as Label;
    label.text = data.label;
    label.color = this.labelnormalColor;
    label.size = GameCore.isNative ? this.fontSize : this.fontSize - 2;
    label.lineHeight = this.lineHeight;
    const warning = data.needWarning ? this.createWarning(node) : undefined;
    const tab = { data, node, label, warning, ground: node.component(Button)?.sprite };
    node.on('touchEnd', () => this.onTouch(tab), this);
    this.container.addChild(node);
    return tab;
  }
  private createWarning(tab: Node): Sprite {
    const node = new Node('warning');
    node.active = false;
    node.setPosition(this.warningOffsetX + Math.floor(this.hotWidth / 2), 20);
    tab.addChild(node);
    const sprite = node.addComponent(Sprite);
    sprite.sizeMode = 'own';
    return sprite;
  }
  private createMarker(): Node | undefined {
    const marker = this.selectedBgUrl ? new Node('tab_selected') : ViewUtil.createPrefabNode(MARKER);
    if (!marker) return undefined;
    if (this.selectedBgUrl) marker.addComponent(Sprite).picture = assets.get(this.selectedBgUrl, 'picture');
    marker.setSize(this.hotWidth, this.hotHeight);
    this.container.insertChild(marker, 0);
    return marker;
  }

  private onTouch(tab: Tab) {
    if (tab === this.selected) this.node.emit('onTabRepeated', tab.data.value);
    else this.select(tab);
    AudioMgr.inst.playClick();
  }
  private select(tab: Tab) {
    if (tab === this.selected) return;
    if (this.selected) this.paint(this.selected, false);
    this.selected = tab;
    this.paint(tab, true);
    this.marker ??= this.createMarker();
    if (this.marker) {
      this.marker.active = true;
      this.marker.setPosition(tab.node.x, tab.node.y + (this.selectedBgUrl ? this.selectedBgOffsetY : 0));
    }
    this.node.emit('onTabChanged', tab.data.value, tab.data.params);
  }
  private paint({ label, ground }: Tab, isSelected: boolean) {
    label.color = isSelected ? this.labelselectedColor : this.labelnormalColor;
    if (ground) ground.enabled = !isSelected;
  }
}
