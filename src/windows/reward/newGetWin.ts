import { type Animation, type Node, STEP_SECONDS } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { TaskQueueHand } from '#src/shell/taskQueue.ts';
import type { BuildCardNewInfo } from '#src/ui/cards/buildCardNewInfo.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { addSpine, playLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { HeroCardNewInfo } from './heroCardNewInfo.ts';

const { ITCardHero, ITCardBuild, ITSkinHero } = gameconf.ItemType;

/** Seconds until a ring reminds the player to tap. */
const HINT_AFTER = 3;
/** Seconds until the ground comes: behind the flash nobody misses it, and the first frame has enough to do. */
const GROUND_AFTER = 3 * STEP_SECONDS;

/** Reveals new heroes, skins or build cards over the whole screen, one for each tap. */
export class NewGetWin extends BaseWindow {
  bgImg!: RuntimeImg;
  heroCardInfo!: HeroCardNewInfo;
  buildCardInfo!: BuildCardNewInfo;
  /** How each page comes. */
  entrance!: Animation;
  /** Asks for the tap. */
  jumpNode!: Node;

  override black = 'popup/bg/bg/spriteFrame';
  override isFullScreen = true;
  override hideBanner = true;

  private readonly pages = new TaskQueueHand();

  override show(packs: readonly ItemPack[], onClosed?: HandlerData) {
    this._cb = onClosed;
    this.scheduleOnce(() => this.bgImg.load('popup/bg_newget'), GROUND_AFTER);
    this.node.on('touchEnd', this.onClickNext, this);
    for (const pack of packs) {
      this.pages.pushTask((done) => {
        this.showPage(pack);
        done();
      });
    }
    this.pages.setAutoState(false);
    this.pages.executeNextTask();
    this.scheduleOnce(() => playLoop(addSpine(this.jumpNode), 'UI/ydts/ydts'), HINT_AFTER);
  }

  onClickNext(event?: unknown) {
    if (!this.pages.executeNextTask()) this.onClose(event);
  }

  private showPage(pack: ItemPack) {
    const { ItemType: type, EffectId = 0 } = ItemDataMgr.getItemDataById(pack.Id) ?? {};
    if (type !== ITCardHero && type !== ITSkinHero && type !== ITCardBuild) return;
    this.buildCardInfo.node.active = type === ITCardBuild;
    this.heroCardInfo.node.active = type !== ITCardBuild;
    if (type === ITCardBuild) this.buildCardInfo.init(pack);
    else if (type === ITSkinHero) this.heroCardInfo.showSkin(EffectId);
    else this.heroCardInfo.showHero(EffectId);
    this.entrance.play();
  }
}
