/*
 * Fills a panel about one role in battle. `show` only keeps the ids; `start` fetches the role and
 * fills in the player, the equipment, the hero or its covered side, the buffs and the card counts.
 * `fitHeight` has to come last, because it measures the columns that the other steps have filled.
 * Whether the hero is shown depends on the id passed to `show`, while the details come from the
 * role itself.
 */
import { clamp, type Label, Layout, type Node, type RichText, type ScrollView, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import type { BattleEquipInfoComp } from './battleEquipInfoComp.ts';
import { BattlingBuffItemComp } from './battlingBuffItemComp.ts';
import type { BattlingPlayer } from './battlingPlayer.ts';

const { CTWeapon, CTArmor, CTTreasure } = gameconf.CardType;
/**
 * `start` pairs this order with `equips` by position, so the two have to be changed together.
 */
const SLOT_TYPES = [CTWeapon, CTArmor, CTTreasure];
// What is shown until the server has told them.
const USUAL_MAX_HP = 30;
/**
 * Stands in for a limit of 0 as well as for a missing one.
 */
const USUAL_HAND_LIMIT = 6;
const CAPTION_COLOR = '#5CFBF6';
/** Of the columns; and what the panel has above and below them. */
const COLUMN = { least: 340, most: 652, beside: 208 };

/** All about a role and its player, as it is when the window opens: a phone has no tooltips. */
export class BattlingInfoWin extends BaseWindow {
  panel!: Node;
  player!: BattlingPlayer;
  /** Holds what only a hero who lies face up shows. */
  openHeroNode!: Node;
  hideHeroNode!: Node;
  hero!: RuntimeImg;
  quality!: Node;
  heroName!: Label;
  heroForce!: RuntimeImg;
  hp!: Label;
  atk!: Label;
  stengthBg!: Sprite;
  stengthLabel!: NumLabel;
  speedBg!: Sprite;
  speedLabel!: NumLabel;
  intellectBg!: Sprite;
  intellectLabel!: NumLabel;
  spellDesc!: RichText;
  hideSkillNode!: Node;
  /** Weapon, armour, treasure. */
  equips: BattleEquipInfoComp[] = [];
  equipColumn!: Layout;
  /** Below the skills, with which it scrolls. */
  bufferList!: ScrollView;
  noBuffs!: Node;
  cardNum!: RichText;
  override hideBanner = true;
  override isBlur = true;

  private roleId = 0;
  private isHidden = false;

  /** Without a hero the role lies face down. */
  override show(roleId: number, heroId = 0) {
    AudioMgr.inst.playUIOpen();
    this.roleId = roleId;
    this.isHidden = heroId <= 0;
  }

  override start() {
    const role = BattleMgr.getRoleById(this.roleId);
    // The role may not be found, and then the window closes before anything is filled in.
    if (!role) return this.handleClose();
    // A tip opened from this window goes away with the next touch.
    this.node.on('touchStart', () => TipsMgr.hideTip(), this, true);
    this.player.show(BattleMgr.getUserInfoByRole(role.id)?.user_info);
    for (const [i, type] of SLOT_TYPES.entries()) this.equips[i].updateEquip(role.getEquipCardByType(type), type);
    this.openHeroNode.active = !this.isHidden;
    this.hideHeroNode.active = this.hideSkillNode.active = this.isHidden;
    // Face down, the role tells how much life it has lost, but neither what is left nor its
    // maximum.
    if (this.isHidden) this.hp.text = StringUtils.Format(words_ch.battleinfo_lostHp, role.hpLost);
    else this.showHero(role);
    this.showBuffs(role);
    this.showCounts(role);
    this.fitHeight();
  }

  private showHero(role: RoleData) {
    this.spellDesc.text = role.spells
      .map(({ spellName, desc = '' }) => StringUtils.Format(words_ch.heroinfo_spell_desc, spellName, desc))
      .join('');
    // A maximum of 0 counts as not told yet: a role with 4 left is then shown with 4 and 30.
    this.hp.text = StringUtils.Format(words_ch.battleinfo_hp, role.hp, role.maxHp || USUAL_MAX_HP);
    this.atk.text = words_ch.battleinfo_atk + role.atk;
    const hero = HeroDataMgr.getHeroCard(role.hero_id);
    // If the hero has no card, the skills, life and attack set above remain, and the name, picture
    // and stats are left out.
    if (!hero) return;
    showRareGlow(this.quality, HeroDataMgr.isSuperRare(hero.Id));
    this.hero.loadByHeroId(hero.Id);
    this.heroName.text = hero.Name;
    if (role.force) this.heroForce.load(`guide/force_${role.force}`);
    const { stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    // The order matters to `showStats`: ground and number for each stat in turn.
    const plates = [stengthBg, stengthLabel, speedBg, speedLabel, intellectBg, intellectLabel] as const;
    showStats(plates, role, hero, role.heroData?.MainStat);
  }

  private showBuffs(role: RoleData) {
    // Hidden buffs are dropped before counting, so a role that has no others shows the note for
    // none.
    const buffs = role.getAllBuffer().filter(({ buff_id }) => !SpellDataMgr.buffIsHidden(buff_id));
    this.noBuffs.active = !buffs.length;
    for (const buff of buffs) {
      const row = ViewUtil.createPrefabNode('prefabs/win/battle/battlingInfoBuffItem')!;
      this.bufferList.content.addChild(row);
      row.component(BattlingBuffItemComp)!.show(buff);
    }
  }

  private showCounts({ pubCardCount, buildCardCount, handLimit }: RoleData) {
    // The order follows the places in the text. With 3 public and 2 build cards and no limit told,
    // the numbers are 5, 6 and, at the end, 2; the colour goes before the first and the last.
    const hand = [CAPTION_COLOR, pubCardCount + buildCardCount, handLimit || USUAL_HAND_LIMIT];
    this.cardNum.text = StringUtils.Format(words_ch.battleinfo_card_num, ...hand, CAPTION_COLOR, buildCardCount);
  }

  /** Most roles wear little and are under few spells: the panel ends with its longest column. */
  private fitHeight() {
    const columns = [this.equipColumn, this.bufferList.content.component(Layout)!];
    // The rows have only just been added. Without laying out at once, the heights read below could
    // still be the old ones.
    for (const column of columns) column.layoutNow();
    const longest = Math.max(...columns.map(({ node }) => node.height));
    // A longest column of 200 is raised to 340 and gives a panel of 548; 500 gives 708; 900 is cut
    // to 652 and gives 860.
    this.panel.height = clamp(longest, COLUMN.least, COLUMN.most) + COLUMN.beside;
  }
}
