// What tells the player of a table of many who is who: marks, guesses, his own figure, hints and rules.
import { expect, test, vi } from 'vitest';
import { contains, type Node, RichText, Sprite } from '#engine';
import { logicmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { PhaseType } from '#src/shell/gameEnum.ts';
import { finger, isShown, mouse, nodeNamed, pass, receive, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { ME } from '../testing.ts';
import { operateArea, tapCard } from '../views/controls/testing.ts';
import { RecordWordsView } from '../views/log/recordWordsView.ts';
import { giveHand, scriptSeats } from './testing.ts';

useGame();

/**
 * Values of game_mode, which scriptSeats sends with the table info.
 */
const [FACTIONS, TEAMS, IDENTITY] = [5, 7, 8];

const cardOf = (id: number) => BattleMgr.getRoleById(id)!.heroCard!;
/**
 * Gives the last part of the picture's path, or undefined for a node without a sprite or picture.
 */
const pictureOf = (node: Node) => node.component(Sprite)?.picture?.path.split('/').at(-1);
const tellFigure = (role_id: number, figure: number) =>
  receive('CNotifyRoleFigure', { role_id, figure, original_figure: figure });

/**
 * Gives one word for each id, in their order: side_foe becomes foe, and a card without a side
 * picture becomes a dash. The short pass lets the views catch up with the last message.
 */
function sides(ids: number[]) {
  pass(0.1);
  return ids.map((id) => pictureOf(cardOf(id).sideSp.node)?.replace('side_', '') ?? '-').join(' ');
}

/** The hint on the screen, which is then tapped away. */
function readHint(): string | undefined {
  // Gives the prompt time to open. The text has to be read before the tap, and its tags are
  // stripped so that the tests can match plain words, even at the end of the text.
  pass(0.2);
  if (!isShown('guidePrompt')) return undefined;
  const text = nodeNamed('guidePrompt').componentBelow(RichText)?.text;
  tap('guidePrompt');
  return text?.replace(/<.*?>/g, '');
}
/**
 * As readHint taps the hint away, the next call can only find a new one.
 */
function hintAtTurnOf(role_id: number) {
  receive('CNotifyPhase', { role_id, phase: PhaseType.PhaseTypeBegin });
  return readHint();
}

test('two against two marks the sides, explains each once, and links to its rules', () => {
  const ids = scriptSeats(TEAMS, { count: 4 });
  expect(operateArea().promptBox, 'cards are recommended against a single opponent only').toBeUndefined();
  expect(sides(ids)).toBe('- friend foe foe');
  // Each of the four roles begins a phase twice, which makes eight turns. The player's own brings
  // no hint, the friend and the first foe one each, and the other five turns none, which shows
  // that nothing is explained again.
  expect([...ids, ...ids].map(hintAtTurnOf)).toEqual([
    undefined,
    expect.stringContaining('点击友方手牌区域'),
    expect.stringContaining('雅典娜是你的敌人'),
    ...Array(5).fill(undefined),
  ]);
  expect(UserDataMgr.instance.guideData.guidePromptId).toBe(10001);
  tap('rulesLink');
  expect(WinMgr.getWin(WinMgr.GUIDEPROMPTWIN)?.title.text).toBe('2V2玩法说明');
});

test('who knows the mode gets no link to its rules', () => {
  // Saved before the table is set up. With it the link is absent and guidePromptId is 0, where the
  // test before gets 10001.
  UserDataMgr.instance.guideData.savePrompt(10002);
  scriptSeats(TEAMS, { count: 4 });
  expect([isShown('rulesLink'), UserDataMgr.instance.guideData.guidePromptId]).toEqual([false, 0]);
});

test('among factions the hidden, the boss and each side are explained once, and marked when they are known', () => {
  // The ids run from 101, the player, to 105. For 102, 104 and 105 scriptSeats sends hero 0, but
  // the player's own hero comes with its real id although it lies face down.
  const ids = scriptSeats(FACTIONS, { count: 5, boss: 103, faceDown: [ME, 102, 104, 105] });
  expect(sides(ids)).toBe('- - - - -');
  // 104 and 105 lie face down like 102, whose turn has already explained it, so they bring nothing
  // new.
  expect(ids.map(hintAtTurnOf)).toEqual([
    expect.stringContaining('当您暗置神灵时'),
    expect.stringContaining('对其势力进行猜测'),
    expect.stringContaining('刻尔贡拥有无限血量'),
    undefined,
    undefined,
  ]);
  // Without is_face_down the message shows the hero openly. The hint is looked for half a second
  // later.
  const turnUp = (id: number, hero_conf_id: number) => {
    receive('CNotifySetHero', { id, hero_conf_id });
    pass(0.5);
    return readHint();
  };
  // The calls run from left to right, and the order matters: 102 is the first foe and 104 the
  // first friend, so the second foe, 105, needs no explanation.
  expect([turnUp(102, 7), turnUp(104, 1), turnUp(105, 12)]).toEqual([
    expect.stringMatching(/北欧.*敌人$/),
    expect.stringMatching(/希腊.*队友/),
    undefined,
  ]);
  // The player and the boss stay without a mark even now.
  expect(sides(ids)).toBe('- foe - friend foe');
});

test('a turn is announced once the hint that would cover that has been read', () => {
  scriptSeats(FACTIONS, { count: 5, boss: 103, faceDown: [ME] });
  const isAnnounced = () => isShown('phaseInfo');
  receive('CNotifyTurn', { role_id: ME, type: logicmsg.CNotifyTurn_Type.BEGIN });
  // This message brings the hint for the player's own hidden hero, which then holds back the
  // announcement of the turn sent just before.
  receive('CNotifyPhase', { role_id: ME, phase: PhaseType.PhaseTypeBegin });
  // Long enough to show that the announcement waits for the tap and is not merely slow; once
  // shown, it is gone again after little more than a second.
  pass(3);
  expect(isAnnounced()).toBe(false);
  readHint();
  pass(0.1);
  expect(isAnnounced()).toBe(true);
  pass(1.2);
  expect(isAnnounced()).toBe(false);
});

test('the boss counts his pile, whatever his hand does, and a full table fits into the tabs of the log', () => {
  scriptSeats(FACTIONS, { count: 8, boss: 103 });
  const boss = BattleMgr.getRoleById(103)!;
  boss.updateBuildPileCount(6);
  // Comes after the pile's count, so a label that followed the hand would now show 1.
  boss.updateBuildCount(1);
  expect(cardOf(103).buildCardLabel.text).toBe('6');

  readHint();
  tap('recordBtn');
  const panel = nodeNamed('panel', nodeNamed('recordView')).worldBox();
  const { tabContainer, ctrl } = nodeNamed('recordView').component(RecordWordsView)!;
  const corners = [...tabContainer.children, ctrl.node].map((node) => node.worldBox());
  // Ten boxes are checked, the tabs and the control beside them. Each must have its corner at x +
  // width within the panel.
  expect(corners.map(({ x, y, width }) => contains(panel, { x: x + width, y }))).toEqual(Array(10).fill(true));
});

test('under the mouse the boss offers his window', () => {
  scriptSeats(FACTIONS, { count: 5, boss: 103 });
  readHint();
  // Replaced, so that the call can be checked without a window opening over the table, which the
  // rest of the test still needs.
  const showWin = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  mouse.move(cardOf(103).node);
  mouse.tap(nodeNamed('详情'));
  expect(showWin).toHaveBeenCalledWith(WinMgr.BOSSINFOWin, WinMgr.None, BattleMgr.bossRole);
  showWin.mockRestore();
  mouse.move(cardOf(102).node);
  expect(isShown('详情')).toBe(false);
});

test.each([
  [ME, /^您获得的/],
  [103, /^其他神灵获得的/],
])('the hint of the first buff, on role %i, says whose it is, and no toast lies over it', (role_id, words) => {
  // At this table 103 is a foe, so the two rows cover the player's own buff and another's.
  scriptSeats(TEAMS, { count: 4 });
  receive('CNotifyRoleBuffEffect', { id: 1, buff_id: 1, role_id, type: 1 });
  pass(0.2);
  // The later sibling is drawn on top, so the hint has to come after the toast.
  expect(nodeNamed('guidePrompt').siblingIndex).toBeGreaterThan(nodeNamed('actionInfo').siblingIndex);
  expect(readHint()).toMatch(words);
});

test('a figure is guessed in the bar, without choosing a target, until it is known', () => {
  const ids = scriptSeats(IDENTITY, { count: 5 });
  tellFigure(ME, 2);
  giveHand(78);
  receive('CNotifyPhaseWait', { role_id: ME, wait_time: 60, type: logicmsg.CNotifyPhaseWait_Type.PLAY_CARD });
  // With a card chosen, a tap on a hero could pick him as its target. The empty selectedRoleIds
  // further down shows that a tap on his figure does not.
  tapCard('进攻');
  const { figureNode } = cardOf(102);
  const mark = () => [pictureOf(figureNode), isShown('doubt', figureNode)];

  finger.tap(figureNode);
  pass(0.1);
  const bar = nodeNamed('forceFilterBar');
  expect(bar.children.map(pictureOf)).toEqual([2, 4, 100, 0].map((figure) => `hero_figure_${figure}`));
  expect(bar.x + bar.width / 2).toBeLessThan(800);
  tap('guess_4');
  // The guess puts the chosen figure on the card together with the doubt mark, and closes the bar.
  expect([...mark(), isShown('forceFilterBar'), BattleMgr.selectedRoleIds]).toEqual(['hero_figure_4', true, false, []]);
  // A guess alone marks nobody as friend or foe; only the figures told below do.
  expect(sides(ids)).toBe('- - - - -');

  // The true figure replaces the guessed 4 and removes the doubt. From then on a tap on it no
  // longer opens the bar.
  tellFigure(102, 1);
  tellFigure(103, 3);
  finger.tap(figureNode);
  expect([...mark(), isShown('forceFilterBar')]).toEqual(['hero_figure_1', false, false]);
  expect(sides(ids)).toBe('- friend foe - -');
});

test('the own figure shows its goal, and the revenge from its effect until the last avenger has lost it', () => {
  scriptSeats(IDENTITY, { count: 5 });
  UserDataMgr.instance.guideData.savePrompt(100001);
  const shown = () => ['ownFigure', 'goal'].map((name) => pictureOf(nodeNamed(name)));
  tellFigure(ME, 100);
  tellFigure(102, 2);
  expect(shown()).toEqual(['hero_figure_100', 'prompt_100']);
  tellFigure(ME, 2);
  expect(shown()).toEqual(['hero_figure_2', 'prompt_win']);

  // Type 1 gives the buff and type 2 takes it away. The role's id serves as the buff's id, so that
  // the second message meets the same buff as the first.
  const buff = (role_id: number, type: number) =>
    receive('CNotifyRoleBuffEffect', { id: role_id, buff_id: 67, role_id, type });
  for (const id of [ME, 102]) buff(id, 1);
  receive('CNotifyOperateResult', {
    opt_type: logicmsg.CNotifyOperateResult_OptType.REVENGE,
    revenge_data: { figure: 2 },
  });
  const revenge = nodeNamed('revenge', nodeNamed('figureInfoView'));
  // One second after the effect the banner is still invisible; after two it is fully opaque.
  pass(1);
  expect(revenge.opacity).toBe(0);
  pass(1);
  expect([pictureOf(revenge), revenge.opacity]).toEqual(['revenge_2', 255]);
  // 102 still has the buff, so the banner stays.
  buff(ME, 2);
  expect(revenge.active).toBe(true);
  // An avenger with another figure joins before 102 loses his buff. The banner therefore changes
  // from 2 to 4 instead of going out, and goes out only with the buff of 103.
  tellFigure(103, 4);
  buff(103, 1);
  buff(102, 2);
  expect([revenge.active, pictureOf(revenge)], 'the other camp goes on').toEqual([true, 'revenge_4']);
  buff(103, 2);
  expect(revenge.active).toBe(false);
});
