/*
 * Lays out a 430 × 738 panel for the player's own guild: flag on top, then name, score, three
 * facts, notice and a row of buttons. The panel holds no data itself. It makes refs, hands them to
 * GuildMyInfoComp and puts the same refs on the labels and pictures, so the component can write to
 * what is drawn here. Clicks go another way: they are bound by method name to the window behind
 * `win`. Four nodes start hidden, and their refs come from the caller, who can thus switch them
 * on.
 */
import { asset, call, Label, Layout, type Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { GuildMyInfoComp } from '#src/windows/guild/own/guildMyInfoComp.ts';
import type { MyGuildWin } from '#src/windows/guild/own/myGuildWin.ts';
import { RoundButton, SignButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { GuildFlag, guildFlagRefs } from './guildFlag.tsx';
import { FixedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import { Text } from './text.tsx';

/**
 * Positions in the card count from its middle, so the edges are at ±215 and ±369. The flag, 336
 * high at y 184, reaches up to 352 and leaves 17 above it.
 */
const CARD = { width: 430, height: 738 };
/**
 * Spread into both SignButtons, so the two edit signs stay alike. The nodes round them are 44
 * square.
 */
const EDIT = { picture: 'kit/guild/edit', width: 34, height: 34 };
/**
 * At y -170 the notice box runs from -112 down to -228, between the rule at -106 and the button
 * row, which begins at -246.
 */
const NOTICE = { width: 392, height: 116 };

/**
 * `widest` gets the same number as the node, so a long value is held to its own column. With 96 +
 * 196 + 96 the three facts take 388 of the card's 430.
 */
const Fact = ({ caption, value, width = 96 }: { caption: string; value: Ref<Label>; width?: number }) => (
  <node width={width} height={60}>
    <Text text={caption} y={16} size={20} color={colors.quiet} />
    <Text ref={value} y={-14} widest={width} size={24} color={colors.title} />
  </node>
);

type GuildCardProps = NodeAttributes & {
  /**
   * Points at the component and not at the card's outer node.
   */
  ref?: Ref<GuildMyInfoComp>;
  win: Ref<MyGuildWin>;
  /** The places of what only some may do. */
  settingNode: Ref<Node>;
  mailNode: Ref<Node>;
  btnNameNode: Ref<Node>;
  btnNoticeNode: Ref<Node>;
};

/** The own guild under its flag, with the ways to its other windows. */
export function GuildCard(props: GuildCardProps) {
  // The named props are taken out first so that `place` holds plain node attributes. It is spread
  // after CARD, so a caller's width or height wins over 430 × 738.
  const { ref: card, win, settingNode, mailNode, btnNameNode, btnNoticeNode, ...place } = props;
  const flag = guildFlagRefs();
  // The keys are spread as attributes of GuildMyInfoComp, so they must match the names it expects.
  // Renaming one here without the component cuts the link between the two.
  const parts = {
    nameLabel: ref(Label),
    levelLabel: ref(Label),
    leaderLabel: ref(Label),
    noticeLabel: ref(Label),
    memberLabel: ref(Label),
    activeScore: ref(Label),
  };
  // Later siblings are drawn over earlier ones: the halo has to come before the flag to shine from
  // behind it.
  return (
    <node name="guildCard" {...CARD} {...place}>
      <Sprite picture={asset('picture', 'kit/row')} />
      <GuildMyInfoComp ref={card} {...flag} {...parts} />
      <FixedPicture path="kit/halo" y={176} width={430} height={430} />
      <GuildFlag refs={flag} y={184} height={336} />
      <node y={-12} height={44}>
        <Layout kind="row" spacing={4} align="center" fit="width" />
        <Text ref={parts.nameLabel} size={34} color={colors.title} outline={2} />
        <node ref={btnNameNode} active={false} width={44} height={44}>
          <SignButton {...EDIT} name="rename" onClick={call(win, 'clickModifyName')} />
        </node>
      </node>
      <Text ref={parts.activeScore} y={-34} size={18} color={colors.quiet} />
      <node y={-64} height={60}>
        <Layout kind="row" align="center" fit="width" />
        <Fact caption={words_ch.l_guildLevel} value={parts.levelLabel} />
        <Fact caption={words_ch.role_type1} value={parts.leaderLabel} width={196} />
        <Fact caption={words_ch.l_guildMembers} value={parts.memberLabel} />
      </node>
      <node y={-106} height={6}>
        <Rule width={360} />
      </node>
      <Text
        ref={parts.noticeLabel}
        y={-170}
        {...NOTICE}
        box="wrap"
        valign="middle"
        align="center"
        size={21}
        lineHeight={29}
        color={colors.soft}
      />
      <node ref={btnNoticeNode} active={false} x={188} y={-114} width={44} height={44}>
        <SignButton {...EDIT} name="notice" onClick={call(win, 'clickModifyNotice')} />
      </node>
      <node y={-300} height={108}>
        <Layout kind="row" align="center" fit="width" />
        <RoundButton
          picture="kit/guild/ranking"
          label={words_ch.btl_guildRank}
          onClick={call(win, 'onClickRankList')}
        />
        <RoundButton picture="kit/guild/level" label={words_ch.btl_guildLevel} onClick={call(win, 'clickGuildlevel')} />
        <node ref={settingNode} active={false} width={100} height={108}>
          <RoundButton
            picture="kit/guild/settings"
            label={words_ch.btl_guildSetting}
            onClick={call(win, 'onClickSetting')}
          />
        </node>
        <node ref={mailNode} active={false} width={100} height={108}>
          <RoundButton picture="kit/guild/mail" label={words_ch.btl_guildMail} onClick={call(win, 'onClickMail')} />
        </node>
      </node>
    </node>
  );
}
