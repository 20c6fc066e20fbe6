import { Animation, Component, type InputEvent } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BannerItemType } from '#src/shell/gameEnum.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { WinMgr } from './winMgr.ts';

/** All by which a control acts; the cancelling of a touch and the mouse's leaving only put it to rest. */
const ACTING_INPUT = ['touchStart', 'touchMove', 'touchEnd', 'mouseDown', 'mouseUp', 'wheel'];
const swallow = (event: InputEvent) => event.stopImmediate();

/**
 * The root of every window: the flags by which `WinMgr` stacks it, and its way out:
 * `onClose` (exit clip, sound), `handleClose` (what a window adds), `destoryNode` (off the stack, close callback).
 */
export class BaseWindow extends Component {
  /** The path that it was opened by. */
  prefabName = '';
  /** Whether the screen beside its panel is closed to input too. */
  block = true;
  /** The picture behind all windows while this one is on top; without one that of the window below stays. */
  black = '';
  /** Whether what lies behind it is dimmed. */
  isBlur = false;
  /** The scene isn't drawn from then on, until the last of these windows has closed. */
  isFullScreen = false;
  /** A folder below "popup/" that is loaded before `init`, and released with the window. */
  resPath = '';
  hideBanner = false;
  /** The currencies in the banner, where they aren't the scene's own. */
  banner_itemIds: number[] | undefined;
  banner_itemTypes: BannerItemType[] | undefined;
  /** Whether the banner's currencies are refreshed and moved for this window. Without it the banner stays as it was. */
  updateCurrency = true;
  protected _showChat = false;
  /** Called when the window closes by its own steps. */
  protected _cb: HandlerData | undefined;

  private isLeaving = false;
  private isClosed = false;

  constructor() {
    super();
    // What a window adds to `handleClose` must run only once as well, whoever asks and however often.
    const { handleClose } = this;
    this.handleClose = () => {
      if (this.isClosed) return;
      this.isClosed = true;
      this.refuseInput();
      handleClose.call(this);
    };
  }

  get showChat(): boolean {
    return this._showChat;
  }

  override onEnable() {
    const scene = GameCore.currentScene;
    if (!scene) return;
    if (this.isFullScreen) scene.updateVisibility(GameCore.WIN_LAYER);
    scene.chatVisible = this._showChat;
  }
  override onDestroy() {
    if (this.resPath) GameCore.res.releaseDir(`popup/${this.resPath}`);
  }

  /** Gets what the opener handed over. Comes before `onLoad` in the first window to open, after it in the others. */
  show(..._args: unknown[]) {
    if (!this.resPath) this.init();
    else GameCore.res.loadDir(`popup/${this.resPath}`, () => this.isValid && this.init());
  }
  protected init() {}

  /** For `WinMgr`: the window has come to the top. */
  updateBannerVisible() {
    const scene = GameCore.currentScene;
    if (!scene) return;
    scene.bannerVisible = !WinMgr.hidesBanner(this);
    if (!this.hideBanner && this.updateCurrency) scene.updteCurrencyView(this.banner_itemIds, this.banner_itemTypes);
    scene.chatVisible = this._showChat;
  }
  clearBg() {
    WinMgr.clearBg();
  }

  /** Closes the window after its exit clip. A button's event counts as the wish for a sound. */
  onClose(withSound?: unknown) {
    if (this.isValid && !this.isLeaving) this.leave();
    if (!withSound) return;
    if (this.isFullScreen) AudioMgr.inst.playUIEffect('ui_close');
    else AudioMgr.inst.playClick();
  }

  private leave() {
    this.isLeaving = true;
    this.refuseInput();
    const animation = this.node.component(Animation);
    const exit = animation?.clips.find(({ name }) => name.includes('exit'));
    if (!animation || !exit) return this.handleClose();
    this.node.once('finished', this.handleClose, this);
    animation.play(exit.name);
  }

  /** For a window with a way out of its own, too. */
  protected refuseInput() {
    for (const type of ACTING_INPUT) this.node.on(type, swallow, this, true);
  }

  /** Closes the window without its clip. Every way of closing but `WinMgr.closeWin` passes here, once. */
  handleClose() {
    if (!WinMgr.hasOneFullPop) {
      this.destoryNode();
      if (!WinMgr.hasPopup) GameCore.currentScene?.backScene(false);
      return;
    }
    // The scene takes its first pose while it is still covered.
    GameCore.currentScene?.playAnimation();
    this.scheduleOnce(() => {
      this.destoryNode();
      GameCore.currentScene?.backScene(true);
    });
  }

  destoryNode() {
    WinMgr.closeWin(this.node);
    const callback = this._cb;
    this._cb = undefined;
    callback?.handler.call(callback.thisArg);
  }
}
