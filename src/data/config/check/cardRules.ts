/*
 * Checks cards, decks and spells across several tables and yields a line for each breach. The
 * three exported generators are independent: one looks at build cards and the decks made of them,
 * one at the cards that the modes deal, one at the spells and those who use them. They join rows
 * by maps on ids that are built anew in each call, so nothing is kept between runs.
 */
import { gameconf } from '#proto';
import { doubles, idsOf, type Rows } from './rows.ts';

const { CardCategoryType, CardType, ClientAnimationType, SpellType } = gameconf;
/**
 * Typed as plain numbers so that includes() accepts the type of any template.
 */
const EQUIPMENT: readonly number[] = [CardType.CTWeapon, CardType.CTArmor, CardType.CTTreasure];
const BUILD_TYPES = [...EQUIPMENT, CardType.CTSkill];
const CARDS_IN_DECK = 8;
/** Goods that hold a hero with a whole deck. */
const DECK_PACKS = [1, 167];

/** What the cards, their templates and decks must keep to. */
export function* cardProblems(rows: Rows): Generator<string> {
  const cards = rows('cards', 'BuildCardConf');
  // Animated cards share the template of a plain one, so the rules on templates and counts look at
  // plain cards only.
  const plain = cards.filter((card) => !card.IsDynamic);
  const templates = new Map(rows('cards', 'CardTemplate').map((row) => [row.Id, row]));

  // The ids of both sheets form one range: the lookup of a card asks for the public one first, so
  // a build card with the same id would never be found there.
  const publicIds = idsOf(rows('cards', 'Card'), 'Id');
  for (const { Id, Quality, IsDynamic, TemplateId } of cards) {
    if (publicIds.has(Id)) yield `cards: ${Id} is a public card and a build card`;
    if (Quality < 1 || Quality > 5) yield `cards BuildCardConf ${Id}: there is no quality ${Quality}`;
    if (IsDynamic && !plain.some((card) => card.TemplateId === TemplateId))
      yield `cards BuildCardConf ${Id}: the animated card has no plain twin`;
  }
  for (const template of doubles(plain.map((card) => card.TemplateId)))
    yield `cards BuildCardConf: two plain cards have the template ${template}`;
  // Without this check an empty sheet would bring a complaint for each type, on top of the one
  // from the form rules.
  if (cards.length)
    for (const type of BUILD_TYPES) {
      // More than 8 cards of a type are accepted; only fewer are reported.
      const count = plain.filter((card) => templates.get(card.TemplateId)?.Type === type).length;
      if (count < 8) yield `cards BuildCardConf: there are ${count} plain cards of type ${type}, not 8`;
    }
  for (const { Id, Category, ClientFilterType } of templates.values())
    if (ClientFilterType && Category === CardCategoryType.CCATTBuild)
      yield `cards CardTemplate ${Id}: templates of build cards have no ClientFilterType`;

  const templateOf = new Map(cards.map((card) => [card.Id, card.TemplateId]));
  // Counts templates, not cards: 8 cards of which two share a template make 7 and are no deck. 9
  // cards of 8 templates would pass, which is why the recommended decks are also checked for their
  // length.
  const isDeck = (ids: readonly number[]) => new Set(ids.map((id) => templateOf.get(id))).size === CARDS_IN_DECK;
  for (const { DeckId, CardIds = [] } of rows('cards', 'DeckRecommend'))
    if (!isDeck(CardIds) || CardIds.length !== CARDS_IN_DECK)
      yield `cards DeckRecommend ${DeckId}: a deck has 8 cards of different templates`;
  const items = new Map(rows('item', 'ItemConf').map((item) => [item.Id, item]));
  for (const good of rows('shop', 'ShopItemConf').filter((good) => DECK_PACKS.includes(good.Id))) {
    // The way to the cards leads from the good to its packs, from there to the items, and by
    // EffectId to the build cards. Packs whose item isn't found are dropped.
    const given = (good.ItemPack ?? []).flatMap((pack) => items.get(pack.Id) ?? []);
    const ids = given
      .filter((item) => item.ItemType === gameconf.ItemType.ITCardBuild)
      .map((item) => item.EffectId ?? 0);
    if (!isDeck(ids)) yield `shop ShopItemConf ${good.Id}: the pack holds no 8 cards of different templates`;
  }
}

/** What the battle decks of the modes must keep to. */
export function* battleDeckProblems(rows: Rows): Generator<string> {
  const templates = new Map(rows('cards', 'CardTemplate').map((row) => [row.Id, row]));
  const cards = rows('cards', 'Card');
  // With no cards at all, each template dealt would be reported as short.
  if (!cards.length) return;
  for (const { ModeId, data = [] } of rows('mode', 'ModeCardBook'))
    for (const { TmplId, Count } of data) {
      const where = `mode ModeCardBook ${ModeId}: template ${TmplId}`;
      if (!templates.get(TmplId)?.ClientFilterType) yield `${where} has no ClientFilterType`;
      // A card dealt several times needs as many rows in Card: Count 3 with two rows of the
      // template is reported, Count 2 is not.
      const there = cards.filter((card) => card.TemplateId === TmplId).length;
      if (Count > there) yield `${where} is dealt ${Count} times, but there are ${there} such cards`;
    }
}

/** What the spells must be for those who use them. */
export function* spellProblems(rows: Rows): Generator<string> {
  const spells = new Map(rows('spell', 'Spell').map((spell) => [spell.SpellId, spell]));
  const prompts = idsOf(rows('spell', 'SpellPrompt'), 'SpellId');
  const templates = rows('cards', 'CardTemplate');

  // Shared by the three kinds of users below. An id without a spell is passed over, which also
  // covers the 0 that stands in for a spell not given. Hidden spells need no prompt.
  function* used(id: number, types: readonly number[], by: string): Generator<string> {
    const spell = spells.get(id);
    if (!spell) return;
    if (!types.includes(spell.SpellType)) yield `spell Spell ${id}: ${by} can't use the SpellType ${spell.SpellType}`;
    if (!spell.IsHide && !prompts.has(id)) yield `spell SpellPrompt ${id} is missing, which ${by} needs`;
  }
  for (const { Id, Type, SpellId } of templates)
    yield* used(
      SpellId,
      [EQUIPMENT.includes(Type) ? SpellType.SpellTypeEquip : SpellType.SpellTypeCard],
      `card template ${Id}`,
    );
  for (const { Id, SpellIds = [], MainStatSpellId = 0 } of rows('heroes', 'HeroCardConf'))
    for (const spell of [...SpellIds, MainStatSpellId]) yield* used(spell, [SpellType.SpellTypeHero], `hero ${Id}`);
  for (const { SpellId, GameSpellId = 0 } of rows('herospirit', 'HeroSpiritSpellConf'))
    yield* used(GameSpellId, [SpellType.SpellTypeSpiritSpell], `the spirits' skill ${SpellId}`);

  const { CATUseSpell, CATUseCard, CATCardEffect } = ClientAnimationType;
  for (const { SpellId, BallisticAnimateType, Animation = [] } of spells.values()) {
    if (!BallisticAnimateType) continue;
    // The start of a projectile may be given by the spell itself or by any template that casts it,
    // so both places are searched before complaining.
    const ofCards = templates.filter((row) => row.SpellId === SpellId).flatMap((row) => row.Animation ?? []);
    const starts =
      Animation.some((entry) => entry.AnimType === CATUseSpell) ||
      ofCards.some((entry) => entry.AnimType === CATUseCard || entry.AnimType === CATCardEffect);
    if (!starts) yield `spell Spell ${SpellId}: no Animation lets its projectile fly`;
  }
}
