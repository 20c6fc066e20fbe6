/*
 * Builds one row of a list of guilds, with five labels and a highlight, and with two buttons to
 * reject or agree. A click on the row or on a button goes to GuildItemComp, which also holds the
 * labels and the two nodes that start hidden. Size and columns are exported so that other layouts
 * can line up with them.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { colors, Press, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { GuildItemComp } from '#src/windows/guild/finder/guildItemComp.ts';

/**
 * Also the size of the pressable area and of the highlight, so the three stay congruent.
 */
export const GUILD_ROW = { width: 812, height: 80 };
/** The first two begin there, the others have their middle there. */
export const GUILD_COLUMNS = { level: -372, name: -290, members: -10, activity: 118, joining: 278 };

export default () => {
  const row = ref(GuildItemComp);
  // Spread into GuildItemComp under these names; the two nodes are passed beside them.
  const labels = {
    levelLabel: ref(Label),
    nameLabel: ref(Label),
    memberLabel: ref(Label),
    activeLabel: ref(Label),
    joinTypeLabel: ref(Label),
  };
  const selectedNode = ref(Node);
  const operateNode = ref(Node);
  const { level, name, members, activity, joining } = GUILD_COLUMNS;
  // At -56 and 56 the two buttons leave a gap of 8. Around the column at 278 they cover 170 to
  // 386, inside the row's edge at 406.
  const button = { width: 104, height: 50 };
  // The level is the one centred label whose column marks a left edge, hence the added 24: its
  // middle is at -348. The button pair shares its x with the joining label, so showing both would
  // draw them over each other.
  return (
    <node name="guildItem" {...GUILD_ROW}>
      <GuildItemComp ref={row} {...labels} selectedNode={selectedNode} operateNode={operateNode} />
      <Press name="select" {...GUILD_ROW} picture="kit/row" onClick={call(row, 'select')}>
        <node ref={selectedNode} active={false} {...GUILD_ROW}>
          <Sprite picture={asset('picture', 'kit/rowOn')} />
        </node>
        <Text ref={labels.levelLabel} x={level + 24} size={26} color={colors.value} />
        <Text ref={labels.nameLabel} x={name} anchorX={0} size={26} color={colors.title} />
        <Text ref={labels.memberLabel} x={members} size={24} />
        <Text ref={labels.activeLabel} x={activity} size={24} />
        <Text ref={labels.joinTypeLabel} x={joining} size={24} color={colors.soft} />
        <node ref={operateNode} active={false} x={joining}>
          {/* Whoever is answered leaves, and the next one moves up. */}
          <SecondTapGuard />
          <SmallButton {...button} name="reject" x={-56} label={words_ch.btl_reject} onClick={call(row, 'btnReject')} />
          <SmallButton {...button} name="agree" x={56} label={words_ch.btl_agree} onClick={call(row, 'btnJoin')} />
        </node>
      </Press>
    </node>
  );
};
