import { type Feature, refuse } from '../feature.ts';
import { numberOf, personOf } from '../people/people.ts';

const NO_SUCH_PLAYER = 1014;
const NAMES = ['星河', '奥林匹斯', '昆仑之巅', '瓦尔哈拉', '九柱神'];

/** Real players are in no guild yet. Of those of scripted players there is only the name. */
export const guild: Feature = {
  afterSignIn(session) {
    session.send('CNotifyGuildData');
  },

  CReqGuildUserGuildInfo({ user_id }, session) {
    if (!personOf(session.world, user_id)) refuse(NO_SUCH_PLAYER);
    session.send('CRespGuildUserGuildInfo', { user_id, name: guildNameOf(numberOf(user_id)) });
  },
};

/** Every third scripted player is in no guild. */
const guildNameOf = (number: number | undefined) =>
  number === undefined || number % 3 === 2 ? '' : NAMES[Math.floor(number / 3) % NAMES.length];
