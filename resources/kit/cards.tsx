import { asset, Sprite } from '#engine';
import { colors } from './colors.ts';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

export type HeroLook = { skin: number; title: string; strength: number; speed: number; intellect: number };

/** One of a hero's numbers, with its sign. */
const Attribute = ({ x, picture, value }: { x: number; picture: number; value: number }) => (
  <>
    <node x={x - 12} y={-111} width={24} height={24}>
      <Sprite picture={asset('picture', `base/card/attri_${picture}`)} />
    </node>
    <Text x={x + 10} y={-111} text={String(value)} size={18} color={0xffffff} outline={1.3} />
  </>
);

/** A hero with name and attributes. */
export const HeroCard = ({ hero, children, ...press }: PressProps & { hero: HeroLook }) => (
  <Press name={hero.title} width={191} height={266} {...press} picture={`resruntime/hero/${hero.skin}`}>
    <Text y={-82} text={hero.title} size={24} color={colors.title} outline={1.5} />
    <Attribute x={-49} picture={0} value={hero.strength} />
    <Attribute x={4} picture={2} value={hero.speed} />
    <Attribute x={57} picture={1} value={hero.intellect} />
    {children}
  </Press>
);

export type ModeTileProps = PressProps & { picture: string; title: string; detail?: string };

/** A way to play. */
export const ModeTile = ({ title, detail, children, ...press }: ModeTileProps) => {
  const { height = 330 } = press;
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
