/*
 * Tests the hero's attribute panel in a bare scene, with a signed-in player and the real prefab.
 * Heroes gained or refined arrive as server messages through `receive`, and a design arrives by
 * filling the workshop's list. The checks then read texts, row colours and bar widths from the
 * nodes. The panel doesn't listen for new heroes or designs, so a test has to switch tabs or call
 * `updateView` or `refresh` before it looks again.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { enter, pass, receive, signIn, tap } from '#src/testing.ts';
import { HeroAttributeViewCtrl } from '#src/windows/collection/heroAttributeViewCtrl.ts';
import { layer, textsOf, useBareScene } from '../testing.tsx';
import { ViewUtil } from '../view/viewUtil.ts';
import { heroAttributeComp } from './heroAttributeComp.ts';

/** Strength 3, intellect 4 (his main attribute), speed 2. */
const ZEUS = 1;
/**
 * The same value as the colour of `MAIN` in `attributeView.ts`; the two must change together.
 */
const GREEN = 0x31f797;

useBareScene();
beforeEach(() => {
  signIn();
  enter('bare');
  layer('content').setSize(1600, 900);
});

/**
 * `fields` are assigned in the order in which they are written, so `designId` has to stand before
 * `heroId`, whose setter builds the tabs and texts from it. The 0.2 seconds outlast the 0.1 that a
 * bar takes to fill.
 */
function newPanel(fields: Partial<heroAttributeComp> = {}) {
  const node = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/heroAttributeView')!;
  layer('content').addChild(node);
  const panel = Object.assign(node.component(heroAttributeComp)!, fields);
  pass(0.2);
  return panel;
}
const valuesOf = (panel: heroAttributeComp) =>
  [panel.strengthInfoLabel, panel.intellectInfoLabel, panel.speedInfoLabel].map(({ text }) =>
    text.replace(/<.*?>/g, ''),
  );
const mainRowsOf = (panel: heroAttributeComp) =>
  [panel.attributeViewSte, panel.attributeViewInt, panel.attributeViewSpeed].map(
    (row) => row.attributeLabel.color === GREEN,
  );
/**
 * Taken from the tables and the player's heroes, so no fixed id has to stay unowned. It throws if
 * the player has every hero that the book shows.
 */
const missingHero = () =>
  HeroDataMgr.heroCards.find(({ Id, HideInBook }) => !HideInBook && !UserDataMgr.heroData.getHeroById(Id))!.Id;

test('refined attributes count in the adventure only', () => {
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id: ZEUS, strength: 6, intellect: 5, speed: 4 }] });
  const panel = newPanel({ heroId: ZEUS });
  const max = HeroDataMgr.getHeroStengthMax(ZEUS);
  expect(valuesOf(panel)).toEqual(['3', '4', '2']);
  expect(mainRowsOf(panel)).toEqual([false, true, false]);
  expect(panel.notOwnNode.active).toBe(false);

  tap('冒险模式');
  // The rows are filled in even while the refining view hides them, so their text and bar can
  // still be checked here.
  expect(valuesOf(panel)[0]).toBe(`6/${max}`);
  expect(panel.strengthProgress.width).toBeCloseTo((panel.progressWidth * 6) / max);
  expect([panel.attriInfoNode.active, panel.refineView.heroId]).toEqual([false, ZEUS]);
  tap('匹配模式');
  expect([panel.attriInfoNode.active, panel.refineView.node.active]).toEqual([true, false]);
});

test('a holder keeps its first hero, and marks him as missing until he is gained', () => {
  const hero_id = missingHero();
  const holder = layer('content').addComponent(HeroAttributeViewCtrl);
  holder.init(hero_id);
  holder.hide();
  holder.init(ZEUS);
  const [panel, ...more] = holder.node.componentsBelow(heroAttributeComp);
  // The second `init` only refreshes the panel that exists; it neither adds another nor passes
  // Zeus on.
  expect(more).toEqual([]);
  expect(textsOf(panel.nameLayout)).toEqual([HeroDataMgr.getHeroCard(hero_id)?.Name]);
  expect(panel.notOwnNode.activeInTree).toBe(true);
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id }] });
  holder.updateView();
  expect(panel.notOwnNode.active).toBe(false);
});

test('the creation of a role shows one hero after the other, without tabs and without the mark', () => {
  const panel = newPanel();
  panel.showCreateRoleAttirbuteComp(ZEUS);
  const heroId = missingHero();
  panel.showCreateRoleAttirbuteComp(heroId);
  pass(0.2);
  // The blocks of the first hero must be gone: the count is that of the second hero's spells
  // alone.
  expect(panel.spellContainer.children).toHaveLength(HeroDataMgr.getHeroCard(heroId)!.SpellIds!.length);
  expect([textsOf(panel.tabGruop.node), panel.notOwnNode.active]).toEqual([[], false]);
  // The layer is 1600 wide, so its right edge is at 800; a right margin of 744 puts the node's
  // edge at 56.
  const { x, width } = panel.rightNode.worldBox();
  expect([x + width, panel.rightNode.y]).toEqual([800 - 744, 100]);
});

test('a design has its own numbers and spells, one tab, and may have a second main attribute', () => {
  const main_stats = gameconf.HeroStatType.HSTSpeed;
  const hero_base_data = { atk: 9, hp: 11, strength: 1, intellect: 2, speed: 99, main_stats };
  const spell_ids = [HeroDataMgr.getHeroCard(2)!.SpellIds![0]];
  const panel = newPanel({ designId: 7, heroId: ZEUS });
  // The design isn't in the list yet: its stats count as 0, and the name and spells aren't filled
  // in.
  expect([valuesOf(panel), textsOf(panel.nameLayout)]).toEqual([['0', '0', '0'], []]);

  WorkShopDataMgr.instance.heroVoteList = [
    gamedef.WorkshopHeroInfo.create({ design_id: 7, hero_base_data, spell_ids }),
  ];
  panel.refresh();
  pass(0.2);
  expect(textsOf(panel.node)).toEqual(expect.arrayContaining(['宙斯', '攻击：9', '血量：11', '主动技能 怒海狂涛']));
  expect([valuesOf(panel), mainRowsOf(panel)]).toEqual([
    ['1', '2', '99'],
    [false, true, true],
  ]);
  // A speed of 99 is above the hero's maximum, so the ratio is cut to 1 and the bar is just full.
  expect(panel.speedProgress.width).toBe(panel.progressWidth);
  expect([textsOf(panel.tabGruop.node), panel.rareIcon.active]).toEqual([['匹配模式'], false]);
});
