/*
 * Runs tutorial hints inside a started battle and checks what the player would see and what is
 * stored as seen. Most tests put a marked node into the scene, let some time pass so that the hint
 * can react, and then read the dialog's text or position. Battle and scene are set up before each
 * test, so the helpers look the view up anew on every call.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Attributes, instantiate, type Node, stage } from '#engine';
import { ME, startBattle } from '#src/battle/testing.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { GuidePromptKind } from '#src/data/player/guidePromptKind.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { pass, receive, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '../window/winMgr.ts';
import { FocusType, GuidePromptComp } from './guidePromptComp.ts';
import { GuidePromptView } from './guidePromptView.ts';

const { left, right, top, bottom } = DirectorType;

useGame();
// `void` drops the result, because vitest would take a function returned from here for a cleanup.
beforeEach(() => void startBattle());

const view = () => stage.scene!.root.child('guidePrompt')!.component(GuidePromptView)!;
/**
 * Undefined stands for a hidden hint, whatever text its labels still hold.
 */
const said = () => (view().node.active ? [view().dialog.body.text, view().dialog.btnLabel.text] : undefined);

/**
 * The marker is spread last, so it can override the focus type. The node is 200 × 100, which the
 * expected positions below depend on.
 */
function mark(marker: Attributes<GuidePromptComp>, x = 0, y = 0): Node {
  const node = instantiate(
    <node x={x} y={y} width={200} height={100}>
      <GuidePromptComp focusType={FocusType.rect} {...marker} />
    </node>,
  );
  stage.scene!.root.addChild(node);
  return node;
}

test('a series goes on by touch, and only its last hint is remembered', () => {
  UserDataMgr.instance.guideData.updatePromptId(GuidePromptKind.GP_2V2);
  mark({ pid: 10001 });
  mark({ pid: 10002, isFinished: true });
  pass(0.1);
  expect(said()).toEqual(['右侧是您选择出战神灵的区域', '下一步']);
  tap('guidePrompt');
  expect(said()).toEqual(['您选择出战的神灵及对应的卡组将出现在这里', '我知道了']);
  // The first hint lacks `isFinished`, so touching it away must leave the stored value at 0.
  expect(LocalDataMgr.getStorageValue('GuidePrompt_2v2')).toBe(0);
  tap('guidePrompt');
  expect([said(), LocalDataMgr.getStorageValue('GuidePrompt_2v2')]).toEqual([undefined, 1]);
});

test('buffs are explained until the player has acknowledged it once', () => {
  // Takes the first buff that has an icon and isn't hidden, so the test needs no fixed id.
  const buff_id = JsonUtil.rows('spell', 'Buff').find(({ Id, IconId }) => IconId && !SpellDataMgr.buffIsHidden(Id))?.Id;
  const giveBuff = (id: number) => {
    receive('CNotifyRoleBuffEffect', { id, buff_id, role_id: ME, type: 1, stack: 1 });
    pass(0.5);
  };
  giveBuff(901);
  // The second buff comes while the first hint is still up; one tap must settle both, and the
  // third buff must then stay silent.
  giveBuff(902);
  expect(said()?.[0]).toContain('持续效果');
  tap('guidePrompt');
  giveBuff(903);
  expect(said()).toBeUndefined();
});

// One and two frames end before the 0.1 seconds after which other tests expect a hint, ten frames
// after them. So the node goes once before and once after the hint can be up, and in neither case
// may it count as seen.
test.each([1, 2, 10])('a node that goes %i frames after it was marked leaves no cover', (frames) => {
  const node = mark({ pid: 110001, activeByLogic: true });
  pass(frames / 60);
  node.destroy();
  pass(0.1);
  expect([said(), LocalDataMgr.getStorageValue('GuidePrompt_SelectHero_1v1')]).toEqual([undefined, 0]);
});

test('a hint gives way to a window over what it explains, and comes back after it', () => {
  const node = mark({ pid: 110001, activeByLogic: true });
  pass(0.1);
  const seen = [!!said()];
  const win = WinMgr.showWin(WinMgr.SETTING)!;
  pass(0.5);
  seen.push(!!said());
  // Inside the window the node is no longer covered by it, so the hint must show although the
  // window is still open.
  win.node.addChild(node);
  pass(0.1);
  seen.push(!!said());
  stage.scene!.root.addChild(node);
  WinMgr.clear();
  pass(0.1);
  expect([...seen, !!said()]).toEqual([true, false, true, true]);
});

// The patterns want a coloured name that isn't empty and holds no "{", so a placeholder left
// unfilled fails.
test.each([
  [{ roleId: ME, force: 1 }, />[^<{]+<\/color>拥有/, 50001],
  [{ force: 1 }, />[^<{]+<\/color>，是您需要/, 70001],
])('the text names whom %o means', (marker, text, pid) => {
  mark({ ...marker, pid, activeByLogic: true });
  pass(0.1);
  expect(said()?.[0]).toMatch(text);
});

// The bubble is 480 × 118.
test.each([
  ['left of its target', { arrowDirection: right }, [300, 0], [-440, 59, -90]],
  ['flipped at the edge', { arrowDirection: right }, [-300, 0], [-140, 59, 90]],
  ['wholly on the screen', { arrowDirection: left }, [600, 440], [312, 442, 90]],
  ['below', { arrowDirection: top }, [0, 0], [-240, -130, 0]],
  ['above', { arrowDirection: bottom }, [0, 0], [-240, 248, 180]],
  ['at a fixed place', { arrowDirection: left, posx: 10, posy: 300 }, [0, 0], [10, 300, 90]],
  [
    'by its target, if half a place is given',
    { arrowDirection: left, posy: 300, offsety: -80 },
    [0, 0],
    [160, -21, 90],
  ],
])('the bubble stands %s', (_, marker, [x, y], expected) => {
  mark({ ...marker, pid: 10001, activeByLogic: true }, x, y);
  pass(0.1);
  const { node, arrow } = view().dialog;
  // The position is the bubble's upper left corner. Below a target at the origin, -240 centres the
  // width of 480, and -130 lies 80 under the target's lower edge at -50. Above it, 248 - 118 = 130
  // is again 80 from the edge at 50. In the last case a centred bubble would have its top at 59,
  // and the offset of -80 makes that -21.
  expect([node.x, node.y, arrow.angle]).toEqual(expected);
});

test('the rules window fits its picture', () => {
  const win = WinMgr.showWin(WinMgr.GUIDEPROMPTWIN, WinMgr.None, '2V2玩法说明', 'prompt/prompt_2v2')!;
  pass(0.5);
  // The line is expected 70 narrower than the background.
  expect([win.title.text, win.bg.width, win.line.width]).toEqual(['2V2玩法说明', 1000, 930]);
  tap('close');
  expect(WinMgr.hasPopup).toBe(false);
});
