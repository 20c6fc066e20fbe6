/*
 * Describes the tutorial's steps, its scripted battles and the parts of random nicknames. The
 * constants hold the columns, and `Row` derives the row types from them.
 */
import { type Row, sheet } from './sheet.ts';

/** The steps of the tutorial. */
export const GuideConf = sheet({
  guideId: 'key',
  stepId: 'key',
  dialog: 't?',
  dialogType: 'n?',
  dialogAvatarId: 'n?',
  dialogPos: { y: 'n' },
  guideType: 'n?',
  lifeTime: 'n?',
  delay: 'n?',
  needActivate: '1?',
  hasStopAction: '1?',
  isTransparent: '1?',
  clickAreaType: 'n?',
  clickArea: { x: 'n?', y: 'n?', width: 'n?', height: 'n?', radius: 'n?' },
  cardId: 'n?',
  clickAnimateType: 'n?',
  arrowDirection: 'n?',
  operatePrompt: 'rt?',
  promptPosY: 'n?',
  animateScale: 'n?',
  needSave: '1?',
  Reward: 'pack[]',
  autoPass: '1?',
});
/**
 * `guideId` and `stepId` name a row together: step 2 of guide 1 isn't step 2 of guide 3.
 * `dialogPos` has a `y` whenever it exists, but `clickArea` may lack any of its numbers.
 */
export type GuideConf = Row<typeof GuideConf>;

/** The scripted battles of the tutorial. */
export const BattleGuide = sheet({
  guideId: 'key',
  selfHeroId: 'n',
  selfHp: 'n',
  selfAtk: 'n',
  enemyHeroId: 'n',
  selfHandCardIds: 'n[]',
  enemyHandCardIds: 'n[]',
  enemyEquipCardIds: 'n[]',
  selfSpellIds: 'n[]',
});
export type BattleGuide = Row<typeof BattleGuide>;

/** What random nicknames are made of. */
export const randomname = sheet({
  prefix1: 't[]',
  prefix2: 't[]',
  prefix3: 't[]',
  mid: 't[]',
  suffix1: 't[]',
  suffix2: 't[]',
});
/**
 * Any of the lists may be missing, and no column is a key.
 */
export type randomname = Row<typeof randomname>;
