/*
 * Lays out the screen shown as a match starts: mode name, a node for the users, and a progress bar
 * along the bottom. The grounds for a duel, two sides or a melee, the masks and the boss parts lie
 * ready but inactive, and MatchStartInfoWin gets refs to them. Nothing here calls back into that
 * component, so it needs no ref of its own.
 */
import { Animation, asset, type Clip, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { Backdrop, colors, Effect, Heading, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { MatchStartInfoWin } from '#src/windows/ladder/matchStartInfoWin.ts';

/** Large enough for the widest and the highest screen. */
const SIDE = { width: 1300, height: 1240 };

/** Both sides rush in and meet as the cards do; the emblem falls on their seam. */
const clash: Clip = {
  name: 'clash',
  seconds: 0.3,
  easing: 'sineIn',
  moves: { own: { x: [-1500, -450] }, enemy: { x: [1500, 450] }, seam: { opacity: [0, 0, 0, 255] } },
};
/**
 * The scale falls from 2.8 to 0.76, below its final size, swings up to 0.92 and rests at 0.86, so
 * the emblem seems to hit and settle.
 */
const stamp: Clip = { name: 'stamp', seconds: 0.5, moves: { '': { scale: [2.8, 2.6, 1.9, 0.76, 0.92, 0.86] } } };

export default () => {
  const grounds = { duel: ref(Node), sides: ref(Node), melee: ref(Node), masks: ref(Node) };
  // The boss title and the boss column share x -7 with the melee effect and the masks; shift them
  // together or they fall out of line.
  const bosses = { bossContent: ref(Node), bossInfoNode: ref(Node) };
  const parts = { modeName: ref(Label), progressUITrans: ref(Node), userContent: ref(Node), ...grounds, ...bosses };
  // The sides come to rest at -450 and 450. Being 1300 wide, they overlap from -200 to 200, which
  // leaves no gap in the middle. The progress fill is anchored left in a node held to the screen's
  // left edge, so widening it from 0 fills to the right. The boss column hangs from its top at y
  // 250 and grows downward with its children.
  return (
    <WindowFrame name="matchStartInfoWin" growth={0} content={<MatchStartInfoWin {...parts} />}>
      <Backdrop picture="popup/bg/bg" dim={0.35} />
      <node ref={parts.melee} name="melee" active={false}>
        <Effect skeleton="kit/match/melee" x={-7} loop />
      </node>
      <node ref={parts.sides} name="sides" active={false}>
        <Animation clips={[clash]} playOnLoad />
        <node name="own" {...SIDE}>
          <Sprite picture={asset('picture', 'kit/match/side_own')} />
        </node>
        <node name="enemy" {...SIDE} scaleX={-1}>
          <Sprite picture={asset('picture', 'kit/match/side_enemy')} />
        </node>
        <node name="seam" y={-30}>
          <Effect skeleton="kit/match/clash" loop />
        </node>
      </node>
      <node name="panel">
        <node y={388} width={620} height={72}>
          <Sprite picture={asset('picture', 'kit/band')} />
          <Heading ref={parts.modeName} text="" size={38} />
        </node>
        <node ref={parts.masks} name="masks" x={-7} width={260} height={260} active={false}>
          <Sprite picture={asset('picture', 'kit/match/masks')} />
        </node>
        <node ref={parts.userContent} name="userContent" />
        <node ref={parts.duel} name="duel" y={-30} width={300} height={300} active={false}>
          <Animation clips={[stamp]} playOnLoad />
          <Sprite picture={asset('picture', 'kit/match/versus')} />
        </node>
        <node ref={parts.bossInfoNode} name="bossInfoNode" x={-7} y={290} active={false}>
          <Text text={words_ch.selectHero_bosses} size={26} color={colors.title} outline={2} />
        </node>
        <node ref={parts.bossContent} name="bossContent" x={-7} y={250} width={120} anchorY={1} active={false}>
          <Layout kind="column" spacing={24} fit="height" />
        </node>
      </node>
      <node name="progress" height={12}>
        <Widget left={0} right={0} bottom={0} />
        <Sprite picture={asset('picture', 'base/baseui/black_bg')} />
        <node>
          <Widget left={0} />
          <node ref={parts.progressUITrans} name="progressUITrans" anchorX={0} width={0} height={12}>
            <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
          </node>
        </node>
      </node>
    </WindowFrame>
  );
};
