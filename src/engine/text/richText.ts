import type { Picture } from '../assets/asset.ts';
import { assets } from '../assets/store.ts';
import { Action } from '../core/action.ts';
import type { InputEvent } from '../input/event.ts';
import type { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import type { TextStyle } from './block.ts';
import { parseMarkup } from './markup.ts';
import type { StyledText, TextLink } from './styled.ts';
import { TextBox } from './textBox.ts';

/** Takes the touches of one stretch of a link. */
type LinkSpot = { node: Node; link: TextLink; target: Component };

/**
 * Shows text with markup; the node's height follows it. Text from outside goes through `escapeMarkup` first.
 * Links call methods that a component of the same node names in its `linkTargets`.
 */
export class RichText extends TextBox {
  readonly clips = false;

  private widest = 0;
  private folder = '';
  private asked: Set<string> | undefined;
  private spots: LinkSpot[] = [];

  /** Lines wrap here and the node becomes so wide; 0 doesn't wrap and the node is as wide as the widest line. */
  get maxWidth(): number {
    return this.widest;
  }
  set maxWidth(value: number) {
    if (value === this.widest) return;
    this.widest = value;
    this.layOut();
  }
  /** The folder of the pictures that stand in the text. */
  get pictures(): string {
    return this.folder;
  }
  set pictures(value: string) {
    if (value === this.folder) return;
    this.folder = value;
    this.refresh();
  }

  /** Components that joined the node after the text was set may answer its links too. */
  override start() {
    this.placeLinks();
  }

  protected read(text: string, base: TextStyle): StyledText {
    return parseMarkup(text, base, (name) => this.findPicture(`${this.folder}/${name}`));
  }
  protected get wrapWidth(): number {
    return this.widest || Number.POSITIVE_INFINITY;
  }
  protected fitNode(width: number, height: number) {
    this.node.setSize(this.widest || width, height);
  }
  protected override placeAnew() {
    super.placeAnew();
    this.placeLinks();
  }

  /** One that isn't loaded yet comes into the text as soon as it is. */
  private findPicture(path: string): Picture | undefined {
    const picture = assets.get(path, 'picture');
    if (picture || this.asked?.has(path)) return picture;
    this.asked ??= new Set();
    this.asked.add(path);
    assets.load(path, 'picture', undefined, (error) => {
      if (error) return;
      // Should it be released one day, it may be asked for again.
      this.asked?.delete(path);
      if (!this.life.over) this.refresh();
    });
  }

  private placeLinks() {
    if (!this.node || !(this.spots.length || this.styled.runs.some((run) => run.link))) return;
    const old = this.spots;
    this.spots = [];
    for (const { link, x, y, width, height } of this.block.links) {
      const target = this.node.components.find((c) => linkTargetsOf(c).includes(link.method));
      if (!target) continue;
      // A touch that began on another link must not end on this one, so only the same link keeps its node.
      const same = old.findIndex((s) => isSame(s.link, link) && s.target === target && s.node.parent === this.node);
      const spot = same < 0 ? { node: this.addSpot(link, target), link, target } : old.splice(same, 1)[0];
      spot.node.setPosition(x, y);
      spot.node.setSize(width, height);
      this.spots.push(spot);
    }
    for (const { node } of old) node.destroy();
  }

  private addSpot(link: TextLink, target: Component): Node {
    const node = new Node('link');
    node.anchorX = node.anchorY = 0;
    const action = new Action(target, link.method, link.text);
    for (const name of ['touchStart', 'touchMove', 'touchEnd', 'touchCancel']) {
      node.on(name, (event: InputEvent) => {
        event.stop();
        if (name === 'touchEnd') action.run(event);
      });
    }
    this.node.addChild(node);
    return node;
  }
}

const linkTargetsOf = (component: Component) => (component.constructor as typeof Component).linkTargets;
const isSame = (a: TextLink, b: TextLink) => a.method === b.method && a.text === b.text;
