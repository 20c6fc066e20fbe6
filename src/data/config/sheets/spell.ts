import { animation, type Row, sheet, statReq } from './sheet.ts';

export const Spell = sheet({
  SpellId: 'key',
  Name: 't',
  SpellType: 'n',
  Tags: 'n[]',
  StatReq: [statReq],
  Animation: [animation],
  BallisticAnimateType: 'n?',
  IsHide: 'f?',
  ShowIconId: 'n?',
});
export type Spell = Row<typeof Spell>;

/** The texts that windows and battles show for a spell. */
export const SpellPrompt = sheet({
  SpellId: 'key',
  Name: 't',
  Desc: 'rt?',
  Selecting: 'rt?',
  askOperate: 'rt?',
  Finish: 'rt?',
  FinishAfterDuel: 'rt?',
  Trigger: 'rt?',
  Used: 'rt?',
  NoTargets: 'rt?',
  JudgeEffect: 'rt?',
  equip: 'rt?',
  OGExpelMapDesc: 'rt?',
  ExclusiveHeroId: 'n?',
  UsedSplit: 'f?',
  isAoe: 'f?',
  verifyTargets: '1?',
  OperateWeight: 'n?',
});
export type SpellPrompt = Row<typeof SpellPrompt>;

export const Buff = sheet({
  Id: 'key',
  Name: 't',
  Desc: 'rt?',
  BuffType: 'n?',
  IconId: 'n?',
  NumType: 'n?',
  Tag: 'n[]',
  UIHandleId: 'n?',
});
export type Buff = Row<typeof Buff>;

/** How many milliseconds an effect takes that has no end of its own. */
export const GameAnimateData = sheet({ Id: 'n', Path: 'textKey', finishTime: 'n' });
export type GameAnimateData = Row<typeof GameAnimateData>;
