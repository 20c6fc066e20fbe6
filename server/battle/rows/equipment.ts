/*
 * Describes the effects of equipment as data, keyed by spell id. A row may hold standing bonuses,
 * and may name a moment in `when`, narrow it with `if` and `limit`, and list steps that run in
 * order. The three tables are merged at the end, and index.ts spreads the result into ROWS, so an
 * id removed here becomes a locked one.
 */
import { BUFF } from '../conf.ts';
import type { Rows } from './vocabulary.ts';
import {
  change,
  curse,
  discard,
  draw,
  gain,
  heal,
  IS_FASTER,
  IS_HURT,
  lose,
  magic,
  ONCE_A_TURN,
  physical,
  RED,
  steal,
} from './words.ts';

/**
 * One object shared by several weapon rows, so changing it in place would change them all. 100015
 * spreads it into a new object before adding its own bonus. A role with attack 2 stands at 3 with
 * such a weapon.
 */
const SHARP = { attack: 1 };

/**
 * 100077 writes its own attack bonus instead of SHARP, since hero 7 gets 2 from it and others 1.
 * In 100014 the blow is the fallback: a target with a treasure loses that and takes no extra
 * damage.
 */
const weapons: Rows = {
  // 射日弓
  100014: {
    standing: SHARP,
    when: 'attackHit',
    steps: [{ do: 'if', if: ['target.treasures', '>', 0], yes: [discard('target', 'treasure')], no: [physical(1)] }],
  },
  // 霹雳权杖
  100015: { standing: { ...SHARP, spellDealt: 1 } },
  // 永恒之枪
  100016: { standing: SHARP, when: 'used', limit: { game: 2 }, steps: [physical(2)] },
  // 窃取之刃
  100017: { standing: SHARP, when: 'attackHit', if: ['target.publicCards', '>', 0], steps: [steal(1)] },
  // 复仇之刃
  100059: {
    standing: SHARP,
    when: 'hurt',
    if: ['strikeDamage', '>', 0],
    limit: { lifetime: 4 },
    steps: [change('self', 'attack', 1, 'strike')],
  },
  // 雷神之锤
  100077: { standing: { attack: { if: ['self.hero', '=', 7], yes: 2, no: 1 } }, buff: BUFF.hammer },
  // 如意金箍棒
  100134: {
    standing: SHARP,
    when: 'attackHit',
    if: IS_FASTER,
    steps: [physical({ if: ['self.hero', '=', 14], yes: 2, no: 1 })],
  },
  // 新手剑
  100136: { standing: SHARP },
};

/**
 * `wiseIf` does not forbid a use, unlike `if`: the wheel of fate below has one too and can be used
 * at full hit points. 100022 refills only from zero, so its own gains never pile up past 2.
 */
const armours: Rows = {
  // 矮人战铠
  100018: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [gain(BUFF.physicalShield, 4)],
    wiseIf: [{ stack: BUFF.physicalShield }, '<', 2],
  },
  // 涅墨亚狮皮
  100019: { standing: { physicalTaken: -1 } },
  // 龙鳞甲
  100020: { standing: { spellTaken: -1 } },
  // 羽衣
  100021: { when: 'attacked', limit: ONCE_A_TURN, steps: [change('self', 'defenceNeeded', -1, 'attack')] },
  // 埃癸斯之盾
  100022: { when: 'turnBegins', if: [{ stack: BUFF.shield }, '=', 0], steps: [gain(BUFF.shield, 2)] },
  // 昊天镜
  100023: { when: 'hurt', if: ['spellDamage', '>', 0], limit: { lifetime: 3 }, steps: [magic('spellDamage')] },
  // 金缕玉衣
  100024: { when: 'used', limit: ONCE_A_TURN, steps: [heal('self', 4)], wiseIf: ['self.lostHp', '>', 3] },
  // 旅人斗篷
  100025: { standing: { handLimit: 1 } },
};

/**
 * Step order matters here. 100028 needs three public cards and gives one up before the judgement;
 * 100036 heals up to 3 before it discards itself. 100108 counts turns in its own buff: 1, 2, then
 * 3 passes the `> 2` test, and the stack is removed before the magic so that counting starts
 * again.
 */
const treasures: Rows = {
  // 补天石
  100027: { when: 'turnBegins', if: IS_HURT, steps: [heal('self', { if: ['self.hero', '=', 12], yes: 2, no: 1 })] },
  // 潘多拉魔盒
  100028: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['self.publicCards', '>', 2],
    steps: [
      discard('self', 'public', 1),
      { do: 'judge', suits: RED, yes: [lose('target', 2)], no: [curse(BUFF.weak)] },
    ],
  },
  // 末日画卷
  100029: { when: 'used', limit: { cooldown: 3 }, steps: [magic(4)] },
  // 哈迪斯纹章
  100034: { when: 'used', limit: ONCE_A_TURN, steps: [magic({ if: ['earlierUses', '=', 0], yes: 3, no: 1 })] },
  // 魔金指环
  100035: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [change('target', 'strength', -1), change('self', 'strength', 1)],
  },
  // 黄金苹果
  100036: {
    buff: BUFF.apple,
    when: 'dying',
    limit: { lifetime: 3 },
    toldAs: 800014,
    steps: [{ do: 'healUpTo', who: 'self', amount: 3 }, discard('self', 'itself')],
  },
  // 命运之轮
  100063: {
    when: 'used',
    limit: ONCE_A_TURN,
    toldAs: 0,
    steps: [
      { do: 'askOption', options: [[heal('self', 3)], [draw('self', 2)], [change('self', 'attack', 2, 'turn')]] },
    ],
    wiseIf: ['self.lostHp', '>', 2],
  },
  // 风暴图腾
  100108: {
    buff: BUFF.totem,
    when: 'turnBegins',
    toldAs: 0,
    steps: [
      gain(BUFF.totem, 1),
      {
        do: 'if',
        if: [{ stack: BUFF.totem }, '>', 2],
        yes: [{ do: 'askRole', steps: [{ do: 'unbuff', who: 'self', id: BUFF.totem }, magic(4)] }],
      },
    ],
  },
};

/**
 * No id occurs in two of the tables. If one did, the later spread would win without an error.
 */
export const equipment: Rows = { ...weapons, ...armours, ...treasures };
