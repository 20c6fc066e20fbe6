/*
 * Keeps the client's zones and card counts in step with the server, and turns moves into what the
 * player sees. Game data fills the table of zones, zone info then tells what lies in one zone, and
 * each move message changes the zones at both of its ends. A move raises a `from` and a `to` event
 * named after the zone ids, and hands its cards to `CardFlights`, which lets them go only when the
 * batch ends. Used cards that reach certain zones also play an effect, and further messages wait
 * for it.
 */
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { holdMessages, pauseMessages } from '../model/holdMessages.ts';
import { MoveCardRecordParser } from '../views/log/moveCardRecordParser.ts';
import { type BattleStage, listen, roleOf, spellOf, targetIdsOf, zoneOf } from './battleStage.ts';
import { CardFlights } from './cardFlights.ts';
import { playSpellAnimate } from './spellAnimate.ts';
import { addCards, countsOf, removeCards, updateGameCards } from './zones.ts';

const { CardZoneType, ClientAnimationType } = gameconf;

/** The effect of a used card that arrives in a zone. */
const ARRIVALS: Partial<Record<gameconf.CardZoneType, gameconf.ClientAnimationType>> = {
  [CardZoneType.CZTStack]: ClientAnimationType.CATUseCardMoveToStack,
  [CardZoneType.CZTEquip]: ClientAnimationType.CATUseCardMoveToEquip,
  [CardZoneType.CZTJudge]: ClientAnimationType.CATUseCardMoveToJudge,
};
/**
 * Between the arrival of a used card and its effect; messages are held in the meantime.
 */
const ARRIVAL_DELAY = 0.2;
const DEAL_PAUSE = 0.15;
/** Their views are told what lies there. */
const SHOWN_ZONES = [CardZoneType.CZTHand, CardZoneType.CZTEquip, CardZoneType.CZTJudge];

/** The hero card of the role that owns a zone, unless that is the player. */
const otherHeroOf = (zone: logicmsg.CardZone | undefined) =>
  zone && !BattleMgr.isSelf(zone.owner) ? roleOf(zone.owner)?.heroCardNode : undefined;

/** The zones, what lies in them, and the moves between them. */
export class CardMoveHandlers {
  /**
   * One instance for the whole battle, because a batch of moves spreads over several messages and
   * its cards are collected here until the last.
   */
  private readonly flights: CardFlights;
  private readonly _movecardRecordParser = new MoveCardRecordParser();

  constructor(private readonly stage: BattleStage) {
    const { scene, battle, cardMove } = stage;
    this.flights = new CardFlights(cardMove);
    listen(scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYGAMEDATA]: this.onNotifyGameData,
      [ProtoBufId.LOGICMSG_CNOTIFYCREATECARDZONE]: ({ id, type, owner, card_owner }) =>
        battle.cardZoneData.set(id, logicmsg.CardZone.create({ id, type, owner, card_owner })),
      [ProtoBufId.LOGICMSG_CNOTIFYREMOVECARDZONE]: ({ id }) => battle.cardZoneData.delete(id),
      [ProtoBufId.LOGICMSG_CNOTIFYCARDZONEINFO]: this.onCardZoneInfo,
      [ProtoBufId.LOGICMSG_CNOTIFYSHOWCARD]: ({ cards }) => updateGameCards(cards),
      [ProtoBufId.LOGICMSG_CNOTIFYJUDGECARD]: ({ card }) => updateGameCards([card]),
      [ProtoBufId.LOGICMSG_CNOTIFYMOVECARD]: this.onNotifyMovecard,
    });
  }

  private onNotifyGameData({ game_zones, start_time, game_id }: logicmsg.CNotifyGameData) {
    const { battle, gameInfo, stackCardArea } = this.stage;
    for (const zone of game_zones) battle.cardZoneData.set(zone.id, zone);
    if (gameInfo) gameInfo.startTime = start_time;
    battle.gameId = game_id;
    // Looks among the zones stored above, so it has to come after that loop. A type without a zone
    // gives 0.
    const idOf = (type: gameconf.CardZoneType) => BattleMgr.getZoneByType(type)?.id ?? 0;
    const { CZTDiscard, CZTStack, CZTRemove } = CardZoneType;
    stackCardArea.initZoneEvent(idOf(CZTDiscard), idOf(CZTStack), idOf(CZTRemove));
  }

  private onCardZoneInfo(info: logicmsg.CNotifyCardZoneInfo) {
    const { battle, gameInfo } = this.stage;
    const cards = updateGameCards(info.cards);
    const zone = zoneOf(info.zone_id);
    // Contents of an unknown zone are dropped, though the cards themselves have been updated
    // above.
    if (!zone) return;
    for (const card of cards) {
      card.zone = zone;
      card.initSpell();
    }
    const ids = cards.map(({ id }) => id);
    // A copy is stored, because `ids` itself goes out with the event below, and a listener that
    // changed it would change the zone too.
    battle.cards.set(zone.id, [...ids]);

    const owner = roleOf(zone.owner);
    if (zone.type === CardZoneType.CZTPile && gameInfo) gameInfo.pileCount = info.count;
    // The message holds a total, but the role takes a difference: with 8 known and 10 told it is
    // given 2, and a repeated message gives it 0.
    if (zone.type === CardZoneType.CZTBuild) owner?.updateBuildPileCount(info.count - owner.buildPileCount);
    if (zone.type === CardZoneType.CZTHand) countHand(zone, info, 1);
    if (zone.type === CardZoneType.CZTEquip)
      for (const { tmplId } of cards) BattleMgr.animateMgr?.showEquipped(tmplId, owner?.heroCardNode);
    // The same event as for a move, but with undefined in the place of the move and the ids after
    // it.
    if (SHOWN_ZONES.includes(zone.type)) battle.emit(`to${zone.id}`, undefined, ids);
  }

  /** The views of both zones rely on this order. */
  private onNotifyMovecard(message: logicmsg.CNotifyMoveCard) {
    const { battle, scene, battleInfo } = this.stage;
    const { data: move } = message;
    if (!move) return;
    // Either end may be undefined when its zone isn't known. That end then has no count and no
    // owner, while the other end is still handled.
    const [from, to] = [move.from_zone_id, move.to_zone_id].map(zoneOf);
    // Both ends change before either event goes out, so a listener finds the state after the move
    // and not one halfway.
    removeCards(move);
    addCards(move);

    this.count(from, move, -1);
    if (from?.type === CardZoneType.CZTEquip) this.onFromEquip(from, move, message);
    // The piles lie in the middle of the screen.
    const source = (from?.type !== CardZoneType.CZTBuild && otherHeroOf(from)) || scene.node;
    const cards = this.flights.add(move, source, to?.owner ?? 0);
    // Set before the events, so that listeners can read where these cards start. The next move
    // replaces it.
    battle.cardsMoveFromPos = cards;
    battle.emit(`from${move.from_zone_id}`, move);

    const target = otherHeroOf(to);
    // Only cards on their way to another role's hero card get an end point here. `fly` leaves out
    // the rest, such as those the player receives.
    if (to && target) this.flights.aim(cards, to.owner, target);
    battle.emit(`to${move.to_zone_id}`, move);
    this.count(to, move, 1);
    const arrival = to && ARRIVALS[to.type];
    if (arrival) this.handleMoveCardAnimate(arrival, move);

    // Earlier messages of a batch only collect. If one role receives 2 cards and then 1 from the
    // same node, they start at offsets 0, 20 and 40, which `fly` centres to -20, 0 and 20.
    if (message.end_mark) this.flights.fly(message.from_spell);
    const record = this._movecardRecordParser.parseMoveCard(message);
    if (record) battleInfo?.addRecordMoveCard(record);
    // All first hands and the first turn in one frame would make that frame stumble.
    if (message.end_mark && !BattleMgr.gameRound) pauseMessages(scene, DEAL_PAUSE);
  }

  /**
   * Called with -1 for the zone that is left and 1 for the zone that is entered. A move of 2 cards
   * out of the pile changes its count by -2. Zones of other types have no count here.
   */
  private count(zone: logicmsg.CardZone | undefined, move: logicmsg.MoveCard, sign: 1 | -1) {
    if (zone?.type === CardZoneType.CZTPile) this.stage.gameInfo?.updatePileCount(sign * move.total_card_count);
    if (zone?.type === CardZoneType.CZTBuild) roleOf(zone.owner)?.updateBuildPileCount(sign * move.total_card_count);
    if (zone?.type === CardZoneType.CZTHand) countHand(zone, move, sign);
  }

  private onFromEquip({ owner }: logicmsg.CardZone, move: logicmsg.MoveCard, message: logicmsg.CNotifyMoveCard) {
    if (owner) for (const { id } of move.cards) BattleMgr.getGamecardById(id)?.spell?.handleAnimateCardRemoved(owner);

    const { cards: [used] = [], targets = [] } = BattleMgr.lastUseCard ?? {};
    const isByUsedCard = used && CardDataMgr.GetCardTmplData(used.template_id)?.SpellId === message.from_spell;
    const caster = isByUsedCard && targets.length && roleOf(message.spell_caster);
    // The effect plays only if the last used card's own spell caused this move, that use had
    // targets, and the caster is known.
    if (!caster) return;
    playSpellAnimate(this.stage, ClientAnimationType.CATMoveCardFromEquip, caster.id, targetIdsOf(targets), {
      spell: spellOf(caster, message.from_spell),
      cardId: used.id,
    });
  }

  private handleMoveCardAnimate(type: gameconf.ClientAnimationType, move: logicmsg.MoveCard) {
    const use = BattleMgr.lastUseCard;
    const cardId = move.cards[0]?.id;
    // Only the card that was just used has an effect on arrival, and only if it was aimed at
    // someone. A hidden card, without an id, stops here as well.
    if (!cardId || !use?.targets.length || use.cards[0]?.id !== cardId) return;
    // Taken before the delay, so that the server's next messages don't overtake the effect.
    const release = holdMessages();
    this.stage.scene.scheduleOnce(() => {
      // Another use may have taken its place during the delay. The effect is then left out, but
      // the hold below is still released.
      if (BattleMgr.lastUseCard === use)
        playSpellAnimate(this.stage, type, use.src_role_id, targetIdsOf(use.targets), { cardId });
      // An effect that takes its time has put a hold of its own in the place of this one.
      release();
    }, ARRIVAL_DELAY);
  }
}

/**
 * Public and build cards are counted apart. If 2 public cards and 1 build card leave a hand, the
 * role is given -2 and -1. An unknown owner changes nothing.
 */
function countHand({ owner }: logicmsg.CardZone, counted: Parameters<typeof countsOf>[0], sign: 1 | -1) {
  const { publics, builds } = countsOf(counted);
  const role = roleOf(owner);
  role?.updatePubCount(sign * publics);
  role?.updateBuildCount(sign * builds);
}
