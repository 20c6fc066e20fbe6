/*
 * Drives the story window with simulated time and touches, and checks what it shows and when it
 * reports its end. Scenes are opened through the player's data with a mocked handler, so the
 * number of its calls is the number of endings. Both the account and that count start afresh
 * before each test. Cases the configured stories don't offer are made by spreading a real row and
 * changing a field.
 */
import { assert, beforeEach, expect, test, vi } from 'vitest';
import type { WSQZ_Story } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { expectError, nodeNamed, pass, receive, signIn, tap, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const MAP = 1;
const [SWAN, MONKEY] = [16, 14];
const ended = vi.fn();
const line = (id: number) => WSQZDataMgr.getDialog(id)!.content;
/**
 * Gathers the rows of times 1 to 4, where a time without any counts as empty, and fails the test
 * at once if the id is in none of them.
 */
const storyOf = (id: number): WSQZ_Story => {
  const all = [1, 2, 3, 4].flatMap((time) => WSQZDataMgr.getStoryDatas(time) ?? []);
  const story = all.find((row) => row.Id === id);
  assert(story);
  return story;
};
/**
 * Takes a row as well as an id, so that a test can pass one it has altered.
 */
const tell = (story: number | WSQZ_Story, isEnd = false) => {
  const row = typeof story === 'number' ? storyOf(story) : story;
  UserDataMgr.wsqzData.showStory(row, isEnd, new HandlerData(ended));
  pass(0.1);
};
const words = () => nodeNamed('words');
const isRead = (id: number) => UserDataMgr.wsqzData.readedStory.has(id);

beforeEach(() => {
  signIn();
  ended.mockClear();
});

test('a line is typed; a touch completes it, the next one goes on, and the last one ends the story', () => {
  tell(1);
  expect(line(1).startsWith(textsOf(words())[0])).toBe(true);
  expect(textsOf(words())).not.toEqual([line(1)]);
  for (const id of [1, 2, 3, 4]) {
    // No time passes with this tap, so the full line can come only from the touch and not from the
    // typing.
    tap('dialog', 0);
    expect(textsOf(words())).toEqual([line(id)]);
    expect(ended).not.toHaveBeenCalled();
    tap('dialog', 0.1);
  }
  pass(0.5);
  expect([WinMgr.hasPopup, ended.mock.calls, isRead(1)]).toEqual([false, [[]], true]);
});

test('by itself a line stays for two seconds, and so does the end', () => {
  tell(5);
  tap('auto', 0);
  // The touch completes the line; 1.9 seconds stay short of the pause of 2, and 0.2 more carry it
  // over, so the next line is already being typed when the round starts again.
  for (const id of [17, 18]) {
    tap('dialog', 1.9);
    expect(textsOf(words())).toEqual([line(id)]);
    pass(0.2);
  }
  // About 0.1 second of the closing pause is gone already: 1.6 more make 1.7, still under 2, and
  // the next 0.6 make 2.3.
  pass(1.6);
  expect(ended).not.toHaveBeenCalled();
  pass(0.6);
  expect(ended).toHaveBeenCalledOnce();
});

test('speakers look at each other, and come from the run where the line names nobody', () => {
  const heroes = [{ base_data: { hero_id: MONKEY, hp: 0 } }, { base_data: { hero_id: SWAN, hp: 3 } }];
  receive('CNotifyOGExpelMapStart', { map_id: MAP, map_info: { heroes } });
  const pointed = vi.fn();
  GameCore.on(GameCore.NOTIFY_STORY_STAGEID, pointed, {});
  // Gives the folder and number cut out of the picture's path, and whether the portrait is
  // unmirrored, which a positive scaleX means.
  const looks = (side: string) => [artOf(nodeNamed(side))[0]?.match(/\w+\/\d+/)?.[0], nodeNamed(side).scaleX > 0];

  tell(3);
  expect([textsOf(nodeNamed('name')), looks('right')]).toEqual([['山魈'], ['hero_big/100101', true]]);
  for (const _ of [1, 2]) tap('dialog', 0.1);
  // Her portrait is drawn for the left side; his is mirrored there.
  expect([textsOf(nodeNamed('name')), looks('left')]).toEqual([['嫦娥'], ['hero_big/16', true]]);
  tap('skip');

  tell({ ...storyOf(1), StartDialogIds: [2, 7] });
  expect(looks('right')).toEqual(['hero_big/14', true]);
  for (const _ of [1, 2]) tap('dialog', 0.1);
  expect(pointed).toHaveBeenLastCalledWith(10102);
  tap('skip');
  // The window emits 0 when it is destroyed, also when a story is skipped halfway.
  expect(pointed).toHaveBeenLastCalledWith(0);
});

test('a battle story is read only when its end has been told too', () => {
  tell(4);
  tap('skip');
  expect([ended.mock.calls.length, isRead(4)]).toEqual([1, false]);
  tell(4, true);
  tap('skip');
  expect([ended.mock.calls.length, isRead(4)]).toEqual([2, true]);
});

test('a narration ends with its clip; one that is missing, and a drama without its first line, end by themselves', () => {
  tell(8);
  pass(8.5);
  expect([textsOf(WinMgr.lastPopup), ended.mock.calls.length]).toEqual([[line(28), line(29), line(30)], 0]);
  pass(1);
  expect([ended.mock.calls.length, isRead(8)]).toEqual([1, true]);

  expectError(/no prefab/);
  // Nothing can be loaded for this Id, yet the story ends and counts as read, so it can't hold up
  // the player.
  tell({ ...storyOf(8), Id: 99 });
  pass(0.5);
  expect([ended.mock.calls.length, isRead(99)]).toEqual([2, true]);

  tell({ ...storyOf(1), StartDialogIds: [999, 1] });
  pass(2.5);
  expect([WinMgr.hasPopup, ended.mock.calls.length]).toEqual([false, 3]);
});
