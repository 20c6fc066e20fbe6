/*
 * Shows tooltips and menus by name in a bare scene and compares what a player would see of them.
 * Two broad tests run over a table of sample values: one looks for traces of the value shown
 * before, the other for late changes of size and texts that stick out. The rest pin down the
 * wording, signs and digits of single tooltips.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host, type Node } from '#engine';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, NOW, pass, signIn } from '#src/testing.ts';
import { artOf, sightOf, textsOf, useBareScene } from '#src/ui/testing.tsx';
import { buff, card } from '../../../dev/sampleTips.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { BuildCardComp } from '../cards/buildCardComp.ts';
import { HeroItemComp } from '../heroes/heroItemComp.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { TipView } from '../window/tipView.ts';
import { CardTips } from './cardTips.ts';
import { SpellDesc } from './spellDesc.ts';

useBareScene();
beforeEach(() => {
  signIn('normal');
  enter('bare');
});

/**
 * Asks for the base class TipView, so one helper serves tooltips of different classes by name
 * alone.
 */
const show = (name: string, value: unknown) => TipsMgr.showTip(TipView, name, value) as Node;
function settled(name: string, value: unknown): Node {
  const tip = show(name, value);
  // Gives art that is still loading, and running fades, time to finish before the look is taken.
  pass(0.6);
  return tip;
}

/**
 * The given stats are spread last and win over the created hero's: role(7, [200008], { Strength:
 * 12 }) keeps his other numbers.
 */
const role = (heroId: number, spellIds: number[], stats = {}) => ({
  role: { heroData: { ...HeroDataMgr.createHeroItem(heroId), ...stats }, spellIds },
});
const item = (item_id: number, expire_time = 0) => ({ item_id, count: 2, expire_time });
const seat = (userid: number, isLock = false) => ({ userid, seat: 2, isLock });
const descOf = (spellId: number) => SpellDataMgr.getSpellPromptData(spellId)?.Desc;
const caption = (text: string) => `<color=#38ffef>${text}：</color>`;

/**
 * getTime counts milliseconds and the expiry seconds, hence the division; 30 * 86400 adds thirty
 * days.
 */
const NEXT_MONTH = NOW.getTime() / 1000 + 30 * 86400;
const [ATTRIBUTE_SPELL, HIDDEN_SPELL, SPIRIT_SPELL] = [200100, 420001, 310010];
/** An active VIP 10, one whose title is an effect, a plain stranger, and a friend. */
const PLAYERS = [scriptedId(9), scriptedId(22), scriptedId(7), scriptedId(0)];

/**
 * Functions rather than plain lists, because the values need the signed-in player and the tables.
 * The tests call them in their bodies, after beforeEach, while the names are read when the tests
 * are collected.
 */
const values: Record<string, () => unknown[]> = {
  CommonTips: () => ['短', '很长'.repeat(30)],
  BuffTips: () => [buff(18, { mark: 1 }), buff(2, { wait_turn: 1 }), buff(25)],
  CardTips: () => [
    card(10, { suit: 3, num: 10 }),
    card(12),
    card(28),
    SpellMaps.createSpell(ATTRIBUTE_SPELL),
    CardDataMgr.GetCardTmplData(136),
  ],
  HeroTips: () => [{ heroId: 1 }, role(7, [200008], { Strength: 12 }), role(0, [])],
  ItemNativeTips: () => [item(800102, NEXT_MONTH), item(300001), item(GameCore.goldID)],
  ItemTips: () => [item(800102, NEXT_MONTH), item(10017)],
  ItemPreviewTips: () => [300001, 200001, 400101, 900004, '800008', 90007, 10101201, 10017],
  SpiritTips: () => [
    { spiritId: 3, spellIds: [SPIRIT_SPELL] },
    { spiritId: 8, spellIds: [] },
  ],
  SpiritBookTips: () => [
    { spiritId: 1, configSpellId: [111001, 125001] },
    { spiritId: 8, configSpellId: [114001] },
  ],
  userSimpleInfoView: () => [GameCore.myUserData?.userId, ...PLAYERS],
  mouseView: () => [scriptedId(0), scriptedId(50)],
  tableMenuView: () => [seat(0), seat(0, true), seat(scriptedId(0))],
};

// Compares every ordered pair of values, a value with itself included. The three values of
// HeroTips give nine pairs, and each runs twice, which makes 18 comparisons.
test.each(Object.keys(values))('%s shows nothing of what it showed before', (name) => {
  host.profile = 'phone';
  const all = values[name]();
  for (const value of all) {
    // A fresh scene for the reference look. It isn't entered again in the loops below, so there a
    // value follows others, as it does in play.
    enter('bare');
    const alone = sightOf(settled(name, value));
    for (const before of all) {
      // Once with the former one at rest, once while its art is still on the way.
      for (const showBefore of [settled, show]) {
        showBefore(name, before);
        expect(sightOf(settled(name, value))).toEqual(alone);
      }
    }
  }
});

// A tooltip is placed by its size, so art that arrives later must not change that size.
test.each(Object.keys(values))('%s has its final size at once, and all its texts lie inside', (name) => {
  host.profile = 'phone';
  for (const value of values[name]()) {
    const tip = show(name, value);
    // Taken before any time passes, and compared with the box after 0.6 seconds.
    const frame = tip.worldBox();
    pass(0.6);
    expect(tip.worldBox()).toEqual(frame);
    const isOutside = ({ x, y, width, height }: typeof frame) =>
      x < frame.x || y < frame.y || x + width > frame.x + frame.width || y + height > frame.y + frame.height;
    // Only boxes with a text count; pictures may jut out of the frame.
    expect(sightOf(tip).looks.filter(({ text, box }) => text && isOutside(box))).toEqual([]);
  }
});

// The pattern of the fourth row wants a 6 on a single line without an opening brace, so a
// placeholder left unfilled would fail. The last row wants a blank line before the remaining
// rounds.
test.each([
  [buff(1, { wait_turn: 1 }), ['断势', '控制', '下回合【无法连击】']],
  [buff(1, { wait_turn: 3 }), ['断势', '控制', '3回合后【无法连击】']],
  [buff(2, { wait_turn: 1, mark: 1 }), ['石化', '控制', `${caption('剩余回合')}2`]],
  [buff(51, { mark: 2 }), ['末日战吼', '强化', expect.stringMatching(/^[^{\n]*6[^\n]*$/)]],
  [buff(25, { mark: 1 }), ['原始力量', expect.stringMatching(/.\n\n<color=#38ffef>剩余回合/)]],
])('the buff %o reads %j', (value, texts) => {
  expect(textsOf(show('BuffTips', value))).toEqual(texts);
});

test('a card shows the signs, the conditions and the type of its kind', () => {
  const needs = `${caption('条件')}力量3 速度3 \n`;
  // Each case gives the value, the signs and the texts. Suit 2 with number 12 is drawn as r12,
  // suit 4 with number 1 as b1, and a card without a suit has no sign. Card 12 reads differently
  // as a card and as a row of the table: the last text tells them apart.
  const cases: [unknown, string[], unknown[]][] = [
    [card(12, { suit: 2, num: 12 }), ['suit_2', 'r12'], ['增盈', card(12).descTmpl, '公共牌']],
    [card(12, { suit: 4, num: 1 }), ['suit_4', 'b1'], ['增盈', card(12).descTmpl, '公共牌']],
    [card(12), [], ['增盈', card(12).descTmpl, '公共牌']],
    [card(88), ['cardtype_8'], ['混沌之力-速度', needs + caption('效果') + card(88).descTmpl, '技能']],
    [card(136), ['cardtype_5'], ['新手剑', caption('效果') + card(136).descTmpl, '武器']],
    [CardDataMgr.GetCardTmplData(12), [], ['增盈', card(12).descTmpl, '效果牌']],
  ];
  for (const [value, signs, texts] of cases) {
    const tip = show('CardTips', value);
    // The first picture is left out, since it is none of the signs.
    expect([artOf(tip).slice(1), textsOf(tip)]).toEqual([signs.map((sign) => `tips/cardtips/${sign}`), texts]);
  }
});

test.each([
  [2, '(第三轮开始激活)', GameStyles.text_red],
  [3, '(已激活)', GameStyles.text_green],
])('in round %i the spell of an attribute reads %s', (round, text, color) => {
  // This first show only serves to get hold of the component; the texts checked are those of the
  // second one, after the round is set.
  const tips = show('CardTips', card(12)).component(CardTips) as CardTips;
  tips.specifyGameRound = round;
  tips.show(SpellMaps.createSpell(ATTRIBUTE_SPELL));
  expect(textsOf(tips.node).slice(1)).toEqual([text, descOf(ATTRIBUTE_SPELL), '被动技能']);
  expect(tips.spellStatuLabel.color).toBe(color);
});

// The two spells drop out at different places: HeroTips filters the spirit's, and describeSpells
// the one that its row hides.
test("a role has its own numbers, and no line for a spirit's or a hidden spell", () => {
  const tip = settled(
    'HeroTips',
    role(7, [SPIRIT_SPELL, 200008, HIDDEN_SPELL], { Strength: 12, Speed: 3, Intellect: 4 }),
  );
  const name = SpellDataMgr.getSpellData(200008)?.Name;
  expect(textsOf(tip)).toEqual(['托尔', `<color=#E0BF84>${name}：</color>${descOf(200008)}`]);
  // Keeps the digit pictures and drops other art, for which match gives null. Strength 12 yields
  // g_1 and g_2, speed 3 yields w_3 and intellect 4 yields w_4.
  const digits = artOf(tip).flatMap((path) => path.match(/\b[gw]_\d$/) ?? []);
  expect(digits).toEqual(['g_1', 'g_2', 'w_3', 'w_4']);
});

test('only a super-rare hero glows, and an unknown one changes nothing', () => {
  const glows = (heroId: number) => artOf(settled('HeroTips', { heroId })).some((path) => path.includes('superrace'));
  // The order matters. Hero 999 has no card, so show returns early and the glow of hero 1 stays;
  // hero 2 then has to remove it.
  expect([1, 999, 2].map(glows)).toEqual([true, true, false]);
});

test('in the book a share of 0.07 reads 7%, and a missing value leaves no trace', () => {
  // Only the step is replaced; the template of the text still comes from the table. LevelReq 25
  // ends up as the level in brackets.
  const step = { SpellId: 114002, Name: '', LevelReq: 25, SpellType: 1, param: ['0.07', 'null'] };
  vi.spyOn(HeroSpiritDataMgr, 'getSpiritSpellData').mockReturnValue(step);
  const [name, skills] = textsOf(show('SpiritBookTips', { spiritId: 8, configSpellId: [step.SpellId] }));
  // The markup is stripped, so that the comparison is about the words alone.
  expect([name, skills.replace(/<.*?>/g, '')]).toEqual([
    '罗宾汉',
    '顺手捎带：远征归来，有7%的几率多带回块聚灵碎片(中)（25级）',
  ]);
});

test('a preview holds the view of a hero or a card, else a picture or an effect with its name', () => {
  // The id is a text here, as a link would give it.
  expect(show('ItemPreviewTips', '300002').componentBelow(HeroItemComp)?.heroId).toBe(2);
  expect(show('ItemPreviewTips', 200001).componentBelow(BuildCardComp)?.cardId).toBe(1001);
  const cases = [
    [900004, '雅典娜头像', 'avatar/4'],
    [90008, '永恒神皇', 'vip_title/90008'],
    [10101201, expect.stringContaining('名片'), 'vip_namecard_2'],
  ];
  for (const [id, name, art] of cases) {
    const tip = settled('ItemPreviewTips', id);
    // The string is read as a regular expression, so the added $ ties the name to the end of the
    // path. The art looked at is the last in the order of the tree.
    expect([textsOf(tip)[0], artOf(tip).at(-1)]).toEqual([name, expect.stringMatching(`${art}$`)]);
  }
});

test.each(['spelldesc', 'spellRichTextDesc'])('%s knows the height of its text at once', (name) => {
  const line = ViewUtil.createPrefabNode(`prefabs/tips/${name}`)?.component(SpellDesc) as SpellDesc;
  const spell = SpellMaps.createSpell(200006);
  line.spell = spell;
  expect(textsOf(line.node)).toEqual([`${spell.spellName}：`, spell.desc]);
  // Read without letting time pass: whoever stacks such lines needs the height right after setting
  // the spell.
  expect(line.textHeight).toBeGreaterThan(60);
});
