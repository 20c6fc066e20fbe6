import { Component, type Label } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { Player } from './detailColumns.ts';

/** The boss of a battle of forces, over the players. */
export class BattleDetailBossComp extends Component {
  bossBg!: RuntimeImg;
  bossName!: Label;

  setData({ hero_id }: Player) {
    this.bossBg.load(`boss/boss_${hero_id}`);
    this.bossName.text = HeroDataMgr.getHeroCard(hero_id)?.Name ?? '';
  }
}
