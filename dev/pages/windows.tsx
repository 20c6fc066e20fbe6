/*
 * Tries out windows, toasts and tooltips from one table of named actions. Opening the page
 * registers a source that builds the dev/ windows from code, loads them, and then shows the
 * buttons. Each button carries just a name, which the Trials component on its own node looks up in
 * the table, so the same set works on the page and inside the windows it opens. The toast counter
 * belongs to the module and keeps counting whichever set is used.
 */
import {
  assets,
  type Blueprint,
  Component,
  call,
  instantiate,
  Layout,
  type Node,
  prefabOf,
  ref,
  stage,
  Widget,
} from '#engine';
import { Backdrop, Dialog, FillsParent, FullWindow, PlainButton, SmallButton } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const QUESTION = '是否花费 <color=#FFC046>200 钻石</color> 购买第 4 个牌组栏位？';
const TIP = '本回合内受到的伤害减少 1 点，\n并<color=#38ffef>抽取一张牌</color>。';

let toastCount = 0;
/**
 * Returns a callback, so the toast appears when the answer is chosen and not when the table of
 * answers is built.
 */
const toast = (text: string) => () => GameCore.addActionInfo(text);
/**
 * The order matters: showConfirm gets the first entry as confirm and the second as cancel.
 */
const answers = [words_ch.confirm, words_ch.cancel].map((btnName) => ({ btnName, callback: toast(`已${btnName}`) }));

const trials: Record<string, () => unknown> = {
  小窗口: () => WinMgr.showWin('dev/small'),
  不挡窗口: () => WinMgr.showWin('dev/loose'),
  全屏窗口: () => WinMgr.showWin('dev/full'),
  全屏并隐藏: () => WinMgr.showWin('dev/full', WinMgr.Hide),
  排队窗口() {
    for (const path of ['dev/small', 'dev/full']) WinMgr.showWinInQueue(path);
  },
  全部关闭: () => WinMgr.clear(),
  询问: () => WinMgr.showConfirm(QUESTION, answers[0], answers[1]),
  长通知: () =>
    WinMgr.showConfirm(words_ch.UserConfMgr1, undefined, undefined, false, true, { toggleDesc: '不再提示' }),
  提示: () => GameCore.addActionInfo(`这是第 ${++toastCount} 条提示`),
  // The toast is raised before the scene changes, to show what becomes of it in the next one. The
  // new scene has no page of its own, so this one is built again under its shown node.
  提示并换场景() {
    GameCore.addActionInfo('这条提示来自上一个场景');
    GameCore.loadScene('bare');
    // Listens once, or each later scene change would add another page. The scene event has to come
    // after loadScene has returned.
    stage.once('scene', () => showPage(stage.scene?.root.child('shown') as Node));
  },
  加载: () => GameCore.showLoading(),
};

class Trials extends Component {
  /**
   * The event comes first and the name given to call second. The name has to be a key of trials.
   */
  run(_event: unknown, name: string) {
    trials[name]();
  }
}

/** The same buttons stand on the page and in its windows. */
function TrialButtons({ columns, y = 0 }: { columns: number; y?: number }) {
  // Each set of buttons makes its own ref and so calls the Trials beside it, not one in another
  // window.
  const own = ref(Trials);
  return (
    <node y={y}>
      <Trials ref={own} />
      <Layout kind="grid" columns={columns} spacing={12} fit="both" />
      {Object.keys(trials).map((name) => (
        <PlainButton label={name} onClick={call(own, 'run', name)} />
      ))}
    </node>
  );
}

/** Something with a tooltip in each corner of its parent. */
const Corners = () => (
  <>
    {(['top', 'bottom'] as const).flatMap((upright) =>
      (['left', 'right'] as const).map((across) => (
        <node name={`tip ${upright} ${across}`} width={120} height={44}>
          <Widget {...{ [upright]: 24, [across]: 24 }} />
          <BaseComponent tipsValue={TIP} enableNativeTips />
          <SmallButton label="说明" />
        </node>
      )),
    )}
  </>
);

function small(name: string, title: string, flags: Partial<Pick<BaseWindow, 'block' | 'isBlur'>>) {
  // The ref links the dialog's close button to the BaseWindow inside it; full does the same with
  // its back button.
  const win = ref(BaseWindow);
  return (
    <Dialog name={name} title={title} width={740} height={460} onClose={call(win, 'onClose')}>
      <BaseWindow ref={win} {...flags} />
      <TrialButtons columns={3} y={-30} />
    </Dialog>
  );
}

function full() {
  const win = ref(BaseWindow);
  return (
    <FullWindow name="full" title="全屏窗口" onBack={call(win, 'onClose')}>
      <BaseWindow ref={win} isFullScreen black="popup/bg/bg/spriteFrame" />
      <TrialButtons columns={6} y={-200} />
      <Corners />
    </FullWindow>
  );
}

/**
 * The keys are the asset paths that trials pass to WinMgr. A further window needs an entry here as
 * well as a trial that opens it.
 */
const windows: Record<string, () => Blueprint> = {
  'dev/small': () => small('small', '小窗口', { isBlur: true }),
  'dev/loose': () => small('loose', '旁边可以点击', { block: false }),
  'dev/full': full,
};

/**
 * Runs from open and again after the scene trial, so it takes the parent instead of keeping one.
 */
function showPage(parent: Node) {
  const page = (
    <node>
      <FillsParent />
      <Backdrop picture="resruntime/popup/bg_lobby" dim={0.55} />
      <TrialButtons columns={6} y={300} />
      <Corners />
    </node>
  );
  parent.addChild(instantiate(page));
}

/** Windows, toasts, tooltips and the loading view to try out. */
export function open(parent: Node) {
  assets.addSource({
    // Claims nothing but prefabs whose path is a key of windows.
    has: (type, path) => type === 'prefab' && path in windows,
    list: () => [],
    read: (_, path) => prefabOf(path, windows[path]),
  });
  // The page waits for the load to end, so no button can ask for a window before its prefab is
  // there.
  assets.load(Object.keys(windows), 'prefab', undefined, () => showPage(parent));
}
