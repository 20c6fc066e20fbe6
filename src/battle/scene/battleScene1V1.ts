import type { Node } from '#engine';
import { ProtoBufId } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { TimeBar } from '../views/controls/timeBar.ts';
import { BuffArea } from '../views/hero/buffArea.ts';
import { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleSceneBase } from './battleSceneBase.ts';
import { type BattleStage, listen } from './battleStage.ts';

/** One against one. */
export class BattleScene1V1 extends BattleSceneBase {
  protected override _bgMusicName = '1v1fight';

  heroSelf!: Node;
  heroEnemy!: Node;
  /** The own time bar lies below it. */
  buttonbarArea!: Node;
  buffSelf!: Node;

  protected override initEvents(stage: BattleStage) {
    super.initEvents(stage);
    listen(this, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYROLES]: () => this.seatRoles(stage),
      // Public turns need the duel area.
      [ProtoBufId.LOGICMSG_CNOTIFYGAMEDATA]: () => BattleMgr.isDuijue || notBuilt('manySeats'),
    });
  }

  private seatRoles(stage: BattleStage) {
    for (const role of BattleMgr.roles) {
      const view = (role.isSelf ? this.heroSelf : this.heroEnemy).componentBelow(HeroCardComp);
      if (!view) continue;
      view.enableTips = true;
      role.heroCard = view;
      if (role.isSelf) this.bindControls(role, stage);
      if (GameCore.isNative) this.updateHeroComp(view);
    }
  }

  private bindControls(self: RoleData, { spellArea, equipArea, operateArea }: BattleStage) {
    self.timebar = this.buttonbarArea.componentBelow(TimeBar);
    self.spellArea = spellArea;
    self.equipArea = equipArea;
    operateArea.initEvent(self);
    equipArea.roleId = self.id;
    this.buffSelf.componentBelow(BuffArea)?.initEvent(self);
  }

  private updateHeroComp(view: HeroCardComp) {
    const press = view.node.component(ClickComponet) ?? view.node.addComponent(ClickComponet);
    press.LongPress = new HandlerData(view.showBattleInfoWin, view);
  }
}
