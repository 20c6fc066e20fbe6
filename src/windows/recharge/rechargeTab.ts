import type { Node } from '#engine';

/** What the recharge window asks of each of its tabs. */
export interface RechargeTab {
  /** Shows the tab, up to date; the first call also sets it up. */
  init(window: Node): void;
  hide(): void;
}
