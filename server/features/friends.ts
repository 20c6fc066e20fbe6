import { cmsg, gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { keepInviting } from '../gathering/scriptedFriends.ts';
import { personOf, scriptedId } from '../people/people.ts';
import type { Session } from '../session.ts';

const NO_SUCH_PLAYER = 1014;
const FRIEND_COUNTS = { normal: 5, rich: 100 };

export const friends: Feature = {
  // His friends are the first of the scripted players.
  startAccount(account, profile) {
    if (typeof profile !== 'number')
      account.friends.push(...Array.from({ length: FRIEND_COUNTS[profile] }, (_, i) => scriptedId(i)));
  },

  afterSignIn(session) {
    session.send('CNotifyFriendData', { datas: friendList(session), finish_mark: true });
    const { invite } = session.world.options;
    if (invite && session.account.friends.length) keepInviting(session, invite);
  },

  CReqUserSimpleInfo({ user_id }, session) {
    const { info, status } = personOf(session.world, user_id) ?? refuse(NO_SUCH_PLAYER);
    session.send('CRespUserSimpleInfo', { info, user_status: status });
  },
};

function friendList({ account, world }: Session): cmsg.CNotifyFriendData_Data[] {
  const friends = account.friends.flatMap((id) => personOf(world, id) ?? []);
  return friends.map(({ info, status }) =>
    cmsg.CNotifyFriendData_Data.create({
      user_id: info.user_id,
      group_type: gamedef.FriendGroupType.FRIEND_GROUP_TYPE_MY_FRIEND,
      user_base_info: { ...info, user_status: status },
    }),
  );
}
