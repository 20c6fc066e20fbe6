/*
 * Draws a tile with a title, and perhaps a line of detail, centred on a strip at its foot.
 */
import { colors } from './colors.ts';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

export type ModeTileProps = PressProps & { picture: string; title: string; detail?: string };

/** A way to play. */
export const ModeTile = ({ title, detail, children, ...press }: ModeTileProps) => {
  const { height = 330 } = press;
  // At the default 330 the foot is 92.4 high and its words sit at y -116.8; from about 347 on it
  // stays at 97.
  const foot = Math.min(height * 0.28, 97);
  return (
    <Press name={title} width={270} {...press} height={height}>
      <node y={(foot - height) / 2 + 2}>
        <Text y={detail ? 12 : 0} text={title} size={detail ? 32 : 28} color={colors.title} outline={2} />
        {detail !== undefined && <Text y={-22} text={detail} size={17} color={colors.soft} />}
      </node>
      {children}
    </Press>
  );
};
