/*
 * Lays out the battle pass window: a backdrop, a header with tabs, and the contents that the tabs
 * choose from. The summit with the great reward, the track, the tasks and the shop all start
 * hidden, and the controller holds a ref or component for each, so it decides what is seen. The
 * level panel and the track are built by helpers with components of their own. Their click
 * handlers are made at the bottom with call, on the window controller, and passed down, so the
 * helpers need not know it.
 */
import { asset, call, Label, Node, type Ref, RichText, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  colors,
  Effect,
  FillsParent,
  FixedPicture,
  HeaderTabs,
  LoadedBackdrop,
  LoadedPicture,
  PanelPlace,
  PlainButton,
  PrimaryButton,
  ScrollList,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BattlepassLevelItem } from '#src/windows/battlepass/battlepassLevelItem.ts';
import { BattlepassWin } from '#src/windows/battlepass/battlepassWin.ts';
import { LevelPanel } from '#src/windows/battlepass/levelPanel.ts';
import { LevelTrack } from '#src/windows/battlepass/levelTrack.ts';
import LevelItem, { LEVEL_SIZE } from './bpLevelItem.tsx';

/** Below the header, on both sides of the great reward. */
const SIDE = { width: 500, height: 290 };
/**
 * The fill is 4 lower than the bar, 12 against 16, which leaves a rim of 2 above and below.
 */
const BAR = { width: 330, height: 16 };
/** Rises above the track. */
const SHOWCASE = { width: 222, height: 456 };
/** Of the track and the tasks, at the lower edge. */
const GROUND = { height: 412 };

/**
 * Shows the level, the experience bar, the remaining time and the way to buy levels. Bar and fill
 * are both anchored at their left edge, so a wider fill grows to the right only. The fill gets no
 * width here; LevelPanel holds the refs of both nodes and can work it out from the bar.
 */
function Level({ ref: panel, onBuy }: { ref: Ref<LevelPanel>; onBuy: ReturnType<typeof call> }) {
  // The ref buyLevelBtn points to the node around the button, so switching that node takes the
  // button with it.
  const parts = {
    level: ref(NumLabel),
    expLabel: ref(Label),
    bar: ref(Node),
    barFill: ref(Node),
    timeLabel: ref(RichText),
    buyLevelBtn: ref(Node),
  };
  return (
    <node name="levelPanel" {...SIDE}>
      <AtSide left={60} top={92} />
      <LevelPanel ref={panel} {...parts} />
      <FixedPicture path="kit/halo" x={-170} y={30} width={230} height={230} />
      <FixedPicture path="base/baseui/bg_reward2" x={-170} y={30} width={150} height={150} />
      <node x={-170} y={30}>
        <NumLabel ref={parts.level} />
      </node>
      <node x={-74} y={68} anchorX={0}>
        <RichText ref={parts.timeLabel} size={24} color={colors.title} />
      </node>
      <node ref={parts.bar} x={-74} y={24} anchorX={0} {...BAR}>
        <Sprite picture={asset('picture', 'kit/track')} />
        <node ref={parts.barFill} anchorX={0} height={BAR.height - 4}>
          <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.exp} />
        </node>
      </node>
      <Text ref={parts.expLabel} x={-74} y={-8} anchorX={0} size={22} outline={1.5} />
      <node ref={parts.buyLevelBtn} x={26} y={-70}>
        <PlainButton name="buyLevel" label={words_ch.btl_buylevel} onClick={onBuy} />
      </node>
    </node>
  );
}

/**
 * The ref is for the node around the buy button alone. Hiding it, for example once the pass is
 * bought, leaves the title picture and the button for more rewards in place.
 */
type AdvanceProps = { ref: Ref<Node>; onBuy: ReturnType<typeof call>; onMore: ReturnType<typeof call> };

/** What the advance pass is, and the way to it. */
const Advance = ({ ref: buy, onBuy, onMore }: AdvanceProps) => (
  <node name="advance" {...SIDE}>
    <AtSide right={60} top={92} />
    <FixedPicture path="resruntime/battlepass/bg_huodong_biaoti" y={80} width={420} height={110} />
    <node y={-8}>
      <PlainButton name="more" width={240} label={words_ch.btl_viewMorePrize} onClick={onMore} />
    </node>
    <node ref={buy} y={-84}>
      <PrimaryButton name="buyAdvance" width={240} label={words_ch.btl_buyBp} onClick={onBuy} />
    </node>
  </node>
);

/**
 * Writes a caption downwards by putting each character on its own line. Spreading the string
 * splits it by code points, so a character made of two code units stays whole. Four characters
 * take 4 * 34 = 136 of the 150 height; a fifth would need 170 and stick out.
 */
const RowName = ({ text, y, color }: { text: string; y: number; color: number }) => (
  <node y={y} width={44} height={150}>
    <Widget left={20} />
    <Sprite picture={asset('picture', 'kit/note')} />
    <Text text={[...text].join('\n')} size={24} lineHeight={34} color={color} align="center" />
  </node>
);

/**
 * Builds the scrolling row of levels with one more level item fixed at the right. The row names
 * stand at 98 and -98, the same distance at which the level item places its two cells, so they
 * must move together with it. The list starts at 72, after the names, which end at 20 + 44 = 64,
 * and stops 222 + 30 = 252 from the right, clear of the showcase, which takes 222 + 16 = 238.
 */
function Track({ ref: track, onGetAll }: { ref: Ref<LevelTrack>; onGetAll: ReturnType<typeof call> }) {
  // The showcase ref is passed to LevelItem as its own ref, so LevelTrack can fill that item like
  // those in the list. Scaled by 1.22 it measures about 173 by 422 and fits the 222 by 456 frame.
  const parts = { ctrl: ref(ListViewCtrl), showcase: ref(BattlepassLevelItem), getAllGlow: ref(Node) };
  // Without spacing the bars of neighbouring levels, each as wide as its cell, join into one
  // unbroken line.
  const cells = { itemWidth: LEVEL_SIZE.width, itemHeight: LEVEL_SIZE.height, spacingx: 0, spacingy: 0 };
  return (
    <node name="track" active={false} {...GROUND}>
      <AtSide left={30} right={30} bottom={16} />
      <Sprite picture={asset('picture', 'kit/panel')} />
      <LevelTrack ref={track} {...parts} />
      <RowName text={words_ch.l_passBase} y={98} color={colors.text} />
      <RowName text={words_ch.l_passAdvance} y={-98} color={colors.value} />
      <ScrollList ref={parts.ctrl} horizontal height={LEVEL_SIZE.height} list={cells}>
        <Widget left={72} right={SHOWCASE.width + 30} />
      </ScrollList>
      <node name="showcase" {...SHOWCASE}>
        <Widget right={16} bottom={14} />
        <Sprite picture={asset('picture', 'kit/shop/offer')} />
        {[1, -1].map((row) => (
          <FixedPicture path="kit/halo" y={118 * row} width={214} height={214} />
        ))}
        <LevelItem ref={parts.showcase} y={-6} scaleX={1.22} scaleY={1.22} />
      </node>
      <node y={GROUND.height / 2 + 18}>
        <PrimaryButton name="getAll" label={words_ch.btl_getAll} onClick={onGetAll} />
        <node ref={parts.getAllGlow} active={false}>
          <Effect skeleton="UI/btn_common_receive/btn_common_receive" loop />
        </node>
      </node>
    </node>
  );
}

export default () => {
  const win = ref(BattlepassWin);
  // The ref for the track is its LevelTrack component, while tasks and shop are plain nodes that
  // hold only a ground picture here; their content has to be added at run time.
  const parts = {
    bg: ref(RuntimeImg),
    effect: ref(Node),
    topReward: ref(RuntimeImg),
    tabGroup: ref(TabGroup),
    summit: ref(Node),
    levelPanel: ref(LevelPanel),
    buyAdvanceBtn: ref(Node),
    track: ref(LevelTrack),
    taskNode: ref(Node),
    shopNode: ref(Node),
  };
  return (
    <WindowFrame name="battlepassWin" growth={0.04} content={<BattlepassWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bg} />
      <node ref={parts.effect} name="effect" />
      <node name="panel">
        <FillsParent />
        <node ref={parts.summit} name="summit" active={false}>
          <FillsParent />
          <LoadedPicture ref={parts.topReward} y={186} width={272} height={380} />
          <Level ref={parts.levelPanel} onBuy={call(win, 'buyLevelClick')} />
          <Advance
            ref={parts.buyAdvanceBtn}
            onBuy={call(win, 'buyAdvanceClick')}
            onMore={call(win, 'moreRewardClick')}
          />
        </node>
        <Track ref={parts.track} onGetAll={call(win, 'getAllClick')} />
        <node ref={parts.taskNode} name="tasks" active={false} {...GROUND}>
          <AtSide left={30} right={30} bottom={16} />
          <Sprite picture={asset('picture', 'kit/panel')} />
        </node>
        <node ref={parts.shopNode} name="shop" active={false}>
          <PanelPlace />
          <Sprite picture={asset('picture', 'kit/panel')} />
        </node>
      </node>
      <WindowHeader title={words_ch.lobby_battlePass} onBack={call(win, 'onClose')} />
      <node height={50}>
        <Widget top={12} />
        <HeaderTabs ref={parts.tabGroup} x={170} />
      </node>
    </WindowFrame>
  );
};
