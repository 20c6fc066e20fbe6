/*
 * Presents the best of the winners in two stages. Showing the window puts up the hero, his line
 * and the player; starting it plays the entry effect, and the statistics follow when that reports
 * back. The record is kept in between, as the second stage needs it.
 */
import { assets, type Label, type Node, Skeleton, type Sprite } from '#engine';
import type { cmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { showPicture, showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { MvpInfoView } from './mvpInfoView.ts';
import type { MvpPlayer } from './mvpPlayer.ts';

/** A poster of the winner who has done most for it. */
export class MvpWin extends BaseWindow {
  bgImg!: RuntimeImg;
  mvpInfoView!: MvpInfoView;
  /** Holds the effect of the entry. */
  mvpEff!: Node;
  hero!: RuntimeImg;
  /** Holds the glow of the rarest heroes. */
  quality!: Node;
  heroName!: Label;
  forceIcon!: Sprite;
  actorLine!: Label;
  player!: MvpPlayer;

  override isFullScreen = true;
  override hideBanner = true;

  private mvp: cmsg.CNotifyGameOver_Result | undefined;

  override show(mvp: cmsg.CNotifyGameOver_Result, modeId: number) {
    // Kept before the early return below, so that the statistics appear even for a role without a
    // hero.
    this.mvp = mvp;
    this.bgImg.load('popup/bg_mvp');
    const role = BattleMgr.getRoleBySeat(mvp.seat_id);
    const hero = role && HeroDataMgr.getHeroCard(role.hero_id);
    // A seat without a role and a role without a known hero end alike, with the card's back and no
    // name, line or player.
    if (!hero) {
      // He still lies face down.
      this.hero.spriteFrame = assets.get('battle/hero/back', 'picture');
      return;
    }
    this.updateView(hero.Id);
    this.player.show(role, modeId);
  }

  private updateView(heroId: number) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    showRareGlow(this.quality, HeroDataMgr.isSuperRare(heroId));
    this.hero.loadTransparentSkinById(UserDataMgr.heroData.getHeroSkinId(heroId), true);
    this.heroName.text = hero?.Name;
    // A hero without a force passes undefined instead of a path.
    showPicture(this.forceIcon, hero?.Force ? `base/baseui/force_${hero.Force}` : undefined);
    this.actorLine.text = HeroDataMgr.getStartDubByHeroId(heroId)?.line ?? '';
    AudioMgr.inst.playDub(`${UserDataMgr.heroData.getDubHeroId(heroId)}_start`);
  }

  override start() {
    AudioMgr.inst.playUIEffect('ui_MVP');
    // The callback may receive no node, and the statistics are shown all the same.
    EfeMgr.playEffOnce(EfeMgr.mvp_ani, this.mvpEff, (effect) => this.showStatistics(effect), false);
  }

  /** Also when there is no effect. */
  private showStatistics(effect: Node | undefined) {
    // The window may have been closed while the effect was still playing.
    if (!this.isValid) return;
    effect?.component(Skeleton)?.play('loop', true);
    this.mvpInfoView.node.active = true;
    this.mvpInfoView.setData(this.mvp);
    ViewUtil.fadeIn(this.mvpInfoView.node, 0, 0.3);
  }
}
