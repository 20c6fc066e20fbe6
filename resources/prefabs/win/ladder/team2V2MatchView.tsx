/*
 * Shows the two seats of a team in the 2v2 match, the host's on the left and the member's on the
 * right, with a sign between them. Both are built by the same Seat function, and each gets its own
 * Team2v2Item with its own refs. The panel component holds the two items, and both seats send
 * their invite taps to its onInvite.
 */
import { type Attributes, type Button, call, Label, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Effect, FixedPicture, LoadedPicture, Press, Text, UserHead } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { Team2v2Item } from '#src/windows/ladder/team2v2Item.ts';
import { Team2v2MatchViewComp } from '#src/windows/ladder/team2v2MatchViewComp.ts';

const SEAT = { width: 360, height: 540 };

/**
 * The handler has the type of the engine button's own clicks attribute, so what call returns can
 * be passed on unchanged.
 */
type SeatProps = { ref: Ref<Team2v2Item>; name: string; x: number; onInvite: Attributes<Button>['clicks'] };

/**
 * The ref is taken out under another name because it belongs to the Team2v2Item, not to the outer
 * node. What remains in place, the name and x, goes to that node.
 */
function Seat({ ref: seat, onInvite, ...place }: SeatProps) {
  const parts = {
    playerNode: ref(Node),
    inviteNode: ref(Node),
    hostNode: ref(Node),
    isReadyNode: ref(Node),
    nameLabel: ref(Label),
    headComp: ref(UserHeadComp),
    titleImg: ref(RuntimeImg),
    rankIcon: ref(Sprite),
    rankName: ref(Sprite),
  };
  // Three layers lie on the same 360 by 540 area: the player, the invitation and the ready mark.
  // Just the player's layer starts active; the item holds the refs to all three. The ready mark
  // comes last, so it lies over the player's picture.
  return (
    <node {...place} y={38} {...SEAT}>
      <Team2v2Item ref={seat} {...parts} />
      <node ref={parts.playerNode} name="player">
        <FixedPicture path="kit/ladder/seatOn" {...SEAT} />
        <Effect skeleton="UI/ladder/seat_ring" loop y={100} />
        <UserHead ref={parts.headComp} y={100} scaleX={1.6} scaleY={1.6} />
        <FixedPicture ref={parts.hostNode} name="leader" y={212} width={64} height={64} path="kit/ladder/leader" />
        <Text ref={parts.nameLabel} y={-32} widest={SEAT.width - 20} size={28} outline={2} />
        <LoadedPicture ref={parts.titleImg} width={172} height={60} y={-82} />
        <node x={-76} y={-144} width={66} height={66}>
          <Sprite ref={parts.rankIcon} />
        </node>
        <node x={36} y={-144} width={170} height={51}>
          <Sprite ref={parts.rankName} />
        </node>
      </node>
      <node ref={parts.inviteNode} active={false}>
        <Press name="invite" picture="kit/ladder/seat" hover="kit/ladder/seatHover" {...SEAT} onClick={onInvite}>
          <FixedPicture path="kit/ladder/invite" y={100} width={170} height={170} />
          <Text y={-40} text={words_ch.invite_title} size={30} color={colors.title} outline={2} />
        </Press>
      </node>
      <node ref={parts.isReadyNode} name="ready" active={false}>
        <FixedPicture path="kit/ladder/seatReady" {...SEAT} />
        <FixedPicture path="kit/ladder/ready" y={-214} width={280} height={68} />
      </node>
    </node>
  );
}

export default () => {
  const panel = ref(Team2v2MatchViewComp);
  const parts = { hostComp: ref(Team2v2Item), memberComp: ref(Team2v2Item) };
  const onInvite = call(panel, 'onInvite');
  // With centres at -225 and 225 and a width of 360, the seats end at -45 and 45. The gap of 90
  // takes the sign, which is 84 wide.
  return (
    <node name="team2V2MatchView">
      <Team2v2MatchViewComp ref={panel} {...parts} />
      <Seat ref={parts.hostComp} name="hostSeat" x={-225} onInvite={onInvite} />
      <Seat ref={parts.memberComp} name="memberSeat" x={225} onInvite={onInvite} />
      <FixedPicture path="kit/ladder/pact" y={80} width={84} height={84} />
    </node>
  );
};
