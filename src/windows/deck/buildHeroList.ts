/*
 * Shows a scrollable list of heroes with one of them marked as chosen. The owner calls show with
 * the ids and a target; the rows are made in slices, and each one asks for its state as it is
 * made. A touch moves the mark and emits "selected", whereas show itself emits nothing, so its
 * caller reads selectedId afterwards.
 */
import { Component } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BuildHeroComp } from './buildHeroComp.ts';

/** The deck window's heroes. Its node emits "selected" (hero id) when the player chooses another. */
export class BuildHeroList extends Component {
  ctrl!: ListViewCtrl;

  /** Known before his item is made, as the list fills over several frames. */
  private chosen: number | undefined;
  private items: BuildHeroComp[] = [];

  get selectedId(): number | undefined {
    return this.chosen;
  }

  /** Nobody is selected if the target isn't among them. */
  show(heroIds: readonly number[], target: number | undefined) {
    // A search, not a plain copy, so that a missing target gives undefined. The common deck's 0 is
    // a valid result, which is why callers compare with undefined.
    this.chosen = heroIds.find((id) => id === target);
    this.items = [];
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(heroIds, (id, index) => {
      this.addItem(id);
      // Scrolling waits for the last row and is skipped if the player has chosen another hero
      // meanwhile.
      if (this.chosen === target && target && index === heroIds.length - 1) this.scrollToChosen();
    });
  }

  updateDeckCounts() {
    for (const item of this.items) item.updateDeckCount();
  }

  private addItem(heroId: number) {
    const item = ViewUtil.createPrefabNode('prefabs/win/build/buildHeroIem')?.component(BuildHeroComp);
    if (!item) return;
    item.node.name = `hero_${heroId}`;
    item.godsTokenFree = UserDataMgr.itemData.hasGodsToken && HeroDataMgr.heroCanTokenFree(heroId);
    // Comes after godsTokenFree, which this setter reads to decide on the grey picture and the
    // token icon.
    item.heroId = heroId;
    item.selected = heroId === this.chosen;
    item.node.on('touchEnd', () => this.onTouch(heroId), this);
    this.ctrl.addItem(item.node);
    if (item.node.active) dealIn(item.node, this.items.length);
    this.items.push(item);
  }

  private scrollToChosen() {
    this.ctrl.resizeContent();
    this.ctrl.scrollToIndex(this.items.findIndex((item) => item.selected));
  }

  private onTouch(heroId: number) {
    AudioMgr.inst.playClick();
    if (heroId === this.chosen) return;
    this.chosen = heroId;
    for (const item of this.items) item.selected = item.heroId === heroId;
    this.node.emit('selected', heroId);
  }
}
