/*
 * Lays out the refining of a hero's three attributes: a row with a lock for each, and below them
 * the prices and the refine button, or the choice to keep or discard a result. HeroRefineView is
 * the centre: it gets refs to the rows and the state nodes, and every button calls it, the locks
 * included. Within a row, RefineRow and AttributeView work on the same label and bar. HeroRefine
 * is exported so that the attribute panel can embed it, and the default export makes the same
 * layout a prefab.
 */
import { asset, call, Label, Layout, Node, type NodeAttributes, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, LoadedSkeleton, PlainButton, PrimaryButton, Rule, SmallButton, Text, TickBox } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { AttributeView } from '#src/ui/heroes/attributeView.ts';
import { HeroRefineView } from '#src/ui/heroes/heroRefineView.ts';
import { RefineRow } from '#src/ui/heroes/refineRow.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

const WIDTH = 462;
/**
 * Size of a full fill; the track around it is 6 larger both ways, and RefineRow gets the width as
 * barWidth.
 */
const BAR = { width: 330, height: 12 };

/**
 * Limiting stat to 0, 1 and 2 lets the compiler check that the word key built from it, such as
 * attribute_1, exists.
 */
type RowProps = { ref: Ref<RefineRow>; view: Ref<HeroRefineView>; stat: 0 | 1 | 2; y: number };

function Row({ ref: row, view, stat, y }: RowProps) {
  // What AttributeView draws into. Two of these are handed to RefineRow as well, under other
  // names.
  const look = { progress: ref(Node), attributeValue: ref(RichText), icon: ref(Sprite), attributeLabel: ref(Label) };
  // valueLabel and bar are the same refs as attributeValue and progress above, not further
  // elements. Both components can therefore write to one label and one fill, and the later write
  // is the one seen.
  const parts = {
    view: ref(AttributeView),
    valueLabel: look.attributeValue,
    bar: look.progress,
    lockBtn: ref(CommonBtn),
    effect: ref(RuntimeSpine),
    result: ref(Sprite),
  };
  // The lock reports to the shared view, not to its row, and passes the stat as a string, so the
  // row for 1 sends "1". The track spans -231 to 105 and the button 127 to 231, which leaves 22
  // between them. The result sign and the flash lie on the same point, with the flash above.
  return (
    <node name={`refine_${stat}`} y={y} width={WIDTH} height={64}>
      <RefineRow ref={row} {...parts} barWidth={BAR.width} />
      <AttributeView ref={parts.view} {...look} />
      <node x={-183} y={12} width={96} height={44}>
        <Sprite ref={look.icon} />
      </node>
      <Text ref={look.attributeLabel} x={-165} y={12} text={words_ch[`attribute_${stat}`]} size={21} />
      <node x={-118} y={12} anchorX={0}>
        <RichText ref={look.attributeValue} size={26} />
      </node>
      <node x={2} y={12}>
        <Sprite ref={parts.result} sizeMode="own" />
      </node>
      <node x={-WIDTH / 2} y={-18} anchorX={0} width={BAR.width + 6} height={BAR.height + 6}>
        <Sprite picture={asset('picture', 'kit/track')} />
        <node ref={look.progress} name="fill" x={3} anchorX={0} width={0} height={BAR.height}>
          <Sprite />
        </node>
      </node>
      <SmallButton
        ref={parts.lockBtn}
        name={`lock_${stat}`}
        x={WIDTH / 2 - 52}
        width={104}
        label={words_ch.lock}
        onClick={call(view, 'onClickLock', String(stat))}
      />
      <LoadedSkeleton ref={parts.effect} name="flash" x={2} y={12} scaleX={0.5} scaleY={0.5} />
    </node>
  );
}

/** Lies in the hero's attribute panel. */
export function HeroRefine({
  ref: view = ref(HeroRefineView),
  ...place
}: NodeAttributes & { ref?: Ref<HeroRefineView> }) {
  // The keys are the view's property names for stats 0, 1 and 2. Each must be paired with the
  // right stat below, or a row would show one attribute and lock another.
  const rows = { strength: ref(RefineRow), intellect: ref(RefineRow), speed: ref(RefineRow) };
  const parts = {
    priceContent: ref(Node),
    notEnoughNode: ref(Node),
    refineOptNode: ref(Node),
    refineFinishNode: ref(Node),
    refineNode: ref(Node),
    saveNode: ref(Node),
    saveBox: ref(CheckBox),
    promptText: ref(RichText),
  };
  // The caller's place comes after the defaults, so it can override the size as well as set y or
  // active. The view ref has a default, so the clicks have a target even when no ref is passed.
  // The roll and result groups lie over each other in the options node, and the finished text,
  // inactive at first, sits at the same y of -140, so one state should be shown at a time. Discard
  // and keep call the same method with '0' and '1'.
  return (
    <node name="refine" width={WIDTH} height={540} {...place}>
      <HeroRefineView ref={view} {...rows} {...parts} />
      <Text y={250} text={words_ch.refine_note} size={21} color={colors.quiet} />
      <Row ref={rows.strength} view={view} stat={0} y={192} />
      <Row ref={rows.intellect} view={view} stat={1} y={112} />
      <Row ref={rows.speed} view={view} stat={2} y={32} />
      <node y={-18}>
        <Rule width={WIDTH} />
      </node>
      <node ref={parts.refineOptNode} name="options" y={-140}>
        <node y={94}>
          <RichText ref={parts.promptText} size={22} color={colors.gain} />
        </node>
        <node ref={parts.refineNode} name="roll">
          <node ref={parts.priceContent} name="prices" y={44} height={32}>
            <Layout kind="row" spacing={30} align="center" fit="width" />
          </node>
          <node ref={parts.notEnoughNode} name="notEnough" y={6}>
            <Text text={words_ch.refine_notEnough} size={20} color={colors.warning} />
          </node>
          <PrimaryButton
            name="refineBtn"
            x={-90}
            y={-46}
            label={words_ch.btl_refine}
            onClick={call(view, 'clickRefine')}
          />
          <TickBox
            ref={parts.saveBox}
            x={120}
            y={-46}
            label={words_ch.refine_autoSave}
            onClick={call(view, 'onBoxClick')}
          />
        </node>
        <node ref={parts.saveNode} name="result">
          <PlainButton name="discard" x={-116} label={words_ch.cancel} onClick={call(view, 'clickSave', '0')} />
          <PrimaryButton name="keep" x={116} label={words_ch.btl_save} onClick={call(view, 'clickSave', '1')} />
          <Text x={-116} y={-54} text={words_ch.refine_cancelHint} size={20} color={colors.quiet} />
        </node>
      </node>
      <node ref={parts.refineFinishNode} name="finished" active={false} y={-140}>
        <Text text={words_ch.refine_finished} size={26} color={colors.title} outline={1.5} />
      </node>
    </node>
  );
}

/**
 * Without props it keeps its own size and begins active, unlike the copy in the attribute panel.
 */
export default () => <HeroRefine />;
