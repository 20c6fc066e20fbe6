/*
 * Lets the player pick one part of a spell from the workshop tables and sends the choice out as an
 * ADD_ECA event. Tabs pick a category, which fills the first list; an entry with children of its
 * own is a family and fills the second. Each choice goes through select, which keeps the preview,
 * the note on the empty list, the confirm button and the marks in step with the chosen id. A
 * parent id given to show narrows what both lists offer, and it travels with the event so that the
 * listener knows where the part belongs.
 */
import type { Label, RichText } from '#engine';
import { client } from '#proto';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WorkShopECAType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { OptionItem } from './optionItem.ts';

/** Of the first list where it has the room of both. */
const WHOLE = { x: -22, width: 1048 };

const QUIET = '#8899c5';
/**
 * Matches one underlined, coloured link at a time; the lazy group stops at the first closing tags,
 * so two links in a sentence stay apart. OPEN then keeps the words and drops the underline:
 * "<u><color=red>X</color></u>" becomes "<color=#8899c5>X</color>".
 */
const LINK = /<u><color[^>]*>(.*?)<\/color><\/u>/g;
const OPEN = `<color=${QUIET}>$1</color>`;
const NOTHING_CHOSEN = `<color=${QUIET}>${words_ch.addEca_empty}</color>`;

/** Chooses an event, a condition or an action, also one that follows another. */
export class AddEcaWin extends BaseWindow {
  titleLabel!: Label;
  tabGroup!: TabGroup;
  firstChildCtrl!: ListViewCtrl;
  /** What the chosen family of the first list holds. */
  secChildCtrl!: ListViewCtrl;
  priviewText!: RichText;
  comfirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _ecaType = WorkShopECAType.Action;
  private _selectedOptionId = 0;
  /** The action whose follow-up is chosen; 0 is none. */
  private _parentOptionId = 0;

  override show(ecaType = WorkShopECAType.Action, parentOptionId = 0) {
    this._ecaType = ecaType;
    this._parentOptionId = parentOptionId;
    this.comfirmBtn.interactable = false;
    this.titleLabel.text = StringUtils.Format(words_ch.addEca_title, findWord(`eca_${ecaType}`) ?? '');
    // Only actions have families.
    if (ecaType !== WorkShopECAType.Action) {
      this.secChildCtrl.node.active = false;
      Object.assign(this.firstChildCtrl.node, WHOLE);
    }
    const categories = WorkShopConfMgr.getChildOptionIds(ecaType) ?? [];
    // Listens before init, so that a tab announced while the group is being set up isn't missed.
    this.tabGroup.node.on('onTabChanged', this.onTab, this);
    this.tabGroup.init(categories.map((value) => ({ value, label: WorkShopConfMgr.getOptionData(value)?.Name ?? '' })));
  }

  clickComfirm() {
    // The ids go out before the window closes. The button is enabled only while the chosen id has
    // a row of its own, so a bare family can't be confirmed.
    GameCore.emit(GameCore.ADD_ECA, this._selectedOptionId, this._ecaType, this._parentOptionId);
    this.onClose();
  }

  private onTab(category: number) {
    // The second list has to be empty before select(0) runs, because select judges by its items
    // which note to show; entries of the former category would otherwise stay.
    this.secChildCtrl.removeAllItems();
    this.fill(this.firstChildCtrl, category);
    this.select(0);
  }

  private select(optionId: number) {
    this._selectedOptionId = optionId;
    const row = WorkShopConfMgr.getEcaData(this._ecaType, optionId);
    const isFamily = !!WorkShopConfMgr.getChildOptionIds(optionId);
    if (isFamily) this.fill(this.secChildCtrl, optionId);
    // Counted after the fill, since a family may have children of which none is offered. Its note
    // then says so, while without a family the note asks for a choice.
    const hasNothing = !this.secChildCtrl.items.length;
    ViewUtil.markEmpty(
      this.secChildCtrl.node,
      hasNothing,
      isFamily ? words_ch.addEca_noFollowUp : words_ch.addEca_choose,
    );
    // Carries no parameters, so the description shows the places still to be filled.
    const part = client.WorkShopECAItemData.create({ optionId, ecaType: row?.Type });
    // What is left open is filled in later: here it mustn't look like a link.
    this.priviewText.text = row ? WorkShopConfMgr.getEcaDesc(part).replace(LINK, OPEN) : NOTHING_CHOSEN;
    this.comfirmBtn.interactable = !!row;

    // Goes through both lists, so that a family can stay marked while one of its entries is the
    // choice.
    const chosen = WorkShopConfMgr.getParentOptionIds(optionId);
    for (const { items } of [this.firstChildCtrl, this.secChildCtrl])
      for (const item of items.flatMap((node) => node.component(OptionItem) ?? []))
        item.selected = chosen.includes(item.optionId);
  }

  private fill(list: ListViewCtrl, parentId: number) {
    list.removeAllItems();
    for (const id of WorkShopConfMgr.getChildOptionIds(parentId) ?? []) {
      if (!this.isOffered(id)) continue;
      const item = ViewUtil.createPrefabNode('workshop/prefabs/optionItem')?.component(OptionItem);
      if (!item) return;
      item.optionId = id;
      item.selected = false;
      item.node.on('touchEnd', () => this.onTouch(id), this);
      list.addItem(item.node);
    }
    // Comes after the loop, when the items that passed the filter are in the list.
    list.resizeContent();
  }
  /** What follows an action has no follow-up of its own. */
  private isOffered(id: number): boolean {
    // With parent 0 everything is offered. Otherwise a row that takes an action as a parameter is
    // left out; a family without a row still appears, even if its second list then stays empty.
    const row = WorkShopConfMgr.getEcaData(this._ecaType, id);
    return !this._parentOptionId || !row?.Params?.includes(WorkShopConfMgr.PARAMETERID_ACTION);
  }
  private onTouch(id: number) {
    AudioMgr.inst.playClick();
    // A repeated touch clicks but changes nothing, which spares rebuilding the second list.
    if (id !== this._selectedOptionId) this.select(id);
  }
}
