import { type Feature, refuse } from '../feature.ts';
import { keepGame, recordOf } from '../records/finishedGame.ts';
import { pastGames } from '../records/pastGames.ts';

const NO_SUCH_GAME = 1001;
const PAST_GAMES = { normal: 18, rich: 100 };

/** The matches that are over. They are entered by `battle/hosting/records.ts`. */
export const records: Feature = {
  startAccount(account, profile, world) {
    if (typeof profile === 'number') return;
    const count = world.options.pastGames ?? PAST_GAMES[profile];
    for (const game of pastGames(world, account.data, count).reverse())
      keepGame(account, game, recordOf(game, account.data.user.user_id));
  },

  CReqGameRecordDetailInfo({ game_id, end_time }, session) {
    const game = session.world.finishedGames.get(game_id) ?? refuse(NO_SUCH_GAME);
    // For who has fled the match ended then.
    session.send('CRespGameRecordDetailInfo', { record: { ...game.detail, game_end_time: end_time } });
  },
};
