/*
 * Draws the tab of one zone in one of two looks, wider when it is selected. Setting the id or the
 * selection redraws the whole tab through updateView, which looks up the zone's name and lock
 * anew. Nothing here listens for a zone being unlocked, so updateView has to be called again for
 * that to show.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';

const LOOKS = {
  on: { ground: 'bg_xuanzeditu_01', icon: 'bg_xuanzeditu_tu_01', color: 0xe5ca8d, width: 310, x: -212, y: 4 },
  off: { ground: 'bg_xuanzeditu_02', icon: 'bg_xuanzeditu_tu_02', color: 0x82a8d8, width: 280, x: -190, y: 4 },
};
const art = (path: string) => assets.get(path, 'picture');

/** A zone of the map that is played. Its node's right end stays in place. */
export class ZoneTab extends Component {
  ground!: Sprite;
  iconSp!: Sprite;
  nameLabel!: Label;
  lockNode!: Node;

  private _zoneId = 0;
  private _selected = false;

  get zoneId(): number {
    return this._zoneId;
  }
  set zoneId(id: number) {
    this._zoneId = id;
    this.updateView();
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    this.updateView();
  }

  updateView() {
    const zone = WSQZDataMgr.getZoneData(this._zoneId);
    const isUnlocked = UserDataMgr.wsqzData.getMapZoneIsUnlock(zone?.MapId ?? 0, this._zoneId);
    const { ground, icon, color, width, x, y } = this._selected ? LOOKS.on : LOOKS.off;
    this.node.width = width;
    this.ground.picture = art(`adventure/wsqz/${ground}`);
    // A locked zone has the same icon whether selected or not, while its ground, width and text
    // colour still follow the selection.
    this.iconSp.picture = art(isUnlocked ? `adventure/wsqz/${icon}` : 'lobby/ui/bg_suozi');
    this.iconSp.node.setPosition(x, y);
    this.nameLabel.text = zone?.Name;
    this.nameLabel.color = color;
    this.lockNode.active = !isUnlocked;
  }
}
