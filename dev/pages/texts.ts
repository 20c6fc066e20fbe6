/*
 * Stacks text samples in two columns under one parent node. On the left each markup string appears
 * as plain source with its RichText rendering below; on the right stand labels in four kinds of
 * box, then labels of growing size. Both columns keep a running y that falls by the height of what
 * was just placed, so a node's text has to be set before its height is read. Links in the rich
 * text reach the Answer on the same node, and all Answers write into one shared label.
 */
import { Component, Graphics, Label, type LabelBox, Node, RichText } from '#engine';

/**
 * Some samples lack a #, close a tag that was not opened or leave one open. Tidying them would
 * drop those cases from the page.
 */
const MARKUP = [
  "<color=#FFC046>宙斯</color>对<color=FF6B6B>哈迪斯</color>使用了<color='#37dbd9'>【雷霆一击】</color>",
  '<color=#31F797>外层<color=#FFC046>内层</color>外层</color>',
  '<size=30>三十号</size>、<b>粗体</b>、<i>斜体</i>、<u>下划线</u>',
  '<outline color=#a02020 width=2>描边文字</outline>，<outline>默认描边</outline>',
  '每日使用指定神灵获取<size=30><color=e5ca8d>首胜</color></font>, 即可领取<color=31f797>奖励</color>',
  '第一行<br/>第二行\n第三行',
  '<color=#e0bf84 click="tell" param="神灵"><u>点击这里</u></color>，<u click="nothing">此处无效</u>',
  "花色 ♥♦♠♣，解锁<img src='bg_suozi' offset=2,-5 height=40/>",
  '未关闭的标签 <color=#ff4068>到此为止 1 < 2 <3',
];
const BOXES: LabelBox[] = ['fit', 'grow', 'clip', 'wrap'];
const PARAGRAPH = '神灵（传说）降临：“每回合开始时，摸两张牌；若血量低于 50%，再摸一张 Extra Card！”';

class Answer extends Component {
  /**
   * Of the two names that MARKUP gives to click, tell is listed here and nothing is not.
   */
  static override linkTargets = ['tell'];
  said!: Label;
  private times = 0;
  tell(_event: unknown, text: string) {
    this.said.text = `链接“${text}”点击了 ${++this.times} 次`;
  }
}

function add(parent: Node, x: number, y: number, width = 0, height = 0): Node {
  // The anchor is the top left corner, so y is the upper edge and content extends downwards from
  // it.
  const node = Object.assign(new Node(), { anchorX: 0, anchorY: 1, x, y, width, height });
  parent.addChild(node);
  return node;
}

/** Shows where a text's node ends. */
function frame({ x, y, width, height, parent }: Node) {
  const box = add(parent as Node, x, y).addComponent(Graphics);
  box.strokeColor = 0x2c4a80;
  // Drawing starts one height below the origin because y is the upper edge: a node 70 high spans
  // -70 to 0.
  box.rect(0, -height, width, height);
  box.stroke();
}

/** Every form of markup beside its source, and a label in each kind of box. */
export function open(parent: Node) {
  const said = add(parent, -780, -340).addComponent(Label);
  said.text = '还没有点击链接';
  let y = 430;
  for (const markup of MARKUP) {
    // Line breaks are written out as \n, which keeps the source of the sixth sample on one line.
    Object.assign(add(parent, -780, y).addComponent(Label), {
      size: 16,
      color: 0x8899c5,
      text: markup.replaceAll('\n', '\\n'),
    });
    const node = add(parent, -780, y - 24);
    node.addComponent(Answer).said = said;
    Object.assign(node.addComponent(RichText), { lineHeight: 32, pictures: 'lobby/ui', text: markup });
    frame(node);
    // A rendering 32 high moves the next row from 430 to 350: 24 for the source line, 32 for
    // itself and 24 of gap.
    y -= node.height + 48;
  }

  y = 430;
  for (const box of BOXES) {
    Object.assign(add(parent, 260, y).addComponent(Label), { size: 16, color: 0x8899c5, text: box });
    const node = add(parent, 260, y - 24, 420, 70);
    // The fit box gets the first 18 characters, the other three the whole paragraph.
    const text = box === 'fit' ? PARAGRAPH.slice(0, 18) : PARAGRAPH;
    Object.assign(node.addComponent(Label), { box, text, align: box === 'wrap' ? 'center' : 'left', outline: 1.3 });
    frame(node);
    y -= node.height + 48;
  }
  for (const size of [16, 18, 20, 24, 32, 40]) {
    Object.assign(add(parent, 260, y).addComponent(Label), { size, text: `${size} 疆魔赢龙麒麟 Aa 0123` });
    y -= size * 1.4;
  }
}
