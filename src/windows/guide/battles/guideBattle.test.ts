/*
 * Plays the tutorial's battles by tapping whatever it points at, as a new player would. `target`
 * finds the place, `touchOn` taps it, and `board` puts the state of the table into one string that
 * can be compared. The tests cover a whole run at two paces, a lost connection, double taps, and
 * rows with spells and equipment. What the server keeps for an account decides with which battle a
 * sign-in begins.
 */
import { expect, test, vi } from 'vitest';
import { host, Node, type Point, stage } from '#engine';
import { gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { passUntil } from '#src/battle/testing.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { SpellComp } from '#src/battle/views/controls/spellComp.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GuideScene } from '../guideScene.ts';

useGame();

const stepNow = () => UserDataMgr.instance.guideData.currentIndexedId;
const scene = () => stage.scene?.root.component(GuideScene);

/** What the tutorial points at, or else the window on top. */
function target(): Node | Point | undefined {
  // An active overlay takes precedence over any window, and its pointer's position in the world is
  // the place to tap.
  const overlay = stage.scene?.root.child('guide');
  if (overlay?.active) return overlay.child('pointer')?.toWorld({ x: 0, y: 0 });
  const window = WinMgr.lastPopup;
  // The first button that is visible, or the window itself if it has none, as for one that is
  // tapped anywhere.
  return window?.componentsBelow(CommonBtn).find(({ node }) => node.activeInTree)?.node ?? window;
}
function touchOn() {
  const place = target();
  if (place) finger.tap(place);
}

/** Health and attack of the player, the enemy's health, and what lies on the table. */
function board({ selfHero, enemyHero, stackCardContainer }: GuideScene): string {
  // For example, '19 1 1 治疗' is health 19, attack 1, enemy's health 1 and one card on the table.
  const cards = stackCardContainer.cardPrefabs.map((card) => card.component(CardComp)?.card?.name);
  return [selfHero.hpLabel?.num, selfHero.atk, enemyHero.hpLabel?.num, ...cards].join(' ');
}

/**
 * The healing card adds 4, from 15 to 19, and the attack takes the enemy from 1 to 0.
 */
const FIRST = ['15 1 1', '19 1 1 治疗', '19 1 1 治疗 进攻', '19 1 0 治疗 进攻'];
const SECOND = [
  '15 1 4',
  '15 2 4 新手剑',
  '15 2 2 新手剑 进攻 进攻',
  '15 3 1 新手剑 进攻 进攻 摧毁',
  '15 3 1 新手剑 进攻 进攻 摧毁 增盈',
  '19 4 0 新手剑 进攻 进攻 摧毁 增盈 治疗',
];
const { battleGuideInfoWin, heroGuideInfoWin, GAME_RESULT, NEWGET, Battle_selectCardWin } = WinMgr;
const BADGE_OF_ZEUS = 900001;

function createRole(head: number) {
  const { data } = server.world.account('guide:0 role');
  data.user.complete_info_time = 1;
  data.user.avatar_data = gamedef.AvatarData.create({ head_item_id: head });
  return data;
}

test.each([
  { profile: 'phone', pace: 'as fast as possible', pause: 0.01, head: BADGE_OF_ZEUS, reveals: [NEWGET] },
  { profile: 'desktop', pace: 'at leisure, without a head', pause: 0.9, head: 0, reveals: [] },
] as const)('on a $profile, who taps $pace, wins the same two battles', ({ profile, pause, head, reveals }) => {
  host.profile = profile;
  // The first attempt to save a step is refused with 1000; the run must go on all the same and
  // only show the message checked at the end.
  server.answerNext('CReqSaveGuideStep', 1000);
  const data = createRole(head);
  signIn('guide:0 role');
  const boards: string[] = [];
  const windows: string[] = [];
  // Ends when the running scene no longer has a `GuideScene`, that is, once the tutorial has been
  // left.
  for (let current = scene(); current; current = scene()) {
    const step = stepNow();
    if (windows.at(-1) !== WinMgr.lastPopupName) windows.push(WinMgr.lastPopupName);
    touchOn();
    // Recorded only when the tap has led to another step and the board differs from the last one,
    // so that the same list results at either pace.
    if (stepNow() !== step && current.battleNode.active && boards.at(-1) !== board(current))
      boards.push(board(current));
    pass(pause);
    // Cards may fly while the battle is visible, but none may be left over once it is hidden.
    const inTheAir = current.battleNode.active ? [] : current.cardMove.children;
    // Checked in every round: no real battle is ever set up, and a run that keeps producing boards
    // fails at 20 instead of going on for ever.
    expect([BattleMgr.instance, inTheAir, boards.length < 20]).toEqual([undefined, [], true]);
  }
  expect(boards).toEqual([...FIRST, ...SECOND]);
  // Only the player who has a head gets the extra window after the first battle; the second battle
  // gives one to both.
  const first = [battleGuideInfoWin, heroGuideInfoWin, GAME_RESULT, ...reveals];
  const second = [battleGuideInfoWin, Battle_selectCardWin, GAME_RESULT, NEWGET];
  expect(windows.filter(Boolean)).toEqual([...first, ...second]);
  expect([stepNow(), stage.scene?.name, data.user.guide_step]).toEqual([3001, 'lobbyscene', 2]);
  expect(toasts()).toContain('新手引导错误：1000');
});

test.each([
  ['guide:0 role', heroGuideInfoWin, '15 1 1'],
  ['guide:1', Battle_selectCardWin, '15 1 4'],
])('%s, who loses the line before %s, begins that battle anew', (account, window, start) => {
  server.world.account(account).data.user.complete_info_time = 1;
  const { session } = signIn(account);
  // The condition also does the playing: `touchOn` returns nothing, so the wait goes on after each
  // tap, and no tap follows once the window is there.
  passUntil(() => WinMgr.isPopWin(window) || touchOn());
  session?.drop();
  passUntil(() => stage.scene?.name === 'loginscene');
  signIn(account);
  // The step is back at 0 and the introduction is shown again, although the battle was already
  // under way.
  expect([WinMgr.lastPopupName, stepNow()]).toEqual([battleGuideInfoWin, 0]);
  touchOn();
  pass(0.5);
  // The remainder fits the first step of either battle, as 1001 and 2001 both leave 1.
  expect([stepNow() % 1000, board(scene()!)]).toEqual([1, start]);
});

test('a double tap on whatever leads on skips neither a step nor a window', () => {
  createRole(BADGE_OF_ZEUS);
  signIn('guide:0 role');
  const seen: string[] = [];
  // The limit of 20 ends the loop if a step never moves on; the comparison below then fails.
  while (stepNow() < 1008 && seen.length < 20) {
    pass(1);
    seen.push(WinMgr.lastPopupName || `${stepNow()}`);
    // Found once for both taps and turned into a point, so the second tap lands on the same spot
    // even if the first has removed the node.
    const place = target();
    const at = place instanceof Node ? place.toWorld({ x: 0, y: 0 }) : place;
    for (const _ of [1, 2]) {
      if (at) finger.tap(at);
      pass(0.15);
    }
  }
  const steps = ['1002', '1003', '1004', '1005', '1006', '1007'];
  // Each entry stands for one double tap. A skipped step would be missing here, and a tap without
  // effect would show up twice.
  expect(seen).toEqual([battleGuideInfoWin, '1001', heroGuideInfoWin, ...steps]);
});

test('a row may also give the player spells, and the enemy equipment that can be chosen', () => {
  const [row, sword] = [GuideConf.getBattleGuideData(2)!, 1116];
  // Spreads the real second row and replaces only two fields, so the rest of the battle is set up
  // as usual.
  vi.spyOn(GuideConf, 'getBattleGuideData').mockReturnValue({
    ...row,
    selfSpellIds: [1, 2],
    enemyEquipCardIds: [sword],
  });
  signIn('guide:1');
  // The introduction is cleared away and its event emitted by hand, which starts the battle
  // without a tap on its button.
  WinMgr.clear();
  GameCore.emit(GameCore.INIT_BATTLE_GUIDE);
  GameCore.hideGuide();
  const spells = scene()?.spellArea.componentsBelow(SpellComp) ?? [];
  for (const { node } of spells) finger.tap(node);
  // Both were tapped in turn, and only the last stays selected: one spell at a time.
  expect(spells.map(({ selected }) => selected)).toEqual([false, true]);
  tap('confirm_btn');
  expect(spells.map(({ activated }) => activated)).toEqual([true, false]);

  // Jumps straight to the step at which a card is chosen, without playing the ones before it.
  UserDataMgr.instance.guideData.currentIndexedId = 2012;
  const choice = nodeNamed('zones').componentsBelow(CardComp);
  // The card in the hand is face down and so has no name, while the worn sword shows its own.
  expect(choice.map(({ card }) => card?.name)).toEqual([undefined, '新手剑']);
});
