/*
 * Runs one composing at a time: a show method sets what is offered, clickCompose asks the player
 * and sends the request, and onComposeResp reports the outcome. What is shown and what was asked
 * for are kept apart, because the holder may switch the control while a request is open. Item
 * changes and a restored connection redraw the price and the button.
 */
import { Component } from '#engine';
import { cmsg, gameconf, type MessageId, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import { askToCompose, type Composable, composableCard, composableHero, composableSkin } from './composables.ts';
import type { PriceViewComp } from './priceViewComp.ts';

type Answer = { error_code: number };

const ANSWERS = [
  ProtoBufId.CMSG_CRESPCOMPOSEHEROCARD,
  ProtoBufId.CMSG_CRESPCOMPOSEHEROSKIN,
  ProtoBufId.CMSG_CRESPCOMPOSEBUILDCARD,
] as const;

/**
 * Offers to make a hero, skin or build card out of fragments, and presents it when it is made. Its holder shows it
 * under a thing that the player lacks, and hides it when he has that.
 */
export class ComposeViewComp extends Component {
  priceView!: PriceViewComp;
  btn!: CommonBtn;

  private shown: Composable | undefined;
  /** What the open request is for; the holder may have gone on to another thing. */
  private asked: Composable | undefined;
  private readonly request = new OneRequest(...ANSWERS);

  set category(kind: gameconf.RecruitCategoryType) {
    // A kind without a word of its own gets the general label.
    this.btn.labelstring = findWord(`compose_${kind}`) ?? words_ch.btl_compose;
  }
  set composeItemPack({ Id, Count }: ItemPack) {
    this.priceView.node.active = true;
    this.priceView.itemId = Id;
    this.priceView.price = Count;
    // Read last, when the price view already has both the item and the amount. With a cost of
    // 1800, a stock of 1799 leaves the button disabled.
    this.btn.interactable = this.priceView.isEnough;
  }

  showHeroCompose(heroId: number) {
    this.offer(composableHero(heroId));
  }
  showSkinCompose(skinId: number) {
    this.offer(composableSkin(skinId));
  }
  showBuildcardCompose(cardId: number) {
    this.offer(composableCard(cardId));
  }

  override start() {
    // The message id is passed along because the handler needs it to tell the three kinds apart.
    for (const id of ANSWERS) WebSocketMgr.instance.on(id, (answer: Answer) => this.onComposeResp(answer, id), this);
    GameCore.on(GameCore.UPDATE_ITEM, this.refresh, this);
    GameCore.on(GameCore.DELETE_ITEM, this.refresh, this);
    GameCore.onDataRestored(this.onReconnected, this);
  }

  clickCompose() {
    // Taken at the click, so a switch while the question is open doesn't change what is composed.
    const thing = this.shown;
    if (!thing || this.request.isUnderWay) return;
    askToCompose(thing, () => {
      if (this.request.send(thing.request) && this.request.isUnderWay) this.asked = thing;
    });
  }

  onComposeResp({ error_code }: Answer, answer: MessageId) {
    const thing = this.asked;
    // Every control hears every answer.
    if (thing?.answer !== answer) return;
    // Cleared before anything else, so that a later reply of the same kind, caused by another
    // control, isn't taken for this one's.
    this.asked = undefined;
    if (error_code) {
      GameCore.addActionInfo(StringUtils.Format(words_ch.compose_failed, thing.name, error_code));
      return this.refresh();
    }
    GameCore.addActionInfo(StringUtils.Format(words_ch.compose_success, thing.name));
    // Finds the item that stands for the new thing, to present it as one gained item. Without such
    // an item only the message appears.
    const Id = ItemDataMgr.getitemIdsByTypeandEffect(thing.itemType, thing.id)?.[0];
    if (Id) UserDataMgr.itemData.prepareShowItemData(cmsg.CNotifyGetItems.create({ get_items: [{ Id, Count: 1 }] }));
    // Compares type and id, not the objects, since each offer builds a new Composable.
    const isStillShown = thing.itemType === this.shown?.itemType && thing.id === this.shown.id;
    if (isStillShown && thing.itemType === gameconf.ItemType.ITCardBuild) this.node.active = false;
  }

  private offer(thing: Composable | undefined) {
    // Also set when undefined, which turns later clicks and item events into no-ops. The node is
    // only ever switched off in this class; showing it again is up to the holder.
    this.shown = thing;
    if (thing) this.refresh();
    else this.node.active = false;
  }
  private refresh() {
    if (this.shown) this.composeItemPack = this.shown.cost;
  }
  private onReconnected() {
    // A reply to a request from before the break is no longer waited for, and would be ignored.
    this.asked = undefined;
    this.refresh();
  }
}
