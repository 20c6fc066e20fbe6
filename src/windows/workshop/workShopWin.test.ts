/*
 * Exercises the four tabs of the workshop window against the simulated server: the row of heroes
 * and its arrows, the player's designs and votes, his permission, and how often the list is
 * requested. Each test starts signed in, half a second after entering the scene, with the first
 * tab selected. The helpers read what the window shows and count the list requests sent so far, so
 * an expected count includes the earlier ones of the same test.
 */
import { beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, finger, nodeNamed, pass, receive, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroDesignItem } from './hall/heroDesignItem.ts';

useGame();

const { workshop_tab_1, workshop_tab_2, workshop_tab_3, workshop_tab_4 } = words_ch;
const { PERMISSION_STATUS_APPLY, PERMISSION_STATUS_DESIGN, PERMISSION_STATUS_NONE } = gamedef.WorkshopPermissionStatus;
const HERO = 200005;

beforeEach(() => {
  signIn();
  enter('workshopscene');
  pass(0.5);
});

const win = () => WinMgr.getWin(WinMgr.WorkshopWin)!;
const heroes = () => win().heroContent.componentsBelow(HeroDesignItem);
const prompt = () => (win().noflagNode.active ? win().promptLabel.text : '');
const listRequests = () => sent('CReqWorkshopHeroList').length;

function showActivityOf(heroIds: readonly number[]) {
  const activity = WorkShopConfMgr.getActivityData(1)!;
  const { DesignHeroList } = activity;
  // The shared config is changed only until the first tab has been drawn again, then put back for
  // the other tests.
  Object.assign(activity, { DesignHeroList: heroIds });
  // The first tab has to be left and entered again: a touch on the selected tab doesn't rebuild a
  // row that has heroes in it.
  tap(workshop_tab_3);
  tap(workshop_tab_1);
  Object.assign(activity, { DesignHeroList });
}

test('the heroes of the activity stand in a row that turns by one, however fast the taps', () => {
  expect([heroes().length, win().btnNext.active]).toEqual([4, false]);
  showActivityOf([200001, HERO, 200006, 200007, 1, 2]);
  const arrows = () => [win().btnPrev.active, win().btnNext.active];
  expect([heroes().length, ...arrows()]).toEqual([6, false, true]);
  finger.tap(win().btnNext);
  tap('nextPage');
  // The second turn is reckoned from rowX, not from where the node has got to, so two steps of 250
  // end at -500 however quickly they follow each other.
  expect([win().heroContent.x, ...arrows()]).toEqual([-500, true, false]);
  tap('previousPage');
  expect([win().heroContent.x, ...arrows()]).toEqual([-250, true, true]);
});

test('a long row ends with its last hero', () => {
  showActivityOf(Array(13).fill(HERO));
  // Thirteen heroes, four of them seen at once, take nine turns: the arrow is there before each of
  // them and gone after the last.
  for (let turns = 0; turns < 9; turns++) {
    expect(win().btnNext.active).toBe(true);
    finger.tap(win().btnNext);
  }
  expect(win().btnNext.active).toBe(false);
});

test('own designs show whether they are published, own votes what was given', () => {
  const { world } = server;
  const { user_id } = world.account('normal').data.user;
  const hero_base_data = { hero_id: HERO, atk: 9, hp: 30, strength: 1, intellect: 2, speed: 3 };
  world.designs.push(gamedef.WorkshopHeroInfo.create({ design_id: 99, user_id, hero_base_data, spell_ids: [1] }));
  WorkShopDataMgr.instance.getDesignHeroData(200001).hero_base_data.atk = 7;
  // Status 1 puts this hero among those in review, while the published design 99 comes with the
  // list.
  receive('CNotifyWorkshopUpdateHeroDesignStatus', { hero_id: 200001, status: 1 });
  receive('CNotifyWorkshopUpdateVoteHeroInfo', { vote_hero_infos: [{ design_id: 4, vote_score: 12 }] });

  tap(workshop_tab_2);
  const shown = () => heroes().map((hero) => [hero.heroItem.attLabel.num, ...textsOf(hero.node).slice(1)]);
  expect(shown()).toEqual([
    [9, '通过率：<color=#31f797>0.0%</color>\n获得积分：<color=#ffffff>0</color>', words_ch.workshop_try],
    [7, words_ch.workshop_reviewing],
  ]);
  tap(workshop_tab_3);
  expect(shown()).toEqual([[2, expect.stringMatching(/^投票积分：.*12.*\n通过率：.*69\.0%.*\n获得积分：.*214/)]]);
  // The votes tab made do with the list that the designs tab had fetched.
  expect(listRequests()).toBe(1);
  // After four seconds the list counts as out of date, so going back to the designs asks a second
  // time.
  pass(4);
  tap(workshop_tab_2);
  expect([listRequests(), heroes().length]).toEqual([2, 2]);
});

test('a design that passes its audit while it is looked at can be tried at once, in one dialog', () => {
  const { world } = server;
  const { user_id } = world.account('normal').data.user;
  receive('CNotifyWorkshopUpdateHeroDesignStatus', { hero_id: HERO, status: 1 });
  tap(workshop_tab_2);
  expect(textsOf(heroes()[0].node)).toContain(words_ch.workshop_reviewing);
  const hero_base_data = { hero_id: HERO };
  // On the server before the notice goes out: the window asks for the list as soon as it hears the
  // status, and has to find the design in it.
  world.designs.push(gamedef.WorkshopHeroInfo.create({ design_id: 99, user_id, hero_base_data, spell_ids: [1] }));
  receive('CNotifyWorkshopUpdateHeroDesignStatus', { hero_id: HERO, status: 2 });
  pass(0.5);
  const play = nodeNamed('play');
  // The node is kept and tapped twice. A single close must then lead back to the workshop, which a
  // second dialog would prevent.
  finger.tap(play);
  finger.tap(play);
  expect(WinMgr.isPopWin(WinMgr.SelectMode)).toBe(true);
  tap('close');
  expect(WinMgr.isPopWin(WinMgr.WorkshopWin)).toBe(true);
});

test('who may not design is told so, without a request, and sees his permission come', () => {
  const grant = (permission_status: gamedef.WorkshopPermissionStatus) =>
    receive('CNotifyWorkshopUpdateBaseInfo', { workshop_info: { permission_status, activity_id: 1 } });
  grant(PERMISSION_STATUS_NONE);
  tap(workshop_tab_2);
  // The designs tab knows from the base info that he may not design and sends nothing. Votes need
  // no such permission, so the next tab does ask.
  expect([prompt(), listRequests()]).toEqual([words_ch.myDesign_noAuthprompt, 0]);
  tap(workshop_tab_3);
  expect([prompt(), listRequests()]).toEqual([words_ch.myDesign_noVoteprompt, 1]);

  tap(workshop_tab_4);
  // Gives false while the label is hidden, as it is unless the status is above 0.
  const status = () => win().applyLabel.node.activeInTree && win().applyLabel.text;
  expect(status()).toBe(false);
  // The tab stays open from here on, so each notice has to redraw it by itself.
  grant(PERMISSION_STATUS_APPLY);
  expect(status()).toBe(words_ch.herodesign_permission_statu1);
  grant(PERMISSION_STATUS_DESIGN);
  expect(status()).toBe(words_ch.herodesign_permission_statu2);
  expect(nodeNamed('permission').active).toBe(true);
});

test('a list that was refused comes when its tab is touched again; a later refusal leaves it', () => {
  receive('CNotifyWorkshopUpdateVoteHeroInfo', { vote_hero_infos: [{ design_id: 4, vote_score: 12 }] });
  server.answerNext('CReqWorkshopHeroList', 1000);
  tap(workshop_tab_3);
  // Neither heroes nor a prompt: this blank state is what lets a touch on the selected tab ask
  // again.
  expect([heroes().length, prompt()]).toEqual([0, '']);
  for (const _ of [1, 2]) tap(workshop_tab_3);
  // Two touches, but one more request: by the second touch the row is filled, or the request is
  // still under way.
  expect([heroes().length, listRequests()]).toEqual([1, 2]);
  pass(4);
  server.answerNext('CReqWorkshopHeroList', 1000);
  for (const tab of [workshop_tab_1, workshop_tab_3]) tap(tab);
  // The third request was refused too, but the older list is still in the store and its vote stays
  // on screen.
  expect([heroes().length, listRequests()]).toEqual([1, 3]);
});

test('a list that comes late leaves the heroes of the activity alone', () => {
  receive('CRespWorkshopHeroList', { hero_infos: server.world.designs });
  // The list is heard on the first tab as well, but showOwnHeroes() returns there before it clears
  // the row.
  expect(heroes().map(({ heroId }) => heroId)).toEqual([200001, HERO, 200006, 200007]);
});
