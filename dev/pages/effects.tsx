/*
 * Shows the animated prefabs in a grid, each replayed every two seconds under its file name. The
 * paths come from the `virtual:prefabs` module, filtered to those with `/animate/` in them, and
 * each `Cell` hands its path to a `Replay` that builds and starts the effect. Two margins at the
 * sides show where windows would end.
 */
import { folders } from 'virtual:prefabs';
import { Animation, asset, Component, instantiate, Layout, type Node, Skeleton, Sprite, tween } from '#engine';
import { Backdrop, colors, Text } from '#kit';
import { Trail } from '#src/shell/media/trail.ts';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const CELL = { width: 168, height: 170 };
const ROUND_SECONDS = 2;
/** Effects that are made for a whole window. */
const LARGE = /mvp|_bg$|bg_|slider_loop/;

/** Shows an effect again and again; a trail flies to and fro. */
class Replay extends Component {
  path = '';

  override start() {
    this.play();
    // The schedule only brings the later rounds, so `start` plays the first one itself.
    this.schedule(this.play, ROUND_SECONDS);
  }

  private play() {
    // Each round begins with a fresh copy; without this the copies of earlier rounds would pile
    // up.
    this.node.destroyChildren();
    const effect = ViewUtil.createPrefabNode(this.path);
    if (!effect) return;
    this.node.addChild(effect);
    effect.component(Animation)?.play();
    effect.component(Skeleton)?.play('animation');
    const number = effect.componentBelow(NumLabel);
    number?.init(46, -22);
    if (number) number.num = -3;
    // Only trails are moved. There and back takes 0.5 + 0.5 seconds, so a trail flies two laps in
    // a round of 2 seconds.
    if (!effect.component(Trail)) return;
    effect.setPosition(-150, -90);
    tween(effect).to(0.5, { x: 150, y: 90 }).to(0.5, { x: -150, y: -90 }).repeatForever().start();
  }
}

const Cell = ({ path }: { path: string }) => {
  // Shrinks window-sized effects further so that they don't cover the neighbouring cells.
  const scale = LARGE.test(path) ? 0.2 : 0.45;
  return (
    <node {...CELL}>
      <node y={10} scaleX={scale} scaleY={scale}>
        <Replay path={path} />
      </node>
      <Text y={-70} text={path.split('/').at(-1)} size={14} color={colors.soft} />
    </node>
  );
};

/** Stands where a side of the screen ends for windows: on a wide phone it keeps clear of the notch. */
const Margin = ({ side }: { side: 'left' | 'right' }) => (
  <node name={`${side} margin`} width={8} height={800}>
    <WidgetPlatform {...{ [side]: 10 }} leftPc={30} rightPc={30} />
    <Sprite picture={asset('picture', 'kit/barHandle')} />
  </node>
);

export function open(parent: Node) {
  const paths = folders.flatMap((folder) => folder.paths).filter((path) => path.includes('/animate/'));
  // The grid is 1512 by 850, room for 9 columns and 5 rows, or 45 effects. The backdrop comes
  // first so that the rest is drawn over it.
  const page = [
    <Backdrop picture="popup/bg/bg" dim={0.3} />,
    <node width={9 * CELL.width} height={5 * CELL.height}>
      <Layout kind="grid" columns={9} cell={CELL} />
      {paths.map((path) => (
        <Cell path={path} />
      ))}
    </node>,
    <Margin side="left" />,
    <Margin side="right" />,
  ];
  for (const part of page) parent.addChild(instantiate(part));
}
