/*
 * Builds the hero collection as a tree of nodes and leaves the behaviour to two components.
 * Showcase is given the heroes with refs to their cards, the list, the counter and the empty text,
 * and it receives the back, tab and force calls. Clicks on cards and currencies go to Notice
 * instead, with a name to announce. Heroes that are not owned get a veil and a word over their
 * card.
 */
import { asset, Button, call, Label, Layout, ref, ScrollView, Sprite, ToggleGroup, Widget } from '#engine';
import { Backdrop, CurrencyPill, colors, FullWindow, HeroCard, ScrollList, SideTab, Text, TopTab } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { shownHeroes } from '#src/windows/welcome/heroes.ts';
import { Notice } from '#src/windows/welcome/notice.ts';
import { Showcase } from '#src/windows/welcome/showcase.ts';
import NoticeLine from '../prefabs/welcome/notice.tsx';

/** By the number of the force; the old ones have no tab of their own. */
const FORCES = [words_ch.all, words_ch.forcename_1, words_ch.forcename_2, words_ch.forcename_3, words_ch.forcename_4];

/** All heroes of the game, with those that the player has. */
export default () => {
  const showcase = ref(Showcase);
  const notice = ref(Notice);
  const list = ref(ScrollView);
  const count = ref(Label);
  const empty = ref(Label);
  const announce = (name: string) => call(notice, 'announce', name);
  const heroes = shownHeroes();
  // One ref per hero, in the same order: cards[i] is bound below to the card of heroes[i].
  // Showcase gets both lists, so sorting or filtering just one of them would pair heroes with the
  // wrong cards.
  const cards = heroes.map(() => ref(Button));

  // !i is true for index 0 alone, so the first tab starts chosen. onTab receives the label itself:
  // a changed word here also changes what Showcase is told.
  const tabs = ['神灵', '皮肤', '构筑牌', '收藏册'].map((label, i) => (
    <SideTab label={label} isOn={!i} onToggle={call(showcase, 'onTab', label)} />
  ));
  // The force tabs pass their index in FORCES as a string, '0' for all heroes, so the order of
  // that table matters.
  return (
    <node>
      <Backdrop picture="popup/bg/bg" dim={0.35} />
      <FullWindow name="window" title="神灵图鉴" onBack={call(showcase, 'onBack')} tabs={tabs}>
        <Showcase ref={showcase} heroes={heroes} cards={cards} list={list} count={count} empty={empty} />
        <node name="forces" height={40}>
          <Widget left={50} top={38} />
          <Layout kind="row" spacing={12} fit="width" />
          <ToggleGroup />
          {FORCES.map((label, force) => (
            <TopTab label={label} isOn={!force} onToggle={call(showcase, 'onForce', String(force))} />
          ))}
        </node>
        <node name="count" anchorX={1}>
          <Widget right={50} top={58} />
          <Text ref={count} anchorX={1} size={19} color={colors.quiet} />
        </node>
        <Text ref={empty} size={22} color={colors.quiet} />
        <ScrollList ref={list} name="heroes" layout={<Layout kind="grid" spacing={14} rowSpacing={24} fit="height" />}>
          <Widget left={50} right={26} top={104} bottom={34} />
          {heroes.map((hero, i) => (
            <HeroCard ref={cards[i]} hero={hero} onClick={announce(`${hero.title}的详情`)}>
              {!hero.isOwned && (
                <node width={191} height={266}>
                  <Sprite picture={asset('picture', 'kit/veil')} />
                  <Text y={30} text="未拥有" size={22} color={colors.soft} outline={2} />
                </node>
              )}
            </HeroCard>
          ))}
        </ScrollList>
      </FullWindow>
      <node name="currencies" height={74}>
        <Widget right={78} top={0} />
        <Layout kind="row" spacing={16} align="center" fit="width" />
        <CurrencyPill icon="base/baseui/currency_2" amount="128,400" onClick={announce('兑换金币')} />
        <CurrencyPill icon="base/baseui/currency_1" amount="2,680" onClick={announce('充值')} />
      </node>
      <NoticeLine ref={notice} />
    </node>
  );
};
