/*
 * Tests the window in which four players ban and then choose heroes one after another. begin lets
 * the server's robots play the other three, while beginAlone keeps them idle so that the test can
 * send the messages itself. Clicks and taps stand for the player, and the checks read both what
 * the window shows and which requests went out. While heroes are banned, the two areas hold the
 * opponents' heroes; for the choice, they hold the player's and his partner's.
 */
import { expect, test, vi } from 'vitest';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { dropAndResume, enterBattle, ME, passTo, passUntil } from '#src/battle/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { nodeNamed, pass, receive, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { PickArea } from './pickArea.ts';
import type { SelectHeroWinBest2v2 } from './selectHeroWinBest2v2.ts';

useGame();

const [LADDER, FRIEND, FOE, FOE2] = [6, 102, 103, 104];

const win = () => WinMgr.getWin(WinMgr.SELECTHEROWINBest2V2) as SelectHeroWinBest2v2;
/**
 * The order gives turn its numbers: 0 for the player, 1 for his partner, 2 and 3 for the
 * opponents, and -1 when no card is framed.
 */
const cards = () => [win().ownCard, win().friendCard, win().enemyCard, win().enemyCard2];
const turn = () => cards().findIndex(({ frameNode }) => frameNode.active);
const title = () => win().frame.titleLabel.text;
const userOf = (roleId: number) => BattleMgr.getRoleById(roleId)?.userId ?? 0;
const itemOf = ({ ctrl }: PickArea, heroId: number) => nodeNamed(`hero_${heroId}`, ctrl.node);
const click = (area: PickArea, heroId: number) => {
  itemOf(area, heroId).emit('touchEnd');
  pass(0.3);
};
const bans = () => sent('CReqBanHero').map(({ user_id, hero_id }) => [user_id, hero_id]);
/**
 * Undefined without a window and 0 with an empty list, so passUntil goes on until there are heroes
 * to click.
 */
const isListed = () => win()?.firstArea.ctrl.items.length;

function begin() {
  signIn();
  enterBattle({ modeId: LADDER, bans: true });
  passUntil(isListed);
}
/** From here on the test speaks for the server. */
function beginAlone() {
  signIn();
  server.setRobots('idle');
  enterBattle({ modeId: LADDER, bans: true });
  passUntil(isListed);
}
const askBan = (role_id: number) => receive('CAskBanHero', { role_id, wait_time: { wait_time: 15 } });

test('the turn goes round, once to ban and once to choose, and the match begins with what was chosen', () => {
  // Has to listen before the match begins, or the first line, please_ban, would be missed.
  const dub = vi.spyOn(AudioMgr.inst, 'playDub');
  begin();
  expect([turn(), title(), win().banBtn.node.active]).toEqual([0, words_ch.ban_hero2v2_self, true]);
  const target = win().secondArea.heroIds[1];
  click(win().secondArea, target);
  tap('banHero');
  // user_id is the owner of the banned hero: the second area belongs to FOE2.
  expect(bans()).toEqual([[userOf(FOE2), target]]);
  expect(artOf(itemOf(win().secondArea, target))).toContain('battle/selectbest2v2/bg_ts_jy');
  // The card shows the hero its player has banned, not one he has lost.
  expect(artOf(cards()[0].banNode)).toContain(`resruntime/hero_head/${target}`);

  // Starts with the turn that follows the player's ban, which is 1, and notes only changes. So 1,
  // 2 and 3 are the other bans and 0 is the start of his choice.
  const turns = [turn()];
  passTo(() => {
    if (turn() !== turns.at(-1)) turns.push(turn());
    return win().confirmBtn.node.active;
  });
  expect([turns, title()]).toEqual([[1, 2, 3, 0], words_ch.select_hero2v2_self]);
  expect(cards().every(({ banNode }) => banNode.active)).toBe(true);
  pass(1);
  const [, second] = win().firstArea.heroIds;
  click(win().firstArea, second);
  expect(win().firstArea.chosenId).toBe(second);
  expect(textsOf(cards()[0].node).join()).toContain(textsOf(itemOf(win().firstArea, second))[0]);
  tap('confirmHero');
  expect([turn(), win().confirmBtn.interactable]).toEqual([1, false]);
  passTo(() => !win(), 90);
  expect(BattleMgr.selfRole?.hero_id).toBe(second);
  const voices = dub.mock.calls.map(([name]) => name);
  const seats = [FOE, FOE2].map((id) => BattleMgr.getRoleById(id)?.fixedViewSeat);
  for (const what of ['ban', 'select']) {
    // Each phase has four lines in the order of the turns, spoken once: an opponent in seat 3,
    // say, gives wait_ban_3 and wait_select_3.
    const lines = [`please_${what}`, `wait_${what}_friendly`, ...seats.map((seat) => `wait_${what}_${seat}`)];
    expect(voices.filter((name) => name.includes(what))).toEqual(lines);
  }
});

test("without a click the first free hero is banned, only in the player's turn, and once", () => {
  beginAlone();
  const { firstArea, banBtn } = win();
  const [first, second] = firstArea.heroIds;
  askBan(FRIEND);
  expect([turn(), title(), banBtn.node.active]).toEqual([1, words_ch.btn_bero2v2_friend, false]);
  click(firstArea, second);
  expect([firstArea.chosenId, banBtn.node.active]).toEqual([0, false]);
  // op_user_id is the one who bans, user_id the owner. With the first hero gone, the first free
  // one is the second.
  receive('CNotifyBanHeroResult', { data: { user_id: userOf(FOE), hero_id: first, op_user_id: userOf(FRIEND) } });
  askBan(ME);
  click(firstArea, first);
  expect(banBtn.node.active).toBe(false);
  // Shown by hand, because it is already hidden here: only so does the last check prove that a ban
  // hides it.
  banBtn.node.active = true;
  win().onClickBanConfirm();
  win().onClickBanConfirm();
  expect(bans()).toEqual([[userOf(FOE), second]]);
  pass(0.5);
  expect([banBtn.node.active, toasts()]).toEqual([false, []]);
});

test('partners recommend heroes to each other in every turn, until the choice is made', () => {
  beginAlone();
  const lists = {
    heroes: [{ id: 2 }, { id: 5 }, { id: 7 }],
    decks: [
      { id: 90, is_common: true },
      { id: 91, hero_id: 5 },
    ],
  };
  // The lists come ahead for both partners; the question after them carries no heroes of its own.
  receive('CNotifyRoleSelectHeroList', { role_hero_list: [ME, FRIEND].map((role_id) => ({ role_id, ...lists })) });
  receive('CAskSelectHero', { role_id: FOE, wait_time: 60, hero_list_is_send: true });
  pass(0.3);
  const { firstArea, secondArea, confirmBtn } = win();
  // The first hero is wished for without a click, with the common deck 90. Hero 5 has a deck of
  // his own, so the wish after the click carries 91.
  expect(sent('CReqPreSelectHero')).toMatchObject([{ hero_id: 2, deck_id: 90 }]);
  expect([turn(), confirmBtn.interactable, title()]).toEqual([2, false, expect.stringMatching(/^等待\d号位选择神灵$/)]);
  click(firstArea, 5);
  click(secondArea, 5);
  click(secondArea, 5);
  expect(sent('CReqPreSelectHero').at(-1)).toMatchObject({ hero_id: 5, deck_id: 91 });
  expect(sent('CReqSelectHeroRecommend')).toMatchObject(
    Array(2).fill({ dest_role_id: FRIEND, hero_id: 5, deck_id: 91 }),
  );

  receive('CNotifySelectHeroRecommend', { dest_role_id: ME, hero_id: 7 });
  receive('CNotifySelectHeroRecommend', { dest_role_id: FRIEND, hero_id: 7 });
  expect(artOf(itemOf(firstArea, 7))).toContain('battle/selectbest2v2/bg_ts_hytj');
  expect(artOf(itemOf(secondArea, 7))).toContain('battle/selectbest2v2/bg_ts_wdtj');
  // The partner's confirmed choice takes the mark off his list and ends all advice to him.
  receive('CNotifyPreSelectHero', { src_role_id: FRIEND, hero_id: 2, is_confirmed: true });
  expect(artOf(secondArea.node)).not.toContain('battle/selectbest2v2/bg_ts_wdtj');
  click(secondArea, 5);
  expect(sent('CReqSelectHeroRecommend')).toHaveLength(2);

  receive('CNotifyPreSelectHero', { src_role_id: ME, hero_id: 5, is_confirmed: true });
  receive('CAskSelectHero', { role_id: FOE2, wait_time: 60, hero_list_is_send: true });
  // Counted after the confirmation, so that only the click on 7 could change the number.
  const wishes = sent('CReqPreSelectHero').length;
  click(firstArea, 7);
  expect([sent('CReqPreSelectHero').length, confirmBtn.interactable]).toEqual([wishes, false]);
});

test('a window above this one costs nothing when the choice begins, and both go with the countdown', () => {
  beginAlone();
  const before = win();
  WinMgr.showWin(WinMgr.SELECT_BUILD, WinMgr.None, undefined, undefined, []);
  receive('CAskSelectHero', { role_id: ME, wait_time: 2, hero_list_is_send: true });
  expect(win()).toBe(before);
  // One tick more than the two seconds of the question.
  for (let i = 0; i < 3; i++) GameCore.emit(GameCore.SECOND_TICK);
  pass(0.5);
  expect(WinMgr.hasPopup).toBe(false);
});

test.each(['ban', 'choice'])('after a lost line in the middle of the %s all is as it was', (phase) => {
  begin();
  tap('banHero');
  if (phase === 'choice') passTo(() => win().confirmBtn.node.active);
  // Idle robots hold the match still, so whatever differs after the return comes from the window
  // and not from play going on.
  server.setRobots('idle');
  // Not the first hero, whom a fresh window could select by itself.
  if (phase === 'choice') click(win().firstArea, win().firstArea.heroIds[1]);
  pass(0.5);
  const sight = () => [
    cards().map(({ banNode, selectRoleAttr }) => [artOf(banNode), artOf(selectRoleAttr)]),
    win().firstArea.heroIds,
    win().firstArea.chosenId,
    [...win().firstArea.bannedIds],
    title(),
  ];
  const before = sight();
  dropAndResume();
  passUntil(isListed);
  pass(0.5);
  expect(sight()).toEqual(before);
});

test('who does nothing at all gets into the battle, with no window over it', () => {
  begin();
  passTo(() => BattleMgr.roles.every((role) => role.hero_id), 200);
  pass(1);
  // The player's side has sent nothing, so his hero came from the server.
  expect([WinMgr.hasPopup, bans(), sent('CReqSelectHero')]).toEqual([false, [], []]);
});
