import { type Row, sheet } from './sheet.ts';

export const RecruitConf = sheet({
  Id: 'key',
  Category: 'n',
  Title: 't?',
  // A draw with an end is a limited one, whatever the date.
  EndTime: 'date?',
  Params: [
    {
      RecruitType: 'n',
      ReqItemId: 'n?',
      ReqItemCount: 'n?',
      LevelReq: 'n?',
      // Read by the game server only.
      VipExp: 'n?',
      DropId: 'n?',
      FirstDropId: 'n?',
    },
  ],
});
export type RecruitConf = Row<typeof RecruitConf>;
