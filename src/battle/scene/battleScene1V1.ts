/*
 * Lays out a battle with a single opponent. When the roles arrive, the player's role is bound to
 * the stage's own views and any other role to the one enemy card; when the game data arrives, the
 * duel area is shown, unless `isDuijue` holds, and given its zone.
 */
import { gameconf, ProtoBufId } from '#proto';
import { BattleMgr } from '../model/battleMgr.ts';
import type { DuelCardArea } from '../views/duel/duelCardArea.ts';
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleSceneBase } from './battleSceneBase.ts';
import { type BattleStage, listen } from './battleStage.ts';
import { bindCard, bindSelf } from './bindRole.ts';

/** One against one. */
export class BattleScene1V1 extends BattleSceneBase {
  protected override _bgMusicName = '1v1fight';

  heroEnemy!: HeroCardComp;
  duelArea!: DuelCardArea;

  protected override initEvents(stage: BattleStage) {
    super.initEvents(stage);
    listen(this, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYROLES]: () => this.seatRoles(stage),
      [ProtoBufId.LOGICMSG_CNOTIFYGAMEDATA]: this.setUpDuelArea,
    });
  }

  private setUpDuelArea() {
    const { duelArea } = this;
    duelArea.node.active = !BattleMgr.isDuijue;
    // The base's handlers have stored the zones of this same message by now; without a duel zone
    // the id is 0.
    if (duelArea.node.active) duelArea.initZoneEvent(BattleMgr.getZoneByType(gameconf.CardZoneType.CZTDuel)?.id ?? 0);
  }

  private seatRoles(stage: BattleStage) {
    for (const role of BattleMgr.roles) {
      if (role.isSelf) bindSelf(role, stage);
      else bindCard(role, this.heroEnemy);
    }
  }
}
