/*
 * Assigns a Look to the picture paths of the lobby, the pop-ups, the table and the adventures. A
 * key may hold braces with a list or a range, and its function receives what matched there, in
 * order, so one entry serves many paths. The entries are grouped by window, and windowPictures
 * merges five of the groups, while tablePictures is exported apart. Nothing is built on loading,
 * because every entry is a function that runs only when its picture is asked for.
 */
import { barFill, button, buttonText, panel, plate, tab } from '../draw/controls.ts';
import { disc, medal } from '../draw/figures.ts';
import { cell, ring } from '../draw/frames.ts';
import { cutStar } from '../draw/heraldry.ts';
import { iconList } from '../draw/icon.ts';
import { type Look, labelled, soft } from '../draw/look.ts';
import { byRank, byRarity, palettes, suits } from '../draw/palette.ts';
import { arrow, badge, sign } from '../draw/signs.ts';
import { rank, stamp, suit, tag, word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { rankName, recruitName, textOf } from '../names.ts';
import { cardTypes, heroOf, lobbyFunctions } from '../subjects.ts';
import { sideLight } from './room.ts';
import { ware } from './shop.ts';
import { change, checkBox, faded } from './special.ts';

const { grey, green, blue, purple, orange, crimson, gold, plain, lit } = palettes;

/** Also the signs within texts. */
const lobby: Families<Look> = {
  'lobby/ui/{1-25}': (n) => badge(lobbyFunctions[n], 84),
  'lobby/ui/bg_suozi': () => sign('padlock', 40),
  'lobby/ui/bg_zhenying_01': () => sign('vertical-banner', 40, '#ff7a7a'),
  'lobby/ui/bg_jiantou': () => arrow(27, 18, 0),
  'lobby/ui/suit_{1-4}': (n) => suit(n, 24),
  'lobby/ui/b{0-13}': (number) => rank(number, suits[3].color, 24, 24),
  'lobby/ui/r{0-13}': (number) => rank(number, suits[1].color, 24, 24),
  'lobby/ui/cardtype_{1-8}': (type) => sign(cardTypes[type], 28),
};

/** The first of each pair is lit. */
const litOr = (n: number) => (n === 1 ? lit : plain);
/**
 * The tests for 1 are strict, so a matched digit has to arrive as a number. In 0{1,2} the zero
 * belongs to the path and the function gets 1 or 2. The first of such a pair is the lit or golden
 * one.
 */
const playing: Families<Look> = {
  'popup/ladder/ladder_s_{1-6}': (n) => medal({ icon: 'laurels', palette: byRank[n] }, 60),
  'popup/ladder/rank_{1-21}': (n) => word(rankName(n), 120, 36),
  'popup/ladder/bg_start': () => cutStar(30, false),
  'popup/ladder/start': () => cutStar(30, true),
  'popup/ladder/bg_ts_wyy': () => stamp('未拥有', grey),
  'popup/ladder/bg_ts_ysz': () => stamp('已上阵', blue),
  'popup/ladder/herohead_bghover': () => cell(gold, 120, 150),
  'popup/ladder/herohead_bgnormal': () => cell(grey, 120, 150),
  'popup/ladder/bg_dw_0{1,2}': (n) => plate(litOr(n), 780, 90),
  'popup/ladder/bg_mr_0{1,2}': (n) => panel(300, 420, n === 1 ? gold : plain),
  'popup/arena/bg_tiaozhanchishu_01': () => sign('heart-plus', 48, '#ff5a75'),
  'popup/arena/bg_tiaozhanchishu_02': () => sign('heart-plus', 48, '#64708c'),
  'popup/arena/bg_jiangli_01': () => button('blue'),
  'popup/arena/bg_jiangli_02': () => plate(gold, 202, 66),
  'popup/table/lock': () => sign('padlock'),
};
/**
 * Not part of windowPictures, so whoever needs these paths has to take this map as well. Side 1 is
 * crimson and side 2 blue in both of the first entries; keep them in step. For the check box, 01
 * is ticked and 02 empty.
 */
export const tablePictures: Families<Look> = {
  'table/bg_duizhan_diban_0{1,2}': (side) => soft(sideLight(side === 1 ? crimson : blue), 0.5),
  'table/bg_duiwu_zhuangshi_0{1,2}': (side) => plate(side === 1 ? crimson : blue, 760, 60),
  'login/loginUI/btn_duigou_0{1,2}': (n) => checkBox(n === 1),
  'adventure/spiritborder_{1-4}': (rarity) => ring(byRarity[rarity], 216, 338),
};

/**
 * The letters take their colour from buttonText, so it changes along with the button, and they do
 * without an outline.
 */
const drawButton = (color: 'blue' | 'gold', text: string) =>
  labelled(button(color, 240, 80), text, 30, { y: 3, color: buttonText(color), outlineWidth: 0 });
/**
 * In these names s draws once and m ten times. For 1 and 3 the name comes from the texts, while
 * the spirits' 4 has fixed words. The tab entry covers both folders and ignores which one matched;
 * its second value must be falsy for normal and truthy for selected, and the third is the row that
 * recruitName looks up.
 */
const drawing: Families<Look> = {
  'popup/recruit/draw_s_{1,3}': (n) => drawButton('blue', `${textOf(`recuit_name_${n}`)}一次`),
  'popup/recruit/draw_m_{1,3}': (n) => drawButton('gold', `${textOf(`recuit_name_${n}`)}十次`),
  'adventure/herospirit/draw_s_4': () => drawButton('blue', '召唤一次'),
  'adventure/herospirit/draw_m_4': () => drawButton('gold', '召唤十次'),
  'popup/recruit/prompt_{1,3}': (category) =>
    tag(category === 1 ? '十位神灵一同现身' : '十连必得稀有以上', plain, 300, 44),
  'adventure/herospirit/prompt_4': () => tag('十连必得稀有以上', plain, 300, 44),
  '{popup/recruit,adventure/herospirit}/tab_{normal,selected}_{id}': (_, isChosen, row) =>
    labelled(tab(!!isChosen), recruitName(row), 26, { color: isChosen ? '#ffe9b8' : '#a3b2d6' }),
};

/**
 * The position is the channel's number, from conversation for 0 to info for 6, so the order must
 * not change.
 */
const channels = iconList('conversation world talk round-table three-friends castle info');
/**
 * The last two keys show moves in rank. The minus sign stands outside the braces, so for the path
 * -3 the function gets 3 and negates it again, and change draws a loss of 3. Days count from 1 but
 * characters from 0, hence day - 1: day 7 takes the seventh character. Of the battle pass grounds,
 * each 02 is its 01 at half opacity.
 */
const others: Families<Look> = {
  'popup/shop/bg_bought': () => stamp('已购买', green),
  'popup/shop/bg_sold': () => stamp('已售罄', grey),
  'popup/chat/channel_{0-6}': (channel) => sign(channels[channel]),
  'popup/chat/msgType_{2,3}{,PC}': (kind) => plate(kind === 2 ? gold : blue),
  'popup/mail/bg_diban_0{1,2}': (n) => plate(litOr(n), 900, 110),
  'popup/activity/levelGift/bg_db_01': () => ware(blue),
  'popup/activity/levelGift/bg_db_02': () => ware(orange, true),
  'popup/activity/sevenDay/bg_db_j': () => cell(orange, 150, 220),
  'popup/activity/sevenDay/bg_db_l': () => cell(blue, 150, 220),
  'popup/activity/sevenDay/bg_sz_0{1-7}': (day) => tag(`第${'一二三四五六七'[day - 1]}天`, lit, 120, 40),
  'popup/battlepass/bg_tongxingzheng_jichu_01': () => cell(blue, 130, 150),
  'popup/battlepass/bg_tongxingzheng_jichu_02': () => faded(cell(blue, 130, 150), 0.5),
  'popup/battlepass/bg_tongxingzheng_jinjie_01': () => cell(orange, 130, 150),
  'popup/battlepass/bg_tongxingzheng_jinjie_02': () => faded(cell(orange, 130, 150), 0.5),
  'popup/signin/bg_signed': () => cell(orange, 130, 150),
  'popup/signin/bg_unsign': () => cell(plain, 130, 150),
  'popup/buildwin/deck_tab_{normal,selected}': (isChosen) => plate(isChosen ? lit : plain, 196, 58),
  'popup/buildwin/rename': () => sign('quill-ink'),
  'popup/buildwin/recommend': () => badge('stars-stack', 84),
  'popup/illustratedbook/mainwin/bg_jingdutiao_02': () => barFill(326, 12, '#ffffff', '#c4cfe6'),
  'popup/illustratedbook/mainwin/bg_jingdutiao_03': () => barFill(326, 12, '#a6f2b4', '#2f9657'),
  'popup/illustratedbook/mainwin/bg_zhezhao_da': () => faded(panel(), 0.85),
  'popup/illustratedbook/mainwin/-{id}': (n) => change(-n),
  'popup/illustratedbook/mainwin/{id}': change,
};

/**
 * Several lists here begin with an empty word or a grey that no path reaches, because the numbers
 * in the paths start at 1: quest_rate_4 takes the word and the gold at index 4. The lists stages,
 * monsters and monsterColors are declared further down. That works only because the functions read
 * them after the module has loaded; a direct use in this object would throw.
 */
const adventure: Families<Look> = {
  'guidescene/createrole/1': () => badge('info', 48),
  'guidescene/createrole/2': () => badge('cross-mark', 48),
  'guidescene/createrole/{id}': (hero) => disc(heroOf(hero), 110),
  'adventure/spirit_questbg_{1-3}': (look) => panel(420, 600, [grey, green, blue, purple][look]),
  'adventure/herospirit/quest_rate_{1-4}': (rate) =>
    stamp(['', '低', '中', '高', '完美'][rate], [grey, grey, green, blue, gold][rate]),
  'adventure/herospirit/spirit_statu_{1-3}': (state) => stamp(['', '远征中', '守卫中', '冒险中'][state], blue),
  'adventure/herospirit/not_own': () => stamp('未拥有', grey),
  'adventure/herospirit/bg_duigou': () => sign('check-mark', 48, '#7dffb0'),
  'adventure/wsqz/stageicon_{1-5}': (type) => badge(stages[type], 90),
  'adventure/wsqz/stageicon_{100-102}': (rank) => badge(monsters[rank - 100], 90, monsterColors[rank - 100][0]),
  'adventure/wsqz/bg_biaoshi_rukou': () => stamp('入口', blue),
  'adventure/wsqz/bg_biaoshi_chukou': () => stamp('出口', gold),
  'adventure/wsqz/bg_wancheng': () => stamp('完成', green),
  'adventure/wsqz/map_finished': () => stamp('驱逐完成', gold, 560, 190),
  'adventure/wsqz/btn_bag': () => badge('knapsack', 84),
  'adventure/wsqz/btn_map': () => badge('treasure-map', 84),
  'adventure/wsqz/btn_deck': () => badge('card-pick', 84),
  'adventure/wsqz/monster_icon_{100-102}': (rank) => sign(monsters[rank - 100], 48, monsterColors[rank - 100][0]),
  'adventure/wsqz/monster_title_bg_{100-102}': (rank) => plate(monsterColors[rank - 100]),
  'adventure/wsqz/bg_guanka_diban_boss': () => panel(900, 560, crimson),
  'adventure/wsqz/bg_xuanzeditu_01': () => tab(true, 310, 66),
  'adventure/wsqz/bg_xuanzeditu_02': () => tab(false, 280, 66),
  'adventure/wsqz/bg_xuanzeditu_tu_0{1,2}': (n) => sign('treasure-map', 48, n === 1 ? '#ffe6ae' : '#8899c5'),
};
/**
 * Read by the number in stageicon_{1-5}, so 1 is the dungeon gate and 5 the magnifying glass. The
 * first name only fills index 0, and without it every stage would slip by one.
 */
const stages = iconList('help dungeon-gate exit-door shop crossed-swords magnifying-glass');
/**
 * The paths count monsters from 100, so 100 is subtracted first: 100 gives the wolf, 101 the
 * minotaur and 102 the skull.
 */
const monsters = iconList('wolf-head minotaur daemon-skull');
/**
 * Runs parallel to monsters, index by index, so a monster added there needs a palette here. Signs
 * and badges take just the first shade, while plate takes the whole palette.
 */
const monsterColors = [grey, purple, crimson];

/**
 * No key occurs in two groups. If one did, the later spread would win without a word.
 */
export const windowPictures: Families<Look> = {
  ...lobby,
  ...playing,
  ...drawing,
  ...others,
  ...adventure,
};
