/*
 * Builds the dialog that shows a guild's level, with a large number on a halo at the left and
 * progress and member limits at the right. Nothing in it can be changed; GuildLevelWin fills the
 * refs and the one call made from here is onClose.
 */
import { asset, call, Label, ProgressBar, ref, Sprite } from '#engine';
import { colors, Dialog, Meter, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { GuildLevelWin } from '#src/windows/guild/ranking/guildLevelWin.ts';

/** The level stands on the left, what it brings beside it. */
const LEVEL = -260;
/**
 * The halo is 300 wide around -260 and so ends at -110, which leaves 20 before the texts.
 */
const TEXTS = -90;

export default () => {
  const win = ref(GuildLevelWin);
  const parts = {
    numLabel: ref(NumLabel),
    progressBar: ref(ProgressBar),
    memberCountLabel: ref(Label),
    viceLeaderCountLabel: ref(Label),
    expLabel: ref(Label),
  };
  const caption = { x: TEXTS, anchorX: 0, size: 24, color: colors.soft };
  const value = { x: TEXTS, anchorX: 0, size: 28, color: colors.title };
  // The meter is placed by its middle: -90 + 220 = 130, and with a width of 440 it begins at -90
  // like the texts. The experience label has the same x and y and comes after the meter, so it
  // lies over the middle of the bar. A new meter width needs half of it in both places.
  return (
    <Dialog name="guildlevelWin" title={words_ch.l_guildlevel} width={860} height={500} onClose={call(win, 'onClose')}>
      <GuildLevelWin ref={win} {...parts} />
      <node x={LEVEL} y={10} width={300} height={300} opacity={190}>
        <Sprite picture={asset('picture', 'kit/halo')} />
      </node>
      <node name="level" x={LEVEL} y={10}>
        <NumLabel ref={parts.numLabel} />
      </node>
      <Text {...caption} y={118} text={words_ch.l_guildpopular} />
      <Meter
        ref={parts.progressBar}
        name="progress"
        color={colors.exp}
        x={TEXTS + 220}
        y={76}
        width={440}
        height={22}
      />
      <Text ref={parts.expLabel} x={TEXTS + 220} y={76} size={20} outline={2} />
      <Text {...caption} y={14} text={words_ch.l_guildscale} />
      <Text ref={parts.memberCountLabel} {...value} y={-28} />
      <Text ref={parts.viceLeaderCountLabel} {...value} y={-70} />
      <Text y={-168} text={words_ch.l_guildexp_p} size={22} color={colors.quiet} />
    </Dialog>
  );
};
