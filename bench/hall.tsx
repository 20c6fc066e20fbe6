import { Graphics, Mask } from '#engine';
import { Card } from './card.tsx';

/** A scene with what a scene has: cards, a cut list, a vector drawing. */
export const Hall = () => (
  <node>
    <node width={1200} height={600}>
      <Mask />
      {Array.from({ length: 60 }, (_, i) => (
        <node x={((i % 15) - 7) * 80} y={(Math.floor(i / 15) - 2) * 100}>
          <Card />
        </node>
      ))}
    </node>
    <node name="drawing">
      <Graphics />
    </node>
  </node>
);
