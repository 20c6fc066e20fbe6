/*
 * Leads from the last hit of a battle to its result windows while later server messages are held
 * back. The game over message takes the hold at once, waits for the pause and then queues either
 * the usual windows or those of a tutorial step. A repeated look at the open windows ends the hold
 * when none is left. The personal reward comes in a message of its own and is stored for whoever
 * listens to its event.
 */
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { PbValueUtil } from '#src/net/pbValueUtil.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { showGuideRewards } from '#src/ui/guide/guideRewards.ts';
import { UNNAMED_WINDOWS } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { holdMessages } from '../model/holdMessages.ts';
import { type BattleStage, listen } from './battleStage.ts';

type Result = cmsg.CNotifyGameOver_Result;

/** For the last hit to be seen. */
const PAUSE = 1.5;
const LOOK_EVERY = 0.5;

const isWin = ({ result }: Result) => result === gameconf.GameResultType.GRTWin;

/** The end of a battle. All that the server sends after it waits until its windows are closed. */
export class GameOverHandlers {
  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.CMSG_CNOTIFYGAMEOVER]: this.onGameover,
      [ProtoBufId.CMSG_CNOTIFYUSERPERSONALGAMEREWARD]: this.onGameOverReward,
    });
  }

  private onGameover(over: cmsg.CNotifyGameOver) {
    const { scene, operateArea } = this.stage;
    GameCore.clearActionInfo();
    // Stays undefined if the results don't list the player. No window is queued then, and the hold
    // ends right after the pause.
    const own = over.results.find(({ user_id }) => user_id === GameCore.myUserData?.userId);
    TableDataMgr.instance.gameMode = over.mode_id;
    operateArea.isTrusteeShip = false;
    WebSocketMgr.instance.cacheTimeoutEnable = false;
    // Taken before the pause, so that messages arriving during these 1.5 seconds wait as well.
    const release = holdMessages();
    // The last window ends the hold. Should that one not open, nobody else would.
    const releaseUnlessShown = () => WinMgr.hasPopup || release();

    scene.scheduleOnce(() => {
      // Repeats for as long as the scene runs its schedule, and the tutorial's last window may
      // call release too, so release has to bear being called more than once.
      scene.schedule(releaseUnlessShown, LOOK_EVERY);
      // Comes before anything is queued, so that it clears what the battle left open and not the
      // windows of the result.
      WinMgr.clear();
      // It would lie over the result, and point at nothing.
      scene.hideGuidePrompt();
      if (own && UserDataMgr.instance.guideData.isFinishAll) queueResults(over, own);
      else if (own) {
        const { guideData } = UserDataMgr.instance;
        // Looked up before the step is finished, so that these are the rewards of the step just
        // played, whatever finishing does to currentIndexedId.
        const rewards = GuideConf.getGuideDataByIndexedId(guideData.currentIndexedId)?.Reward ?? [];
        guideData.finishCurrentGuide();
        showGuideRewards(rewards, new HandlerData(release), { record: own });
      }
      // Without this look, a battle that opened no window would be held for another half second.
      releaseUnlessShown();
    }, PAUSE);
  }

  private onGameOverReward(reward: cmsg.CNotifyUserPersonalGameReward) {
    // A reward that belongs to another game is ignored. The event below goes out after the reward
    // is stored, so its listeners can read it.
    if (!PbValueUtil.isLongEqual(reward.game_id, this.stage.battle.gameId)) return;
    BattleMgr.curGameResultReward = reward;
    GameCore.emit(GameCore.NOTIFY_GAMERESULT_DATA);
  }
}

function queueResults(over: cmsg.CNotifyGameOver, own: Result) {
  // A mode that isn't in the configuration counts as one without an arena. In an arena the stories
  // and winners are left out, and a win brings the upgrade window instead.
  if (!ModeDataMgr.getModeByid(over.mode_id)?.ArenaType) {
    if (isWin(own) && TableDataMgr.isWSQZ) queueStories(TableDataMgr.instance.stageId);
    queueWinners(over);
  } else if (isWin(own)) WinMgr.showWinInQueue(WinMgr.ARENA_UPGRADE, WinMgr.None, over.mode_id, own.total_win_count);
  // Asked for last, so it queues behind the stories, the winners or the upgrade.
  WinMgr.showWinInQueue(WinMgr.GAME_RESULT, WinMgr.None, own);
}

function queueStories(stageId: number) {
  if (!stageId) return;
  const adventure = UserDataMgr.wsqzData;
  // The finish story is queued before the narration, and a stage that lacks one of them still
  // shows the other.
  for (const story of [adventure.getBattleFinishStory(stageId), adventure.getNarrationStory(stageId)])
    if (story) adventure.showStory(story, true, undefined, true);
}

function queueWinners({ results, mode_id }: cmsg.CNotifyGameOver) {
  const wins = results.filter(isWin);
  // A winning seat without a role is left out; if no role remains, neither camp window is queued.
  const winners = wins.flatMap(({ seat_id }) => BattleMgr.getRoleBySeat(seat_id) ?? []);
  const [first] = winners;
  if (first && TableDataMgr.isBattleBoss)
    WinMgr.showWinInQueue(UNNAMED_WINDOWS.camp, WinMgr.None, winners, first.force);
  if (first && TableDataMgr.isZSZB) WinMgr.showWinInQueue(UNNAMED_WINDOWS.campZszb, WinMgr.None, winners, first.figure);
  // A marked loser is not considered, and of several marked winners the last one counts. This
  // window doesn't need a role for the seat.
  const mvp = wins.findLast(({ is_mvp }) => is_mvp);
  if (mvp && ModeDataMgr.getModeByid(mode_id)?.IsOpenMVP)
    WinMgr.showWinInQueue(WinMgr.MVP_WIN, WinMgr.None, mvp, mode_id);
}
