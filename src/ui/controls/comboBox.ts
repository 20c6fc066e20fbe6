import { Component, input, Label, Node } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';

/** Values that can be chosen are 0 or above. */
export type ComboBoxItemData = { value: number; label: string };

const NO_VALUE = -1;
const MARGIN = 3;
/** Of an entry on a phone, where its neighbours leave a finger no room beside it. */
const FINGER_HEIGHT = 64;

/** A drop-down list. The node emits "selectedChanged" (value), for the first selection too. */
export class ComboBox extends Component {
  /** The panel that opens. */
  box!: Node;
  /** Lies behind the entry that is selected or under the mouse; all entries have its size and anchor. */
  rolloverBg!: Node;
  /** Shows the title and what is selected. */
  selectedLabel!: Label;
  /** Off, the entries stand upwards. */
  topToBottom = true;

  private title = '';
  private entries: { data: ComboBoxItemData; node: Node }[] = [];
  private value = NO_VALUE;

  get selectedValue(): number {
    return this.value;
  }
  set selectedValue(value: number) {
    if (value === this.value) return;
    this.value = value;
    this.showSelection();
    this.node.emit('selectedChanged', value);
  }

  /** Replaces the entries and selects a value inside the call: listen first. */
  init(title: string, entries: readonly ComboBoxItemData[], selectedValue = 0) {
    this.removeAll();
    this.title = title;
    if (GameCore.isNative) this.rolloverBg.height = Math.max(this.rolloverBg.height, FINGER_HEIGHT);
    this.entries = entries.map((data, i) => ({ data, node: this.createEntry(data, i) }));
    const last = this.entries.at(-1)?.node;
    if (last) this.box.setSize(last.width, last.height + Math.abs(last.y) + MARGIN);
    this.value = NO_VALUE;
    this.showSelection();
    this.selectedValue = selectedValue;
  }
  removeAll() {
    for (const { node } of this.entries) node.destroy();
    this.entries = [];
    this.rolloverBg.active = false;
  }

  onTitleClick() {
    AudioMgr.inst.playClick();
    if (this.box.active) this.close();
    else this.open();
  }

  private open() {
    this.box.active = true;
    this.showSelection();
    input.on('touchEnd', this.close, this);
  }
  private close() {
    this.box.active = false;
    input.off('touchEnd', this.close, this);
  }

  private createEntry(data: ComboBoxItemData, index: number): Node {
    const { width, height, anchorY } = this.rolloverBg;
    const node = new Node(data.label);
    node.setSize(width, height);
    node.anchorY = anchorY;
    node.y = (this.topToBottom ? -height : height) * index - MARGIN;
    const label = node.addComponent(Label);
    label.box = 'clip';
    label.align = 'center';
    label.size = 24;
    label.lineHeight = 40;
    label.color = GameStyles.color_brown;
    label.text = data.label;
    node.on('mouseEnter', () => this.highlight(node), this);
    node.on('touchEnd', () => this.choose(data.value), this);
    this.box.addChild(node);
    return node;
  }
  private choose(value: number) {
    AudioMgr.inst.playClick();
    this.selectedValue = value;
    this.close();
  }

  private showSelection() {
    const selected = this.entries.find(({ data }) => data.value === this.value && data.value >= 0);
    this.selectedLabel.text = selected ? `${this.title}  ${selected.data.label}` : this.title;
    this.highlight(selected?.node);
  }
  private highlight(entry: Node | undefined) {
    this.rolloverBg.active = !!entry;
    if (entry) this.rolloverBg.y = entry.y;
  }
}
