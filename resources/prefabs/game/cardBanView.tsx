/*
 * Lays chains, a cool-down sign and a number over one another, from back to front. `CardBanComp`
 * gets only the number.
 */
import { asset, ref, Sprite } from '#engine';
import { CardBanComp } from '#src/battle/views/cards/cardBanComp.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';

export default () => {
  // Drawn at 1.8 times its size through the outer of its two nodes.
  const numLabel = ref(NumLabel);
  return (
    <node name="cardBanView" y={14} width={124} height={124}>
      <CardBanComp numLabel={numLabel} />
      <Sprite picture={asset('picture', 'kit/card/chains')} />
      <node width={52} height={52}>
        <Sprite picture={asset('picture', 'kit/card/coolDown')} />
      </node>
      <node scaleX={1.8} scaleY={1.8}>
        <node>
          <NumLabel ref={numLabel} />
        </node>
      </node>
    </node>
  );
};
