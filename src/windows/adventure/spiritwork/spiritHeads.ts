import { Component } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { initRarityBox, ownedSpirits } from '#src/ui/spirits/ownedSpirits.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const HEAD = 'adventure/prefabs/herospirit/heroSpiritHead';

/** The heads of the player's spirits, for a job. The node emits "picked" (id) for idle ones, and "listed" before a new list. */
export class SpiritHeads extends Component {
  list!: ListViewCtrl;
  rarityBox!: ComboBox;

  /** The spirits that are marked. */
  private chosen: readonly number[] = [];

  init() {
    initRarityBox(this.rarityBox, this.fill, this);
  }
  choose(ids: readonly number[]) {
    this.chosen = ids;
    this.refresh();
  }
  /** Shows anew what each is doing. */
  refresh() {
    for (const node of this.list.items) this.draw(node.component(HeroSpiritHeadItem)!);
  }

  private fill(rarity: number) {
    this.node.emit('listed');
    this.list.removeAllItems();
    this.list.fillInSlices(ownedSpirits(rarity), ({ id }) => {
      const head = ViewUtil.createPrefabNode(HEAD)?.component(HeroSpiritHeadItem);
      if (!head) return;
      head.node.name = `spirit ${id}`;
      head.node.on('touchEnd', () => UserDataMgr.spiritData.spiritIsIdle(id) && this.node.emit('picked', id), this);
      head.spiritId = id;
      this.list.addItem(head.node);
      this.draw(head);
    });
  }
  private draw(head: HeroSpiritHeadItem) {
    const { spiritId } = head;
    // Shows anew what it is doing.
    head.spiritId = spiritId;
    head.selected = this.chosen.includes(spiritId);
  }
}
