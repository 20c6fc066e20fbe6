/*
 * Checks that the list stays consistent in both directions while nodes are added at either end and
 * removed from every position.
 */
import { expect, test } from 'vitest';
import { LinkedList, type ListNode } from './linkedList.ts';

/** The values from the head on; backwards from the end they must be the same. */
function valuesOf(list: LinkedList<string>): string {
  let [there, back] = ['', ''];
  let last: ListNode<string, number> | undefined;
  for (let node = list.head; node; node = node.next) {
    there += node.value;
    last = node;
  }
  for (let node = last; node; node = node.pre) back = node.value + back;
  expect(back).toBe(there);
  return there;
}

test('values are put at both ends and removed anywhere', () => {
  const list = new LinkedList<string>();
  list.remove('a');
  for (const [i, value] of ['a', 'b', 'c'].entries()) list.append(value, i);
  list.insertAtBeginning('d', 1);
  expect(valuesOf(list)).toBe('dabc');
  // The id 1 belongs to both 'b' and 'd'; the search starts at the head, so it finds 'd'.
  expect([list.findById(1)?.value, list.findById(0)?.pre?.value, list.findById(7)]).toEqual(['d', 'd', undefined]);
  // All removals work on the same list in turn: unknown value, middle, head, tail, last node.
  const rests = ['x', 'a', 'd', 'c', 'b'].map((value) => {
    list.remove(value);
    return valuesOf(list);
  });
  expect(rests).toEqual(['dabc', 'dbc', 'bc', 'b', '']);
});
