/*
 * Draws the card of one role from its data, and can be called again whenever the role changes. The
 * status picture follows hasChosen, while the hero comes from the role's data, so a card may say
 * "chosen" and still show no hero.
 */
import { Component, type Label, parseColor, type Sprite } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';

/** A role's card in the waiting view: still choosing, or chosen, with the hero where the player may see him. */
export class SelectHeroItemComp extends Component {
  heroInfo!: Sprite;
  selectStatu!: Sprite;
  nickNameLabel!: Label;
  rid = 0;

  private hero: HeroItemComp | undefined;

  setData(role: RoleData, hasChosen = !!role.heroData) {
    this.rid = role.id;
    showPicture(this.selectStatu, `battle/hero/${hasChosen ? 'selected_hero' : 'selecting_hero'}`);
    // The id is 0 when nothing is chosen or no hero is known, and showHero then falls back to the
    // sprite.
    this.showHero((hasChosen && role.heroData?.Id) || 0);

    const player = TableDataMgr.instance.getTableUserInfo(role.userId)?.user_info;
    if (!player) return;
    const color = role.isSelf ? GameStyles.hex_text_nicknameself : styleOf('hex_text_gender_', player.gender ?? 0);
    this.nickNameLabel.text = player.nickname;
    this.nickNameLabel.color = parseColor(color ?? '') ?? GameStyles.color_white_pure;
  }

  private showHero(heroId: number) {
    // Only the sprite is switched off, not its node: the hero's card is a child of that node and
    // would vanish with it.
    this.heroInfo.enabled = !heroId;
    // The card is made for the first real hero and reused after that; for id 0 it is merely
    // hidden.
    if (heroId && !this.hero) {
      this.hero = heroCard(heroId);
      if (this.hero) this.heroInfo.node.addChild(this.hero.node);
    }
    if (!this.hero) return;
    this.hero.node.active = !!heroId;
    if (heroId) this.hero.heroId = heroId;
  }
}
