import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import type { Stops } from './stops.ts';

/** Before the sign-in. */
export const login: Stops = {
  [WindowPaths.homeWin]: '',
  [WindowPaths.LoginPhoneWin]: '进入游戏',
  [UNNAMED_WINDOWS.privacy]: '进入游戏 > 《用户协议》',
  [WindowPaths.authenWin]: () => [true],
};

/** As somebody who has no role yet. */
export const newcomer: Stops = { [WindowPaths.createRole]: '' };
