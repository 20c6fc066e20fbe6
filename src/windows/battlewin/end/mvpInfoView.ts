import { Component, Label, type Node } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

const { GSDTKillEnemy, GSDTDamage, GSDTAddHp, GSDTPKWin, GSDTMaxDamage } = gameconf.GameStatisticsDataType;
const STATISTICS = [GSDTKillEnemy, GSDTDamage, GSDTAddHp, GSDTPKWin, GSDTMaxDamage];

/** What a player has done in a battle, and the titles that it has earned him. */
export class MvpInfoView extends Component {
  /** Holds a caption and a value for each of the statistics. */
  mvpInfo!: Node;
  /** Holds the places for titles. */
  mvpSpLayout!: Node;
  /** Whether the titles are called out, a second apart. */
  isPlayAudio = false;

  setData(data: cmsg.CNotifyGameOver_Result | undefined) {
    if (!data) return;
    const values = this.mvpInfo.componentsBelow(Label).filter((_, i) => i % 2);
    for (const [i, label] of values.entries()) label.text = String(data.statistics_datas[STATISTICS[i]] || 0);

    const slots = this.mvpSpLayout.children;
    for (const [i, title] of data.game_title.slice(0, slots.length).entries()) {
      slots[i].component(RuntimeImg)?.load(`mvp/${title}`);
      if (this.isPlayAudio) this.scheduleOnce(() => AudioMgr.inst.playDub(`mvp_title_${title}`), i);
    }
  }
}
