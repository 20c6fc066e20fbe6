/*
 * Checks that `LayoutComp` reuses its entry nodes when lists of different lengths follow one
 * another.
 */
import { expect, test } from 'vitest';
import { useGame } from '#src/testing.ts';
import { show } from '#src/ui/testing.tsx';
import { LayoutItemComp } from '../lists/layoutItemComp.ts';
import { LayoutComp } from './layoutComp.ts';

useGame();

class Letter extends LayoutItemComp<string> {
  override refreshUI() {
    this.node.name = this.mData ?? '';
  }
}
const letter = () => (
  <node>
    <Letter />
  </node>
);

test('entries that a short list leaves over are hidden, and serve a longer one', () => {
  const layout = show(
    <node>
      <LayoutComp mTemplateItem={letter} />
    </node>,
    LayoutComp,
  );
  const shownOf = (letters: string) => {
    layout.initLayout([...letters]);
    return layout.node.children.map(({ name, active }) => (active ? name : '-')).join('');
  };
  // The lists go to one layout in turn, so nodes pile up: after 'abc', 'x' leaves three children,
  // two of them inactive and written as '-'.
  expect(['abc', 'x', 'defg', ''].map(shownOf)).toEqual(['abc', 'x--', 'defg', '----']);
});
