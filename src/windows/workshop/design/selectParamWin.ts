/*
 * Lets the player pick a value for a parameter and writes it into the part of the spell that was
 * handed in. `show` makes an item for each value, `select` remembers the one touched, and
 * `clickComfirm` stores it, announces the change and closes. Until then the spell is untouched.
 */
import { type Label, Layout, type Node } from '#engine';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ParamItem } from './paramItem.ts';
import { type SpellPart, setParameter } from './spellParts.ts';

/** What title and button take of the panel's height. */
const BESIDE_VALUES = 300;

/** Chooses the value of one parameter in the sentence of a spell. */
export class SelectParamWin extends BaseWindow {
  panel!: Node;
  titleLabel!: Label;
  paramContainer!: Node;
  comfirmBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _paramId = 0;
  private _data: SpellPart | undefined;
  private readonly choice = new Choice<ParamItem>();

  /** The id may be a link's text. */
  override show(paramId: number | string, part: SpellPart) {
    this._paramId = Number(paramId);
    this._data = part;
    // Grey until a value is touched. If the parameter is unknown, `show` ends early and the button
    // stays grey.
    this.comfirmBtn.interactable = false;
    const row = WorkShopConfMgr.getParameterData(this._paramId);
    if (!row) return;
    const { ValueRangeMin: first = 0, ValueRangeMax: last = 0 } = row;
    this.titleLabel.text = row.ValueDefaultLabel;
    for (const { Value, Label } of row.SpecifyValues ?? []) this.add(Value, Label);
    // Named values come first, then the range with both ends: 1 to 3 adds 1, 2 and 3. With both
    // bounds 0 or absent there is no range, and no lone 0 is added.
    if (first || last) for (let value = first; value <= last; value++) this.add(value);
    // The height read next must already include the items just added, so the layout is computed at
    // once.
    this.paramContainer.component(Layout)?.layoutNow();
    this.panel.height = this.paramContainer.height + BESIDE_VALUES;
  }

  clickComfirm() {
    const { view } = this.choice;
    if (!view) return;
    setParameter(this._data, this._paramId, view.value);
    // Sends the same object that was just altered; the spell's tab finds its slot by comparing it.
    GameCore.emit(GameCore.UPDATE_ECA_PARAM, this._data);
    this.onClose();
  }

  private add(value: number, label?: string) {
    const item = ViewUtil.addView(this.paramContainer, 'workshop/prefabs/paramItem', ParamItem);
    item?.setValue(value, label);
    item?.node.on('touchEnd', () => this.select(item), this);
  }
  private select(item: ParamItem) {
    AudioMgr.inst.playClick();
    this.choice.switchTo(item);
    this.comfirmBtn.interactable = true;
  }
}
