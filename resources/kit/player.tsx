import { type Attributes, asset, type Label, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { LegibleComponent } from '#src/ui/display/legibleComponent.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

export type CurrencyPillProps = ElementProps & {
  /** A currency's picture, or the place for one that is loaded. */
  icon: string | Ref<RuntimeImg>;
  amount: Ref<Label>;
};

/** How much of something the player has. A `PillButton` among the children stands at its right end. */
export const CurrencyPill = ({ icon, amount, children, ...place }: CurrencyPillProps) => (
  <node width={170} height={32} {...place}>
    <Sprite picture={asset('picture', 'kit/pill')} />
    {typeof icon === 'string' ? (
      <node x={-66} width={26} height={26}>
        <Sprite picture={asset('picture', icon)} />
      </node>
    ) : (
      <LoadedPicture ref={icon} x={-66} width={30} height={30} />
    )}
    <Text ref={amount} x={2} text="0" size={19} color={colors.title} />
    {children}
  </node>
);

/** A plus, or a question mark, that is easier to hit than it looks. */
export function PillButton({ asks, ...press }: PressProps & { asks?: boolean }) {
  const [picture, size] = asks ? ['base/baseui/btn_question', 32] : ['base/baseui/bg_tianjia', 22];
  const face = { picture, hover: 'kit/roundHover', at: { y: 0, width: size, height: size } };
  return <Press x={68} width={52} height={56} {...press} {...face} />;
}

export type UserHeadProps = NodeAttributes & Pick<Attributes<UserHeadComp>, 'ref'>;

/** A player's head, 92 wide and high; its border stands out by 12. */
export function UserHead({ ref: head, ...place }: UserHeadProps) {
  const parts = { headImg: ref(RuntimeImg), borderImg: ref(RuntimeImg) };
  return (
    <node name="userHead" width={92} height={92} {...place}>
      <UserHeadComp ref={head} {...parts} />
      <LoadedPicture ref={parts.headImg} width={92} height={92} />
      <LoadedPicture ref={parts.borderImg} width={116} height={116} />
    </node>
  );
}

export type PlayerHeadProps = NodeAttributes & { head: Ref<UserHeadComp>; level: Ref<Label> };

/** A `UserHead` with the level. */
export const PlayerHead = ({ head, level, ...place }: PlayerHeadProps) => (
  <node width={92} height={92} {...place}>
    <UserHead ref={head} />
    <node x={36} y={-36} width={32} height={32}>
      <LegibleComponent size={16} />
      <Sprite picture={asset('picture', 'kit/level')} />
      <Text ref={level} widest={23} size={16} color={0xffffff} />
    </node>
  </node>
);

export type AvatarProps = PressProps & Pick<PlayerHeadProps, 'head' | 'level'>;

/** A `PlayerHead` as a button. */
export const Avatar = ({ head, level, children, ...press }: AvatarProps) => (
  <Press width={92} height={92} {...press} hover="kit/roundHover" at={{ y: 0, width: 160, height: 160 }}>
    <PlayerHead head={head} level={level} />
    {children}
  </Press>
);
