import { cmsg, gamedef } from '#proto';
import { type Feature, refuse } from './feature.ts';
import { personOf, scriptedId } from './people.ts';
import type { Session } from './session.ts';
import type { Profile } from './startingData.ts';

const NO_SUCH_PLAYER = 1014;
const FRIEND_COUNTS = { normal: 5, rich: 100 };

export const social: Feature = {
  CReqUserSimpleInfo({ user_id }, session) {
    const { info, status } = personOf(session.world, user_id) ?? refuse(NO_SUCH_PLAYER);
    session.send('CRespUserSimpleInfo', { info, user_status: status });
  },
};

/** The friends of a new account: the first of the scripted players. */
export function startingFriends(profile: Profile): number[] {
  return Array.from({ length: typeof profile === 'number' ? 0 : FRIEND_COUNTS[profile] }, (_, i) => scriptedId(i));
}

/** The player's friends, as he is told of them after signing in. */
export function friendList({ account, world }: Session): cmsg.CNotifyFriendData_Data[] {
  const friends = account.friends.flatMap((id) => personOf(world, id) ?? []);
  return friends.map(({ info, status }) =>
    cmsg.CNotifyFriendData_Data.create({
      user_id: info.user_id,
      group_type: gamedef.FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND,
      user_base_info: { ...info, user_status: status },
    }),
  );
}
