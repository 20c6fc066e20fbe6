import { asset, call, Label, Layout, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SmallButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Avatar, PlayerHead } from './player.tsx';
import type { PressProps } from './press.tsx';
import { Text } from './text.tsx';

const HEAD_SCALE = 0.82;

export type PlayerRowProps = ElementProps & {
  ref?: Ref<SocialUserItem>;
  /** Else a tap on the head opens the player's card; with `false` the head takes no taps from the row. */
  onHead?: PressProps['onClick'] | false;
  /** The room of the nickname: a longer one is written smaller. */
  widestName: number;
  /** Whether there is a second line, for the guild or for something of the row's own. */
  lines?: 1 | 2;
  /** Where these stand, from the middle of the head; what has no place isn't shown. */
  guild?: NodeAttributes;
  title?: NodeAttributes;
  rank?: NodeAttributes;
};

/**
 * What any row of a list tells of a player, from the middle of his head on to the right. Offline all of it is grey, also
 * children.
 */
export function PlayerRow(props: PlayerRowProps) {
  const {
    ref: player = ref(SocialUserItem),
    onHead,
    widestName,
    lines = 2,
    guild,
    title,
    rank,
    children,
    ...place
  } = props;
  const parts = { userHead: ref(UserHeadComp), lbLevel: ref(Label), lbNickName: ref(Label), vipLv: ref(RuntimeImg) };
  const more = {
    lbGroupName: guild && ref(Label),
    titleIcon: title && ref(Sprite),
    rankRuntime: rank && ref(RuntimeImg),
  };
  const head = { head: parts.userHead, level: parts.lbLevel };
  return (
    <node name="player" {...place}>
      <SocialUserItem ref={player} {...parts} {...more} />
      <node scaleX={HEAD_SCALE} scaleY={HEAD_SCALE}>
        {onHead === false ? (
          <PlayerHead {...head} />
        ) : (
          <Avatar name="head" {...head} silent onClick={onHead ?? call(player, 'onClickUserInfo')} />
        )}
      </node>
      <node x={62} y={lines === 2 ? 18 : 0} anchorX={0} height={46}>
        <Layout kind="row" spacing={8} align="center" fit="width" />
        <Text ref={parts.lbNickName} widest={widestName} size={26} outline={1.3} />
        <LoadedPicture ref={parts.vipLv} width={42} height={42} />
      </node>
      {guild && <Text x={62} y={-22} anchorX={0} size={20} color={colors.soft} {...guild} ref={more.lbGroupName} />}
      {title && (
        <node width={133} height={46} {...title}>
          <Sprite ref={more.titleIcon} />
        </node>
      )}
      {rank && <LoadedPicture width={70} height={70} {...rank} ref={more.rankRuntime} />}
      {children}
    </node>
  );
}

export type AddFriendButtonProps = NodeAttributes & {
  ref?: Ref<AddFriendBtn>;
  /** The word beside its plus. */
  caption?: string;
};

/** Asks the player of a row to be a friend. */
export function AddFriendButton(props: AddFriendButtonProps) {
  const { ref: add = ref(AddFriendBtn), caption = '', width = caption ? 140 : 120, height = 54, ...place } = props;
  const parts = { button: ref(CommonBtn), spFriend: ref(Node) };
  const size = caption ? 22 : 30;
  return (
    <node name="add" width={width} height={height} {...place}>
      <AddFriendBtn ref={add} {...parts} caption={caption} />
      <SmallButton
        ref={parts.button}
        name="addFriend"
        label={caption}
        width={width}
        height={height}
        onClick={call(add, 'onClick')}
      >
        <node ref={parts.spFriend} x={caption ? -40 : 0} width={size} height={size}>
          <Sprite picture={asset('picture', 'base/baseui/bg_tianjia')} />
        </node>
      </SmallButton>
    </node>
  );
}
