/*
 * Keeps values with ids in a chain that can be walked both ways. Only the head is stored, so
 * appending first walks to the end. Searching, removing and logging share one private walk,
 * `find`, which stops at the first node a test accepts; ids and values may therefore repeat, and
 * the node nearest the head wins.
 */
import { log } from '#engine';

export type ListNode<Value, Id> = {
  value: Value;
  id: Id;
  next: ListNode<Value, Id> | undefined;
  pre: ListNode<Value, Id> | undefined;
};

/** Values with ids, linked both ways. */
export class LinkedList<Value, Id = number> {
  head: ListNode<Value, Id> | undefined;

  insertAtBeginning(value: Value, id: Id) {
    const node: ListNode<Value, Id> = { value, id, next: this.head, pre: undefined };
    if (this.head) this.head.pre = node;
    this.head = node;
  }

  append(value: Value, id: Id) {
    let last = this.head;
    while (last?.next) last = last.next;
    const node: ListNode<Value, Id> = { value, id, next: undefined, pre: last };
    if (last) last.next = node;
    else this.head = node;
  }

  /** Removes the first node with this value. */
  remove(value: Value) {
    const node = this.find((node) => node.value === value);
    if (!node) return;
    if (node.pre) node.pre.next = node.next;
    else this.head = node.next;
    if (node.next) node.next.pre = node.pre;
  }

  findById(id: Id): ListNode<Value, Id> | undefined {
    return this.find((node) => node.id === id);
  }

  /** Writes every node to the log. */
  traverse() {
    // The test accepts no node, so `find` visits the whole list and its result can be dropped.
    this.find((node) => {
      log.info(`Node ID: ${node.id} Value: ${JSON.stringify(node.value)}`);
      return false;
    });
  }

  private find(fits: (node: ListNode<Value, Id>) => boolean): ListNode<Value, Id> | undefined {
    let node = this.head;
    while (node && !fits(node)) node = node.next;
    return node;
  }
}
