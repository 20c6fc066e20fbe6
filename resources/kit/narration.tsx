import { Animation, type Clip } from '#engine';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { Backdrop } from './backdrop.tsx';
import { colors } from './colors.ts';
import { FillsParent } from './frame.tsx';
import { Text } from './text.tsx';

const SECONDS_A_LINE = 3;
/** A line fades in during the first of so many shares of its time. */
const SHARES = 4;

/** A story without speakers: its lines appear one below the other, and it ends with its clip. */
export function Narration({ scene, dialogIds }: { scene: string; dialogIds: readonly number[] }) {
  const count = dialogIds.length;
  const appearing = (line: number) =>
    Array.from({ length: count * SHARES + 1 }, (_, at) => (at > line * SHARES ? 255 : 0));
  const telling: Clip = {
    name: 'telling',
    seconds: count * SECONDS_A_LINE,
    moves: Object.fromEntries(dialogIds.map((id, line) => [id, { opacity: appearing(line) }])),
  };
  return (
    <node name="narration" width={1600} height={900}>
      <FillsParent />
      <Animation clips={[telling]} playOnLoad />
      <Backdrop picture={scene} dim={0.55} />
      {dialogIds.map((id, line) => (
        <Text
          name={String(id)}
          y={80 * ((count - 1) / 2 - line)}
          text={WSQZDataMgr.getDialog(id)?.content}
          size={32}
          color={colors.title}
          outline={2}
        />
      ))}
    </node>
  );
}
