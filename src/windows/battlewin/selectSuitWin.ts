/*
 * Asks for one of four suits and sends its number. `show` keeps the confirm button off until
 * `selectSuit` has stored a suit; the player may still change it, and the last one goes out
 * through the inherited `answer`.
 */
import { assets, type Label, type RichText } from '#engine';
import type { logicmsg } from '#proto';
import type { Spell } from '#src/battle/spells/spell.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TimedChoiceWin } from './timedChoiceWin.ts';

/** Chooses one of the four suits. */
export class SelectSuitWin extends TimedChoiceWin {
  title!: Label;
  desc!: RichText;
  confirm!: CommonBtn;
  /** Suits 1 to 4. */
  suits: CommonBtn[] = [];

  private suit = 0;

  override show(question: logicmsg.CAskOperate, spell: Spell) {
    this.title.text = spell.spellName;
    this.desc.text = spell.promptAsking;
    this.confirm.interactable = false;
    this.countDown(question.wait_data?.wait_time);
  }

  selectSuit(_event: unknown, suit: string) {
    this.suit = Number(suit);
    for (const [i, button] of this.suits.entries()) {
      // Buttons count from 0 and suits from 1, so "3" marks the button at index 2 and unmarks the
      // others.
      const state = i + 1 === this.suit ? 'xuanzhong' : 'weixuanzhong';
      button.normalSpriteFrame = assets.get(`battle/selectwin/bg_diban_${state}`, 'picture');
    }
    this.confirm.interactable = true;
  }
  onConfirm() {
    this.answer((roleId) => WebSocketMgr.instance.ReqOperate(roleId, [this.suit]));
  }
}
