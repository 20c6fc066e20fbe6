/*
 * Shows two cards facing each other on a low panel, with a title, a card type picture between them
 * and a line of rich text below. The window component gets the cards, names and text by ref and
 * sits in the frame's content, apart from the panel. Nothing in the layout calls back into it, so
 * it has no ref of its own.
 */
import { asset, InputBlocker, Label, type Ref, RichText, ref, Sprite } from '#engine';
import { CARD_SIZE, colors, Heading, Text, WindowFrame } from '#kit';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { words_ch } from '#src/shell/words.ts';
import { DuelCardWin } from '#src/windows/battlewin/duelCardWin.ts';
import CardView from '../../game/card.tsx';

/**
 * The sign of side mirrors the half: its centre lies at 309 and the name 147 further out, so at
 * 456 or -456. The name's starting width of 124 spans 394 to 518, inside the panel's half width of
 * 535.
 */
const Side = ({ side, card, name }: { side: 1 | -1; card: Ref<CardComp>; name: Ref<Label> }) => (
  <node x={side * 309}>
    <node {...CARD_SIZE}>
      <Sprite picture={asset('picture', 'kit/field')} />
    </node>
    <CardView ref={card} fixedScale />
    <Text ref={name} x={side * 147} width={124} box="grow" align="center" size={24} color={colors.title} />
  </node>
);

/** As low as a card, so that it covers the table and leaves the enemy, the prompt and the hand in sight. */
export default () => {
  // The src pair goes to the left side and the tar pair to the right; swapping a card without its
  // name would label the wrong card.
  const parts = {
    srcCardComp: ref(CardComp),
    tarCardComp: ref(CardComp),
    srcNameText: ref(Label),
    tarNameText: ref(Label),
    desc: ref(RichText),
  };
  return (
    <WindowFrame name="duelCardWin" growth={0.15} content={<DuelCardWin {...parts} />}>
      <node name="panel" y={22} width={1070} height={256}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <InputBlocker />
        <Heading y={78} text={words_ch.duelwin_title} />
        <node y={8} width={72} height={72}>
          <Sprite picture={asset('picture', 'tips/cardtips/cardtype_1')} />
        </node>
        <node name="desc" y={-70}>
          <RichText ref={parts.desc} size={20} />
        </node>
        <Side side={-1} card={parts.srcCardComp} name={parts.srcNameText} />
        <Side side={1} card={parts.tarCardComp} name={parts.tarNameText} />
      </node>
    </WindowFrame>
  );
};
