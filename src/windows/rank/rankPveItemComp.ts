import { assets, type Label, type Node, parseColor, type Sprite } from '#engine';
import { type cmsg, gameconf, type gamedef } from '#proto';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { RankedPlayerComp } from './rankedPlayerComp.ts';

const { RLTOGExpelLandProgress, RLTOGExpelMapSpeed } = gameconf.RankingListType;
/** Half the way between two lines of text. */
const LINE = 18;
const [UNDER_WAY, DONE] = ['base/rank/status_1', 'base/rank/status_2'];

/** A player of an adventure ranking; also the signed-in one above it, who may not be on the list. */
export class RankPveItemComp extends RankedPlayerComp {
  /** How far he has come in a land. */
  statusSp!: Sprite;
  mapLabel!: Label;
  resultLabel!: Label;
  moreInfo!: Node;

  /** Of this map the button opens the best finish; 0 for none. */
  private _mapId = 0;

  setRankData(player: gamedef.UserRankData, { ranking_list_type: type, param1 }: cmsg.CRespRankList) {
    this.showWho(player);
    this._mapId = 0;
    if (player.score <= 0) return this.showResult('');
    if (type === RLTOGExpelLandProgress) this.showProgress(player, param1);
    if (type !== RLTOGExpelMapSpeed) return;
    this._mapId = param1;
    this.showResult(words_ch.rank_pve_totalTime + DateUtils.countdownFormatSecond(player.score));
    this.moreInfo.active = true;
    const map = WSQZDataMgr.getMapData(param1);
    const land = WSQZDataMgr.getLandData(map?.LandId ?? 0);
    this.mapLabel.node.active = true;
    this.resultLabel.node.y = -LINE;
    this.mapLabel.node.y = LINE;
    this.mapLabel.text = `${land?.Name ?? ''}-${map?.Name ?? ''}`;
    const color = styleOf('color_pve_land', land?.LandId ?? 0);
    this.mapLabel.color = parseColor(`#${color}`) ?? GameStyles.color_white;
  }

  /** The signed-in player without a place; `mapId` is the last map that he has finished there. */
  setEmptyDataView(type: gameconf.RankingListType, mapId = 0) {
    this.showSelf();
    this._mapId = 0;
    if (type === RLTOGExpelMapSpeed) return this.showResult(words_ch.rank_pve_totalTime + words_ch.rank_pve_no);
    const map = WSQZDataMgr.getMapData(mapId)?.Name ?? words_ch.rank_pve_no;
    this.showResult(words_ch.rank_pve_progress + map, UNDER_WAY);
  }

  showDetail() {
    if (!this._mapId || !this.player) return;
    AudioMgr.inst.playClick();
    WinMgr.showWin(WinMgr.RankPveWin, WinMgr.Hide, this.player.user_id, this._mapId);
  }

  private showProgress({ score, update_time }: gamedef.UserRankData, landId: number) {
    if (update_time > 0)
      return this.showResult(words_ch.rank_pve_time + DateUtils.formatDateStringFull(update_time), DONE);
    const map = WSQZDataMgr.getMapData(score)?.Name ?? '';
    this.showResult(`${words_ch.rank_pve_progress}${findWord(`rank_land_${landId}`) ?? ''}-${map}`, UNDER_WAY);
  }

  private showResult(text: string, status?: string) {
    this.resultLabel.text = text;
    this.resultLabel.node.y = 0;
    this.statusSp.node.active = !!status;
    if (status) this.statusSp.picture = assets.get(status, 'picture');
    this.moreInfo.active = this.mapLabel.node.active = false;
  }
}
