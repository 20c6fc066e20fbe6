import { Emitter } from '#engine';
import type { gameconf, logicmsg } from '#proto';
import type { Spell } from '../spells/spell.ts';
import type { Card } from './card.ts';
import type { RoleData } from './roleData.ts';

/** One of the buttons among which the player chooses: a spell to trigger, or a number to answer with. */
export type SelectOption = { spell?: Spell; data?: number; label: string };

/** What the battle announces, and with which arguments. Names that end in ids are written as template literals. */
export type BattleEvents = {
  /** With the card that has started the operation. */
  askOperate: [card?: Card];
  endOperate: [];
  triggerSpell: [];
  role_selectChanged: [roleId: number];
  multiSelect: [options: SelectOption[], canCancel?: boolean, prompt?: string];
  updateNeedcard: [];
  CAskChooseUseCard: [ask: logicmsg.CAskChooseUseCard];
  END_COMBO: [];
  NOTIFY_JUDGERESULT: [result: logicmsg.CNotifyJudgeResult];
  NOTIFY_SETHERO: [roleId: number];
  NOTIFY_SETHEROFinished: [];
  NOTIFY_BUFF_REVENGE: [figure: number];
  NOTIFY_GAMEROUND: [];
  /** The own role's added spells, or the ids of its removed ones. */
  UPDATE_SPELL: [spells: logicmsg.CNotifySetSpell_Spell[] | number[], isRemove?: boolean];
  ROLE_COMBODATA_CHANGED: [role: RoleData];
  ROLE_ATTRICHANGED: [role: RoleData, stat: gameconf.HeroStatType, change: number, isAtk?: boolean];
  [leavesZone: `from${number}`]: [move: logicmsg.MoveCard];
  /** Without a move when the server tells what lies in the zone. */
  [entersZone: `to${number}`]: [move: logicmsg.MoveCard | undefined, cardIds?: number[]];
  [ofRole: `ROLE_ATTRICHANGED${number}`]: [];
  [ofRole: `updateBuff${number}`]: [buff: logicmsg.CNotifyRoleBuffEffect];
  [ofRoleAndHandle: `UPDATE_BUFF_SP${number}_${number}`]: [buff: logicmsg.CNotifyRoleBuffEffect];
  [ofSpellAndRole: `SPELL_DATA_CHANGED_${number}_${number}`]: [roleId: number, extra?: unknown];
  [ofSpell: `SPELL_ICON_${number}`]: [state: boolean];
};

type BattleHandler<Name extends keyof BattleEvents> = (...args: BattleEvents[Name]) => unknown;

/** Handlers run at once, inside `emit`. Subscriptions of components end with them. */
export class BattleBus {
  private readonly emitter = new Emitter();

  on<Name extends keyof BattleEvents>(name: Name, handler: BattleHandler<Name>, owner: object) {
    this.emitter.on(name, handler, owner);
  }
  off<Name extends keyof BattleEvents>(name: Name, handler: BattleHandler<Name>, owner: object) {
    this.emitter.off(name, handler, owner);
  }
  emit<Name extends keyof BattleEvents>(name: Name, ...args: BattleEvents[Name]) {
    this.emitter.emit(name, ...args);
  }
  removeAll(owner: object) {
    this.emitter.removeAll(owner);
  }
  protected dropListeners() {
    this.emitter.dropListeners();
  }
}
