import { Component } from '#engine';

/** The view of one tab of a hero's or skin's window, at the root of its prefab; a `TabHolder` makes and keeps it. */
export abstract class TabView extends Component {
  /** Once, when it is made: for a hero, or for one skin of his. */
  abstract open(heroId: number, skinId?: number): void;
  /** Brings it up to date. */
  abstract refresh(): void;
}
