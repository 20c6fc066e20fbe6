/*
 * Shows a spirit or a kind in full size with an info tab and a story tab, and follows what happens
 * to it while the window is open. show just stores the ids and start draws from them, so show has
 * to come first. When a reshaping is announced, onReshaped takes over the new ids, hides the
 * controls and loads the new picture behind the old one. arrive then brings everything back,
 * called by the end of the dissolving or by the timer.
 */
import type { Label, Node, Sprite } from '#engine';
import type { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { dissolve } from './dissolve.ts';
import type { HeroSpiritAttributeViewCtrl, HeroSpiritStoryViewCtrl } from './heroSpiritViewCtrls.ts';

const [INFO, STORY] = [0, 1];
/** Seconds until a reshaped spirit is shown even if its art doesn't come. */
const LONGEST_WAIT = 4;

/** All about one spirit, before its picture; or about a kind that the player lacks. */
export class HeroSpiritDetailWin extends BaseWindow {
  tabGroup!: TabGroup;
  attributeViewCtrl!: HeroSpiritAttributeViewCtrl;
  storyViewCtrl!: HeroSpiritStoryViewCtrl;
  heroImg!: RuntimeImg;
  /** Lies behind it, and is seen when a reshaped spirit dissolves. */
  heroNewImg!: RuntimeImg;
  reshapeSpine!: RuntimeSpine;
  /** Holds name and rarity. */
  nameplate!: Node;
  nickName!: Label;
  quality!: Sprite;
  btnDisBand!: Node;
  btnRemodeling!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private templateId = 0;
  /**
   * Zero stands for a kind without an owned spirit.
   */
  private spiritId = 0;

  override show(templateId: number, spiritId = 0) {
    this.templateId = templateId;
    this.spiritId = spiritId;
    AudioMgr.inst.playUIOpen();
  }
  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATENEWSPIRIT, this.onReshaped, this);
    GameCore.on(GameCore.NOTIFY_DELETESPIRIT, this.onDeleted, this);
    this.heroImg.loadByHeroSpiritFullSkin(this.templateId);
    this.showSpirit();
    // Attached before init, so that a tab change raised during init is heard.
    this.tabGroup.node.on('onTabChanged', this.showTab, this);
    this.tabGroup.init(
      [
        { label: words_ch.herospiritdetail_1, value: INFO },
        { label: words_ch.herospiritdetail_2, value: STORY },
      ],
      0,
      false,
    );
  }
  override handleClose() {
    // The hall listens for this and builds its list again.
    GameCore.emit(GameCore.NOTIFY_SPIRITDATA);
    super.handleClose();
  }

  onClickDisBand() {
    WinMgr.showWin(WinMgr.HeroSpiritDisBanWin, WinMgr.None, this.spiritId);
  }
  onClickRemodeling() {
    WinMgr.showWin(WinMgr.HeroSpiritReshapeWin, WinMgr.Hide, this.templateId);
  }

  private showTab(tab: number) {
    if (tab === INFO) {
      this.storyViewCtrl.hide();
      this.attributeViewCtrl.init(this.templateId, this.spiritId);
    } else {
      this.attributeViewCtrl.hide();
      this.storyViewCtrl.init(this.templateId);
    }
  }
  private showSpirit() {
    const kind = HeroSpiritDataMgr.getHeroSpiritData(this.templateId);
    // Brings back what onReshaped has hidden.
    this.nameplate.active = this.btnRemodeling.active = true;
    this.nickName.text = kind?.Name;
    showPicture(this.quality, kind && `base/quality/rare_${kind.Rare}`);
    // Only a spirit that the player owns can be disbanded.
    this.btnDisBand.active = !!UserDataMgr.spiritData.getSpiritById(this.spiritId);
  }

  // ---- news ----

  /** One spirit dissolves into the next. The answer may come when the player looks at yet another one. */
  private onReshaped(spirit: gamedef.HeroSpirit, formerId: number) {
    if (formerId !== this.spiritId) return;
    // Both ids change at once, while the old picture is still seen. From here on, news about the
    // former id is ignored, so its deletion doesn't close the window.
    this.spiritId = spirit.id;
    this.templateId = spirit.hero_spirit_id;
    this.nameplate.active = this.btnDisBand.active = this.btnRemodeling.active = false;
    this.attributeViewCtrl.hide();
    // The method itself is passed, not an arrow function, so that arrive can unschedule it by the
    // same reference.
    this.scheduleOnce(this.arrive, LONGEST_WAIT);
    this.heroNewImg.loadByHeroSpiritFullSkin(this.templateId, false, undefined, () => {
      this.reshapeSpine.loadAndPlay('UI/ylcs/ylcs');
      dissolve(this.heroImg.sprite, () => this.arrive());
    });
  }
  private arrive() {
    // Stops the timer if the dissolving got here first; otherwise the window would be redrawn a
    // second time.
    this.unschedule(this.arrive);
    this.heroImg.loadByHeroSpiritFullSkin(this.templateId);
    // Or the same kind, if it follows, would not be loaded, and nothing would dissolve.
    this.heroNewImg.unLoad();
    this.showSpirit();
    // Draws the open tab again with the new ids, which also undoes the hiding of the attributes.
    this.showTab(this.tabGroup.selectedValue);
  }

  private onDeleted(id: number) {
    if (id === this.spiritId) this.onClose();
  }
}
