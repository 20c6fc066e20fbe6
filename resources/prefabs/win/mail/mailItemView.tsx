/*
 * Builds the row of an ordinary mail in the list, and exports the pieces that the row of a
 * player's mail shares with it. A row calls mailRowRefs once and gives that same set to its
 * component, to the ground and to the marks, so that the component's properties and the drawn
 * nodes are the same objects.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { colors, Text } from '#kit';
import { MailItemComp } from '#src/windows/mail/mailItemComp.ts';

/** With the room for its frame and marks. */
export const MAIL_ROW = { width: 420, height: 112 };
/**
 * With 6 added on each side, the selection frame is 112 high, exactly the height of MAIL_ROW. Its
 * width becomes 432, so it stands out by 6 at the left and right.
 */
const GROUND = { width: 420, height: 100 };

/** What the rows of all kinds of mail have in common. */
export const mailRowRefs = () => ({
  selectedNode: ref(Node),
  bgSp: ref(Sprite),
  title: ref(Label),
  senderLabel: ref(Label),
  remainTimeLabel: ref(Label),
  receiveTimeLabel: ref(Label),
  newIcon: ref(Sprite),
  rewardNode: ref(Node),
});
/**
 * Derived from the function, so a ref added there is known to the ground and the marks at once.
 */
type Refs = ReturnType<typeof mailRowRefs>;

/** The ground of a row and the frame of the selected one. */
export const MailRowGround = ({ parts, plain }: { parts: Refs; plain?: boolean }) => (
  <node {...GROUND}>
    {plain && <Sprite picture={asset('picture', 'kit/row')} />}
    <node {...GROUND}>
      <Sprite ref={parts.bgSp} />
    </node>
    <node ref={parts.selectedNode} name="selected" active={false} width={GROUND.width + 12} height={GROUND.height + 12}>
      <Sprite picture={asset('picture', 'kit/cardSelected')} />
    </node>
  </node>
);

/** Its times, and the marks at its right edge. */
export const MailRowMarks = ({ parts }: { parts: Refs }) => (
  <node>
    <Text ref={parts.receiveTimeLabel} x={196} y={-24} anchorX={1} size={18} addFontSize={3} color={colors.soft} />
    <Text ref={parts.remainTimeLabel} x={196} y={16} anchorX={1} size={18} addFontSize={3} color={colors.value} />
    <node x={200} y={44} width={24} height={24}>
      <Sprite ref={parts.newIcon} sizeMode="own" />
    </node>
  </node>
);

/**
 * The set must be made anew for each row built; a shared one would tie several rows to the same
 * nodes.
 */
export default () => {
  const parts = mailRowRefs();
  return (
    <node name="mailItemView" {...MAIL_ROW}>
      <MailItemComp {...parts} />
      <MailRowGround parts={parts} />
      <Text ref={parts.title} x={-192} y={20} anchorX={0} size={24} color={colors.title} />
      <Text ref={parts.senderLabel} x={-192} y={-24} anchorX={0} size={18} addFontSize={3} color={colors.soft} />
      <node ref={parts.rewardNode} name="reward" x={-86} y={-24} width={30} height={30}>
        <Sprite picture={asset('picture', 'kit/gift')} />
      </node>
      <MailRowMarks parts={parts} />
    </node>
  );
};
