/*
 * Describes the skill cards as data: what a card demands in `if` or `targetIf`, then the steps it
 * runs when used. Amounts can be plain numbers or small expressions over the state of both roles,
 * and `count` carries how much the step before removed into the next one. index.ts spreads the
 * table into ROWS.
 */
import { BUFF } from '../conf.ts';
import type { Condition, Rows } from './vocabulary.ts';
import { change, choose, curse, discard, draw, gain, heal, IS_FASTER, magic, pay, physical, steal } from './words.ts';

/**
 * Given as `targetIf` by the three cards that deal with a target's hidden cards, so none of them
 * can be aimed at a role without one.
 */
const LIES_FACE_DOWN: Condition = ['target.faceDown', '>', 0];

/**
 * Steps that use `count` must follow the one that removes something. 100051 strips the equipment
 * first, so armour no longer softens the spell, and two pieces make 4 damage. 100144 and 100184
 * work the same way with shields and wounds. Cards that call `pay` also test for enough public
 * cards, `> 1` before paying 2, so that the price can be met. 100092 asks only a target with at
 * least two public cards, since agreeing costs him two; one with fewer takes the 4 damage at once.
 * 100081 deals 4 at strength 8 and 6 from 9 on.
 */
export const skillCards: Rows = {
  // 阿瑞斯之怒
  100037: { when: 'used', steps: [physical('self.attack')] },
  // 闪电风暴
  100038: { when: 'used', steps: [magic({ sum: [3, 'target.equipment'] })] },
  // 死亡一指
  100039: { when: 'used', steps: [magic(3)] },
  // 冥王挽歌
  100040: { when: 'used', steps: [{ do: 'buff', who: 'target', id: BUFF.dirge, stack: 4 }] },
  // 力量祝福
  100041: { when: 'used', if: ['self.attacksMade', '=', 0], steps: [change('self', 'attack', 2, 'turn')] },
  // 潜影蛇手
  100044: { when: 'used', steps: [choose('take', 'exposed', { if: IS_FASTER, yes: 2, no: 1 })] },
  // 洛基降临
  100045: { when: 'used', steps: [choose('discard', 'exposed', 2), draw('target', 1)] },
  // 诡计多端
  100046: { when: 'used', steps: [choose('discard', 'exposed'), draw('self', 1)] },
  // 灵魂汲取
  100048: { when: 'used', steps: [magic(2), heal('self', 2)] },
  // 战神祝福
  100049: {
    when: 'used',
    if: ['self.weapons', '>', 0],
    steps: [
      { do: 'buff', who: 'self', id: BUFF.warBlessing, stack: 1, turns: 1 },
      { do: 'wound', who: 'self' },
    ],
  },
  // 沉默之触
  100050: { when: 'used', steps: [curse(BUFF.noBuildCards)] },
  // 日蚀祭奠
  100051: { when: 'used', steps: [discard('target', 'equipment'), magic({ times: 2, of: 'count' })] },
  // 逆守为攻
  100052: { when: 'used', steps: [{ do: 'buff', who: 'self', id: BUFF.defenceAttacks, turns: 1 }] },
  // 伏击陷阱
  100053: { when: 'used', steps: [gain(BUFF.ambush, 1)] },
  // 魔力涌动
  100069: { when: 'used', steps: [draw('self', { per: 2, of: 'self.intellect' })] },
  // 混沌怒击
  100081: { when: 'used', steps: [physical({ if: ['self.strength', '>', 8], yes: 6, no: 4 })] },
  // 混沌智谋
  100085: { when: 'used', steps: [discard('target', 'public', { if: ['self.intellect', '>', 8], yes: 4, no: 3 })] },
  // 混沌之力-速度
  100088: { when: 'used', steps: [steal({ if: ['self.strength', '>', 8], yes: 3, no: 2 })] },
  // 破甲术
  100123: {
    when: 'used',
    targetIf: [{ stack: BUFF.physicalShield, of: 'target' }, '>', 0],
    steps: [{ do: 'unbuff', who: 'target', id: BUFF.physicalShield }, magic(1)],
  },
  // 属性赋能
  100124: {
    when: 'used',
    if: ['self.publicCards', '>', 1],
    steps: [pay(2), change('self', 'strength', 1), change('self', 'intellect', 1), change('self', 'speed', 1)],
  },
  // 虚空之眼
  100089: { when: 'used', targetIf: LIES_FACE_DOWN, steps: [{ do: 'faceUp', who: 'target' }] },
  // 深渊之眼
  100091: { when: 'used', targetIf: LIES_FACE_DOWN, steps: [{ do: 'peek', who: 'target' }] },
  // 混乱抉择
  100092: {
    when: 'used',
    targetIf: LIES_FACE_DOWN,
    steps: [
      {
        do: 'if',
        if: ['target.publicCards', '>', 1],
        yes: [{ do: 'askToAgree', yes: [steal(2)], no: [magic(4)] }],
        no: [magic(4)],
      },
    ],
  },
  // 索引咒
  100125: {
    when: 'used',
    if: ['self.publicCards', '>', 0],
    steps: [pay(1), { do: 'draw', who: 'self', amount: 2, pile: 'build' }],
  },
  // 虚弱术
  100126: { when: 'used', if: ['self.publicCards', '>', 1], steps: [pay(2), curse(BUFF.weak)] },
  // 护盾爆炸
  100144: {
    when: 'used',
    if: [{ stack: BUFF.shield }, '>', 0],
    steps: [
      { do: 'unbuff', who: 'self', id: BUFF.shield },
      { do: 'each', of: 'others', steps: [magic('count')] },
    ],
  },
  // 巩固防御
  100172: { when: 'used', if: ['self.publicCards', '>', 0], steps: [pay(1), gain(BUFF.physicalShield, 3)] },
  // 伤口愈合
  100184: {
    when: 'used',
    if: ['self.wounds', '>', 0],
    steps: [discard('self', 'wounds'), heal('self', { times: 2, of: 'count' })],
  },
};
