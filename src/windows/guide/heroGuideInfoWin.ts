import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Between the two explanations. */
const PAUSE = 0.3;

/** Tells a new player what the two numbers on his hero mean. Its closing leads the tutorial on. */
export class HeroGuideInfoWin extends BaseWindow {
  heroItem!: HeroItemComp;
  atkImg!: RuntimeImg;
  hpImg!: RuntimeImg;

  /** Until both are explained, a touch may still be meant for the step that has just run out. */
  private isExplained = false;

  override isBlur = true;
  override hideBanner = true;

  override show(heroId: number, atk?: number, hp?: number) {
    this.heroItem.heroId = heroId;
    this.heroItem.initHpAndAtk(hp, atk);
    this.atkImg.load('guide/hero_intro_atk', true);
    this.scheduleOnce(() => this.hpImg.load('guide/hero_intro_hp', true), PAUSE);
    this.scheduleOnce(() => {
      this.isExplained = true;
    }, 2 * PAUSE);
  }

  override onClose(withSound?: unknown) {
    if (this.isExplained) super.onClose(withSound);
  }

  override handleClose() {
    super.handleClose();
    UserDataMgr.instance.guideData.gotoNext();
  }
}
