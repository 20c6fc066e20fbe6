/*
 * Keeps the column of buttons for the own hero's spells and turns a tap into an action. A tap on a
 * spell that can be prepared face down sends a request to the server; a tap on another usable one
 * starts its operation in `BattleMgr`, and a second tap takes that back. `buttons` is the one list
 * behind layout, selection and lookup, and its order is the order on screen. Adding or removing a
 * spell does not move the others, so `layoutSpells` has to follow.
 */
import { Component, type Node } from '#engine';
import { type gameconf, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Spell } from '../../spells/spell.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { SpellComp } from './spellComp.ts';

const MARGIN = 16;
const OVERLAP = 6;

/** The column of the own hero's spells. It grows upwards from its origin. */
export class SpellArea extends Component {
  /** From top to bottom. */
  buttons: SpellComp[] = [];

  private readonly request = new OneRequest(ProtoBufId.LOGICMSG_CRESPPREVIEWSPELL);

  override onLoad() {
    if (GameCore.isNative) this.node.addComponent(ClickComponet).LongPress = new HandlerData(this.showRoleInfo, this);
  }

  /**
   * A new array on each read, which is why `layoutSpells` can reverse it without disturbing
   * `buttons`.
   */
  get spells(): Node[] {
    return this.buttons.map(({ node }) => node);
  }
  getSpellNodeByTag(tag: gameconf.SpellTagType): Node | undefined {
    return this.buttons.find(({ spell }) => spell?.hasTag(tag))?.node;
  }

  initSpell(spells: readonly Spell[]) {
    // `splice(0)` empties the list while handing out the old buttons, so `addSpell`, which takes
    // the list's length as its index, starts again at 0.
    for (const { node } of this.buttons.splice(0)) node.destroy();
    for (const spell of spells) this.addSpell(spell);
    this.layoutSpells();
  }
  addSpell(spell: Spell) {
    const button = this.addButton(this.buttons.length);
    button.spell = spell;
    button.updatePreFaceup();
  }
  removeSpell(spellId: number) {
    const index = this.buttons.findIndex((button) => button.spellId === spellId);
    // Without the check an index of -1 would make `splice` take out the last button.
    if (index >= 0) this.buttons.splice(index, 1)[0].node.destroy();
  }
  layoutSpells(sort = false) {
    // The button that turns the hero up stays on top: unseen while it is unusable, it would leave a gap.
    const rank = ({ spell }: SpellComp) => (spell?.id === SpellMaps.FACEUP ? -1 : (spell?.sortIndex ?? 0));
    // The sort is stable: spells of equal rank keep their order.
    if (sort) this.buttons.sort((a, b) => rank(a) - rank(b));
    // Goes from the lowest button to the top. Two buttons of height 60 land at -16 + 54 = 38 and
    // at 92, and the column becomes 92 + 16 = 108 high; without buttons its height is 0.
    let y = -MARGIN;
    for (const node of this.spells.reverse()) {
      y += node.height - OVERLAP;
      node.setPosition(0, y);
    }
    this.node.height = y + MARGIN;
  }

  /** A hero who lies face down has a button that turns him up. */
  set isFacedown(isDown: boolean) {
    // Setting the same value again is harmless: a second button is not added, and removing a
    // missing one does nothing.
    const role = BattleMgr.selfRole;
    const hasButton = this.buttons.some(({ spellId }) => spellId === SpellMaps.FACEUP);
    if (!isDown) this.removeSpell(SpellMaps.FACEUP);
    else if (role && !hasButton) this.addButton(0).setRuleSpell(role.getSpell(SpellMaps.FACEUP));
    this.layoutSpells();
    this.updatePreFaceup();
  }
  updatePreFaceup() {
    for (const button of this.buttons) button.updatePreFaceup();
  }
  /**
   * Adds to `BattleMgr.activeSpellCount` without resetting it, so the count equals the usable
   * buttons here only if it was 0 before.
   */
  updateActiveSpell() {
    for (const button of this.buttons) {
      button.selected = false;
      button.activated = !!button.spell?.activated;
      if (button.activated) BattleMgr.activeSpellCount++;
    }
  }

  /**
   * The index is a place in `buttons`, 0 being the top; the node is placed on screen only by the
   * next layout.
   */
  private addButton(index: number): SpellComp {
    const button = ViewUtil.createPrefabNode('prefabs/game/spell')!.component(SpellComp)!;
    button.node.on('touchEnd', () => this.onItemClick(button), this);
    this.node.addChild(button.node);
    this.buttons.splice(index, 0, button);
    return button;
  }

  /**
   * Preparing comes before using: while `canPreFaceUp` holds, a tap toggles the preparation even
   * if the button is activated. The request carries the present state, so the server knows which
   * way to switch.
   */
  private onItemClick(button: SpellComp) {
    AudioMgr.inst.playClick();
    const { spellId } = button;
    const role = BattleMgr.selfRole;
    if (role && button.spell?.canPreFaceUp)
      this.request.send(() => WebSocketMgr.instance.ReqPreFaceup(role.id, spellId, role.isPreFaceUp(spellId)));
    else if (button.activated && !BattleMgr.endOperateConfirm) this.selectSpell(button);
  }
  private selectSpell(tapped: SpellComp) {
    // The tapped button flips and the others go off, so at most one is selected.
    for (const button of this.buttons) button.selected = button === tapped && !button.selected;
    if (tapped.selected) return BattleMgr.startSpellOperate(tapped.spell);
    BattleMgr.clearSpellOperate();
    // Turning face up is also offered beside a trigger: the player is back at that, and not in free play.
    const trigger = BattleMgr.lastTriggerSpell;
    if (trigger && !BattleMgr.isActive) BattleMgr.startTriggerSpell(trigger);
    else BattleMgr.startActive();
  }
  private showRoleInfo() {
    const role = BattleMgr.selfRole;
    if (role) WinMgr.showBattleinfoNatvie(role.id, role.hero_id);
  }
}
