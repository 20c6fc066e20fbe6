/*
 * Builds a full window with a hero's art on the left, his name and line below it, and the player's
 * row at the bottom, while the statistics stand on the right. The window component sits in the
 * frame's content and gets the parts by ref. The player row and the statistics have their own
 * components and start inactive, so they stay hidden until something activates them. A touch that
 * closes the window ends in the component's onClose.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { Cover, colors, LoadedPicture, RareGlow, Text, TouchToClose, UserHead, WindowFrame } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { MvpInfoView } from '#src/windows/battlewin/end/mvpInfoView.ts';
import { MvpPlayer } from '#src/windows/battlewin/end/mvpPlayer.ts';
import { MvpWin } from '#src/windows/battlewin/end/mvpWin.ts';
import Statistics from './mvpInfoView.tsx';

/** Where the hero's name, his line and his player begin. */
const LEFT = -740;

/**
 * The row that names the hero's player. It is built inactive at the common left edge, and its
 * component gets the parts by ref, so the head, level, name, rank and title can be filled before
 * the row is shown.
 */
function Player({ ref: player }: { ref: Ref<MvpPlayer> }) {
  // titleBg is the strip behind the row, not the title's own picture, which is titleIcon. The
  // strip starts 32 left of the row, at -772, and grows to the right because its anchorX is 0; at
  // its first width of 600 it ends at -172.
  const parts = {
    userHeadComp: ref(UserHeadComp),
    levelLabel: ref(Label),
    nickName: ref(Label),
    rankImg: ref(RuntimeImg),
    titleIcon: ref(Sprite),
    titleBg: ref(Node),
  };
  // The layout uses countScale because the head is shrunk to 0.8; the row should reserve the
  // head's reduced size, not its full one. The width fits the contents, so a long nickname pushes
  // the rank and title to the right.
  return (
    <node name="player" active={false} x={LEFT} y={-344}>
      <MvpPlayer ref={player} {...parts} />
      <node ref={parts.titleBg} name="strip" x={-32} anchorX={0} width={600} height={104}>
        <Sprite picture={asset('picture', 'kit/note')} />
      </node>
      <node name="parts" anchorX={0}>
        <Layout kind="row" spacing={20} align="center" fit="width" countScale />
        <UserHead ref={parts.userHeadComp} scaleX={0.8} scaleY={0.8} />
        <node name="levelBox" width={52} height={52}>
          <Sprite picture={asset('picture', 'kit/level')} />
          <Text ref={parts.levelLabel} size={22} color={0xffffff} />
        </node>
        <Text ref={parts.nickName} name="nickname" size={36} color={colors.title} outline={2} />
        <LoadedPicture ref={parts.rankImg} name="rank" width={84} height={84} />
        <node name="title" width={174} height={60}>
          <Sprite ref={parts.titleIcon} />
        </node>
      </node>
    </node>
  );
}

export default () => {
  const win = ref(MvpWin);
  // mvpEff is an empty node at x 440, the same x as the statistics. The statistics are 600 high
  // around y -120 and so reach up to 180, which leaves the node at 296 clear above them.
  const parts = {
    bgImg: ref(RuntimeImg),
    mvpInfoView: ref(MvpInfoView),
    mvpEff: ref(Node),
    hero: ref(RuntimeImg),
    quality: ref(Node),
    heroName: ref(Label),
    forceIcon: ref(Sprite),
    actorLine: ref(Label),
    player: ref(MvpPlayer),
  };
  // The backdrop's RuntimeImg shares its node with an empty Sprite and a Cover, so the background
  // has no picture until one is loaded. The statistics get isPlayAudio here, which is off by
  // default in that view.
  return (
    <WindowFrame name="mvpWin" growth={0.04} content={<MvpWin ref={win} {...parts} />}>
      <node name="backdrop">
        <Cover />
        <Sprite />
        <RuntimeImg ref={parts.bgImg} />
      </node>
      <node name="panel">
        <node x={-330} y={60} width={1100} height={1100}>
          <Sprite picture={asset('picture', 'kit/halo')} />
        </node>
        <LoadedPicture ref={parts.hero} name="hero" x={-330} y={24} width={700} height={880} />
        <node name="heroName" x={LEFT} y={-200} anchorX={0} height={90}>
          <Layout kind="row" spacing={20} align="center" fit="width" />
          <node width={84} height={84}>
            <Sprite picture={asset('picture', 'kit/level')} />
            <RareGlow ref={parts.quality} width={84} height={84} />
            <node width={60} height={60}>
              <Sprite ref={parts.forceIcon} />
            </node>
          </node>
          <Text ref={parts.heroName} size={72} color={colors.title} outline={4} />
        </node>
        <Text ref={parts.actorLine} x={LEFT} y={-264} anchorX={0} size={28} color={colors.text} outline={2} />
        {/* A long strip ends below the statistics. */}
        <Player ref={parts.player} />
        <node ref={parts.mvpEff} name="entry" x={440} y={296} />
        <Statistics ref={parts.mvpInfoView} active={false} isPlayAudio x={440} y={-120} />
      </node>
      <TouchToClose onClose={call(win, 'onClose')} />
    </WindowFrame>
  );
};
