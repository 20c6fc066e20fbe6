// Joins a role and its views, in any layout.
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import type { RoleData } from '../model/roleData.ts';
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import type { BattleStage } from './battleStage.ts';

export function bindCard(role: RoleData, view: HeroCardComp) {
  view.enableTips = true;
  role.heroCard = view;
  // The long press is for native platforms only, and a boss gets none.
  if (!GameCore.isNative || role.isBoss) return;
  // A component that is there already is reused, so binding a card again replaces the handler and
  // doesn't add a second component.
  const press = view.node.component(ClickComponet) ?? view.node.addComponent(ClickComponet);
  press.LongPress = new HandlerData(view.showBattleInfoWin, view);
}

export function bindSelf(self: RoleData, { scene, spellArea, equipArea, operateArea }: BattleStage) {
  bindCard(self, scene.heroSelf);
  self.timebar = scene.buttonbarArea.timebar;
  self.spellArea = spellArea;
  self.equipArea = equipArea;
  // The role has its card, time bar and areas by now, so a view that takes it over here can rely
  // on them.
  operateArea.initEvent(self);
  equipArea.roleId = self.id;
  scene.buffSelf.initEvent(self);
}
