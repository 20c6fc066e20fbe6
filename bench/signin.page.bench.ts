/*
 * Fills the sign-in data by hand, without a server, then opens the calendar and reports its
 * longest frame. The data must be in the store before the window is shown.
 */
import { cmsg, gamedef } from '#proto';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SignItemComp } from '#src/windows/signin/signItemComp.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

const DAYS = 31;
/** Long enough for all days, and for their pictures. */
const FRAMES = 60;
const GOLD = 100099;

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the calendar opens with 31 days',
  aim: 'under 50',
  async run() {
    await openPlainScene();
    GameCore.myUserData = new UserData();
    // Months count from 0 here, so 6 is July, which has all 31 days; the store's month counts from
    // 1 and becomes 7.
    GameCore.serverTimeStamp = new Date(2026, 6, 20, 12).getTime() / 1000;
    const { signinData } = UserDataMgr;
    signinData.signData = gamedef.MonthSignInData.create();
    signinData.currentMonth = GameCore.serverDate.getMonth() + 1;
    signinData.signinConfData = Array.from({ length: DAYS }, (_, i) =>
      cmsg.CRespSignInList_SignInDayConf.create({ Day: i + 1, Reward: [{ Id: GOLD, Count: 100 }] }),
    );
    // Frame 0 is falsy, so the window is shown in the first frame only and its opening is part of
    // that frame's time.
    const times = await timesOfFrames(FRAMES, (frame) => frame || WinMgr.showWin(WinMgr.SIGNIN));
    const shown = WinMgr.getWin(WinMgr.SIGNIN)?.signItemContainer.componentsBelow(SignItemComp).length;
    if (shown !== DAYS) throw new Error(`the calendar shows ${shown} days`);
    return Math.max(...times).toFixed(1);
  },
};
