import { Action, Component, Layout, log, type Prefab, Toggle, ToggleGroup } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { SelectContrlItem } from './selectContrlItem.ts';

export enum LayoutDir {
  H = 1,
  V = 2,
}

type Entry = { item: SelectContrlItem; toggle: Toggle };

/** A toggle for each record, of which the player chooses one. */
export class SelectContrl extends Component {
  static override readonly requires = [ToggleGroup];

  /** Its root carries a `SelectContrlItem`. */
  mPrefabItem: Prefab | undefined;
  /** Hear of a choice in place of the registered function: the record, then the index as their text. */
  mToggleCallback: Action[] = [];
  /** Counts only where the node has no layout. */
  layoutDir = LayoutDir.H;

  private entries: Entry[] = [];
  private selectedIndex = 0;
  private onSelect: ((record: never, index: number) => void) | undefined;

  override onLoad() {
    if (this.node.component(Layout)) return;
    const layout = this.node.addComponent(Layout);
    layout.kind = this.layoutDir === LayoutDir.H ? 'row' : 'column';
    layout.fit = 'both';
  }

  createSelectItemByData(records: readonly unknown[]) {
    this.node.destroyChildren();
    this.entries = records.flatMap((record, index) => this.createEntry(record, index) ?? []);
  }
  /** Hears of the player's choices, not of those by code. */
  registerToggleSelectCallBack<Data>(onSelect: (record: Data, index: number) => void) {
    this.onSelect = onSelect;
  }
  selectItemByIdx(index: number) {
    const toggle = this.entries[index]?.toggle;
    if (!toggle) return;
    this.selectedIndex = index;
    // So that it announces itself even if it was on.
    toggle.setQuietly(false);
    toggle.isOn = true;
  }
  getCurSelectIdx(): number {
    return this.selectedIndex;
  }

  private createEntry(record: unknown, index: number): Entry | undefined {
    const node = this.mPrefabItem?.instantiate();
    const item = node?.component(SelectContrlItem);
    const toggle = node?.component(Toggle);
    if (!node || !item || !toggle) return void log.warn('请确认uiSelectControl组件的toggleprefab是否正确赋值');
    item.setData(record, index);
    toggle.darkens = false;
    node.name = `SelectContrlItem${index}`;
    node.on('click', () => this.onClick(item), this);
    this.node.addChild(node);
    return { item, toggle };
  }

  private onClick(item: SelectContrlItem) {
    AudioMgr.inst.playClick();
    this.selectedIndex = item.index;
    const record = item.getData();
    if (this.mToggleCallback.length)
      for (const { target, method } of this.mToggleCallback) new Action(target, method, String(item.index)).run(record);
    else if (this.onSelect) this.onSelect(record as never, item.index);
    else log.warn('uiselectcontrl 选中回调函数未正确赋值请检查!');
  }
}
