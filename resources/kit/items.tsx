import { type Attributes, asset, Label, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { Text } from './text.tsx';

export type LoadedPictureProps = NodeAttributes & { ref?: Ref<RuntimeImg> };

/** Filled by a picture that the screen asks for when it knows which. */
export const LoadedPicture = ({ ref: picture, ...place }: LoadedPictureProps) => (
  <node {...place}>
    <Sprite />
    <RuntimeImg ref={picture} />
  </node>
);

export type ItemViewProps = ElementProps & { ref?: Ref<ItemComp>; flags?: Attributes<ItemComp> };

/** A thing that the player has or gets, 118 wide and high; its name hangs below. */
export function ItemView({ ref: item, flags, children, ...place }: ItemViewProps) {
  const parts = {
    frame: ref(Sprite),
    itemImg: ref(RuntimeImg),
    countLabel: ref(Label),
    countdownLabel: ref(Label),
    itemName: ref(Label),
  };
  return (
    <node name="item" width={118} height={118} {...place}>
      <Sprite ref={parts.frame} picture={asset('picture', 'base/item/quality_1')} />
      <ItemComp ref={item} {...parts} {...flags} />
      <LoadedPicture ref={parts.itemImg} y={2} width={88} height={88} />
      <Text ref={parts.countdownLabel} anchorX={0} x={-48} y={42} size={16} color={colors.gain} outline={2} />
      <Text ref={parts.countLabel} anchorX={1} x={49} y={-41} size={21} color={0xffffff} outline={2} />
      <Text ref={parts.itemName} active={false} y={-78} size={18} outline={1.3} />
      {children}
    </node>
  );
}
