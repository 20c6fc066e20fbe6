/*
 * Draws one of the player's spirits as a head with a frame for its rarity, a mark for what it is
 * doing and a tint for whether it can be taken. Setting `spiritId` reads the spirit anew once the
 * node has loaded; an id set earlier waits for `onLoad`. The head doesn't listen for changes, so
 * the same id is set again to show a new status. `statuVisible` and `enableActive` are read while
 * drawing and so have to be set before that.
 */
import { assets, Component, Node, Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { showPicture } from '../heroes/heroMarks.ts';
import { showMark } from '../items/itemMarks.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { spiritStatusPicture } from './spiritMarks.ts';

const TICK = { slot: 'selectedIcon', picture: 'adventure/herospirit/bg_duigou' } as const;
const ADD_SCALE = 0.9;

/** The head of an owned spirit, or an empty place for one. */
export class HeroSpiritHeadItem extends Component {
  head!: RuntimeImg;
  qualityIcon!: Sprite;
  statu!: Sprite;
  /** Whether a busy spirit says what it is doing. */
  statuVisible = true;
  /** Whether a spirit that can't be taken is darkened. */
  enableActive = true;

  /**
   * Id of the owned spirit, not of its kind; the kind is the record's `hero_spirit_id`.
   */
  private id = 0;

  get spiritId(): number {
    return this.id;
  }
  /** 0 empties the place. */
  set spiritId(id: number) {
    this.id = id;
    if (this.life.loaded) this.refresh();
  }
  override onLoad() {
    this.refresh();
  }

  set activate(isActive: boolean) {
    // The tint then stays as it is; it isn't set back to white.
    if (!this.enableActive) return;
    const tint = isActive ? GameStyles.color_white_pure : GameStyles.disableColor;
    this.head.sprite.tint = this.qualityIcon.tint = tint;
  }
  set selected(isSelected: boolean) {
    showMark(this.node, TICK, isSelected);
    // Asks again whether the spirit is idle, so taking the tick away leaves a busy one dark.
    this.activate = !isSelected && UserDataMgr.spiritData.spiritIsIdle(this.id);
  }
  /** Invites the player to put a spirit here. */
  showAddIcon() {
    const node = new Node('invite');
    node.setScale(ADD_SCALE);
    const sprite = node.addComponent(Sprite);
    sprite.sizeMode = 'own';
    sprite.picture = assets.get('base/baseui/invite', 'picture');
    this.node.insertChild(node, 0);
  }

  private refresh() {
    const spirit = UserDataMgr.spiritData.getSpiritById(this.id);
    if (!spirit) {
      this.head.unLoad();
      showPicture(this.qualityIcon, undefined);
      showPicture(this.statu, undefined);
      return;
    }
    // A kind without a row has no rarity and gets no frame. Rarity 3 gives `bg_pinzhi_03`.
    const rarity = HeroSpiritDataMgr.getHeroSpiritData(spirit.hero_spirit_id)?.Rare;
    this.head.loadHeroSpiritHead(spirit.hero_spirit_id);
    showPicture(this.qualityIcon, rarity ? `base/quality/bg_pinzhi_0${rarity}` : undefined);
    showPicture(this.statu, this.statuVisible ? spiritStatusPicture(spirit.status) : undefined);
    this.activate = UserDataMgr.spiritData.spiritIsIdle(this.id);
  }
}
