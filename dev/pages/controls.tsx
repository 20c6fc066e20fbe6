/*
 * Lays out buttons, toggles, a slider and text fields on one page, drawn with plates painted at
 * run time, so that no image files are needed. Each control reports through `call` to a single
 * shared `Witness`, which writes the latest event into the label at the top. The helper functions
 * make new refs for each control they build, while the ref to the witness is shared by the whole
 * module. `controls` has to place a `Witness` in the tree, since the calls of the other controls
 * lead to it.
 */
import {
  Button,
  Component,
  call,
  EditBox,
  type InputEvent,
  instantiate,
  Label,
  Node,
  Picture,
  ProgressBar,
  ref,
  Slider,
  Sprite,
  Toggle,
  ToggleGroup,
} from '#engine';

const WIDTH = 202;
const HEIGHT = 66;

/** A plate with a rim, in the two colours given. */
const plate = (fill: string, rim: string, width = WIDTH, height = HEIGHT) => {
  const draw = (context: CanvasRenderingContext2D) => {
    context.fillStyle = fill;
    context.strokeStyle = rim;
    context.lineWidth = 2;
    context.beginPath();
    // A stroke is centred on its path, so half of its width of 2 lies outside. The inset of 1 on
    // each side keeps the whole rim within the picture.
    context.roundRect(1, 1, width - 2, height - 2, 8);
    context.fill();
    context.stroke();
  };
  // The name holds only the fill, so two plates with the same fill but another rim or size would
  // share it.
  return new Picture(`dev/plate ${fill}`, { draw }, width, height);
};
const blue = plate('#2c4a80', '#e5ca8d');
const gold = plate('#d9a441', '#fff0c0');
/**
 * A see-through white with a rim of zero alpha: laid over a button's face it lightens the blue
 * beneath and shows no edge.
 */
const lit = plate('#ffffff30', '#ffffff00');
const field = plate('#0a0f1e', '#5a5a66');
const knob = plate('#fff0c0', '#d9a441', 28, 28);

/** Says what it has been told last. */
class Witness extends Component {
  said!: Label;
  /**
   * Counts up with each report, so the text changes even when the same control says the same thing
   * twice.
   */
  private count = 0;
  private say(text: string) {
    this.said.text = `${++this.count}: ${text}`;
  }
  /**
   * The name is the extra argument given to `call`, here the label of the button.
   */
  onClick(_event: InputEvent, name: string) {
    this.say(`点击 ${name}`);
  }
  onToggle(toggle: Toggle, name: string) {
    this.say(`${name} ${toggle.isOn ? '开' : '关'}`);
  }
  onSlide(slider: Slider) {
    // Progress is a share of one, so the slider's starting value of 0.65 would read as 65.
    this.say(`滑动 ${Math.round(slider.progress * 100)}`);
  }
  onText(box: EditBox) {
    this.say(`输入 ${box.text}`);
  }
  onEnd(box: EditBox) {
    this.say(`完成 ${box.text}`);
  }
}
/**
 * Made at module level because `Press`, `Check`, `Field` and `Volume` bind their calls to it
 * without being handed it.
 */
const witness = ref(Witness);

/**
 * The button gets refs to its own face, light and sprite, which stand in a sibling node. Only with
 * `pictures` does it have a separate hover picture; otherwise `hover` is left undefined.
 */
function Press(p: { x: number; y: number; label: string; disabled?: boolean; pictures?: boolean }) {
  const face = ref(Node);
  const light = ref(Node);
  const sprite = ref(Sprite);
  return (
    <node name={p.label} x={p.x} y={p.y} width={WIDTH} height={HEIGHT}>
      <Button
        face={face}
        light={light}
        sprite={sprite}
        interactable={!p.disabled}
        hover={p.pictures ? gold : undefined}
        normal={blue}
        clicks={call(witness, 'onClick', p.label)}
      />
      <node ref={face} width={WIDTH} height={HEIGHT}>
        <Sprite ref={sprite} picture={blue} />
        <node ref={light} width={WIDTH} height={HEIGHT}>
          <Sprite picture={lit} />
        </node>
        <node>
          <Label text={p.label} size={26} bold />
        </node>
      </node>
    </node>
  );
}

/**
 * The gold plate is the toggle's mark and lies between the dark field and the label, so the text
 * stays readable with the mark shown.
 */
function Check(p: { x: number; y: number; label: string; on?: boolean }) {
  const mark = ref(Node);
  return (
    <node name={p.label} x={p.x} y={p.y} width={150} height={44}>
      <Toggle mark={mark} checks={call(witness, 'onToggle', p.label)} isOn={p.on ?? false} />
      <Sprite picture={field} />
      <node ref={mark} width={150} height={44}>
        <Sprite picture={gold} />
      </node>
      <node>
        <Label text={p.label} size={22} outline={1.3} />
      </node>
    </node>
  );
}

function Field(p: {
  name: string;
  x: number;
  y: number;
  height: number;
  hint: string;
  lines?: boolean;
  angle?: number;
}) {
  const label = ref(Label);
  const hint = ref(Label);
  // Follows `lines`, as do the other differences: several lines start at the top, wrap and take up
  // to 60 characters, while a single line is centred, clipped and takes 8.
  const valign = p.lines ? 'top' : 'middle';
  // Shared by the text and its hint so that both begin at the same place. It leaves 15 free at
  // each side of the 400 wide field and 8 above and below: a height of 56 gives 40.
  const inner = { width: 370, height: p.height - 16 };
  return (
    <node name={p.name} x={p.x} y={p.y} width={400} height={p.height} angle={p.angle ?? 0}>
      <EditBox
        label={label}
        placeholder={hint}
        maxLength={p.lines ? 60 : 8}
        multiline={p.lines ?? false}
        changes={call(witness, 'onText')}
        ends={call(witness, 'onEnd')}
      />
      <Sprite picture={field} />
      <node {...inner}>
        <Label ref={label} box={p.lines ? 'wrap' : 'clip'} size={24} valign={valign} />
      </node>
      <node {...inner}>
        <Label ref={hint} box="clip" size={24} color={0x8899c5} text={p.hint} valign={valign} />
      </node>
    </node>
  );
}

/**
 * The track is 400 wide and centred, so its left edge is at -200. The fill's node stands there
 * with its anchor at 0, which makes it extend to the right from that edge.
 */
function Volume(p: { x: number; y: number }) {
  const handle = ref(Node);
  const bar = ref(ProgressBar);
  const fill = ref(Sprite);
  return (
    <node name="slider" x={p.x} y={p.y} width={400} height={40}>
      <Slider handle={handle} bar={bar} progress={0.65} slides={call(witness, 'onSlide')} />
      <node width={400} height={10}>
        <Sprite picture={field} />
        <ProgressBar ref={bar} bar={fill} />
        <node x={-200} anchorX={0} height={10}>
          <Sprite ref={fill} picture={gold} />
        </node>
      </node>
      <node ref={handle} width={28} height={28}>
        <Sprite picture={knob} />
      </node>
    </node>
  );
}

/**
 * The toggle group shares a node with three of the checks; the first check, which starts on,
 * stands outside that node. One field is turned by 15 degrees to try text entry at an angle.
 */
const controls = () => {
  const said = ref(Label);
  return (
    <node width={1600} height={900}>
      <Witness ref={witness} said={said} />
      <node y={380}>
        <Label ref={said} text="还没有操作" size={28} />
      </node>
      <Press x={-500} y={250} label="确定" />
      <Press x={-250} y={250} label="图片" pictures />
      <Press x={0} y={250} label="已领取" disabled />
      <Check x={-525} y={120} label="自动" on />
      <node name="group">
        <ToggleGroup allowsNone />
        <Check x={-250} y={120} label="希腊" />
        <Check x={-80} y={120} label="北欧" on />
        <Check x={90} y={120} label="华夏" />
      </node>
      <Volume x={-400} y={0} />
      <Field name="name" x={-400} y={-120} height={56} hint="请输入昵称" />
      <Field name="notice" x={-400} y={-270} height={140} hint="请输入公告" lines />
      <Field name="turned" x={200} y={-200} height={56} hint="斜着也行" angle={15} />
    </node>
  );
};

/** Every control in its states; what they report stands at the top. */
export const open = (parent: Node) => parent.addChild(instantiate(controls()));
