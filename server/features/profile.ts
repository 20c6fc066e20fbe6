import type { Feature } from '../feature.ts';

export const profile: Feature = {
  CReqUserGameRecord(_, session) {
    session.send('CRespUserGameRecord', { game_records: session.account.gameRecords });
  },
};
