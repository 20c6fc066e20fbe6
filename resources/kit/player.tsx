import { asset, type Label, type Ref, Sprite } from '#engine';
import { colors } from './colors.ts';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

/** How much of a currency the player has. A press leads to where there is more. */
export const CurrencyPill = ({
  icon,
  amount,
  amountLabel,
  children,
  ...press
}: PressProps & { icon: string; amount?: string; amountLabel?: Ref<Label> }) => (
  <Press width={170} height={32} {...press} picture="kit/pill" hover="kit/pillHover">
    <node x={-67} width={26} height={26}>
      <Sprite picture={asset('picture', icon)} />
    </node>
    <Text ref={amountLabel} x={4} text={amount} size={19} color={colors.title} />
    <node x={67} width={18} height={18}>
      <Sprite picture={asset('picture', 'base/baseui/bg_tianjia')} />
    </node>
    {children}
  </Press>
);

/** A player's head with the level. */
export const Avatar = ({
  picture,
  level,
  levelLabel,
  children,
  ...press
}: PressProps & { picture: string; level?: number; levelLabel?: Ref<Label> }) => (
  <Press width={92} height={92} {...press} picture={picture} hover="kit/roundHover">
    <node x={32} y={-32} width={32} height={32}>
      <Sprite picture={asset('picture', 'kit/level')} />
      <Text ref={levelLabel} text={level?.toString()} size={16} color={0xffffff} />
    </node>
    {children}
  </Press>
);
