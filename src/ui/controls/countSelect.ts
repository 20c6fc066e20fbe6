import type { EditBox } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { CommonBtn } from './commonBtn.ts';

/** Lets the player choose how many. The node emits "valueChanged" (number). */
export class CountSelect extends BaseComponent {
  countInput!: EditBox;
  addNode!: CommonBtn;
  reduceNode!: CommonBtn;
  addStepNode!: CommonBtn;
  reduceStepNode!: CommonBtn;
  maxNode!: CommonBtn;
  minNode!: CommonBtn;
  min = 1;

  private count = 1;
  private most: number | undefined;
  private step = 1;

  get num(): number {
    return this.count;
  }
  /** Any other number is announced, even if the limits bring it back to the present one. */
  set num(wanted: number) {
    if (wanted === this.count) return;
    this.count = this.capped(Math.max(wanted, this.min));
    this.updateView();
    this.node.emit('valueChanged', this.count);
  }
  get max(): number | undefined {
    return this.most;
  }
  /** Lowers the number without a word, also below `min`: of what is sold out there are 0. */
  set max(most: number | undefined) {
    this.most = most;
    this.count = this.capped(this.count);
    this.updateView();
  }
  set numStep(step: number) {
    this.step = step;
    this.addStepNode.labelstring = `+${step}`;
    this.reduceStepNode.labelstring = `-${step}`;
  }
  /** The buttons that lead to the limits. */
  set showMax(isShown: boolean) {
    this.maxNode.node.active = isShown;
    this.minNode.node.active = isShown;
  }
  set showStep(isShown: boolean) {
    this.addStepNode.node.active = isShown;
    this.reduceStepNode.node.active = isShown;
  }
  set stepBtnActive(isShown: boolean) {
    this.showStep = isShown;
  }

  override onLoad() {
    super.onLoad();
    this.updateView();
  }

  addClick() {
    this.choose(this.capped(this.count + 1));
  }
  reduceClick() {
    this.choose(Math.max(this.count - 1, this.min));
  }
  addStepClick() {
    this.choose(this.capped(this.count + this.step));
  }
  reduceStepClick() {
    this.choose(Math.max(this.count - this.step, this.min));
  }
  maxClick() {
    this.choose(this.most ?? this.count);
  }
  minClick() {
    this.choose(this.min);
  }
  /** What is no whole number gives way to the last one. An empty field may stay so while the player writes. */
  inputChanged() {
    const { text } = this.countInput;
    this.choose(/^-?\d+$/.test(text.trim()) ? Number(text) : this.count);
    if (text) this.updateView();
  }

  updateView() {
    const isMost = this.count === this.most;
    const isLeast = this.count === this.min;
    this.countInput.text = String(this.count);
    this.countInput.enabled = !(isMost && isLeast);
    for (const button of [this.addNode, this.addStepNode, this.maxNode]) button.interactable = !isMost;
    for (const button of [this.reduceNode, this.reduceStepNode, this.minNode]) button.interactable = !isLeast;
  }

  private choose(count: number) {
    AudioMgr.inst.playClick();
    this.num = count;
  }
  private capped(count: number): number {
    return Math.min(count, this.most ?? count);
  }
}
