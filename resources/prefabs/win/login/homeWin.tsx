/*
 * Builds the login screen: six floating hero posters, the game's title, two ways to enter, and
 * small buttons, texts and notes along the edges. LoginHomeWin gets refs to the parts that change
 * and receives the taps through call. The posters stand apart from it: each has its own PosterHero
 * component and an animation that plays on load.
 */
import { Animation, asset, Button, type Clip, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, LoadedPicture, Press, PrimaryButton, RoundButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NotchScreenAdapter } from '#src/ui/controls/notchScreenAdapter.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LoginHomeWin } from '#src/windows/login/loginHomeWin.ts';
import { PosterHero } from '#src/windows/login/posterHero.ts';
import GameTitle from '../../common/gameTitle.tsx';

/**
 * Shared by both entry buttons, which lie in the same spot. Their widths agree too: the second is
 * 222 scaled by 1.35, about 300, the width of the first.
 */
const ENTER_Y = -318;

/** From the outside in, on the right of the temple; the left side mirrors them. */
const FAN = [
  { x: 636, y: -112, angle: -14, scale: 0.84, heroes: [1, 12] },
  { x: 500, y: -66, angle: -8, scale: 0.96, heroes: [13, 4] },
  { x: 332, y: -36, angle: -3, scale: 1.1, heroes: [7, 18] },
];

/**
 * The height returns to its first value, so the loop has no jump. Each hero gets a clip of its own
 * because the duration differs.
 */
const floating = (seconds: number): Clip => ({
  name: 'float',
  seconds,
  loop: true,
  easing: 'sineInOut',
  moves: { '': { y: [0, 10, 0] } },
});

/**
 * The float runs on this inner node, whose y rests at 0. On the outer node, which Heroes places,
 * it would replace the y taken from FAN.
 */
function Hero({ heroId, seconds }: { heroId: number; seconds: number }) {
  const parts = { picture: ref(RuntimeImg), heroName: ref(Label) };
  return (
    <node>
      <PosterHero heroId={heroId} {...parts} />
      <Animation clips={[floating(seconds)]} playOnLoad />
      <LoadedPicture ref={parts.picture} width={191} height={266} />
      <Text ref={parts.heroName} y={-96} size={24} color={colors.title} outline={1.5} />
    </node>
  );
}

/**
 * Each entry of FAN gives two posters, first the left with heroes[0], then the right with
 * heroes[1]; the side factor flips x and the angle. So the first entry puts hero 1 at x = -636
 * with angle 14 and hero 12 at x = 636 with angle -14. The durations run 4, 4.4, 4.7, 5.1, 5.4 and
 * 5.8 seconds, so no two posters keep in step. Going from the outside in, the inner posters come
 * later and lie over their neighbours' edges.
 */
const Heroes = () => (
  <node name="heroes">
    {FAN.flatMap(({ x, y, angle, scale, heroes }, depth) =>
      [-1, 1].map((side, i) => (
        <node x={side * x} y={y} angle={side * angle} scaleX={scale} scaleY={scale}>
          <Hero heroId={heroes[i]} seconds={4 + 0.7 * depth + 0.4 * i} />
        </node>
      )),
    )}
  </node>
);

/** It has no ground of its own: the scene's backdrop shows through. */
export default () => {
  const win = ref(LoginHomeWin);
  const parts = {
    btnEntryGame: ref(CommonBtn),
    enterSpine: ref(RuntimeSpine),
    tapBtn: ref(CommonBtn),
    switchAccNode: ref(Node),
    lbVersionDesc: ref(Label),
    tipLoginPhoneOK: ref(Node),
    phoneNumber: ref(Label),
    viewAgeClause: ref(Node),
    content: ref(Label),
  };
  // The age note starts inactive, and its own button calls the same onClickAgeNode as the ring
  // that belongs to it. It is anchored at its top left corner and fits its height to the text, so
  // a longer text makes it grow downwards. Of its 720 width the padding takes 56, which leaves 664
  // for a text of 660. The phone tip is hidden in another way: it stays active with opacity 0, so
  // whatever shows it must raise the opacity.
  return (
    <node name="homeWin" width={1600} height={900}>
      <FillsParent />
      <LoginHomeWin ref={win} {...parts} />
      <NotchScreenAdapter />
      <Heroes />
      <GameTitle />

      <Press
        ref={parts.btnEntryGame}
        name={words_ch.login_enter}
        y={ENTER_Y}
        width={300}
        height={90}
        hover="kit/buttonHover"
        silent
        onClick={call(win, 'onClickEntryGame')}
      >
        <node>
          <RuntimeSpine ref={parts.enterSpine} isNextFramePlay={false} />
        </node>
      </Press>
      <PrimaryButton
        ref={parts.tapBtn}
        y={ENTER_Y}
        scaleX={1.35}
        scaleY={1.35}
        width={222}
        label={words_ch.login_taptap}
        onClick={call(win, 'onTapSDKLogin')}
      />

      <node name="corner" anchorX={1} height={108}>
        <Widget right={28} top={24} />
        <Layout kind="row" spacing={8} fit="width" />
        <RoundButton picture="lobby/ui/3" label={words_ch.announceTitle} onClick={call(win, 'onClickAnnounce')} />
        <node ref={parts.switchAccNode} width={100} height={108}>
          <RoundButton picture="kit/account" label={words_ch.btl_changeacc} onClick={call(win, 'onTapChangeAccount')} />
        </node>
      </node>

      <node name="lbGameDesc" height={24}>
        <Widget bottom={12} />
        <Text text={words_ch.healthyGaming} size={17} color={colors.quiet} />
      </node>
      <node name="version" height={24}>
        <Widget right={28} bottom={12} />
        <Text ref={parts.lbVersionDesc} anchorX={1} size={17} color={colors.quiet} />
      </node>

      <node name="age" width={100} height={108}>
        <Widget left={28} top={24} />
        <RoundButton picture="kit/ageRing" label={words_ch.login_ageTitle} onClick={call(win, 'onClickAgeNode')}>
          <Text text={words_ch.login_age} size={24} color={colors.title} />
        </RoundButton>
        <node
          ref={parts.viewAgeClause}
          name="viewAgeClause"
          active={false}
          x={60}
          y={54}
          anchorX={0}
          anchorY={1}
          width={720}
        >
          <Sprite picture={asset('picture', 'kit/note')} />
          <Button clicks={call(win, 'onClickAgeNode')} />
          <Layout kind="column" padding={28} align="center" fit="height" />
          <Text ref={parts.content} width={660} box="grow" align="left" size={20} lineHeight={32} />
        </node>
      </node>

      <node ref={parts.tipLoginPhoneOK} name="tipLoginPhoneOK" y={196} width={560} height={52} opacity={0}>
        <Sprite picture={asset('picture', 'kit/band')} />
        <Text ref={parts.phoneNumber} size={24} color={colors.title} />
      </node>
    </node>
  );
};
