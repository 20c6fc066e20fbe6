/*
 * Times the mailbox as it opens, and as it changes to the players' mails and to the tab for
 * writing. Player, time, mails and friends are all in place before the window is shown. The window
 * then stays open, and each tab is tapped in the state the step before has left.
 */
import { gamedef } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { makeFriends } from './manyFriends.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

/** Long enough for a list to fill, and for its pictures to come. */
const FRAMES = 60;
/** What `rich` has. */
const MAILS = 200;
const { MAIL_TYPE_SYS, MAIL_TYPE_USER } = gamedef.MailType;

const longest = async (act: () => unknown) => (await longestFrame(FRAMES, act)).toFixed(1);

function fillMailbox() {
  const sender = gamedef.MailSender.create({ user_id: 1, nickname: '云中漫步的猫' });
  // Of three mails in a row the first is from a player, the second from the system with an item,
  // and the third from the system without. That makes 67 mails from players among the 200, and 67
  // with an item.
  const mails = Array.from({ length: MAILS }, (_, i) =>
    gamedef.Mail.create({
      mail_id: i + 1,
      mail_type: i % 3 ? MAIL_TYPE_SYS : MAIL_TYPE_USER,
      sender,
      subject: '维护补偿',
      content: '感谢您的耐心等待，请收下这份补偿。',
      send_time: i + 1,
      is_read: true,
      items: i % 3 === 1 ? [{ Id: 100_099, Count: 500 }] : [],
    }),
  );
  UserDataMgr.mailData.addMails(mails);
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the mailbox opens with 200 mails, and where 100 friends can be written to',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    GameCore.myUserData = new UserData();
    GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
    fillMailbox();
    makeFriends();
    const opening = await longest(() => WinMgr.showWin(WinMgr.MAIL));
    const tabs = WinMgr.getWin(WinMgr.MAIL)?.tabGroup.container.children ?? [];
    // Throws on an unknown label, since no tap would mean a low figure for nothing.
    const change = (name: string) => {
      const tab = tabs.find((tab) => tab.name === name);
      if (!tab) throw new Error(`the mailbox has no tab "${name}"`);
      return longest(() => tab.emit('touchEnd', TAP));
    };
    // The awaits run one after the other, so the second tap comes only when the 60 frames of the
    // first are over.
    const [players, writing] = [await change(words_ch.mailtype_1), await change(words_ch.mailtype_2)];
    return `opening ${opening}, players ${players}, writing ${writing}`;
  },
};
