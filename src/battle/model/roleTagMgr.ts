/*
 * Turns one tagged value from the server into a write on a role. updateByTag looks the tag up in a
 * table of routines and runs the one it finds; nearly all routines come from two small factories,
 * so supporting a further tag is mostly a matter of one more row. Attributes and combo data also
 * raise a battle event, while the plain values are just assigned.
 */
import { gameconf, logicmsg } from '#proto';
import { BattleMgr } from './battleMgr.ts';
import type { RoleData } from './roleData.ts';

const { RoleTag } = logicmsg;
const { HeroStatType } = gameconf;

type Routine = (role: RoleData, data: logicmsg.RoleTagData, isSilent: boolean) => unknown;

function property(name: 'atk' | 'strength' | 'intellect' | 'speed', stat: gameconf.HeroStatType): Routine {
  return (role, { prop_data }, isSilent) => {
    const { value = 0, baseValue = 0 } = prop_data ?? {};
    // Must be taken before the write below. With atk at 3 and a value of 5 the event tells 2;
    // without prop_data both numbers count as 0 and it tells -3.
    const change = value - role[name];
    role[`${name}Base`] = baseValue;
    role[name] = value;
    // Runs for a silent change too; silence holds back just the event.
    if (name === 'intellect') role.executeAttriChanged();
    if (!isSilent) BattleMgr.instance?.emit(BattleMgr.ROLE_ATTRICHANGED, role, stat, change, name === 'atk');
  };
}

/**
 * Key ties the reader's result to the field's type, so a mismatched row in the table doesn't
 * compile.
 */
function plain<Key extends keyof RoleData>(key: Key, read: (data: logicmsg.RoleTagData) => RoleData[Key]): Routine {
  return (role, data) => {
    role[key] = read(data);
  };
}

const combo: Routine = (role, { combo_data }) => {
  role.comboData = combo_data;
  BattleMgr.instance?.emit(BattleMgr.ROLE_COMBODATA_CHANGED, role);
};

/** Writes the server's tagged values into a role. */
export class RoleTagMgr {
  private static _instance: RoleTagMgr | undefined;
  static get instance(): RoleTagMgr {
    RoleTagMgr._instance ??= new RoleTagMgr();
    return RoleTagMgr._instance;
  }

  private readonly routines = new Map<logicmsg.RoleTag, Routine>([
    [RoleTag.ROLE_TAG_GENDER, plain('gender', (data) => data.uValue)],
    [RoleTag.ROLE_TAG_HP, plain('hp', (data) => data.iValue)],
    [RoleTag.ROLE_TAG_MAX_HP, plain('maxHp', (data) => data.uValue)],
    [RoleTag.ROLE_TAG_ATTACK, property('atk', 0)],
    [RoleTag.ROLE_TAG_STRENGTH, property('strength', HeroStatType.HSTStrength)],
    [RoleTag.ROLE_TAG_INTELLECT, property('intellect', HeroStatType.HSTIntellect)],
    [RoleTag.ROLE_TAG_SPEED, property('speed', HeroStatType.HSTSpeed)],
    [RoleTag.ROLE_TAG_HAND_LIMIT, plain('handLimit', (data) => data.prop_data?.value ?? 0)],
    [RoleTag.ROLE_TAG_COMBO_DATA, combo],
    [RoleTag.ROLE_TAG_FACE_DOWN, plain('isFaceDown', (data) => data.bValue)],
    [RoleTag.ROLE_TAG_FORCE, plain('force', (data) => data.uValue)],
    [RoleTag.ROLE_TAG_LOST_HP, plain('hpLost', (data) => data.uValue)],
    [RoleTag.ROLE_TAG_DYING_STATUS, plain('dying', (data) => data.bValue)],
  ]);

  /** A silent change of an attribute isn't told for the log. */
  updateByTag(role: RoleData, tag: logicmsg.RoleTag, data = logicmsg.RoleTagData.create(), isSilent = false) {
    // A tag without a routine is ignored.
    this.routines.get(tag)?.(role, data, isSilent);
  }
}
