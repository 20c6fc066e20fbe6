/*
 * Opens the announcements from the login scene and follows what counts as read, from the red
 * points in the list to the ids kept in storage.
 */
import { expect, test } from 'vitest';
import { storage } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, finger, pass, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { AnnounceItem } from './announceItem.ts';
import { AnnounceWin } from './announceWin.ts';

useGame();

test('the first announcement is read at once, the others when they are chosen, and the device remembers', () => {
  const [first] = GameCore.announceData;
  // One for which there is no tab can never be read, so it must not count.
  GameCore.announceData = [...GameCore.announceData, { ...first, id: 99, type: 2 }];
  enter('loginscene');
  pass(0.5);
  tap('公告', 1);
  const win = WinMgr.lastPopup?.component(AnnounceWin) as AnnounceWin;
  const items = () => win.node.componentsBelow(AnnounceItem);
  const state = () => items().map(({ value, selected, red }) => [value, selected, red.active]);
  expect(state()).toEqual([
    [8, true, false],
    [7, false, true],
  ]);
  expect([win.richTitle.text, win.titleImg.node.active]).toEqual([first.contentTitle, true]);
  finger.tap(items()[1].node);
  expect(state()).toEqual([
    [8, false, false],
    [7, true, false],
  ]);
  // The second announcement has no picture, so the one of the first must be hidden. Its red point
  // is already gone, but nothing is stored while the window is open.
  expect([win.titleImg.node.active, storage.get('Announce_Item')]).toEqual([false, '']);
  tap('close', 1);
  // Closing writes the ids in the order they were read. The added announcement 99 remains unread,
  // yet nothing is reported as unread.
  expect([storage.get('Announce_Item'), UserDataMgr.instance.hasUnreadAnnounce]).toEqual(['8,7', false]);
  GameCore.announceData = GameCore.announceData.slice(0, -1);
});
