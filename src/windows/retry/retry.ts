import { type Button, Component } from '#engine';
import { startGame } from '#src/startUp.ts';

/** Starts the game anew after something that it can't do without was missing. */
export class Retry extends Component {
  button!: Button;

  onRetry() {
    // One attempt at a time: each ends by entering a scene.
    this.button.interactable = false;
    startGame();
  }
}
