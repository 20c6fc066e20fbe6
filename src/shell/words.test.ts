/*
 * Checks the merged table of words from two sides: whether it holds what the word files define,
 * and whether its texts suit the code that reads them. Both views are made once at load: `texts`
 * holds the merged pairs of key and text, `files` the modules before merging. Comparing their
 * sizes reveals a key that is defined twice or a file that was left out of the merge. The other
 * tests take the ids behind each prefix, lookups by `findWord`, and the markup and placeholders
 * inside the texts.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from '#src/engine/text/markup.ts';
import * as GameEnum from './gameEnum.ts';
import { findWord, words_ch } from './words.ts';

const texts = Object.entries(words_ch);
const files = Object.values(import.meta.glob<Record<string, object>>('./words/*.ts', { eager: true }));

test('the vocabulary is complete, and no text hides another', () => {
  expect(Object.keys(GameEnum)).toHaveLength(63);
  // A numeric enum also has its numbers as keys, for the way back from value to name. The pattern
  // drops these, so only names are counted.
  expect(Object.values(GameEnum).flatMap((names) => Object.keys(names).filter((name) => /\D/.test(name)))).toHaveLength(
    314,
  );
  expect(texts.length).toBeGreaterThanOrEqual(1204);
  // A key that stood in two files would count only once.
  expect(files.flatMap((file) => Object.values(file)).flatMap(Object.keys)).toHaveLength(texts.length);
});

// A prefix and all that may follow it. Screens leave out what has no text.
test.each([
  ['CARDZONE_', [1, 2, 3, 4, 5]],
  ['cardtypeName_', [1, 2, 3, 4, 5, 6, 7, 8]],
  ['equipCardType_', [5, 6, 7]],
  ['pub_card_type_', [1, 2, 3]],
  ['cardcategory_', [1, 2]],
  ['attribute_', [0, 1, 2]],
  ['bufftype_', [0, 1, 2, 3, 4, 5]],
  ['buffWait_desc_', [1, 3]],
  ['damage_', [1, 2]],
  ['judgeResult_', [1, 2]],
  ['askChooseCard_moveType_', [1, 2]],
  ['ZSZB_FIGURE_', [1, 2, 3, 4, 100]],
  ['figure_win_', [1, 2, 3, 4, 100]],
  ['forcename_', [1, 2, 3, 4]],
  ['num_', [1, 2, 3, 4, 5, 6, 7, 8]],
  ['guidePrompt_', [10001, 10002, 20001, 30001, 40001, 50001, 60001, 70001, 80001, 90001, 100001, 110001]],
  ['guide_title_', [1, 2, 3, 4, 5, 6, 7, 8]],
  ['guide_content_', [1, 2, 3, 4, 5, 6, 7, 8]],
  ['guide_desc_', [1, 2, 3, 4]],
  ['escape_prompt_', [9]],
  ['currencyname_', [1, 2]],
  ['itemtype_', [3, 7]],
  ['quest_condtion_', [2]],
  ['channel_', [0, 1, 2, 3, 4, 5, 6]],
  ['role_type', [1, 2, 3]],
  ['guildJoinSet_', [0, 1, 2]],
  ['guild_list_title_', [1, 2]],
  ['ladderType_', [1, 2, 3]],
  ['rankType_', [1, 2, 3, 4]],
  ['rank_title', [0, 1, 2, 3]],
  ['rank_pve_title', [0, 1, 2, 3]],
  ['rank_land_', [1, 2, 3, 4]],
  ['arena_btn_label_', [0, 1, 2, 3, 4, 5, 6]],
  ['book_title_', [0, 1, 2, 3]],
  ['compose_', [1, 2, 3]],
  ['quality_', [1, 2, 3, 4, 5]],
  ['rare_', [1, 2]],
  ['skin_quality_', [1, 2, 3, 4, 5, 6, 7]],
  ['dubtype_', [1, 2, 3, 4]],
  ['recuit_name_', [1, 2, 3]],
  ['userlevel_title_', [1, 2, 3, 4, 5]],
  ['user_statu_', [0, 1, 2, 3, 9]],
  ['vip', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
  [
    'vip_',
    [
      'CoinBonus',
      'ExtraDeckCount',
      'FreeSpeakerTimes',
      'SignInBonus',
      'SkinReturnBonus',
      'BuildCardReturnBonus',
      'HeroReturnBonus',
      'FriendLimit',
      'BlackListLimit',
      'FreeChangeHandCardTimes',
      'FreeRecruitSpiritTimes',
    ],
  ],
  ['GuildLog', ['Create', 'Join', 'Leave', 'LevelUp', 'SetRoleType']],
  ['GuildMemberLog', ['GetHero', 'GetBuildCard', 'VIPActivate', 'MVP']],
  ['expeditionStatu_', [0, 1, 2]],
  ['wsqz_zone_statu_', [0, 1, 2]],
  ['wsqz_eventtype_name_', [3, 4]],
  ['wsqz_monster_type_', [100, 101, 102]],
  ['eca_', [1, 2, 3]],
  ['herodesign_spelllabel_', [0, 1]],
  ['herodesign_spelltype_', [1, 2, 3, 4, 5, 6]],
  ['herodesign_permission_statu', [1, 2]],
  ['bannerItemTip_', [1, 2]],
])('%s has exactly its texts', (prefix, ids) => {
  // The prefix is cut off and the rest kept: under "vip", the key "vip1" gives "1" and
  // "vip_CoinBonus" gives "_CoinBonus".
  const endings = Object.keys(words_ch).flatMap((key) => (key.startsWith(prefix) ? key.slice(prefix.length) : []));
  // The first id decides for its whole row, so numbers and names can't be mixed in one. Endings of
  // another form belong to other keys: "_CoinBonus" fits neither pattern, so the row "vip" ignores
  // it.
  const form = typeof ids[0] === 'number' ? /^\d+$/ : /^[A-Z][A-Za-z]+$/;
  // Both sides are sorted as strings, "10" before "2", so the order within a row is free. A text
  // too many fails here just as a missing one does.
  expect(endings.filter((ending) => form.test(ending)).sort()).toEqual(ids.map(String).sort());
});

test('an id without a text reads absent, which an empty text is not', () => {
  // Keys are case-sensitive, so "cardzone_1" misses "CARDZONE_1". "toString" is inherited by every
  // plain object, and would give a function if `findWord` didn't ask for own keys.
  expect(['user_statu_3', 'user_statu_4', 'bufftype_0', 'cardzone_1', 'toString'].map(findWord)).toEqual([
    '游戏中',
    undefined,
    '',
    undefined,
    undefined,
  ]);
  expect(texts.filter(([, text]) => !text.trim()).map(([key]) => key)).toEqual(['bufftype_0', 'herodesign_prompt']);
});

test('no text shows a tag or loses words, and none skips a value that its reader fills in', () => {
  const look = { size: 20, color: 0xffffff, bold: false, italic: false, underline: false };
  for (const [key, text] of texts) {
    // A colour may itself be a placeholder, which is no valid colour before it is filled:
    // "color=#{0}" becomes "color=#ffd076".
    const filled = text.replace(/(color=#?)\{\d\}/g, '$1ffd076');
    expect(parseMarkup(filled, look, () => undefined).text, key).toBe(filled.replace(/<\/?[a-z][^<>]*>/g, ''));
    const used = new Set(Array.from(text.matchAll(/\{(\d+)\}/g), ([, index]) => Number(index)));
    // Indices must run from 0 without a gap, in whatever order the text uses them. "{1}/{0}" gives
    // [0, 1] and passes; "{0} {2}" gives [0, 2] where [0, 1] is due. A repeated index counts once.
    expect([...used].sort(), key).toEqual([...used.keys()].map((_, i) => i));
  }
});
