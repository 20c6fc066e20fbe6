/*
 * Shows a tile for each land and, once an open one is chosen, puts a panel about it in place of
 * the tiles. show() builds the tiles, takes the first open land as the default and has its ranking
 * brought up early. A click stores the land in _selectedLandId, from which the spell tip and
 * clickGoto() read it. landItemContainer and landInfoNode are switched in opposite ways, and
 * clickBack() looks at the latter to tell a step back from closing.
 */
import { assets, type Label, type Node, type Sprite, stopTweensOf, tween } from '#engine';
import { cmsg, ProtoBufId } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { LandBonus } from './landBonus.ts';
import { LandItem } from './landItem.ts';
import type { LandRanking } from './landRanking.ts';
import type { LandSpellTipComp } from './landSpellTipComp.ts';

const GLIDE_SECONDS = 0.35;

/** The regions of the campaign, and all about the chosen one. It lies below whatever belongs to a run, and ends runs. */
export class LandWin extends BaseWindow {
  landItemContainer!: Node;
  /** The panel of one land. */
  landInfoNode!: Node;
  /** The chosen land's tile, large beside the text about it. */
  figure!: LandItem;
  landBg!: RuntimeImg;
  landNameBg!: RuntimeImg;
  landDescLabel!: Label;
  landSpellIcon!: Sprite;
  landSpellTip!: LandSpellTipComp;
  leftNode!: LandRanking;
  pveAdditionFlag!: LandBonus;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  /** 0 until one is chosen. */
  private _selectedLandId = 0;

  override show() {
    AudioMgr.inst.playUIOpen();
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYOGEXPELMAPEND, this.onMapEnd, this);
    this.landInfoNode.active = false;
    for (const { LandId, IsLock } of WSQZDataMgr.gameLands) {
      const tile = ViewUtil.addView(this.landItemContainer, 'adventure/prefabs/landItem', LandItem);
      if (!tile) continue;
      tile.landId = LandId;
      tile.isLock = !!IsLock;
      // A locked tile is shown, but it gets no touch or hover and can't become the default.
      if (IsLock) continue;
      // Keeps the first open land: if lands 1 and 2 are open, it stays 1.
      this._selectedLandId ||= LandId;
      tile.listenHover();
      tile.node.on('touchEnd', () => this.clickLand(LandId, tile.node), this);
    }
    this.clickLandSpell();
    this.leftNode.showLand(this._selectedLandId);
  }

  private onMapEnd({ result }: cmsg.CNotifyOGExpelMapEnd) {
    // After any other result the windows stay as they are.
    if (result === cmsg.CNotifyOGExpelMapEnd_Result.FAILED) WinMgr.closeAllToTarget(WinMgr.LandWin, false);
  }

  private clickLand(landId: number, tile: Node) {
    AudioMgr.inst.playClick();
    // Has to be set before updateLandInfo(), whose call of clickLandSpell() reads it.
    this._selectedLandId = landId;
    this.landItemContainer.active = false;
    this.landInfoNode.active = true;
    this.glideFrom(tile, landId);
    this.updateLandInfo(landId);
    this.leftNode.close();
    this.leftNode.showLand(landId);
  }
  /** From its place among the others to its own. */
  private glideFrom(tile: Node, landId: number) {
    const { node } = this.figure;
    this.figure.landId = landId;
    // An offset from where the figure is now, which may be in mid-glide, so it is added to that
    // position. A figure at -20 with the tile 300 to its right starts from 280 and glides to 0.
    const { x, y } = node.toLocal(tile.toWorld({ x: 0, y: 0 }));
    // An earlier glide would go on writing the position against the new one.
    stopTweensOf(node);
    node.setPosition(node.x + x, node.y + y);
    tween(node).to(GLIDE_SECONDS, { x: 0, y: 0 }, { easing: 'sineOut' }).start();
  }
  private updateLandInfo(landId: number) {
    const land = WSQZDataMgr.getLandData(landId);
    if (!land) return;
    // The former land's pictures go first, so they don't stand beside the new text while the new
    // ones load.
    for (const picture of [this.landBg, this.landNameBg]) picture.unLoad();
    this.landBg.load(`wsqz/land_bg_${landId}`);
    this.landNameBg.load(`wsqz/land_name_${landId}`);
    this.landDescLabel.text = land.Desc;
    this.landSpellIcon.picture = assets.get(`base/baseui/land_spell_${landId}`, 'picture');
    this.clickLandSpell();
    this.pveAdditionFlag.showLand(land);
  }
  private clickLandSpell() {
    const land = WSQZDataMgr.getLandData(this._selectedLandId);
    // A land without scene spells has no tip, even if it has a text for one.
    if (land?.SceneSpells?.length) this.landSpellTip.show(land.SceneSpellsDesc ?? '');
    else this.landSpellTip.node.active = false;
  }

  clickGoto() {
    WinMgr.showWin(WinMgr.LandMapWin, WinMgr.Hide, this._selectedLandId);
  }
  /** From a land it leads back to all of them. */
  clickBack(event: unknown) {
    if (!this.landInfoNode.active) return this.onClose(event);
    AudioMgr.inst.playClick();
    this.landInfoNode.active = false;
    this.landItemContainer.active = true;
  }
}
