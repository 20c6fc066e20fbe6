/*
 * Builds a card for one guild role with icon, name, a frame for the selected card and a mark for
 * the role held at present.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { colors, ListRow, LoadedPicture, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { GuildRoleItemComp } from '#src/windows/guild/members/guildRoleItemComp.ts';

const CARD = { width: 180, height: 210 };

export default () => {
  // currentLab is a Node, not a Label, because its text is fixed and it is shown or hidden as a
  // whole. It and selectedNode start inactive, so a new card shows neither until they are switched
  // on.
  const parts = { selectedNode: ref(Node), currentLab: ref(Node), nameLabel: ref(Label), roleIcon: ref(RuntimeImg) };
  return (
    <ListRow name="guildRoleItem" {...CARD}>
      <GuildRoleItemComp {...parts} />
      <node ref={parts.selectedNode} active={false} {...CARD}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <LoadedPicture ref={parts.roleIcon} y={34} width={100} height={100} />
      <Text ref={parts.nameLabel} y={-44} size={26} color={colors.title} />
      <node ref={parts.currentLab} active={false} y={-78}>
        <Text text={words_ch.l_presentRole} size={20} color={colors.gain} />
      </node>
    </ListRow>
  );
};
