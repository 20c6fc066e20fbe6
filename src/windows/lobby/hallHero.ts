import { Component } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';

/** Adorns the lobby with the hero whose head the player wears, or else with the first of the book. */
export class HallHero extends Component {
  hero!: HeroItemComp;

  override start() {
    GameCore.listenUserInfo(0, this.show, this);
    GameCore.onDataRestored(this.show, this);
    this.show();
  }

  private show() {
    const head = GameCore.myUserData?.baseInfo?.avatar_data?.head_item_id ?? 0;
    const first = HeroDataMgr.heroCards.find((hero) => !hero.HideInBook);
    this.hero.heroId = HeroDataMgr.getHeroIdByHeadId(head) ?? first?.Id ?? 0;
  }
}
