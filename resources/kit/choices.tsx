/*
 * Builds the controls with which a player picks something: a tick box, a drop-down, a counter and
 * a strip of items. Each makes refs, binds them to the nodes it draws and hands them to a
 * component that does the work. Clicks go back to that component through `call`, except for the
 * tick box, whose click goes to the caller.
 */
import {
  type Attributes,
  asset,
  call,
  colorText,
  EditBox,
  FingerReach,
  InputBlocker,
  Label,
  Layout,
  Mask,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { ItemSlider } from '#src/ui/controls/itemSlider.ts';
import { SignButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { TextField } from './fields.tsx';
import { Face, faceRefs, Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

/**
 * The `ref` of a press is swapped for one to the `CheckBox`, which is what a screen asks about the
 * choice.
 */
export type TickBoxProps = Omit<PressProps, 'ref'> & {
  ref?: Ref<CheckBox>;
  label: string;
  value?: number;
  selected?: boolean;
};

/** A box with its word beside it, as wide as both. A tap on either is a click; flipping it is the screen's business. */
export function TickBox(props: TickBoxProps) {
  // `silent` and `disabled` are taken out because `CommonBtn` wants their opposites, `isPlayClick`
  // and `interactable`. The rest goes to the outer node.
  const { ref: box, label, value, selected = false, onClick, disabled, silent, children, ...place } = props;
  // The same refs go to `CommonBtn` and to `Face`, so the button acts on the face drawn below.
  const refs = faceRefs();
  const tick = ref(Node);
  // The text gets its first colour here and `CheckBox` gets the same two for later, so change them
  // in both places.
  const word = ref(Label);
  return (
    <node name={label} height={44} {...place}>
      <Layout kind="row" spacing={8} fit="width" />
      <FingerReach />
      <CommonBtn
        {...refs}
        normal={asset('picture', 'login/loginUI/btn_duigou_02')}
        originSizeMode={false}
        isPlayClick={!silent}
        interactable={!disabled}
        clicks={onClick}
      />
      <CheckBox
        ref={box}
        selectedNode={tick}
        labelNode={word}
        normalLabelColor={colorText(colors.soft)}
        selectedLabelColor={colorText(colors.title)}
        boxValue={value}
        selected={selected}
      />
      <Face refs={refs} hover="kit/roundHover" width={36} height={36}>
        <node ref={tick} width={36} height={36}>
          <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_01')} />
        </node>
      </Face>
      <Text ref={word} text={label} color={selected ? colors.title : colors.soft} />
      {children}
    </node>
  );
}

export type DropDownProps = ElementProps & {
  /**
   * When none is given, `DropDown` makes its own, since the click on the title needs a `ComboBox`
   * to call.
   */
  ref?: Ref<ComboBox>;
  opensUp?: boolean;
  /** Of the title. */
  size?: number;
};

/** One choice of several; `init` gives it its title and entries. Write it after what its panel is to lie over. */
export function DropDown({ ref: combo = ref(ComboBox), opensUp, size, children, ...rest }: DropDownProps) {
  // Both stay in `rest` too, so the node gets them again after the spread, now with the defaults
  // filled in.
  const { width = 240, height = 44 } = rest;
  const [box, highlight] = [ref(Node), ref(Node)];
  const title = ref(Label);
  // 1 is up and -1 is down. It turns the arrow and puts the box on the right side: at a height of
  // 44 a box that opens down starts at y -36, 14 below the title.
  const way = opensUp ? 1 : -1;
  // The box and the highlight share this size of one entry. The anchor is the edge nearest the
  // title, so a box that gets taller grows away from it. The ground reaches 6 beyond each side,
  // which makes 228 as wide as the title's 240 again.
  const entry = { width: width - 12, height: 44, anchorY: opensUp ? 0 : 1 };
  const look = { picture: 'kit/topTab', hover: 'kit/topTabHover', width, height };
  return (
    <node name="dropDown" {...rest} width={width} height={height}>
      <ComboBox ref={combo} box={box} rolloverBg={highlight} selectedLabel={title} topToBottom={!opensUp} />
      <Press name="title" {...look} silent onClick={call(combo, 'onTitleClick')}>
        <Text ref={title} x={-10} width={width - 52} height={height} box="clip" size={size} color={colors.title} />
        <node x={width / 2 - 22} width={32} height={32} angle={-90 * way}>
          <Sprite picture={asset('picture', 'kit/back')} />
        </node>
      </Press>
      <node ref={box} name="box" active={false} y={way * (height / 2 + 14)} {...entry}>
        <node>
          <Widget left={-6} right={-6} top={opensUp ? -6 : -4} bottom={-10} />
          <Sprite picture={asset('picture', 'kit/note')} />
          <InputBlocker />
        </node>
        <node ref={highlight} active={false} {...entry}>
          <Sprite picture={asset('picture', 'kit/topTabOn')} />
        </node>
      </node>
      {children}
    </node>
  );
}

/** A small key beside what it changes. */
export function Key({ label, height = 44, ...press }: PressProps & { label: string }) {
  // The words are half as high as the key, 22 on a key of 44. Picture and hover follow the
  // caller's props and are fixed, whereas `silent` can be undone.
  const word = ref(Label);
  return (
    <Press silent {...press} height={height} picture="kit/topTabOn" hover="kit/topTabHover" word={word}>
      <Text ref={word} text={label} size={height / 2} color={colors.title} />
    </Press>
  );
}

export type CounterProps = NodeAttributes & Pick<Attributes<CountSelect>, 'ref' | 'showMax' | 'showStep'>;

/** How many, in a row round its place: 576 wide, 172 less without the steps, and 172 less without the limits. */
export function Counter({ ref: counter = ref(CountSelect), showMax, showStep, ...place }: CounterProps) {
  // The names carry meaning: `key` finds a ref by adding "Node" and the handler by adding "Click",
  // so "reduceStep" leads to `reduceStepNode` and `reduceStepClick`. A new key needs both on
  // `CountSelect`.
  const keys = {
    minNode: ref(CommonBtn),
    reduceStepNode: ref(CommonBtn),
    reduceNode: ref(CommonBtn),
    addNode: ref(CommonBtn),
    addStepNode: ref(CommonBtn),
    maxNode: ref(CommonBtn),
  };
  // Shared by the field and `CountSelect`, which is told of changes through `inputChanged` and of
  // the end of typing through `updateView`.
  const input = ref(EditBox);
  const key = (name: 'min' | 'reduceStep' | 'reduce' | 'add' | 'addStep' | 'max', label: string, width = 78) => (
    <Key ref={keys[`${name}Node`]} name={name} label={label} width={width} onClick={call(counter, `${name}Click`)} />
  );
  // All keys are built whatever `showMax` and `showStep` say; these only go to `CountSelect`. The
  // full width is 528 of keys and field plus six gaps of 8, and a pair of wide keys takes 2 × 78 +
  // 2 × 8 = 172 with it.
  return (
    <node name="counter" height={44} {...place}>
      <Layout kind="row" spacing={8} fit="width" />
      <CountSelect ref={counter} countInput={input} {...keys} showMax={showMax} showStep={showStep} />
      {key('min', words_ch.count_min)}
      {key('reduceStep', '-1')}
      {key('reduce', '－', 56)}
      <TextField
        ref={input}
        name="count"
        width={104}
        height={44}
        align="center"
        placeholder=""
        maxLength={6}
        expects="number"
        changes={call(counter, 'inputChanged')}
        ends={call(counter, 'updateView')}
      />
      {key('add', '＋', 56)}
      {key('addStep', '+1')}
      {key('max', words_ch.count_max)}
    </node>
  );
}

/** Five items of a strip at a time, with an arrow on each side: 608 wide. `setItems` fills it. */
export function ItemStrip({ ref: slider = ref(ItemSlider), ...place }: NodeAttributes & { ref?: Ref<ItemSlider> }) {
  // `mask` is bound to the node inside the clipping one. It and the content are anchored at the
  // left, so x 0 of the content is the left edge of what is seen.
  const parts = { mask: ref(Node), itemContent: ref(Node), btnPrev: ref(Node), btnNext: ref(Node) };
  // The other widths follow from this one. The arrows stand at ±280 and are 48 wide, so they end
  // at ±304, the edges of the 608. The right one is the left one mirrored by its wrapper.
  const seen = 496;
  return (
    <node name="itemStrip" width={seen + 112} height={110} {...place}>
      <ItemSlider ref={slider} {...parts} contentWidth={seen} />
      {/* A little more is seen, for the ring round the chosen item. */}
      <node width={seen + 8} height={110}>
        <Mask />
        <node ref={parts.mask} x={-seen / 2} anchorX={0}>
          <node ref={parts.itemContent} anchorX={0} />
        </node>
      </node>
      <node ref={parts.btnPrev} x={-seen / 2 - 32}>
        <SignButton name="prev" picture="kit/back" onClick={call(slider, 'clickPrev')} />
      </node>
      <node ref={parts.btnNext} x={seen / 2 + 32} scaleX={-1}>
        <SignButton name="next" picture="kit/back" onClick={call(slider, 'clickNext')} />
      </node>
    </node>
  );
}
