/*
 * Seats a battle with several other roles. Every role except the player's gets a hero card of its
 * own, which `Seating` creates and arranges, while the player's role is bound to the stage's fixed
 * views. One `Seating` is made in `initEvents` and passed to each handler that places something,
 * so hero cards and the spirit's panel are laid out by the same object. The panels for the spirit
 * and the figure are created by the first message that needs them and reused by later ones.
 */
import type { Node } from '#engine';
import { type logicmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { ToastPlace } from '#src/ui/feedback/toastPlace.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { FigureInfoView } from '../views/hud/figureInfoView.ts';
import { offerRules } from '../views/hud/rulesLink.ts';
import { HeroSpiritComp } from '../views/spirit/heroSpiritComp.ts';
import { BattleSceneBase } from './battleSceneBase.ts';
import { type BattleStage, listen } from './battleStage.ts';
import { bindCard, bindSelf } from './bindRole.ts';
import { SeatHints } from './seatHints.ts';
import { Seating } from './seating.ts';

/** Battles of more than two, and those of the adventure. */
export class BattleSceneMultiplayer extends BattleSceneBase {
  protected override _bgMusicName = 'fight_force';

  /** As large as the screen, less a phone's notch. */
  roleArea!: Node;

  private _figureInfo: FigureInfoView | undefined;

  protected override initEvents(stage: BattleStage) {
    super.initEvents(stage);
    const seating = new Seating(this.roleArea, this.node.componentBelow(ToastPlace));
    listen(this, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYROLES]: () => this.layoutRoles(stage, seating),
      [ProtoBufId.LOGICMSG_CNOTIFYCREATEROLE]: () => this.seatOthers(seating),
      [ProtoBufId.LOGICMSG_CNOTIFYROLEHEROSPIRIT]: ({ role_id }) => this.showSpirit(role_id, stage, seating),
      [ProtoBufId.LOGICMSG_CNOTIFYROLEFIGURE]: ({ role_id, figure }) => this.showFigure(role_id, figure, stage),
    });
    new SeatHints(stage);
  }

  override addSpiritSpell(spellId: number) {
    this.spiritNode?.component(HeroSpiritComp)?.addSpell(spellId);
  }

  override handleRevenge({ revenge_data }: logicmsg.CNotifyOperateResult) {
    if (revenge_data) this._figureInfo?.setRevengeData(revenge_data.figure);
  }

  private layoutRoles(stage: BattleStage, seating: Seating) {
    const { selfRole } = BattleMgr;
    if (selfRole) bindSelf(selfRole, stage);
    // Without data for the mode no other role is seated and no rules are offered, but the player's
    // own views are bound already.
    if (!TableDataMgr.gameModeData) return GameCore.addActionInfo(words_ch.battle_modeerror);
    this.seatOthers(seating);
    offerRules(stage.battleInfo?.node);
  }

  private seatOthers(seating: Seating) {
    // Roles that have a card are passed over, so this can run again whenever a role is added. With
    // the player, three seated roles and one new role, one card is made and then all are arranged
    // afresh.
    const needsCard = (role: RoleData) => !role.isSelf && !role.heroCard;
    for (const role of BattleMgr.roles.filter(needsCard)) bindCard(role, seating.createHero(role));
    seating.arrange();
  }

  private showSpirit(roleId: number, { operateArea }: BattleStage, seating: Seating) {
    // Only the player's own spirit has a panel here.
    if (!BattleMgr.isSelf(roleId)) return;
    if (!this.spiritNode) {
      this.spiritNode = ViewUtil.createPrefabNode('prefabs/game/heroSpirit')!;
      seating.addSpirit(this.spiritNode);
    }
    const panel = this.spiritNode.component(HeroSpiritComp)!;
    operateArea.spiritComp = panel;
    panel.roleId = roleId;
  }

  private showFigure(roleId: number, figure: number, { battleInfo }: BattleStage) {
    // The panel needs `battleInfo` as its parent. Until it has been created, `handleRevenge` has
    // no effect.
    if (!TableDataMgr.isZSZB || !BattleMgr.isSelf(roleId) || !battleInfo) return;
    if (!this._figureInfo) {
      this._figureInfo = ViewUtil.createPrefabNode('prefabs/game/figureInfoView')!.component(FigureInfoView)!;
      // Behind the banners and the log.
      battleInfo.node.insertChild(this._figureInfo.node, 0);
    }
    this._figureInfo.figure = figure;
  }
}
