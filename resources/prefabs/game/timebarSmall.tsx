/*
 * Draws a narrower time bar with no texts: a track, a yellow fill and a small marker. TimeBarSmall
 * gets refs to the fill and the marker.
 */
import { asset, Node, type Ref, ref, Sprite } from '#engine';
import type { ElementProps } from '#kit';
import { TimeBarSmall } from '#src/battle/views/controls/timeBarSmall.ts';

/**
 * The inner parts are measured from this constant, with the fill starting at -85 and the marker at
 * 85. A width passed by a caller would change only the outer node.
 */
const WIDTH = 170;

export default ({ ref: bar, children, ...place }: ElementProps & { ref?: Ref<TimeBarSmall> } = {}) => {
  const parts = { progress: ref(Node), label: ref(Node) };
  return (
    <node name="timebarSmall" width={WIDTH} height={8} {...place}>
      <TimeBarSmall ref={bar} {...parts} />
      <node width={WIDTH + 6} height={14}>
        <Sprite picture={asset('picture', 'kit/battle/timeTrack')} />
      </node>
      <node ref={parts.progress} name="fill" x={-WIDTH / 2} anchorX={0} width={WIDTH} height={8}>
        <Sprite picture={asset('picture', 'battle/operate/timebar_yellow')} />
      </node>
      <node ref={parts.label} name="marker" x={WIDTH / 2} width={18} height={18}>
        <Sprite picture={asset('picture', 'battle/operate/icon_usecount')} />
      </node>
      {children}
    </node>
  );
};
