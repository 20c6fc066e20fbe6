/*
 * Fills one row of a land's ranking: ranks 1 to 3 get a medal picture, later ones a number, and
 * the score is read as the id of the map reached.
 */
import { assets, Component, type Label, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';

const MEDALS = 3;

/** Who has come how far in a land. */
export class LandRankItem extends Component {
  rankLabel!: NumLabel;
  topRankSp!: Sprite;
  nicknameLabel!: Label;
  /** Names the map that was reached. */
  timeLabel!: Label;

  updateView({ rank, nickname, score }: gamedef.UserRankData, landId: number) {
    const hasMedal = rank <= MEDALS;
    this.topRankSp.picture = hasMedal ? assets.get(`base/rank/rank_${rank}`, 'picture') : undefined;
    if (!hasMedal) {
      this.rankLabel.setOriginData('base/rank/{1}', 23);
      this.rankLabel.init(16);
      this.rankLabel.num = rank;
    }
    this.nicknameLabel.text = nickname;
    // A score that fits no map of the land, or a land without maps, leaves undefined as the text.
    this.timeLabel.text = WSQZDataMgr.getMapsByLand(landId)?.find(({ MapId }) => MapId === score)?.Name;
  }
}
