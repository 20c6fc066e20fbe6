/*
 * Joins a queue of broadcasts to the one line that displays them. The line starts inactive, and
 * its ground grows with the text.
 */
import { Layout, RichText, ref, Sprite } from '#engine';
import { ChatTrumpetLobbyView } from '#src/windows/social/speaker/chatTrumpetLobbyView.ts';
import { SpeakerQueue } from '#src/windows/social/speaker/speakerQueue.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';

/** Where the broadcasts of speakers come and go, above the place that it is given; the text wraps at `textWidth`. */
export function SpeakerLine({ textWidth, ...place }: ElementProps & { textWidth: number }) {
  const refs = { lbText: ref(RichText), bg: ref(Sprite) };
  // Shared by both components: the queue gets as its `view` the very line that is built below it.
  const line = ref(ChatTrumpetLobbyView);
  // Anchored at its lower left corner, the line grows up and to the right. A text of 300 × 26
  // makes it 340 × 44 with the padding.
  return (
    <node name="speakers" {...place}>
      <SpeakerQueue view={line} />
      <node name="speakerLine" active={false} anchorX={0} anchorY={0}>
        <ChatTrumpetLobbyView ref={line} {...refs} widest={textWidth} />
        <Sprite ref={refs.bg} />
        <Layout kind="column" align="start" padding={{ left: 20, right: 20, top: 9, bottom: 9 }} fit="both" />
        <node>
          <RichText ref={refs.lbText} size={18} lineHeight={26} color={colors.text} />
        </node>
      </node>
    </node>
  );
}
