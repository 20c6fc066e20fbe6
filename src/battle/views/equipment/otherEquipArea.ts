/*
 * Keeps a list of small entries in step with the equipment zone of one role. Setting `roleId`
 * subscribes to the moves into and out of that zone; an arrival creates, sorts and lays out
 * entries, and a departure destroys them. For a real move, flyBy is then called with this node as
 * the end or the start of the flight. `setTips` and `isRow` are read as an entry is made, so a
 * later change does not reach existing ones.
 */
import { Component, type Node } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { flyBy, movedIds } from '../cards/movedCards.ts';
import { EquipCardOtherComp } from './equipCardOtherComp.ts';

const OVERLAP = 2;
const ROW_GAP = 2;

/** What another role wears: a column or a row that hangs from this node, weapon first. */
export class OtherEquipArea extends Component {
  /** Whether entries have a tooltip. */
  setTips = true;
  /** Small tiles side by side, for a crowded table. Set before the first piece comes. */
  isRow = false;

  private _roleId = 0;
  private entries: EquipCardOtherComp[] = [];

  get roleId(): number {
    return this._roleId;
  }
  set roleId(roleId: number) {
    this._roleId = roleId;
    // The listeners for an earlier role go first, even if the new one turns out to have no zone.
    BattleMgr.removeAll(this);
    const zoneId = BattleMgr.getRoleById(roleId)?.getZoneIdByType(gameconf.CardZoneType.CZTEquip);
    if (!zoneId) return;
    BattleMgr.instance?.on(`to${zoneId}`, this.addCards, this);
    BattleMgr.instance?.on(`from${zoneId}`, this.removeCards, this);
  }

  getNode(): Node {
    return this.node;
  }
  getEquipNodeBySpellId(spellId: number): Node | undefined {
    return this.entries.find(({ card }) => card?.spellId === spellId)?.node;
  }

  private addCards(move: logicmsg.MoveCard | undefined, found?: number[]) {
    for (const id of movedIds(move, found)) {
      const card = BattleMgr.getGamecardById(id);
      // An id without a card is passed over, and so is one that is already listed, so a piece that
      // is reported twice gets one entry.
      if (!card || this.entries.some(({ cardId }) => cardId === id)) continue;
      const prefab = this.isRow ? 'prefabs/game/equipTileOther' : 'prefabs/game/equipCardOther';
      const entry = ViewUtil.createPrefabNode(prefab)!.component(EquipCardOtherComp)!;
      // The card setter reads this flag when it picks the tooltip, hence the order.
      entry.enableTips = this.setTips;
      entry.card = card;
      this.entries.push(entry);
      this.node.addChild(entry.node);
    }
    this.entries.sort((a, b) => a.cardType - b.cardType);
    this.layOut();
    // Without a move the pieces were found in place, and nothing has to fly.
    if (move) flyBy(this.node, 'toPos');
  }

  private layOut() {
    const { entries, isRow } = this;
    for (const [i, { node }] of entries.entries()) {
      // A row is centred on the node: three tiles of width 50 stand at -52, 0 and 52.
      const x = isRow ? (i - (entries.length - 1) / 2) * (node.width + ROW_GAP) : 0;
      // In a column each entry covers the edge of the one before: at a height of 30 the step is
      // 28.
      node.setPosition(x, (isRow ? 0 : -(node.height - OVERLAP) * i) - node.height * node.anchorY);
    }
    if (isRow) this.node.height = entries[0]?.node.height ?? 0;
  }

  /** In a column the others keep their places until the next piece comes. */
  private removeCards(move: logicmsg.MoveCard) {
    const ids = movedIds(move);
    for (const { cardId, node } of this.entries) if (ids.includes(cardId)) node.destroy();
    this.entries = this.entries.filter(({ cardId }) => !ids.includes(cardId));
    // Centred places depend on the count, so a row has to be laid out anew when a piece leaves.
    if (this.isRow) this.layOut();
    flyBy(this.node, 'fromPos');
  }
}
