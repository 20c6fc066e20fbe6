import { animation, type Row, sheet, statReq } from './sheet.ts';

/** The public cards of the battle deck. */
export const Card = sheet({ Id: 'key', Name: 't', Suit: 'n?', Number: 'n?', TemplateId: 'n' });
export type Card = Row<typeof Card>;

/** What a card is. */
export const CardTemplate = sheet({
  Id: 'key',
  Name: 't',
  Category: 'n',
  Type: 'n',
  SpellId: 'n',
  ClientFilterType: 'n?',
  ClientCanRequest: '1?',
  StatReq: [statReq],
  Animation: [animation],
});
export type CardTemplate = Row<typeof CardTemplate>;

/** The cards that players collect and put into decks. */
export const BuildCardConf = sheet({
  Id: 'key',
  Name: 't',
  TemplateId: 'n',
  Quality: 'n',
  Tags: 'n[]',
  IsDynamic: 'f?',
  ExclusiveHeroId: 'n?',
  ExclusiveQuestIds: 'n[]',
  ComposeReqItem: 'pack[]',
  HowToGet: 't?',
  Story: 't?',
  HideInBook: 'f?',
  IsNewOnline: '1?',
});
export type BuildCardConf = Row<typeof BuildCardConf>;

export const DeckRecommend = sheet({ DeckId: 'key', HeroId: 'n', Name: 't', CardIds: 'n[]', Reason: 't?' });
export type DeckRecommend = Row<typeof DeckRecommend>;

/** What the draws can give, as items. By position: heroes, build cards, spirits. */
export const DrawConfig = sheet({ IdList: 'n[]' });
export type DrawConfig = Row<typeof DrawConfig>;
