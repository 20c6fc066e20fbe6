import { type Row, sheet } from './sheet.ts';

export const WorkshopGlobalConf = sheet({
  TotalPoint: 'n',
  AtkPointRequest: 'n',
  HpPointRequest: 'n',
  StrengthPointRequest: 'n',
  IntellectPointRequest: 'n',
  SpeedPointRequest: 'n',
  AttriMaxPoint: 'n',
  HeroSpellNameMaxLength: 'n',
  HeroSpellIntroMaxLength: 'n',
  HeroSpellTypes: 'n[]',
  DesignHeroNeedScore: 'n',
  HeroTrialMode: 'n[]',
});
export type WorkshopGlobalConf = Row<typeof WorkshopGlobalConf>;

export const WorkshopActivityConf = sheet({
  Id: 'key',
  DesignHeroList: 'n[]',
  // Read by the game server only.
  StartTime: 'date',
  EndTime: 'date',
  DesignScore: 'n',
  Score: 'n',
});
export type WorkshopActivityConf = Row<typeof WorkshopActivityConf>;

/** The tree of choices: an option's parent is its id ÷ 100. */
export const EcaOption = sheet({ Id: 'key', Name: 't' });
export type EcaOption = Row<typeof EcaOption>;

/** The values that a designer can set: named ones, a range, or both. */
export const parameter = sheet({
  Id: 'key',
  ValueDefaultLabel: 't',
  SpecifyValues: [{ Value: 'n', Label: 't' }],
  ValueRangeMin: 'n?',
  ValueRangeMax: 'n?',
});
export type parameter = Row<typeof parameter>;

const eca = sheet({ Id: 'key', OptionType: 'n', Desc: 't', Type: 'n', Params: 'n[]' });
/** A leaf of the tree: when, under what condition, and what a spell does. */
export type Eca = Row<typeof eca>;
export const event = eca;
export const condition = eca;
export const action = eca;
