/*
 * Shows whether a hero is owned, lent by the token or missing.
 */
import type { Node } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { HeroHeadComp, NOT_OWNED } from '#src/ui/heroes/heroHead.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';

/** A hero of a season's pool. */
export class LadderHeroItemComp2 extends HeroHeadComp {
  /** Free with the gods' token. */
  zslNode!: Node;

  /**
   * Set it after the hero's data, because it reads heroId and the free mark. A free hero doesn't
   * count as lent. One who is neither owned nor lent turns grey and gets the NOT_OWNED picture.
   */
  set isOwn(isOwn: boolean) {
    const hasToken = !this.freeNode.active && UserDataMgr.itemData.hasGodsToken;
    const isLent = !isOwn && hasToken && HeroDataMgr.heroCanTokenFree(this.heroId);
    const isMissing = !isOwn && !isLent;
    this.zslNode.active = isLent;
    this.heroImg.gray = isMissing;
    showPicture(this.statuSp, isMissing ? NOT_OWNED : undefined);
  }
}
