import { Component, stage } from '#engine';

/** The first scene until the lobby is there. */
export class Welcome extends Component {
  openCollection() {
    stage.loadScene('showcase');
  }
}
