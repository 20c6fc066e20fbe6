/*
 * Builds the lobby's top strip: the player's head, name, experience, VIP badge and title.
 * LobbyHeader receives refs to the pieces that depend on the player and fills them in. Clicks on
 * the head and the badge go straight to the caller's handlers and do not pass through LobbyHeader.
 */
import { asset, Label, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import { AtSide, Avatar, colors, LoadedPicture, Press, type PressProps, Text, WarningDot } from '#kit';
import { ANY_VIP_LEVEL } from '#src/data/player/warnings.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LegibleComponent } from '#src/ui/display/legibleComponent.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeNode } from '#src/ui/runtime/runtimeNode.ts';
import { EXP_WIDTH, LobbyHeader } from '#src/windows/lobby/lobbyHeader.ts';

/**
 * Both handlers take the type of Press's onClick, so they can be passed on unchanged.
 */
type HeaderProps = { ref?: Ref<LobbyHeader>; onHead?: PressProps['onClick']; onVip?: PressProps['onClick'] };

/** The strip along the upper edge, with the player at its left end. */
export default ({ ref: header, onHead, onVip }: HeaderProps = {}) => {
  // Two of these, userHead and levelLabel, are not attached in this tree but handed to Avatar as
  // head and level. The others sit directly on elements below.
  const parts = {
    nicknameLabel: ref(Label),
    expBarUitrans: ref(Node),
    userHead: ref(UserHeadComp),
    expText: ref(RichText),
    levelLabel: ref(Label),
    titleIcon: ref(RuntimeNode),
    vipLv: ref(RuntimeImg),
  };
  // The track is EXP_WIDTH + 4 wide and the fill starts at 2, so a fill of the full EXP_WIDTH
  // leaves two units free at each end. No width is given to the fill here; its node goes to
  // LobbyHeader as expBarUitrans. The nickname runs from 124 to 424 at most, which leaves 20 units
  // before the badge's left edge at 444, so a larger widest needs the badge and the title moved
  // too.
  return (
    <node name="header" width={1600} height={74}>
      <Widget left={0} right={0} top={0} />
      <Sprite picture={asset('picture', 'kit/header')} />
      <LobbyHeader ref={header} {...parts} />
      <node name="player" anchorX={0}>
        <AtSide left={22} />
        <Avatar name="head" x={50} y={-26} head={parts.userHead} level={parts.levelLabel} onClick={onHead}>
          <node width={92} height={92}>
            <WarningDot warningType={UserDataWarningType.avatar} />
          </node>
        </Avatar>
        <Text
          ref={parts.nicknameLabel}
          name="nickname"
          x={124}
          y={14}
          anchorX={0}
          widest={300}
          size={24}
          color={colors.title}
        />
        <node name="exp" x={122} y={-17} anchorX={0} width={EXP_WIDTH + 4} height={12}>
          <Sprite picture={asset('picture', 'kit/track')} />
          <node ref={parts.expBarUitrans} name="expBar" x={2} anchorX={0} height={8}>
            <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.exp} />
          </node>
          <node name="expText" x={EXP_WIDTH + 12} anchorX={0}>
            <RichText ref={parts.expText} size={15} color={colors.soft} />
            <LegibleComponent size={15} most={1.2} />
          </node>
        </node>
        <Press name="vip" x={474} width={60} height={60} hover="kit/roundHover" onClick={onVip}>
          <LoadedPicture ref={parts.vipLv} name="vipLv" width={60} height={60} />
          <WarningDot warningType={UserDataWarningType.vipReward} param={ANY_VIP_LEVEL} />
        </Press>
        <node name="title" x={616} width={200} height={70}>
          <RuntimeNode ref={parts.titleIcon} />
        </node>
      </node>
    </node>
  );
};
