/*
 * Shows the small icons of one role and keeps them in step with the battle's events. initEvent
 * subscribes; from then on each handler finds its icons in one of three maps, one for each kind,
 * and adds, refreshes or drops them. Judge cards are inserted at the front and the rest appended,
 * which gives the order on screen. The judge handlers also read and write the shared
 * `BattleMgr.cardsMoveFromPos`, so that cards fly from and to this area. growTo and keepInRow
 * affect the arrangement alone.
 */
import { Change, Component, type InputEvent, Layout, Node } from '#engine';
import { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { CardMoveData } from '../../model/cardMoveData.ts';
import type { RoleData } from '../../model/roleData.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { JudgeComp } from '../cards/judgeComp.ts';
import { BuffComp } from './buffComp.ts';
import { BuffSpellComp } from './buffSpellComp.ts';

export const BUFF_ICON_SIZE = 30;
const ROW_SCALE = 1.35;
const ROW_GAP = 2;

/**
 * An unknown id does nothing, so callers need not check first.
 */
function drop(icons: Map<number, Node>, id: number) {
  icons.get(id)?.destroy();
  icons.delete(id);
}

/** The small icons of a role: the cards that wait for his judgement, the latest first, then buffs and hidden spells. */
export class BuffArea extends Component {
  roleId = 0;

  /** By the id of the buff's instance, of the card and of the spell. */
  private readonly buffIcons = new Map<number, Node>();
  private readonly judgeIcons = new Map<number, Node>();
  private readonly spellIcons = new Map<number, Node>();

  override onLoad() {
    if (GameCore.isNative) this.node.on('touchEnd', this.onTouch, this);
  }

  initEvent(role: RoleData | undefined) {
    const bus = BattleMgr.instance;
    if (!role || !bus) return;
    // Set before the subscriptions, because the handlers read it for the buff check, the spell
    // icons and the touch.
    this.roleId = role.id;
    BattleMgr.onUpdateBuff(role.id, this.onUpdateBuff, this);
    bus.on(`from${role.judgeZoneId}`, this.removeJudge, this);
    bus.on(`to${role.judgeZoneId}`, this.addJudge, this);
    BattleMgr.onAttriChanged(role.id, this.onUpdateEffect, this);
    // Unlike the others, this event is not bound to a role id, so just the area of the player's
    // own role may listen.
    if (BattleMgr.isSelf(role.id)) bus.on(BattleMgr.UPDATE_SPELL, this.onUpdateSpell, this);
  }

  /** Away from the hero's card. */
  growTo(side: DirectorType) {
    const layout = this.node.component(Layout);
    if (layout) layout.reverse = side === DirectorType.left;
    // With the anchor at 1 the right edge stays put and the area widens to the left; with 0 it is
    // the other way round.
    this.node.anchorX = side === DirectorType.left ? 1 : 0;
  }

  /** One row, whose icons overlap when they are too many for that width. */
  keepInRow(width: number) {
    const { node } = this;
    const layout = node.component(Layout);
    // An area that is a row already is left as it is, so a second call adds no second watcher, and
    // the width of the first call stays in force.
    if (!layout || layout.kind === 'row') return;
    Object.assign(layout, { kind: 'row', reverse: false, padding: 0, align: 'center', fit: 'width' });
    node.anchorX = 0.5;
    node.height = BUFF_ICON_SIZE;
    node.setScale(ROW_SCALE);
    // The spacing is worked out again whenever icons come, go or change size, and hidden ones take
    // no room.
    node.watch(Change.children | Change.childSize, () => {
      const count = node.children.filter(({ active }) => active).length;
      // The width is given in outer units and the icons are scaled, hence the division. For a
      // width of 270 there are 200 inside: five icons leave 50, so the gap is the full 2; eight
      // lack 40, so the gap is -40 / 7, about -5.7, and they overlap.
      const spare = width / ROW_SCALE - count * BUFF_ICON_SIZE;
      layout.spacing = Math.min(ROW_GAP, spare / Math.max(1, count - 1));
    });
  }

  // ---- buffs ----

  private onUpdateBuff(buff: logicmsg.CNotifyRoleBuffEffect) {
    if (buff.type === logicmsg.CNotifyRoleBuffEffect_UpdateType.REMOVE) return drop(this.buffIcons, buff.id);
    // An update to a known buff uses its icon again, which thereby keeps its place among the
    // others.
    const icon = this.buffIcons.get(buff.id) ?? ViewUtil.createPrefabNode('prefabs/game/buff');
    if (!icon) return;
    icon.component(BuffComp)?.init(buff);
    this.buffIcons.set(buff.id, icon);
    if (!icon.parent) this.node.addChild(icon);
    this.checkBuffIsEffected(icon);
  }

  private onUpdateEffect() {
    // Whether a buff takes effect can depend on the role's attributes, so each one is checked
    // anew.
    for (const icon of this.buffIcons.values()) this.checkBuffIsEffected(icon);
  }

  private checkBuffIsEffected(icon: Node) {
    const buff = icon.component(BuffComp)?.buff;
    // Buffs without a check of their own are shown; the others are hidden, not removed, while they
    // have no effect, so they can return later.
    if (buff) icon.active = SpellMaps.getBuffIsEffectFunc(buff.buff_id)?.(this.roleId, buff.id) ?? true;
  }

  // ---- spells ----

  private onUpdateSpell(spells: readonly ({ spell_id: number } | number)[], isRemove = false) {
    for (const spell of spells) {
      // The list may hold spell objects or bare ids, and both are reduced to the id.
      const id = typeof spell === 'number' ? spell : spell.spell_id;
      if (isRemove) drop(this.spellIcons, id);
      else this.addSpell(id);
    }
  }

  private addSpell(spellId: number) {
    // A spell that is already shown is not added twice, and one without an icon id gets no icon.
    if (this.spellIcons.has(spellId) || !SpellDataMgr.getSpellData(spellId)?.ShowIconId) return;
    const icon = new Node('spell');
    icon.setSize(BUFF_ICON_SIZE, BUFF_ICON_SIZE);
    icon.addComponent(BuffSpellComp).setData(this.roleId, spellId);
    this.spellIcons.set(spellId, icon);
    this.node.addChild(icon);
  }

  // ---- cards in the judge zone ----

  private get placeOnTable() {
    return BattleMgr.posConvert2CardMove(this.node, { x: 0, y: 0 });
  }

  private addJudge(move: logicmsg.MoveCard | undefined, cardIds: readonly number[] = []) {
    // Without a move the ids come from the second argument.
    for (const id of move?.cards.map((card) => card.id) ?? cardIds) {
      // A card that comes again loses its old icon first, so it moves to the front instead of
      // appearing twice.
      drop(this.judgeIcons, id);
      const judge = ViewUtil.createPrefabNode('prefabs/game/judge')?.component(JudgeComp);
      if (!judge) continue;
      judge.cardId = id;
      this.judgeIcons.set(id, judge.node);
      // Each goes before the last one: if 5 and then 6 arrive, 6 stands first.
      this.node.insertChild(judge.node, 0);
    }
    // The flights that are already waiting get this area as their goal; if there are none, nothing
    // flies.
    for (const flight of BattleMgr.cardsMoveFromPos ?? []) flight.toPos = this.placeOnTable;
  }

  private removeJudge({ cards }: logicmsg.MoveCard) {
    // This replaces the waiting flights with one for each departing card. They have a start but no
    // goal yet; the area that receives a card sets that in addJudge.
    BattleMgr.cardsMoveFromPos = cards.map(({ id }) =>
      Object.assign(CardMoveData.create(), { cardId: id, fromPos: this.placeOnTable }),
    );
    for (const { id } of cards) drop(this.judgeIcons, id);
  }

  private onTouch(event: InputEvent) {
    const role = BattleMgr.getRoleById(this.roleId);
    // With no icons the touch is let through, and the card below handles it as usual.
    if (!role || !this.node.children.length) return;
    // The card that carries the area would take it for the choice of a target.
    event.stop();
    WinMgr.showBattleinfoNatvie(role.id, role.hero_id);
  }
}
