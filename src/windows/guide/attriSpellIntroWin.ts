/*
 * Shows one spell twice, as it is in the first round and as it is in the round in which it awakes,
 * beside the hero's attributes. The data comes from the player's role in the running battle and
 * from the hero's card. Closing the window, not opening it, records on the device that it has been
 * seen.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import type { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { CardTips } from '#src/ui/tips/cardTips.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { HSTIntellect, HSTStrength } = gameconf.HeroStatType;

const ATTRIBUTES_X = 576;
/**
 * Speed has no entry: it shares `SPEED_Y` with a main attribute that is missing or unknown.
 * Strength gives 104, intellect 67, anything else 30.
 */
const ATTRIBUTE_Y: Partial<Record<number, number>> = { [HSTStrength]: 104, [HSTIntellect]: 67 };
const SPEED_Y = 30;

/** Explains the spell of the hero's main attribute, once a device, when it awakes in a match of the tutorial. */
export class AttriSpellIntroWin extends BaseWindow {
  /** Marks the main one among the attributes. */
  mainAttriNode!: Node;
  heroItem!: HeroItemComp;
  unActiveSpell!: SpellComp;
  activeSpell!: SpellComp;
  unActiveTip!: CardTips;
  activeTip!: CardTips;

  override isBlur = true;
  override hideBanner = true;

  override show() {
    this.showSpell();
  }

  private showSpell() {
    const role = BattleMgr.selfRole;
    const hero = role && HeroDataMgr.getHeroCard(role.hero_id);
    // Without a role or a hero's card the window stays open, with nothing filled in.
    if (!hero) return;
    const spell = SpellMaps.createSpell(hero.MainStatSpellId ?? 0);
    // Both pairs share the same spell object and differ only in the round they are told to assume.
    // The tip gets its round before `show`, so that it has it when it presents the spell.
    for (const [button, tip, round] of [
      [this.unActiveSpell, this.unActiveTip, 1],
      [this.activeSpell, this.activeTip, BattleMgr.ATTRI_SPELL_ROUND],
    ] as const) {
      button.enableTips = false;
      button.specifyGameRound = tip.specifyGameRound = round;
      button.spell = spell;
      tip.show(spell);
    }
    this.heroItem.heroId = hero.Id;
    this.heroItem.initAttribute(role.strength, role.intellect, role.speed);
    this.heroItem.initHpAndAtk(role.hp, role.atk);
    this.mainAttriNode.setPosition(ATTRIBUTES_X, ATTRIBUTE_Y[hero.MainStat ?? -1] ?? SPEED_Y);
    // The width is read only after `resizeContent`, since the shift depends on it: a tip 200 wide
    // moves to x = -100.
    this.scheduleOnce(() => {
      for (const tip of [this.unActiveTip, this.activeTip]) {
        tip.resizeContent();
        // In the middle below its button.
        tip.node.x = -tip.node.width / 2;
      }
    });
  }

  override handleClose() {
    super.handleClose();
    // Written on closing, so a window that is cut off before that leaves no mark.
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.ATTRISPELL_GUIDE, 1);
  }
}
