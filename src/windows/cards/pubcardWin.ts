/*
 * Lists the public cards of one mode, with tabs that narrow them by kind. `show` stores the mode
 * and sets up the tabs; each tab change then rebuilds the list from the mode's data, in the order
 * of that data.
 */
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { PubCardFilterType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { PubcardComp } from './pubcardComp.ts';

const ALL = 0;

/** The book of the public cards that a mode's deck holds. */
export class PubcardWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  override isBlur = true;
  override updateCurrency = false;

  private modeId = 0;

  override show(modeId: number) {
    AudioMgr.inst.playUIOpen();
    this.modeId = modeId;
    // Listens before `init`, since the list is filled by tab changes alone and one announced
    // during the setup would otherwise be missed.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init([
      { label: words_ch.all, value: ALL },
      { label: words_ch.pub_card_type_1, value: PubCardFilterType.BASE },
      { label: words_ch.pub_card_type_2, value: PubCardFilterType.ATTRI },
      { label: words_ch.pub_card_type_3, value: PubCardFilterType.EFFECT },
    ]);
  }

  private onTabChanged(filter: number) {
    const book = ModeDataMgr.getModeCardData(this.modeId);
    if (!book) return;
    this.ctrl.removeAllItems();
    for (const { TmplId, Count } of book.data ?? []) {
      // A card without template data has no filter type, so it is listed under the first tab
      // alone.
      if (filter !== ALL && CardDataMgr.GetCardTmplData(TmplId)?.ClientFilterType !== filter) continue;
      const entry = ViewUtil.createPubcard()!;
      entry.component(PubcardComp)!.setData(TmplId, Count);
      this.ctrl.addItem(entry);
    }
    this.ctrl.resizeContent();
  }
}
