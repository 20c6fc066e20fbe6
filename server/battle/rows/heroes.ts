/*
 * Describes the skills of heroes as data, one table for each pantheon and two more for skills that
 * don't belong to a single hero. A row with `when: 'used'` is played by choice, within its `limit`
 * and at the price in `paidWith` or `spends`; other moments fire the row from events such as a hit
 * or a turn's start, and `standing` values simply apply. Steps run in order, and a later one can
 * use what an earlier one left, such as the hit points after a loss. The tables end up in one flat
 * object that index.ts spreads into ROWS.
 */
import { gameconf } from '#proto';
import { BUFF, DUEL_CARDS, SPELL } from '../conf.ts';
import type { Condition, Rows } from './vocabulary.ts';
import {
  BLACK,
  change,
  choose,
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
 * Serves both as the price 200086 is paid with and as the cards that buy a role off in 200047, so
 * a change here moves both. 200098 and 200026 keep narrower lists of their own: the first leaves
 * out the duel cards, the second the attack card.
 */
const BASIC_CARDS = [SPELL.attackCard, SPELL.defenceCard, ...DUEL_CARDS];
/**
 * Looks at the target and not at the user, which is why the rows below give it as `targetIf` and
 * not as `if`.
 */
const HIDES_FIGURE: Condition = ['target.shownFigure', '=', 0];

/**
 * A condition is one comparison, so 200003 folds two into it: lostHp is the value only while no
 * attack was made, and without a `no` value there is nothing above 0 to pass. 200040 tests
 * intellect twice: once to refuse a use that would strike nobody, then per target. 200002 compares
 * suits as numbers and so depends on the order of CardSuitType. 200049 adds 1 attack per 3 attacks
 * won, at most 3: six wins give 2, twelve still give 3.
 */
const greece: Rows = {
  // 宙斯: 神雷裁决, 众神之王
  200006: {
    when: 'used',
    limit: { cooldown: 2 },
    steps: [{ do: 'judge', suits: BLACK, yes: [magic(3)], no: [draw('self', 1)] }],
  },
  200001: {
    when: 'attackWon',
    if: ['self.intellect', '>', 'target.intellect'],
    steps: [change('self', 'attack', 1, 'strike')],
  },
  // 波塞冬: 怒海狂涛, 潮汐往复
  200002: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [
      magic(1),
      { do: 'if', if: ['paidSuit', '>', gameconf.CardSuitType.CSTDiamond], yes: [discard('target', 'equipment', 1)] },
    ],
  },
  200003: {
    when: 'turnEnds',
    if: [{ if: ['self.attacksMade', '=', 0], yes: 'self.lostHp' }, '>', 0],
    steps: [heal('self', 1)],
  },
  // 美杜莎: 石化凝视, 蛇发反噬
  200007: {
    when: 'used',
    limit: { game: 2 },
    steps: [curse(BUFF.petrified)],
    wiseIf: [{ stack: BUFF.petrified, of: 'target' }, '=', 0],
  },
  200005: { when: 'hurt', if: ['strikeDamage', '>', 0], steps: [lose('target', 1)] },
  // 雅典娜: 智慧审判, 智压群雄
  200040: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['lowestIntellect', '<', 'self.intellect'],
    steps: [
      {
        do: 'each',
        of: 'others',
        steps: [
          {
            do: 'if',
            if: ['target.intellect', '<', 'self.intellect'],
            yes: [magic(1), discard('target', 'public', 1)],
          },
        ],
      },
    ],
  },
  200041: {
    when: 'hurt',
    if: ['spellDamage', '>', 0],
    steps: [{ do: 'buff', who: 'target', id: BUFF.outwitted, turns: 2 }],
  },
  // 赫拉克勒斯: 无所畏惧, 十二功绩
  200048: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [{ do: 'askToLay', most: Infinity, lost: [physical(3)] }],
    wiseIf: ['self.publicCards', '>', 2],
  },
  200049: { standing: { attack: { least: [{ per: 3, of: 'self.attacksWon' }, 3] } } },
  // 阿瑞斯: 战争狂澜, 嗜战
  200047: {
    when: 'used',
    limit: { game: 1 },
    steps: [
      { do: 'each', of: 'others', steps: [{ do: 'askToPay', amount: 2, cards: BASIC_CARDS, no: [physical(3)] }] },
    ],
  },
  200045: { when: 'attackBlocked', steps: [draw('self', 1)] },
};

/**
 * A missing `no` means that nothing happens: 200015 lowers the defence needed by 1 on a red card
 * and does nothing on another. 200011 adds the user's weapons to a base of 2, so one weapon makes
 * it 3. 200085 runs its step for the roles that were chosen, and being optional it can be passed
 * over.
 */
const north: Rows = {
  // 托尔: 雷霆飞锤, 风暴之子
  200011: { when: 'used', limit: { game: 3 }, steps: [physical({ sum: [2, 'self.weapons'] })] },
  200008: { standing: { attack: { if: ['self.comboCards', '>', 1], yes: 1 } } },
  // 奥丁: 绝对洞察, 独目换智
  200087: { when: 'used', limit: ONCE_A_TURN, toldAs: 0, steps: [{ do: 'askSuit', yes: [magic(1)] }] },
  200010: { standing: { maxHp: -1, buildDraw: 1 } },
  // 芙蕾雅: 美的祝福, 爱之护佑
  200086: {
    when: 'used',
    limit: ONCE_A_TURN,
    paidWith: BASIC_CARDS,
    steps: [heal('target', 2)],
    helps: true,
    wiseIf: ['target.lostHp', '>', 1],
  },
  200085: {
    when: 'hurt',
    limit: ONCE_A_TURN,
    isOptional: true,
    steps: [{ do: 'each', of: 'chosen', steps: [{ do: 'buff', who: 'target', id: BUFF.shield, stack: 1 }] }],
    helps: true,
  },
  // 芬里尔: 狂怒, 撕咬
  200024: { standing: { attack: { if: ['self.intellect', '<', 3], yes: 1 } } },
  200013: { when: 'attackHit', steps: [{ do: 'wound', who: 'target' }] },
  // 洛基: 偷梁换柱, 谎言之舌
  200035: { when: 'used', limit: ONCE_A_TURN, steps: [steal(1)], wiseIf: ['target.publicCards', '>', 0] },
  200015: {
    when: 'attacked',
    isOptional: true,
    steps: [{ do: 'judge', suits: RED, yes: [change('self', 'defenceNeeded', -1, 'attack')] }],
  },
  // 布伦希尔德: 天马突袭, 英灵之约
  200044: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [physical({ if: ['target.publicCards', '=', 0], yes: 2, no: 1 })],
  },
  200039: { when: 'attackWon', limit: ONCE_A_TURN, if: IS_HURT, steps: [heal('self', 1)] },
};

/**
 * 200073 pays before it gives, and its `if` keeps the price affordable: at 7 hit points, the
 * lowest allowed, the user is left with 5. 200059 turns what it spends into attack for the strike
 * through `count`, with no upper bound. 200026 has no `limit`; it is held back by needing a combo
 * and a card to pay with. 200065 heals 1 above 5 hit points and 2 at 5 or below.
 */
const huaXia: Rows = {
  // 女娲: 创世之息, 抟土造人
  200073: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['self.hp', '>', 6],
    steps: [lose('self', 2), heal('target', 3), draw('target', 1)],
    helps: true,
  },
  200016: { when: 'turnBegins', if: ['self.publicCards', '<', 3], steps: [draw('self', 1)] },
  // 九尾狐: 魅惑, 九命
  200027: {
    when: 'used',
    limit: { game: 2 },
    steps: [curse(BUFF.noHeroSpells), curse(BUFF.charmed)],
    wiseIf: [{ stack: BUFF.charmed, of: 'target' }, '=', 0],
  },
  200017: { when: 'dying', limit: { game: 1 }, steps: [{ do: 'healUpTo', who: 'self', amount: 7 }] },
  // 孙悟空: 七十二变, 火眼金睛
  200098: {
    when: 'used',
    limit: ONCE_A_TURN,
    paidWith: [SPELL.attackCard, SPELL.defenceCard],
    steps: [choose('take', 'unguarded')],
  },
  200020: { when: 'attackHit', if: ['target.publicCards', '>', 0], steps: [discard('target', 'public', 1)] },
  // 蚩尤: 万兵之主, 铜头铁额
  200059: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['self.combos', '>', 0],
    steps: [change('self', 'attack', 'count', 'strike')],
    spends: Infinity,
  },
  200021: { standing: { physicalTaken: { if: ['self.armours', '=', 0], yes: -1 } } },
  // 嫦娥: 月华, 广寒
  200065: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [heal('target', { if: ['target.hp', '>', 5], yes: 1, no: 2 })],
    helps: true,
    wiseIf: ['target.lostHp', '>', 0],
  },
  200022: { standing: { handLimit: 2 } },
  // 哪吒: 天罡战术, 三头六臂
  200026: {
    when: 'used',
    if: ['self.combos', '>', 0],
    paidWith: [SPELL.defenceCard, ...DUEL_CARDS],
    steps: [choose('discard', 'unguarded')],
  },
  200023: { standing: { attacks: 1, attack: { if: ['self.attacksMade', '=', 2], yes: -1 } } },
};

/**
 * 200077 needs more than 1 hit point, so its own price cannot bring the user to zero. The price
 * comes first and so counts in the comparison: at 5 against 5 the user drops to 4, and the target
 * takes 3. 200068 uses `least` to demand that both strength and speed are above 3, and strikes
 * before it discards, so armour still softens that blow. 200066 uses up the guard that 200036
 * sets, and 200036 adds one only when there is none.
 */
const egypt: Rows = {
  // 阿努比斯: 末日审判, 亡者引渡
  200075: { when: 'used', limit: ONCE_A_TURN, steps: [{ do: 'askToPay', amount: 1, no: [magic(3)] }] },
  200025: { when: 'hurt', limit: ONCE_A_TURN, if: ['self.hp', '<', 8], steps: [draw('self', 1)] },
  // 阿蒙拉: 日轮灼世, 黎明重生
  200061: {
    when: 'used',
    limit: ONCE_A_TURN,
    steps: [{ do: 'each', of: 'others', steps: [magic({ least: ['count', 3] })] }],
    spends: 3,
  },
  200028: { when: 'turnBegins', if: ['self.hp', '<', 9], steps: [heal('self', 1)] },
  // 荷鲁斯: 法老审判, 苍穹之翼
  200077: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['self.hp', '>', 1],
    steps: [lose('self', 1), magic({ if: ['target.hp', '>', 'self.hp'], yes: 3, no: 2 })],
  },
  200033: { when: 'battleStart', steps: [gain(BUFF.physicalShield, 3)] },
  // 赛特: 绝日归尘, 沙暴
  200068: {
    when: 'used',
    limit: { game: 1 },
    if: [{ least: ['self.baseStrength', 'self.baseSpeed'] }, '>', 3],
    steps: [physical(5), discard('target', 'equipment')],
  },
  200034: { standing: { defenceDemanded: { if: IS_FASTER, yes: 1 } } },
  // 盖布: 震地荡山, 大地之躯
  200066: {
    when: 'used',
    limit: ONCE_A_TURN,
    targetIf: [{ stack: BUFF.stoneGuard, of: 'target' }, '>', 0],
    steps: [
      { do: 'unbuff', who: 'target', id: BUFF.stoneGuard },
      { do: 'each', of: 'enemies', steps: [physical(2)] },
    ],
    helps: true,
  },
  200036: { when: 'turnEnds', if: [{ stack: BUFF.stoneGuard }, '=', 0], steps: [gain(BUFF.stoneGuard, 1)] },
  // 芭丝特: 疾风之速, 猫步
  200081: {
    when: 'used',
    limit: ONCE_A_TURN,
    if: ['self.speed', '>', 1],
    steps: [change('self', 'speed', -1), draw('self', 2)],
  },
  200042: {
    when: 'attacked',
    limit: ONCE_A_TURN,
    if: IS_FASTER,
    steps: [change('self', 'defenceNeeded', -1, 'attack')],
  },
};

/**
 * 300006 asks each other role for one card and takes a hit point from those who don't pay. It
 * names no `cards`, so unlike 200047 it doesn't narrow what may be paid with.
 */
const oldOnes: Rows = {
  // 乌勒萨: 古神低语, 深海缄默
  300006: {
    when: 'turnBegins',
    steps: [{ do: 'each', of: 'others', steps: [{ do: 'askToPay', amount: 1, no: [lose('target', 1)] }] }],
  },
  200083: {
    when: 'used',
    limit: { game: 2 },
    steps: [curse(BUFF.noBuildCards)],
    wiseIf: [{ stack: BUFF.noBuildCards, of: 'target' }, '=', 0],
  },
  // 葛摩尔: 原始力量, 吞噬
  200029: { standing: { attack: 2 }, buff: BUFF.primal },
  200052: { when: 'attackHit', if: IS_HURT, steps: [heal('self', 1)] },
};

/** They come with the figure. */
const kings: Rows = {
  200096: { when: 'used', limit: { game: 1 }, targetIf: HIDES_FIGURE, steps: [heal('target', 2)], helps: true },
  200097: { when: 'used', limit: { game: 1 }, targetIf: HIDES_FIGURE, steps: [magic(2)] },
};

/** They count only from the round of the awakening on. */
const awakenings: Rows = {
  200100: { standing: { attack: 1 } },
  200101: { standing: { spellDealt: 1 } },
  200102: { standing: { publicDraw: 1 } },
};

/**
 * The ids of all seven tables are distinct. Keep them so, because a repeated id would silently
 * replace the earlier row.
 */
export const heroes: Rows = { ...greece, ...north, ...huaXia, ...egypt, ...oldOnes, ...kings, ...awakenings };
