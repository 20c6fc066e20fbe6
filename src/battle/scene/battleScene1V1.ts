import { gameconf, ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import type { ButtonbarArea } from '../views/controls/buttonbarArea.ts';
import type { DuelCardArea } from '../views/duel/duelCardArea.ts';
import type { BuffArea } from '../views/hero/buffArea.ts';
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleSceneBase } from './battleSceneBase.ts';
import { type BattleStage, listen } from './battleStage.ts';

/** One against one. */
export class BattleScene1V1 extends BattleSceneBase {
  protected override _bgMusicName = '1v1fight';

  heroSelf!: HeroCardComp;
  heroEnemy!: HeroCardComp;
  buttonbarArea!: ButtonbarArea;
  buffSelf!: BuffArea;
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
    if (duelArea.node.active) duelArea.initZoneEvent(BattleMgr.getZoneByType(gameconf.CardZoneType.CZTDuel)?.id ?? 0);
  }

  private seatRoles(stage: BattleStage) {
    for (const role of BattleMgr.roles) {
      const view = role.isSelf ? this.heroSelf : this.heroEnemy;
      view.enableTips = true;
      role.heroCard = view;
      if (role.isSelf) this.bindControls(role, stage);
      if (GameCore.isNative) this.updateHeroComp(view);
    }
  }

  private bindControls(self: RoleData, { spellArea, equipArea, operateArea }: BattleStage) {
    self.timebar = this.buttonbarArea.timebar;
    self.spellArea = spellArea;
    self.equipArea = equipArea;
    operateArea.initEvent(self);
    equipArea.roleId = self.id;
    this.buffSelf.initEvent(self);
  }

  private updateHeroComp(view: HeroCardComp) {
    const press = view.node.component(ClickComponet) ?? view.node.addComponent(ClickComponet);
    press.LongPress = new HandlerData(view.showBattleInfoWin, view);
  }
}
