/*
 * Shows another role's hand as a row of scaled cards and lets the player ask for those whose
 * template allows it. Opening sends a look request, and its answer rebuilds all the views. Later,
 * a card that enters the hand sends another look, while cards that leave are dropped locally. A
 * click sends a wish or its withdrawal, and the button labels follow `requestCardIds` of the
 * player's own role. Changes to the row only set a flag, and the next `update` lays it out once.
 */
import type { Node } from '#engine';
import { type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { Card } from '#src/battle/model/card.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { rowPitch, rowSlots } from '#src/battle/views/cards/rowSlots.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const MARGIN = 70;
const SCALE = 0.8;
/** Above the card's name. */
const BUTTON_Y = -22;

/** The hand of the partner, whom the player can ask for some of its cards. */
export class HandcardInfoWin extends BaseWindow {
  cardContainer!: Node;

  override isBlur = true;
  override hideBanner = true;

  private readonly request = new OneRequest(ProtoBufId.LOGICMSG_CRESPSETNEEDCARD);
  private roleId = 0;
  private cards: CardComp[] = [];
  private isLayoutDirty = false;

  override show(roleId: number) {
    AudioMgr.inst.playUIOpen();
    this.roleId = roleId;
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CRESPLOOKHANDCARD, this.onLook, this);
    const zoneId = BattleMgr.getRoleById(roleId)?.handZoneId ?? 0;
    BattleMgr.instance?.on(`from${zoneId}`, this.onFromHand, this);
    BattleMgr.instance?.on(`to${zoneId}`, this.onToHand, this);
    BattleMgr.instance?.on('updateNeedcard', this.onUpdate, this);
    // The first look takes the same path as an arriving card; the row stays empty until the answer
    // comes.
    this.onToHand();
  }

  private onToHand() {
    WebSocketMgr.instance.ReqLookHandCard(this.roleId, BattleMgr.selfRoleId);
  }
  private onFromHand({ cards }: logicmsg.MoveCard) {
    this.removeCards(cards.map(({ id }) => id));
  }
  private removeCards(ids: readonly number[]) {
    for (const view of this.cards) if (ids.includes(view.cardId)) view.node.destroy();
    this.cards = this.cards.filter(({ cardId }) => !ids.includes(cardId));
    // Set even when no ids were given: `onLook` relies on it to have its new cards laid out, also
    // when the row was empty before.
    this.isLayoutDirty = true;
  }

  private onLook({ error_code, card }: logicmsg.CRespLookHandCard) {
    // The old views go before the error check, so a refused look leaves an empty row instead of a
    // stale hand.
    this.removeCards(this.cards.map(({ cardId }) => cardId));
    if (error_code) return;
    this.cards = card.flatMap((face) => this.createCard(face) ?? []);
    this.onUpdate();
  }

  private createCard({ id, template_id, suit, num }: logicmsg.GameCard): CardComp | undefined {
    const view = ViewUtil.createCard()?.component(CardComp);
    if (!view) return undefined;
    Object.assign(view, { fixedScale: true, startScale: SCALE, tarScale: SCALE });
    view.init(Object.assign(Card.create(id, template_id, true), { suit, num }), false);
    view.setScale(SCALE);
    this.cardContainer.addChild(view.node);
    if (CardDataMgr.GetCardTmplData(template_id)?.ClientCanRequest) this.createBtn(view);
    return view;
  }

  private createBtn({ node, cardId }: CardComp) {
    const button = ViewUtil.createPrefabNode('prefabs/win/battle/needCardButton');
    if (!button) return;
    button.y = BUTTON_Y;
    button.on('click', () => this.onCardClick(cardId), this);
    node.addChild(button);
  }

  private isRequested(cardId: number): boolean {
    return !!BattleMgr.selfRole?.requestCardIds.includes(cardId);
  }
  /** The button changes only when the server tells of the wish. */
  private onCardClick(cardId: number) {
    // The last argument is the cancel flag: false asks for the card, true withdraws a wish that is
    // already listed.
    this.request.send(() =>
      WebSocketMgr.instance.ReqSetNeedCard(BattleMgr.selfRoleId, this.roleId, cardId, this.isRequested(cardId)),
    );
  }
  private onUpdate() {
    for (const { node, cardId } of this.cards) {
      const button = node.componentBelow(CommonBtn);
      if (button) button.labelstring = this.isRequested(cardId) ? words_ch.cancel : words_ch.HandcardInfoWin;
    }
  }

  override update() {
    if (!this.isLayoutDirty) return;
    this.isLayoutDirty = false;
    const { width } = CardComp.size;
    // Count, shown card width and free room, the same for both helpers so that slots and buttons
    // agree. In a crowded row a strip as wide as the pitch stays in view of a covered card. Were
    // the width 150 and the pitch 60, that strip would be 60 / 0.8 = 75 in the card's own units,
    // and the button's x (75 - 150) / 2 = -37.5.
    const row = [this.cards.length, width * SCALE, this.cardContainer.width - 2 * MARGIN] as const;
    const places = rowSlots(...row);
    // A button stays within what is seen of its card.
    const buttonX = (rowPitch(...row) / SCALE - width) / 2;
    for (const [i, view] of this.cards.entries()) {
      view.setLayout(places[i], 0);
      const button = view.node.componentBelow(CommonBtn);
      if (button) button.node.x = buttonX;
    }
  }
}
