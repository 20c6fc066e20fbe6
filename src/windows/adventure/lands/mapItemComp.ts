/*
 * Draws a map as a background with a hover picture, a border and a lock on top. The paths of hover
 * and border are built from _mapId when they are switched on, so mapId has to be set before
 * selected or isHover. The lock's reason is also its flag: an empty text unlocks the map.
 */
import { Component, type Label, type Node } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A map on the picture of its land. */
export class MapItemComp extends Component {
  mapBg!: RuntimeImg;
  mapHover!: RuntimeImg;
  mapBorder!: RuntimeImg;
  lockNode!: Node;
  lockLabel!: Label;

  private _mapId = 0;
  private _selected = false;
  private _lock = '';

  get mapId(): number {
    return this._mapId;
  }
  set mapId(id: number) {
    this._mapId = id;
    // The size comes from the picture, so the node takes it over in the callback, once the picture
    // is loaded.
    this.mapBg.load(`wsqz/landMap/map_bg_${id}`, false, this.takeSize, this);
  }
  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = isSelected;
    show(this.mapBorder, isSelected, `wsqz/landMap/map_border_${this._mapId}`);
  }
  set isHover(isHover: boolean) {
    show(this.mapHover, isHover, `wsqz/landMap/map_hover_${this._mapId}`);
  }
  /** Why the map can't be played, if so. */
  get lock(): string {
    return this._lock;
  }
  set lock(reason: string) {
    this._lock = reason;
    this.lockNode.active = !!reason;
    this.lockLabel.text = reason;
    this.mapBg.sprite.tint = reason ? GameStyles.disableColor : GameStyles.color_white_pure;
  }

  private takeSize() {
    const { width, height } = this.mapBg.node;
    this.node.setSize(width, height);
  }
}

function show(picture: RuntimeImg, isShown: boolean, path: string) {
  // A hidden picture isn't asked for until it is first shown.
  if (isShown) picture.load(path);
  picture.node.active = isShown;
}
