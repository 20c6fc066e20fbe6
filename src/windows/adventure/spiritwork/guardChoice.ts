/*
 * Lets the player pick a spirit from the list of heads and shows what it would do as a guard. Each
 * pick goes through choose, which marks the head, writes the skills and decides whether confirming
 * is possible. A new list, opening and confirming all reset the choice to 0.
 */
import { Component, type RichText } from '#engine';
import { gameconf } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { SpiritHeads } from './spiritHeads.ts';

const { HeroSpiritSpellTypeTreasury } = gameconf.HeroSpiritSpellType;

/** Chooses who guards the treasury. The node emits "confirmed" (spirit, 0 for none) or "closed". */
export class GuardChoice extends Component {
  heads!: SpiritHeads;
  /** What the chosen one finds there. */
  skills!: RichText;
  confirmBtn!: CommonBtn;

  private chosen = 0;

  override onLoad() {
    this.heads.node.on('listed', () => this.choose(0), this);
    this.heads.node.on('picked', this.choose, this);
    // Comes after the handlers, so that a list filled during init is not missed.
    this.heads.init();
  }

  open() {
    this.node.active = true;
    this.choose(0);
  }
  refresh() {
    // Spirit updates can arrive before the panel has been loaded and its list set up.
    if (this.life.loaded) this.heads.refresh();
  }

  clickConfirm() {
    // Taken out first, since choose(0) clears the field before the event is sent.
    const { chosen } = this;
    this.node.active = false;
    this.choose(0);
    this.node.emit('confirmed', chosen);
  }
  clickClose() {
    this.node.active = false;
    this.node.emit('closed');
  }

  private choose(id: number) {
    this.chosen = id;
    this.heads.choose([id]);
    const { spiritData } = UserDataMgr;
    const skills = spiritData.getSpiritSpells(id, HeroSpiritSpellTypeTreasury);
    const lines = skills.map((skill) => HeroSpiritDataMgr.getSpiritSpellData(skill)?.Desc ?? '');
    // A spirit without a treasury skill can still guard if it has previews.
    const canGuard = lines.length > 0 || !!spiritData.getSpiritPreviewData(id);
    this.skills.text = id && !canGuard ? words_ch.notreasury_spell : lines.join('\n');
    this.confirmBtn.interactable = canGuard;
  }
}
