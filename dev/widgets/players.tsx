/*
 * Shows player rows in several widths and with different parts, filled with made-up players.
 * Players builds five rows, and PlayersSheet finds them by searching below its node instead of
 * taking refs, so a row added there is filled as well. What a player looks like follows from the
 * index of his row.
 */
import { ref } from '#engine';
import { AddFriendButton, ListRow, PlayerRow, Text } from '#kit';
import { gameconf, gamedef } from '#proto';
import { SocialData } from '#src/data/social/friendData.ts';
import { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { Sheet } from './gallery.ts';

const { USER_GAME_STATUS_OFFLINE: OFFLINE, USER_GAME_STATUS_FREE: FREE } = gamedef.UserGameStatus;

class PlayersSheet extends Sheet {
  override start() {
    // The index drives the variety: levels run 7, 20, 33, 46, 59, titles go 2, 3, 4, 2, 3, and the
    // three nicknames repeat from the fourth row on.
    for (const [i, row] of this.node.componentsBelow(SocialUserItem).entries()) {
      const info = gamedef.FriendUserInfo.create({
        nickname: ['云游四海', '追风少年不回头', '阿青'][i % 3],
        gender: i % 2 ? gameconf.GenderType.GTFemale : gameconf.GenderType.GTMale,
        level: 7 + 13 * i,
        vip_level: 1 + i,
        is_vip_active: i % 2 === 0,
        show_title: { id: 2 + (i % 3) },
      });
      row.setData(info, 1 + i, i === 2 ? OFFLINE : FREE);
      if (row.lbGroupName) row.lbGroupName.text = '星河公会';
      // The button stands beside the player row, not below it, hence the search from the parent.
      // The last two rows have no button and are passed over.
      row.node.parent?.componentBelow(AddFriendBtn)?.setData(new SocialData(1 + i, false));
    }
  }
}

/** The rows that show players, in what they choose to tell. */
export function Players() {
  const sheet = ref(PlayersSheet);
  const [title, rank] = [{ x: 360 }, { x: 490 }];
  return (
    <node>
      <PlayersSheet ref={sheet} />
      {[240, 120, 0].map((y) => (
        <ListRow y={y} width={1100}>
          <PlayerRow x={-480} widestName={250} guild={{}} title={title} rank={rank} />
          <AddFriendButton x={460} caption={y ? '添加' : undefined} />
        </ListRow>
      ))}
      <ListRow x={-380} y={-140} width={340}>
        <PlayerRow x={-115} widestName={170} onHead={false}>
          <Text x={62} y={-22} anchorX={0} text="游戏中" />
        </PlayerRow>
      </ListRow>
      <ListRow x={20} y={-140} width={400}>
        <PlayerRow x={-145} widestName={230} lines={1} />
      </ListRow>
    </node>
  );
}
