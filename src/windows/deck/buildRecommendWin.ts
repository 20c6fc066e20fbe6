/*
 * Lists the recommended decks of one hero and acts on the one the player confirms. Depending on
 * makesDecks, the owned cards either go to the server as a new deck, or are emitted for the editor
 * and the window closes. A new deck needs a free slot, and the window then waits for the answer
 * before it closes.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import type { DeckRecommend } from '#src/data/config/sheets/cards.ts';
import { ownsCard } from '#src/data/deckRules.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { BuildRecommendComp } from './buildRecommendComp.ts';
import { freeDeckName } from './freeDeckName.ts';
import { SlotPurchase } from './slotPurchase.ts';

/** The decks that are recommended for a hero. The chosen one becomes a new deck, or its cards go to the editor. */
export class BuildRecommendWin extends BaseWindow {
  ctrl!: ListViewCtrl;

  override isFullScreen = true;
  override hideBanner = true;

  private heroId = 0;
  private makesDecks = true;
  /** The deck window below may be waiting for an answer of the same kind. */
  private hasAsked = false;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPCREATEDECK);
  private readonly slots = new SlotPurchase();

  override show(heroId: number, makesDecks = true) {
    AudioMgr.inst.playUIOpen();
    this.heroId = heroId;
    this.makesDecks = makesDecks;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPCREATEDECK, this.onRespCreateDeck, this);
    GameCore.on(GameCore.NOTIFY_RESIZE_LIST, this.onResize, this);
    // Once the data is restored, the rows are built anew, as the cards they show depend on what
    // the player owns.
    GameCore.onDataRestored(this.showList, this);
  }

  override start() {
    this.showList();
  }

  private showList() {
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(CardDataMgr.getHeroRecommendDecks(this.heroId) ?? [], (row) => this.addItem(row));
  }

  private addItem(row: DeckRecommend) {
    const item = ViewUtil.createPrefabNode('prefabs/win/build/buildRecommonItem')?.component(BuildRecommendComp);
    if (!item) return;
    item.setData(row);
    item.node.on('confirm', this.onConfirm, this);
    this.ctrl.addItem(item.node, undefined, true, true);
  }

  private onResize() {
    // A row that opens or closes its reason changes its height, so the rows are placed again
    // before the content is measured.
    this.ctrl.relayoutItems();
    this.ctrl.resizeContent();
  }

  private onConfirm({ data }: BuildRecommendComp) {
    // offerIfNeeded stands last because it may open a purchase: it is not reached during a
    // request, nor when the cards are just for the editor.
    if (!data || this.request.isUnderWay || (this.makesDecks && this.slots.offerIfNeeded())) return;
    // Cards the player lacks are left out, so the new deck can be incomplete. With none left,
    // nothing is sent.
    const cards = data.CardIds.filter(ownsCard);
    if (!cards.length) return GameCore.addActionInfo(words_ch.cardRecommend_prompt);
    if (this.makesDecks) {
      const deck = { name: freeDeckName(data.HeroId, data.Name), hero_id: data.HeroId, cards };
      this.hasAsked = this.request.send(() => WebSocketMgr.instance.CreateDeck(deck));
      return;
    }
    GameCore.emit(GameCore.NOTIFY_RECOMMEND_CARD, cards);
    this.onClose();
  }

  private onRespCreateDeck({ error_code }: cmsg.CRespCreateDeck) {
    // An answer closes the window only if this window asked. After an error it stays open, and the
    // flag is cleared either way for the next attempt.
    if (this.hasAsked && !error_code) this.onClose();
    this.hasAsked = false;
  }
}
