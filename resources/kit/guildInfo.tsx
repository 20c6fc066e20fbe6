/*
 * Shows one guild, with flag, name, level, leader, notice and a join button, for use beside a
 * list. GuildInfoComp receives refs to these parts, and the join click is sent back to it. The
 * lower block hangs on the bottom edge with fixed distances, while FillHeight scales the flag to
 * the space left above.
 */
import { asset, Change, Component, call, Label, type Ref, ref, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { GuildInfoComp } from '#src/ui/guild/guildInfoComp.ts';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { GuildFlag, guildFlagRefs } from './guildFlag.tsx';
import { FixedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * Height at which the flag block is laid out, and also the divisor in FillHeight. Both uses must
 * agree, or the flag would not fill its space exactly.
 */
const FLAG = 260;
const INNER = 372;

/** Grows as high as its parent. */
class FillHeight extends Component {
  /**
   * Must not be 0, as `fit` divides by it. GuildInfo sets it to 260.
   */
  usualHeight = 1;

  override onLoad() {
    // Called again on a change of the parent's size, since the space above the lower block depends
    // on how high the panel is made.
    this.node.watch(Change.parentSize, () => this.fit());
    // The watch reports later changes; this call sets the scale for the size already there.
    this.fit();
  }
  private fit() {
    // One number scales both axes, so the proportions hold. At the usual 700 the parent is 700 -
    // 18 - 324 = 358 high, which gives 358 / 260 ≈ 1.38. Without a parent the scale is 1.
    this.node.setScale((this.node.parent?.height ?? this.usualHeight) / this.usualHeight);
  }
}

/**
 * `x` is the left edge, counted from the middle. The value starts 54 further on and may run to the
 * inner right edge: for x = -186 + 110 = -76 that leaves 186 + 76 - 54 = 208.
 */
const Fact = ({ x, name, value }: { x: number; name: string; value: Ref<Label> }) => (
  <node x={x} y={250}>
    <Text anchorX={0} text={name} size={22} color={colors.quiet} />
    <Text ref={value} x={54} anchorX={0} widest={INNER / 2 - x - 54} size={22} color={colors.title} />
  </node>
);

/** A guild beside a list of guilds, 420 wide. Its flag takes the height that the rest leaves, which needs 350. */
export function GuildInfo({ ref: info = ref(GuildInfoComp), children, ...place }: ElementProps & InfoProps) {
  const flag = guildFlagRefs();
  const labels = { nameLabel: ref(Label), levelLabel: ref(Label), leaderLabel: ref(Label), noticeLabel: ref(Label) };
  // Shared by GuildInfoComp and the button, so the component has the button itself at hand as well
  // as its click.
  const btnJoin = ref(CommonBtn);
  // FillHeight needs the plain node round it: it scales its own node but measures the parent,
  // which the Widget stretches. In the lower block y counts up from the bottom edge, so the name
  // at 296 stays under the flag, whose space ends at 324.
  return (
    <node name="guildInfo" width={420} height={700} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <GuildInfoComp ref={info} {...flag} {...labels} btnJoin={btnJoin} />
      {children}
      <node width={INNER} height={FLAG}>
        <Widget top={18} bottom={324} />
        <node>
          <FillHeight usualHeight={FLAG} />
          <FixedPicture width={278} height={278} path="kit/halo" />
          <GuildFlag refs={flag} height={FLAG} />
        </node>
      </node>
      <node width={INNER} height={1}>
        <Widget bottom={0} />
        <Text ref={labels.nameLabel} y={296} size={30} color={colors.title} outline={1.5} />
        <Fact x={-INNER / 2} name={words_ch.userlevel_title_1} value={labels.levelLabel} />
        <Fact x={-INNER / 2 + 110} name={words_ch.role_type1} value={labels.leaderLabel} />
        <FixedPicture y={162} width={INNER} height={132} path="kit/field">
          <Text
            ref={labels.noticeLabel}
            width={INNER - 28}
            height={116}
            box="wrap"
            valign="top"
            size={22}
            lineHeight={29}
          />
        </FixedPicture>
        <PrimaryButton
          ref={btnJoin}
          name="join"
          y={52}
          width={280}
          label={words_ch.btl_join}
          onClick={call(info, 'clickJoin')}
        />
      </node>
    </node>
  );
}
/**
 * Optional, because GuildInfo makes a ref of its own when none is given; the join button needs one
 * to call.
 */
type InfoProps = { ref?: Ref<GuildInfoComp> };
