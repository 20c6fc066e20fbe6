/*
 * Follows a duel from the first card to the result. show sets up the two sides, and everything
 * later looks them up by role id, so it has to come first. Each message goes through updateInfo,
 * which either marks a side as having laid or shows the result, and then rewrites the line naming
 * those still awaited. A result also starts the countdown to closing.
 */
import type { Label, RichText } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { writeLine } from '#src/ui/tips/tipText.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const { DRTWin, DRTLose, DRTDraw } = gameconf.DuelResultType;
const RESULT_SECONDS = 1.5;

/**
 * hasLaid is kept apart from the card, since a side may have laid one that stays hidden.
 */
type Side = { roleId: number; view: CardComp; hasLaid: boolean };

const nameOf = (roleId: number) => BattleMgr.getRoleById(roleId)?.heroNameDesc ?? '';

function resultOf(points: number, against: number): gameconf.DuelResultType {
  if (points === against) return DRTDraw;
  return points > against ? DRTWin : DRTLose;
}

function showCard({ view }: Side, cardId: number) {
  view.init(BattleMgr.getGamecardById(cardId), false);
}

/** Shows a duel in which two lay a card at once. The player picks his own in the hand, which stays open to him. */
export class DuelCardWin extends BaseWindow {
  srcCardComp!: CardComp;
  tarCardComp!: CardComp;
  srcNameText!: Label;
  tarNameText!: Label;
  desc!: RichText;
  override block = false;
  override hideBanner = true;

  /** From then on it is about to close. */
  isDecided = false;
  /** The one who has begun the duel comes first. */
  private sides: Side[] = [];

  override show(srcRoleId: number, tarRoleId: number) {
    this.sides = [
      { roleId: srcRoleId, view: this.srcCardComp, hasLaid: false },
      { roleId: tarRoleId, view: this.tarCardComp, hasLaid: false },
    ];
    this.srcNameText.text = nameOf(srcRoleId);
    this.tarNameText.text = nameOf(tarRoleId);
    this.updateDesc();
  }

  updateDesc() {
    // After the result nobody is awaited, even if no message about a laid card came before it; the
    // line is then written empty.
    const awaited = this.isDecided ? [] : this.sides.filter(({ hasLaid }) => !hasLaid);
    const names = awaited.map(({ roleId }) => nameOf(roleId)).join('，');
    writeLine(this.desc, names && StringUtils.Format(words_ch.juedou_waiting_desc, names));
  }

  updateInfo({ opt_role_id, datas }: logicmsg.CNotifyOperateResult, isResult = false) {
    // The list has two layouts: with a result it holds role, card and points for both sides,
    // otherwise the card id stands second.
    if (isResult) this.showResult(datas);
    else this.showLaid(opt_role_id, datas[1]);
    this.updateDesc();
  }

  /** A card that the player may not see has the id 0. */
  private showLaid(roleId: number, cardId = 0) {
    const side = this.sides.find((side) => side.roleId === roleId);
    if (!side) return;
    side.hasLaid = true;
    showCard(side, cardId);
  }

  private showResult([roleId, cardId, points, , otherCardId, otherPoints]: readonly number[]) {
    this.isDecided = true;
    // Scheduled before the sides are looked up, so the window closes even when the role is not one
    // of them.
    this.scheduleOnce(() => this.onClose(), RESULT_SECONDS);
    const first = this.sides.find((side) => side.roleId === roleId);
    // The second role id in the list is skipped, as the other side follows from the first.
    const other = this.sides.find((side) => side !== first);
    if (!first || !other) return;
    // An id of 0 leaves the view as it was.
    if (cardId) showCard(first, cardId);
    if (otherCardId) showCard(other, otherCardId);
    // With 9 against 4 the first side wins and the other, compared the other way round, loses.
    first.view.duelResult = resultOf(points, otherPoints);
    other.view.duelResult = resultOf(otherPoints, points);
  }
}
