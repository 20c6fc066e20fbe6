/*
 * Shows a player's ladder seasons as a row of cards and, on a touch, one of them in detail. The
 * choice in the type box fills the row through `showSeasons`. `showDetail` fills a second card,
 * swaps the row for the detail and slides that card from where the touched one stood to the left;
 * `showlist` sends it back and then restores the row. Both hand their tweens to `move`, which ends
 * those of the step before.
 */
import { type Label, type Node, type Tween, tween } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { type PlayerDetail, ProfilePage } from '../profileTab.ts';
import { UserLadderItemComp } from './userLadderItemComp.ts';

/** With more records than these the newest season lies beyond the right edge. */
const MOST_IN_VIEW = 3;

/** Where the room beside the card begins, and what it leaves free at the edge. */
const RIGHT_OF_CARD = -176;
const MARGIN = 24;

/** A player's seasons on the ladder. A touched one moves aside for what there is to tell of it. */
export class UserLadderView extends ProfilePage {
  ladderTypeBox!: ComboBox;
  ctrl!: ListViewCtrl;
  /** One season, with its card on the left. */
  detailInfoNode!: Node;
  battleInfoNode!: Node;
  ladderItemComp!: UserLadderItemComp;
  /** The heroes that the player used most. */
  deckCtrl!: ListViewCtrl;
  winStreakLabel!: Label;
  winCountLabel!: Label;
  maxWinStreakLabel!: Label;

  private _userDetailData: PlayerDetail | undefined;
  /**
   * Where the card of the detail comes to rest, in the coordinates of `detailInfoNode`.
   */
  private readonly targetPos = { x: -372, y: -23 };
  /**
   * Where the touched card stood, in the same coordinates; kept by `showDetail` for the way back
   * in `showlist`.
   */
  private originPos = { x: 0, y: 0 };
  private readonly _tweens: Tween<object>[] = [];

  override set detailData(detail: PlayerDetail) {
    this._userDetailData = detail;
    const { LT1V1 } = gameconf.LadderType;
    // Has to precede `init`, whose first choice fills the list.
    this.ladderTypeBox.node.on('selectedChanged', this.showSeasons, this);
    this.ladderTypeBox.init('', [{ value: LT1V1, label: words_ch.ladderType_1 }], LT1V1);
  }

  private showSeasons(type: number) {
    const ladders = this._userDetailData?.ladder_datas ?? [];
    this.ctrl.removeAllItems();
    for (const ladder of ladders) if (ladder.ladder_type === type) this.addSeason(ladder);
    this.ctrl.resizeContent();
    if (ladders.length > MOST_IN_VIEW) this.ctrl.scrollToRight();
  }
  private addSeason(ladder: gamedef.LadderData) {
    const card = ViewUtil.createPrefabNode('prefabs/win/user/userLadderItemView')?.component(UserLadderItemComp);
    if (!card) return;
    card.node.name = `season_${ladder.season_id}`;
    card.ladderInfo = ladder;
    card.node.on('touchEnd', () => this.showDetail(card), this);
    this.ctrl.addItem(card.node);
  }

  // ---- one season ----

  private showDetail({ node, ladderInfo }: UserLadderItemComp) {
    if (!ladderInfo) return;
    AudioMgr.inst.playClick();
    this.ladderItemComp.ladderInfo = ladderInfo;
    this.winStreakLabel.text = String(ladderInfo.winning_streak);
    this.winCountLabel.text = String(ladderInfo.win_count);
    this.maxWinStreakLabel.text = String(ladderInfo.max_winning_streak);
    this.fitHeroes();
    this.showHeroes(ladderInfo);

    // The touched card and the card of the detail have different parents, so the place is carried
    // over by way of world coordinates.
    const from = node.toWorld({ x: 0, y: 0 });
    this.ctrl.node.active = false;
    this.detailInfoNode.active = true;
    this.originPos = this.detailInfoNode.toLocal(from);
    this.ladderItemComp.node.setPosition(this.originPos.x, this.originPos.y);
    this.move(
      ViewUtil.fadeIn(this.battleInfoNode, 0, 0.3),
      tween(this.ladderItemComp.node).to(0.15, this.targetPos).start(),
    );
  }
  showlist() {
    AudioMgr.inst.playClick();
    const back = tween(this.ladderItemComp.node).to(0.2, this.originPos);
    // The row returns in the callback of the slide, at 0.2, when the fade of 0.15 is over. If the
    // slide were stopped halfway, `leaveDetail` would not run.
    this.move(ViewUtil.fadeOut(this.battleInfoNode, 0, 0.15), back.call(() => this.leaveDetail()).start());
  }

  /** The rows of heroes are made for a whole window: they take what room there is beside the card. */
  private fitHeroes() {
    // With a width of 1200 the room is 600 + 176 - 24 = 752. It reaches from -176 to 576, and its
    // middle, 200, becomes the x of `battleInfoNode`.
    const room = this.node.width / 2 - RIGHT_OF_CARD - MARGIN;
    const list = this.deckCtrl.node;
    const scale = room / list.width;
    this.battleInfoNode.x = RIGHT_OF_CARD + room / 2;
    // Keeps the height on screen while the scale changes: from scale 1 to 0.8 a height of 500
    // becomes 625, and 625 * 0.8 is 500 again. On a repeated call with the same room the factor is
    // 1. It needs the old scale, so it must stand before `setScale`.
    list.height *= list.scaleX / scale;
    list.setScale(scale);
  }
  private showHeroes({ often_used_heros: heroes }: gamedef.LadderData) {
    this.deckCtrl.removeAllItems();
    this.deckCtrl.fillInSlices(heroes, (hero) => {
      const row = ViewUtil.createPrefabNode('prefabs/win/build/selectBuildItem')?.component(SelectBuildItemComp);
      if (!row) return;
      row.heroRecord = hero;
      this.deckCtrl.addItem(row.node);
    });
    ViewUtil.markEmpty(this.deckCtrl.node, !heroes.length, words_ch.UserLadderView);
  }
  private leaveDetail() {
    this.ctrl.node.active = true;
    this.detailInfoNode.active = false;
  }
  private move(...motions: Tween<object>[]) {
    // The new motions were started while the arguments were evaluated. `splice(0)` takes out just
    // the former ones, and the new ones are stored after that.
    for (const motion of this._tweens.splice(0)) motion.stop();
    this._tweens.push(...motions);
  }
}
