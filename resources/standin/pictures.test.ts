/*
 * Asks standIn for pictures by path and compares the size, the captions or the painted ink of the
 * answers with what is written here. The tables are loaded once before the tests, since names,
 * icons and the paths of rows are looked up in them. The first tests go through chosen paths,
 * while others run over the examples of every family and over every row, so they grow with the
 * tables. Checks over many paths collect what is wrong in a list and expect it to be empty, so
 * that one run names every failure and not just the first.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { type Picture, textWidth } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { loadTables } from '#src/data/config/managers.ts';
import { serveResources } from '#src/resources.ts';
import { examplesOf } from './families.ts';
import { pictures, standIn } from './index.ts';
import { picturesOfRows } from './rows.ts';
import { buffOf, cardOf, goodOf, heroOf, itemOf, spellIcon, spiritOf } from './subjects.ts';

// Runs after the rows of test.each have been collected but before the first test. Whatever a row
// needs from the tables must therefore wait inside a function.
beforeAll(() => {
  // Serving is set up before the tables are asked for. The result of loadTables is returned so
  // that vitest waits for it if it is a promise; without the return, tests could start with tables
  // still empty.
  serveResources();
  return loadTables();
});

/**
 * Paths with this prefix and paths without it are two separate trees. The same tail can be known
 * in one and unknown in the other: base/baseui/btn_01 is 202x66, but with the prefix it is
 * expected to have no picture.
 */
const R = 'resruntime';
/** One of each family, mostly at the ends of its range, by the size that the screens reckon with. */
const SIZES: { readonly [size: string]: string } = {
  '2000x900': `${R}/hero_fullscreen/801 ${R}/herospirit_full/10 ${R}/guide/bg ${R}/wsqz/land_bg_4 ${R}/wsqz/landmap_bg_1
    ${R}/wsqz/map_bg ${R}/popup/bg_mail ${R}/popup/bg_ladderMath ${R}/popup/bg_mvp ${R}/popup/bg_treasury ${R}/popup/bg_rank
    ${R}/popup/gameresult_bg popup/bg/bg`,
  '800x60': `${R}/popup/skin_mask`,
  '154x210': `${R}/card/1 base/card/card_0_2 popup/buildwin/common_hero popup/buildwin/deck_card_bg base/card/duel_3
    base/card/cardui_mask_8`,
  '385x525': `${R}/card_big/78`,
  '191x266': `${R}/hero/100001 ${R}/hero/0 battle/hero/bg_anzhi battle/hero/role_mask_1 battle/select2v2/mask`,
  '402x560': `${R}/hero_big/14 ${R}/herospirit_big/1 ${R}/guide/avatar_big/6 ${R}/battlepass/bigest_reward`,
  '700x880': `${R}/hero_transparent/46`,
  '216x338': `${R}/herospirit/10 adventure/spiritborder_4`,
  '120x120': `${R}/hero_skin/102 ${R}/boss/head/10002 ${R}/mvp/5 ${R}/guild/emblem_5 guild/emblem_1`,
  '100x100': `${R}/hero_head/26 ${R}/herospirit_head/3 ${R}/guide/force_5 base/baseui/black_bg`,
  '92x92': `${R}/avatar/0 ${R}/avatar/24`,
  '116x116': `${R}/avatar/100077 ${R}/avatar/901002`,
  '600x110': `${R}/boss/boss_10000`,
  '200x275': `${R}/gameborder/800005`,
  '422x147': `${R}/title/90005`,
  '148x51': 'base/title/1 base/userinfo/bg_zanwupaiwei base/userinfo/rank_0',
  '954x478': `${R}/userTips/1 ${R}/popup/bg_userinfo_card`,
  '90x60': `${R}/chatbubble/0 ${R}/chatbubble/1 ${R}/chatbubble/800012`,
  '96x96': `${R}/item/100088 ${R}/emoji/3`,
  '200x200': `${R}/banneritem/2 ${R}/wsqz/eventReward/4 ${R}/shop/seckill/9 ${R}/laddericon/ladder_0 ${R}/laddericon/ladder_6`,
  '64x64': `${R}/vip/viplv/V0 ${R}/vip/viplv/V12 base/rank/rank_3`,
  '240x70': `${R}/vip/viplv2/V12 base/newget/icon_newget battle/zszb/f_100 battle/zszb/f_text_1 battle/zszb/f_label_4`,
  '240x240': `${R}/arena_cup/0 ${R}/arena_cup/12`,
  '420x110': `${R}/winforce/4 ${R}/zszb/zszb_100 ${R}/gameresult/title_3 ${R}/wsqz/land_name_4 ${R}/popup/recruit/title_3
    ${R}/battlepass/bg_huodong_biaoti battle/ui/battle_start battle/ui/battle_5 battle/ui/combo_prompt_2_0
    battle/ui/duel_result_3 battle/ui/pk_4 popup/match/bg_tishiyu_03`,
  '410x516': `${R}/mode/mode_13`,
  '420x90': `${R}/prompt/ban_1_m ${R}/prompt/select_8_e`,
  '960x540': `${R}/prompt/prompt_battleboss ${R}/popup/playInstructions/bg_bossStudy1 ${R}/popup/playInstructions/mode_zszb0
    ${R}/popup/treasury_intro ${R}/workshop/workshop_help`,
  '900x120': `${R}/workshop/workshop_tab_3`,
  '160x190': `${R}/guide/avatar/23`,
  '420x120': `${R}/guide/hero_intro_atk`,
  '640x280': `${R}/announce/summer`,
  '420x150': `${R}/lobby/banner_7`,
  '620x64': `${R}/lobby/marqueeSystem`,
  '300x380': `${R}/hero_skinbook/skinbook_3`,
  '230x330': `${R}/hero_skinbook/skinbg_7 ${R}/hero_skinbook/skin_102`,
  '360x420': `${R}/battlepass/bg_advance_164`,
  '200x260': `${R}/guild/flag_5 guild/flag_1`,
  '435x766': `${R}/wsqz/land_1`,
  '260x200': `${R}/wsqz/landMap/map_bg_16 ${R}/wsqz/landMap/map_border_1 ${R}/wsqz/landMap/map_hover_2`,
  '2048x2048': `${R}/wsqz/mapZone/zone_1_2`,
  '220x300': `${R}/wsqz/shopitem_bg popup/shop/bg_zz_db`,
  '900x560': `${R}/battlepass/bg_advance_reward ${R}/popup/bg_zsl ${R}/popup/activity/passcard
    popup/match/matchready_bg adventure/wsqz/bg_guanka_diban_boss popup/illustratedbook/mainwin/bg_zhezhao_da`,
  '24x24': `${R}/animate/UI/matchReady/readyNode/slider_handle battle/equip/quality_5 lobby/ui/suit_4 lobby/ui/b13 lobby/ui/r0`,
  '202x66': `base/baseui/btn_01 base/baseui/btn_07 battle/selectbest2v2/btn_qd battle/operate/end_btn_0 popup/arena/bg_jiangli_02`,
  '120x44': `base/baseui/btn_anniu_xiao base/card/judge_2 base/card/result_3 base/card/icon_notown base/rank/status_2
    base/userinfo/gameresult_run battle/hero/selected_hero battle/select2v2/recommendFriend battle/selectbest2v2/bg_ts_hytj
    battle/operate/bg_mingzhi_02 battle/zszb/revenge_4 popup/shop/bg_sold adventure/herospirit/quest_rate_4
    adventure/herospirit/spirit_statu_3 adventure/herospirit/not_own adventure/wsqz/bg_wancheng`,
  '300x60': `base/baseui/di_blue battle/operate/btn_select_touch ${R}/battle/combo_prompt_bg
    popup/chat/msgType_2PC adventure/wsqz/monster_title_bg_102`,
  '20x20': 'base/baseui/icon_warning',
  '14x14': 'base/baseui/pageindex battle/operate/icon_usecount_bg',
  '48x24': 'base/baseui/icon_new base/item/icon_new',
  '60x26': 'base/baseui/bg_gl base/baseui/bg_stjl adventure/herospirit/bg_wanmeiyuanzheng',
  '48x48': `base/baseui/currency_2 base/baseui/gender_1 base/baseui/land_spell_4 base/baseui/force_5 battle/hero/force_1
    battle/hero/filter_force_4 battle/hero/filter_force_dis_4 base/card/bg_tishi base/userinfo/f_100 base/userinfo/icon_enemy
    base/userinfo/btn_pause battle/hero/playerstate_0 battle/hero/playerstate_6 battle/hero/hero_figure_0
    battle/hero/bg_zhenying_02 ${R}/battle/combo_icon popup/table/lock popup/chat/channel_6 guild/icon_3 guild/icon_leader/icon_1
    adventure/wsqz/monster_icon_100 adventure/wsqz/bg_xuanzeditu_tu_02 guidescene/createrole/2`,
  '101x101': 'base/baseui/bg_reward base/baseui/bg_reward2',
  '104x104': 'base/baseui/head_rare_2 base/quality/bg_pinzhi_04',
  '320x320': 'popup/illustratedbook/mainwin/force_5',
  '118x118': 'base/item/quality_1 base/item/quality_4 base/item/quality_card_1 base/item/quailty_hero_0',
  '126x126': 'base/item/selected',
  '76x32': `base/quality/card_quailty_5 base/quality/rare_4 base/quality/skin_quality_7 battle/hero/quality_1`,
  '183x246': 'base/card/bg_tongyongcard baseui/bg_tongyongcard',
  '26x26': 'base/card/suit_1 tips/cardtips/suit_4',
  '30x26': 'base/card/b_0 base/card/r_13 tips/cardtips/b13 tips/cardtips/r0',
  '30x30': 'base/card/attri_0 base/card/attri_2 battle/hero/judge_100038 battle/hero/buff_26 popup/ladder/start',
  '36x36': 'tips/cardtips/cardtype_8 battle/equip/equiptype_5 login/loginUI/btn_duigou_01',
  '44x44': 'battle/equip/100014',
  '420x300': 'tips/herotips/hero_bg_5 popup/tips/tips_05 popup/tips/tips_card_01 popup/tips/tips_hero_00',
  '160x160': 'base/shopitem/1 popup/recharge/104',
  '740x72': 'base/userinfo/bg_battledetail_own',
  '44x24': 'battle/hero/stength battle/hero/intellect_main',
  '186x260': 'battle/hero/back',
  '60x32': 'battle/hero/hurtbg',
  '100x120': 'battle/selectwin/bg_diban_xuanzhong',
  '552x7': 'battle/operate/timebar_red',
  '170x60': 'battle/operate/spell_passive',
  '200x48': 'battle/equip/empty_bg battle/equip/bg_quality_5',
  '454x110': 'battle/battlingInfo/bg_pj_00 battle/battlingInfo/bg_pj_05',
  '1100x160': 'battle/ui/battle_bg',
  '84x84': 'lobby/ui/1 lobby/ui/25',
  '40x40': 'lobby/ui/bg_suozi lobby/ui/bg_zhenying_01',
  '27x18': 'lobby/ui/bg_jiantou',
  '28x28': 'lobby/ui/cardtype_8',
  '60x60': 'popup/ladder/ladder_s_6',
  '120x36': 'popup/ladder/rank_21',
  '120x150': 'popup/ladder/herohead_bghover',
  '780x90': 'popup/ladder/bg_dw_02',
  '300x420': 'popup/ladder/bg_mr_01',
  '560x560': 'popup/match/matchready_bg2',
  '520x130': 'popup/match/matchstart_bg_2',
  '760x620': `table/bg_duizhan_diban_01 ${R}/table/bg_duizhan_diban_02`,
  '760x60': 'table/bg_duiwu_zhuangshi_02',
  '240x80': 'popup/recruit/draw_s_1 popup/recruit/draw_m_3 adventure/herospirit/draw_m_4',
  '206x66': 'popup/recruit/tab_selected_2 adventure/herospirit/tab_normal_4',
  '150x220': 'popup/activity/sevenDay/bg_db_j',
  '130x150': 'popup/battlepass/bg_tongxingzheng_jinjie_02 popup/signin/bg_unsign',
  '326x12': 'popup/illustratedbook/mainwin/bg_jingdutiao_03',
  '60x28': 'popup/illustratedbook/mainwin/2 popup/illustratedbook/mainwin/-3',
  '110x110': 'guidescene/createrole/14',
  '420x600': 'adventure/spirit_questbg_3',
  '90x90': 'adventure/wsqz/stageicon_5 adventure/wsqz/stageicon_102',
  '310x66': 'adventure/wsqz/bg_xuanzeditu_01',
  '280x66': 'adventure/wsqz/bg_xuanzeditu_02',
  '19x26': 'battle/hero/w_0 battle/hero/y_- base/card/attri_r_9',
  '98x120': 'popup/match/0',
  '25x32': 'base/rank/9',
  '45x60': 'battle/ui/b_5',
  '46x60': 'battle/ui/hurt_-',
  '60x76': 'popup/activity/tiggerGift/1',
  '26x36': 'popup/shop/7',
  // Asked for on purpose, just outside a range, in the other tree, or simply unknown.
  none: `battle/ui/pk_0 base/card/suit_0 base/item/quality_0 base/item/quality_5 battle/equip/equiptype_8 battle/ui/b_-
    battle/hero/seat_9 lobby/ui/26 ${R}/card/x ${R}/vip/viplv2/V0 ${R}/laddericon/ladder_7 ${R}/gameresult/title_0
    ${R}/mvp/6 popup/bg_lobby card/1 ${R}/base/baseui/btn_01 ${R}/popup/bg/bg base/baseui/btn_06 popup/bg base/baseui/nothing`,
};

/**
 * Gives the size in the form of the keys of SIZES. A path without a picture gives 'none', which is
 * itself a key there, so known and unknown paths go through the same comparison.
 */
const sizeOf = (path: string) => {
  const picture = standIn('picture', path);
  return picture ? `${picture.width}x${picture.height}` : 'none';
};

// Covers both directions: a family that lost its picture shows up as "none instead of" its size,
// and a pattern that became too wide shows up as a size "instead of none".
test('every family has its size, and nothing else has a picture', () => {
  // The lists of paths run over several lines, so they are split at any run of whitespace. A blank
  // at the start or end of a list would yield an empty path, which would then be looked up like
  // the others.
  const wrong = Object.entries(SIZES).flatMap(([size, paths]) =>
    paths
      .split(/\s+/)
      .filter((path) => sizeOf(path) !== size)
      .map((path) => `${path}: ${sizeOf(path)} instead of ${size}`),
  );
  // Comparing with an empty list, rather than expecting inside the loop, makes the failure print
  // each wrong path along with both sizes.
  expect(wrong).toEqual([]);
});

// Only the texts are compared here, in their order; place and size of a caption are the matter of
// the test below. A card gives two lines, first its name and then its type.
describe('what real art has painted in', () => {
  const lines = ({ captions }: Picture) => captions.map((caption) => caption.text);

  // An empty list means that there is a picture but nothing is written on it, as for card 9999 or
  // a plain button. That differs from a path without a picture, which would make the test throw.
  test.each([
    [`${R}/gameresult/title_1`, ['胜利']],
    [`${R}/winforce/2`, ['北欧胜利']],
    [`${R}/vip/viplv/V7`, ['V7']],
    ['base/quality/rare_4', ['SSR']],
    ['base/card/judge_1', ['判定成功']],
    ['battle/ui/battle_3', ['第三局']],
    ['popup/recruit/draw_m_1', ['招募十次']],
    [`${R}/card/14`, ['射日弓', '武器']],
    [`${R}/title/90007`, ['万神之王']],
    [`${R}/mode/mode_5`, ['势力战']],
    [`${R}/wsqz/land_name_3`, ['希腊']],
    [`${R}/wsqz/landMap/map_bg_5`, ['霜门']],
    [`${R}/lobby/banner_8`, ['天梯争锋', '新赛季开启']],
    ['popup/ladder/rank_21', ['巅峰']],
    ['popup/recruit/tab_normal_4', ['召唤英灵']],
    [`${R}/card/9999`, []],
    [`${R}/hero/1`, []],
    ['base/baseui/btn_02', []],
  ])('%s says %j', (path, expected) => {
    // The cast checks nothing at run time. If standIn gave undefined, taking captions out of it
    // would throw, and the row would fail that way.
    expect(lines(standIn('picture', path) as Picture)).toEqual(expected);
  });

  test('lies within its picture', () => {
    // Takes example paths for each pattern that has a picture and adds the paths of the table
    // rows. The rows matter because their names differ in length, and a long name is what leaves
    // its picture first.
    const outside = [...Object.keys(pictures).flatMap(examplesOf), ...picturesOfRows()].flatMap((path) => {
      const { width, height, captions } = standIn('picture', path) as Picture;
      return captions
        .filter(({ text, x, y, size, maxWidth = Number.POSITIVE_INFINITY, outlineWidth = 0 }) => {
          // The length counts at most as maxWidth, and the outline is added on both sides. A text
          // of 100 units with an outline of 3 is 106 long.
          const long = Math.min(textWidth(text, size), maxWidth) + 2 * outlineWidth;
          // Captions are placed from the middle of the picture, so half the length plus the
          // distance from the middle must fit into half the width. With a length of 106 in a
          // picture 120 wide, x = 0 gives 53 of 60 and passes, while x = 10 gives 63 and is
          // reported. The height is reckoned from the font size alone, without the outline.
          return Math.abs(x) + long / 2 > width / 2 || Math.abs(y) + size / 2 > height / 2;
        })
        .map(({ text }) => `${path}: ${text}`);
    });
    // Each entry holds the path and the text, as one picture can have several captions and only
    // one of them may stick out.
    expect(outside).toEqual([]);
  });
});

// Every row holds a function instead of a result, because these rows are built while the file is
// read, before beforeAll has loaded the tables. Called too early, the look-ups would not have the
// rows they depend on.
test.each([
  ['a hero has the icon of its place in its force', () => heroOf(23), 'battle-axe'],
  ["a skin has its hero's", () => heroOf(402), 'owl'],
  ['a god of the workshop belongs to its force', () => heroOf(200001), 'herald'],
  ['monsters follow the fifth force', () => heroOf(100001), 'rock-golem'],
  ['a spirit', () => spiritOf(4), 'wizard-face'],
  ['a card has that of its spell', () => cardOf(160), 'raven'],
  ['or of its place in its type', () => cardOf(136), 'two-handed-sword'],
  ['as its spell has', () => ({ icon: spellIcon(100_136) }), 'two-handed-sword'],
  ['a buff', () => buffOf(1), 'manacles'],
  ['a hero as item', () => itemOf(300_014), 'monkey'],
  ['a skin', () => itemOf(400_402), 'owl'],
  ['a card', () => itemOf(200_002), 'barbed-spear'],
  ['money', () => itemOf(100_099), 'two-coins'],
  ['what a good gives', () => goodOf(252), 'locked-chest'],
  ['no row', () => itemOf(9), 'cardboard-box'],
])('%s', (_, find, icon) => {
  // Only the icon is compared, so palettes and other parts of a look can change without touching
  // these rows.
  expect(find().icon).toBe(icon);
});

// Catches a row added to the tables whose picture path fits no family.
test('every row of the tables that is shown by a picture has one', () => {
  const paths = picturesOfRows();
  // Without a lower bound, an empty list of paths would pass the next check without having tested
  // anything.
  expect(paths.length).toBeGreaterThan(700);
  expect(paths.filter((path) => !standIn('picture', path))).toEqual([]);
});

// The number beside each path is the room for the ink of one digit, in the units of the picture.
// It is smaller than the picture's own width: popup/match/8 is 98 wide, but its ink may take only
// 72.
test.each([
  ['battle/hero/w_8', 14],
  ['base/card/attri_r_8', 12],
  ['popup/match/8', 72],
  ['base/rank/8', 20],
  ['battle/ui/b_8', 41],
  ['battle/ui/hurt_8', 23],
  ['popup/activity/tiggerGift/8', 35],
  ['popup/shop/8', 24],
])('%s keeps its ink within %i units in the middle, as the boxes of numbers overlap', (path, room) => {
  // Collects each stroked text with its place and the full width of its ink.
  const drawn: { text: string; x: number; width: number }[] = [];
  // Has just the members that drawing a digit is expected to use. A drawing that calls any other
  // method of the canvas throws here, so this object has to grow along with the drawing of digits.
  const context = {
    font: '',
    lineWidth: 0,
    // The filling is ignored because the stroke of the same text reaches further out and so
    // decides the width.
    fillText: () => {},
    // Must stay a method and not become an arrow function: it reads font and lineWidth from this,
    // as they were set just before the call.
    strokeText(text: string, x: number) {
      // Half of a stroke lies outside the letter on either side, which makes one whole lineWidth
      // in all. parseFloat reads the size only if the font string begins with it; a leading word
      // such as "bold" would give NaN and fail the comparisons below.
      drawn.push({ text, x, width: textWidth(text, Number.parseFloat(this.font)) + this.lineWidth });
    },
  };
  const { source, width, height } = standIn('picture', path) as Picture;
  // A picture whose source has no draw leaves the list empty, and the next expectation then fails.
  if ('draw' in source) source.draw(context as unknown as CanvasRenderingContext2D, width, height);
  // Exactly one stroke is allowed, centred on the picture; a second one or a shifted digit fails
  // here before any width is looked at.
  expect(drawn).toEqual([{ text: '8', x: width / 2, width: expect.any(Number) }]);
  // The ink may exceed the room by 0.2 for rounding and must fill more than 70 percent of it, so
  // digits can't pass by becoming tiny. For a room of 14 that means between 9.8 and 14.2.
  expect(drawn[0].width).toBeLessThan(room + 0.2);
  expect(drawn[0].width).toBeGreaterThan(room * 0.7);
});

test('items that lie side by side in the bag can be told apart without reading', () => {
  // Hidden items are left out, as they never lie beside others in the bag and may share a look.
  const shown = ItemDataMgr.GetConfData().filter(({ Id }) => !ItemDataMgr.itemIsHidden(Id));
  const byLook = new Map<string, Set<number>>();
  // A row without an icon counts as icon 0, so all such rows fall together into one entry.
  for (const { IconId = 0 } of shown) {
    // The whole look serves as the key, so two items count as alike only if every part that JSON
    // can hold is equal.
    const look = JSON.stringify(itemOf(IconId));
    // A set of icon ids, not a list of items: several items may use the same icon on purpose, and
    // that adds no second entry.
    byLook.set(look, (byLook.get(look) ?? new Set<number>()).add(IconId));
  }
  // What remains are groups of different icon ids with one and the same look, printed as ids
  // joined by commas.
  expect([...byLook.values()].filter(({ size }) => size > 1).map((twins) => [...twins].join())).toEqual([]);
});
