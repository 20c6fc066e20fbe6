import type { Node } from '../tree/node.ts';
import { Delivery, pathOf } from './delivery.ts';
import type { InputEventType } from './event.ts';
import { covers, nodesAt, TOUCH } from './hit.ts';

/** A finger or the left mouse button from press to release. It belongs to the node that it began on. */
export class Touch {
  /** Who follows it, front to back. The first one owns it and decides each time whether the next one hears of it. */
  owners: readonly Node[] = [];
  private isTaken = false;

  start(delivery: Delivery) {
    delivery.isFree = true;
    this.owners = delivery.offer('touchStart', nodesAt(delivery.location, TOUCH));
    this.changeHands(delivery);
  }
  move(delivery: Delivery) {
    delivery.isFree = !this.isTaken;
    this.follow(delivery, () => 'touchMove');
    this.changeHands(delivery);
  }
  end(delivery: Delivery) {
    this.follow(delivery, (node) => (covers(node, delivery.location) ? 'touchEnd' : 'touchCancel'));
  }
  cancel(delivery: Delivery) {
    this.follow(delivery, () => 'touchCancel');
  }

  private follow(delivery: Delivery, typeFor: (node: Node) => InputEventType) {
    // All is settled before the first handler runs: it may move or hide any of them.
    const all = this.owners.map((node) => ({
      node,
      path: pathOf(node),
      type: typeFor(node),
      isThere: node.activeInTree,
    }));
    let isLetThrough = true;
    this.owners = [];
    for (const { node, path, type, isThere } of all) {
      if (isThere && isLetThrough) {
        this.owners = [...this.owners, node];
        isLetThrough = delivery.send(type, path);
      } else {
        if (isThere) delivery.send('touchCancel', path);
        isLetThrough = false;
      }
    }
  }

  /** Everybody but the new owner and those above it hears that the touch is over. */
  private changeHands({ takenBy, location }: Delivery) {
    if (!takenBy) return;
    const above = pathOf(takenBy);
    const goodbye = new Delivery(location);
    for (const node of this.owners)
      goodbye.send(
        'touchCancel',
        pathOf(node).filter((n) => !above.includes(n)),
      );
    this.owners = [takenBy];
    this.isTaken = true;
  }
}
