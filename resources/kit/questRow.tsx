/*
 * Draws a quest as a row, while a `QuestRowComp` handed in among the children brings it to life.
 * The caller makes one set of refs with `questRowRefs` and gives it as `parts`, so that the
 * component and the drawn elements meet in the same refs. Taps go back to the component through
 * `row`, by the names of its methods. The action at the right end can also be drawn without the
 * rest of the row.
 */
import {
  asset,
  type Children,
  call,
  FingerReach,
  Label,
  Layout,
  Node,
  type Ref,
  RichText,
  ref,
  Sprite,
  Widget,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { QuestRowComp } from '#src/ui/quests/questRowComp.ts';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { FillsParent } from './frame.tsx';
import { FixedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * Shared by the row, the rewards and the action, which keeps them on one middle line. The rewards
 * are scaled by 0.86 and so take about 79 of the 92.
 */
const HEIGHT = 92;

/** What a `QuestRowComp` needs. */
export const questRowRefs = () => ({
  conditionDesc: ref(RichText),
  progressCountLabel: ref(Label),
  progressTotalLabel: ref(Label),
  rewardLayout: ref(Node),
  getBtn: ref(CommonBtn),
  statuLabel: ref(Label),
  iconComplete: ref(Node),
  glow: ref(Node),
});

/**
 * With a `score` its column reaches from 20 to 140 and the texts begin at 164; without one they
 * begin at 30.
 */
type QuestRowProps = {
  name: string;
  /**
   * Has to hold the component that uses `parts`: the buttons call its `getRewawrd` and `linkTo`,
   * and the names here must match the methods letter for letter.
   */
  row: Ref<QuestRowComp>;
  /**
   * One set for each row, since a ref can't stand for the labels of two rows at once.
   */
  parts: ReturnType<typeof questRowRefs>;
  /** What the quest counts for, before its texts. */
  score?: { label: Ref<Label>; caption: string };
  /** The row's component. */
  children: Children;
};

/**
 * The button, the word with its link and the mark lie on one spot, and none is switched off here;
 * which of them is seen is left to whoever holds `parts`. Other props override the size, as the
 * row does when it makes the action 92 high instead of 66.
 */
type QuestActionProps = ElementProps & Pick<QuestRowProps, 'row' | 'parts'>;

/** The way to a quest's reward or to where it is done, or the mark that its reward was taken. */
export const QuestAction = ({ row, parts, children, ...place }: QuestActionProps) => (
  <node width={150} height={66} {...place}>
    {children}
    <PrimaryButton
      ref={parts.getBtn}
      name="get"
      width={140}
      height={54}
      label={words_ch.btl_get}
      onClick={call(row, 'getRewawrd')}
    />
    {/* Shown and hidden with its word. */}
    <node name="goto">
      <FingerReach />
      <Label ref={parts.statuLabel} size={24} color={colors.soft} />
      <CommonBtn originSizeMode={false} clicks={call(row, 'linkTo')} />
    </node>
    <FixedPicture ref={parts.iconComplete} path="base/item/icon_rewarded" width={48} height={48} />
  </node>
);

/** A quest in a list, as wide as that: what to do, what it brings, and the way there or to the reward. */
export const QuestRow = ({ name, row, parts, score, children }: QuestRowProps) => (
  <node name={name} width={1200} height={HEIGHT}>
    <Widget left={0} right={0} />
    <Sprite picture={asset('picture', 'kit/row')} />
    <node ref={parts.glow} active={false}>
      <FillsParent />
      <Sprite picture={asset('picture', 'kit/rowOn')} />
    </node>
    {children}
    {score && (
      <node width={120}>
        <Widget left={20} />
        <Text ref={score.label} y={12} size={32} color={colors.value} outline={1.5} />
        <Text y={-22} text={score.caption} size={18} color={colors.soft} />
      </node>
    )}
    <node anchorX={0} width={0}>
      <Widget left={score ? 164 : 30} />
      <node y={17} anchorX={0}>
        <RichText ref={parts.conditionDesc} size={24} color={colors.title} />
      </node>
      <node y={-20} anchorX={0} height={26}>
        <Layout kind="row" align="center" fit="width" />
        <Text ref={parts.progressCountLabel} size={20} color={colors.gain} />
        <Text ref={parts.progressTotalLabel} size={20} color={colors.soft} />
      </node>
    </node>
    <node ref={parts.rewardLayout} anchorX={1} height={HEIGHT} scaleX={0.86} scaleY={0.86}>
      <Widget right={200} />
      <Layout kind="row" spacing={12} countScale align="center" fit="width" />
    </node>
    <QuestAction row={row} parts={parts} height={HEIGHT}>
      <Widget right={24} />
    </QuestAction>
  </node>
);
