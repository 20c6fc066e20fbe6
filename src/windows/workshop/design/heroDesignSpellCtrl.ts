/*
 * Edits one spell of a hero's design directly in the object that the store hands out. The window
 * sets `heroId` and then `spellIndex`, which loads the spell into the controls. From then on
 * changes arrive as events: type, added part, deleted part or new parameter. Each handler alters
 * the spell through `spellParts` or directly, then redraws by `refresh` or, where the slots stay
 * as they are, by `onChanged`, which also judges anew whether the design can be handed in.
 */
import { Component, type EditBox, type Label, type Node, type ScrollView } from '#engine';
import { ProtoBufId } from '#proto';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { type LocalSpell, needsNoEvent, spellIsComplete } from '#src/data/workshop/localDesign.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { WorkShopECAType, WorkShopSpellType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { EcaItemComp } from './ecaItemComp.ts';
import { lackText } from './lackText.ts';
import { addPart, removePart, type SpellPart } from './spellParts.ts';

/**
 * The button for a further spell shows as long as the design holds fewer than this.
 */
const MOST_SPELLS = 2;

/** The tab of a spell, which is written as a sentence of up to four parts. Every change is in the local design at once. */
export class HeroDesignSpellCtrl extends Component {
  spellTitle!: Label;
  nameBox!: EditBox;
  introBox!: EditBox;
  spellTypeBox!: ComboBox;
  /** Holds the parts and, below them, the whole text when the player has asked for it. */
  sentence!: ScrollView;
  descNode!: Node;
  descLabel!: Label;
  addSpellNode!: Node;
  finishBtn!: CommonBtn;
  /** Why that is grey. */
  lackLabel!: Label;
  previewBtn!: CommonBtn;
  /** Above the parts. */
  eventLabel!: Node;
  conditionLabel!: Node;
  actionLabel!: Node;
  eventItem!: EcaItemComp;
  conditionItem!: EcaItemComp;
  action1Item!: EcaItemComp;
  /** The follow-up of the action. */
  action2Item!: EcaItemComp;

  /**
   * Must be set before `spellIndex`, whose setter looks the spell up under this hero.
   */
  heroId = 0;

  private _index = 0;
  /**
   * Undefined until `spellIndex` is first set; the handlers check for that, as events may come
   * earlier.
   */
  private _spell: LocalSpell | undefined;
  private _lastSaveTime = 0;
  /** Seconds between two attempts to finish. */
  private readonly _distance = 5;
  /** The design has gone out from here; another window's answer doesn't concern this one. */
  isSubmitted = false;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPWORKSHOPSAVEHERODESIGNDATA);

  get spellIndex(): number {
    return this._index;
  }
  set spellIndex(index: number) {
    const store = WorkShopDataMgr.instance;
    const spell = store.getDesignHeroSpell(this.heroId, index);
    this._index = index;
    // Has to stand before the type box is filled below. That announces a type, and `onType` writes
    // it into `_spell`, which would otherwise still be the spell shown before.
    this._spell = spell;
    this.spellTitle.text = findWord(`herodesign_spelllabel_${index}`);
    this.nameBox.text = spell.name;
    this.introBox.text = spell.intro;
    const types = WorkShopConfMgr.heroDesignData?.HeroSpellTypes ?? [];
    const entries = types.map((value) => ({ value, label: findWord(`herodesign_spelltype_${value}`) ?? '' }));
    // Announces the spell's own type.
    this.spellTypeBox.init(words_ch.herodesign_spelltype, entries, spell.client_spell_type);
    this.addSpellNode.active = store.getDesignHeroData(this.heroId).spells.length < MOST_SPELLS;
    // With a second spell there is a line more to say, and a button less beside it.
    this.lackLabel.node.width = this.addSpellNode.active ? 560 : 812;
    this.refresh();
    // Back to the top, where the sentence begins; `clickPreview` goes to 0, the lower end, where
    // the whole text stands.
    this.sentence.scrollTo(0, 1);
  }

  /**
   * The configuration must be loaded by now, for the lengths are taken from it without a check.
   * The two events of `GameCore` come from other windows and apply to whichever spell is shown at
   * that time.
   */
  override onLoad() {
    const { HeroSpellNameMaxLength, HeroSpellIntroMaxLength } = WorkShopConfMgr.heroDesignData!;
    this.nameBox.maxLength = HeroSpellNameMaxLength;
    this.introBox.maxLength = HeroSpellIntroMaxLength;
    GameCore.on(GameCore.ADD_ECA, this.onAdd, this);
    GameCore.on(GameCore.UPDATE_ECA_PARAM, this.onParameter, this);
    this.spellTypeBox.node.on('selectedChanged', this.onType, this);
    for (const slot of this.slots) slot.node.on('deleteItem', this.onDelete, this);
  }

  onName() {
    if (this._spell) this._spell.name = this.nameBox.text;
    this.onChanged();
  }
  /**
   * Needs no `onChanged`: the introduction is neither part of the previewed text nor among the
   * things that `lackText` can name.
   */
  onIntro() {
    if (this._spell) this._spell.intro = this.introBox.text;
  }

  clickPreview() {
    const { _spell } = this;
    if (!_spell?.name) return GameCore.addActionInfo(words_ch.herodesign_preview_prompt1);
    // `spellIsComplete` looks at the parts and not at the name, hence the separate check before
    // it.
    if (!spellIsComplete(_spell)) return GameCore.addActionInfo(words_ch.herodesign_preview_prompt2);
    const desc = WorkShopDataMgr.instance.getSpellEcaDesc(_spell);
    this.descLabel.text = StringUtils.Format(words_ch.herodesign_preview_spell, _spell.name, desc);
    this.descNode.active = true;
    this.sentence.scrollTo(0, 0, 0.2);
  }
  clickFinish() {
    const now = GameCore.serverTimeStamp;
    // With the last attempt at 100, a tap at 103 gives 5 - 3 = 2 and is told to wait 2 seconds; at
    // 105 nothing is left and it goes through. The initial 0 lies so far back that the first tap
    // never waits.
    const wait = this._distance - (now - this._lastSaveTime);
    if (wait > 0) return GameCore.addActionInfo(StringUtils.Format(words_ch.herodesign_save_prompt, wait));
    // If nothing is sent, time and flag stay untouched, so the next tap needn't wait. The flag
    // makes `HeroDesignWin` close on a successful answer, and an error clears it there.
    if (!this.request.send(() => WorkShopDataMgr.instance.saveDesignHeroData(this.heroId, true))) return;
    this._lastSaveTime = now;
    this.isSubmitted = true;
    // Who taps twice isn't told to wait.
    this.finishBtn.rest();
  }

  private get slots(): EcaItemComp[] {
    return [this.eventItem, this.conditionItem, this.action1Item, this.action2Item];
  }

  private onType(type: WorkShopSpellType) {
    if (!this._spell) return;
    this._spell.client_spell_type = type;
    // A type that needs no event hides that slot. The event is taken out too, since it would
    // otherwise stay in the spell unseen; changing the type back doesn't restore it.
    if (needsNoEvent(type)) removePart(this._spell, this._spell.ecaData.event);
    this.refresh();
  }
  private onAdd(optionId: number, type: WorkShopECAType, parentId: number) {
    const row = WorkShopConfMgr.getEcaData(type, optionId);
    if (!row || !this._spell) return;
    // A parent other than 0 marks the part as the follow-up of an action. For events and
    // conditions `addPart` doesn't look at this.
    addPart(this._spell, row, parentId !== 0);
    this.refresh();
  }
  private onDelete({ data }: EcaItemComp) {
    if (this._spell) removePart(this._spell, data);
    this.refresh();
  }
  private onParameter(part: SpellPart | undefined) {
    // The slot is found by identity, so the event must carry the very object that the slot shows,
    // not a copy. Just that one is redrawn.
    this.slots.find(({ data }) => data === part)?.draw();
    this.onChanged();
  }

  /**
   * Hands the parts to their slots. Condition and first action stay visible when empty, whereas
   * the second action appears just when there is a follow-up.
   */
  private refresh() {
    if (!this._spell) return;
    const { client_spell_type, ecaData } = this._spell;
    this.eventItem.node.active = this.eventLabel.active = !needsNoEvent(client_spell_type);
    this.eventItem.data = ecaData.event;
    this.conditionItem.data = ecaData.condition;
    this.action1Item.data = ecaData.action;
    this.action2Item.data = ecaData.child_action;
    this.action2Item.node.active = !!ecaData.child_action;
    this.onChanged();
  }
  /** What was previewed is no longer true. */
  private onChanged() {
    this.descNode.active = false;
    // This judges the whole design and not just the spell shown, so a gap in another tab keeps the
    // button grey too; the text beside it names the tab.
    this.finishBtn.interactable = WorkShopDataMgr.instance.getHeroDesignCanSubmit(this.heroId);
    this.lackLabel.text = lackText(WorkShopDataMgr.instance.getDesignHeroData(this.heroId));
  }
}
