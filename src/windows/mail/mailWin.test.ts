/*
 * Plays the mailbox against the test server: reading, claiming, deleting, answering, and what
 * happens when mail or the connection goes in between. Each test starts in the lobby with the mail
 * window open on the system mails, of which 7 is the newest; the players' mails are 6 and 2.
 * Messages are either provoked by taps or put in with `receive`, and the checks compare the rows
 * from the top, the marked row, the letter and the requests sent.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { device, EditBox } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import {
  canPress,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { MailItemComp } from './mailItemComp.ts';
import { MailWriteContent } from './mailWriteContent.ts';

useGame();
beforeEach(() => {
  enterLobby();
  WinMgr.showWin(WinMgr.MAIL, WinMgr.None);
  pass(0.5);
});

const root = () => WinMgr.getWin(WinMgr.MAIL)!.node;
/** The ids of the mails in the list from the top. */
const list = () => {
  // Sorted by height, since the order of the components need not be the order on the screen.
  const rows = [...root().componentsBelow(MailItemComp)].sort((a, b) => b.node.y - a.node.y);
  return rows.map(({ mailId }) => mailId);
};
/**
 * Gives all marked rows, not the first, so that two marked at once would fail a test.
 */
const chosen = () =>
  root()
    .componentsBelow(MailItemComp)
    .filter(({ selectedNode }) => selectedNode.active);
const letter = () => textsOf(nodeNamed('letter'));
const leaveRewards = () => {
  // Taps rewards away until the mail window is on top again, however many windows there are.
  while (WinMgr.lastPopup !== root()) {
    tap('take');
    pass(0.5);
  }
};

test('another window may hide it before its pictures are there', () => {
  WinMgr.clear();
  pass(0.5);
  WinMgr.showWin(WinMgr.MAIL, WinMgr.None);
  // Hides the mail window in the step in which it was opened; `MailLetterView` must cope with
  // being filled while hidden.
  const above = WinMgr.showWin(WinMgr.SHOP, WinMgr.Hide);
  pass(0.5);
  above?.onClose();
  pass(1);
  expect(letter()).toContain('连胜嘉奖');
});

test('the newest mail is read first, and what came with mails is claimed once', () => {
  expect([list(), chosen().map(({ mailId }) => mailId)]).toEqual([[7, 5, 4, 1], [7]]);
  expect(sent('CReqMailMarkAsRead')).toMatchObject([{ mail_id: 7 }]);
  expect(letter()).toContain('连胜嘉奖');
  tapTwice('claim');
  leaveRewards();
  // Mail 7 is claimed, but 4 still holds something, so only the button for all stays usable.
  expect([canPress('claim'), canPress('claimAll')]).toEqual([false, true]);
  tapTwice('claimAll');
  leaveRewards();
  expect(canPress('claimAll')).toBe(false);
  expect(sent('CReqMailGetAttachment').map(({ mail_id }) => mail_id)).toEqual([7, 4]);
});

test('a mail that runs out or is deleted makes way for the newest; an unclaimed one asks first', () => {
  finger.tap(
    root()
      .componentsBelow(MailItemComp)
      .find(({ mailId }) => mailId === 5)!.node,
  );
  expect(letter()).toContain('奥林匹斯山巅的宴会请柬');
  // Mail 5 runs out within these five minutes while it is selected, and the choice falls to 7, the
  // newest.
  pass(5 * 60);
  expect([list(), chosen().map(({ mailId }) => mailId)]).toEqual([[7, 4, 1], [7]]);
  tapTwice('delete');
  tap('confirm');
  pass(0.5);
  expect([list(), sent('CReqMailDelete').length]).toEqual([[4, 1], 1]);
  tap('deleteAll');
  tap('confirm');
  pass(0.5);
  expect([list(), textsOf(nodeNamed('empty'))]).toEqual([[], ['暂无邮件']]);
  // Deleting all goes through the mails oldest first, hence 1 before 4, although the list shows 4
  // on top.
  expect(sent('CReqMailDelete').map(({ mail_id }) => mail_id)).toEqual([7, 1, 4]);
});

test('new mail joins the list, other players write plain text, and a reconnect doubles nothing', () => {
  const account = server.world.account('normal');
  const forged = '<color=#ff0000>红</color>';
  const mail = {
    mail_type: 2,
    sender: { user_id: account.friends[0], nickname: forged },
    content: forged,
    send_time: 4e9,
  };
  tap('玩家邮件');
  receive('CNotifyMailNew', { mail_id: 8 });
  // The same mail is announced and then delivered; it must give one row, on top.
  receive('CRespMailGetList', { mails: [{ ...mail, mail_id: 8 }] });
  pass(0.1);
  expect(list()).toEqual([8, 6, 2]);
  finger.tap(
    root()
      .componentsBelow(MailItemComp)
      .find(({ mailId }) => mailId === 8)!.node,
  );
  // Markup from a player must reach the text escaped, so that it is read and not obeyed.
  expect(letter().join()).toContain('&lt;color');
  account.session?.drop();
  pass(8);
  // The server never had mail 8, so it is gone once the store is filled anew, and one of the
  // others is selected.
  expect([list(), chosen().length]).toEqual([[6, 2], 1]);
});

test('a mail from nobody with an unknown thing in it can be read, answered and deleted', () => {
  tap('玩家邮件');
  const mail = { mail_id: 9, mail_type: 2, content: '？', send_time: 4e9, items: [{ Id: 7, Count: 1 }] };
  receive('CRespMailGetList', { mails: [mail] });
  pass(0.1);
  finger.tap(
    root()
      .componentsBelow(MailItemComp)
      .find(({ mailId }) => mailId === 9)!.node,
  );
  tap('reply');
  expect(toasts()).toEqual(['你与对方并非好友关系，无法回复']);
  // A player's mail is deleted without a question, even with an unclaimed thing in it, so no
  // `confirm` follows.
  tap('delete');
  pass(0.3);
  expect(list()).toEqual([6, 2]);
});

test('a reply goes to its friend, and a refused text stays', () => {
  tap('玩家邮件');
  tap('reply');
  const box = nodeNamed('write').componentBelow(EditBox)!;
  expect([canPress('send'), textsOf(nodeNamed('write'))]).toEqual([
    false,
    expect.arrayContaining(['您还可以输入300个字']),
  ]);
  enterText(box, '好');
  // The refusal must leave the text in the box and free the button, so that the same letter can be
  // sent again.
  server.answerNext('CReqMailSend', 50012);
  tapTwice('send');
  expect([box.text, sent('CReqMailSend').length, canPress('send')]).toEqual(['好', 1, true]);
  tapTwice('send');
  expect([box.text, canPress('send'), toasts().at(-1)]).toEqual(['', false, '邮件发送成功']);
  expect(UserDataMgr.getItemCount(10019)).toBe(1);
  // The tab is still the selected one, so no change of tab is reported; `leaveReply` has to lead
  // back to the list.
  tap('玩家邮件');
  expect([root().componentBelow(MailWriteContent)!.isShown, list()]).toEqual([false, [6, 2]]);
});

test('after a lost answer the letter shows what the server has done', () => {
  const account = server.world.account('normal');
  // The claim is carried out, but the client isn't told. Only the data fetched after the reconnect
  // can show it.
  server.silent.add('CNotifyMailUpdateState');
  tap('claim');
  account.session?.drop();
  pass(8);
  expect([chosen().map(({ mailId }) => mailId), canPress('claim')]).toEqual([[7], false]);
});

test('a mail that goes while a long list is being filled leaves no empty row', () => {
  const mails = [20, 21, 22, 23, 24].map((mail_id) => ({ mail_id, mail_type: 2, send_time: mail_id }));
  receive('CRespMailGetList', { mails });
  let time = 0;
  // Each look at the clock finds it further on, so the time for a slice is soon used up and the
  // list stays unfinished after the tap.
  vi.spyOn(device, 'elapsed').mockImplementation(() => time++);
  finger.tap(nodeNamed('玩家邮件'));
  expect(list()).not.toContain(20);
  // Mail 20 is the oldest and would be the last row. It goes before its turn, so `createRow` must
  // skip it.
  receive('CRespMailDelete', { mail_id: 20 });
  pass(0.5);
  expect(list()).toEqual([6, 2, 24, 23, 22, 21]);
});
