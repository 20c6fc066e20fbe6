/*
 * Leads a new player from creating a role through the tutorial's battles to the lobby. Once its
 * resources are loaded it listens for three events: one opens a guide or a step, one begins the
 * battle, and one tells that a step is done. It holds at most one battle and passes steps on to
 * it. The last step of a battle clears it and shows the rewards, after which either the next guide
 * starts or the lobby opens.
 */
import type { Node } from '#engine';
import { gameconf } from '#proto';
import type { StackCardArea } from '#src/battle/views/cards/stackCardArea.ts';
import type { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';
import type { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import type { BattleInfo } from '#src/battle/views/hud/battleInfo.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { BattleGuide } from '#src/data/config/sheets/guide.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideId, GuideIndexedId, GuideType } from '#src/shell/gameEnum.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { showGuideRewards } from '#src/ui/guide/guideRewards.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuideBattle } from './battles/guideBattle.ts';

const CONFIRM_STEPS = [1004, 1006, 2004, 2007, 2010, 2015];

const progress = () => UserDataMgr.instance.guideData;

/** Where a new player creates a role and fights the tutorial's first two battles. */
export class GuideScene extends SceneBase {
  protected override _bgMusicName = 'battle';
  protected override _bgUrl = 'guide/bg';

  selfHero!: HeroCardComp;
  enemyHero!: HeroCardComp;
  /** All of the board. */
  battleNode!: Node;
  handCardContainer!: Node;
  /** For cards in flight, and for effects. */
  cardMove!: Node;
  /** The buttons, which are there while a card is chosen. */
  btnNode!: Node;
  confirmBtn!: CommonBtn;
  stackCardContainer!: StackCardArea;
  spellArea!: Node;
  selfEquipArea!: SelfEquipArea;
  enemyEquipArea!: Node;
  battleInfo!: BattleInfo;

  private battle: GuideBattle | undefined;

  override onLoad() {
    super.onLoad();
    // The same button is the target of several steps, in both battles.
    for (const key of CONFIRM_STEPS) progress().checkAndAddGuide(this.confirmBtn.node, key);
  }
  override start() {
    super.start();
    // Loading may end after the scene has been left; then nothing may be listened to or opened any
    // more.
    GameCore.res.loadDir('guidescene', () => this.isValid && this.onComplete());
  }
  override update() {
    this.battle?.update();
  }
  override onDestroy() {
    super.onDestroy();
    this.battle?.clear();
  }

  private onComplete() {
    // Heard before activateGuide is called below, so that no event it raises is missed.
    GameCore.on(GameCore.ACTIVATE_GUIDE, this.onActivateGuide, this);
    GameCore.on(GameCore.INIT_BATTLE_GUIDE, this.initBattleGuide, this);
    GameCore.on(GameCore.NOTIFY_GUIDE_STEP_COMPLETE, this.onGuideStepComplete, this);
    if (GameCore.myUserData?.baseInfo?.complete_info_time) progress().activateGuide();
    else WinMgr.showWin(WinMgr.createRole);
  }

  /** Opens a guide, or plays what belongs to a step that has become current. */
  private onActivateGuide(guideId = 0, stepKey = 0) {
    // Without a step the guide itself is being opened: one with a battle shows its introduction,
    // and for any other nothing happens here.
    if (!stepKey) {
      const row = GuideConf.getBattleGuideData(guideId);
      if (row) WinMgr.showWin(WinMgr.battleGuideInfoWin, WinMgr.None, row);
      return;
    }
    const { needActivate, guideType, cardId } = GuideConf.getGuideDataByIndexedId(stepKey) ?? {};
    // A step that needs activating plays its action, even if it also names a card. Only the others
    // point at a card in the hand.
    if (needActivate) {
      if (guideType === GuideType.time) GameCore.showGuide(stepKey);
      this.battle?.onStep(stepKey);
    } else if (cardId) this.battle?.checkHandCards(stepKey, cardId);
  }

  private get row(): BattleGuide | undefined {
    return GuideConf.getBattleGuideData(progress().currentGuideId);
  }

  private initBattleGuide() {
    const { row } = this;
    // A repeated event must neither replace a running battle nor move the progress on twice.
    if (!row || this.battle) return;
    this.battle = new GuideBattle(this, row, progress().headHeroId ?? row.selfHeroId);
    // Only after the battle is stored, because the handlers of the steps that follow look for it
    // there.
    progress().gotoNext();
  }

  private onGuideStepComplete(stepKey: number) {
    const { battle } = this;
    if (!battle) return;
    // The first step of battle 1 and the last step of each battle are handled by the scene; the
    // battle hears of the rest.
    if (stepKey === GuideIndexedId.battle1_1) this.showHeroInfoView();
    else if (stepKey === GuideIndexedId.battle1_8 || stepKey === GuideIndexedId.battle2_16) this.showRewards(stepKey);
    else battle.onStepEnd(stepKey);
  }

  /** Its closing leads on. */
  private showHeroInfoView() {
    const { row, selfHero } = this;
    WinMgr.showWin(WinMgr.heroGuideInfoWin, WinMgr.None, selfHero.heroId, row?.selfAtk, row?.selfHp);
  }

  // ---- the end of a battle ----

  private showRewards(stepKey: number) {
    const { Reward = [], guideId } = GuideConf.getGuideDataByIndexedId(stepKey) ?? {};
    this.battle?.clear();
    // Lets initBattleGuide build the next battle, and keeps onDestroy from clearing this one a
    // second time.
    this.battle = undefined;
    WinMgr.clear();
    const { ITCardHero } = gameconf.ItemType;
    // The server gives the chosen hero with the first guide.
    const hero = guideId === GuideId.battle1 ? (progress().headHeroId ?? 0) : 0;
    const heroItem = ItemDataMgr.getItemForverByTypeAndEffectConfig(ITCardHero, hero);
    // The configured list is copied, not extended, as it belongs to the shared table. Without a
    // hero item it is used as it is.
    const rewards = heroItem ? [...Reward, { Id: heroItem, Count: 1 }] : Reward;
    const ended = new HandlerData(this.startNextGuide, this);
    // The next guide starts either way: through the reward window's handler, or at once when there
    // is nothing to show.
    if (rewards.length) showGuideRewards(rewards, ended, { result: gameconf.GameResultType.GRTWin });
    else ended.run();
  }

  private startNextGuide() {
    // The guides before the lobby's first one are played in this scene. From there on the progress
    // is moved ahead before the scene is left.
    if (progress().currentGuideId < GuideConf.lobbyStartGuideId) return progress().activateGuide();
    progress().gotoNext();
    GameCore.gotoLobby();
  }

  // ---- buttons ----

  onConfirmClick() {
    this.battle?.onConfirmClick();
  }
  onEndClick() {
    // Only hides the buttons: the chosen card stays chosen, and the next selection shows them
    // again.
    this.btnNode.active = false;
  }
}
