/*
 * Shows a badge with an icon left of the centre and a number right of it. `CardAttributeComp` gets
 * both through refs.
 */
import { asset, ref, Sprite } from '#engine';
import { CardAttributeComp } from '#src/ui/cards/cardAttributeComp.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';

export default () => {
  // The digits are enlarged by the node around their own, which itself keeps a scale of 1.
  const parts = { icon: ref(Sprite), numLabel: ref(NumLabel) };
  return (
    <node name="cardAttribute" width={54} height={34}>
      <CardAttributeComp {...parts} />
      <node width={54} height={32}>
        <Sprite picture={asset('picture', 'kit/cardBadge')} />
      </node>
      <node x={-10} width={24} height={24}>
        <Sprite ref={parts.icon} />
      </node>
      <node x={13} scaleX={1.25} scaleY={1.25}>
        <node>
          <NumLabel ref={parts.numLabel} />
        </node>
      </node>
    </node>
  );
};
