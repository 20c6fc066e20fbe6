/*
 * Lays out one buff sign: a ground, the icon over it, and a small plate with a number at the lower
 * right. `BuffComp` gets the number's node apart from its digits, so plate and digits can be
 * switched as one.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { BUFF_ICON_SIZE } from '#src/battle/views/hero/buffArea.ts';
import { BuffComp } from '#src/battle/views/hero/buffComp.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';

export default () => {
  const parts = { icon: ref(Sprite), num: ref(Node), digits: ref(NumLabel) };
  // The grid cells of the buff area use the same constant, so sign and cell stay equal when it
  // changes.
  const size = { width: BUFF_ICON_SIZE, height: BUFF_ICON_SIZE };
  return (
    <node name="buff" {...size}>
      <BuffComp {...parts} />
      <Sprite picture={asset('picture', 'battle/hero/buff_ground')} />
      <node name="icon" {...size}>
        <Sprite ref={parts.icon} />
      </node>
      <node ref={parts.num} name="num" x={7} y={-9} width={17} height={17}>
        <Sprite picture={asset('picture', 'battle/hero/buff_ground')} />
        <node scaleX={1.6} scaleY={1.6}>
          <node>
            <NumLabel ref={parts.digits} />
          </node>
        </node>
      </node>
    </node>
  );
};
