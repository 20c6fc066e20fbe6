/*
 * Gives benchmarks a card made of engine nodes alone, with no game data or loaded resources behind
 * it. Each sprite shows the one `square`, so more cards mean more nodes and labels but no further
 * picture.
 */
import { Label, Picture, Sprite } from '#engine';

/**
 * Made once, as the module loads; a picture made inside `Card` would add its own cost to each
 * card.
 */
const square = new Picture('square', { draw: (context) => context.fillRect(0, 0, 20, 20) }, 20, 20);

/** A card like those of a collection: four pictures, five texts, two groups and itself. */
export const Card = () => (
  <node width={60} height={80}>
    <Sprite picture={square} />
    <node width={50} height={50} y={10}>
      <Sprite picture={square} />
    </node>
    <node y={-25}>
      <node y={6}>
        <Label text="雷神" size={16} />
      </node>
      <node y={-10}>
        <Label text="法术" size={12} />
      </node>
    </node>
    <node y={-35}>
      {[-20, 0, 20].map((x) => (
        <node x={x}>
          <Label text={`${x}`} size={12} />
        </node>
      ))}
    </node>
    <node x={-20} y={30} width={16} height={16}>
      <Sprite picture={square} />
    </node>
    <node x={20} y={30} width={16} height={16}>
      <Sprite picture={square} />
    </node>
    <node x={20} y={10} width={16} height={16}>
      <Sprite picture={square} />
    </node>
  </node>
);
