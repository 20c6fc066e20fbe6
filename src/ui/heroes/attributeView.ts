import { assets, Component, type Label, type Node, type RichText, Sprite } from '#engine';
import type { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { statIconOf } from './heroMarks.ts';

const PLAIN = { color: 0xffffff, bar: 'popup/illustratedbook/mainwin/bg_jingdutiao_02' };
const MAIN = { color: 0x31f797, bar: 'popup/illustratedbook/mainwin/bg_jingdutiao_03' };

/** The look of one attribute's row in the hero's panel: green for his main attribute. */
export class AttributeView extends Component {
  /** The bar's fill. */
  progress!: Node;
  attributeValue!: RichText;
  icon!: Sprite;
  attributeLabel!: Label;

  /** A design may have a main attribute of its own, beside that of its hero. */
  initView(hero: HeroCardConf | undefined, stat: gameconf.HeroStatType, extraMainStat = -1) {
    const isMain = stat === extraMainStat || (!!hero && HeroDataMgr.isMainAttri(stat, hero));
    const { color, bar } = isMain ? MAIN : PLAIN;
    this.icon.picture = statIconOf(stat, isMain);
    this.attributeLabel.color = this.attributeValue.color = color;
    this.progress.component(Sprite)!.picture = assets.get(bar, 'picture');
  }
}
