import { Component } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { ViewUtil } from '../view/viewUtil.ts';

const DEFAULT_HEAD = 900001;

const pictureOf = (itemId: number) => ViewUtil.getheadIconPath(ItemDataMgr.getItemEffectId(itemId));

/** A player's head in its border. Both are set by the ids of their items; 0 or none is what every player has. */
export class UserHeadComp extends Component {
  headImg!: RuntimeImg;
  borderImg!: RuntimeImg;

  private head: number | undefined;
  private border: number | undefined;

  get headId(): number | undefined {
    return this.head;
  }
  set headId(itemId: number | undefined) {
    this.head = itemId || DEFAULT_HEAD;
    this.headImg.load(pictureOf(this.head));
  }
  get borderId(): number | undefined {
    return this.border;
  }
  set borderId(itemId: number | undefined) {
    this.border = itemId || GameCore.globalData?.DefaultAvatarBorderItem?.[0];
    if (this.border) this.borderImg.load(pictureOf(this.border));
  }
}
