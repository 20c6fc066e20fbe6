import { Component, type Label, Layout, type Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListItem } from '#src/ui/lists/listViewCtrl.ts';
import { createSkinCard } from './skinCard.ts';

/** Above the cards, for the name. */
const HEAD = 80;

/** A hero in the list of skins, with those of his skins that pass the filters. */
export class SkinListItem extends Component implements ListItem {
  heroName!: Label;
  /** Has a grid, whose cells are as large as a card. */
  content!: Node;
  cellWidth = 191;
  cellHeight = 266;
  /** Off where the row takes the place of the same one. */
  fadesIn = true;

  private skinIds: readonly number[] = [];
  private cards: HeroSkinComp[] | undefined;

  /** The cards themselves wait until the row is seen; its height doesn't. */
  showHeroSkins(heroId: number, skinIds: readonly number[]) {
    this.content.destroyChildren();
    this.cards = undefined;
    this.skinIds = skinIds;
    this.heroName.text = HeroDataMgr.getHeroCard(heroId)?.Name ?? '';
    const grid = this.content.component(Layout)!;
    const { spacing, rowSpacing = spacing } = grid;
    const columns = Math.max(1, Math.floor(this.node.width / (this.cellWidth + spacing)));
    grid.columns = columns;
    this.node.height = Math.ceil(skinIds.length / columns) * (this.cellHeight + rowSpacing) + HEAD;
  }

  isInViewRect(isSeen: boolean) {
    if (!isSeen) return;
    this.cards ??= this.skinIds.flatMap((id, i) => this.addCard(id, i) ?? []);
    for (const card of this.cards) card.isInViewRect(true);
  }
  /** Keeps a list from destroying the row: that is the screen's business. */
  recover() {}

  private addCard(skinId: number, index: number): HeroSkinComp | undefined {
    const card = createSkinCard(skinId);
    if (!card) return undefined;
    this.content.addChild(card.node);
    if (this.fadesIn) dealIn(card.node, index);
    return card;
  }
}
