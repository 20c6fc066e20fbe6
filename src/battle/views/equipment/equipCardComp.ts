/*
 * Draws one equipment slot, either with the card that is worn or as an empty place labelled by its
 * type. Assigning `card` moves the listeners over and redraws everything. Later changes take
 * shorter ways: the card's own events refresh just the marks, while news of its spell, or of the
 * lock, refreshes the badges.
 */
import type { Node, Sprite } from '#engine';
import type { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { findWord } from '#src/shell/words.ts';
import { CardTips } from '#src/ui/tips/cardTips.ts';
import type { Card } from '../../model/card.ts';
import { EquipView, equipPicture, LONGEST_COOL_DOWN } from './equipView.ts';

const WORN_COLOR = 0xffffff;
const EMPTY_COLOR = 0x7189b0;

/** One of the player's three slots for equipment. */
export class EquipCardComp extends EquipView {
  qualityIcon!: Sprite;
  activateNode!: Node;
  selectedNode!: Node;
  /** Stands in the cool-down's badge in place of a number. */
  lockIcon!: Node;

  /** Which cards it holds. */
  type: gameconf.CardType = 0;

  private isLocked = false;

  override onLoad() {
    this.redraw();
  }

  get card(): Card | undefined {
    return this._card;
  }
  set card(card: Card | undefined) {
    // bind takes this slot's listeners off the former card, so it has to come before the two
    // subscriptions; after them, assigning the same card again would remove what was just added.
    this.bind(card);
    card?.on('selectedChanged', this.updateMarks, this);
    card?.on('activatedChanged', this.updateMarks, this);
    this.redraw();
  }
  get activated(): boolean {
    return !!this._card?.activated;
  }
  get selected(): boolean {
    return !!this._card?.selected;
  }
  /**
   * The lock belongs to the slot and not to the card, so it outlasts a change of card and shows on
   * an empty slot too.
   */
  set Lock(isLocked: boolean) {
    this.isLocked = isLocked;
    this.updateBadges();
  }

  private redraw() {
    const { card, type } = this;
    const quality = card && CardDataMgr.GetBuildCardByTmplId(card.tmplId)?.Quality;
    this.label.text = card ? card.name : findWord(`equipCardType_${type}`);
    this.label.color = card ? WORN_COLOR : EMPTY_COLOR;
    this.equipIcon.picture = equipPicture(card ? card.spellId : `equiptype_${type}`);
    this.equipIcon.tint = card ? WORN_COLOR : EMPTY_COLOR;
    this.qualityIcon.picture = quality ? equipPicture(`quality_${quality}`) : undefined;
    this.backdrop.picture = equipPicture(card ? 'equiped_bg' : 'empty_bg');
    this.toolTip = card && CardTips;
    this.updateMarks();
    this.updateBadges();
  }
  private updateMarks() {
    this.activateNode.active = this.activated;
    // A card that is selected but no longer activated shows no selection.
    this.selectedNode.active = this.activated && this.selected;
  }
  protected updateBadges() {
    // Infinity lies above the longest cool-down, so a locked slot takes the same path as a lasting
    // one: a cd of 9 shows the number 9, while 10 or a lock shows the badge with the lock icon and
    // no number.
    const turns = this.isLocked ? Number.POSITIVE_INFINITY : (this._card?.spell?.cd ?? 0);
    this.showCoolDown(turns);
    this.lockIcon.active = turns > LONGEST_COOL_DOWN;
    this.showRemaining();
  }
}
