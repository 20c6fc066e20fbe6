/*
 * Puts the player's equipment into three slots and turns a tap on one into an event for whoever
 * handles the choice of cards. Setting `roleId` subscribes to the moves of the equipment zone and
 * to the buffs that concern equipment. An arriving card goes to the slot of its type, and a
 * departing one clears the slot that still shows it. `equipedCardIds` is kept beside the slots,
 * because the two can differ while one piece replaces another.
 */
import { Component, type Node } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuffHandleUI } from '#src/shell/gameEnum.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { RoleData } from '../../model/roleData.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { flyBy, movedIds } from '../cards/movedCards.ts';
import type { EquipCardComp } from './equipCardComp.ts';

/** The player's equipment. Its node emits "equipSelectedChanged" with the card of a usable piece that is tapped. */
export class SelfEquipArea extends Component {
  weapon!: EquipCardComp;
  armor!: EquipCardComp;
  tressure!: EquipCardComp;

  /** In the order in which they came. */
  equipedCardIds: number[] = [];

  private _roleId = 0;

  private get slots(): EquipCardComp[] {
    return [this.weapon, this.armor, this.tressure];
  }

  override onLoad() {
    // The slot is handed over, not its card, so the tap handler reads the card that is worn at
    // that moment.
    for (const slot of this.slots) slot.node.on('touchEnd', () => this.onSlotTapped(slot), this);
    if (GameCore.isNative) this.node.addComponent(ClickComponet).LongPress = new HandlerData(this.showRoleInfo, this);
  }

  get roleId(): number {
    return this._roleId;
  }
  set roleId(roleId: number) {
    this._roleId = roleId;
    // Listeners for an earlier role go before the zone is looked up, so that its moves can't fill
    // these slots.
    BattleMgr.removeAll(this);
    const zoneId = BattleMgr.getRoleById(roleId)?.getZoneIdByType(gameconf.CardZoneType.CZTEquip);
    if (!zoneId) return;
    BattleMgr.instance?.on(`to${zoneId}`, this.addCards, this);
    BattleMgr.instance?.on(`from${zoneId}`, this.removeCards, this);
    BattleMgr.onUpdateBuffSP(roleId, BuffHandleUI.EQUIP, this.onBuffChanged, this);
  }

  getNode(): Node {
    return this.node;
  }
  getEquipNodeBySpellId(spellId: number): Node | undefined {
    return this.slots.find(({ card }) => card?.spellId === spellId)?.node;
  }
  updateYSLL(isLocked: boolean) {
    this.armor.Lock = isLocked;
  }

  private addCards(move: logicmsg.MoveCard | undefined, found?: number[]) {
    for (const id of movedIds(move, found)) {
      // The id is noted once, even when no card or no slot is found for it below.
      if (!this.equipedCardIds.includes(id)) this.equipedCardIds.push(id);
      const card = BattleMgr.getGamecardById(id);
      const slot = this.slots.find(({ type }) => type === card?.type);
      if (!card || !slot) continue;
      // It comes from the hand as usable; whether it is here, the next question tells.
      card.activated = false;
      slot.card = card;
    }
    if (move) flyBy(this.node, 'toPos');
  }
  private removeCards(move: logicmsg.MoveCard) {
    const ids = movedIds(move);
    // Suppose 11 is worn and 12 comes in its place before 11 leaves: the ids are 11 and 12 while
    // the slot already shows 12. When 11 goes, just 12 remains here, and the slot is left as it
    // is.
    this.equipedCardIds = this.equipedCardIds.filter((id) => !ids.includes(id));
    // By the card, not by its type: the slot may show the replacement already.
    for (const slot of this.slots) if (slot.card && ids.includes(slot.card.id)) slot.card = undefined;
    flyBy(this.node, 'fromPos');
  }

  private onBuffChanged({ buff_id }: logicmsg.CNotifyRoleBuffEffect) {
    const role = BattleMgr.getRoleById(this._roleId);
    // The message serves merely as a prompt: the lock is read from the role's present state, so
    // the gain and the loss of the buff take the same path.
    if (role && buff_id === SpellMaps.BUFF_YSLL) this.updateYSLL(RoleData.hasYSLL(role));
  }
  private onSlotTapped({ card }: EquipCardComp) {
    AudioMgr.inst.playClick();
    // A tap counts while no confirmation to end the operation is pending, and either the player is
    // active or a spell was operated last. The click sounds in any case.
    const mayChoose = !BattleMgr.endOperateConfirm && (BattleMgr.isActive || BattleMgr.lastOperateSpell);
    if (mayChoose && card?.activated) this.node.emit('equipSelectedChanged', card);
  }
  private showRoleInfo() {
    const role = BattleMgr.getRoleById(this._roleId);
    if (role) WinMgr.showBattleinfoNatvie(role.id, role.hero_id);
  }
}
