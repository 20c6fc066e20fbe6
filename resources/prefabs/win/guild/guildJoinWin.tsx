/*
 * Builds the celebration shown on joining a guild: a heading, the guild's flag and its name, with
 * an effect that GuildJoinWin reaches through the spine ref.
 */
import { call, Label, Node, ref } from '#engine';
import { Celebration, colors, GuildFlag, guildFlagRefs, Heading, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { GuildJoinWin } from '#src/windows/guild/ranking/guildJoinWin.ts';

const HEIGHT = 420;

export default () => {
  const win = ref(GuildJoinWin);
  const flag = guildFlagRefs();
  const parts = { nameGuild: ref(Label), runSpine: ref(RuntimeSpine), pole: ref(Node) };
  // The pole stands at 210 and the flag at -210 inside it, so the flag ends up centred at 0.
  // Turning or scaling the pole thus works from the flag's upper edge.
  return (
    <Celebration name="guildJoinWin" spine={parts.runSpine} onClose={call(win, 'onClose')} footY={-380}>
      <GuildJoinWin ref={win} {...flag} {...parts} />
      <Heading y={300} text={words_ch.guildJoined} size={40} />
      <node ref={parts.pole} name="pole" y={HEIGHT / 2}>
        <GuildFlag refs={flag} y={-HEIGHT / 2} height={HEIGHT} />
      </node>
      <Text ref={parts.nameGuild} name="guild" y={-270} size={52} color={colors.title} outline={3} />
    </Celebration>
  );
};
