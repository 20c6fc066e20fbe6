/*
 * Shows two lists: ranks that arrive page by page and can be removed singly, and a sideways strip
 * of hero cards. RowsSheet instantiates the prefabs it is given and adds them, while ListViewCtrl
 * holds the page state that addPage reads. A tap on the button of a row travels through Row as a
 * node event back to the sheet, which takes the row out.
 */
import { Component, call, Label, type Node, type Prefab, ref } from '#engine';
import { colors, HeroView, ListRow, PlainButton, ScrollList, SmallButton, Text } from '#kit';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { Sheet } from './gallery.ts';

const RANKS = 45;

class Row extends Component {
  title!: Label;
  onRemove() {
    // Row knows nothing of the list; whoever created the node listens for this event.
    this.node.emit('remove');
  }
}

class RowsSheet extends Sheet {
  ranks!: ListViewCtrl;
  heroes!: ListViewCtrl;
  row!: Prefab;
  cards: Prefab[] = [];

  override start() {
    this.refill();
    for (const card of this.cards) this.heroes.addItem(card.instantiate());
    this.heroes.resizeContent();
  }
  refill() {
    // Emptied before paging is set up again, so that the rows of an earlier load do not stay above
    // the new ones.
    this.ranks.removeAllItems();
    this.ranks.initPageList(RANKS, this.addPage, this);
  }
  onRight() {
    this.heroes.scrollTo(1, 0.6);
  }

  private addPage() {
    const { pageIndex, numPage } = this.ranks;
    // The upper bound is cut at RANKS: with 20 rows to a page the pages hold the indices 0 to 19,
    // 20 to 39 and 40 to 44.
    for (let i = pageIndex * numPage; i < Math.min((pageIndex + 1) * numPage, RANKS); i++)
      this.ranks.addItem(this.createRow(i), undefined, true, !pageIndex);
    this.ranks.resizeContent();
    this.say(`第 ${pageIndex + 1} 页`);
  }
  private createRow(index: number): Node {
    const node = this.row.instantiate();
    (node.component(Row) as Row).title.text = `第 ${index + 1} 名`;
    // Bound to the node and not to its index, which would no longer fit once an earlier row is
    // gone.
    node.on('remove', () => this.ranks.removeItem(node), this);
    return node;
  }
}

function row() {
  const entry = ref(Row);
  const title = ref(Label);
  return (
    <ListRow width={536} height={86}>
      <Row ref={entry} title={title} />
      <Text ref={title} x={-236} anchorX={0} size={22} color={colors.title} />
      <Text x={-70} anchorX={0} text="云游四海" />
      <SmallButton x={184} label="移除" onClick={call(entry, 'onRemove')} />
    </ListRow>
  );
}

const cards = [1, 2, 3, 4, 5, 6, 7, 8].map((heroId) => () => <HeroView flags={{ heroId }} />);

/** A list that comes page by page, and one that runs sideways. */
export function Rows() {
  const sheet = ref(RowsSheet);
  const [ranks, heroes] = [ref(ListViewCtrl), ref(ListViewCtrl)];
  const strip = { itemWidth: 191, itemHeight: 266, spacingx: 14, spacingy: 6 };
  return (
    <node>
      <RowsSheet ref={sheet} ranks={ranks} heroes={heroes} row={row} cards={cards} />
      <ScrollList ref={ranks} name="ranks" x={-335} width={560} height={700} list={{ spacingy: 10, numPage: 20 }} />
      <ScrollList ref={heroes} name="heroes" x={300} y={200} width={640} height={280} horizontal list={strip} />
      <PlainButton x={180} y={-10} label="重新加载" onClick={call(sheet, 'refill')} />
      <PlainButton x={420} y={-10} label="滚到最右" onClick={call(sheet, 'onRight')} />
    </node>
  );
}
