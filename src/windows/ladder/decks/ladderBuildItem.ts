/*
 * Shows one place for a ladder deck as locked, empty or filled, and opens the windows for choosing
 * a deck or editing its cards. init stores the deck, its record and the lock, and the click
 * handlers work from these, so it has to run before a click can lead to the ladder windows. A
 * filled place also shows the hero and a row of cards, each of which opens its details.
 */
import { Component, type Label, type Node } from '#engine';
import type { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { layCards } from '#src/ui/cards/cardRow.ts';
import { showCardInfo } from '#src/ui/cards/showCardInfo.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const CARD_HEIGHT = 90;

/** One place for a ladder deck, which leads to the two windows that change it. */
export class LadderBuildItem extends Component {
  lockNode!: Node;
  lockLabel!: Label;
  addNode!: Node;
  deckNode!: Node;
  heroName!: Label;
  heroImg!: RuntimeImg;
  cards!: Node;

  private deck: gamedef.LadderDeck | undefined;
  private record: gamedef.LadderData | undefined;
  private isLocked = false;

  /** `rank` opens a locked place. */
  init(deck: gamedef.LadderDeck | undefined, record: gamedef.LadderData, isLocked = false, rank = 0) {
    Object.assign(this, { deck, record, isLocked });
    for (const text of this.node.componentsBelow(LabelSizeChangeComponent)) text.setFont();
    this.lockNode.active = isLocked;
    // Just one of the three nodes is shown: the lock wins over a deck, and the button for adding
    // appears only when there is neither.
    this.deckNode.active = !!deck && !isLocked;
    this.addNode.active = !deck && !isLocked;
    if (isLocked) {
      const opening = ModeDataMgr.getLadderScoreByRank(rank);
      // If the rank has no entry in the config, the label gets undefined instead of a text.
      this.lockLabel.text = opening && StringUtils.Format(words_ch.ladder_deck_lock_label, opening.Name);
    } else if (deck) this.showDeck(deck);
  }

  onClickSlot() {
    // A click on the place itself counts only while it is empty and open; a filled one is changed
    // through its own buttons.
    if (!this.deck && !this.isLocked) this.openChoice();
  }
  onClickReplace() {
    this.openChoice();
  }
  onClickEdit() {
    WinMgr.showWin(WinMgr.EditBuildWin, WinMgr.Hide, undefined, this.record, this.deck);
  }
  onClickHero() {
    if (this.deck) WinMgr.showWin(WinMgr.HEROINFO, WinMgr.None, this.deck.hero_id);
  }

  private openChoice() {
    if (!this.record) return;
    const { ladder_type, season_id } = this.record;
    // The deck decides what the window does: with one it replaces that deck, and with undefined,
    // from an empty place, it adds a new one.
    WinMgr.showWin(WinMgr.EditLadderDeckWin, WinMgr.Hide, ladder_type, season_id, this.deck);
  }

  private showDeck({ hero_id, cards }: gamedef.LadderDeck) {
    this.heroName.text = HeroDataMgr.getHeroCard(hero_id)?.Name;
    this.heroImg.loadHeroHead(hero_id);
    for (const card of layCards(this.cards, cards, CARD_HEIGHT)) {
      // The handler keeps the whole list of cards, which is handed to the details along with the
      // touched one.
      card.node.on('touchEnd', () => this.showCard(card, cards), this);
    }
  }

  private showCard({ templateId, isDynamic, node }: BuildCardComp, cards: readonly number[]) {
    // A card without a template has no details to show, so the touch passes without a sound.
    if (!templateId) return;
    AudioMgr.inst.playClick();
    showCardInfo({ tmplId: templateId, isDynamic }, node, cards, false);
  }
}
