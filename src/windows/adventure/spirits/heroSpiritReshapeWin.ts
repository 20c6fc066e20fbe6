/*
 * Lets the player browse the kinds that a given kind can turn into, with picture, skills and
 * story; it sends no request. show stores the kind and start builds the tabs and the list. A
 * change of box lists the candidates again and selects the first, and a touch on a card selects
 * that one. Each selection and each change of tab ends in showSelected, which draws from the
 * choice and the open tab.
 */
import type { InputEvent, Label, Node, Sprite } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { HeroSpiritSkillsItem } from '#src/ui/spirits/heroSpiritSkillsItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { maxLevelOf, rarityOf } from './spiritRules.ts';

const [SKILLS, LEGEND] = [0, 1];

/** Which spirits another one can become by reshaping. */
export class HeroSpiritReshapeWin extends BaseWindow {
  allBox!: CheckBox;
  notOwnBox!: CheckBox;
  /** The candidates. */
  ctrl!: ListViewCtrl;
  tabGroup!: TabGroup;
  heroImg!: RuntimeImg;
  nickName!: Label;
  level!: Label;
  quality!: Sprite;
  skillCtrl!: ListViewCtrl;
  /** Holds the story. */
  legend!: Node;
  lbStory!: Label;
  rule!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private templateId = 0;
  private readonly choice = new Choice<HeroSpiritItem>();
  private wasRuleShown = false;

  override show(templateId: number) {
    this.templateId = templateId;
    AudioMgr.inst.playUIOpen();
  }
  override start() {
    this.node.on('touchEnd', this.onTouch, this, true);
    this.tabGroup.node.on('onTabChanged', this.showSelected, this);
    // If this already raises a tab change, showSelected runs with no candidate and draws an empty
    // panel, which listCandidates then fills.
    this.tabGroup.init(
      [
        { label: words_ch.herospiritshape1, value: SKILLS },
        { label: words_ch.herospiritshape2, value: LEGEND },
      ],
      0,
      false,
    );
    this.listCandidates();
  }

  clickCheckbox({ currentTarget }: InputEvent) {
    const box = currentTarget?.component(CheckBox);
    // A touch on the ticked box does nothing, so the two boxes can't both end up empty by touch.
    if (!box || box.selected) return;
    this.allBox.selected = box === this.allBox;
    this.notOwnBox.selected = box === this.notOwnBox;
    this.listCandidates();
  }

  /** Comes before the button that was touched. */
  private onTouch() {
    // Has to be read before the next line hides the rules. If they were open, clickRule finds true
    // and leaves them closed; if not, it finds false and opens them.
    this.wasRuleShown = this.rule.active;
    this.rule.active = false;
  }
  /** The button that has opened the rules closes them too. */
  clickRule() {
    this.rule.active = !this.wasRuleShown;
  }

  private listCandidates() {
    const { spiritData } = UserDataMgr;
    // The candidates depend on the rarity alone. Without data for it the list is empty.
    const all = HeroSpiritDataMgr.getRareData(rarityOf(this.templateId))?.ReshapeSpiritId ?? [];
    // With a pool of 1, 2 and 3, kind 1 given, and 1 and 2 owned, the first filter leaves 2 and 3,
    // the second only 3.
    const isMeant = this.allBox.selected
      ? (id: number) => id !== this.templateId
      : (id: number) => !spiritData.getSpiritNumById(id);
    // Drops the marked card before the list removes it.
    this.choice.switchTo(undefined);
    this.ctrl.removeAllItems();
    for (const id of all.filter(isMeant)) this.addCandidate(id);
    this.ctrl.resizeContent();
    // With no candidates this passes undefined, which clears the panel.
    this.select(this.ctrl.items[0]?.component(HeroSpiritItem));
  }
  private addCandidate(templateId: number) {
    const card = ViewUtil.createHeroSpiritItem()?.component(HeroSpiritItem);
    if (!card) return;
    // The card stands for a kind, not for a spirit of the player.
    card.spiritId = 0;
    card.heroId = templateId;
    if (!UserDataMgr.spiritData.getSpiritNumById(templateId)) card.isOwn = false;
    card.node.name = `spirit_${templateId}`;
    card.node.on('touchEnd', () => this.onTouchCard(card), this);
    this.ctrl.addItem(card.node, HeroSpiritItem);
  }
  private onTouchCard(card: HeroSpiritItem) {
    AudioMgr.inst.playClick();
    this.select(card);
  }
  private select(card: HeroSpiritItem | undefined) {
    // Comes first, because showSelected reads the selected card from the choice.
    this.choice.switchTo(card);
    this.showSelected();
  }

  private showSelected() {
    const id = this.choice.view?.heroId ?? 0;
    const kind = HeroSpiritDataMgr.getHeroSpiritData(id);
    const isSkills = this.tabGroup.selectedValue === SKILLS;
    // Both tabs are filled each time, and only their visibility follows the selected one.
    this.skillCtrl.node.active = isSkills;
    this.legend.active = !isSkills;
    this.nickName.text = kind?.Name;
    // The level is the highest of the kind, so a limit of 60 reads "Lv.60"; the skills below are
    // taken at that level too.
    this.level.text = kind && `Lv.${maxLevelOf(id)}`;
    showPicture(this.quality, kind && `base/quality/rare_${kind.Rare}`);
    this.lbStory.text = kind?.Story;
    // Without a kind the picture is unloaded, or that of the former candidate would stay.
    if (kind) this.heroImg.loadByHeroSpiritFullSkin(id);
    else this.heroImg.unLoad();
    this.skillCtrl.removeAllItems();
    for (const stepId of HeroSpiritDataMgr.getSpiritSpells(id, maxLevelOf(id), 0)) {
      const row = ViewUtil.createHeroSpiritSkillItem()?.component(HeroSpiritSkillsItem);
      if (!row) continue;
      row.spellConfigId = stepId;
      this.skillCtrl.addItem(row.node, HeroSpiritSkillsItem, true);
    }
    this.skillCtrl.resizeContent();
  }
}
