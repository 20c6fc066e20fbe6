/*
 * Checks how the name of an account is read as a profile, and what accounts with such names start
 * with. One world with a fixed seed and a standing clock serves the tests, which ask it for
 * accounts by name. Much of what normal and rich players must have is drawn from the game's
 * tables, so new rows there are checked too.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { currentLadders } from './ladder.ts';
import { collected, inBag } from './possessions.ts';
import { profileOf } from './startingData.ts';
import { rows } from './tables.ts';
import { World } from './world.ts';

const world = new World({ seed: 1, time: new Date('2026-02-01 20:00'), timeStands: true }, () => {});

test('the name of an account tells how far it has come', () => {
  const names = [
    'anna',
    '13912345678',
    'fresh',
    'normal 2',
    '13012345678',
    'rich',
    '13112345678',
    'guide:4',
    '13200000007',
  ];
  // "normal 2" counts because only the start of a name is matched, while 13912345678 tells
  // nothing, as its prefix is none of 130, 131 and 132.
  expect(names.map(profileOf)).toEqual([undefined, undefined, 0, 'normal', 'normal', 'rich', 'rich', 4, 7]);
});

test('new players have what their guides gave them', () => {
  const [fresh, guided] = ['anna', 'guide:2'].map((name) => world.account(name).data);
  expect(fresh).toMatchObject({ user: { nickname: '', complete_info_time: 0, guide_step: 0 }, heros: [], items: [] });
  expect(fresh.deck_data.decks).toMatchObject([{ hero_id: 0, is_common: true }]);
  // For toMatchObject a list must have the same length, so each {} stands for one entry with any
  // content: here one hero and four cards.
  expect(guided).toMatchObject({ user: { guide_step: 2 }, heros: [{}], build_cards: [{}, {}, {}, {}] });
  expect(guided.items).toMatchObject([{}, { item_id: 100077 }, { item_id: 100101, count: 300 }, { item_id: 100082 }]);
});

test.each(['normal', 'rich'])('a %s player can enter every mode with full decks', (name) => {
  const { data } = world.account(name);
  const { heros, deck_data, build_cards, user } = data;
  const ladders = currentLadders(data);
  const cards = new Map(rows('cards', 'BuildCardConf').map((row) => [row.Id, row.TemplateId]));
  const owned = new Set(build_cards.map((card) => card.card_id));
  const ladderDecks = ladders.flatMap((ladder) => ladder.used_decks);
  for (const deck of [...deck_data.decks, ...ladderDecks]) {
    // Eight different templates: two cards of the same template would make the set smaller, even
    // if their ids differ.
    expect(new Set(deck.cards.map((id) => cards.get(id))).size).toBe(8);
    expect(deck.cards.every((id) => owned.has(id))).toBe(true);
  }
  expect(ladders.map((ladder) => ladder.used_decks.length)).toEqual(name === 'rich' ? [5, 4, 2] : [5, 7, 2]);

  const forces = new Map(rows('heroes', 'HeroCardConf').map((row) => [row.Id, row.Force]));
  // Heroes that expire don't count towards what a mode asks for.
  const permanent = heros.filter((hero) => !hero.expire_time);
  for (const mode of rows('mode', 'ModeConf')) {
    expect(user.level).toBeGreaterThanOrEqual(mode.LevelReq ?? 0);
    for (const { Force, Count } of mode.HeroFroceCountReq ?? [])
      expect(permanent.filter((hero) => forces.get(hero.hero_id) === Force).length).toBeGreaterThanOrEqual(Count);
  }
});

test('a rich player owns all that can be owned', () => {
  const { data } = world.account('rich');
  const { ITCurrency, ITExp, ITVipExp, ITBattlePassExp, ITExtraDeckCount } = gameconf.ItemType;
  const { ITOGExpelMapItem, ITWeekCard, ITMonthCard, ITHeroSpirit } = gameconf.ItemType;
  const amounts = [ITCurrency, ITExp, ITVipExp, ITBattlePassExp, ITExtraDeckCount];
  const noThings = [...amounts, ITOGExpelMapItem, ITWeekCard, ITMonthCard];
  // A spirit is looked for by the EffectId of its item, anything else in the collection or the
  // bag.
  const owns = (item: ItemConf) =>
    item.ItemType === ITHeroSpirit
      ? data.hero_spirits.some((spirit) => spirit.hero_spirit_id === item.EffectId)
      : collected(data, item) || inBag(data, item.Id);
  // Compared with an empty list instead of a count, so that a failure shows which items are
  // missing.
  expect(rows('item', 'ItemConf').filter((item) => !noThings.includes(item.ItemType) && !owns(item))).toEqual([]);
  expect(data.build_cards).toHaveLength(rows('cards', 'BuildCardConf').length);
  // The number is exact, so a hero given twice would fail as well.
  expect(data.heros).toHaveLength(rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook).length);
});
