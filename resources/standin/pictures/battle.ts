/*
 * Maps the paths of the battle screens to functions that build their looks: seats and heroes, the
 * choice of heroes, the controls, and the large announcements. Most entries only choose a word, a
 * palette and a size for shared drawing helpers. The small looks made here, attribute plates and
 * tiles, paint a ground and may put an icon on it. Numbers and positions taken from the braces of
 * a pattern serve as indices into the lists of this file, so the order of a list and that of its
 * pattern have to change together.
 */
import { barFill, button, buttonText, plate } from '../draw/controls.ts';
import { cardBack } from '../draw/figures.ts';
import { cell } from '../draw/frames.ts';
import { type IconName, iconList } from '../draw/icon.ts';
import { type Look, labelled, withText } from '../draw/look.ts';
import { chamfered, fill, outline } from '../draw/paint.ts';
import { attributes, byCardQuality, palettes } from '../draw/palette.ts';
import { badge, pip, sign } from '../draw/signs.ts';
import { stamp, tag, word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { textOf } from '../names.ts';
import { buffOf } from '../subjects.ts';
import { absence, bossBorder, endless, figureMarks, sideBand, sideMark } from './seatMarks.ts';
import { band, clear, faded, numbered, ownVeil } from './special.ts';

const { grey, green, blue, purple, red, crimson, teal, gold, plain, lit } = palettes;

/**
 * The icon takes 18 of the 24 units in height with 3 above and below, and ends at x 21. That
 * leaves 23 of the 44 units on its right for the digits.
 */
const attributePlate = (icon: IconName, color: string, isMain: boolean): Look => {
  // Dark inside its golden edge: the digits on the main one are green.
  const ground = plate(isMain ? ['#ffd76a', '#3a2a08', '#140d02'] : plain, 44, 24);
  // The spread would carry over the plate's slice too. It is cleared because the icon at the left
  // makes this more than a bare ground.
  return {
    ...ground,
    slice: undefined,
    // The ground comes first, in the plate's own coordinates. The shift after it is not taken back
    // here, so the sign has to remain the last thing painted.
    draw(context, width, height) {
      ground.draw(context, width, height);
      context.translate(3, 3);
      sign(icon, 18, color).draw(context, 18, 18);
    },
  };
};

/**
 * Colours are given one by one instead of as a palette, since several tiles use a ground that is
 * slightly transparent.
 */
const tile = (width: number, height: number, ground: string, line: string): Look => ({
  width,
  height,
  // The size comes from the call of tile and not from the arguments of draw. The field is set in
  // by 0.75 and its line is 1.3 wide, so the line's outer edge lies at 0.1 and is not cut off by
  // the picture.
  draw(context) {
    const field = chamfered(0.75, 0.75, width - 1.5, height - 1.5, 4);
    fill(context, field, ground);
    outline(context, field, line, 1.3);
  },
});

/**
 * Takes icon and color just as buffOf returns them. The icon of 25 leaves 2.5 on each side of the
 * tile of 30.
 */
const buffTile = ({ icon, color }: { icon: IconName; color: string }): Look => ({
  width: 30,
  height: 30,
  draw(context) {
    tile(30, 30, '#0c1630', color).draw(context, 30, 30);
    context.translate(2.5, 2.5);
    sign(icon, 25, color).draw(context, 25, 25);
  },
});

/** Why a player is away; 0 and 1 are here. */
const states = iconList('help help unplugged run exit-door night-sleep robot-antennas');

/**
 * Runs parallel to states: state 2 takes the unplugged icon and the word at index 2. The first two
 * are empty because playerstate_0 and playerstate_1 get a clear picture and never look in here.
 */
const STATE_WORDS = ['', '', '离线', '逃跑', '离开', '挂机', '托管'];

/**
 * For the attributes the braces hold two names, and the argument is the position of the one that
 * matched: 0 for the usual plate, 1 for the main one, turned into a boolean by the double
 * negation. Swapping the names would swap the plates. The uneven spellings of strength are part of
 * the paths. Each entry of figureMarks is spread, so it must hold the arguments of sideMark in
 * their order.
 */
const heroes: Families<Look> = {
  'battle/hero/{stength,strenth_main}': (isMain) => attributePlate('muscle-up', attributes.strength, !!isMain),
  'battle/hero/{speed,speed_main}': (isMain) => attributePlate('wingfoot', attributes.speed, !!isMain),
  'battle/hero/{intellect,intellect_main}': (isMain) => attributePlate('brain', attributes.intellect, !!isMain),
  'battle/hero/back': () => cardBack(blue, 186, 260, 'laurel-crown'),
  'battle/hero/bg_anzhi': () => ownVeil,
  'battle/hero/seat_{1-8}': (seat) => numbered(seat, 32),
  'battle/hero/playerstate_{0,1}': () => clear(48, 48),
  'battle/hero/playerstate_{2-6}': (state) => absence(states[state], STATE_WORDS[state]),
  'battle/hero/hero_figure_{0-4,100}': (figure) => sideMark(...figureMarks[figure]),
  // It also stands in a hint's text, which draws no captions.
  'battle/hero/bg_zhenying_01': () => withText(sideMark('敌', crimson)),
  'battle/hero/bg_zhenying_02': () => sideMark('友', blue),
  'battle/hero/btn_shoupai': () => badge('card-pickup', 48, '#9fdcff', blue[2]),
  'battle/hero/hurtbg': () => tile(60, 32, '#1c060cf0', crimson[1]),
  'battle/hero/hand_counts': () => tile(66, 66, '#0c1630f0', '#d9b56a'),
  'battle/hero/pile_count': () => tile(74, 42, '#1c060cf0', '#d9b56a'),
  'battle/hero/side_friend': () => sideBand('#2f8fff'),
  'battle/hero/side_foe': () => sideBand('#f0264f'),
  'battle/hero/endless': () => endless,
  'battle/hero/boss_border': () => bossBorder,
  'battle/hero/shield_count': () => tile(38, 34, '#f4efe2', '#2a2f45'),
  'battle/hero/buff_ground': () => tile(30, 30, '#0c1630', plain[0]),
  'battle/hero/buff_{id}': (icon) => buffTile(buffOf(icon)),
  'battle/hero/icon_notown': () => stamp('未拥有', grey),
  'battle/hero/icon_winner': () => stamp('胜', green),
  'battle/hero/icon_defeated': () => stamp('败', crimson),
  'battle/hero/bg_jy': () => stamp('禁用', crimson),
  'battle/hero/used_inladder': () => stamp('已上阵', blue),
  'battle/hero/bg_shioyngzhong': () => stamp('使用中', green),
  'battle/hero/selecting_hero': () => stamp('选择中', gold),
  'battle/hero/selected_hero': () => stamp('已选择', green),
};

/**
 * Both folders show the same four states in the same words and colours, though their paths differ.
 * In the last entry the first name gives 0 and so the grey cell, the second gives 1 and the golden
 * one.
 */
const choosing: Families<Look> = {
  'battle/select2v2/preselect': () => stamp('预选', gold),
  'battle/select2v2/select': () => stamp('已选', green),
  'battle/select2v2/recommend': () => stamp('我的推荐', blue),
  'battle/select2v2/recommendFriend': () => stamp('队友推荐', purple),
  'battle/selectbest2v2/bg_ts_jy': () => stamp('禁用', crimson),
  'battle/selectbest2v2/bg_ts_yxz': () => stamp('已选', green),
  'battle/selectbest2v2/bg_ts_wdtj': () => stamp('我的推荐', blue),
  'battle/selectbest2v2/bg_ts_hytj': () => stamp('队友推荐', purple),
  'battle/selectbest2v2/btn_jy': () => button('red'),
  'battle/selectbest2v2/btn_qd': () => button('gold'),
  'battle/selectwin/bg_diban_{weixuanzhong,xuanzhong}': (isChosen) => cell(isChosen ? gold : grey, 100, 120),
};

/**
 * In the order of the names in the timebar pattern: blue, yellow, red. Each pair is passed on to
 * barFill as its two colours.
 */
const timeColors = [
  ['#a9dcff', '#2b78c8'],
  ['#ffe3a0', '#e0952a'],
  ['#ffb0a0', '#d83a3a'],
] as const;
/**
 * The four spell plates take their palette by the position of their name, so limit is purple and
 * passive grey. The range of bg_pj_0 ends at 4, which leaves bg_pj_05 to its own entry, a faded
 * plain plate. The backgrounds of an equipment slot all have 200 by 48 units, empty or not, so
 * filling a slot doesn't change its size.
 */
const controls: Families<Look> = {
  'battle/operate/btn_select_normal': () => plate(plain),
  'battle/operate/btn_select_touch': () => plate(lit),
  'battle/operate/timebar_{blue,yellow,red}': (n) => barFill(552, 7, timeColors[n][0], timeColors[n][1]),
  'battle/operate/spell_{limit,active,attri,passive}': (n) => plate([purple, gold, teal, grey][n], 170, 60),
  'battle/operate/end_btn_{0-3}': (state) => {
    // Only state 1 offers the attack and is golden; 0, 2 and 3 are blue and share the other label.
    // The colour is kept in a constant because the text colour has to be looked up for the same
    // button.
    const color = state === 1 ? 'gold' : 'blue';
    return labelled(button(color), state === 1 ? '发起攻击' : '结束连击', 28, {
      y: 3,
      color: buttonText(color),
      outlineWidth: 0,
    });
  },
  'battle/operate/bg_mingzhi_01': () => stamp('明置', grey),
  'battle/operate/bg_mingzhi_02': () => stamp('明置', gold),
  'battle/operate/icon_usecount': () => pip(14, true),
  'battle/operate/icon_usecount_bg': () => pip(14, false),
  'battle/equip/equiped_bg': () => plate(lit, 200, 48),
  'battle/equip/empty_bg': () => faded(plate(plain, 200, 48), 0.6),
  'battle/equip/bg_quality_{1-5}': (quality) => plate(byCardQuality[quality], 200, 48),
  'battle/equip/quality_{1-5}': (quality) => sign('gem-pendant', 24, byCardQuality[quality][0]),
  'battle/battlingInfo/bg_pj_0{0-4}': (quality) => plate(byCardQuality[quality], 454, 110),
  'battle/battlingInfo/bg_pj_05': () => faded(plate(plain, 454, 110), 0.5),
};

/**
 * Rounds count from 1 and the characters of the string from 0, so round 3 reads index 2. Good
 * results keep the default colours of word, while failures are grey. The record sideColors is
 * declared further down; that works because it is read only inside the functions, which run after
 * the whole file has been evaluated. Reading it directly in this object would throw.
 */
const announcements: Families<Look> = {
  'battle/ui/battle_bg': () => band(1100, 160),
  'battle/ui/battle_start': () => word('战斗开始'),
  'battle/ui/battle_{1-5}': (round) => word(`第${'一二三四五'[round - 1]}局`),
  'battle/ui/duel_result_1': () => word('对决胜利'),
  'battle/ui/duel_result_2': () => word('对决失败', 420, 110, grey),
  'battle/ui/duel_result_3': () => word('对决平局', 420, 110, blue),
  'battle/ui/pk_1': () => word('进攻成功'),
  'battle/ui/pk_2': () => word('进攻失败', 420, 110, grey),
  'battle/ui/pk_3': () => word('防守成功', 420, 110, blue),
  'battle/ui/pk_4': () => word('防守失败', 420, 110, grey),
  'battle/ui/bg_db_01': () => plate(lit, 104, 40),
  'battle/ui/bg_db_02': () => plate(plain, 104, 40),
  'battle/zszb/{f_,f_text_,f_label_}{1-4,100}': (_, side) =>
    word(textOf(`ZSZB_FIGURE_${side}`), 240, 70, sideColors[side]),
  'battle/zszb/prompt_100': () => tag('继承身份或击败所有人', plain, 300, 48),
  'battle/zszb/prompt_win': () => tag('击败敌对阵营', plain, 300, 48),
  'battle/zszb/revenge_{1-4}': (figure) => stamp(`${figureMarks[figure][0]}复仇`, crimson),
};
/**
 * Needs an entry for each number in the pattern of the battle/zszb words, 1 to 4 and 100. The
 * three name forms of a side share its colour and its text.
 */
const sideColors: { readonly [side: number]: (typeof palettes)[keyof typeof palettes] } = {
  1: gold,
  2: blue,
  3: crimson,
  4: red,
  100: palettes.violet,
};

/**
 * The groups must not repeat a pattern: in a spread the later one would silently take the place of
 * the earlier.
 */
export const battlePictures: Families<Look> = { ...heroes, ...choosing, ...controls, ...announcements };
