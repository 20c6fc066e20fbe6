/*
 * Maps the paths of the folders shared by all screens to functions that build their looks. A
 * pattern in braces stands for several paths, and what was matched there reaches the function as a
 * number, which then picks a palette, an icon or a word. The ranges in the patterns are therefore
 * also what keeps the look-ups in arrays and records within bounds. Nothing is read from the shop
 * or from the texts while the maps are built, only when a function is called. The groups are
 * merged into one map at the end, where a later group would replace an equal pattern of an earlier
 * one.
 */
import { gameconf } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { button, plate, shade, tooltip } from '../draw/controls.ts';
import { cardBack, heap, medal, thing } from '../draw/figures.ts';
import { cell, ring } from '../draw/frames.ts';
import { caption, type Look, soft } from '../draw/look.ts';
import {
  attributes,
  byCardQuality,
  byForce,
  byItemQuality,
  byRarity,
  bySkinQuality,
  gold,
  type Palette,
  palettes,
  suits,
} from '../draw/palette.ts';
import { scene } from '../draw/scenes.ts';
import { badge, pip, plus, redDot, sign } from '../draw/signs.ts';
import { rank, stamp, suit, tag, word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { textOf } from '../names.ts';
import { cardTypes, figureIcons, forceEmblems, landEmblems, spellIcon } from '../subjects.ts';
import { cardShade } from './cards.ts';
import { wareShade } from './shop.ts';
import { emptySlot, faded } from './special.ts';
import { title } from './subjects.ts';

/**
 * The gold of the palettes is not taken out here, because the imported gold already has that name
 * and is a different object, with shades such as gold.light. Hence palettes.gold is written in
 * full below.
 */
const { grey, green, blue, purple, orange, crimson, violet, plain, lit } = palettes;
/**
 * Word and palette for each result, in the order in which stamp takes them, so that a pair can be
 * spread into its call. There is no entry besides 1 to 3; spreading any other would throw, so
 * patterns that use this must keep to that range.
 */
const RESULTS: Record<number, [string, Palette]> = { 1: ['胜', green], 2: ['负', crimson], 3: ['平', blue] };

/**
 * Follows the order of the names in the pattern for btn_, not their numbers. The names skip 06, so
 * btn_07 is the sixth of the list and takes the entry at index 5, gold. A name added to the
 * pattern needs a colour at the same position here.
 */
const buttons = (['blue', 'gold', 'blue', 'red', 'bronze', 'gold'] as const).map((color) => () => button(color));

/**
 * One pattern can serve two folders, as with icon_warning and icon_new, so both show the same
 * look. The small tags carry their size with them because their words must fit into 48 or 60
 * units, while button and plate without a size use their own default.
 */
const controls: Families<Look> = {
  'popup/bg/=': () => soft(scene('deep'), 0.5),
  'base/baseui/btn_{01,02,03,04,05,07}': (n) => buttons[n](),
  'base/baseui/btn_anniu_xiao': () => button('blue', 120, 44),
  'base/baseui/btn_gonggao01': () => plate(plain),
  'base/baseui/btn_gonggao02': () => plate(lit),
  'base/baseui/di_blue': () => plate(blue),
  '{base/baseui,battle/hero}/icon_warning': () => redDot(),
  '{base/baseui,battle/hero}/icon_new': () => tag('新', crimson, 48, 24),
  'base/item/icon_new': () => tag('新', crimson, 48, 24),
  'base/newget/icon_newget': () => soft(word('新获得', 240, 70), 2),
  'base/baseui/pageindex': () => pip(14, true),
  'base/baseui/pagebg': () => pip(14, false),
  'base/baseui/btn_question': () => badge('help', 48),
  'base/baseui/{invite,bg_tianjia}': () => plus(48, '#31f797'),
  'base/baseui/bg_gl': () => tag('概率', purple, 60, 26),
  'base/baseui/bg_stjl': () => tag('首通', orange, 60, 26),
  'adventure/herospirit/bg_wanmeiyuanzheng': () => tag('完美', orange, 60, 26),
};

/** Black over what it covers. */
const covers: Families<Look> = {
  'base/baseui/black_bg': () => soft(shade(100, 100)),
  'battle/select2v2/mask': () => shade(191, 266),
  'battle/hero/role_mask_{1-8}': (eighths) => shade(191, 266, eighths / 8),
  'base/card/cardui_mask_{1-8}': (eighths) => cardShade(eighths / 8),
  'popup/shop/{bg_zz_db,bg_common_disable}': () => wareShade,
};

/**
 * Where the folder is in braces too, it comes as the first argument and is skipped with an
 * underscore; the force is the second. Force 3 takes forceEmblems[3] and the first colour of
 * byForce[3]. The filter_force_dis signs keep the emblem but share one dull colour, so a force
 * that is switched off is still known by its shape. For equip and judge the id is that of a spell,
 * and spellIcon finds the icon.
 */
const signs: Families<Look> = {
  'base/baseui/currency_1': () => thing({ icon: 'cut-diamond', palette: blue }, 48),
  'base/baseui/currency_2': () => thing({ icon: 'two-coins', palette: orange }, 48),
  'base/baseui/gender_1': () => sign('male', 48, '#49a7ff'),
  'base/baseui/gender_2': () => sign('female', 48, '#ff53ac'),
  'base/baseui/land_spell_{1-4}': (land) => badge(landEmblems[land], 48),
  '{base/baseui,battle/hero}/force_{1-5}': (_, force) => sign(forceEmblems[force], 48, byForce[force][0]),
  'battle/hero/filter_force_{1-4}': (force) => badge(forceEmblems[force], 48, byForce[force][0], byForce[force][1]),
  'battle/hero/filter_force_dis_{1-4}': (force) => badge(forceEmblems[force], 48, '#8899c5'),
  'popup/illustratedbook/mainwin/force_{1-5}': (force) => faded(sign(forceEmblems[force], 320, byForce[force][0]), 0.1),
  'base/card/attri_0': () => sign('muscle-up', 30, attributes.strength),
  'base/card/attri_1': () => sign('brain', 30, attributes.intellect),
  'base/card/attri_2': () => sign('wingfoot', 30, attributes.speed),
  'tips/cardtips/cardtype_{1-8}': (type) => sign(cardTypes[type], 36),
  'battle/equip/equiptype_{5-7}': (type) => sign(cardTypes[type], 36),
  'battle/equip/{id}': (spell) => sign(spellIcon(spell), 44, gold.light),
  'battle/hero/judge_{id}': (spell) => sign(spellIcon(spell), 30, gold.light),
};

/**
 * The zero in bg_pinzhi_0 belongs to the fixed part of the path, so 04 arrives as 4. Spellings
 * such as quailty are part of the paths that are asked for and must stay, or the pattern no longer
 * matches. Ranges start at 1: quality_0 and quality_5 are expected to have no picture.
 */
const cells: Families<Look> = {
  'base/baseui/reward': () => thing({ icon: 'locked-chest', palette: orange }, 72),
  'base/baseui/rewarded': () => thing({ icon: 'open-treasure-chest', palette: grey }, 72),
  'base/baseui/bg_reward': () => cell(grey, 101),
  'base/baseui/bg_reward2': () => cell(orange, 101),
  'base/baseui/head_rare_1': () => ring(grey, 104),
  'base/baseui/head_rare_2': () => ring(palettes.gold, 104),
  'base/quality/bg_pinzhi_0{1-4}': (rarity) => ring(byRarity[rarity], 104),
  'base/item/quality_{1-4}': (quality) => cell(byItemQuality[quality]),
  'base/item/quality_card_1': () => cell(green),
  'base/item/quailty_hero_0': () => cell(violet),
  'base/item/quailty_hero_1': () => cell(palettes.gold),
  'base/item/selected': () => ring(palettes.gold, 126, 126, false),
  'base/item/icon_rewarded': () => sign('check-mark', 48, '#7dffb0'),
  'base/item/vip_icon': () => sign('crown', 48, '#ffd76a'),
  'base/item/vip_jiacheng': () => plus(30, '#31F797'),
};

/**
 * The empty string at the head of the rarities fills index 0, so that rarity 4 reads SSR without
 * subtracting. Skin qualities serve two path prefixes with a single range, which is why their
 * number is the second argument. The tags all have 76 by 32 units, whatever their word.
 */
const plates: Families<Look> = {
  'base/quality/card_quailty_{1-5}': (quality) => tag(textOf(`quality_${quality}`), byCardQuality[quality], 76, 32),
  'base/quality/rare_{1-4}': (rarity) => tag(['', 'N', 'R', 'SR', 'SSR'][rarity], byRarity[rarity], 76, 32),
  '{base/quality/skin_quality,battle/hero/quality}_{1-7}': (_, quality) =>
    tag(textOf(`skin_quality_${quality}`), bySkinQuality[quality], 76, 32),
  'base/title/{id}': (id) => title(id, 148, 51),
  'tips/herotips/hero_bg_{1-5}': (force) => tooltip(byForce[force]),
  // Common cards have their own, so the first is for plain items only.
  'popup/tips/tips_0{1-5}': (quality) => tooltip(quality === 1 ? grey : byCardQuality[quality]),
  'popup/tips/tips_card_01': () => tooltip(green),
  'popup/tips/tips_hero_00': () => tooltip(violet),
  'popup/tips/tips_hero_01': () => tooltip(palettes.gold),
};

/**
 * Shared by two paths that differ only in their folder, so that both give the same card back.
 */
const generalCard = () => cardBack(palettes.gold, 183, 246, 'laurel-crown');
/**
 * Ranks exist with an underscore in one folder and without it in the other; both forms share a
 * pattern, and the number is the second argument. Those beginning with b take the colour of suit 3
 * and those with r that of suit 1. Rank 0 is a valid path too, so rank has to cope with it.
 */
const cards: Families<Look> = {
  'base/card/card_0_1': () => cardBack(blue),
  'base/card/card_0_2': () => cardBack(orange),
  'base/card/bg_tongyongcard': generalCard,
  'baseui/bg_tongyongcard': generalCard,
  'popup/buildwin/common_hero': () => cardBack(palettes.gold, 154, 210, 'card-random'),
  'popup/buildwin/{no_card_bg,deck_card_bg}': () => emptySlot(),
  'base/card/suit_{1-4}': (n) => suit(n, 26),
  'tips/cardtips/suit_{1-4}': (n) => suit(n, 26),
  '{base/card/b_,tips/cardtips/b}{0-13}': (_, number) => rank(number, suits[3].color),
  '{base/card/r_,tips/cardtips/r}{0-13}': (_, number) => rank(number, suits[1].color),
  'base/card/judge_{1,2}': (result) => stamp(textOf(`judgeResult_${result}`), result === 1 ? green : grey),
  // A jewel would cover the card's last line.
  'base/card/duel_{1-3}': (result) => ring(RESULTS[result][1], 154, 210, false, false),
  'base/card/icon_notown': () => stamp('未拥有', grey),
  'base/card/bg_tishi': () => sign('pointing'),
  'base/card/huanxiangbianzhi_icon': () => sign('duality-mask'),
};

/** The larger a recharge, the higher its id. */
const rechargesBelow = (id: number) =>
  ShopDataMgr.getShopItemsByType(gameconf.ShopType.STRecharge)?.filter((other) => other < id).length ?? 0;

/**
 * A recharge shows one heap more than there are recharges with a lower id: the lowest gets 1, the
 * third 3. If the shop has no list of that type, the count is 0 and one heap remains. For other
 * goods the palette goes round by the remainder of the id, so 1 gives purple, 2 blue and 3 orange.
 */
const goods: Families<Look> = {
  'base/shopitem/{id}': (id) => heap({ icon: 'present', palette: [orange, purple, blue][id % 3] }, 160, 1),
  'popup/recharge/{id}': (id) => heap({ icon: 'cut-diamond', palette: blue }, 160, 1 + rechargesBelow(id)),
};

/**
 * Indexed by place, with the first entry only filling index 0: place 1 is gold, 2 grey and 3
 * orange.
 */
const medals = [grey, palettes.gold, grey, orange];
/**
 * The sides 1 to 4 and 100 come straight from the path, so figureIcons needs an entry under 100 as
 * well. Both kinds of result share the words and palettes of RESULTS; the one for cards keeps the
 * ground of the stamp and replaces just its captions by a text of size 36. The plates come in
 * pairs of equal size, plain and lit, so that swapping one for the other doesn't move anything.
 */
const players: Families<Look> = {
  'base/rank/rank_{1-3}': (place) => medal({ icon: 'laurel-crown', palette: medals[place] }, 64),
  'base/rank/status_1': () => stamp('进度', blue),
  'base/rank/status_2': () => stamp('通关', green),
  'base/rank/bg_fl_db': () => plate(plain, 900, 110),
  'base/rank/bg_xz_db': () => plate(lit, 900, 110),
  'base/userinfo/f_{1-4,100}': (side) => sign(figureIcons[side]),
  'base/userinfo/icon_enemy': () => badge('crossed-swords', 48, '#ff7a7a'),
  'base/userinfo/icon_friend': () => badge('shaking-hands', 48, '#79c5ff'),
  'base/userinfo/gameresult_{1-3}': (result) => stamp(...RESULTS[result]),
  // Cards of a duel lie small, so the word fills its band.
  'base/card/result_{1-3}': (result) => ({
    ...stamp(...RESULTS[result]),
    captions: caption(RESULTS[result][0], 0, 36),
  }),
  'base/userinfo/gameresult_run': () => stamp('逃', grey),
  'base/userinfo/bg_zanwuchenghao': () => word('暂无称号', 148, 51, grey),
  'base/userinfo/bg_zanwuduanwei': () => faded(medal({ icon: 'laurels', palette: grey }, 60), 0.45),
  'base/userinfo/bg_zanwupaiwei': () => word('暂无排位', 148, 51, grey),
  'base/userinfo/rank_0': () => word('暂无', 148, 51, grey),
  'base/userinfo/bg_battledetail': () => plate(plain, 740, 72),
  'base/userinfo/bg_battledetail_own': () => plate(lit, 740, 72),
  'base/userinfo/bg_tishi_01': () => badge('cancel', 72),
  'base/userinfo/bg_tishi_02': () => badge('card-pickup', 72),
  'base/userinfo/btn_play': () => badge('play-button', 48),
  'base/userinfo/btn_pause': () => badge('pause-button', 48),
};

/** What the start-up folders hold for all screens. */
export const basePictures: Families<Look> = {
  ...controls,
  ...covers,
  ...signs,
  ...cells,
  ...plates,
  ...cards,
  ...goods,
  ...players,
};
