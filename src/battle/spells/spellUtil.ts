// Small steps that several spells share.
import type { Node } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import { holdMessages } from '../model/holdMessages.ts';
import type { RoleData } from '../model/roleData.ts';
import type { StatReqs } from './spell.ts';

const { HeroStatType } = gameconf;

/** What is played instead of attack and defence where the turns are public. */
export const DUEL_CARDS: readonly number[] = [100_000, 100_001, 100_002];

export function meetsRequirement(role: RoleData, { StatType, Value, UseBaseValue }: StatReqs[number]): boolean {
  switch (StatType) {
    case HeroStatType.HSTStrength:
      return (UseBaseValue ? role.strengthBase : role.strength) >= Value;
    case HeroStatType.HSTIntellect:
      return (UseBaseValue ? role.intellectBase : role.intellect) >= Value;
    case HeroStatType.HSTSpeed:
      return (UseBaseValue ? role.speedBase : role.speed) >= Value;
    default:
      return true;
  }
}

/** A spell of which the server has told nothing has no limit. */
export function hasUsesLeft(record: logicmsg.CNotifyUpdateSpellData | undefined): boolean {
  if (!record) return true;
  return (
    !record.waitTurn &&
    (!record.has_use_times_limit || record.max_use_times > record.used_times) &&
    (!record.has_use_times_limit_in_game || record.max_used_times_in_game > record.used_times_in_game)
  );
}

/** The key of a line in the voice of the role's hero. */
export const dubOf = (role: RoleData | undefined, line: string): string | undefined =>
  role && `${UserDataMgr.heroData.getDubHeroId(role.hero_id)}_${line}`;

export const heroNodeOf = (roleId: number): Node | undefined => BattleMgr.getRoleById(roleId)?.heroCardNode;

export const selectedTargets = () => BattleMgr.selectedRoleIds.map((target_id) => ({ target_id }));

export const firstSelectedCard = (): Card | undefined => BattleMgr.getGamecardById(BattleMgr.selectedCardIds[0]);

/** Answers the open `CAskOperate`. */
export function answer(datas: readonly number[], targetId = 0) {
  WebSocketMgr.instance.ReqOperate(BattleMgr.selfRoleId, datas, targetId);
}

/** Holds the server's messages while an effect plays; gives what `handleAnimate` answers. */
export function holdWhile(play: (effects: GameAnimateMgr, finish: () => void) => void, done?: () => void): boolean {
  const effects = BattleMgr.animateMgr;
  if (!effects) return withoutHold(done);
  const release = holdMessages();
  play(effects, () => {
    done?.();
    release();
  });
  return true;
}

/** What `handleAnimate` does when there is nothing to wait for. */
export function withoutHold(done?: () => void): false {
  done?.();
  return false;
}
