/*
 * Draws who leads a deck. `show` keeps the hero's id, writes the name and hands the picture to
 * `showDeckHead`; `showInfo` later opens the window for the kept id, or does nothing for 0, which
 * stands for a deck without a hero.
 */
import { assets, Component, type Label } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { WinMgr } from '../window/winMgr.ts';

/** Shows a hero's head, `size` high, or for 0 the upright card of the common deck. */
export function showDeckHead(img: RuntimeImg, heroId: number, size: number) {
  const card = heroId ? undefined : assets.get('popup/buildwin/common_hero', 'picture');
  // A picture of 200 by 300 at `size` 150 becomes 100 wide.
  img.node.setSize(card ? (size * card.width) / card.height : size, size);
  if (heroId) img.loadHeroHead(heroId);
  else img.spriteFrame = card;
}

/** Whose deck it is. */
export class DeckHero extends Component {
  head!: RuntimeImg;
  nameLabel!: Label;

  private heroId = 0;

  show(heroId: number, commonName = '') {
    this.heroId = heroId;
    this.nameLabel.text = heroId ? HeroDataMgr.getHeroCard(heroId)?.Name : commonName;
    showDeckHead(this.head, heroId, this.head.node.height);
  }

  showInfo() {
    if (this.heroId) WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, this.heroId);
  }
}
