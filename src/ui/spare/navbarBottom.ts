// Nothing in the game uses this.
import { Button, Component, type InputEvent, Sprite } from '#engine';

/** The lobby's bottom bar. Its buttons have a picture only while they are lit: this takes it away again. */
export class navbarBottom extends Component {
  override onLoad() {
    for (const { node } of this.node.componentsBelow(Button))
      for (const name of ['mouseLeave', 'touchEnd', 'touchCancel']) node.on(name, this.putOut, this);
  }

  private putOut({ target }: InputEvent) {
    const sprite = target?.component(Sprite);
    if (sprite) sprite.picture = undefined;
  }
}
