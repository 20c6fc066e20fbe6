/*
 * Builds the expeditions screen: a backdrop, a large guide figure that fades in, three expedition
 * slots side by side and a header with the way back. Each slot is a panel with its own
 * SpiritExpeditionItem, which fills the texts and rewards and answers that slot's buttons.
 * ExpeditionWin holds the three slot components and so reaches the panels through them.
 */
import {
  Animation,
  asset,
  type Clip,
  call,
  Label,
  Layout,
  Node,
  type Ref,
  RichText,
  ref,
  Sprite,
  Widget,
} from '#engine';
import {
  colors,
  FillsParent,
  LoadedBackdrop,
  LoadedPicture,
  PrimaryButton,
  Rule,
  SmallButton,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ExpeditionWin } from '#src/windows/adventure/spiritwork/expeditionWin.ts';
import { SpiritExpeditionItem } from '#src/windows/adventure/spiritwork/spiritExpeditionItem.ts';

/**
 * Three slots with two gaps of 44 make a row 1348 wide.
 */
const SLOT = { width: 420, height: 600 };
/**
 * Length of the rule in a slot, which leaves 35 free on either side of it.
 */
const INNER = 350;
/** Two lines of about the same length. */
const TEXT_WIDTH = 290;
/**
 * Brings the 118 high reward row down to about 101, so that it fits between its heading at 68 and
 * the status line at -104.
 */
const REWARD_SCALE = 0.86;

/** His figure is large: painted in one frame with the rest, it would make that a long one. */
const ENTRANCE: Clip = { name: 'entrance', seconds: 0.4, moves: { guide: { opacity: [0, 0, 110] } } };

/**
 * Makes one slot. The caller's ref is filled by the SpiritExpeditionItem inside, and the buttons
 * call that same ref, so a click reaches only its own slot.
 */
function Expedition({ ref: slot, name }: { ref: Ref<SpiritExpeditionItem>; name: string }) {
  // `speedUpBtn` and `refreshNode` lie at the same spot, and `iconFinish` overlaps the confirm
  // button. They are therefore alternatives, and the component needs a ref to each to switch
  // between them. The confirm button has an empty label for the same component to fill.
  const parts = {
    bgImg: ref(Sprite),
    nameLabel: ref(Label),
    contentLabel: ref(Label),
    rewardContainer: ref(Node),
    iconFinish: ref(Node),
    statuText: ref(RichText),
    speedUpBtn: ref(Node),
    confirmBtn: ref(CommonBtn),
    refreshNode: ref(Node),
  };
  return (
    <node name={name} {...SLOT}>
      <Sprite ref={parts.bgImg} />
      <SpiritExpeditionItem ref={slot} {...parts} />
      <Text ref={parts.nameLabel} y={246} size={32} color={colors.title} outline={2} />
      <Text
        ref={parts.contentLabel}
        y={212}
        anchorY={1}
        width={TEXT_WIDTH}
        box="grow"
        size={22}
        lineHeight={32}
        align="center"
        outline={1.5}
      />
      <node y={98}>
        <Rule width={INNER} />
      </node>
      <Text y={68} text={words_ch.expedition_rewards} size={22} color={colors.title} outline={1.5} />
      <node ref={parts.rewardContainer} name="rewards" y={-14} height={118} scaleX={REWARD_SCALE} scaleY={REWARD_SCALE}>
        <Layout kind="row" spacing={10} fit="width" />
      </node>
      <node y={-104}>
        <RichText ref={parts.statuText} size={24} color={colors.text} />
      </node>
      <PrimaryButton ref={parts.confirmBtn} name="confirm" label="" y={-168} onClick={call(slot, 'clickConfirm')} />
      <node ref={parts.speedUpBtn} y={-242}>
        <SmallButton name="speedUp" label={words_ch.expedition_speedUp} onClick={call(slot, 'clickSpeedup')} />
      </node>
      <node ref={parts.refreshNode} y={-242}>
        <SmallButton name="refresh" label={words_ch.btl_refresh} onClick={call(slot, 'clickRefresh')} />
      </node>
      <node ref={parts.iconFinish} y={-140} scaleX={1.4} scaleY={1.4}>
        <Sprite sizeMode="own" picture={asset('picture', 'adventure/wsqz/bg_wancheng')} />
      </node>
    </node>
  );
}

export default () => {
  const win = ref(ExpeditionWin);
  // Each key is used twice: as the property through which ExpeditionWin gets the slot, and as the
  // name of the slot's node. Their order here is the order from left to right.
  const slots = {
    expeditionComp1: ref(SpiritExpeditionItem),
    expeditionComp2: ref(SpiritExpeditionItem),
    expeditionComp3: ref(SpiritExpeditionItem),
  };
  // The clip finds the figure by the node name `guide`, so the two must be renamed together. The
  // figure starts at opacity 0, as the clip does, and stays hidden until the rise to 110.
  return (
    <WindowFrame name="expeditionWin" growth={0.04} content={<ExpeditionWin ref={win} {...slots} />}>
      <LoadedBackdrop picture="popup/bg_adventure" />
      <node name="panel">
        <FillsParent />
        <Animation clips={[ENTRANCE]} playOnLoad />
        <LoadedPicture name="guide" width={700} height={880} opacity={0} picture="hero_transparent/46">
          <Widget bottom={-20} />
        </LoadedPicture>
        <node name="expeditions" y={-36} height={SLOT.height}>
          <Layout kind="row" spacing={44} fit="width" />
          {Object.entries(slots).map(([name, slot]) => (
            <Expedition ref={slot} name={name} />
          ))}
        </node>
      </node>
      <WindowHeader title={words_ch.adventure_expeditions} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
