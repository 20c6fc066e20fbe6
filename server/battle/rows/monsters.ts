/*
 * Describes the abilities of monsters and bosses as data. They use the same rows as heroes and
 * equipment, but none is `used` by choice: each applies as a standing value or fires at a moment
 * such as a turn's start or a hit. Both tables are merged for index.ts.
 */
import { BUFF } from '../conf.ts';
import type { Condition, Rows } from './vocabulary.ts';
import { change, curse, discard, draw, gain, heal, magic } from './words.ts';

/**
 * Compares what is left with what is lost, so exactly half doesn't count: of 20 hit points, 10
 * fails and 9 against 11 passes.
 */
const IS_BELOW_HALF: Condition = ['self.hp', '<', 'self.lostHp'];

/**
 * 220002 stops at speed 0, and 220003 renews its shield only once it is gone, so neither runs on
 * without end.
 */
const ofAdventure: Rows = {
  // 坚壳
  220001: { standing: { physicalTaken: -1 } },
  // 缠绕
  220002: { when: 'attackHit', if: ['target.speed', '>', 0], steps: [change('target', 'speed', -1)] },
  // 幽体
  220003: { when: 'turnEnds', if: [{ stack: BUFF.physicalShield }, '=', 0], steps: [gain(BUFF.physicalShield, 1)] },
  // 毒牙
  220004: { when: 'attackHit', steps: [{ do: 'buff', who: 'target', id: BUFF.poisoned, turns: 2 }] },
  // 无餍
  220005: {
    when: 'turnBegins',
    toldAs: 0,
    steps: [{ do: 'anyEnemy', steps: [discard('target', 'public', 1), heal('self', 1)] }],
  },
  // 九首
  220006: { standing: { attacks: { if: IS_BELOW_HALF, yes: 2, no: 1 } } },
  // 凶性
  220007: { standing: { attack: { if: IS_BELOW_HALF, yes: 2 } } },
  // 诱食
  220008: { when: 'attackWon', if: ['target.publicCards', '>', 0], steps: [discard('target', 'public', 1)] },
  // 寒息
  220009: { when: 'attackHit', steps: [curse(BUFF.frozen)] },
  // 衔枝
  220010: { when: 'turnEnds', steps: [{ do: 'each', of: 'allies', steps: [draw('target', 1)] }] },
  // 踏青
  220011: { when: 'turnEnds', steps: [{ do: 'each', of: 'allies', steps: [heal('target', 1)] }] },
};

/**
 * 230001 loots only while the build pile holds a card.
 */
const ofBosses: Rows = {
  // 不灭之躯; that a boss loses no hit points is no matter of a row.
  230001: { when: 'beaten', if: ['self.buildPile', '>', 0], steps: [{ do: 'loot', who: 'target' }] },
  // 噬日
  230002: { when: 'turnBegins', limit: { cooldown: 3 }, steps: [{ do: 'each', of: 'others', steps: [magic(2)] }] },
  // 梦呓
  230003: { when: 'turnBegins', toldAs: 0, steps: [{ do: 'anyEnemy', steps: [discard('target', 'public', 1)] }] },
  // 群星错位
  230004: {
    when: 'turnBegins',
    toldAs: 0,
    steps: [
      {
        do: 'anyEnemy',
        steps: [change('target', 'strength', -1), change('target', 'intellect', -1), change('target', 'speed', -1)],
      },
    ],
  },
};

export const monsters: Rows = { ...ofAdventure, ...ofBosses };
