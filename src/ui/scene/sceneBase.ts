import {
  Animation,
  assets,
  Component,
  host,
  InputBlocker,
  type InputEvent,
  NORMAL_MASK,
  type Node,
  stage,
} from '#engine';
import type { cmsg } from '#proto';
import { type ShowItemData, showItemDataOf } from '#src/data/player/showItemData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { coverReconnect } from '#src/net/session/loginState.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BannerItemType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { sceneSwitch } from '#src/shell/scene/sceneSwitch.ts';
import { CurrencyView } from '../banner/currencyView.ts';
import { GameActionInfo } from '../feedback/gameActionInfo.ts';
import { LoadingView } from '../feedback/loadingView.ts';
import type { GuidePromptComp } from '../guide/guidePromptComp.ts';
import { GuidePromptView } from '../guide/guidePromptView.ts';
import { GuideView } from '../guide/guideView.ts';
import { HeroItemComp } from '../heroes/heroItemComp.ts';
import { MarqueeInfoCtrl } from '../marquee/marqueeInfoCtrl.ts';
import { RuntimeImg } from '../runtime/runtimeImg.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { addSpine, playToEnd } from '../runtime/spines.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { askFirst } from '../window/askFirst.ts';
import { BaseWindow } from '../window/baseWindow.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';

/** Where in the banner the currencies stand. */
const CURRENCY_X = { overWindow: 300, besideButtons: 64, alone: 280 };

/** The root of every scene but the launch scene. It finds its layers by name: `prefabs/common/scene` makes them. */
export class SceneBase extends Component {
  /** Without one, whatever plays goes on. */
  protected _bgMusicName = '';
  protected _bgUrl = 'popup/bg_lobby';

  /** The scene's own toast lines, also while `GameCore.actionInfo` is away for a change of scene. */
  protected _actionInfo: GameActionInfo | undefined;
  /** The layers "social" and "guidePrompt", in the scenes that have them. */
  protected _social: Node | undefined;
  protected _guidePrompt: Node | undefined;

  private marquee: MarqueeInfoCtrl | undefined;
  private loadingView: LoadingView | undefined;
  private clickFeedback: RuntimeSpine | undefined;

  /** The only full-screen window has closed, or else the last window of any kind. */
  backScene(_full = true) {}
  /** A full-screen window covers the scene. */
  stopAnimtion() {}
  protected playAnimationComplete() {}

  // ---- life ----

  override onLoad() {
    sceneSwitch.entered = this;
    GameCore.on(GameCore.GET_ITEM, this.onGetItem, this);
    GameCore.on(GameCore.GET_DRAWCARD, this.onGetdDrawItem, this);
    GameCore.on(GameCore.GET_DRAWCARDSPIRIT, this.onGetSpiritDrawItem, this);
    GameCore.on(GameCore.UPDATEMARQUEE, this.onUpdateMarquee, this);

    GameCore.popupLayer = this.layer('popup');
    const blocker = GameCore.popupLayer.component(InputBlocker);
    if (blocker) blocker.enabled = false;
    const tips = this.node.child('tip');
    if (tips) TipsMgr.init(tips);
    this._actionInfo = new GameActionInfo(this.layer('actionInfo'));
    GameCore.actionInfo = this._actionInfo;
    this._actionInfo.init();
    this._social = this.node.child('social');
    this._guidePrompt = this.node.child('guidePrompt');
    const marquee = this.node.child('marqueeinfo');
    if (marquee) this.marquee = new MarqueeInfoCtrl(marquee);
    this.showBackdrop();

    this.node.on('touchEnd', this.onClickFeedback, this, true);
    this.node.on('touchEnd', this.onClickBuble, this);
  }

  override start() {
    coverReconnect();
    // If another scene is already on its way, the held messages are meant for that one.
    if (!GameCore.isLoadingScene) WebSocketMgr.instance.isCaching = false;
    this.playBgm();
    this.playAnimation();
    // In front of the windows that the scene opens in its own start.
    if (GameCore.needsRestart) this.scheduleOnce(GameCore.restartConfirm);
  }

  override onDestroy() {
    TipsMgr.clear();
    WinMgr.clear();
    this._actionInfo?.clear();
    this.marquee?.clear();
    GameCore.popupLayer = undefined;
    GameCore.actionInfo = undefined;
    // Hidden, it is not below the root.
    this.loadingView?.node.destroy();
    GameCore.clearAllCachedTexture();
    GameCore.clearCardPool();
    HeroItemComp.clearPool();
  }

  /** The scene that was to follow can't be loaded: this one takes windows and toasts again. */
  resume() {
    GameCore.popupLayer = this.layer('popup');
    GameCore.actionInfo = this._actionInfo;
    WinMgr.resume();
    this.hideLoading();
    // What waits was meant for the other scene, but nothing else would ever end the hold.
    WebSocketMgr.instance.isCaching = false;
  }

  /** Shows a toast, also while another scene is on its way and `GameCore` drops them. */
  tell(text: string) {
    this._actionInfo?.addInfo(text);
  }

  private showBackdrop() {
    const backdrop = this.layer('bg').component(RuntimeImg);
    if (!backdrop || !this._bgUrl) return;
    // A load ends after the first frame, which would flash black between two scenes of the same picture.
    backdrop.spriteFrame = assets.get(`resruntime/${this._bgUrl}`, 'picture');
    backdrop.load(this._bgUrl);
  }

  private layer(name: string): Node {
    const layer = this.node.child(name);
    if (!layer) throw new Error(`the scene has no layer "${name}"`);
    return layer;
  }

  // ---- music and motion ----

  playBgm() {
    const { musicOn, musicVolume } = UserDataMgr.settingData;
    if (this._bgMusicName) AudioMgr.inst.play(`resruntime/music/${this._bgMusicName}`, musicVolume);
    else if (!musicOn) AudioMgr.inst.stop();
  }

  /** The scene's entrance, if its root has one. */
  playAnimation() {
    const animation = this.node.component(Animation);
    if (!animation || animation.playing) return;
    this.node.once('finished', this.playAnimationComplete, this);
    animation.play();
  }

  // ---- what the stores announce ----

  protected onGetItem(items: ShowItemData) {
    if (!GameCore.isInGame) WinMgr.showGetItemWin(items);
  }
  protected onGetdDrawItem(result: cmsg.CNotifyGetItems) {
    WinMgr.showWinInQueue(WinMgr.GET_DRAWITEM, WinMgr.None, result);
  }
  protected onGetSpiritDrawItem(result: cmsg.CNotifyGetItems) {
    // The player may have left the adventure meanwhile, or signed in elsewhere: only there its windows are loaded.
    if (assets.get(WinMgr.HeroSpiritDrawWin, 'prefab'))
      WinMgr.showWinInQueue(WinMgr.HeroSpiritDrawWin, WinMgr.None, result);
    else this.onGetItem({ ...showItemDataOf(result), listsSpirits: true });
  }
  protected onUpdateMarquee(entry: cmsg.CNotifyChatMessage) {
    this.marquee?.addInfo(entry);
  }

  // ---- camera, banner and chat follow the windows ----

  get visibility(): number {
    return stage.cameraMask;
  }

  /** Shows only the layers of a mask; without one, all of the scene again. */
  updateVisibility(mask = 0) {
    if (mask === this.visibility) return;
    if (mask === GameCore.WIN_LAYER) this.stopAnimtion();
    stage.cameraMask = mask || NORMAL_MASK;
  }

  set bannerVisible(visible: boolean) {
    this.showPart('banner', visible);
  }
  set chatVisible(visible: boolean) {
    if (this._social) this._social.active = visible;
  }

  /** Without ids the banner shows its usual currencies. */
  updteCurrencyView(itemIds?: readonly number[], itemTypes?: readonly BannerItemType[]) {
    this.currencies?.component(CurrencyView)?.updateCurrencyItem(itemIds, itemTypes);
  }

  updateBannerView() {
    if (WinMgr.hasPopup) {
      if (!WinMgr.lastPopup?.component(BaseWindow)?.updateCurrency) return;
      this.showPart('banner/sysnode', false);
      this.currencies?.setPosition(CURRENCY_X.overWindow, 0);
      return;
    }
    this.bannerVisible = true;
    this.showPart('banner/sysnode', true);
    this.currencies?.setPosition(this.node.find('banner/sysnode') ? CURRENCY_X.besideButtons : CURRENCY_X.alone, 0);
    this.updteCurrencyView();
  }

  private get currencies(): Node | undefined {
    return this.node.find('banner/currencyview');
  }

  private showPart(path: string, visible: boolean) {
    const part = this.node.find(path);
    if (part) part.active = visible;
  }

  // ---- the tutorial ----

  showGuide(stepKey: number, target?: Node) {
    this.showPart('guide', true);
    this.node.child('guide')?.component(GuideView)?.show(stepKey, target);
  }
  hideGuide() {
    this.showPart('guide', false);
  }
  showGuidePrompt(marker: GuidePromptComp) {
    this._guidePrompt?.component(GuidePromptView)?.show(marker);
  }
  /** A hint covers the scene. */
  get isExplaining(): boolean {
    return !!this._guidePrompt?.active;
  }
  hideGuidePrompt() {
    this._guidePrompt?.component(GuidePromptView)?.hide();
  }

  // ---- touches ----

  /** Hears every release, also on a button. */
  protected onClickFeedback({ location }: InputEvent) {
    this.clickFeedback ??= addSpine(this.node);
    const ring = this.clickFeedback;
    const { x, y } = this.node.toLocal(location);
    this.putOnTop(ring.node);
    ring.node.setPosition(x, y);
    ring.isNextFramePlay = false;
    playToEnd(ring, 'UI/click_spine/click');
  }

  /** Hears the releases that no control has kept for itself. */
  protected onClickBuble(event: InputEvent) {
    TipsMgr.onTouch(event);
    GameCore.emit(GameCore.NOTIFY_LOBBYSCENEBASE);
  }

  // ---- waiting and asking ----

  showLoading(isReconnect = false, backToLobby = false, text = '') {
    this.loadingView ??= ViewUtil.createPrefabNode('prefabs/common/loadingView')?.component(LoadingView);
    if (!this.loadingView) return;
    this.putOnTop(this.loadingView.node);
    this.loadingView.show(isReconnect, backToLobby, text);
  }
  hideLoading(isReconnect = false) {
    this.loadingView?.hide(isReconnect);
  }

  restartConfirm(text: string) {
    // A plain browser has nobody who could restart the game for it.
    askFirst(text, () => (host.offers('restart') ? host.call('restart') : location.reload()));
  }

  /** In front of everything, also of full-screen windows. */
  private putOnTop(node: Node) {
    node.layer = GameCore.WIN_LAYER;
    this.node.addChild(node);
  }
}
