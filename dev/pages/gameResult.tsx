/*
 * Gives one button to each way the result window, the battle hints and the rules window can open.
 * A press fills the shared managers (mode, guide, battle, experience) with made-up data and then
 * shows the window, which is why the data is set before `showWin` in both result functions. The
 * hints instead attach a prompt to the very button that was pressed. `open` sets up the player
 * first, with the same user id that the result record carries.
 */
import { instantiate, type Node } from '#engine';
import { Backdrop, PlainButton } from '#kit';
import { cmsg, gameconf, gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { LocalDataMgr } from '#src/data/localDataMgr.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { FocusType, GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;

const USER = 7001;
const LEVEL = 8;
const PACKS = [
  { Id: 100101, Count: 100 },
  { Id: 100082, Count: 1 },
];
/**
 * Split by source under numeric keys, as the message wants it: 300 experience and 220 gold in all,
 * with the two packs under different keys.
 */
const REWARD = {
  exp_detail: { 0: { exp: 240 }, 1: { exp: 60 } },
  gold_detail: { 0: { gold: 200 }, 1: { gold: 20 } },
  item_detail: { 0: { items: [PACKS[0]] }, 2: { items: [PACKS[1]] } },
};

const isPlain = ({ ModeId }: ModeConf) => ModeId === 3;
const isArena = ({ ArenaType }: ModeConf) => !!ArenaType;
const isAdventure = ({ RuleType }: ModeConf) => RuleType === gameconf.GameRuleType.GRTOGExpel;

/**
 * Pretends that the player went from 30% of the way through `LEVEL` to 70% of the way through the
 * level he ends on. With `levels` 2 he ends on level 10, and the change covers the rest of level
 * 8, all of level 9 and 70% of level 10. With 0 it is about 40% of level 8.
 */
function pretendGain(levels: number) {
  const expAt = (level: number, share: number) =>
    UserConfMgr.getExpByLevel(level) + Math.round(UserConfMgr.getExpNextLevel(level, 0).expTotal * share);
  const [level, total_exp] = [LEVEL + levels, expAt(LEVEL + levels, 0.7)];
  const update = { level, total_exp, change_exp: total_exp - expAt(LEVEL, 0.3) };
  UserDataMgr.instance.lastUpdateExpByGameResult = cmsg.CNotifyUpdateExp.create(update);
}

function showResult(result: gameconf.GameResultType, isMode = isPlain, levels = 0, hasData = true) {
  // Takes the first row that fits, so the page follows the mode sheet instead of naming ids for
  // the arena and the adventure. If none fits, the mode becomes 0.
  const mode = JsonUtil.rows('mode', 'ModeConf').find(isMode);
  TableDataMgr.instance.gameMode = mode?.ModeId ?? 0;
  UserDataMgr.arenaData.updateArenaBasedata(gamedef.ArenaBaseData.create({ arena_type: mode?.ArenaType }));
  UserDataMgr.instance.guideData.initGuide(GuideConf.lastGuideid);
  BattleMgr.init();
  // Comes after `BattleMgr.init`, so that the setup of the battle can't replace the reward.
  // Without data it is set to undefined, which also drops the reward of an earlier trial.
  BattleMgr.curGameResultReward = hasData ? cmsg.CNotifyUserPersonalGameReward.create(REWARD) : undefined;
  if (hasData) pretendGain(levels);
  const statistics_datas = { 0: result === GRTWin ? 1 : 0, 1: 23, 2: 4, 3: 6, 5: 7 };
  // Looked up by the result: a win has four titles, a draw two, and a loss has no entry and so
  // gets undefined.
  const game_title = { [GRTWin]: ['1', '2', '3', '4'], [GRTDraw]: ['4', '5'] }[result as number];
  const record = cmsg.CNotifyGameOver_Result.create({ user_id: USER, result, statistics_datas, game_title });
  WinMgr.showWin(WinMgr.GAME_RESULT, WinMgr.None, record);
}

/**
 * The tutorial's result passes no record. The outcome and the packs go to the window as arguments
 * of their own, after the battle and the guide data have been cleared and the mode set to 0.
 */
function showTutorialResult() {
  BattleMgr.clear();
  TableDataMgr.instance.gameMode = 0;
  UserDataMgr.instance.guideData.clear();
  pretendGain(1);
  WinMgr.showWin(WinMgr.GAME_RESULT, WinMgr.None, undefined, undefined, GRTWin, PACKS);
}

/**
 * Takes the settings first and returns the handler that `open` calls with the pressed button.
 */
const hint = (pid: number, focusType: FocusType, arrowDirection: DirectorType) => (button: Node) => {
  // The stored entries are dropped at each press, so a prompt noted there earlier doesn't count as
  // already seen.
  for (const key of [LocalDataMgr.GuidePrompt_Buff, LocalDataMgr.GuidePrompt_SelectHero_1v1])
    LocalDataMgr.removeStrogeValueByKey(key);
  // Reuses the prompt of an earlier press; otherwise each press would add another component to the
  // button.
  const marker = button.component(GuidePromptComp) ?? button.addComponent(GuidePromptComp);
  Object.assign(marker, { pid, focusType, arrowDirection, isFinished: true }).showPrompt();
};
const rules = (title: string, picture: string) => () =>
  WinMgr.showWin(WinMgr.GUIDEPROMPTWIN, WinMgr.None, title, `prompt/${picture}`);

/**
 * The key is the label, and the order here is the order on the page. Each entry is handed its
 * button, which only the hints use.
 */
const trials: Record<string, (button: Node) => unknown> = {
  win: () => showResult(GRTWin, isPlain, 2),
  loss: () => showResult(GRTLose),
  draw: () => showResult(GRTDraw),
  'no rewards': () => showResult(GRTWin, isPlain, 0, false),
  'arena win': () => showResult(GRTWin, isArena),
  'arena loss': () => showResult(GRTLose, isArena),
  adventure: () => showResult(GRTWin, isAdventure),
  tutorial: showTutorialResult,
  'round hint': hint(100001, FocusType.circle, DirectorType.right),
  'hint below': hint(110001, FocusType.rect, DirectorType.top),
  'hint above': hint(110001, FocusType.rect, DirectorType.bottom),
  'hint beside': hint(110001, FocusType.rect, DirectorType.right),
  'rules 2v2': rules(words_ch.guidePrompt_2v2_title, 'prompt_2v2'),
  'rules boss': rules(words_ch.guidePrompt_Battleboss_title, 'prompt_battleboss'),
};

/** Each branch of the result window, the hints of a battle, and the rules window. */
export function open(parent: Node) {
  const player = { user_id: USER, nickname: '月桂树下的旅人', gender: 2, level: LEVEL };
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo: gamedef.UserInfoForClient.create(player) });
  parent.addChild(instantiate(<Backdrop picture="popup/bg/bg" dim={0.3} />));
  // Four to a row: the sixth trial has i = 5, so it goes to column 1 of row 1, at x -130 and y 55.
  for (const [i, [name, run]] of Object.entries(trials).entries()) {
    const button = instantiate(<PlainButton label={name} x={260 * (i % 4) - 390} y={165 - 110 * Math.floor(i / 4)} />);
    button.on('click', () => run(button));
    parent.addChild(button);
  }
}
