/*
 * Exercises the three ways of choosing one of several: tab bars, page dots and toggle selectors.
 * Each test builds a control from the kit, collects what it announces, then drives it by code and
 * by taps. Listeners that must hear a first selection are attached before init, which announces it
 * inside the call.
 */
import { expect, test } from 'vitest';
import { assets, Component, call, host, Label, ref, Sprite, step, Toggle } from '#engine';
import { PageDots, SideTabs, ToggleTab, TopTabs } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { finger, nodeNamed, useGame } from '#src/testing.ts';
import { hear, show, spyOnClicks } from '#src/ui/testing.tsx';
import { PageComp } from './pageComp.ts';
import { SelectContrl } from './selectContrl.ts';
import { SelectContrlItem } from './selectContrlItem.ts';
import { TabGroup } from './tabGroup.ts';

useGame();

/**
 * The first two share a value on purpose: tabs are told apart by identity, so going from one to
 * the other is still a change, and the params show which was meant.
 */
const TABS = [
  { label: '甲', value: 7, params: 'first' },
  { label: '乙', value: 7, params: 'second' },
  { label: '丙', value: 9, needWarning: true },
];
const labelOf = (name: string) => nodeNamed(name).componentBelow(Label) as Label;

test.each([
  ['side tabs with the animated marker', <SideTabs />, { selectedBgUrl: '' }],
  ['top tabs', <TopTabs />, {}],
])('%s announce the first selection and each change, and sound at every touch', (_, element, fields) => {
  const group = Object.assign(show(element, TabGroup), fields);
  const [heard, clicks] = [hear(group, 'onTabChanged'), spyOnClicks()];
  // No tab has index 5, so nothing is selected or announced and the value stays 0.
  group.init(TABS, 5);
  expect([heard, group.selectedValue]).toEqual([[], 0]);
  group.init(TABS);
  expect(heard).toEqual([[7, 'first']]);

  // The second touch of 乙 goes out as a repeat, which this listener doesn't hear: three clicks,
  // but two changes.
  for (const name of ['乙', '乙', '丙']) finger.tap(nodeNamed(name));
  expect(heard.slice(1)).toEqual([
    [7, 'second'],
    [9, undefined],
  ]);
  expect([clicks.mock.calls.length, group.selectedValue]).toEqual([3, 9]);
  expect([labelOf('乙').color, labelOf('丙').color]).toEqual([0xc2dcff, 0xffffff]);
  expect(group.container.children.map(({ name }) => name)).toEqual(['tab_selected', '甲', '乙', '丙']);
  expect(nodeNamed('tab_selected').worldBox()).toEqual(nodeNamed('丙').worldBox());
});

// With a width of 160 and gaps of 10, the second tab from the right lies at -160 * 1.5 - 20 =
// -260; from the left it is 160 * 0.5 + 20 = 100.
test.each([
  [{ isHorizon: true, isLeftToRight: false }, [-90, 0, -260, 0, -430, 0]],
  [{ isHorizon: true, isLeftToRight: true }, [-70, 0, 100, 0, 270, 0]],
  [{ isHorizon: false }, [0, -24, 0, -68, 0, -112]],
])('tabs with %o lie at %o', (way, places) => {
  const group = Object.assign(show(<TopTabs tabWidth={160} />, TabGroup), { spacingx: 10, spacingy: 4 }, way);
  // Index -1 selects nothing, so no marker is created to add its own place to the list.
  group.init(TABS, -1);
  expect(group.container.children.flatMap(({ x, y }) => [x, y])).toEqual(places);
});

test('only a tab that asked for it carries a mark, and words are larger on a phone', () => {
  const group = show(<TopTabs />, TabGroup);
  group.init(TABS);
  const markOf = (value: number, type?: WarningIconType) => {
    group.setWarningActive(value, type);
    const marks = group.node.componentsBelow(Sprite).filter(({ node }) => node.name === 'warning' && node.active);
    return marks.map(({ picture }) => picture);
  };
  expect(markOf(7, WarningIconType.New)).toEqual([]);
  expect(markOf(9, WarningIconType.New)).toEqual([GameCore.getNewIcon()]);
  expect(markOf(9, WarningIconType.Warning)).toEqual([GameCore.getWarningIcon()]);
  // Without a type the default None applies, which hides the mark.
  expect(markOf(9)).toEqual([]);

  const { size } = labelOf('甲');
  host.profile = 'phone';
  // The size of the words is fixed when a tab is created, so the new profile shows only after
  // another init.
  group.init(TABS);
  expect(labelOf('甲').size).toBe(size + 2);
});

// At the third next, looping wraps from 2 to 0, while the other case stays at 2 and announces it
// again. The last tap is silent when looping, since page 1 is already current.
test.each([
  [true, [1, 2, 0, 2, 1]],
  [false, [1, 2, 2, 1, 0, 1]],
])('three pages that loop (%s) announce %o', (canLoop, announced) => {
  // Assigning max runs its setter, which creates the dots.
  const pages = Object.assign(show(<PageDots />, PageComp), { canLoop, max: 3 });
  const heard = hear(pages, 'pageChanged');
  for (const turn of ['next', 'next', 'next', 'prev', 'prev'] as const) pages[turn]();
  pages.setPageIndex(3);
  step();
  finger.tap(nodeNamed('page1'));
  expect(heard.flat()).toEqual(announced);
  const lit = assets.get('base/baseui/pageindex', 'picture');
  expect(pages.node.componentsBelow(Sprite).map(({ picture }) => picture === lit)).toEqual([false, true, false]);
});

class Listener extends Component {
  heard: unknown[][] = [];
  onSelect(...args: unknown[]) {
    this.heard.push(args);
  }
}
const channel = () => (
  <ToggleTab label="">
    <SelectContrlItem />
  </ToggleTab>
);

test("a selector tells of the player's choices only, and wired methods go before the registered function", () => {
  const wired = ref(Listener);
  const selector = show(
    <node>
      <Listener ref={wired} />
      <SelectContrl mPrefabItem={channel} mToggleCallback={call(wired, 'onSelect')} />
    </node>,
    SelectContrl,
  );
  const { heard } = selector.node.component(Listener) as Listener;
  const states = () => selector.node.componentsBelow(Toggle).map(({ isOn }) => Number(isOn));
  selector.createSelectItemByData(['gone']);
  selector.createSelectItemByData(['a', 'b', 'c']);
  selector.registerToggleSelectCallBack((record, index) => heard.push([record, index]));
  // Neither -1 nor 3 has an entry, so the choice of 2 stands, and none of these calls reaches a
  // listener.
  for (const index of [2, -1, 3]) selector.selectItemByIdx(index);
  expect([states(), selector.getCurSelectIdx()]).toEqual([[0, 0, 1], 2]);

  step();
  finger.tap(nodeNamed('SelectContrlItem0'));
  // With the wired methods gone, the registered function takes over. It gets the index as a
  // number, where the wired method got it as text.
  selector.mToggleCallback = [];
  finger.tap(nodeNamed('SelectContrlItem1'));
  expect([states(), selector.getCurSelectIdx(), heard.flat()]).toEqual([[0, 1, 0], 1, ['a', '0', 'b', 1]]);
});
