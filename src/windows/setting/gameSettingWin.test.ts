/*
 * Opens the settings window as a player would and checks it by what lands in storage, what is sent
 * to the server and which windows are left. Changes to sound and battle options are read back
 * after closing and opening again, so a value kept in the window alone would not pass. The last
 * tests enter a battle first, where the way out asks before it sends a request.
 */
import { expect, test } from 'vitest';
import { RichText, storage } from '#engine';
import { parseConfData } from '#src/data/config/managers.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { Platform } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, finger, nodeNamed, pass, sent, signIn, tap } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ASKED_FOR_PHONE, state, useSignIn } from '../login/testing.ts';
import type { GameSettingWin } from './gameSettingWin.ts';

useSignIn();

function open() {
  const win = WinMgr.showWin(WinMgr.SETTING, WinMgr.Hide) as GameSettingWin;
  pass(0.5);
  return win;
}

/**
 * The battle is entered before the window opens, because the window picks the label of its button,
 * and whether to show it, while loading.
 */
function openInBattle(account: string, mode: number) {
  signIn(account);
  TableDataMgr.instance.gameMode = mode;
  enter('battlescene1v1');
  return open();
}

test.each([
  ['music', 'musciSwtichBtn', 0.6],
  ['effect', 'effectSwithBtn', 0.6],
  ['dub', 'dubSwitchBtn', 0.9],
] as const)('%s is switched off, and on again by its slider', (sound, toggle, loudest) => {
  signIn();
  let win = open();
  // Reads `win` at the time of the call, so after a reopening it tells of the new window.
  const shown = () => {
    const { value, handleIcon } = win[`${sound}SliderComp`];
    return [win[toggle].isOpen, handleIcon.grey, value, storage.get(`audio_${sound}_open`)];
  };
  tap(`${sound}Switch`);
  tap('close');
  win = open();
  expect(shown()).toEqual([false, true, 0.5, '0']);

  const slider = nodeNamed(`${sound}Slider`);
  // A quarter of the width right of the middle: 0.5 + 0.25 = 0.75. The same tap must also turn the
  // sound on again.
  finger.tap(slider.toWorld({ x: slider.width / 4, y: 0 }));
  pass(0.1);
  expect(shown()).toEqual([true, false, 0.75, '1']);
  expect(Number(storage.get(`audio_${sound}`))).toBeCloseTo(0.75 * loudest);
  tap('close');
  expect(open()[`${sound}SliderComp`].value).toBeCloseTo(0.75);
});

test('each box stores both options for battles', () => {
  signIn();
  open();
  // The second key says "disabled" while its box says "enabled": unticking the box stores 1.
  const stored = () => [storage.get('disableHeroAnimate'), storage.get('disableAutoSkipJInzhi')];
  tap(words_ch.setting_autoSkip);
  expect(stored()).toEqual(['0', '1']);
  tap(words_ch.setting_noHeroAnimation);
  expect(stored()).toEqual(['1', '1']);
  tap('close');
  const { heroAnimateBox, skipJinZhiBox } = open();
  expect([heroAnimateBox.selected, skipJinZhiBox.selected]).toEqual([true, false]);
});

test('an agreement is only shown here', () => {
  signIn();
  open();
  tap(words_ch.setting_privacy);
  expect(nodeNamed('privacysWin').componentBelow(RichText)?.text).toContain(GameCore.globalData?.PrivacyPolicy);
  expect(() => nodeNamed('cancel')).toThrow();
  tap('close');
  expect(state().windows).toEqual(['gameSettingWin']);
});

test.each([
  ['asks for a phone number', Platform.official, ASKED_FOR_PHONE],
  ['on Steam does not', Platform.steam, { ...ASKED_FOR_PHONE, windows: ['homeWin'], isConnected: false }],
])('a log-out %s', (_, value, end) => {
  parseConfData({ value });
  signIn();
  open();
  tap('quit', 15);
  expect([state(), GameCore.isLogin]).toEqual([end, false]);
  enter('loginscene');
  expect(state().windows).toEqual(['homeWin']);
});

// Mode 9 has a question of its own; mode 10 has none and gets the general one. Either answer
// closes the settings too, but cancelling sends no request.
test.each([
  [10, words_ch.escape_prompt, 'confirm', 1],
  [9, words_ch.escape_prompt_9, 'cancel', 0],
])('leaving a battle of mode %i is asked first', (mode, question, answer, requests) => {
  expect(openInBattle('normal', mode).quitBtn.label?.text).toBe('离开牌局');
  tap('quit');
  expect(nodeNamed('question').componentBelow(RichText)?.text).toContain(question);
  tap(answer, 1);
  expect([state().windows, sent('CReqTableLeave').length]).toEqual([[], requests]);
});

test('a battle of the tutorial cannot be left', () => {
  expect(openInBattle('guide:3', 14).quitBtn.node.active).toBe(false);
});
