import { Component, type ComponentClass } from '#engine';

/** The root of a prefab in "prefabs/tips/", anchored at its upper left corner. */
export abstract class TipView<Value = unknown> extends Component {
  /** Sets every part anew, since one node serves a whole scene, and leaves the node at the size of what it shows. */
  abstract show(value: Value): void;
}

export type TipClass<Value = unknown> = ComponentClass<TipView<Value>>;
