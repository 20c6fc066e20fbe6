import { Component } from '#engine';
import { startGame } from '#src/startUp.ts';

/** Starts the game anew after something that it can't do without was missing. */
export class Retry extends Component {
  onRetry() {
    startGame();
  }
}
