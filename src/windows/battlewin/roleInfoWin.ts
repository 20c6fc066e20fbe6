import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onTimeUp } from './timedChoiceWin.ts';

/** Shows the hero behind a role that lies face down. The battle goes on when the player closes it. */
export class RoleInfoWin extends BaseWindow {
  heroCard!: HeroItemComp;
  timebar!: TimeBar;
  override hideBanner = true;
  override isBlur = true;

  /** No answer frees it: there is only one thing to say. */
  private readonly request = new OneRequest();
  /** After its time is up, an answer would be taken for that to the server's next question. */
  private isAwaited = true;

  override show(seconds: number, heroId: number, datas: readonly number[] = []) {
    AudioMgr.inst.playUIOpen();
    this.timebar.showCountDown(seconds);
    onTimeUp(() => {
      this.isAwaited = false;
    }, this);
    this.heroCard.heroId = heroId;
    if (!datas.length) return;
    const [, , , atk, strength, intellect, speed, , isPositive, hp = 0] = datas;
    this.heroCard.initHpAndAtk(isPositive ? hp : -hp, atk);
    this.heroCard.initAttribute(strength, intellect, speed);
  }

  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    if (this.isAwaited) this.request.send(() => WebSocketMgr.instance.ReqOperate(BattleMgr.selfRoleId, []));
  }
}
