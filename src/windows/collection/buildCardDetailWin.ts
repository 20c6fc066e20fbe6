/*
 * Shows one build card with its art, texts and remaining time, and offers to compose it if the
 * player lacks it. The id arrives in show, and start looks up the card and draws it in two steps:
 * the art at once, the texts a moment later. Ownership and countdown are kept apart from the
 * texts, so that news of cards and the tick of each second redraw only what can change.
 */
import { assets, type Label, type Node, type Sprite } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { edgeOf, playCard } from '#src/ui/cards/cardAnimation.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { AttriLabel } from '#src/ui/heroes/attriLabel.ts';
import type { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const TEXT_WIDTH = 480;
/** The texts follow the card a few frames later, or together they would stall one. */
const ENTRANCE = { texts: 0.05, fade: 0.15 };

/** All about one build card of the collection. */
export class BuildCardDetailWin extends BaseWindow {
  runtimeBg!: RuntimeImg;
  cardImg!: RuntimeImg;
  /** The art of a card that moves. */
  animation!: RuntimeSpine;
  /** Shines round the card, the brighter the rarer it is. */
  edge!: RuntimeSpine;
  qualitiIcon!: Sprite;
  cardName!: Label;
  cardTypeName!: Label;
  countdownNode!: Node;
  countdownLabel!: Label;
  notownNode!: Node;
  /** Holds all that is said of the card. */
  plate!: Node;
  attriContainer!: Node;
  composeComp!: ComposeViewComp;
  tabGroup!: TabGroup;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.buildItemId];

  private cardId = 0;

  override show(cardId: number) {
    // Kept before start runs, which reads the card by it.
    this.cardId = cardId;
    AudioMgr.inst.playUIOpen();
    this.runtimeBg.load('popup/bg_buildcardview');
  }

  override start() {
    GameCore.on(GameCore.SECOND_TICK, this.updateCountdown, this);
    GameCore.on(GameCore.NOTIFY_UPDATEBUILDCARD, this.updateOwned, this);
    GameCore.onDataRestored(this.updateOwned, this);
    // There is just one tab, for the information, and it is chosen from the beginning.
    this.tabGroup.init([{ label: words_ch.info, value: 0 }], 0, false);
    const card = CardDataMgr.GetBuildCardData(this.cardId);
    // For an unknown id the window stays open with its background, but without art or texts.
    if (!card) return;
    this.showArt(card);
    ViewUtil.fadeIn(this.plate, ENTRANCE.texts, ENTRANCE.fade);
    // Waits as long as the plate's fade does before it begins, so the texts are built when the
    // plate starts to appear.
    this.scheduleOnce(() => this.showTexts(card), ENTRANCE.texts);
    // Doesn't wait for the texts, as neither the offer nor the countdown depends on them.
    this.updateOwned();
  }

  private showArt({ TemplateId, Quality, IsDynamic }: BuildCardConf) {
    // A card shows either its moving art or its still picture, so only one of the two has to be
    // loaded.
    if (IsDynamic) playCard(this.animation, TemplateId);
    else this.cardImg.load(ViewUtil.getCardBigPath(TemplateId), true);
    const edge = edgeOf(Quality);
    // Not every quality has to have an edge; without one nothing shines.
    if (edge) playLoop(this.edge, edge);
  }

  private showTexts({ Name, TemplateId, Quality, Story }: BuildCardConf) {
    const template = CardDataMgr.GetCardTmplData(TemplateId);
    const spellId = template?.SpellId ?? 0;
    this.cardName.text = Name;
    this.cardTypeName.text = findWord(`cardtypeName_${template?.Type}`);
    this.qualitiIcon.picture = assets.get(CardDataMgr.getCardQualityRes(Quality), 'picture');
    // The card template's own requirement wins, and the spell's is used only where the template
    // has null or undefined. If neither has one, the block is left out.
    const condition = template?.StatReq ?? SpellDataMgr.getSpellData(spellId)?.StatReq;
    if (condition) this.addBlock(words_ch.conditon)?.setCardView(condition);
    this.addText(words_ch.effect, SpellDataMgr.getSpellPromptData(spellId)?.Desc);
    this.addText(words_ch.story, Story);
  }
  private addText(title: string, text: string | undefined) {
    const block = this.addBlock(title);
    // Without a block there is nowhere to put the text, so this part is skipped and the next one
    // is still added.
    if (!block) return;
    block.setTitleStyleBg();
    block.setLineHeight(42, { x: 40, y: 12 });
    // Narrower than the block of 480, which leaves 420 for a line of text.
    block.contentLabel.maxWidth = TEXT_WIDTH - 60;
    block.content = text;
  }
  private addBlock(title: string): AttriLabel | undefined {
    const block = ViewUtil.createAttributeLabel()?.component(AttriLabel);
    if (!block) return undefined;
    this.attriContainer.addChild(block.node);
    block.attriWidth = TEXT_WIDTH;
    block.title = title;
    return block;
  }

  private updateOwned() {
    const isOwned = UserDataMgr.buildCardData.hasCard(this.cardId);
    // The mark and the offer go together: both appear for a missing card and vanish once it
    // arrives.
    this.notownNode.active = this.composeComp.node.active = !isOwned;
    if (!isOwned) this.composeComp.showBuildcardCompose(this.cardId);
    // A card that has just come may have an end, which is shown at once instead of at the next
    // tick.
    this.updateCountdown();
  }
  private updateCountdown() {
    // A missing card and one without an end both count as 0, which lies before the server's time,
    // so no countdown shows.
    const { expire_time = 0 } = UserDataMgr.buildCardData.getCard(this.cardId) ?? {};
    const left = expire_time - GameCore.serverTimeStamp;
    // Both times are in seconds. With 90 left the countdown reads one minute and thirty seconds;
    // at exactly 0 it is hidden.
    this.countdownNode.active = left > 0;
    if (left > 0)
      this.countdownLabel.text = StringUtils.Format(words_ch.book_expireTime, DateUtils.timeRemainDesc(left));
  }
}
