import { Component } from '#engine';

/**
 * The view of one tab, at the root of its prefab; a `TabHolder` makes and keeps it. In most windows it is about a hero,
 * or about one skin of his.
 */
export abstract class TabView<Subject extends unknown[] = [heroId: number, skinId?: number]> extends Component {
  /** Once, when it is made. */
  abstract open(...subject: Subject): void;
  /** Brings it up to date. */
  abstract refresh(): void;
}
