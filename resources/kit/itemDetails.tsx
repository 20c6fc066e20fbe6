/*
 * Shows one item in full: icon in its frame, name, count, description, source, remaining time and
 * two buttons. ItemInfoComp gets refs to these parts, while selling and using are left to the
 * handlers that the caller passes. The content forms two stacks, one hung from the top edge and
 * one standing on the bottom edge, so extra height opens up between them.
 */
import { asset, Label, Layout, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { ItemInfoComp } from '#src/ui/items/itemInfoComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { PlainButton, PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Rule } from './panels.tsx';
import type { PressProps } from './press.tsx';
import { Text } from './text.tsx';

/**
 * Leaves 32 free on either side of the 400 wide panel.
 */
const INNER = 336;
/**
 * Given to the button and to the node round it, so the row measures what is seen. Both with their
 * gap take 164 + 16 + 164 = 344 of the panel's 400.
 */
const BUTTON = { width: 164, height: 66 };

export type ItemDetailsProps = ElementProps & {
  /**
   * The component behind the panel, through which a caller reaches ItemInfoComp; the outer node is
   * not what it points at.
   */
  ref?: Ref<ItemInfoComp>;
  /**
   * Passed straight to the sell button. Giving no handler does not hide the button; that goes
   * through `btnSold`.
   */
  onSell?: PressProps['onClick'];
  onUse?: PressProps['onClick'];
};

/** Stands beside a list of items and tells all about one of them: 400 wide, at least 620 high. */
export function ItemDetails({ ref: info, onSell, onUse, children, ...place }: ItemDetailsProps) {
  // `btnSold` and `btnUse` point at the nodes round the buttons and not at the buttons, so that a
  // whole place in the row can be switched.
  const parts = {
    frame: ref(Sprite),
    itemIcon: ref(RuntimeImg),
    itemName: ref(Label),
    countLabel: ref(RichText),
    countDownLabel: ref(Label),
    desc: ref(Label),
    sourceNode: ref(Node),
    sourceLabel: ref(Label),
    btnSold: ref(Node),
    btnUse: ref(Node),
  };
  // Shared by description and source, which differ in size and colour. `as const` keeps 'grow' and
  // 'left' as literal types; as plain strings they would not fit the props of Text.
  const paragraph = { width: INNER, box: 'grow', align: 'left', lineHeight: 32, addFontSize: 2 } as const;
  // The halo is 330 high in a node of 190, so it shines past its place without pushing the name
  // down. The frame scaled by 1.3 measures about 153 and fits. In the lower stack `reverse` turns
  // the order round: the buttons, written first, stand at the bottom with the remaining time
  // above. The two stacks do not measure each other, hence the least height that the panel asks
  // for.
  return (
    <node name="itemInfo" width={400} height={720} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <ItemInfoComp ref={info} {...parts} />
      <node width={INNER}>
        <Widget top={42} />
        <Layout kind="column" spacing={12} align="center" fit="height" />
        <node width={INNER} height={190}>
          <node width={330} height={330}>
            <Sprite picture={asset('picture', 'kit/halo')} />
          </node>
          <node width={118} height={118} scaleX={1.3} scaleY={1.3}>
            <Sprite ref={parts.frame} />
            <LoadedPicture ref={parts.itemIcon} y={2} width={88} height={88} />
          </node>
        </node>
        <Text ref={parts.itemName} size={28} color={0xffffff} outline={1.5} addFontSize={2} />
        <node>
          <RichText ref={parts.countLabel} size={22} />
        </node>
        <Rule width={INNER} />
        <Text ref={parts.desc} {...paragraph} size={21} />
        <node ref={parts.sourceNode} width={INNER}>
          <Layout kind="column" padding={{ top: 10 }} align="start" fit="height" />
          <Text text={words_ch.title_howtoget} size={19} color={colors.title} addFontSize={2} />
          <Text ref={parts.sourceLabel} {...paragraph} size={19} color={colors.quiet} />
        </node>
      </node>
      <node width={INNER}>
        <Widget bottom={30} />
        <Layout kind="column" spacing={14} reverse align="center" fit="height" />
        <node height={BUTTON.height}>
          <Layout kind="row" spacing={16} fit="width" />
          <node ref={parts.btnSold} {...BUTTON}>
            <PlainButton name="sell" label={words_ch.sell} {...BUTTON} onClick={onSell} />
          </node>
          <node ref={parts.btnUse} {...BUTTON}>
            <PrimaryButton name="use" label={words_ch.use} {...BUTTON} onClick={onUse} />
          </node>
        </node>
        <Text ref={parts.countDownLabel} size={19} color={colors.gain} addFontSize={2} />
      </node>
      {children}
    </node>
  );
}
