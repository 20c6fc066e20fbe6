/*
 * Builds the screen shown before a guided battle: two coloured sides and two fighters rush in, an
 * emblem lands between them, and a reward text and the buttons stand below. One clip, played on
 * load, moves five nodes that it finds by their names. BattleGuideInfoWin gets the refs of the
 * pictures, names, reward and skip node, while the two buttons call back into it through the win
 * ref.
 */
import { Animation, asset, type Clip, call, Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, LoadedBackdrop, LoadedPicture, PlainButton, PrimaryButton, Text, UserHead, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattleGuideInfoWin } from '#src/windows/guide/battleGuideInfoWin.ts';

/** Large enough for the widest and the highest screen. */
const SIDE = { width: 1300, height: 1240, opacity: 165 };
/**
 * The size of both fighters' pictures. The name band depends on it: centred at -236 and 96 high,
 * it reaches down to -284, still above the picture's lower edge at about -320.
 */
const FIGURE = { width: 460, height: 641 };

/** Both rush in, and the emblem falls between them. */
const CLASH: Clip = {
  name: 'clash',
  seconds: 0.6,
  easing: 'sineOut',
  moves: {
    own: { x: [-1300, -450, -450] },
    enemy: { x: [1300, 450, 450] },
    self: { x: [-900, -390, -400] },
    foe: { x: [900, 390, 400] },
    versus: { scale: [3, 3, 0.8, 0.9], opacity: [0, 0, 255, 255] },
  },
};

type FighterProps = { name: string; picture: Ref<RuntimeImg>; label: Ref<Label>; head?: Ref<UserHeadComp> };
/**
 * The head is optional. Without it the expression gives undefined and the row holds the name
 * alone, as for the foe. Name is also what the clip looks for, so it has to stay self or foe.
 */
const Fighter = ({ name, picture, label, head }: FighterProps) => (
  <node name={name} y={80}>
    <LoadedPicture ref={picture} {...FIGURE} />
    <node y={-236} width={420} height={96}>
      <Sprite picture={asset('picture', 'kit/band')} />
      <node height={96}>
        <Layout kind="row" spacing={24} align="center" fit="width" />
        {head && <UserHead ref={head} />}
        <Text ref={label} size={42} color={colors.title} outline={2} />
      </node>
    </node>
  </node>
);

export default () => {
  const win = ref(BattleGuideInfoWin);
  // userHead and selfHeroName both land in the left fighter, enemyNicknameLabel in the right one.
  // The keys are property names of BattleGuideInfoWin and must change together with them.
  const parts = {
    bgImg: ref(RuntimeImg),
    userHead: ref(UserHeadComp),
    selfImg: ref(RuntimeImg),
    enemyImg: ref(RuntimeImg),
    selfHeroName: ref(Label),
    enemyNicknameLabel: ref(Label),
    rewardBgTrans: ref(Node),
    rewardText: ref(RichText),
    skipNode: ref(Node),
  };
  // The keys under moves in CLASH are the names own, enemy, self, foe and versus given here; a
  // node renamed on one side alone would no longer be moved. The sides stop at -450 and 450, and
  // being 1300 wide they cover -1100 to 200 and -200 to 1100, so they overlap by 400 in the
  // middle. The fighters overshoot to 390 from the centre before they settle at 400. The emblem
  // stays transparent for its first two values.
  return (
    <WindowFrame name="battleGuideInfoWin" growth={0} content={<BattleGuideInfoWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bgImg} />
      <node name="panel">
        <Animation clips={[CLASH]} playOnLoad />
        <node name="own" {...SIDE}>
          <Sprite picture={asset('picture', 'kit/match/side_own')} />
        </node>
        <node name="enemy" {...SIDE} scaleX={-1}>
          <Sprite picture={asset('picture', 'kit/match/side_enemy')} />
        </node>
        <Fighter name="self" picture={parts.selfImg} label={parts.selfHeroName} head={parts.userHead} />
        <Fighter name="foe" picture={parts.enemyImg} label={parts.enemyNicknameLabel} />
        <node name="versus" y={90} width={300} height={300}>
          <Sprite picture={asset('picture', 'kit/match/versus')} />
        </node>
        <node ref={parts.rewardBgTrans} name="reward" y={-270}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <node>
            <RichText
              ref={parts.rewardText}
              size={25}
              lineHeight={40}
              maxWidth={1080}
              align="center"
              color={colors.text}
            />
          </node>
        </node>
        <node y={-378} height={66}>
          <Layout kind="row" spacing={36} fit="width" />
          <node ref={parts.skipNode} name="skip" width={202} height={66}>
            <PlainButton label={words_ch.guide_skip} onClick={call(win, 'clickSkip')} />
          </node>
          <PrimaryButton name="start" label={words_ch.btl_startBattle} onClick={call(win, 'startClick')} />
        </node>
      </node>
    </WindowFrame>
  );
};
