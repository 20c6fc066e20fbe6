/*
 * Builds the screen that shows drawn spirits: a backdrop, a skeleton effect, a dimming layer, and
 * above them two rows for the cards with buttons to go back or draw again. DrawSpiritCardWin gets
 * refs to every layer it has to play, dim or fill.
 */
import { call, Layout, Node, type Ref, ref, Skeleton } from '#engine';
import { Dim, LoadedBackdrop, PlainButton, PrimaryButton, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { DrawSpiritCardWin } from '#src/windows/recruit/spirits/drawSpiritCardWin.ts';

const BUTTON = { y: -367, silent: true };
/** The buttons lie round it. */
const MIDDLE = 19;

/**
 * One row of cards, empty at first and centred however many are put in.
 */
const Row = ({ ref: row, name }: { ref: Ref<Node>; name: string }) => (
  <node ref={row} name={name} height={338}>
    <Layout kind="row" spacing={12} fit="width" />
  </node>
);

export default () => {
  const win = ref(DrawSpiritCardWin);
  const parts = {
    btnClose: ref(CommonBtn),
    againBtn: ref(CommonBtn),
    enterSpine: ref(RuntimeSpine),
    bgImg: ref(RuntimeImg),
    mask: ref(Node),
    contentFrist: ref(Node),
    contentSecond: ref(Node),
  };
  // The order is the drawing order: the dim layer starts clear and can darken the backdrop and the
  // circle without touching cards or buttons. The panel is moved by -19 and the cards back by 19,
  // so the cards stay centred, while the buttons at -181 and 219 come to lie at -200 and 200.
  return (
    <WindowFrame name="heroSpiritDrawcardWin" growth={0} content={<DrawSpiritCardWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bgImg} />
      <node name="circle" y={20}>
        <Skeleton />
        <RuntimeSpine ref={parts.enterSpine} decRefImmidiate />
      </node>
      <Dim ref={parts.mask} opacity={0} />
      <node name="panel" x={-MIDDLE} width={1600} height={900}>
        <node name="drawn" x={MIDDLE} y={36}>
          <Layout kind="column" spacing={-18} fit="height" />
          <Row ref={parts.contentFrist} name="first" />
          <Row ref={parts.contentSecond} name="second" />
        </node>
        <PlainButton
          ref={parts.btnClose}
          name="back"
          label={words_ch.DrawCardWin}
          x={-181}
          {...BUTTON}
          onClick={call(win, 'onBack')}
        />
        <PrimaryButton
          ref={parts.againBtn}
          name="again"
          label={words_ch.DrawCardWin1}
          x={219}
          {...BUTTON}
          onClick={call(win, 'drawAgain')}
        />
      </node>
    </WindowFrame>
  );
};
