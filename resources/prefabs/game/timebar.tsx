/*
 * Draws a time bar as a track, a fill and a marker with the seconds, plus a description that
 * starts hidden. TimeBar gets refs to the moving parts and the texts.
 */
import { asset, Label, Node, type Ref, ref, Sprite } from '#engine';
import { colors, type ElementProps, Text } from '#kit';
import { TimeBar } from '#src/battle/views/controls/timeBar.ts';

type Props = ElementProps & { ref?: Ref<TimeBar>; enableShake?: boolean };

export default ({ ref: bar, enableShake = false, width = 552, children, ...place }: Props = {}) => {
  // The one called label is the marker's node; the digits on it are secondsLabel.
  const parts = {
    progressUitrans: ref(Node),
    progressImg: ref(Sprite),
    label: ref(Node),
    secondsLabel: ref(Label),
    descLabel: ref(Label),
  };
  // Width is taken out of the other attributes because every part is measured from it: 552 gives a
  // track of 558, a fill starting at -276 and a marker at 276. With anchorX 0 the fill's left end
  // stays put when its width changes.
  return (
    <node name="timebar" width={width} height={10} {...place}>
      <TimeBar ref={bar} {...parts} enableShake={enableShake} />
      <node width={width + 6} height={16}>
        <Sprite picture={asset('picture', 'kit/battle/timeTrack')} />
      </node>
      <node ref={parts.progressUitrans} name="fill" x={-width / 2} anchorX={0} width={width} height={10}>
        <Sprite ref={parts.progressImg} picture={asset('picture', 'battle/operate/timebar_blue')} />
      </node>
      <node ref={parts.label} name="marker" x={width / 2} width={38} height={38}>
        <Sprite picture={asset('picture', 'kit/battle/timeMarker')} />
        <Text ref={parts.secondsLabel} y={1} size={21} color={colors.title} />
      </node>
      <Text ref={parts.descLabel} name="desc" active={false} y={-32} color={colors.title} outline={1.5} />
      {children}
    </node>
  );
};
