import { Component, type Label, type Picture, type Size, Sprite } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { NodeFit } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { CachedAsset } from './cachedAsset.ts';
import { scaleToFit, sideToFit } from './fit.ts';

const FADE_SECONDS = 0.5;

/** Called once the picture is shown. */
type Shown = () => unknown;

/** Shows a picture of "resruntime/" that is loaded when it is asked for. */
export class RuntimeImg extends Component {
  static override readonly requires = [Sprite];

  /** Tells how far the load has come, unless `hideLoading`. */
  loading: Label | undefined;
  hideLoading = true;
  /** Whether a picture is let go when it is no longer shown, rather than with the scene. */
  decRefImmidiate = false;
  /** Whether pictures are fitted into a box: the node's first size, or that of `setParentSize`. */
  isEnableFit = false;
  /** Loaded with the component. */
  preLoadPath = '';
  /** The name that was asked for last. */
  resName = '';

  private readonly picture = new CachedAsset(this, 'picture');
  private box: Size | undefined;
  private mFit = NodeFit.fitAuto;

  get sprite(): Sprite {
    return this.node.component(Sprite)!;
  }
  get spriteFrame(): Picture | undefined {
    return this.sprite.picture;
  }
  /** Shows a picture that is at hand instead; none hides the node. */
  set spriteFrame(picture: Picture | undefined) {
    this.forget();
    this.sprite.picture = picture;
    this.node.active = !!picture;
    this.tell(undefined);
  }
  set gray(isGray: boolean) {
    this.sprite.grey = isGray;
  }
  setParentSize({ width, height }: Size) {
    this.box = { width, height };
  }
  /** `fitAuto` stays with the side that the first picture needs; `fitAll` chooses anew for each. */
  setFitMode(mode: NodeFit) {
    this.mFit = mode;
  }

  override onLoad() {
    if (this.preLoadPath && !this.resName && !this.spriteFrame) this.load(this.preLoadPath);
  }
  override onDestroy() {
    this.forget();
  }

  /** Shows "resruntime/" + name, inside the call if it is cached. The same name again does nothing at all. */
  load(name: string, fadeIn = false, callback?: Shown, thisArg?: unknown) {
    if (name !== this.resName) this.fetch(name, fadeIn, callback?.bind(thisArg));
  }
  /** Loads what `resName` was set to. */
  startLoad(fadeIn = false) {
    if (this.resName && !this.picture.isLoading) this.fetch(this.resName, fadeIn);
  }
  unLoad() {
    this.spriteFrame = undefined;
  }

  loadHeroHead(id: number, fadeIn = false, callback?: Shown, thisArg?: unknown) {
    this.load(`hero_head/${id}`, fadeIn, callback, thisArg);
  }
  loadHeroSpiritHead(id: number, fadeIn = false, callback?: Shown, thisArg?: unknown) {
    this.load(`herospirit_head/${id}`, fadeIn, callback, thisArg);
  }
  loadSpiritBig(id: number, fadeIn = false, callback?: Shown, thisArg?: unknown) {
    this.load(`herospirit_big/${id}`, fadeIn, callback, thisArg);
  }
  loadCard(id: number, fadeIn = true, callback?: Shown, thisArg?: unknown) {
    this.load(`card/${id}`, fadeIn, callback, thisArg);
  }
  /** In the skin that the player has chosen for that hero. */
  loadByHeroId(heroId: number, fadeIn = false, folder = 'hero/', callback?: Shown, thisArg?: unknown) {
    if (heroId) this.load(folder + UserDataMgr.heroData.getHeroSkinId(heroId), fadeIn, callback, thisArg);
  }
  loadGameHeroSkin(skinId: number, fadeIn = false, folder = 'hero/', callback?: Shown, thisArg?: unknown) {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }
  loadByHeroSpiritCard(id: number, fadeIn = false, folder = 'herospirit/', callback?: Shown, thisArg?: unknown) {
    if (id) this.load(folder + id, fadeIn, callback, thisArg);
  }
  loadByHeroSpiritFullSkin(
    id: number,
    fadeIn = false,
    folder = 'herospirit_full/',
    callback?: Shown,
    thisArg?: unknown,
  ) {
    this.load(folder + id, fadeIn, callback, thisArg);
  }
  loadSkin(skinId: number, fadeIn = false, callback?: Shown, thisArg?: unknown, folder = 'hero/') {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }
  loadSkinIcon(skinId: number, fadeIn = false, callback?: Shown, thisArg?: unknown, folder = 'hero_skin/') {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }
  loadTransparentSkinById(
    skinId: number,
    fadeIn = false,
    callback?: Shown,
    thisArg?: unknown,
    folder = 'hero_transparent/',
  ) {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }
  loadFullSkinById(skinId: number, fadeIn = false, callback?: Shown, thisArg?: unknown, folder = 'hero_fullscreen/') {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }
  loadTipsSkinById(skinId: number, fadeIn = false, callback?: Shown, thisArg?: unknown, folder = 'hero_big/') {
    this.load(folder + skinId, fadeIn, callback, thisArg);
  }

  private fetch(name: string, fadeIn: boolean, callback?: Shown) {
    if (this.isEnableFit && !this.box) this.setParentSize(this.node);
    if (this.decRefImmidiate) this.sprite.picture = undefined;
    this.forget();
    this.resName = name;
    this.node.active = true;
    this.tell('');
    this.picture.ask(
      `resruntime/${name}/spriteFrame`,
      (picture) => (picture ? this.show(picture, fadeIn, callback) : this.fail(name)),
      (finished, total) => this.tell(`${Math.ceil((100 * finished) / total)}%`),
    );
  }

  private show(picture: Picture, fadeIn: boolean, callback: Shown | undefined) {
    this.sprite.picture = picture;
    this.tell(undefined);
    callback?.();
    if (fadeIn) ViewUtil.fadeIn(this.node, 0, FADE_SECONDS);
    if (this.isEnableFit) this.fit();
  }
  private fail(name: string) {
    this.unLoad();
    this.tell(StringUtils.Format(words_ch.loaderr, name));
  }

  private fit() {
    const { box, sprite } = this;
    const { picture } = sprite;
    if (!box || !picture) return;
    const side = sideToFit(this.mFit, box, picture);
    if (this.mFit === NodeFit.fitAuto) this.mFit = side;
    const scale = scaleToFit(side, box, picture);
    sprite.sizeMode = 'free';
    this.node.setSize(picture.width * scale, picture.height * scale);
  }

  /** None hides the label. */
  private tell(text: string | undefined) {
    if (!this.loading) return;
    this.loading.text = text;
    this.loading.node.active = text !== undefined && !this.hideLoading;
  }

  private forget() {
    this.resName = '';
    this.picture.cancel();
    if (this.decRefImmidiate) this.picture.release();
  }
}
