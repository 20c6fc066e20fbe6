import { type Row, sheet } from './sheet.ts';

const stat = sheet({ Stat: 'n', Value: 'n' });

export const HeroCardConf = sheet({
  Id: 'key',
  Name: 't',
  Quality: 'n?',
  Rarity: 'n?',
  Force: 'n?',
  Hp: 'n',
  Atk: 'n',
  Gender: 'n?',
  // 0 is strength; without it a hero has no main attribute.
  MainStat: 'n?',
  MainStatSpellId: 'n?',
  DefaultStats: [stat],
  MaxStats: [stat],
  RefineReqCoin: 'n?',
  RefineReqItem: 'pack[]',
  OriginSkin: 'n?',
  SpellIds: 'n[]',
  BuildCards: [{ CardId: 'n', Count: 'n' }],
  ComposeReqItem: 'pack[]',
  HowToGet: 't?',
  GodsTokenFree: 'f?',
  AvatarHeadId: 'n?',
  HideInBook: 'f?',
  IsNewOnline: '1?',
  HeroIntroduce: 't?',
  HeroTypeTag: 't[]',
  offestX: 'n?',
  Tags: 'n[]',
  // Read by the game server only.
  RefineStatRange: { Min: 'n', Max: 'n' },
});
export type HeroCardConf = Row<typeof HeroCardConf>;

/** The books that list heroes to collect. */
export const HeroCollectionConf = sheet({
  Id: 'key',
  Name: 't',
  page: 'n',
  pos: 'n[]',
  HeroIds: 'n[]',
  QuestIds: 'n[]',
});
export type HeroCollectionConf = Row<typeof HeroCollectionConf>;
