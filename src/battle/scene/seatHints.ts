/*
 * Points a guide bubble at a hero's card when a message shows who he is to the player. A phase
 * notice leads to the team or boss hints, according to the mode, and a set-hero notice to the
 * force hint. They all end in one helper that derives a default look from the card's position.
 */
import type { Node } from '#engine';
import { type logicmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { DirectorType, PhaseType } from '#src/shell/gameEnum.ts';
import { FocusType, GuidePromptComp, type HintLook } from '#src/ui/guide/guidePromptComp.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { type BattleStage, listen } from './battleStage.ts';

const HINT = {
  enemyOfTwo: 30001,
  partner: 40001,
  boss: 50001,
  ownFaceDown: 60001,
  otherForce: 70001,
  ownForce: 80001,
  otherFaceDown: 90001,
};
/** Beside a card of the top row the bubble would touch the screen's edge. */
const LOWERED = -80;

/**
 * Without a card nothing is told. The look is spread last, so a caller's value replaces the
 * default; without a part the bubble points at the whole card.
 */
function explain({ heroCard }: RoleData, pid: number, look: HintLook = {}, part?: Node) {
  if (!heroCard) return;
  GuidePromptComp.explain(part ?? heroCard.node, pid, {
    focusType: FocusType.rect,
    arrowDirection: heroCard.isLeftDir ? DirectorType.left : DirectorType.right,
    offsety: heroCard.isTopDir ? LOWERED : 0,
    ...look,
  });
}

function explainTeam(role: RoleData) {
  const { id: roleId, heroCard } = role;
  if (role.isSelf) return;
  // For the partner, the offset of 0 cancels the lowering that a card in the top row would get.
  if (BattleMgr.isEnemy(roleId))
    explain(role, HINT.enemyOfTwo, { roleId, focusType: FocusType.circle }, heroCard?.figureNode);
  else explain(role, HINT.partner, { roleId, offsety: 0 }, heroCard?.cardCountArea);
}

function explainFaction(role: RoleData) {
  // This comes first, so a boss who still lies face down gets the face-down hint and is not given
  // away.
  if (role.isFaceDown) explain(role, role.isSelf ? HINT.ownFaceDown : HINT.otherFaceDown);
  else if (role.isBoss) explain(role, HINT.boss, { roleId: role.id });
}

/** Explains once who is who at the table: when his turn begins, or when he shows his force. */
export class SeatHints {
  constructor(stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYPHASE]: this.onNotifyphase,
      [ProtoBufId.LOGICMSG_CNOTIFYSETHERO]: this.onNotifySetHero,
    });
  }

  private onNotifyphase({ role_id, phase }: logicmsg.CNotifyPhase) {
    const role = BattleMgr.getRoleById(role_id);
    if (!role || phase !== PhaseType.PhaseTypeBegin) return;
    if (TableDataMgr.is2v2) explainTeam(role);
    if (TableDataMgr.isBattleBoss) explainFaction(role);
  }

  private onNotifySetHero({ id }: logicmsg.CNotifySetHero) {
    const role = BattleMgr.getRoleById(id);
    if (!TableDataMgr.isBattleBoss || !role || role.isSelf || role.isBoss || role.isFaceDown) return;
    const { force } = role;
    // Without an own role the comparison is with undefined, so the hint is that for another force.
    explain(role, force === BattleMgr.selfRole?.force ? HINT.ownForce : HINT.otherForce, { force });
  }
}
