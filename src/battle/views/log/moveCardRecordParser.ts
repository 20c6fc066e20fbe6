/*
 * Builds the log's line for a notified move of cards. `parseMoveCard` turns both zones into their
 * owners and picks a writer by the type of the move; the writer fills a template from `words_ch`
 * and sets the roles under whose tabs the line appears. Moves without a writer, or without the
 * owner that the line needs, give undefined.
 */
import type { logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { MoveCardType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { LogRecord } from './logRecord.ts';

/** `from` and `to` are the owners of the zones, 0 for a shared one. */
type Move = { move: logicmsg.MoveCard; from: number; to: number; caster: number };

const nameOf = (roleId: number) => BattleMgr.getRoleById(roleId)?.heroNameDesc ?? '';

/**
 * Kinds with a count of 0 are left out; `{ 1: 1, 2: 2 }` gives "1张公共牌2张构筑牌".
 */
const countText = ({ category_card_count }: logicmsg.MoveCard) =>
  Object.entries(category_card_count)
    .filter(([, count]) => count)
    .map(([kind, count]) => StringUtils.Format(words_ch.recordCardCount, count, findWord(`cardcategory_${kind}`) ?? ''))
    .join('');

/** The cards by name, or their number where they are hidden. */
const cardsText = (move: logicmsg.MoveCard) =>
  move.cards
    .flatMap(({ id }) => BattleMgr.getGamecardById(id) ?? [])
    .map((card) => `【 ${CardDataMgr.getCardRichText(card)} 】`)
    .join('') || countText(move);

/**
 * Tells just the number of cards, even when the message names them.
 */
function dealt({ move, to }: Move): LogRecord | undefined {
  if (!to) return undefined;
  return { srcRoleId: to, desc: StringUtils.Format(words_ch.recordMoveCard_deal, nameOf(to), countText(move)) };
}

function discarded({ move, from, caster }: Move): LogRecord | undefined {
  // A caster of 0, or the owner as caster, counts as discarding by oneself.
  const isForced = caster && caster !== from;
  if (!from || (isForced && !BattleMgr.getRoleById(caster))) return undefined;
  const desc = isForced
    ? StringUtils.Format(words_ch.recordMoveCard_discard2, nameOf(caster), nameOf(from), cardsText(move))
    : StringUtils.Format(words_ch.recordMoveCard_discard1, nameOf(from), cardsText(move));
  // With `tarRoleId` the line also appears under the owner when another role forced the discard.
  return { srcRoleId: caster, tarRoleId: from, desc };
}

/**
 * Names the former owner only if there is one and it is another role; cards from a shared zone get
 * the wording of a deal, but with their names.
 */
function taken({ move, from, to }: Move): LogRecord | undefined {
  if (!to) return undefined;
  const desc =
    from && from !== to
      ? StringUtils.Format(words_ch.recordMoveCard_get, nameOf(to), nameOf(from), cardsText(move))
      : StringUtils.Format(words_ch.recordMoveCard_deal, nameOf(to), cardsText(move));
  return { srcRoleId: to, tarRoleId: from, desc };
}

/** The other kinds of move follow from a use, which has its own line. */
const LINES: Partial<Record<number, (move: Move) => LogRecord | undefined>> = {
  [MoveCardType.MoveCardTypeDeal]: dealt,
  [MoveCardType.MoveCardTypeDiscard]: discarded,
  [MoveCardType.MoveCardTypeGetCard]: taken,
};

/** Turns moves of cards into lines of the log. */
export class MoveCardRecordParser {
  parseMoveCard({ data: move, spell_caster: caster }: logicmsg.CNotifyMoveCard): LogRecord | undefined {
    if (!move) return undefined;
    const [from, to] = [move.from_zone_id, move.to_zone_id].map((zone) => BattleMgr.getRoleIdByZone(zone));
    return LINES[move.type]?.({ move, from, to, caster });
  }
}
