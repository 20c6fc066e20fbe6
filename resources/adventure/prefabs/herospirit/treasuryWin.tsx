import { asset, call, InputBlocker, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import {
  CloseButton,
  colors,
  FixedPicture,
  FullWindow,
  Heading,
  Press,
  PrimaryButton,
  ScrollList,
  SignButton,
  SpiritHead,
  SpiritHeadList,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { GuardChoice } from '#src/windows/adventure/spiritwork/guardChoice.ts';
import { SpiritHeads } from '#src/windows/adventure/spiritwork/spiritHeads.ts';
import { TreasuryWin } from '#src/windows/adventure/spiritwork/treasuryWin.ts';
import { Rule } from '../../../kit/panels.tsx';

const [GUARD_X, REWARD_X, PREVIEW_X] = [-560, -110, 460];
const HEAD_SCALE = 1.7;

/** Lies over the previews. */
function Choice({ ref: choice }: { ref: ReturnType<typeof ref<GuardChoice>> }) {
  const parts = { heads: ref(SpiritHeads), skills: ref(RichText), confirmBtn: ref(CommonBtn) };
  return (
    <node name="choice" active={false} x={PREVIEW_X - 40} width={620} height={740}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <InputBlocker />
      <GuardChoice ref={choice} {...parts} />
      <SpiritHeadList ref={parts.heads} y={100} width={560} height={470} />
      <node y={-146}>
        <Rule width={540} />
      </node>
      <node y={-206}>
        <RichText ref={parts.skills} size={26} lineHeight={34} maxWidth={550} color={0xffffff} />
      </node>
      <PrimaryButton
        ref={parts.confirmBtn}
        name="confirm"
        y={-310}
        label={words_ch.confirm}
        disabled
        onClick={call(choice, 'clickConfirm')}
      />
      <CloseButton name="closeChoice" x={272} y={332} onClick={call(choice, 'clickClose')} />
    </node>
  );
}

export default () => {
  const win = ref(TreasuryWin);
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
    choice: ref(GuardChoice),
  };
  const mark = { y: -112, width: 120, height: 38 };
  return (
    <FullWindow
      name="treasuryWin"
      title={words_ch.adventure_treasury}
      onBack={call(win, 'onClose')}
      ground="popup/bg_treasury"
    >
      <TreasuryWin ref={win} {...parts} />
      <node name="guard" x={GUARD_X}>
        <Press name="guardHead" y={120} width={180} height={180} onClick={call(win, 'clickHead')}>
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
        <node ref={parts.noGuardPrompt} y={-20}>
          <Text text={words_ch.treasuryGuardEmpty} size={24} color={colors.soft} />
        </node>
        <node ref={parts.timeNode} name="time" y={-60} height={40}>
          <Layout kind="row" spacing={10} align="center" fit="width" />
          <FixedPicture path="kit/waiting" width={32} height={32} />
          <Text text={words_ch.treasury_produced} size={22} color={colors.soft} />
          <Text ref={parts.timeLabel} size={24} color={colors.gain} />
        </node>
        <node ref={parts.fullMark} active={false} y={-110}>
          <Text text={words_ch.treasury_full} size={22} color={colors.value} />
        </node>
      </node>
      <ScrollList
        ref={parts.rewardList}
        x={REWARD_X}
        y={60}
        width={440}
        height={520}
        list={{ itemWidth: 118, itemHeight: 118, spacingx: 18, spacingy: 18 }}
      >
        <Text
          ref={parts.statuText}
          width={400}
          box="grow"
          align="center"
          size={26}
          lineHeight={36}
          color={colors.quiet}
        />
      </ScrollList>
      <PrimaryButton
        ref={parts.rewardBtn}
        name="claim"
        x={REWARD_X}
        y={-300}
        label={words_ch.expeditionStatu_2}
        onClick={call(win, 'clickReward')}
      />
      <Heading x={PREVIEW_X} y={320} text={words_ch.treasury_previews} size={26} />
      <node ref={parts.previewContainer} name="previews" x={PREVIEW_X} y={278} anchorY={1} width={470}>
        <Layout kind="column" spacing={14} fit="height" />
      </node>
      <SignButton name="intro" picture="kit/help" x={-730} y={350} onClick={call(win, 'showIntro')} />
      <Choice ref={parts.choice} />
    </FullWindow>
  );
};
