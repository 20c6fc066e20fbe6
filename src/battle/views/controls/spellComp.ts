/*
 * Draws one spell button and keeps its look in step with the spell. Setting `spell` fixes name and
 * background by the kind of spell and subscribes to the battle's notices that this kind needs. The
 * flags `selected`, `activated` and `isEffecting` each end in `draw`, which works out glow,
 * selection and greying from them together, so they can be set in any order. A button given its
 * spell by `setRuleSpell` shows one picture instead and skips the rest of the drawing.
 */
import { assets, type InputEvent, type Label, Node, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playLoop } from '#src/ui/runtime/spines.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Spell } from '../../spells/spell.ts';
import type { SpellCountComp } from './spellCountComp.ts';

/** How wide the glow of a prepared spell is drawn. */
const READY_WIDTH = 170;

const picture = (name: string) => assets.get(`battle/operate/${name}`, 'picture');

/**
 * The order matters: a limited spell that is also active counts as 'limit' and so gets its pips.
 * `draw` asks `isActive` itself, so such a spell is still greyed while unusable.
 */
function kindOf({ isLimit, isActive, isAttri }: Spell) {
  if (isLimit) return 'limit';
  if (isActive) return 'active';
  return isAttri ? 'attri' : 'passive';
}

/** The button of a hero's spell. It needs no battle, and leaves its touches to whoever has made it. */
export class SpellComp extends BaseComponent {
  activeNode!: Node;
  spellName!: Label;
  selectedNode!: Node;
  bgSp!: Sprite;
  preFaceUpNode!: Node;
  preFaceUpSelectNode!: Node;
  spellCount!: SpellCountComp;
  /** Counts in place of the battle's round, unless it is 0. Set before `spell`, as `enableTips`. */
  specifyGameRound = 0;
  enableTips = true;

  private _spell: Spell | undefined;
  /** Only the button that turns the hero face up has it. */
  private _ruleSpellSp: Sprite | undefined;
  private _spinePrefaceUp: RuntimeSpine | undefined;
  private _selected = false;
  private _activated = false;
  /** False while the spell waits for its round or its condition. */
  private isEffecting = true;

  get spell(): Spell | undefined {
    return this._spell;
  }
  set spell(spell: Spell) {
    // Has to come before the new subscriptions: notices meant for the former spell would otherwise
    // go on changing this button.
    BattleMgr.removeAll(this);
    this._spell = spell;
    const kind = kindOf(spell);
    this.spellName.text = spell.spellName;
    this.bgSp.picture = picture(`spell_${kind}`);
    this.toolTip = this.enableTips ? CardTips : undefined;
    // Undoes what the former spell may have left: pips come back only through `showUses`, grey
    // only through `showEffecting`.
    this.spellCount.node.active = false;
    this.showEffecting(true);

    if (kind === 'limit') {
      // The notice tells of later changes; the direct call after it shows the state of now.
      BattleMgr.onSpellData(spell.id, spell.roleId, this.showUses, this);
      this.showUses();
    }
    if (kind === 'attri') {
      // With a fixed round there is nothing to wait for, and without a battle there is nobody to
      // listen to.
      if (!this.specifyGameRound) BattleMgr.instance?.on(BattleMgr.NOTIFY_GAMEROUND, this.showRound, this);
      this.showRound();
    }
    // Comes last, so for an 'attri' spell with a changing icon this answer decides the grey, while
    // the name keeps the colour that `showRound` gave it.
    if (spell.canUpdateSpellIcon) {
      BattleMgr.onSpellIcon(spell.id, this.showEffecting, this);
      this.showEffecting(spell.isEffecting());
    }
  }
  get spellId(): number {
    return this._spell?.id ?? 0;
  }
  /**
   * Goes past the `spell` setter, so it sets no name, background or subscriptions. The sprite is
   * made once and reused.
   */
  setRuleSpell(spell: Spell) {
    this._spell = spell;
    if (!this._ruleSpellSp) {
      const node = new Node('ruleSpell');
      node.x = this.node.width / 2 - 51;
      this._ruleSpellSp = node.addComponent(Sprite);
      this._ruleSpellSp.sizeMode = 'own';
      this.node.addChild(node);
    }
    this.draw();
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    this.draw();
  }
  get activated(): boolean {
    return this._activated;
  }
  set activated(isUsable: boolean) {
    this._activated = isUsable;
    this.draw();
  }

  /**
   * Being prepared requires `canPreFaceUp`, so the glow also goes when that ends. While the spell
   * stays prepared the running animation is kept, and repeated calls do not restart it.
   */
  updatePreFaceup() {
    const canPrepare = !!this._spell?.canPreFaceUp;
    const isPrepared = canPrepare && !!BattleMgr.selfRole?.isPreFaceUp(this.spellId);
    this.preFaceUpNode.active = canPrepare;
    this.preFaceUpSelectNode.active = isPrepared;
    if (!isPrepared) {
      this._spinePrefaceUp?.node.destroy();
      this._spinePrefaceUp = undefined;
    } else if (!this._spinePrefaceUp) {
      this._spinePrefaceUp = addSpine(this.node);
      this._spinePrefaceUp.node.y = -4;
      // A button 170 wide shows the glow unscaled, one of 85 at half its width.
      this._spinePrefaceUp.node.scaleX = this.node.width / READY_WIDTH;
      playLoop(this._spinePrefaceUp, 'battle/skill_ready/skill_ready');
    }
  }

  override showTips(event?: InputEvent): Node | undefined {
    return this._spell && TipsMgr.showTip(CardTips, 'CardTips', this._spell, event);
  }

  /**
   * Without a role or data the pips are hidden and both counts become 0. With 2 uses of which 1 is
   * spent, two pips show and the first is still full.
   */
  private showUses() {
    const uses = BattleMgr.getRoleById(this._spell?.roleId ?? 0)?.getSpellUseData(this.spellId);
    this.spellCount.node.active = !!uses;
    this.spellCount.max = uses?.max_used_times_in_game ?? 0;
    this.spellCount.usedCount = uses?.used_times_in_game ?? 0;
  }
  private showRound() {
    const round = this.specifyGameRound;
    // A fixed round that equals `ATTRI_SPELL_ROUND` is already enough; 0 leaves the answer to the
    // spell.
    const isAwake = round ? round >= BattleMgr.ATTRI_SPELL_ROUND : !!this._spell?.isEffecting();
    this.spellName.color = isAwake ? GameStyles.color_white_pure : GameStyles.text_gray;
    this.showEffecting(isAwake);
  }
  private showEffecting(isEffecting: boolean) {
    this.isEffecting = isEffecting;
    this.draw();
  }

  private draw() {
    const { activated, selected } = this;
    if (this._ruleSpellSp) {
      this._ruleSpellSp.picture = activated ? picture(selected ? 'bg_mingzhi_02' : 'bg_mingzhi_01') : undefined;
      return;
    }
    // Only an active spell is greyed for being unusable, and then its selection is hidden too;
    // others turn grey through `isEffecting` alone.
    const isOff = !activated && !!this._spell?.isActive;
    this.activeNode.active = activated;
    this.selectedNode.active = selected && !isOff;
    this.bgSp.grey = isOff || !this.isEffecting;
  }
}
