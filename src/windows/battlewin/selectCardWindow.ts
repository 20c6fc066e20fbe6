/*
 * Shows cards by zone and lets the player mark some of them within the question's limits. `show`
 * stores the limits, starts the countdown, builds the zones and then sets the buttons. From there
 * each `selectedChanged` of a zone runs through `onSelectedChanged`, which keeps the `chosen` list
 * and the confirm button in step. Confirming groups that list by zone and sends it through the
 * inherited `answer`; with a guide id it just closes the window.
 */
import type { Label, Node, RichText } from '#engine';
import type { logicmsg } from '#proto';
import type { Spell } from '#src/battle/spells/spell.ts';
import { CardArea, type ZoneCards } from '#src/battle/views/cards/cardArea.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TimedChoiceWin } from './timedChoiceWin.ts';

type Ask = logicmsg.CAskChooseCard;
/** The server's question, or as much of one as the tutorial makes up. */
export type CardQuestion = Pick<Ask, 'spell_id' | 'min_count' | 'max_count'> &
  Partial<Pick<Ask, 'can_cancel' | 'move_type' | 'wait_time'>> & { datas: readonly ZoneCards[] };

const CONFIRM_GUIDE = 2013;
const ZONE_GAP = 10;
/** What the frame needs above and below the zones, and the most that these can have. */
const FRAME_HEIGHT = 310;
const ZONES_HEIGHT = 580;

/** Zones in the order of their first chosen card; cards that lie face down are only counted. */
function byZone(chosen: readonly CardComp[]) {
  // A Set keeps the order of insertion, so the oldest choice decides which zone leads. Card A of
  // zone 2, card B of zone 1 and then a face-down card of zone 2 give zone 2 with A's id and a
  // count of 1, then zone 1 with B's id and a count of 0.
  return [...new Set(chosen.map(({ zoneId }) => zoneId))].map((zone_id) => {
    const ofZone = chosen.filter(({ zoneId }) => zoneId === zone_id);
    const cards = ofZone.flatMap(({ card }) => card?.id ?? []);
    return { zone_id, cards, card_count: ofZone.length - cards.length };
  });
}

/** Chooses among the cards of another role. In the tutorial it needs no battle, and sends nothing. */
export class SelectCardWindow extends TimedChoiceWin {
  win!: Node;
  /** The zones hang from it. */
  content!: Node;
  title!: Label;
  desc!: RichText;
  confirm!: CommonBtn;
  cancel!: CommonBtn;

  private min = 0;
  private max = 0;
  private guideId = 0;
  /** Oldest first. */
  private chosen: CardComp[] = [];

  /** Cards that are only shown. */
  private get hasNoChoice(): boolean {
    return !this.min && !this.max;
  }

  override show(question: CardQuestion, spell: Spell | undefined, guideId = 0) {
    const { spell_id, min_count, max_count, move_type, can_cancel } = question;
    AudioMgr.inst.playUIOpen();
    // Set before the buttons are, since `hasNoChoice` and `updateConfirm` read the limits.
    [this.min, this.max, this.guideId] = [min_count, max_count, guideId];
    this.title.text = SpellDataMgr.getSpellData(spell_id)?.Name;
    const prompt = guideId ? '' : (spell?.promptAsking ?? '');
    const verb = findWord(`askChooseCard_moveType_${move_type}`);
    this.desc.text = verb ? StringUtils.Format(prompt, verb, max_count) : prompt;
    this.countDown(question.wait_time?.wait_time);
    this.showZones(question.datas);
    this.cancel.node.active = !!can_cancel && !this.hasNoChoice;
    this.updateConfirm();
    if (guideId) UserDataMgr.instance.guideData.checkAndAddGuide(this.confirm.node, CONFIRM_GUIDE);
  }

  onSelectedChanged(cardNode: Node) {
    const view = cardNode.component(CardComp)!;
    this.chosen = view.selected ? [...this.chosen, view] : this.chosen.filter((other) => other !== view);
    // The oldest choice gives way to the newest: with a maximum of 2 and A and B chosen, marking C
    // leaves B and C. It has left the list before it is unmarked, so if that reports another
    // change, there is nothing more to remove.
    if (this.chosen.length > this.max) this.chosen.shift()!.selected = false;
    this.updateConfirm();
  }
  updateConfirm() {
    // The minimum is enough here, as `onSelectedChanged` holds the maximum. With a minimum of 0
    // the button works from the start.
    this.confirm.interactable = this.chosen.length >= this.min;
  }

  onConfirm() {
    if (this.guideId) this.onClose();
    else if (this.hasNoChoice) this.onCancel();
    else this.answer((roleId) => WebSocketMgr.instance.ReqChooseCard(roleId, byZone(this.chosen)));
  }
  onCancel() {
    this.answer((roleId) => WebSocketMgr.instance.ReqCancel(roleId));
  }

  private showZones(zones: readonly ZoneCards[]) {
    let top = 0;
    for (const zone of zones) {
      const area = ViewUtil.createPrefabNode('prefabs/game/cardArea')!;
      // Zones of heights 200 and 100 get y -100 and -260: the second starts below the first and
      // its gap of 10.
      area.y = -top - area.height / 2;
      top += area.height + ZONE_GAP;
      area.on('selectedChanged', this.onSelectedChanged, this);
      this.content.addChild(area);
      area.component(CardArea)!.addCards(zone, this.guideId);
    }
    // A stack of 870 is held to 580 and its content scaled by about 0.67. One of 400 keeps its
    // scale, and the window becomes 710 high.
    const height = Math.min(top, ZONES_HEIGHT);
    if (top > height) this.content.setScale(height / top);
    this.win.height = FRAME_HEIGHT + height;
  }
}
