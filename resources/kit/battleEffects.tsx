import { Animation, asset, type Clip, Sprite } from '#engine';
import { colors } from './colors.ts';
import { Effect, Light } from './effects.tsx';
import { Text } from './text.tsx';

const comingAndGoing = { opacity: [0, 255, 255, 255, 0] };
const clipOf = (seconds: number, moves: Clip['moves']): Clip[] => [
  { name: 'animation', seconds, moves: { '': comingAndGoing, ...moves } },
];

/** A dark ground on which a number stands out from a hero's art. */
const Shade = ({ size, y }: { size: number; y?: number }) => (
  <>
    <Light tint={colors.rim} size={size} height={size * 0.8} y={y} />
    <Light tint={colors.rim} size={size} height={size * 0.8} y={y} />
  </>
);

/** Life that a hero regains: the battle writes the amount into "+", above the name of the spell that may have brought it. */
export const Healing = ({ color }: { color: number }) => (
  <node name="healing">
    <Animation
      clips={clipOf(0.9, { light: { scale: [0.5, 1, 1.1] }, '+': { y: [54, 68, 84], scale: [0.6, 1.1, 1, 1, 1] } })}
    />
    <Light name="light" tint={color} size={300} opacity={190} />
    <Shade y={68} size={180} />
    <Text name="+" text="+1" size={72} color={color} outline={4} />
  </node>
);

/** An attribute rises or falls. */
export const AttributeChange = ({ way }: { way: 1 | -1 }) => (
  <node name="attributeChange">
    <Animation clips={clipOf(0.9, { arrow: { y: [46 - 12 * way, 46 + 12 * way] } })} />
    <node name="arrow" x={8} width={34} height={42} scaleY={way}>
      <Sprite picture={asset('picture', 'kit/arrow')} tint={way > 0 ? colors.gain : colors.warning} />
    </node>
  </node>
);

/** A piece of equipment acts: the battle plays its quality and puts its icon in. */
export const EquipBadge = ({ size }: { size: number }) => (
  <node name="equipBadge">
    <Animation clips={clipOf(1, { Node_icon: { scale: [0.5, 1.15, 1, 1, 1] } })} />
    <Light tint={colors.value} size={size * 2} opacity={140} />
    <Effect name="quailty" skeleton="battle/equip_quailty/equip_quailty" />
    <node name="Node_icon" width={size} height={size}>
      <Sprite />
    </node>
  </node>
);
