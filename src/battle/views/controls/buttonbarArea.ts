import { assets, Component, type Node } from '#engine';
import { logicmsg, ProtoBufId } from '#proto';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { type CommonBtn, DOUBLE_TAP_SECONDS } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import type { SelectOption } from '../../model/battleBus.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { hasCardFor } from './activation.ts';
import { type BarFace, currentFace, isIdle, optionsFace } from './barFace.ts';
import { MultiSelectComp } from './multiSelectComp.ts';
import type { PromptPlate } from './promptPlate.ts';
import type { TimeBar } from './timeBar.ts';

const AUTO_END_SECONDS = 2;
/** A server that is quicker would only make the buttons flicker. */
const QUICK_SECONDS = 0.2;
const RESTING_OPACITY = 120;
const RESPONSES = [
  ProtoBufId.LOGICMSG_CRESPUSECARD,
  ProtoBufId.LOGICMSG_CRESPUSESPELL,
  ProtoBufId.LOGICMSG_CRESPCHOOSETRIGGERSPELL,
  ProtoBufId.LOGICMSG_CRESPCHOOSECARD,
  ProtoBufId.LOGICMSG_CRESPOPERATE,
  ProtoBufId.LOGICMSG_CRESPCANCEL,
] as const;

const sendCancel = () => WebSocketMgr.instance.ReqCancel(BattleMgr.selfRoleId);

/** What the player is asked, how long he has left, and the buttons by which all his answers leave. */
export class ButtonbarArea extends Component {
  /** Holds all the rest. The bar's own node stays active, so that it is loaded before the first question. */
  bar!: Node;
  timebar!: TimeBar;
  promptPlate!: PromptPlate;
  confirm!: CommonBtn;
  cancel!: CommonBtn;
  endComboNode!: CommonBtn;
  endTurnNode!: CommonBtn;
  multiSelect!: Node;

  /**
   * An accepted answer doesn't free it: the question is on screen until the server closes it, and a second answer
   * would count for the next one. Only after turning face up, and in an allotment, the same question goes on.
   */
  private readonly request = new OneRequest(ProtoBufId.LOGICMSG_CRESPFACEUPHERO);
  /** The button that has just answered. A quick server asks anew between the two halves of a double tap. */
  private resting: Node | undefined;
  private face: BarFace = {};
  /** Seconds since the answer that is under way. */
  private waited = 0;
  private areAtRest = false;

  override onLoad() {
    this.timebar.node.on('show', this.ontimebarShow, this);
    this.timebar.node.on('hide', this.ontimebarHide, this);
    BattleMgr.instance?.on('multiSelect', this.onMultiSelect, this);
    for (const id of RESPONSES) WebSocketMgr.instance.on(id, this.onResponse, this);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYOPERATERESULT, this.onOperateResult, this);
  }

  override update(seconds: number) {
    this.waited = this.isAnswered ? this.waited + seconds : 0;
    if (this.isSlow !== this.areAtRest) this.offerButtons();
  }

  /** The player has answered, and the question isn't over yet. */
  get isAnswered(): boolean {
    return this.request.isUnderWay;
  }
  private get isSlow(): boolean {
    return this.isAnswered && this.waited > QUICK_SECONDS;
  }
  get options(): MultiSelectComp[] {
    return this.multiSelect.componentsBelow(MultiSelectComp);
  }

  /** Shows the bar as the battle's state asks. What can't be answered it declines. */
  updateButton() {
    this.show(currentFace());
    const spell = BattleMgr.lastOperateSpell;
    if (spell?.canAutoCancel && !hasCardFor(spell)) this.decline();
    else if (isIdle()) this.scheduleOnce(this.decline, AUTO_END_SECONDS);
  }
  /** The question is over. */
  close() {
    this.show({});
    this.bar.active = false;
    this.request.free();
  }

  onConfirm() {
    TipsMgr.hideTip();
    const { lastOperateSpell: spell, lastTriggerSpell: trigger } = BattleMgr;
    const { node } = this.confirm;
    if (BattleMgr.endOperateConfirm) this.answer(node, sendCancel);
    else if (spell) this.answer(node, () => spell.use());
    else if (trigger?.selectComplete) this.answer(node, () => trigger.use());
    else if (trigger) BattleMgr.startSpellOperate(trigger);
  }
  onCancel() {
    TipsMgr.hideTip();
    BattleMgr.endOperateConfirm = false;
    if (BattleMgr.isActive) this.backToFreePlay();
    else this.answer(this.cancel.node, sendCancel);
  }
  onEndCombo() {
    TipsMgr.hideTip();
    BattleMgr.clearSpellOperate();
    BattleMgr.endOperateConfirm = true;
    BattleMgr.notifyEndOperate();
    this.updateButton();
  }
  onEndTurn() {
    TipsMgr.hideTip();
    if (this.answer(this.endTurnNode.node, sendCancel)) this.ontimebarHide();
  }

  private onSpellClick({ spell, data }: MultiSelectComp) {
    if (this.isAnswered) return;
    AudioMgr.inst.playClick();
    TipsMgr.hideTip();
    if (spell) {
      if (!spell.selectComplete) BattleMgr.startTriggerSpell(spell);
      else this.answer(this.multiSelect, () => spell.use(data));
    } else if (BattleMgr.isActive) this.backToFreePlay();
    else this.answer(this.multiSelect, () => WebSocketMgr.instance.ReqOperate(BattleMgr.selfRoleId, [data]));
  }
  private backToFreePlay() {
    BattleMgr.clearSpellOperate();
    BattleMgr.startActive();
  }
  /** Tells whether the answer has left. */
  private answer(button: Node, send: () => void): boolean {
    if (button === this.resting || !this.request.send(send)) return false;
    this.resting = button;
    this.unschedule(this.wake);
    this.scheduleOnce(this.wake, DOUBLE_TAP_SECONDS);
    return true;
  }
  private wake() {
    this.resting = undefined;
  }
  /** In the player's place. */
  private decline() {
    this.request.send(sendCancel);
  }

  private onResponse({ error_code }: { error_code: number }) {
    if (error_code) this.request.free();
  }
  private onOperateResult({ opt_type, opt_role_id }: logicmsg.CNotifyOperateResult) {
    if (opt_type === logicmsg.CNotifyOperateResult_OptType.SPELL && BattleMgr.isSelf(opt_role_id)) this.request.free();
  }
  private onMultiSelect(options: SelectOption[], canCancel?: boolean, prompt?: string) {
    this.show(optionsFace(options, canCancel, prompt));
  }
  private ontimebarShow(isSkipped: boolean) {
    this.request.free();
    this.unschedule(this.decline);
    this.bar.active = true;
    if (isSkipped) this.show({});
  }
  private ontimebarHide() {
    this.close();
    BattleMgr.endOperate();
  }

  private show(face: BarFace) {
    const { prompt = '', buttons, canEnd = false, options = [] } = face;
    this.face = face;
    // The automatic end lasts only as long as the face that announces it.
    this.unschedule(this.decline);
    this.bar.active = true;
    this.promptPlate.show(prompt);
    this.confirm.node.active = this.cancel.node.active = !!buttons;
    this.offerButtons();
    this.showEndButton(canEnd);
    this.multiSelect.destroyChildren();
    this.multiSelect.active = options.length > 0;
    for (const option of options) this.addOption(option);
  }
  /** While an answer is on a slow line, all rest. */
  private offerButtons() {
    const { isSlow } = this;
    const { buttons } = this.face;
    this.areAtRest = isSlow;
    this.confirm.interactable = !isSlow && !!buttons?.confirm;
    this.cancel.interactable = !isSlow && !!buttons?.cancel;
    this.endTurnNode.interactable = this.endComboNode.interactable = !isSlow;
    this.multiSelect.opacity = isSlow ? RESTING_OPACITY : 255;
  }
  private showEndButton(canEnd: boolean) {
    const { isDuijue, selfRole } = BattleMgr;
    this.endTurnNode.node.active = canEnd && isDuijue;
    this.endComboNode.node.active = canEnd && !isDuijue;
    if (!canEnd || !selfRole) return;
    if (isDuijue) this.endTurnNode.labelstring = selfRole.isInCombo ? words_ch.btl_endCombo : words_ch.btl_endTurn;
    else this.endComboNode.normalSpriteFrame = assets.get(`battle/operate/end_btn_${selfRole.duelResult}`, 'picture');
  }
  private addOption({ spell, data, label }: SelectOption) {
    const option = ViewUtil.createPrefabNode('prefabs/game/multiSelectItem')!.component(MultiSelectComp)!;
    option.setData(spell, data, label);
    option.node.on('touchEnd', () => this.onSpellClick(option), this);
    this.multiSelect.addChild(option.node);
  }
}
