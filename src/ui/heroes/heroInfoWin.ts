/*
 * Fills a window with one hero's numbers, force, skin and spells, and lets the player pick him if
 * it was opened for an arena. `show` keeps the hero's id and the arena type, and `confirmClick`
 * sends both with the pick before it closes the window, so `show` has to come first.
 */
import type { Label, RichText, Sprite } from '#engine';
import { cmsg, type gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { pickInArena } from '#src/net/arenaPick.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '../controls/commonBtn.ts';
import type { NumLabel } from '../display/numLabel.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { BaseWindow } from '../window/baseWindow.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { showPicture } from './heroMarks.ts';
import { defaultNumbersOf, type HeroNumbers } from './heroNumbers.ts';
import { spellLinesOf } from './heroSpells.ts';
import { showStats } from './statPlates.ts';

/** All about a hero. Where the arena offers it, it can be picked here. */
export class HeroInfoWin extends BaseWindow {
  heroName!: Label;
  heroImg!: RuntimeImg;
  force!: Sprite;
  atkLabel!: Label;
  hpLabel!: Label;
  stengthBg!: Sprite;
  speedBg!: Sprite;
  intellectBg!: Sprite;
  stengthLabel!: NumLabel;
  speedLabel!: NumLabel;
  intellectLabel!: NumLabel;
  spellDesc!: RichText;
  confirmBtn!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  private heroId = 0;
  /**
   * 0 stands for no arena, in which case there is nothing to pick.
   */
  private arenaType: gameconf.GameArenaType = 0;

  /** With the `record` of an adventure the hero's numbers are those that it has there. */
  override show(heroId: number, arenaType: gameconf.GameArenaType = 0, record?: { base_data?: HeroNumbers }) {
    AudioMgr.inst.playUIOpen();
    TipsMgr.hideTip();
    this.heroId = heroId;
    this.arenaType = arenaType;

    const hero = HeroDataMgr.getHeroCard(heroId);
    // A record without `base_data` falls back to the defaults too. Attributes, health and attack
    // all read this one object, so they can't come from different sources.
    const numbers = record?.base_data ?? defaultNumbersOf(heroId);
    const { stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    showStats([stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel], numbers, hero);
    this.hpLabel.text = StringUtils.Format(words_ch.herodetail_hp, numbers.hp);
    this.atkLabel.text = StringUtils.Format(words_ch.herodetail_atk, numbers.atk);

    // A hero of force 2 gets `base/baseui/force_2`; a missing hero, or a force of 0, gives no path
    // at all.
    showPicture(this.force, hero?.Force ? `base/baseui/force_${hero.Force}` : undefined);
    this.heroName.text = hero?.Name;
    this.heroImg.loadTipsSkinById(UserDataMgr.heroData.getHeroSkinId(heroId), true);
    this.spellDesc.text = spellLinesOf(heroId).join('');
    // Set on each `show`, so a window opened without an arena type doesn't offer the pick of an
    // earlier one.
    this.confirmBtn.node.active = arenaType > 0;
  }

  confirmClick() {
    // The window takes a moment to go, and a second pick would count for the next offer.
    this.confirmBtn.interactable = false;
    pickInArena(this.heroId, cmsg.CNotifyArenaSelectData_SelectType.HERO, this.arenaType);
    this.onClose();
  }
}
