import { type Label, type Node, type RichText, type Sprite, type Tween, tween, Widget } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '../controls/tabGroup.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';
import { TabView } from '../tabView.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import type { AttributeView } from './attributeView.ts';
import { showPicture, showRareGlow } from './heroMarks.ts';
import { defaultNumbersOf, maxStatsOf, type Stats } from './heroNumbers.ts';
import type { HeroRefineView } from './heroRefineView.ts';
import { addSpellBlock } from './spellBlock.ts';

const { HSTIntellect, HSTSpeed, HSTStrength } = gameconf.HeroStatType;

const ADVENTURE_FUNCTION = 15;
const SPELL_LOOK = { width: 438, lineHeight: 36 };
const FILL_SECONDS = 0.1;
/** By which what lies above and below the tabs moves together when there are none. */
const CLOSING = 28;
const NO_STATS: Stats = { strength: 0, intellect: 0, speed: 0 };

/** What a hero is: his numbers and spells. It shows him as the tables or the player have him, or a design based on him. */
export class heroAttributeComp extends TabView {
  tabGruop!: TabGroup;
  /** The force as a sign, and as a watermark. */
  force!: Sprite;
  force2!: Sprite;
  rareIcon!: Node;
  heroName!: Label;
  /** Holds the two numbers above the tabs. */
  numbersNode!: Node;
  atkLabel!: Label;
  hpLabel!: Label;
  notOwnNode!: Node;
  /** Holds the three rows, and the spells. */
  attriInfoNode!: Node;
  attributeViewSte!: AttributeView;
  attributeViewInt!: AttributeView;
  attributeViewSpeed!: AttributeView;
  strengthInfoLabel!: RichText;
  intellectInfoLabel!: RichText;
  speedInfoLabel!: RichText;
  strengthProgress!: Node;
  intellectProgress!: Node;
  speedProgress!: Node;
  /** Of a full bar. */
  progressWidth = 1;
  /** Tells the spell of the main attribute. */
  attriSpellLabel!: RichText;
  spellContainer!: Node;
  nameLayout!: Node;
  rightNode!: Node;
  /** Takes the place of all that in the adventure's tab of an owned hero. */
  refineView!: HeroRefineView;
  showOwnStatu = true;
  /** Set before `heroId`; 0 shows the hero himself. */
  designId = 0;

  readonly pvp = 1;
  readonly pve = 2;

  private _heroId = 0;
  private readonly fills = new Map<Node, Tween<Node>>();

  set heroId(id: number) {
    this._heroId = id;
    this.updateView(id);
    this.tabGruop.node.on('onTabChanged', this.onTabChanged, this);
    const tabs = [{ label: words_ch.heroAttriTab as string, value: this.pvp as number }];
    if (!this.designId && UserDataMgr.instance.checkIsFunctionOpen(ADVENTURE_FUNCTION))
      tabs.push({ label: words_ch.heroAttriTab2, value: this.pve });
    this.tabGruop.init(tabs);
  }

  open(heroId: number) {
    this.heroId = heroId;
  }
  /** The list that holds the design may come after the panel. */
  refresh() {
    if (this.designId) this.updateView(this._heroId);
    this.updateAttriviewByMode();
  }

  override onLoad() {
    GameCore.onDataRestored(this.onReconnected, this);
  }

  /** In place of `heroId`: without tabs, and beside the picture of the hero who is being chosen. */
  showCreateRoleAttirbuteComp(heroId: number) {
    this._heroId = heroId;
    this.showOwnStatu = false;
    this.updateView(heroId);
    this.updateAttriviewByMode();
    this.nameLayout.setPosition(-ViewUtil.convertionNotchScreen(800, 600), 320);
    const widget = this.rightNode.component(Widget)!;
    widget.right = 744;
    widget.alignNow();
    this.rightNode.y = 100;
    this.attriInfoNode.y = CLOSING;
    this.numbersNode.y = -CLOSING;
  }

  onTabChanged(mode: number) {
    this.updateAttriviewByMode(mode);
  }

  /** Fills in all that is the same in both modes. */
  updateView(heroId: number) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    const { design } = this;
    if (!hero || (this.designId && !design)) return;
    const numbers = design?.hero_base_data ?? defaultNumbersOf(heroId);
    this.heroName.text = hero.Name;
    this.atkLabel.text = StringUtils.Format(words_ch.herodetail_atk, numbers.atk);
    this.hpLabel.text = StringUtils.Format(words_ch.herodetail_hp, numbers.hp);
    showPicture(this.force, hero.Force ? `base/baseui/force_${hero.Force}` : undefined);
    showPicture(this.force2, hero.Force ? `popup/illustratedbook/mainwin/force_${hero.Force}` : undefined);
    showRareGlow(this.rareIcon, !design && HeroDataMgr.isSuperRare(hero));

    const mainSpell = design ? SpellDataMgr.getMainStatSpellId(this.extraMainStat) : hero.MainStatSpellId;
    this.attriSpellLabel.text = SpellDataMgr.getSpellPromptData(mainSpell ?? 0)?.Desc ?? '';
    this.spellContainer.destroyChildren();
    for (const id of design?.spell_ids ?? hero.SpellIds ?? [])
      addSpellBlock(this.spellContainer, SPELL_LOOK, id, design && SpellDataMgr.getSpellPromptData(id)?.Name);
    for (const text of this.node.componentsBelow(LabelSizeChangeComponent)) text.setFont();
  }

  /** Fills in the three rows; without a mode for the selected tab. Refined attributes count in the adventure only. */
  updateAttriviewByMode(mode = 0) {
    const heroId = this._heroId;
    const isAdventure = !this.designId && (mode || this.tabGruop.selectedValue) === this.pve;
    const own = UserDataMgr.heroData.getHeroById(heroId);
    if (!this.designId) this.notOwnNode.active = !own && this.showOwnStatu;
    this.showRefining(isAdventure && !!own);

    const ofHero = (isAdventure && own) || defaultNumbersOf(heroId);
    const stats = this.designId ? (this.design?.hero_base_data ?? NO_STATS) : ofHero;
    const maxima = maxStatsOf(heroId);
    const form = isAdventure ? words_ch.attribute_pveinfo : words_ch.attribute_pvpinfo;
    const rows = [
      ['strength', HSTStrength, this.attributeViewSte, this.strengthInfoLabel, this.strengthProgress],
      ['intellect', HSTIntellect, this.attributeViewInt, this.intellectInfoLabel, this.intellectProgress],
      ['speed', HSTSpeed, this.attributeViewSpeed, this.speedInfoLabel, this.speedProgress],
    ] as const;
    for (const [name, stat, view, label, bar] of rows) {
      label.text = StringUtils.Format(form, stats[name], maxima[name]);
      this.tweenAni(bar, maxima[name] && stats[name] / maxima[name]);
      view.initView(HeroDataMgr.getHeroCard(heroId), stat, this.extraMainStat);
    }
  }

  /** A design may lie above its hero's maximum: the bar is then full. */
  tweenAni(bar: Node, ratio: number) {
    this.fills.get(bar)?.stop();
    bar.width = 0;
    const width = this.progressWidth * Math.min(ratio, 1);
    this.fills.set(bar, tween(bar).to(FILL_SECONDS, { width }).start());
  }

  private get design(): gamedef.WorkshopHeroInfo | undefined {
    return this.designId ? WorkShopDataMgr.instance.getWorkshopHeroInfo(this.designId) : undefined;
  }
  private get extraMainStat(): number {
    return this.design?.hero_base_data?.main_stats ?? -1;
  }

  private showRefining(isShown: boolean) {
    this.attriInfoNode.active = !isShown;
    if (isShown) this.refineView.heroId = this._heroId;
    this.refineView.node.active = isShown;
  }

  private onReconnected() {
    if (this._heroId) this.updateAttriviewByMode();
  }
}
