/*
 * Describes the cards of the public pile as data, from attribute cards to the lightning that waits
 * in a judge zone. Rows of the same shape are built once and shared.
 */
import { gameconf } from '#proto';
import { BUFF, DUEL_CARDS } from '../conf.ts';
import type { NumberName, Row, Rows } from './vocabulary.ts';
import { change, choose, curse, discard, draw, heal, lose, magic, physical } from './words.ts';

/**
 * Offers two alternatives through `effects` instead of one list of steps: raise the attribute by 2
 * or lower it by 1.
 */
const attribute = (number: NumberName): Row => ({
  when: 'used',
  effects: [[change('target', number, 2)], [change('target', number, -1)]],
  helps: true,
});

/** Played alone only to lengthen a combo. */
const comboCard: Row = { when: 'used', if: ['self.combos', '>', 0] };

/**
 * In 100009 `self` is the role in whose judge zone it lies: a club discards it and deals 4,
 * another suit passes it on. The empty rows at the end are needed, since an id without a row would
 * be locked.
 */
export const publicCards: Rows = {
  100003: attribute('strength'),
  100004: attribute('intellect'),
  100005: attribute('speed'),
  // 摧毁
  100006: { when: 'used', steps: [choose('discard', 'unguarded')] },
  // 愤怒
  100007: { when: 'used', steps: [lose('self', 1), magic(3)], wiseIf: ['self.hp', '>', 2] },
  // 封禁
  100008: { when: 'used', steps: [curse(BUFF.noSkillCards)] },
  // 雷电
  100009: {
    when: 'turnBegins',
    toldAs: 0,
    steps: [
      {
        do: 'judge',
        suits: [gameconf.CardSuitType.CSTClub],
        yes: [discard('self', 'itself'), magic(4, 'self')],
        no: [{ do: 'passOn' }],
      },
    ],
  },
  // 窃取
  100010: { when: 'used', steps: [choose('take', 'unguarded')] },
  // 增盈
  100011: { when: 'used', steps: [draw('self', 2)], helps: true },
  // 治疗
  100012: { when: 'used', steps: [heal('target', 4)], helps: true, wiseIf: ['self.lostHp', '>', 3] },
  // 进攻, 防守 and the duel cards
  100078: comboCard,
  100079: comboCard,
  ...Object.fromEntries(DUEL_CARDS.map((id) => [id, comboCard])),
  // 决斗
  100133: {
    when: 'used',
    steps: [{ do: 'askToLay', most: 1, lost: [physical(2)] }],
    wiseIf: ['self.publicCards', '>', 1],
  },
  // 禁止 only answers another card, and 伤口牌 only takes up room.
  100166: {},
  100185: {},
};
