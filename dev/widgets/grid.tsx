/*
 * Fills a scrolling grid with item cells chosen by a number, a quality and a direction. GridSheet
 * reads these three choices afresh in fill, which runs at the end of start and again when the tab,
 * the quality or the direction changes. Grid builds the controls and hands them to the sheet as
 * refs, so the sheet itself creates just the cells.
 */
import { call, Label, ref, Widget } from '#engine';
import { colors, DropDown, ScrollList, Text, TickBox, TopTabs } from '#kit';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { Sheet } from './gallery.ts';

const COUNTS = [500, 60, 8];
/**
 * The index serves as the value: 0 means no filter, and 1 to 4 are compared with QualityType.
 */
const QUALITIES = ['全部', '普通', '稀有', '史诗', '传说'];

class GridSheet extends Sheet {
  list!: ListViewCtrl;
  counts!: TabGroup;
  quality!: ComboBox;
  reversed!: CheckBox;
  shown!: Label;

  override start() {
    this.counts.init(COUNTS.map((value) => ({ label: `${value} 件`, value, needWarning: true })));
    this.counts.setWarningActive(COUNTS[1], WarningIconType.Warning);
    this.quality.init(
      '品质',
      QUALITIES.map((label, value) => ({ label, value })),
    );
    this.hear(this.counts, 'onTabChanged');
    this.hear(this.quality, 'selectedChanged');
    this.counts.node.on('onTabChanged', this.fill, this);
    this.quality.node.on('selectedChanged', this.fill, this);
    // Comes last, because fill reads the selections that the two init calls set up.
    this.fill();
  }
  override update() {
    this.shown.text = `显示 ${this.list.items.filter((node) => node.active).length} / ${this.list.items.length}`;
  }
  onReverse() {
    this.reversed.selected = !this.reversed.selected;
    this.fill();
  }

  private fill() {
    const quality = this.quality.selectedValue;
    // Quality 0 is falsy and lets every row pass. The filter also yields a new array, so the
    // reverse below leaves the source rows in their order.
    const rows = JsonUtil.rows('item', 'ItemConf').filter((row) => !quality || row.QualityType === quality);
    if (this.reversed.selected) rows.reverse();
    this.list.removeAllItems();
    // Rows repeat when there are fewer of them than cells: 3 rows for 8 cells give the indices 0,
    // 1, 2, 0, 1, 2, 0, 1, while Count runs from 1 to 8.
    const packs = Array.from({ length: this.counts.selectedValue }, (_, i) => ({
      Id: rows[i % rows.length].Id,
      Count: i + 1,
    }));
    this.list.fillInSlices(packs, (pack) => {
      const item = ViewUtil.createItem()?.component(ItemComp) as ItemComp;
      item.item = ItemDataMgr.createItemData(pack);
      this.list.addItem(item.node);
    });
  }
}

/** A long grid with what filters it. */
export function Grid() {
  const sheet = ref(GridSheet);
  const parts = { list: ref(ListViewCtrl), counts: ref(TabGroup), quality: ref(ComboBox), reversed: ref(CheckBox) };
  const shown = ref(Label);
  return (
    <node width={1330} height={786}>
      <GridSheet ref={sheet} {...parts} shown={shown} />
      <TopTabs ref={parts.counts} x={-615} y={335} />
      <Text ref={shown} x={-230} y={335} anchorX={0} color={colors.quiet} />
      <TickBox ref={parts.reversed} x={290} y={335} label="倒序" onClick={call(sheet, 'onReverse')} />
      <ScrollList ref={parts.list} list={{ itemWidth: 118, itemHeight: 118, spacingx: 20, spacingy: 16 }}>
        <Widget left={30} right={10} top={96} bottom={30} />
      </ScrollList>
      <DropDown ref={parts.quality} x={488} y={335} />
    </node>
  );
}
