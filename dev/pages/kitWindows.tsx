/*
 * Opens four sample windows from a row of buttons, each with a way out. A button calls
 * `Opener.open` with its index as text, which instantiates the window at that place and adds it
 * over the page. Inside each window sits a `Leaving`, and the window's own buttons are bound to
 * its `close`, which plays the exit clip and then destroys the node.
 */
import { Animation, Component, call, instantiate, Layout, type Node, type Prefab, RichText, ref } from '#engine';
import {
  Backdrop,
  colors,
  Dialog,
  FillsParent,
  FullWindow,
  PlainButton,
  PrimaryButton,
  RewardDialog,
  SlideBar,
  Text,
  TextField,
  ToggleTab,
} from '#kit';
import { SampleItems } from '../sampleItems.ts';

/** Leaves as the windows of the game do: after its way out. */
class Leaving extends Component {
  /**
   * The `Animation` is looked up on this component's own node, so `Leaving` must sit directly in
   * the window and not in a node inside it. Without an `Animation` nothing is played, and the
   * window stays until something else sends `finished`.
   */
  close() {
    // The listener is added before the clip starts, so the end can't be missed, and `once` keeps
    // it from running twice.
    this.node.once('finished', () => this.node.destroy());
    this.node.component(Animation)?.play('exit');
  }
}

/**
 * The dialog's own close and both buttons share one binding, so all three leave the same way.
 */
function question() {
  const window = ref(Leaving);
  const close = call(window, 'close');
  return (
    <Dialog
      name="question"
      title="提示"
      onClose={close}
      buttons={
        <>
          <PlainButton label="取消" onClick={close} />
          <PrimaryButton label="确定" onClick={close} />
        </>
      }
    >
      <Leaving ref={window} />
      <node y={38}>
        <RichText text="是否花费 <color=#FFC046>200 钻石</color> 购买第 4 个牌组栏位？" color={colors.text} />
      </node>
      <Text y={-4} text="购买后永久有效" size={18} color={colors.quiet} />
    </Dialog>
  );
}

function reward() {
  const window = ref(Leaving);
  return (
    <RewardDialog
      name="reward"
      title="恭喜获得"
      buttons={<PrimaryButton label="收下" onClick={call(window, 'close')} />}
    >
      <Leaving ref={window} />
      <node y={100} width={680} height={118}>
        <Layout kind="row" spacing={32} padding={{ left: 56 }} />
        <SampleItems />
      </node>
      <TextField y={-50} width={600} placeholder="请输入昵称" />
      <SlideBar x={-40} y={-115} width={520} progress={0.65} />
      <Text x={276} y={-115} text="65" color={colors.title} />
    </RewardDialog>
  );
}

/**
 * The length of `tabs` decides both the title and whether there are tabs. With an empty list
 * `tabs` becomes false instead of an empty array. Otherwise `!i` turns on the first tab alone.
 */
function fullWindow(tabs: readonly string[]) {
  const window = ref(Leaving);
  return (
    <FullWindow
      name="full"
      title={tabs.length ? '公会' : '排行榜'}
      onBack={call(window, 'close')}
      tabs={tabs.length > 0 && tabs.map((label, i) => <ToggleTab side label={label} isOn={!i} />)}
    >
      <Leaving ref={window} />
      <Text text="这里还没有内容" size={22} color={colors.quiet} />
    </FullWindow>
  );
}

/** Opens the windows of the page. */
class Opener extends Component {
  windows: Prefab[] = [];
  open(_event: unknown, place: string) {
    // `place` arrives as text, "0" to "3", after the event. Each press makes a new instance, so
    // pressing again puts another window on top of the last.
    this.node.addChild(this.windows[Number(place)].instantiate());
  }
}

function windows() {
  const opener = ref(Opener);
  // The order must match that of the `windows` given to `Opener`, since the index of a name picks
  // the window.
  const names = ['对话框', '获得奖励', '全屏窗口', '带标签的窗口'];
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Backdrop picture="resruntime/popup/bg_lobby" dim={0.5} />
      <Opener
        ref={opener}
        windows={[question, reward, () => fullWindow([]), () => fullWindow(['成员', '任务', '商店'])]}
      />
      <node width={920} height={66}>
        <Layout kind="row" spacing={36} />
        {names.map((name, i) => (
          <PlainButton label={name} onClick={call(opener, 'open', String(i))} />
        ))}
      </node>
    </node>
  );
}

/** Each kind of window, with its ways in and out. */
export const open = (parent: Node) => parent.addChild(instantiate(windows()));
