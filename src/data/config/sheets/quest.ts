import { type Row, sheet } from './sheet.ts';

export const QuestConf = sheet({
  QuestId: 'key',
  Name: 't',
  Desc: 't?',
  QuestType: 'n',
  Reward: 'pack[]',
  Score: 'n?',
  NewbieScore: 'n?',
  MaxCompleteCount: 'n?',
  BattlePassSeason: 'n[]',
  BattlePassWeek: 'n[]',
  LinkTo: 'n[]',
  RewardDelayDay: 'n?',
  RewardReqMinCreateRoleDay: 'n?',
  Tag: 'n[]',
  // Read by the game server only.
  IsAutoAccept: '1?',
  ResetType: 'n?',
});
export type QuestConf = Row<typeof QuestConf>;

export const QuestConditionConf = sheet({
  ConditionId: 'key',
  QuestId: 'n',
  Count: 'n',
  Desc: 't?',
  ConditionType: 'n',
  ClientTags: 'n[]',
  // Read by the game server only.
  Param: 'n[]',
  GameMode: 'n[]',
  UseHero: 'n[]',
});
export type QuestConditionConf = Row<typeof QuestConditionConf>;

/** The guide's list of ways to VIP experience. */
export const VipJumpConf = sheet({ Id: 'key', Name: 'rt', LinkTo: 'n?', Param: 'n[]', isHiden: 'f?' });
export type VipJumpConf = Row<typeof VipJumpConf>;
