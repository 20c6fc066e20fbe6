/*
 * Shows a finished battle in the list of records and opens its detail on demand. The record must
 * be set before start, which reads it once and fills the row; a later change isn't drawn. The
 * cards follow in slices through update, and recover gives them back before the row is destroyed.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { fittingHeight, layCard, layCards } from '#src/ui/cards/cardRow.ts';
import { inSlices } from '#src/ui/lists/slices.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { showTitles } from './gameTitles.ts';
import { takeLastGame } from './series.ts';

const CARD_HEIGHT = 126;

/** One finished battle as a row: what its owner played, and how he fared. */
export class BattleInfoItemComp extends Component {
  resultIcon!: Sprite;
  mvpNode!: Node;
  ruleLabel!: Label;
  timeLabel!: Label;
  deckContainer!: Node;
  heroImg!: RuntimeImg;
  /** Holds the pictures of the titles. */
  judgeLayout!: Node;
  /** Lies behind them. */
  titlejudge!: Node;

  /** The record's owner. */
  userId = 0;
  private _data: gamedef.UserGameRecord | undefined;
  /** A row of new cards at once would hold up the list. */
  private layCards: (() => boolean) | undefined;

  get data(): gamedef.UserGameRecord | undefined {
    return this._data;
  }
  set data(record: gamedef.UserGameRecord) {
    // Runs before the record is stored, so that the getters and start see it as takeLastGame
    // leaves it.
    takeLastGame(record);
    this._data = record;
  }
  get isRegularData(): boolean {
    return !!this._data?.hero_id;
  }

  override start() {
    const { _data: record } = this;
    if (!record) return;
    const mode = ModeDataMgr.getModeByid(record.mode_id);
    if (mode) this.ruleLabel.text = mode.Name;
    this.timeLabel.text = DateUtils.formatDateStringFull(record.game_end_time);
    this.mvpNode.active = this.judgeLayout.active = this.titlejudge.active = record.is_mvp;
    // Fleeing outranks the result: the icon says run even if the record holds a result as well.
    const result = record.is_escape ? 'run' : record.result;
    this.resultIcon.picture = assets.get(`base/userinfo/gameresult_${result}`, 'picture');
    this.heroImg.loadHeroHead(record.hero_id);
    if (record.is_mvp) showTitles(this.judgeLayout, record.game_title);
    this.layCards = inSlices(record.build_cards, (id) => this.layCard(id));
  }
  override update() {
    if (this.layCards?.()) this.layCards = undefined;
  }

  private layCard(id: number) {
    // Measured by the whole deck, not by the cards laid so far, so that all slices get cards of
    // one height.
    const height = fittingHeight(CARD_HEIGHT, this._data?.build_cards.length ?? 0);
    const card = layCard(this.deckContainer, id, height);
    if (card && GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
  }

  /** The cards go back to their pool, as the next rows need them. */
  recover() {
    // An empty list clears the container. This must come before destroy, or the cards would go
    // down with the row.
    layCards(this.deckContainer, [], CARD_HEIGHT);
    this.node.destroy();
  }

  showDetail() {
    const { _data: record } = this;
    // While the detail window is open, another tap sends no second request.
    if (!record || WinMgr.isPopWinShow(WinMgr.BATTLE_DETAILINFO)) return;
    const { game_id, game_start_time, game_end_time } = record;
    // The request goes out here because the window itself just listens, and asks on its own only
    // after the connection was restored.
    WebSocketMgr.instance.CReqGameRecordDetailInfo(game_id, game_start_time, game_end_time);
    WinMgr.showWin(WinMgr.BATTLE_DETAILINFO, WinMgr.Hide, this.userId, record);
  }
}
