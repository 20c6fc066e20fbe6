/*
 * Shares out the points of a hero between five numbers and picks his main attribute. A selector
 * only asks for a number; onWanted cuts the wish to what the points allow, writes the result back
 * into the selector and recounts. The selectors thus hold the accepted numbers, and the remaining
 * points, the buttons and the stored design are derived from them. Setting heroId loads the other
 * way, from the design into the controls, and ends in the same recount, so opening the tab also
 * writes to the design.
 */
import { Component, type Label, type Node, type RichText } from '#engine';
import { gameconf } from '#proto';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { affordable, type DesignNumbers, hasNeededNumbers, pointsLeft } from '#src/data/workshop/designPoints.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { AttriNumSelector } from './attriNumSelector.ts';

const { HSTStrength, HSTIntellect, HSTSpeed } = gameconf.HeroStatType;
const MAIN_ATTRIBUTES = [
  { value: HSTStrength, label: words_ch.herocard_mainstat_1 },
  { value: HSTIntellect, label: words_ch.herocard_mainstat_2 },
  { value: HSTSpeed, label: words_ch.herocard_mainstat_3 },
];

/** The first tab of the design window: shares the points out. Every change is in the local design at once. */
export class HeroDesignAttriCtrl extends Component {
  /** The prices. */
  promptLabel!: RichText;
  pointLabel!: Label;
  mainAttriBox!: ComboBox;
  btnNext!: CommonBtn;
  /** The tab of the first spell, with the line before it. */
  spell1Node!: Node;
  line1Node!: Node;
  atkSelector!: AttriNumSelector;
  hpSelector!: AttriNumSelector;
  strengthSelector!: AttriNumSelector;
  intellectSelector!: AttriNumSelector;
  speedSelector!: AttriNumSelector;
  heroItem!: HeroItemComp;

  private _heroId = 0;
  private _pointRemain = 0;

  get pointRemain(): number {
    return this._pointRemain;
  }
  set heroId(heroId: number) {
    // The id and the selectors must be set before the box is, because its announcement runs save.
    // With old values still in place, save would write one hero's numbers into another's design.
    this._heroId = heroId;
    const design = WorkShopDataMgr.instance.getDesignHeroData(heroId).hero_base_data;
    for (const [name, selector] of this.selectors) selector.updateView(design[name]);
    this.heroItem.heroId = heroId;
    // Announces the design's own attribute, as everything else stands already.
    this.mainAttriBox.init(words_ch.herodesign_mainstat, MAIN_ATTRIBUTES, design.main_stats);
    this.recount();
  }

  override onLoad() {
    // The table must be loaded by now; nothing here handles its absence.
    const { StrengthPointRequest, AttriMaxPoint, AtkPointRequest, HpPointRequest } = WorkShopConfMgr.heroDesignData!;
    const prices = [StrengthPointRequest, AttriMaxPoint, AtkPointRequest, HpPointRequest];
    this.promptLabel.text = StringUtils.Format(words_ch.herodesign_point_prompt, prices);
    this.mainAttriBox.node.on('selectedChanged', this.save, this);
    for (const [name, selector] of this.selectors)
      selector.node.on('changed', (wanted: number) => this.onWanted(name, wanted), this);
  }

  private get selectors(): [keyof DesignNumbers, AttriNumSelector][] {
    // The names do double duty: they are fields of the design, and onWanted puts "Selector" behind
    // them to find the member. A new number needs both to agree.
    return [
      ['atk', this.atkSelector],
      ['hp', this.hpSelector],
      ['strength', this.strengthSelector],
      ['intellect', this.intellectSelector],
      ['speed', this.speedSelector],
    ];
  }
  private get numbers(): DesignNumbers {
    // Reads the accepted numbers, not the text in the boxes, so something half typed doesn't
    // count.
    return Object.fromEntries(this.selectors.map(([name, { lastnum }]) => [name, lastnum])) as DesignNumbers;
  }

  private onWanted(name: keyof DesignNumbers, wanted: number) {
    // May give less than was wanted: with points for an attack of 10, a wish for 12 comes back as
    // 10.
    const accepted = affordable(name, wanted, this.numbers, WorkShopConfMgr.heroDesignData!);
    this[`${name}Selector`].updateView(accepted);
    this.recount();
  }

  private recount() {
    const { numbers, btnNext, selectors } = this;
    const conf = WorkShopConfMgr.heroDesignData!;
    this._pointRemain = pointsLeft(numbers, conf);
    this.pointLabel.text = StringUtils.Format(words_ch.herodesign_pointlabel, this._pointRemain);
    // Tries one more of each. If 10 is the limit, asking for 11 gives 10, which isn't above the
    // present number, and the plus button goes off.
    for (const [name, { addBtn, lastnum }] of selectors)
      addBtn.interactable = affordable(name, lastnum + 1, numbers, conf) > lastnum;
    btnNext.interactable = hasNeededNumbers(numbers);
    // The tab of the first spell appears once the numbers suffice; this method doesn't hide it
    // again if they later fall short.
    if (btnNext.interactable) this.spell1Node.active = this.line1Node.active = true;
    this.save();
  }

  private save() {
    const { numbers, heroItem } = this;
    const main_stats = this.mainAttriBox.selectedValue;
    // Changes the stored design in place and leaves its other fields alone. The card is redrawn
    // from the same values.
    Object.assign(WorkShopDataMgr.instance.getDesignHeroData(this._heroId).hero_base_data, numbers, { main_stats });
    heroItem.updateAttributeView(main_stats);
    heroItem.initHpAndAtk(numbers.hp, numbers.atk);
    heroItem.initAttribute(numbers.strength, numbers.intellect, numbers.speed);
  }
}
