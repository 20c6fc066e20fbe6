import { assets, Component, Label, type Node, type Point, type RichText, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { findWord } from '#src/shell/words.ts';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';
import { ViewUtil } from '../view/viewUtil.ts';

const REQUIREMENTS_HEIGHT = 50;

/** A text below its title, anchored at its upper left corner. It is as high as its `content`, which is set last. */
export class AttriLabel extends Component {
  /** Behind the title. */
  bg!: Node;
  titleLabel!: Label;
  contentLabel!: RichText;

  set attriWidth(width: number) {
    this.node.width = this.bg.width = this.contentLabel.node.width = this.contentLabel.maxWidth = width;
  }
  /** An empty one changes nothing. */
  set title(text: string | undefined) {
    if (!text) return;
    this.titleLabel.text = text;
    this.titleLabel.node.component(LabelSizeChangeComponent)?.setFont();
  }
  /** Rich text; an empty one changes nothing. */
  set content(text: string | undefined) {
    if (!text) return;
    const { node } = this.contentLabel;
    this.contentLabel.text = text;
    node.component(LabelSizeChangeComponent)?.setFont();
    this.node.height = node.height - node.y;
  }

  /** The title becomes white on a blue plate. */
  setTitleStyleBg() {
    this.titleLabel.color = GameStyles.color_white_pure;
    this.titleLabel.node.x = 30;
    this.bg.component(Sprite)!.picture = assets.get('base/baseui/di_blue', 'picture');
  }
  /** Also moves the content to the right and down. */
  setLineHeight(lineHeight: number, offset: Point) {
    const { node } = this.contentLabel;
    node.setPosition(node.x + offset.x, node.y - offset.y);
    this.contentLabel.lineHeight = lineHeight;
  }

  /** Shows what a build card asks of its hero, in place of a text. */
  setCardView(requirements: readonly { StatType: number; Value: number }[]) {
    this.setTitleStyleBg();
    this.setLineHeight(42, { x: 25, y: 14 });
    const row = ViewUtil.createPrefabNode('prefabs/win/illustratedbook/attriIconItem');
    if (!row) return;
    const labels = row.componentsBelow(Label);
    for (const [i, icon] of row.componentsBelow(Sprite).entries()) {
      const { StatType = 0, Value = 0 } = requirements[i] ?? {};
      icon.node.active = labels[i].node.active = Value !== 0;
      icon.picture = assets.get(`base/card/attri_${StatType}`, 'picture');
      labels[i].text = `${findWord(`attribute_${StatType}`)}${Value}`;
    }
    this.contentLabel.node.addChild(row);
    this.node.height = REQUIREMENTS_HEIGHT - this.contentLabel.node.y;
  }
}
