import { gamedef, type MessageId, ProtoBufId } from '#proto';
import { fullDeckSize } from '#src/data/deckRules.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';

const { CMSG_CRESPCREATEDECK, CMSG_CRESPUPDATEDECK } = ProtoBufId;
export const SAVE_ANSWERS = [CMSG_CRESPUPDATEDECK, CMSG_CRESPCREATEDECK] as const;

/** A deck while it is being edited: what it is now, what it was when last saved, and the saving between them. */
export class DeckDraft {
  readonly working: gamedef.Deck;
  private readonly request = new OneRequest(...SAVE_ANSWERS);
  /** What the save under way has sent, and the answer that it waits for. */
  private sent: { hero_id: number; cards: number[]; answer: MessageId } | undefined;

  /** Without a ladder, `reference` is the store's own record. */
  constructor(
    private reference: gamedef.Deck,
    readonly ladder?: gamedef.LadderData,
  ) {
    this.working = structuredClone(reference);
  }
  static ofLadder(ladder: gamedef.LadderData, { hero_id, cards }: gamedef.LadderDeck): DeckDraft {
    return new DeckDraft(gamedef.Deck.create({ hero_id, cards }), ladder);
  }

  get isFull(): boolean {
    return this.working.cards.length >= fullDeckSize();
  }
  /** Another order of the cards is no change, and a ladder takes only full decks. */
  get canSave(): boolean {
    const { working, reference } = this;
    if (this.ladder && working.cards.length !== fullDeckSize()) return false;
    return (
      working.cards.length !== reference.cards.length ||
      reference.cards.some((id) => !working.cards.includes(id)) ||
      working.hero_id !== reference.hero_id
    );
  }

  /** Does nothing while a save is under way, unless this is the last chance. */
  save(isLastChance = false) {
    const { working, ladder } = this;
    const { hero_id, cards } = structuredClone(working);
    const net = WebSocketMgr.instance;
    if (ladder)
      return net.ReqLadderEditDeck(ladder.ladder_type, ladder.season_id, this.reference.hero_id, { hero_id, cards });
    if (isLastChance) this.request.free();
    this.request.send(() => {
      this.sent = { hero_id, cards, answer: working.id ? CMSG_CRESPUPDATEDECK : CMSG_CRESPCREATEDECK };
      if (working.id) return net.UpdateDeck(working);
      working.name = words_ch.buildcard_name;
      net.CreateDeck(working);
    });
  }

  /** Tells whether that was the answer to its own save. */
  takeAnswer(answer: MessageId, isSaved: boolean): boolean {
    const { sent } = this;
    if (sent?.answer !== answer) return false;
    this.sent = undefined;
    if (isSaved) Object.assign(this.reference, { hero_id: sent.hero_id, cards: sent.cards });
    return true;
  }

  /** After a reconnect the store holds new records, and no answer is to come. */
  reattach() {
    this.sent = undefined;
    this.reference = UserDataMgr.deckData.getDeck(this.reference.id) ?? this.reference;
  }
}
