import { Component } from '#engine';
import type { OneRequest } from '#src/net/oneRequest.ts';

/** Keeps the mark of an empty list out of sight while the answer that may fill the list is under way. */
export class EmptyMark extends Component {
  private request: OneRequest | undefined;

  waitFor(request: OneRequest | undefined) {
    this.request = request;
    this.update();
  }
  override update() {
    for (const part of this.node.children) part.active = !this.request?.isUnderWay;
  }
}
