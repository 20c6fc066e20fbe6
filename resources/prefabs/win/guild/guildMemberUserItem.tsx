/*
 * Builds one row of the guild's member list: a picture and title for the role, then the name and
 * six further values. GuildMemberItemComp holds the refs and nothing here takes a click of its
 * own. The row's size and columns are exported because the member view sets its captions by the
 * same numbers.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { colors, ListRow, LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { GuildMemberItemComp } from '#src/windows/guild/members/guildMemberItemComp.ts';

/**
 * Half of the width is 635, so the columns from -606 to 566 keep inside the row. A new width also
 * changes the captions and the list in the member view.
 */
export const MEMBER_ROW = { width: 1270, height: 70 };
/** Where the columns stand; role and name begin there. */
export const MEMBER_COLUMNS = {
  role: -606,
  name: -440,
  activity: -112,
  battles: 42,
  weekMerit: 184,
  merit: 312,
  goods: 440,
  state: 566,
};
const { role, name, activity, battles, weekMerit, merit, goods, state } = MEMBER_COLUMNS;
const SIZE = 24;

export default () => {
  // postitlesp is the role's picture and postitle the text next to it. The names must match the
  // properties of GuildMemberItemComp.
  const parts = {
    postitlesp: ref(RuntimeImg),
    postitle: ref(Label),
    nickname: ref(Label),
    activeScore: ref(Label),
    battleTimes: ref(Label),
    weekScore: ref(Label),
    totalScore: ref(Label),
    guildPoint: ref(Label),
    onlineStatus: ref(Label),
    selectedNode: ref(Node),
  };
  // The picture's middle is at role + 20 and it is 44 wide, so it ends at role + 42, 8 before the
  // title. A name is held to 240, from -440 to -200, so that a long one stays clear of the
  // activity centred at -112.
  return (
    <ListRow name="guildMemberUserItem" {...MEMBER_ROW}>
      <GuildMemberItemComp {...parts} />
      <node ref={parts.selectedNode} active={false} {...MEMBER_ROW}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <LoadedPicture ref={parts.postitlesp} x={role + 20} width={44} height={44} />
      <Text ref={parts.postitle} x={role + 50} anchorX={0} size={SIZE} color={colors.title} />
      <Text ref={parts.nickname} x={name} anchorX={0} widest={240} size={SIZE} />
      <Text ref={parts.activeScore} x={activity} size={SIZE} color={colors.value} />
      <Text ref={parts.battleTimes} x={battles} size={SIZE} color={colors.soft} />
      <Text ref={parts.weekScore} x={weekMerit} size={SIZE} color={colors.value} />
      <Text ref={parts.totalScore} x={merit} size={SIZE} color={colors.soft} />
      <Text ref={parts.guildPoint} x={goods} size={SIZE} color={colors.soft} />
      <Text ref={parts.onlineStatus} x={state} size={SIZE} />
    </ListRow>
  );
};
