import { assets, Component, Sprite } from '#engine';

/** The uses of a limited spell, as pips: its children. Where there are more uses than pips, the last ones are shown. */
export class SpellCountComp extends Component {
  private _maxCount = 0;
  private _usedCount = 0;

  set max(count: number) {
    this._maxCount = count;
    this.draw();
  }
  set usedCount(count: number) {
    this._usedCount = count;
    this.draw();
  }

  private draw() {
    this.node.children.forEach((pip, index) => {
      const isLeft = index < this._maxCount - this._usedCount;
      pip.active = index < this._maxCount;
      pip.component(Sprite)!.picture = assets.get(`battle/operate/icon_usecount${isLeft ? '' : '_bg'}`, 'picture');
    });
  }
}
