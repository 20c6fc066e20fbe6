/*
 * Announces what happens in a battle by picture and text, and passes log lines on to the record
 * view. Callers who must wait hand in a done callback, which runs after the tween, or at once
 * while a battle is resumed. Phase banner, stamp and combo count each reuse one node, so a new one
 * stops the tweens of the old, and shownCombo, phase and stampDone keep what the next call has to
 * know. update watches for a hint over the scene and hides or replays the phase banner.
 */
import { assets, Component, Node, type RichText, Sprite, stopTweensOf } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { PKResultType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Card } from '../../model/card.ts';
import type { RoleData } from '../../model/roleData.ts';
import type { Spell } from '../../spells/spell.ts';
import type { LogRecord } from '../log/logRecord.ts';
import type { RecordWordsView } from '../log/recordWordsView.ts';
import { ComboPromptView } from './comboPromptView.ts';

const { GRTNew1v1, GRT2v2, GRTBestOfN1v1 } = gameconf.GameRuleType;

type Targets = readonly { target_id: number }[];
type Done = () => void;

const BANNER = { distance: 300, seconds: 1.2 };
const STAMP = { distance: 150, seconds: 0.7, y: 126 };
/** A name and the dashes on either side of it, in the line that begins a turn. */
const RULE_LENGTH = 18;

/** While a battle is resumed, what happened before is not announced again. */
const isResuming = () => TableDataMgr.gameIsReconnect;

/**
 * Sets the picture at its own size and switches the node on, so a node hidden at an earlier end
 * can be used again.
 */
function showPicture(node: Node, name: string): Node {
  const sprite = node.component(Sprite) ?? node.addComponent(Sprite);
  sprite.sizeMode = 'own';
  sprite.picture = assets.get(`battle/ui/${name}`, 'picture');
  node.active = true;
  return node;
}

/** What is announced round the table: banners, stamps and the combo. It is also the way into the log. */
export class BattleInfo extends Component {
  comboInfo!: Node;
  comboLabel!: NumLabel;
  phaseInfo!: Node;
  phaseText!: RichText;
  duelResult!: Node;
  /** The tutorial has none. */
  recordView: RecordWordsView | undefined;
  /** Only where two play. */
  comboPrompt: Node | undefined;
  /** Where the sign of a running combo slides in, if not near the top. */
  comboStatusY: number | undefined;

  /**
   * What comboInfo showed last; a repeat of it is not replayed until clearComboInfo forgets it.
   */
  private shownCombo: { count: number; result: gameconf.DuelResultType } | undefined;
  private comboPromptView: ComboPromptView | undefined;
  private stampDone: Done | undefined;
  /** The latest banner, until it has been seen. */
  private phase: { text: string; seconds: number } | undefined;
  /** Under a hint nobody could read a banner. */
  private isCovered = false;

  /**
   * Polled each frame, but showPhase runs only on a change, because it restarts the banner.
   */
  override update() {
    const isCovered = !!GameCore.currentScene?.isExplaining;
    if (isCovered === this.isCovered) return;
    this.isCovered = isCovered;
    this.showPhase();
  }

  // ---- the log ----

  addRecord(srcRoleId: number, desc: string) {
    this.write({ srcRoleId, desc });
  }
  addRecordSpell(srcRoleId: number, targets: Targets, desc: string) {
    this.write({ srcRoleId, tarRoleId: targets[0]?.target_id, desc });
  }
  addRecordUseCard(srcRoleId: number, targets: Targets, desc: string) {
    this.addRecordSpell(srcRoleId, targets, desc);
  }
  addRecordUpdateHp(srcRoleId: number, tarRoleId: number, desc: string) {
    this.write({ srcRoleId, tarRoleId, desc });
  }
  addRecordMoveCard(record: LogRecord) {
    this.write(record);
  }
  addRecordPhaseBegin({ id, heroNameDesc }: RoleData) {
    // A name of 4 characters gets 14 repeats of recordLine, one of 20 none; without the max,
    // repeat would throw on the negative count.
    const dashes = words_ch.recordLine.repeat(Math.max(0, RULE_LENGTH - heroNameDesc.length));
    const desc = StringUtils.Format(words_ch.recordPhaseBegin, dashes, heroNameDesc);
    this.write({ srcRoleId: id, desc, alignCenter: true });
  }
  addRecordJudgeCard(role: RoleData | undefined, card: Card | undefined, spell: Spell | undefined) {
    if (!role || !spell) return;
    const cardName = card ? CardDataMgr.getCardRichText(card) : '';
    const desc = StringUtils.Format(words_ch.recordJudgeResult, role.heroNameDesc, spell.spellName, cardName);
    this.addRecord(role.id, desc);
  }
  /** Opens the log, or closes it. */
  showRecord() {
    if (this.recordView) this.recordView.active = !this.recordView.node.active;
  }
  hideRecord() {
    this.recordView?.clickHide();
  }
  private write(record: LogRecord) {
    if (!isResuming()) this.recordView?.addRecord(record);
  }

  // ---- the combo ----

  get needShowComboPrompt(): boolean {
    const rule = TableDataMgr.gameModeData?.RuleType;
    return rule === GRTNew1v1 || rule === GRT2v2 || rule === GRTBestOfN1v1;
  }

  showComboInfo(count: number, result: gameconf.DuelResultType) {
    if (count === this.shownCombo?.count && result === this.shownCombo.result) return;
    if (this.comboPromptView) this.comboPromptView.comboCount = count;
    // A count of 0 reaches the prompt view but leaves comboInfo and shownCombo as they are;
    // resetting those is up to clearComboInfo.
    if (count < 1) return;
    this.shownCombo = { count, result };
    this.comboLabel.setOriginData('battle/ui/{0}_{1}', 45);
    this.comboLabel.numColor = result === gameconf.DuelResultType.DRTWin ? 'y' : 'b';
    this.comboLabel.num = count;
    stopTweensOf(this.comboInfo);
    ViewUtil.fadeIn(showPicture(this.comboInfo, `bg_combo_${result}`), 0, 0.15, 2, 1);
  }
  showComboPrompt(result: gameconf.DuelResultType, turnType: gameconf.GameTurnType) {
    if (this.comboPrompt && !isResuming())
      ViewUtil.fadeIn(showPicture(this.comboPrompt, `combo_prompt_${turnType}_${result}`));
  }
  /** `force` is for the tutorial, which has no mode. */
  showComboStatu(show: boolean, force = false) {
    if (!force && !this.needShowComboPrompt) return;
    // Hiding never makes a view, it takes the one already there.
    const view = show ? this.makeComboPromptView() : this.comboPromptView;
    if (!view) return;
    view.node.active = show;
    if (show) view.show();
  }
  hideComboStatu() {
    // Slides out and lets the view switch itself off, where showComboStatu(false) drops it at
    // once.
    if (this.comboPromptView?.node.active) this.comboPromptView.hide();
  }
  clearComboInfo() {
    this.shownCombo = undefined;
    this.comboInfo.active = false;
    if (this.comboPrompt) this.comboPrompt.active = false;
    this.hideComboStatu();
  }
  private makeComboPromptView(): ComboPromptView | undefined {
    if (this.comboPromptView) return this.comboPromptView;
    const view = ViewUtil.createPrefabNode('prefabs/game/comboPromptView')?.component(ComboPromptView);
    if (view) this.node.addChild(view.node);
    // Reads the parent's width and height, so it has to come after addChild; comboStatusY then
    // replaces just the y it worked out.
    view?.initPos();
    if (view) view.node.y = this.comboStatusY ?? view.node.y;
    this.comboPromptView = view;
    return view;
  }

  // ---- banners and stamps ----

  playPhaseInfo(text: string, seconds = BANNER.seconds) {
    if (isResuming()) return;
    this.phase = { text, seconds };
    this.showPhase();
  }
  /**
   * Plays the banner in phase from its start, or hides it while covered. Covering does not empty
   * phase, the tween's end does, so a banner covered halfway is shown again for its full time.
   */
  private showPhase() {
    const { phaseInfo, phase } = this;
    // The end of the earlier tween would otherwise hide the new banner and empty phase.
    stopTweensOf(phaseInfo);
    phaseInfo.active = !!phase && !this.isCovered;
    if (!phase || this.isCovered) return;
    this.phaseText.text = phase.text;
    ViewUtil.tweenFadeInOut(phaseInfo, BANNER.distance, phase.seconds, () => {
      phaseInfo.active = false;
      this.phase = undefined;
    });
  }

  /**
   * While resuming, done runs at once so that nobody waits. Under isBest1V1 two banners follow one
   * another: for a sequence number of 2, battle_2 and then battle_start.
   */
  playGameStart(done: Done) {
    const start = () => this.playBanner('battle_start', done);
    if (isResuming()) done();
    else if (TableDataMgr.isBest1V1) this.playBanner(`battle_${BattleMgr.currentBest1v1BattleSeq}`, start);
    else start();
  }
  private playBanner(words: string, done: Done) {
    // Each banner here is a node of its own, destroyed at its end, so unlike the phase it is not
    // hidden or replayed for a hint.
    const banner = showPicture(new Node('banner'), 'battle_bg');
    banner.addChild(showPicture(new Node(words), words));
    this.node.addChild(banner);
    ViewUtil.tweenFadeInOut(banner, BANNER.distance, BANNER.seconds, () => {
      banner.destroy();
      done();
    });
  }

  playMyDuelResult(result: gameconf.DuelResultType, done?: Done) {
    this.playStamp(`duel_result_${result}`, done);
  }
  playPKResult(result: PKResultType | 0, done?: Done) {
    this.playStamp(`pk_${result}`, done);
  }
  /**
   * The callback of a replaced stamp is carried by the next: if B cuts A short, A's tween is
   * stopped and its hide never runs, but B's end calls A's done and then B's.
   */
  private playStamp(name: string, done: Done | undefined) {
    if (isResuming()) return done?.();
    const { duelResult, stampDone: before } = this;
    // A stamp that is cut short ends with the one that replaces it: a hold may hang on it.
    const ended = () => {
      before?.();
      done?.();
    };
    this.stampDone = ended;
    stopTweensOf(duelResult);
    const hide = () => {
      duelResult.active = false;
      // Emptied before the callbacks run: one that starts another stamp would otherwise pass this
      // ended on, and it would be called twice.
      this.stampDone = undefined;
      ended();
    };
    ViewUtil.tweenFadeInOut(showPicture(duelResult, name), STAMP.distance, STAMP.seconds, hide, undefined, STAMP.y);
  }
}
