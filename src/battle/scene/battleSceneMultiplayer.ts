import { BattleSceneBase } from './battleSceneBase.ts';

/** Battles of more than two, and those of the adventure. */
export class BattleSceneMultiplayer extends BattleSceneBase {
  protected override _bgMusicName = 'fight_force';
}
