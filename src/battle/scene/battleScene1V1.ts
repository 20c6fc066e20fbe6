import { BattleSceneBase } from './battleSceneBase.ts';

/** One against one. */
export class BattleScene1V1 extends BattleSceneBase {
  protected override _bgMusicName = '1v1fight';
}
