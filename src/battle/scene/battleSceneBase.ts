/*
 * Builds a battle when its scene loads and takes it down when the scene is destroyed. Loading
 * creates the battle model first, then gathers the child views into one stage object, and passes
 * that stage to every group of handlers, so that they all work on the same model and views. The
 * handlers must be in place before `start`, which lets the waiting messages through. The buttons
 * share one further rule: opening the desktop chat hides the battle's log, and opening the log
 * hides the chat.
 */
import { type Component, type ComponentClass, type Node, Widget } from '#engine';
import type { logicmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ChatViewPC } from '#src/windows/social/chat/desktop/chatViewPC.ts';
import { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { StackCardArea } from '../views/cards/stackCardArea.ts';
import type { ButtonbarArea } from '../views/controls/buttonbarArea.ts';
import { OperateArea } from '../views/controls/operateArea.ts';
import { SpellArea } from '../views/controls/spellArea.ts';
import { SelfEquipArea } from '../views/equipment/selfEquipArea.ts';
import type { BuffArea } from '../views/hero/buffArea.ts';
import { ForceFilterBarComp } from '../views/hero/forceFilterBarComp.ts';
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleInfo } from '../views/hud/battleInfo.ts';
import { GameInfoView } from '../views/hud/gameInfoView.ts';
import type { BattleStage } from './battleStage.ts';
import { CardMoveHandlers } from './cardMoveHandlers.ts';
import { GameOverHandlers } from './gameOverHandlers.ts';
import { HeroPickHandlers } from './heroPickHandlers.ts';
import { QuestionHandlers } from './questionHandlers.ts';
import { ResultHandlers } from './resultHandlers.ts';
import { RoleHandlers } from './roleHandlers.ts';
import { RoleStateHandlers } from './roleStateHandlers.ts';
import { TurnHandlers } from './turnHandlers.ts';
import { UseHandlers } from './useHandlers.ts';

/**
 * What the scenes of all battles have in common. It finds its views by the names of its children, and leaves the
 * server's messages to one class for each concern. A layout hears a message after these: see `initEvents`.
 */
export class BattleSceneBase extends SceneBase {
  protected override _bgMusicName = 'battle';
  protected override _bgUrl = 'popup/bg_battle';

  /**
   * `bindSelf` uses these three as soon as the roles arrive, without a check, so each layout has
   * to contain them.
   */
  heroSelf!: HeroCardComp;
  buffSelf!: BuffArea;
  buttonbarArea!: ButtonbarArea;
  /** The panel of the player's hero spirit, in a layout that has one. */
  spiritNode: Node | undefined;
  private _battleInfo: BattleInfo | undefined;
  /** On a desktop, from the first press of its button on. */
  private chat: Node | undefined;

  /**
   * Hooks for layouts that have the views for them, as `BattleSceneMultiplayer` does. A caller has
   * to allow for their absence.
   */
  addSpiritSpell?(spellId: number): void;
  handleRevenge?(result: logicmsg.CNotifyOperateResult): void;

  override onLoad() {
    super.onLoad();
    // The stage carries this instance to the handlers, so it has to exist before `initEvents`
    // runs.
    const battle = BattleMgr.init();
    GameCore.isInGame = true;
    const debugTool = this.node.child('gameDebugTool');
    if (debugTool) debugTool.active = GameCore.isDebug;

    this.initEvents(this.setStage(battle));
    for (const adjuster of this.node.componentsBelow(LabelSizeChangeComponent)) adjuster.setFont();
    if (TableDataMgr.gameIsReconnect) GameCore.showLoading(true);
  }

  /** The messages that have waited for the scene are handled inside this call. */
  override start() {
    super.start();
    // Set after `super.start()`, and so not before the waiting messages have been handled.
    WebSocketMgr.instance.cacheTimeoutEnable = true;
  }

  override onDestroy() {
    super.onDestroy();
    // The state reset from here on is held by statics and singletons, which outlive the scene;
    // left alone, it would carry over into whatever comes next.
    GameCore.isInGame = false;
    SocialDataMgr.instance.clearShildId();
    BattleMgr.clear();
    ForceFilterBarComp.clear();
    UserDataMgr.instance.guideData.updatePromptId(0);
  }

  /**
   * Throws when a view that the stage promises is absent, so handlers can use those views without
   * a check. `gameInfo` and `battleInfo` may be undefined, and their users have to ask.
   */
  private setStage(battle: BattleMgr): BattleStage {
    const cardMove = this.node.child('cardMove');
    if (!cardMove) throw new Error('the battle scene has no "cardMove"');
    const find = <View extends Component>(name: string, type: ComponentClass<View>) =>
      this.node.child(name)?.componentBelow(type);
    // The same error appears when the child exists but neither it nor anything below it offers the
    // wanted component.
    const need = <View extends Component>(name: string, type: ComponentClass<View>) => {
      const view = find(name, type);
      if (!view) throw new Error(`the battle scene has no "${name}"`);
      return view;
    };
    // Both are also published on `BattleMgr`, because not all code takes them from the stage:
    // `CardMoveHandlers`, for one, shows newly equipped cards through `BattleMgr.animateMgr`.
    BattleMgr.cardMoveNode = cardMove;
    BattleMgr.animateMgr = new GameAnimateMgr(cardMove);
    // Kept on the scene as well, since the buttons and the guide's prompt open or close its log.
    this._battleInfo = find('battleInfo', BattleInfo);
    return {
      battle,
      scene: this,
      cardMove,
      animateMgr: BattleMgr.animateMgr,
      stackCardArea: need('stackCardArea', StackCardArea),
      operateArea: need('operateArea', OperateArea),
      spellArea: need('spellAreaSelf', SpellArea),
      equipArea: need('equipAreaSelf', SelfEquipArea),
      gameInfo: find('gameInfo', GameInfoView),
      battleInfo: this._battleInfo,
    };
  }

  /** A layout calls this first, and then listens to the messages to which it has something to add. */
  protected initEvents(stage: BattleStage) {
    // No reference is kept to these objects. `CardMoveHandlers`, for example, subscribes in its
    // constructor and lives on through its bound handlers.
    new RoleHandlers(stage);
    new HeroPickHandlers(stage);
    new TurnHandlers(stage);
    new QuestionHandlers(stage);
    new CardMoveHandlers(stage);
    new UseHandlers(stage);
    new ResultHandlers(stage);
    new RoleStateHandlers(stage);
    new GameOverHandlers(stage);
  }

  override showGuidePrompt(...prompt: Parameters<SceneBase['showGuidePrompt']>) {
    super.showGuidePrompt(...prompt);
    this._battleInfo?.hideRecord();
  }

  // ---- buttons ----

  showSetting() {
    TipsMgr.hideTip();
    WinMgr.showWin(WinMgr.SETTING);
  }

  clickShowRecord() {
    // The panel is switched off and not destroyed, so the next press of the chat button shows the
    // same node again.
    if (this.chat) this.chat.active = false;
    this._battleInfo?.showRecord();
  }

  updateChatView() {
    AudioMgr.inst.playClick();
    TipsMgr.hideTip();
    // The desktop panel becomes a child of `_social`, so without it a press only plays the click
    // and hides the tip.
    if (!this._social) return;
    if (GameCore.isNative) return WinMgr.showChatWin();
    // A failed creation leaves this undefined, and the next press tries again.
    this.chat ??= this.createChat();
    if (this.chat) this.chat.active = !this.chat.active;
    // Both lie on the left.
    if (this.chat?.active) this._battleInfo?.hideRecord();
  }

  /** Above the player's cards, and lower than elsewhere. */
  private createChat(): Node | undefined {
    const panel = ViewUtil.createPrefabNode('prefabs/win/social/pc/chatviewPC');
    const view = panel?.component(ChatViewPC);
    const place = panel?.component(Widget);
    if (!panel || !view || !place) return undefined;
    // It has to start inactive, because `updateChatView` flips the state right after creation:
    // false becomes true and the first press opens the panel. An active one would close at once.
    panel.active = false;
    place.bottom = 290;
    view.targetHeight = [160, 380];
    this._social?.addChild(panel);
    return panel;
  }
}
