/*
 * Shows the spirit of one role and lets the player choose among its active spells. Setting
 * `roleId` loads name and pictures, and `addSpell` then builds the buttons, which look up their
 * spells by that role. `updateActiveSpell` marks which of them can be used now, and a tap on such
 * a button starts or cancels the spell's operation in `BattleMgr`. At most one button is selected
 * at a time.
 */
import { type InputEvent, type Label, type Node, stopTweensOf, tween } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SpiritTips } from '#src/ui/tips/spiritTips.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { SpiritSpellComp } from './spiritSpellComp.ts';

const BRIGHT = 255;
const DIMMED = 100;

/** The panel of the own hero's spirit, with a button for each of its spells. */
export class HeroSpiritComp extends BaseComponent {
  spiritImg!: RuntimeImg;
  borderImg!: RuntimeImg;
  spiritNameLabel!: Label;
  spiritSpellNode!: Node;
  spellComps: SpiritSpellComp[] = [];
  override enableNativeTips = true;

  private readonly _spellIds: number[] = [];
  private _roleId = 0;
  /**
   * Undefined at first, so the first value set takes effect whichever it is.
   */
  private _activate: boolean | undefined;

  private get spiritId(): number | undefined {
    return BattleMgr.getRoleById(this._roleId)?.spiritData?.spirit_conf_id;
  }

  get roleId(): number {
    return this._roleId;
  }
  set roleId(id: number) {
    // Setting the same id again does nothing, so the role must have its spirit by the time its id
    // is set.
    if (id === this._roleId) return;
    this._roleId = id;
    this.toolTip = id ? SpiritTips : undefined;
    const spirit = HeroSpiritDataMgr.getHeroSpiritData(this.spiritId ?? 0);
    if (!spirit) return;
    this.spiritNameLabel.text = spirit.Name;
    this.spiritImg.loadByHeroSpiritCard(spirit.Id, true);
    this.borderImg.load(`adventure/spiritborder_${spirit.Rare}`);
  }

  /** It is dimmed while targets are chosen, since it is none. */
  set activate(isUsable: boolean) {
    if (isUsable === this._activate) return;
    this._activate = isUsable;
    const { sprite } = this.spiritImg;
    const level = isUsable ? BRIGHT : DIMMED;
    // Two tweens on the same colours would work against each other.
    stopTweensOf(sprite);
    tween(sprite).to(0.3, { red: level, green: level, blue: level }).start();
  }

  /**
   * An id given twice is kept once. All buttons are made anew each time, in the order of
   * `sortIndex`, so a reference to an earlier button is stale afterwards, and selections are lost.
   */
  addSpell(spellId: number) {
    if (!this._spellIds.includes(spellId)) this._spellIds.push(spellId);
    const sortIndex = (id: number) => BattleMgr.getRoleById(this._roleId)?.getSpell(id).sortIndex ?? 0;
    this._spellIds.sort((a, b) => sortIndex(a) - sortIndex(b));
    this.spiritSpellNode.destroyChildren();
    this.spellComps = this._spellIds.map((id) => this.addButton(id));
  }

  updateActiveSpell() {
    for (const button of this.spellComps) {
      button.selected = false;
      button.activated = !!button.spell?.activated;
      // Adds to a count shared through `BattleMgr` and does not reset it, so each further call
      // counts the same spells again.
      if (button.activated) BattleMgr.activeSpellCount++;
    }
  }

  override showTips(event?: InputEvent): Node | undefined {
    const { spiritId } = this;
    if (spiritId === undefined) return undefined;
    return TipsMgr.showTip(SpiritTips, 'SpiritTips', { spiritId, spellIds: this._spellIds }, event);
  }

  private addButton(spellId: number): SpiritSpellComp {
    const button = ViewUtil.createPrefabNode('prefabs/game/spiritSpell')!.component(SpiritSpellComp)!;
    this.spiritSpellNode.addChild(button.node);
    button.setData(this._roleId, spellId);
    // `setData` has to come first, since `spell` is looked up by the ids it stores. Passive spells
    // get no listener.
    if (button.spell?.isActive) button.node.on('touchEnd', () => this.selectSpell(button), this);
    return button;
  }

  private selectSpell(tapped: SpiritSpellComp) {
    if (!tapped.activated || BattleMgr.endOperateConfirm) return;
    AudioMgr.inst.playClick();
    // The tapped button flips and the others go off: a tap on the selected one leaves none
    // selected, which cancels below.
    for (const button of this.spellComps) button.selected = button === tapped && !button.selected;
    if (tapped.selected) return BattleMgr.startSpellOperate(tapped.spell);
    // The choice was taken back: the spell's operation is cleared before the player's choices are
    // offered again.
    BattleMgr.clearSpellOperate();
    BattleMgr.startActive();
  }
}
