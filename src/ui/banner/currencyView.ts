import { Component, type Label, type Node } from '#engine';
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BannerItemType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { WinMgr } from '../window/winMgr.ts';
import { BannerItemComp } from './bannerItemComp.ts';
import { Currencyitemcomp } from './currencyitemcomp.ts';

const { CURTDiamond, CURTGold } = gameconf.CurrencyType;

/** The player's diamonds and gold at the top of a scene, and before them the amounts that the open window asks for. */
export class CurrencyView extends Component {
  /** Holds the diamonds and the gold. */
  currencyNode!: Node;
  current_1_count!: Label;
  current_2_count!: Label;
  showCurrency = true;

  private entries: Node[] = [];

  override start() {
    this.updateCurrency();
    GameCore.on(GameCore.UPDATE_ITEM, this.updateItemCounts, this);
    GameCore.on(GameCore.DELETE_ITEM, this.updateItemCounts, this);
    GameCore.on(GameCore.NOTIFY_USERINFO, this.updateCurrency, this);
    GameCore.listenUserInfo(0, this.updateCurrency, this);
    GameCore.onDataRestored(this.updateCurrency, this);
    GameCore.onDataRestored(this.updateItemCounts, this);
    this.currencyNode.active = this.showCurrency;
  }

  updateCurrency() {
    const player = GameCore.myUserData;
    this.current_1_count.text = String(player?.getCurrencyByType(CURTDiamond) ?? 0);
    this.current_2_count.text = String(player?.getCurrencyByType(CURTGold) ?? 0);
  }

  /** Replaces the further amounts. */
  updateCurrencyItem(itemIds: readonly number[] = [], scores: readonly BannerItemType[] = []) {
    for (const entry of this.entries.splice(0)) entry.destroy();
    for (const itemId of itemIds) {
      const entry = this.addEntry('prefabs/common/currencyitemview')?.component(Currencyitemcomp);
      if (entry) entry.itemId = itemId;
    }
    for (const score of scores) {
      const entry = this.addEntry('prefabs/common/banneritemview')?.component(BannerItemComp);
      if (entry) entry.bannerItemType = score;
    }
  }

  /** A recharge window that is open may lie below one of its dialogs. */
  showRecharge() {
    if (!WinMgr.isPopWinShow(WinMgr.RECHARGE)) return void WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide);
    AudioMgr.inst.playClick();
    WinMgr.closeAllToTarget(WinMgr.RECHARGE, false);
  }

  private addEntry(prefab: string): Node | undefined {
    const entry = ViewUtil.createPrefabNode(prefab);
    if (!entry) return undefined;
    // The row grows to the left, so diamonds and gold keep their place.
    this.node.insertChild(entry, this.entries.length);
    this.entries.push(entry);
    return entry;
  }
  private updateItemCounts() {
    for (const entry of this.entries) entry.component(Currencyitemcomp)?.updateCount();
  }
}
