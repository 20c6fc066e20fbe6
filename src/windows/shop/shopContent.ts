import type { Component } from '#engine';
import type { ShopTagType } from '#src/shell/gameEnum.ts';

/** What the shop window asks of the part behind its tabs; its node emits "requestBuy" (`Order`). */
export interface ShopContent extends Component {
  /** One of its tabs has been chosen. */
  open(tab: ShopTagType): void;
  /** While it is shown: a second has passed. */
  onSecond?(): void;
  /** While it is shown: what the player has bought has changed. */
  updateLimits(): void;
}
