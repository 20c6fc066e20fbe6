/*
 * Plays the sign-in by phone number and texted code against a test server: a test taps and writes
 * like a player, lets time pass, then looks at the window, the toasts and the requests that were
 * sent. Each one starts in the phone window, just opened from the login scene, with the agreement
 * not yet accepted, which is why many begin by tapping `agree`. A number given to `tap` is the
 * seconds that pass after it; several tests weigh them against the ten seconds of `PATIENCE` in
 * `PhoneLoginWin`.
 */
import { beforeEach, expect, test } from 'vitest';
import { storage } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { enter, nodeNamed, pass, receive, sent, server, tap, toasts, write } from '#src/testing.ts';
import { NUMBER, phoneWin, state, useSignIn } from './testing.ts';

useSignIn();

beforeEach(() => {
  enter('loginscene');
  tap(words_ch.login_enter);
});

const codeButton = () => [phoneWin()?.btnCode.label?.text, phoneWin()?.btnCode.interactable];

test('nothing is sent without the agreement, or with a bad number', () => {
  write('editPhone', NUMBER);
  write('editSmsCode', '123456');
  // The first two taps fail on the agreement, which `complaint` checks before the number; `agree`
  // comes last, so that the next round gets as far as the bad number.
  for (const name of ['btnCode', 'btnLogin', 'agree']) tap(name);
  write('editPhone', '12345');
  for (const name of ['btnCode', 'btnLogin']) tap(name);
  const { PhoneLoginWin1: notAgreed, PhoneLoginWin2: badNumber } = words_ch;
  expect(toasts()).toEqual([notAgreed, notAgreed, badNumber, badNumber]);
  expect([sent('CReqSendSmsCode'), sent('CReqAccountAuth')]).toEqual([[], []]);
  // The old login is active only while `GameCore.isDebug` is set, so looking for it has to fail
  // here.
  expect(() => nodeNamed(words_ch.login_old)).toThrow();
});

test('the enter button works from the sixth character of the code on', () => {
  const usable = ['', '12345', '123456', '12345'].map((code) => {
    // The empty case writes nothing: it reads what `show` has set through `textChange`.
    if (code) write('editSmsCode', code);
    return phoneWin()?.btnLogin.interactable;
  });
  expect(usable).toEqual([false, false, true, false]);
});

test('a code can be asked for again after a minute, or at once if it was refused', () => {
  tap('agree');
  write('editPhone', `+86${NUMBER}`);
  server.answerNext('CReqSendSmsCode', 3121);
  tap('btnCode');
  expect(codeButton()).toEqual(['获取', true]);
  tap('btnCode');
  // `Number` drops the plus sign, so 86 and the number go out; the answer then puts the number
  // without its prefix into the form.
  expect([sent('CReqSendSmsCode')[1].phone_number, phoneWin()?.editPhone.text]).toEqual([`86${NUMBER}`, NUMBER]);
  expect(codeButton()).toEqual(['60s', false]);
  pass(30);
  // A second answer during the wait must not start the countdown again. The label goes from 60s to
  // 0s in 60 seconds, and the button comes back one tick later, at the 61st.
  receive('CRespSendSmsCode', { phone_number: NUMBER });
  pass(30);
  expect(codeButton()).toEqual(['0s', false]);
  pass(1);
  expect(codeButton()).toEqual(['获取', true]);
  tap('btnCode');
  expect(codeButton()).toEqual(['60s', false]);
});

test('who loses the line while he waits for his code reads so, keeps the form, and gets in', () => {
  tap('agree');
  write('editPhone', NUMBER);
  server.answerNext('CReqSendSmsCode', (_, session) => session.drop());
  tap('btnCode');
  expect(toasts()).toEqual([words_ch.login_unreachable]);
  expect(state()).toMatchObject({ windows: ['homeWin', 'loginPhoneWin'], isConnected: false });
  // No separate reconnect is needed: `whenConnected` opens a line first and then sends.
  tap('btnCode');
  expect(codeButton()).toEqual(['60s', false]);
  write('editSmsCode', '246810');
  tap('btnLogin');
  expect(state().scene).toBe('lobbyscene');
});

test('on a slow line further taps ask for no second code, and send none twice', () => {
  tap('agree');
  write('editPhone', NUMBER);
  write('editSmsCode', '246810');
  server.delay = 500;
  for (const name of ['btnCode', 'btnCode', 'btnLogin', 'btnLogin']) tap(name);
  expect([sent('CReqSendSmsCode').length, sent('CReqAccountAuth').length]).toEqual([1, 1]);
  pass(5);
  expect(state().scene).toBe('lobbyscene');
});

test('a server that leaves all without an answer can be asked for another code, but is sent each code once', () => {
  tap('agree');
  write('editPhone', NUMBER);
  write('editSmsCode', '246810');
  for (const answer of ['CRespSendSmsCode', 'CRespAccountAuth'] as const) server.silent.add(answer);
  // Eleven seconds outlast the patience for a code, so a second one is asked for. Nothing frees
  // the sign-in by time, so its second tap sends nothing.
  for (const name of ['btnCode', 'btnCode', 'btnLogin', 'btnLogin']) tap(name, 11);
  expect([sent('CReqSendSmsCode').length, sent('CReqAccountAuth').length]).toEqual([2, 1]);
});

test('a code that is corrected while a new line opens is the one that counts', () => {
  tap('agree');
  write('editPhone', NUMBER);
  server.answerNext('CReqSendSmsCode', (_, session) => session.drop());
  tap('btnCode');
  server.delay = 500;
  // Both taps wait for the same line. When it opens, the first callback reads the form, which by
  // then holds 246810, and the second finds the request taken.
  for (const code of ['246811', '246810']) {
    write('editSmsCode', code);
    tap('btnLogin', 0.1);
  }
  pass(2);
  expect(sent('CReqAccountAuth').map(({ token }) => token)).toEqual(['246810']);
});

test('the answer to an agreement sets the box, and the next window remembers it', () => {
  const agreed = () => [phoneWin()?.isCheckToggle.selected, storage.get('NEW_LOGIN')];
  // Closing and entering again makes `show` read the stored answer, so this checks the storage as
  // well as the box.
  for (const name of [words_ch.login_userAgreement, 'confirm', 'close', words_ch.login_enter]) tap(name);
  expect(agreed()).toEqual([true, 'isAgree']);
  for (const name of [words_ch.login_privacyPolicy, 'cancel']) tap(name);
  expect(agreed()).toEqual([false, '']);
});

test('a developer is in with two taps', () => {
  tap('fillIn');
  tap('btnLogin');
  expect(state().scene).toBe('lobbyscene');
});

test('a refusal shortens no later wait: the next request, on a slow line, is sent once', () => {
  tap('agree');
  write('editPhone', NUMBER);
  server.answerNext('CReqSendSmsCode', 3121);
  tap('btnCode', 8);
  server.delay = 1500;
  // The refused request went out at second 0, this one at second 8, and the last tap comes at
  // 10.5. Had the first one's ten seconds kept running, they would have freed the request at
  // second 10 and let a third out.
  for (const seconds of [2.5, 1]) tap('btnCode', seconds);
  expect(sent('CReqSendSmsCode')).toHaveLength(2);
});

test('another code can be sent, though the server has left the first without an answer', () => {
  tap('agree');
  write('editPhone', NUMBER);
  write('editSmsCode', '246810');
  server.silent.add('CRespAccountAuth');
  tap('btnLogin', 1);
  server.silent.clear();
  // Asking for a new code frees the sign-in that was left without an answer; without this tap the
  // next one would send nothing.
  tap('btnCode', 1);
  tap('btnLogin', 5);
  expect(state().scene).toBe('lobbyscene');
});
