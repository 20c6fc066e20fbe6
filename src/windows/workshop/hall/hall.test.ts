/*
 * Plays through the hall of published designs against the test server: opening, filtering, a
 * refused list and a vote. Each test starts signed in at the workshop, and the helpers read the
 * cards as the player sees them.
 */
import { beforeEach, expect, test } from 'vitest';
import { words_ch } from '#src/shell/words.ts';
import { enter, finger, nodeNamed, pass, sent, server, signIn, tap, tapTwice, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroDesignItem } from './heroDesignItem.ts';

useGame();

beforeEach(() => {
  signIn();
  enter('workshopscene');
  pass(0.5);
});

const hall = () => WinMgr.getWin(WinMgr.HeroVote)!;
const cards = () => hall().ctrl.items.flatMap((node) => node.component(HeroDesignItem) ?? []);
/**
 * Strips the tags and joins the numbers left, so a card with a share of 61.4 and 326 votes reads
 * "61.4,326".
 */
const results = () =>
  cards().map(({ voteInfoText }) =>
    voteInfoText.text
      .replace(/<.*?>/g, '')
      .match(/[\d.]+/g)
      ?.join(),
  );
const openHall = () => tap('vote');

test('designs stand by their votes, each with its share of those for its hero', () => {
  openHall();
  expect(results()).toEqual('61.4,326 69.0,214 71.8,183 27.9,148 100.0,131 31.0,96 28.2,72 10.7,57'.split(' '));
  hall().heroBox.selectedValue = 200001;
  pass(0.1);
  // Shares refer to the hero and not to the whole list: 326 + 148 + 57 = 531 votes, and 326 / 531
  // is 61.4 percent.
  expect(results()).toEqual(['61.4,326', '27.9,148', '10.7,57']);
  hall().heroBox.selectedValue = 200007;
  tap('back');
  openHall();
  // Opening again resets the filter, so all eight cards are back, and the list at hand is used
  // without a second request.
  expect([cards().length, sent('CReqWorkshopHeroList').length]).toEqual([8, 1]);
});

test('a hero without designs has an empty list; only a hall without any says so', () => {
  server.world.designs.splice(5);
  openHall();
  hall().heroBox.selectedValue = 200007;
  pass(0.1);
  // The filter finds nothing, yet five designs are left in the hall, so the notice stays hidden.
  expect([cards().length, hall().nothingNode.active]).toEqual([0, false]);
  tap('back');
  pass(4);
  server.world.designs.length = 0;
  openHall();
  expect([cards().length, hall().nothingNode.active]).toEqual([0, true]);
});

test('designs that were refused come with the next choice of a hero', () => {
  server.answerNext('CReqWorkshopHeroList', 1000);
  openHall();
  // A refusal isn't an empty hall: there are no cards, but no notice claims that there are no
  // designs.
  expect([cards().length, hall().nothingNode.active]).toEqual([0, false]);
  hall().heroBox.selectedValue = 200001;
  pass(0.1);
  expect(cards().length).toBe(3);
});

test('a vote is sent once, and counts in the hall below', () => {
  server.world.account('normal').workshop.base.score = 12;
  openHall();
  finger.tap(cards()[2].node);
  pass(0.5);
  const { base } = server.world.account('normal').workshop;
  server.world.account('normal').session?.send('CNotifyWorkshopUpdateBaseInfo', { workshop_info: base });
  pass(0.1);
  tap('vote');
  const { countSelector } = WinMgr.getWin(WinMgr.VoteScore)!;
  expect([countSelector.num, countSelector.min, countSelector.max]).toEqual([1, 1, 12]);
  countSelector.num = 12;
  const confirm = nodeNamed('confirm');
  // The button was looked up beforehand, so both taps hit the same node; one request and one toast
  // may follow.
  tapTwice(confirm);
  expect(sent('CReqWorkshopHeroVote')).toMatchObject([{ design_id: 6, score: 12, activity_id: 1 }]);
  expect(toasts()).toEqual([words_ch.vote_success]);
  tap('vote');
  expect(toasts().at(-1)).toBe(words_ch.no_score_prompt);
  tap('back');
  // The third card had 183 of 255 votes. With 12 more it has 195 of 267, which is 73.0 percent,
  // and still stands behind the 214 of the second.
  expect([results()[2], sent('CReqWorkshopHeroList').length]).toEqual(['73.0,195', 2]);
});
