/*
 * Checks the spirit cards, heads, skill rows and the skill note by building them in a signed-in
 * game and comparing the texts and pictures that they show. Before each test the player gets two
 * spirits, an idle one and one on a quest, and tests change them by sending another notice through
 * `own`. Texts lose their markup in `plain` and picture paths are cut to short names in `marksOf`,
 * which keeps the expected values readable.
 */
import { beforeEach, expect, test } from 'vitest';
import { instantiate, type Node, stage } from '#engine';
import { SpiritSkillNote } from '#kit';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { mouse, nodeNamed, pass, receive, signIn, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { ViewUtil } from '../view/viewUtil.ts';
import { HeroSpiritHeadItem } from './heroSpiritHeadItem.ts';
import { HeroSpiritItem } from './heroSpiritItem.ts';
import { HeroSpiritSkillsItem } from './heroSpiritSkillsItem.ts';
import { HeroSpiritSpellView } from './heroSpiritSpellView.ts';

useGame();

/**
 * Ids of the two owned spirits; the next line has ids of kinds, as in `hero_spirit_id`.
 */
const [IDLE, AWAY] = [91, 92];
const [ARTHUR, MULAN, SPARTACUS] = [1, 2, 7];
const { HERO_SPIRIT_STATUS_QUEST: QUEST, HERO_SPIRIT_STATUS_GUARD_TREASURY: GUARD } = gamedef.HeroSpiritStatus;

/**
 * A record with an id that the player already has changes that spirit, which later tests use to
 * give it another status, kind or level.
 */
const own = (...spirits: Partial<gamedef.HeroSpirit>[]) => receive('CNotifyHeroSpiritUpdate', { spirits });
beforeEach(() => {
  signIn();
  own(
    { id: IDLE, hero_spirit_id: SPARTACUS, level: 24 },
    { id: AWAY, hero_spirit_id: ARTHUR, level: 3, status: QUEST },
  );
});

/**
 * The arrow is a picture within the text, so it becomes "→" before the other tags go; in the
 * opposite order it would vanish with them.
 */
const plain = (text: string) => text.replace(/<img[^>]*jiantou[^>]*>/g, '→').replace(/<[^>]*>/g, '');

function shown(node: Node | undefined): Node {
  stage.scene!.root.addChild(node!);
  return node!;
}
/**
 * `Object.assign` runs the setters in the order of the fields, so `spiritId` has to stand before
 * `isOwn` in the cases below.
 */
const card = (fields: Partial<HeroSpiritItem>) =>
  Object.assign(shown(ViewUtil.createHeroSpiritItem()).component(HeroSpiritItem)!, fields);
/**
 * Keeps what follows the matched part: `adventure/herospirit/not_own` becomes `not_own`. Paths
 * without such a part, like those of the rarity signs, are left out. The folder
 * `resruntime/herospirit/` is taken off first, or the spirits' own art would count as marks.
 */
const marksOf = (node: Node) =>
  artOf(node).flatMap(
    (path) => /(?:herospirit\/|icon_|kit\/)(.*)/.exec(path.replace('resruntime/herospirit/', ''))?.[1] ?? [],
  );

// Each case has the fields in the order they are set, then the texts, then the marks. The number
// in `spirit_statu_1` is the status itself. Kind 99 has no row, so its setter returns before it
// writes a name.
test.each<[string, Partial<HeroSpiritItem>, string[], string[]]>([
  ['an idle spirit', { spiritId: IDLE, heroId: SPARTACUS, isOwn: true }, ['斯巴达克', 'Lv:24'], []],
  ['a busy one', { spiritId: AWAY, heroId: ARTHUR, isOwn: true }, ['亚瑟', 'Lv:3'], ['veil', 'spirit_statu_1']],
  ['a mere kind', { spiritId: 0, heroId: MULAN, isOwn: false }, ['花木兰'], ['veil', 'not_own']],
  ['a kind by itself', { heroId: MULAN }, ['花木兰'], []],
  ['an unknown kind', { heroId: 99 }, [], []],
])('the card of %s', (_, fields, texts, marks) => {
  const view = card(fields);
  expect([textsOf(view.node), marksOf(view.node)]).toEqual([texts, marks]);
});

test('a card tells its skills, that it is new, and what its spirit became', () => {
  const view = card({ spiritId: IDLE, heroId: SPARTACUS, enableTips: true });
  mouse.move(view.node);
  pass(0.5);
  // The skills must come in this order; the `s` lets the dots run over line breaks.
  expect(plain(textsOf(nodeNamed('SpiritBookTips')).join())).toMatch(/识途老马.*5%（1级）.*点石成金.*薪火相传/s);

  view.setWarningType(WarningIconType.New, true);
  view.converItem = [{ Id: 10044, Count: 4 }];
  // The veil comes from `converItem` here, as an idle spirit has none. The last text is the item's
  // count.
  expect([marksOf(view.node), textsOf(view.node).at(-1)]).toEqual([['veil', 'new'], '4']);
});

test('a head follows its spirit, and can be emptied', () => {
  const head = shown(ViewUtil.createPrefabNode('adventure/prefabs/herospirit/heroSpiritHead')).component(
    HeroSpiritHeadItem,
  )!;
  const tints = () => [head.head.sprite.tint, head.qualityIcon.tint];
  head.spiritId = IDLE;
  expect([tints(), marksOf(head.node)]).toEqual([[0xffffff, 0xffffff], []]);
  head.selected = true;
  // Dark although the spirit is idle: a chosen one can't be taken again.
  expect([tints(), marksOf(head.node)]).toEqual([[0x646464, 0x646464], ['bg_duigou']]);
  head.selected = false;
  head.spiritId = AWAY;
  expect([tints(), marksOf(head.node)]).toEqual([[0x646464, 0x646464], ['spirit_statu_1']]);
  own({ id: AWAY, hero_spirit_id: ARTHUR, status: GUARD });
  // The same id once more, as only the setter reads the new status.
  head.spiritId = AWAY;
  expect(marksOf(head.node)).toEqual(['spirit_statu_2']);
  head.spiritId = 0;
  pass(0.2);
  expect(artOf(head.node)).toEqual([]);
});

// ---- skills ----

test('a skill says what it does, and from which level on if it is locked', () => {
  const row = shown(ViewUtil.createHeroSpiritSkillItem()).component(HeroSpiritSkillsItem)!;
  // `spellConfigId` comes last because its setter draws the row from the other two.
  Object.assign(row, { isLock: true, isPreview: true, spellConfigId: 106001 });
  expect(textsOf(row.node).map(plain)).toEqual(['幽影之手', '(25级解锁)', expect.stringContaining('弃置')]);
  Object.assign(row, { isLock: false, spellConfigId: 111002 });
  // Without the lock the condition is empty, so `textsOf` skips it, and the level moves into the
  // title.
  expect(textsOf(row.node).map(plain)).toEqual(['日行千里25级', '参加的远征用时缩短10%']);
  expect([row.preview.active, row.node.height]).toEqual([true, row.lbSkillDesc.node.height + 43]);
});

test('a note lists the steps of a skill, and what a rise in level has brought', () => {
  const note = shown(instantiate(SpiritSkillNote({}))).component(HeroSpiritSpellView)!;
  const rows = () => note.ctrl.items.map((row) => textsOf(row).map(plain));
  note.previewData(111001, 1, ARTHUR);
  // Five rows are more than the four that fit, so the list gets its fixed height.
  expect([rows().length, rows()[0][0], note.ctrl.node.height]).toEqual([5, '日行千里（100级）', 516]);

  // He rises from level 1 to 24, which begins nothing; then to 50, over two steps of the first skill.
  const before = [113001, 121001, 103001, 104001];
  // Only the old level is passed; the new one, 24, is read from the player's data.
  note.upgradeSpellView(IDLE, before, 1);
  expect([rows(), note.node.active]).toEqual([[], false]);
  // The kind changes as well, since a skill's steps are looked up by kind.
  own({ id: IDLE, hero_spirit_id: 5, level: 50 });
  note.upgradeSpellView(IDLE, [111001, 105001, 106001], 24);
  expect(rows()).toEqual([
    ['日行千里(1→50级)', '参加的远征用时缩短5% → 15%'],
    ['愈合祷言(1→25级)', '每局限1次，神灵恢复2 → 3点生命值'],
    ['幽影之手(25→50级)', '每局限1次，弃置 → 获得一名其他目标的1张装备或公共牌'],
  ]);
  // Three rows fit without scrolling, so the list is as high as its content.
  expect([note.node.active, note.ctrl.node.height]).toEqual([true, note.ctrl.viewHeight]);
  // A skill that has only begun shows its first step alone.
  own({ id: IDLE, hero_spirit_id: 5, level: 25 });
  // The step is the same before and after, but it begins at 25, above the old level 24, so it is
  // listed, with no arrow in its title.
  note.upgradeSpellView(IDLE, [106001], 24);
  expect(rows().map(([title]) => title)).toEqual(['幽影之手25级']);
  expect(UserDataMgr.spiritData.getSpiritById(IDLE)?.level).toBe(25);
});
