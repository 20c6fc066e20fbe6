/*
 * Builds the treasury window from three plates side by side: the guard with its time, the rewards
 * to claim, and the previews. TreasuryWin gets refs to the parts that change and receives the
 * presses. Choosing a guard happens in a further panel with its own component, GuardChoice, which
 * has its own refs and handlers; TreasuryWin holds just a ref to it. Several nodes share a place
 * or start hidden, so the components decide which of them is seen.
 */
import { asset, call, InputBlocker, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import {
  CloseButton,
  colors,
  FixedPicture,
  Heading,
  LoadedBackdrop,
  Press,
  PrimaryButton,
  Rule,
  ScrollList,
  SignButton,
  SpiritHead,
  SpiritHeadList,
  SpiritPlace,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { GuardChoice } from '#src/windows/adventure/spiritwork/guardChoice.ts';
import { SpiritHeads } from '#src/windows/adventure/spiritwork/spiritHeads.ts';
import { TreasuryWin } from '#src/windows/adventure/spiritwork/treasuryWin.ts';
import { Light } from '../../../kit/effects.tsx';
import type { ElementProps } from '../../../kit/element.ts';
import { light } from '../../../standin/skeletons/lights.ts';

/**
 * Used for both axes of the guard's head, so that it keeps its proportions.
 */
const HEAD_SCALE = 1.7;

/**
 * The caller's props are spread after the defaults, so a plate may replace y or height as well as
 * give its own x and width. Children come after the panel picture and are drawn over it.
 */
const Plate = ({ children, ...place }: ElementProps) => (
  <node y={-34} height={650} {...place}>
    <Sprite picture={asset('picture', 'kit/panel')} />
    {children}
  </node>
);

/** Lies over the previews. */
function Choice({ ref: choice }: { ref: ReturnType<typeof ref<GuardChoice>> }) {
  // The ref prop is taken in under the name choice because ref itself must stay the engine's
  // function here. Without the new name, these calls would reach the prop instead.
  const parts = { heads: ref(SpiritHeads), skills: ref(RichText), confirmBtn: ref(CommonBtn) };
  // It has the same centre as the previews plate, 450 and -34, and is 40 larger each way, so it
  // hides that plate whole. Its left edge, 450 - 300 = 150, just meets the right edge of the
  // rewards plate. InputBlocker keeps presses on the panel from reaching what lies below. Confirm
  // starts disabled, so nothing can be confirmed before the component enables the button.
  return (
    <node name="choice" active={false} x={450} y={-34} width={600} height={690}>
      <Sprite picture={asset('picture', 'kit/panel')} />
      <InputBlocker />
      <GuardChoice ref={choice} {...parts} />
      <SpiritHeadList ref={parts.heads} y={90} width={540} height={440} />
      <node y={-146}>
        <Rule width={540} />
      </node>
      <node y={-206}>
        <RichText ref={parts.skills} size={26} lineHeight={34} maxWidth={550} align="center" color={0xffffff} />
      </node>
      <PrimaryButton
        ref={parts.confirmBtn}
        name="confirm"
        y={-288}
        label={words_ch.confirm}
        disabled
        onClick={call(choice, 'clickConfirm')}
      />
      <CloseButton name="closeChoice" x={262} y={308} onClick={call(choice, 'clickClose')} />
    </node>
  );
}

export default () => {
  const win = ref(TreasuryWin);
  // The keys are field names of TreasuryWin. The ref in choice is filled by the GuardChoice inside
  // Choice, not by a node, so the window talks to that component directly.
  const parts = {
    guardHead: ref(HeroSpiritHeadItem),
    switchMark: ref(Node),
    cancelMark: ref(Node),
    noGuardPrompt: ref(Node),
    timeNode: ref(Node),
    timeLabel: ref(Label),
    fullMark: ref(Node),
    rewardList: ref(ListViewCtrl),
    statuText: ref(Label),
    rewardBtn: ref(CommonBtn),
    previewContainer: ref(Node),
    noPreview: ref(Node),
    choice: ref(GuardChoice),
  };
  // Shared by the marks for replacing and cancelling, which lie on the same spot under the head.
  // The cancel mark starts hidden; with both active, their words would be drawn over each other.
  const mark = { y: -112, width: 120, height: 38 };
  // The status text at y -40 lies inside the reward list's area, which runs from 95 down to -195,
  // so text and rewards overlap if both have content. The preview container hangs from its top
  // edge at y 246 and grows downwards. With rows 124 high and gaps of 10, four rows take 526 and
  // end at -280, inside the plate's -325, while a fifth would run out of it. Choice comes last in
  // the panel to be drawn over the plates.
  return (
    <WindowFrame name="treasuryWin" growth={0.04} content={<TreasuryWin ref={win} {...parts} />}>
      <LoadedBackdrop picture="popup/bg_treasury" />
      <node name="panel" width={1600} height={900}>
        <Plate name="guard" x={-555} width={350}>
          <SignButton
            name="intro"
            picture="base/baseui/btn_question"
            x={136}
            y={284}
            onClick={call(win, 'showIntro')}
          />
          <Press
            name="guardHead"
            y={110}
            width={190}
            height={190}
            hover="kit/roundHover"
            onClick={call(win, 'clickHead')}
          >
            <SpiritPlace size={174} />
            <SpiritHead
              ref={parts.guardHead}
              statuVisible={false}
              enableActive={false}
              scaleX={HEAD_SCALE}
              scaleY={HEAD_SCALE}
            />
            <FixedPicture ref={parts.switchMark} path="kit/pill" {...mark}>
              <Text text={words_ch.btl_replace} size={22} color={colors.title} />
            </FixedPicture>
            <FixedPicture ref={parts.cancelMark} path="kit/pill" active={false} {...mark}>
              <Text text={words_ch.cancel} size={22} color={colors.warning} />
            </FixedPicture>
          </Press>
          <node ref={parts.noGuardPrompt} y={-40}>
            <Text text={words_ch.treasuryGuardEmpty} size={26} color={colors.title} />
          </node>
          <node ref={parts.timeNode} name="time" y={-100}>
            <node y={24} height={40}>
              <Layout kind="row" spacing={8} align="center" fit="width" />
              <FixedPicture path="kit/waiting" width={32} height={32} />
              <Text text={words_ch.treasury_produced} size={24} color={colors.soft} />
            </node>
            <Text ref={parts.timeLabel} y={-18} size={32} color={colors.gain} />
          </node>
          <node ref={parts.fullMark} active={false} y={-190}>
            <Text text={words_ch.treasury_full} size={24} color={colors.value} />
          </node>
        </Plate>
        <Plate name="rewards" x={-105} width={510}>
          <Light tint={light.gold} size={360} y={206} />
          <FixedPicture path="base/baseui/reward" y={206} width={170} height={170} />
          <ScrollList
            ref={parts.rewardList}
            x={15}
            y={-50}
            width={440}
            height={290}
            list={{ itemWidth: 118, itemHeight: 118, spacingx: 14, spacingy: 14 }}
          />
          <Text ref={parts.statuText} y={-40} width={400} box="grow" align="center" size={26} color={colors.soft} />
          <PrimaryButton
            ref={parts.rewardBtn}
            name="claim"
            y={-250}
            label={words_ch.expeditionStatu_2}
            onClick={call(win, 'clickReward')}
          />
        </Plate>
        <Plate name="previews" x={450} width={560}>
          <Heading y={280} text={words_ch.treasury_previews} size={26} />
          <FixedPicture ref={parts.noPreview} path="kit/empty" width={110} height={110} />
          <node ref={parts.previewContainer} y={246} anchorY={1} width={470}>
            <Layout kind="column" spacing={10} fit="height" />
          </node>
        </Plate>
        <Choice ref={parts.choice} />
      </node>
      <WindowHeader title={words_ch.adventure_treasury} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
