import { type Feature, refuse } from '../feature.ts';
import { detailOf, personOf } from '../people.ts';
import { scriptedRecords } from '../records/pastGames.ts';

const NO_SUCH_PLAYER = 1014;

export const profile: Feature = {
  CReqUserGameRecord(_, session) {
    session.send('CRespUserGameRecord', { game_records: session.account.gameRecords });
  },

  CReqUserDetailInfo({ user_id }, session) {
    const { data } = personOf(session.world, user_id) ?? refuse(NO_SUCH_PLAYER);
    const game_records = session.world.accountOf(user_id)?.gameRecords ?? scriptedRecords(session.world, data);
    session.send('CRespUserDetailInfo', { info: { ...detailOf(data), game_records } });
  },
};
