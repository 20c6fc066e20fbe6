/*
 * Draws a button and a line of text, and counts the presses. The button calls `add` through the
 * `counter` ref, and the component writes the new total into the label that it got through the
 * `label` ref.
 */
import { Button, Component, call, Label, Picture, ref, Sprite } from '#engine';

const plate = new Picture(
  '',
  {
    draw(context, width, height) {
      context.fillStyle = '#d9a94f';
      context.beginPath();
      context.roundRect(0, 0, width, height, 12);
      context.fill();
    },
  },
  202,
  66,
);

class Counter extends Component {
  label!: Label;
  private count = 0;

  add() {
    // Raised before the text is written, so the first press shows 1. Until then the starting text
    // from the prefab stands.
    this.count++;
    this.label.text = `按了 ${this.count} 次`;
  }
}

/** The smallest prefab that does something: a button whose presses are counted. */
export default () => {
  const counter = ref(Counter);
  const label = ref(Label);
  return (
    <node name="counter">
      <Counter ref={counter} label={label} />
      <node name="count" y={70}>
        <Label ref={label} text="还没有按" size={32} color={0xffe8b1} />
      </node>
      <node name="add" width={202} height={66}>
        <Sprite picture={plate} />
        <Button clicks={call(counter, 'add')} />
        <node>
          <Label text="按一下" color={0x3a2408} bold />
        </node>
      </node>
    </node>
  );
};
