import { type Action, runActions } from '../core/action.ts';
import type { InputEvent } from '../input/event.ts';
import { Component } from '../tree/component.ts';
import type { Node } from '../tree/node.ts';
import { Button } from './button.ts';

/**
 * Each tap switches it. A change, by the player or by code, runs the wired `checks`, then the node's event "toggle";
 * both get the toggle.
 */
export class Toggle extends Button {
  checks: Action[] = [];
  /** Seen only while the toggle is on. */
  mark: Node | undefined;
  private state = false;

  get isOn(): boolean {
    return this.state;
  }
  set isOn(value: boolean) {
    if (value === this.state) return;
    this.setQuietly(value);
    this.announce();
  }
  /** Switches it without telling anybody. */
  setQuietly(value: boolean) {
    if (value) for (const other of this.group?.toggles ?? []) if (other !== this) other.turn(false);
    this.turn(value);
  }
  /** The nearest group that the toggle lies in. */
  get group(): ToggleGroup | undefined {
    for (let node = this.node.parent; node; node = node.parent) {
      const group = node.component(ToggleGroup);
      if (group) return group;
    }
    return undefined;
  }

  override onLoad() {
    super.onLoad();
    // It may have been switched on before it came to its group.
    this.setQuietly(this.state);
  }

  protected override click(event: InputEvent) {
    const before = this.state;
    if (!before || !this.group || this.group.allowsNone) this.setQuietly(!before);
    super.click(event);
    if (this.state !== before) this.announce();
  }

  private turn(value: boolean) {
    this.state = value;
    if (this.mark) this.mark.active = value;
  }
  private announce() {
    runActions(this.checks, this);
    this.node.emit('toggle', this);
  }
}

/** Of the toggles below its node at most one is on: the others go off without a word. */
export class ToggleGroup extends Component {
  /** Whether a tap on the one that is on switches it off. */
  allowsNone = false;

  get toggles(): Toggle[] {
    return this.node.componentsBelow(Toggle).filter((toggle) => toggle.group === this);
  }
  /** The one that is on. */
  get chosen(): Toggle | undefined {
    return this.toggles.find((toggle) => toggle.isOn);
  }
}
