/*
 * Maps the paths of the game's runtime art to functions that paint a picture for them.
 * Placeholders in a key become the function's arguments, which select names, icons and palettes
 * from the game's data or from the small tables here. The actual painting is left to the draw
 * modules and the neighbouring picture modules. Tables by theme are merged into runtimePictures
 * below resruntime, while the guild's pictures are exported apart with their own paths.
 */
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { atelier, lintel } from '../draw/atelier.ts';
import { panel, plate } from '../draw/controls.ts';
import { cup } from '../draw/cup.ts';
import { banner, bubble, bust, disc, figure, medal, type Subject, thing } from '../draw/figures.ts';
import { ring } from '../draw/frames.ts';
import { type IconName, iconList } from '../draw/icon.ts';
import { caption, type Look, mirrored, soft } from '../draw/look.ts';
import { nightSky } from '../draw/nightSky.ts';
import { ghostlySky, otherworld } from '../draw/otherworld.ts';
import { chamfered, outline, vertical } from '../draw/paint.ts';
import { byForce, byLand, byRank, ink, palettes } from '../draw/palette.ts';
import { pantheon } from '../draw/pantheon.ts';
import { parchment } from '../draw/parchment.ts';
import { namedTile, poster, scene, sceneOf, tile } from '../draw/scenes.ts';
import { badge, pip, sign } from '../draw/signs.ts';
import { statue } from '../draw/statue.ts';
import { word } from '../draw/words.ts';
import { below, type Families } from '../families.ts';
import { announcementOf, goodName, landName, mapName, modeName, textOf } from '../names.ts';
import { forceEmblems, goodOf, heroOf, itemOf, landEmblems, modeIcon, skinOf, spiritOf } from '../subjects.ts';
import { dayAndNight, morning } from './activity.ts';
import { modeCard } from './ladder.ts';
import { tokenGround } from './recharge.ts';
import { bossRules, godRules, moreBossRules, moreGodRules, teamRules, treasuryRules, workshopRules } from './rules.ts';
import { bookCover, borderOf, darkSides, seatPrompt, shine, signed, skinGround, veil, vipBadge } from './special.ts';
import { card, hero, spirit, title } from './subjects.ts';

const { grey, green, blue, purple, orange, red, crimson, teal, violet, ice, sand, gold, plain, lit } = palettes;

/** One of a hero's numbers, with what it means. */
const explained = (icon: IconName, name: string, meaning: string): Look => ({
  ...signed(plate(lit, 420, 120), icon),
  captions: [...caption(name, 24, 34, { x: 54, color: '#ffe9b8' }), ...caption(meaning, -22, 27, { x: 54 })],
});

/** Players wear a hero's head, and a border round it. */
const isBorder = (id: number) => !!ItemDataMgr.getitemIdsByTypeandEffect(gameconf.ItemType.ITAvatarBorder, id);

/**
 * Icons and colours are parallel lists read with the same number. The keys count from 1, so the
 * first entry of both lists is a filler that keeps the numbers aligned: mvp/3 gets healing in
 * green. Lengthen both lists together.
 */
const mvpIcons = iconList('help crossed-swords flame healing sword-clash laurel-crown');
const mvpColors = [grey, red, orange, green, blue, purple];
/**
 * Parallel to emblemColors, again with a filler in place 0: emblem_2 is a flame in red.
 */
const guildEmblems = iconList('help tornado flame tree-branch fist lion');
const emblemColors = [grey, ice, red, green, gold, violet];
/**
 * Parallel to flagColors in the same way: flag_1 is a sunset in orange.
 */
const guildFlags = iconList('help sunset time-trap pentacle sunbeams night-sky');
const flagColors = [grey, orange, violet, crimson, teal, blue];
const guildRoles = iconList('help crown medal person');

/** The default border in battle leaves the frame of the hero's own force in sight. */
const hairline: Look = {
  width: 200,
  height: 275,
  draw(context, width, height) {
    // The gold line is 2 wide on an ink line of 4, so a unit of ink shows on both sides and keeps
    // it visible on light and dark art. The inset of 3 keeps the wider stroke within the picture.
    const line = chamfered(3, 3, width - 6, height - 6, 16);
    outline(context, line, ink, 4);
    outline(context, line, vertical(context, 0, height, gold[0], gold[1]), 2);
  },
};

/** All icons look right, but portraits look left, unless their skin is drawn for the left side of a dialog. */
const portrait = (subject: Subject, looksRight = false): Look => {
  // The figure is painted facing right, and turning it is a matter of mirroring the finished look.
  const look = figure(subject);
  return looksRight ? look : mirrored(look);
};

/**
 * Fixed keys such as hero/0 or gameborder/800005 stand before the {id} pattern that fits them too;
 * keep that order when adding one. The same hero appears in several sizes and crops under
 * different folders. Avatars share one range of ids between heads and borders, so isBorder asks
 * the item table which of the two to paint. In hero_big a skin without data counts as not facing
 * right and is therefore mirrored.
 */
const subjects: Families<Look> = {
  'card/{id}': (template) => card(template),
  'card_big/{id}': (template) => card(template, 385, 525),
  // Another player's hero who lies face down.
  'hero/0': () => veil('cowled', 191, 266),
  'hero/{id}': (skin) => hero(skin),
  'hero_big/{id}': (skin) => portrait(heroOf(skin), !!HeroDataMgr.getHeroSkinData(skin)?.defaultFaceDirect),
  'hero_transparent/{id}': (skin) => soft(statue(heroOf(skin), 700, 880), 0.7),
  'hero_fullscreen/{id}': (skin) => soft(sceneOf(skinOf(skin), skin), 0.7),
  'hero_skin/{id}': (skin) => bust(skinOf(skin), 120),
  'hero_head/0': () => veil('cowled', 100, 100),
  'hero_head/{id}': (hero) => bust(heroOf(hero), 100),
  'hero_skinbook/skinbook_{id}': bookCover,
  'hero_skinbook/skinbg_{1-7}': skinGround,
  'hero_skinbook/skin_{id}': (skin) => figure(heroOf(skin), 230, 330),
  'herospirit/{id}': spirit,
  'herospirit_big/{id}': (id) => portrait(spiritOf(id)),
  'herospirit_full/{id}': (id) => soft(sceneOf(spiritOf(id), id), 0.7),
  'herospirit_head/{id}': (id) => bust(spiritOf(id), 100),
  'avatar/0': () => disc({ icon: 'person', palette: grey }, 92),
  'avatar/{id}': (id) => (isBorder(id) ? ring(borderOf(id), 116) : disc(heroOf(id), 92)),
  'boss/head/{id}': (hero) => disc(heroOf(hero), 120),
  'boss/boss_{id}': (hero) => signed(plate(crimson, 600, 110), heroOf(hero).icon),
  'gameborder/800005': () => hairline,
  'gameborder/{id}': (id) => ring(borderOf(id), 200, 275),
};

/**
 * An id of 0 has its own item entry with a question icon, so it is not looked up as an item. For
 * chat bubbles 0 is blue and 1 is grey, while other ids take the palette of a border. Ranks and
 * levels that start at 0 index their tables directly, without a filler.
 */
const things: Families<Look> = {
  'item/0': () => thing({ icon: 'help', palette: grey }),
  'item/{id}': (icon) => thing(itemOf(icon)),
  'emoji/{id}': (id) => thing({ icon: 'drama-masks', palette: borderOf(id) }),
  'banneritem/{1,2}': (n) => thing({ icon: n === 1 ? 'anvil' : 'stars-stack', palette: gold }, 200),
  'wsqz/eventReward/{id}': () => thing({ icon: 'present', palette: orange }, 200),
  'shop/seckill/{id}': (good) => thing(goodOf(good), 200),
  'chatbubble/{0,1}': (isOther) => bubble(isOther ? grey : blue),
  'chatbubble/{id}': (id) => bubble(borderOf(id)),
  'vip/viplv/V{0-12}': vipBadge,
  'vip/viplv2/V{1-12}': (level) => word(textOf(`vip${level}`), 240, 70),
  'laddericon/ladder_{0-6}': (rank) => medal({ icon: 'laurels', palette: byRank[rank] }, 200),
  'arena_cup/{0-12}': cup,
  'mvp/{1-5}': (title) => medal({ icon: mvpIcons[title], palette: mvpColors[title] }, 120),
};

/**
 * The palette is the fourth argument of word, which is why the size is written out wherever a
 * colour is chosen and left to its default elsewhere. For the winning forces the name comes from
 * the game's texts and the word for victory is added: force and colour follow the same number.
 */
const words: Families<Look> = {
  'title/{id}': (id) => title(id, 422, 147),
  'winforce/{1-4}': (force) => word(`${textOf(`forcename_${force}`)}胜利`, 420, 110, byForce[force]),
  'zszb/zszb_1': () => word('神阵营胜利'),
  'zszb/zszb_3': () => word('魔阵营胜利', 420, 110, crimson),
  'zszb/zszb_100': () => word('遗忘者胜利', 420, 110, violet),
  'gameresult/title_1': () => word('胜利'),
  'gameresult/title_2': () => word('失败', 420, 110, grey),
  'gameresult/title_3': () => word('平局', 420, 110, blue),
  'battlepass/bg_huodong_biaoti': () => word('进阶通行证'),
  'popup/recruit/title_{1,3}': (row) => word(row === 1 ? '众神应召' : '百炼成卡'),
  'wsqz/land_name_{1-4}': (land) => word(landName(land), 420, 110, byLand[land]),
};

/** By a mode's picture; a room has the colours of its mode. */
const modeColors = [
  ice,
  ice,
  red,
  blue,
  purple,
  green,
  sand,
  palettes.teal,
  purple,
  green,
  blue,
  green,
  palettes.teal,
  purple,
];
/**
 * Several placeholders arrive as arguments in the order they have in the key. Names in braces give
 * their position from 0, ranges give the number itself: prompt/ban_3_e yields 1, 3 and 1, which
 * becomes seat 3, enemy, ban. With {0,1} the second page is the truthy one. Both boss keys for the
 * first page share one picture.
 */
const playing: Families<Look> = {
  'mode/mode_{id}': (picture) => {
    // The remainder lets pictures beyond the 14 colours start over: picture 16 gets the colour of
    // 2, which is red.
    const palette = modeColors[picture % modeColors.length];
    return modeCard(modeName(picture), { icon: modeIcon(picture), palette });
  },
  'prompt/{select,ban}_{1-8}_{m,e}': (isBan, seat, isEnemy) => seatPrompt(seat, !!isEnemy, !!isBan),
  'prompt/prompt_2v2': () => teamRules,
  'prompt/prompt_battleboss': () => bossRules,
  'popup/playInstructions/bg_bossStudy{0,1}': (page) => (page ? moreBossRules : bossRules),
  'popup/playInstructions/mode_zszb{0,1}': (page) => (page ? moreGodRules : godRules),
  'popup/treasury_intro': () => treasuryRules,
  'workshop/workshop_help': () => workshopRules,
  'workshop/workshop_tab_1': () => lintel('anvil'),
  'workshop/workshop_tab_2': () => lintel('chisel'),
  'workshop/workshop_tab_3': () => lintel('stars-stack'),
  'guide/bg': () => soft(scene('dusk'), 0.5),
  'guide/avatar/{id}': (hero) => figure(heroOf(hero), 160, 190),
  'guide/avatar_big/{id}': (hero) => soft(statue(heroOf(hero), 402, 560), 1.1),
  'guide/force_{1-5}': (force) => badge(forceEmblems[force], 100, byForce[force][0]),
  'guide/hero_intro_atk': () => explained('crossed-swords', '攻击', '每次命中造成的伤害'),
  'guide/hero_intro_hp': () => explained('heart-plus', '血量', '降到0即阵亡'),
};

/**
 * Colours and signs are lists of the same length, so that an id picks a matching pair.
 */
const newsColors = [violet, blue, orange, palettes.teal];
const newsSigns = iconList('laurel-crown hunting-horn present compass');
/**
 * The id wraps round the four colours: 6 gives 2, orange, and the banner's sign wraps alike to the
 * present. Ids must not be negative, as the remainder would be negative too and find no colour.
 */
const newsColor = (id: number) => newsColors[id % newsColors.length];
/**
 * The announce pattern takes a name, yet hands over a number that is used here merely to vary the
 * colour.
 */
const lobby: Families<Look> = {
  'announce/{name}': (seed) => tile({ icon: 'hunting-horn', palette: newsColor(seed) }, 640, 280, 0),
  'lobby/banner_{id}': (id) => {
    // An id without an announcement, or one without titles, gives empty strings, so the poster is
    // still painted with its sign and colour.
    const { tabTitle = '', tabSubTitle = '' } = announcementOf(id) ?? {};
    return poster({ icon: newsSigns[id % newsSigns.length], palette: newsColor(id) }, tabTitle, tabSubTitle);
  },
  'lobby/marqueeSystem': () => plate(lit, 620, 64),
  'userTips/{id}': () => panel(954, 478),
  'popup/bg_userinfo_card': () => panel(954, 478, plain),
};

/**
 * The two spellings of a land's ground lead to the same picture, hence the ignored first argument.
 * Factors such as land * 7 and map * 31 + zone turn ids into differing numbers for the painter:
 * map 2, zone 5 gives 67. Zones of neighbouring maps would share a number if the zone went past
 * 30. The border and the hover light have the size of a map's tile, 260 by 200, to lie on top of
 * it.
 */
const adventure: Families<Look> = {
  'wsqz/land_{1-4}': (land) => namedTile(landName(land), { icon: landEmblems[land], palette: byLand[land] }, 435, 766),
  'wsqz/{land,landmap}_bg_{1-4}': (_, land) => soft(sceneOf({ palette: byLand[land] }, land * 7), 0.5),
  'wsqz/landMap/map_bg_{id}': (map) => {
    // A map without data falls back to land 0, whose emblem and colours are then used, instead of
    // failing on the missing record.
    const land = WSQZDataMgr.getMapData(map)?.LandId ?? 0;
    return namedTile(mapName(map), { icon: landEmblems[land], palette: byLand[land] }, 260, 200);
  },
  'wsqz/landMap/map_border_{id}': () => ring(gold, 260, 200),
  'wsqz/landMap/map_hover_{id}': () => shine(260, 200),
  'wsqz/mapZone/zone_{id}_{id}': (map, zone) => parchment(2048, map * 31 + zone),
  'wsqz/map_bg': () => soft(scene('deep'), 0.5),
  'wsqz/shopitem_bg': () => panel(220, 300, plain),
};

/** The dearer one is golden. */
const passOf = (good: number) => ({ icon: goodOf(good).icon, palette: good % 2 ? orange : purple });
/**
 * Many grounds are one of a few scenes under different names; where several names share braces,
 * the function ignores which was asked for. Screen-sized ones mostly pass through soft with a
 * factor of 0.5 to 0.7, the coarse painting that large grounds need. For the pass, passOf decides
 * by the good's id: odd ones are orange and even ones purple, while the icon is that of the good
 * itself.
 */
const windows: Families<Look> = {
  'battlepass/bigest_reward': () => figure({ icon: 'laurel-crown', palette: orange }),
  'battlepass/bg_advance_{id}': (good) => namedTile(goodName(good), passOf(good), 360, 420),
  'battlepass/bg_advance_reward': () => panel(),
  'popup/bg_lobby': () => scene('night'),
  'popup/bg_mail': () => soft(scene('night'), 0.5),
  'popup/bg_createrole': () => pantheon,
  'popup/bg_battle': () => soft(scene('dusk'), 0.6),
  'popup/bg_{match,faction,ladderMath}': () => soft(scene('dusk'), 0.5),
  'popup/bg_{recruit_1,newget}': () => soft(scene('dawn'), 0.5),
  'popup/bg_{battlepass,mvp}': () => soft(scene('dawn'), 0.5),
  'popup/bg_recruit_3': () => soft(scene('mist'), 0.5),
  'popup/bg_recruit_4': () => soft(ghostlySky, 0.5),
  'popup/bg_adventure': () => otherworld,
  'popup/bg_treasury': () => soft(sceneOf({ palette: sand }, 31), 0.5),
  'popup/bg_{book,skinbook}': () => nightSky,
  'popup/bg_{buildcardview,rank}': () => soft(scene('deep'), 0.5),
  'popup/gameresult_bg': () => soft(scene('dusk'), 0.5),
  'popup/skin_mask': () => darkSides,
  'popup/bg_signin': () => soft(morning, 0.7),
  'popup/bg_workshop': () => atelier,
  'popup/bg_zsl': () => tokenGround,
  'popup/bg_wd_db': () => plate(plain, 1050, 624),
  'popup/activity/passcard': () => dayAndNight,
  'animate/UI/matchReady/readyNode/slider_handle': () => pip(24, true),
};

/** Loaded one by one when something shows them. */
export const runtimePictures: Families<Look> = below('resruntime', {
  ...subjects,
  ...things,
  ...words,
  ...playing,
  ...lobby,
  ...adventure,
  ...windows,
});

/**
 * These keys are not put below resruntime. The two paths for role icons give the same signs,
 * because both read guildRoles with the number from the key: 1 is the crown, 2 the medal, 3 the
 * person.
 */
export const guildPictures: Families<Look> = {
  'guild/flag_{1-5}': (n) => banner(flagColors[n], guildFlags[n]),
  'guild/emblem_{1-5}': (n) => medal({ icon: guildEmblems[n], palette: emblemColors[n] }, 120),
  'guild/icon_{1-3}': (role) => sign(guildRoles[role]),
  'guild/icon_leader/icon_{1-3}': (role) => sign(guildRoles[role]),
};
