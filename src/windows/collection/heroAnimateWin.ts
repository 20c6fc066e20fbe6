/*
 * Plays the battle animations of a hero in one skin, with a tab for each. show settles the skin,
 * listens to the tab group and fills it with the motions that the skin's data names. Each tab
 * carries a motion and, for a spell, its id; both come back to onTabChanged, which makes the path
 * of the file and loops it.
 */
import type { Label } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabData, TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

enum Motion {
  Start = 1,
  Atk,
  Hurt,
  /**
   * Has no entry in FILES, since its file is named after the spell's id.
   */
  Spell,
}

/** The files of all but the spells' animations. */
const FILES: Record<number, string> = { [Motion.Start]: 'start', [Motion.Atk]: 'attack', [Motion.Hurt]: 'hurt' };

/** Plays what a hero does in battle, in one of his skins. */
export class HeroAnimateWin extends BaseWindow {
  titleLabel!: Label;
  tabGroup!: TabGroup;
  spineComp!: RuntimeSpine;

  override isBlur = true;
  override updateCurrency = false;

  private skinId = 0;

  /** Without a skin it is the one that he wears. */
  override show(heroId: number, skinId = UserDataMgr.heroData.getHeroSkinId(heroId)) {
    this.skinId = skinId;
    this.titleLabel.text = StringUtils.Format(words_ch.heroanimate_title, HeroDataMgr.getHeroCard(heroId)?.Name ?? '');
    // Listens before init, so that the choice of the first tab is heard too.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.init(this.motions(), 0, false);
  }

  private motions(): TabData<string>[] {
    // A skin without data falls back to an empty object, which gives an empty list of tabs.
    const { born, atk, hurt, spellIds = [] } = HeroDataMgr.getSkinAnimate(this.skinId) ?? {};
    return [
      ...(born ? [{ label: words_ch.heroanimate_1, value: Motion.Start }] : []),
      ...(atk ? [{ label: words_ch.heroanimate_2, value: Motion.Atk }] : []),
      ...(hurt ? [{ label: words_ch.heroanimate_3, value: Motion.Hurt }] : []),
      ...spellIds.map((id) => ({
        label: SpellDataMgr.getSpellData(id)?.Name ?? '',
        value: Motion.Spell,
        params: `${id}`,
      })),
    ];
  }
  private onTabChanged(motion: Motion, spellId?: string) {
    // A spell's id takes precedence over the motion: skin 1404 with spell 200098 plays
    // battle/hero/1404/spell_200098, while an attack without an id ends in attack.
    const file = spellId ? `spell_${spellId}` : FILES[motion];
    playLoop(this.spineComp, `battle/hero/${this.skinId}/${file}`);
  }
}
