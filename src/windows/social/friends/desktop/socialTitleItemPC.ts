import type { Label, Node } from '#engine';
import { SocialViewType } from '#src/data/social/friendData.ts';
import { words_ch } from '#src/shell/words.ts';
import { SocialitemPC } from './socialitemPC.ts';

const NAMES: { [group in SocialViewType]?: string } = {
  [SocialViewType.Friend]: words_ch.SocialTitleItemPC1,
  [SocialViewType.Recent]: words_ch.SocialTitleItemPC3,
  [SocialViewType.Stranger]: words_ch.SocialTitleItemPC2,
  [SocialViewType.Black]: words_ch.SocialTitleItemPC,
};
const OPEN_ANGLE = -90;

/** Opens and folds a group, and counts its players. */
export class SocialTitleItemPC extends SocialitemPC {
  lbTitle!: Label;
  num!: Label;
  /** Points right while the group is folded, and down while it is open. */
  arrow!: Node;

  online = 0;
  total = 0;

  init(type: SocialViewType, isOpen: boolean) {
    this.type = type;
    this.lbTitle.text = NAMES[type] ?? '';
    this.selected = isOpen;
  }
  set selected(isOpen: boolean) {
    this.arrow.angle = isOpen ? OPEN_ANGLE : 0;
  }
  setData(online: number, total: number) {
    Object.assign(this, { online, total });
    this.refreshUI();
  }
  override refreshUI() {
    this.num.text = `${this.online} / ${this.total}`;
  }
}
