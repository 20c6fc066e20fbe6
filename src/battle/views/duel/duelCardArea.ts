import { Component, type Node } from '#engine';
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { CardMoveData } from '../../model/cardMoveData.ts';
import { pauseMessages } from '../../model/holdMessages.ts';
import { ASKS_CARD } from '../../spells/ruleSpells.ts';
import { CardComp } from '../cards/cardComp.ts';
import { movedIds, startOf } from '../cards/movedCards.ts';
import { rowSlots } from '../cards/rowSlots.ts';
import { DuelGroup } from './duelGroup.ts';
import { burnCard, light, stampIn, turnOver } from './duelMotion.ts';

const DUEL_SCALE = 0.85;
const WIDEST_GAP = 6;
/** The result follows the last card at once, which would turn over before it has landed. */
const LANDING_SECONDS = 0.6;
/** As long as the player's stamp holds the messages: the next one looks for the pair. */
const PAIRING_SECONDS = 1;

/** The cards of public turns: a row while they are laid and shown, then pairs until the next card is asked for. */
export class DuelCardArea extends Component {
  /** Holds the row, and enlarges it. */
  duel!: Node;
  /** Lights the table while cards lie in the row. */
  ground!: Node;
  /** Holds the pairs. */
  duelInfo!: Node;

  private cards: CardComp[] = [];
  private groups: DuelGroup[] = [];
  private isDirty = false;

  override onLoad() {
    const net = WebSocketMgr.instance;
    net.on(ProtoBufId.LOGICMSG_CNOTIFYDUELRESULT, this.onShowResult, this);
    net.on(ProtoBufId.LOGICMSG_CASKOPERATE, this.onAskDuel, this);
    net.on(ProtoBufId.LOGICMSG_CNOTIFYOPERATERESULT, this.onNotifyOperateResult, this);
  }
  initZoneEvent(duelZoneId: number) {
    BattleMgr.instance?.removeAll(this);
    BattleMgr.instance?.on(`to${duelZoneId}`, this.addCards, this);
  }
  override update() {
    if (this.isDirty) this.layOut();
  }

  // ---- laying ----

  private addCards(move: logicmsg.MoveCard | undefined) {
    if (!move) return;
    const ids = move.cards.length ? movedIds(move) : Array<number>(move.total_card_count).fill(0);
    for (const [i, id] of ids.entries()) this.add(id, i, move.src_role_id);
    pauseMessages(this, LANDING_SECONDS);
  }
  private onNotifyOperateResult({ opt_type, datas }: logicmsg.CNotifyOperateResult) {
    const [kind, roleId, , cardId] = datas;
    const isHidden = datas.length === 4 && kind === 1 && cardId === 0;
    if (opt_type !== logicmsg.CNotifyOperateResult_OptType.DUEL_CARD || !isHidden) return;
    const hero = BattleMgr.getRoleById(roleId)?.heroCardNode;
    const fromPos = hero && BattleMgr.posConvert2CardMove(hero, { x: 0, y: 0 });
    BattleMgr.cardsMoveFromPos = [Object.assign(CardMoveData.create(), { fromPos })];
    this.add(0, 0, roleId);
  }
  private add(cardId: number, index: number, roleId: number) {
    const view = ViewUtil.createCard()!.component(CardComp)!;
    view.srcRoleId = roleId;
    view.fixedScale = true;
    // It must not follow the card, which may be used or drawn again while it still lies here.
    view.init(BattleMgr.getGamecardById(cardId), false);
    this.cards.push(view);
    this.duel.addChild(view.node);
    const { x, y } = startOf(index, this.duel);
    view.node.setPosition(x, y);
    view.startScale = DUEL_SCALE / this.duel.scaleX;
    view.setScale(view.startScale);
    view.tarScale = DUEL_SCALE;
    view.tarX = this.duel.width / 2;
    this.isDirty = true;
  }
  private layOut() {
    this.isDirty = false;
    light(this.ground, this.cards.length > 0);
    const places = rowSlots(this.cards.length, CardComp.size.width * DUEL_SCALE, this.duel.width, WIDEST_GAP);
    for (const [i, view] of this.cards.entries()) view.setLayout(places[i], 0);
  }
  private takeOut(views: readonly CardComp[]) {
    this.cards = this.cards.filter((view) => !views.includes(view));
    this.isDirty = true;
  }

  // ---- the result ----

  private onShowResult({ data }: logicmsg.CNotifyDuelResult) {
    const pairs = new Map<number, CardComp[]>();
    for (const { roleId, card, result, groupId } of data) {
      const view = this.cards.find(({ srcRoleId, duelResult }) => srcRoleId === roleId && !duelResult);
      if (!view) continue;
      const wasHidden = !view.card;
      view.activated = false;
      view.init(BattleMgr.getGamecardById(card?.id ?? 0), false);
      view.duelResult = result;
      if (wasHidden) turnOver(view);
      stampIn(view);
      const filed = pairs.get(groupId) ?? [];
      pairs.set(groupId, result === gameconf.DuelResultType.DRTWin ? [view, ...filed] : [...filed, view]);
    }
    const pairUp = () => {
      for (const [, views] of [...pairs].sort(([a], [b]) => a - b)) this.addGroup(views);
    };
    // A resume plays no stamp, so nothing holds back the question that lights the pair.
    if (TableDataMgr.gameIsReconnect) pairUp();
    else this.scheduleOnce(pairUp, PAIRING_SECONDS);
  }
  private addGroup(views: readonly CardComp[]) {
    if (views.length !== 2 || !views.every((view) => this.cards.includes(view))) return;
    const group = ViewUtil.createPrefabNode('prefabs/game/duelGroup')!.component(DuelGroup)!;
    this.duelInfo.addChild(group.node);
    this.groups.push(group);
    this.takeOut(views);
    group.setCards(views[0].node, views[1].node);
  }

  /** What is over burns: the pairs, and a card that had no opponent. */
  private onAskDuel({ ask_type }: logicmsg.CAskOperate) {
    if (ask_type !== ASKS_CARD) return;
    const groups = this.groups.splice(0);
    const single = this.cards.filter((view) => view.duelResult);
    for (const group of groups) group.burn(() => this.clearDuelGroup(groups));
    for (const view of single) burnCard(view, () => this.clearCards(single));
    this.takeOut(single);
  }
  // Each is told what has burnt: the next duel may have begun meanwhile.
  private clearCards(views: readonly CardComp[]) {
    for (const { node } of views) node.destroy();
  }
  private clearDuelGroup(groups: readonly DuelGroup[]) {
    for (const { node } of groups) node.destroy();
  }
}
