import { assets, type Label, type Node, type Point, type RichText, type Sprite, stopTweensOf, tween } from '#engine';
import { cmsg, type gameconf } from '#proto';
import { Spell } from '#src/battle/spells/spell.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { pickInArena } from '#src/net/arenaPick.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { playCard } from '#src/ui/cards/cardAnimation.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

export type CardReference = { tmplId: number; isDynamic?: boolean };
/** The parent and width of the view that was tapped, and the arena if that offers the card. */
type Origin = [parent?: Node, width?: number, arenaType?: gameconf.GameArenaType];
type Pose = Point & { scale: number };

/** Where the card rests. */
export const CARD_PLACE: Point = { x: 0, y: 86 };
const FLIGHT_SECONDS = 0.3;
/** The word on a golden button. */
const DARK_INK = '#3b2208';

/** A card at full size, with its texts. It flies out of the view that was tapped, and back. */
export class CardInfoWin extends BaseWindow {
  cardImg!: RuntimeImg;
  /** Lies over the art of a card that moves. */
  animation!: RuntimeSpine;
  /** All but the card. */
  other!: Node;
  /** Holds the texts, which come when the card has arrived. */
  info!: Node;
  quality!: Sprite;
  typeLabel!: Label;
  descLabel!: RichText;
  conditionLabel!: Label;
  btn!: CommonBtn;
  override hideBanner = true;

  private card: CardReference = { tmplId: 0 };
  private arenaType: gameconf.GameArenaType | undefined;
  private isAdd = false;
  /** Where the card came from, if it flew. */
  private home: Pose | undefined;
  /** On its way out the window answers no more taps. */
  private isDone = false;

  /** `deck` holds the build cards of a deck that is being edited; `position` is that of the view, in its parent. */
  override show(card: CardReference, deck?: readonly number[], editable = true, position?: Point, origin: Origin = []) {
    const [parent, width, arenaType] = origin;
    AudioMgr.inst.playUIOpen();
    TipsMgr.hideTip();
    for (const text of this.node.componentsBelow(LabelSizeChangeComponent)) text.setFont();
    this.card = card;
    this.arenaType = arenaType;
    // Now: by the time the art has come, the view's parent may be gone.
    const from = position && parent && ViewUtil.calculateASpaceToBSpacePos(parent, this.node, position);
    this.cardImg.load(ViewUtil.getCardBigPath(card.tmplId), false, () => {
      if (this.isDone) return;
      if (!from || !width) return this.showInfo();
      this.flyIn({ ...from, scale: width / this.cardImg.node.width }, () => {
        this.showInfo();
        this.showButton(editable, deck ?? []);
      });
    });
  }

  onCloseClick() {
    if (this.isDone) return;
    this.isDone = true;
    if (this.arenaType || !this.home) return this.onClose();
    this.other.active = false;
    this.animation.stop();
    this.fly(this.home, 0, () => this.onClose());
  }

  onBtnClick(event: unknown) {
    if (this.isDone) return;
    this.isDone = true;
    this.onClose(event);
    // The editor's flight and burn begin now, and would be half over behind the fading window.
    if (!this.arenaType) for (const part of this.node.children) part.active = false;
    const card = CardDataMgr.GetBuildCardByTmplId(this.card.tmplId, this.card.isDynamic);
    if (!card) return;
    if (this.arenaType) pickInArena(card.Id, cmsg.CNotifyArenaSelectData_SelectType.BUILD_CARD, this.arenaType);
    else GameCore.emit(GameCore.BUILD_UPDATE_CARD, card.Id, this.isAdd, this.isAdd ? this.flightToDeck : undefined);
  }

  /** At what scale and from where, in the pop-up layer, a view of the card sets out for the deck. */
  private get flightToDeck(): [number, Point] | undefined {
    const { home, node } = this;
    const layer = GameCore.popupLayer;
    return home && layer && [1 / home.scale, ViewUtil.calculateASpaceToBSpacePos(node, layer, CARD_PLACE)];
  }

  private flyIn(home: Pose, arrived: () => void) {
    this.home = home;
    this.cardImg.node.setPosition(home.x, home.y);
    this.cardImg.node.setScale(home.scale);
    this.fly({ ...CARD_PLACE, scale: 1 }, 0.016, arrived);
  }
  private fly({ x, y, scale }: Pose, delay: number, arrived: () => void) {
    const { node } = this.cardImg;
    stopTweensOf(node);
    tween(node)
      .delay(delay)
      .to(FLIGHT_SECONDS, { x, y, scaleX: scale, scaleY: scale }, { easing: 'smooth' })
      .call(arrived)
      .start();
  }

  private showInfo() {
    const { tmplId, isDynamic } = this.card;
    const card = CardDataMgr.GetBuildCardByTmplId(tmplId);
    this.quality.node.active = !!card;
    if (card) this.quality.picture = assets.get(CardDataMgr.getCardQualityRes(card.Quality), 'picture');
    if (card && isDynamic) playCard(this.animation, tmplId);

    const template = CardDataMgr.GetCardTmplData(tmplId);
    if (!template) return;
    this.typeLabel.text = findWord(`cardtypeName_${template.Type}`);
    this.descLabel.text = SpellDataMgr.getSpellPromptData(template.SpellId)?.Desc;
    const condition = template.StatReq ?? SpellDataMgr.getSpellData(template.SpellId)?.StatReq;
    this.conditionLabel.node.active = !!condition;
    this.conditionLabel.text = condition && Spell.getStatReqDesc(condition);
    this.info.active = true;
    ViewUtil.fadeIn(this.info, 0, 0.15);
  }

  private showButton(editable: boolean, deck: readonly number[]) {
    const { btn } = this;
    const dress = (picture: string, word: string) => {
      btn.normalSpriteFrame = assets.get(`base/baseui/${picture}`, 'picture');
      btn.labelstring = word;
      btn.node.active = true;
    };
    if (editable) {
      this.isAdd = !deck.some((id) => CardDataMgr.GetBuildCardData(id)?.TemplateId === this.card.tmplId);
      if (!this.isAdd) return dress('btn_04', words_ch.CardInfoWin);
      dress('btn_01', words_ch.CardInfoWin1);
      btn.interactable = deck.length < (GameCore.globalData?.MaxCardCountInDeck ?? 0);
    } else if (this.arenaType) {
      dress('btn_02', words_ch.CardInfoWin1);
      btn.labelColor = DARK_INK;
    }
  }
}
