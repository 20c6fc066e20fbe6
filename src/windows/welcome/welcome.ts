import { Component, stage } from '#engine';
import type { Notice } from './notice.ts';

/** The first scene until the lobby is there. */
export class Welcome extends Component {
  notice!: Notice;

  openCollection() {
    stage.loadScene('showcase');
  }
  /** For what has no screen of its own yet. */
  announce(_event: unknown, name: string) {
    this.notice.say(`“${name}”还没有建好`);
  }
}
