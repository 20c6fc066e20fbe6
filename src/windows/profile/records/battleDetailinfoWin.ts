/*
 * Shows a finished match with its players in two columns. show keeps the record and listens for
 * the detail that was requested outside; onDetail accepts the fitting answer once, fills the
 * titles and has the columns sorted and scaled. The rows are then made in slices, driven by
 * update. The text in gameTime doubles as the sign that the detail has arrived, for onDetail as
 * well as askAgain.
 */
import { Change, type Label, type Node } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { inSlices } from '#src/ui/lists/slices.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { BattleDetailBossComp } from './battleDetailBossComp.ts';
import { BattleDetailItemComp } from './battleDetailItemComp.ts';
import type { BattleDetailTitleComp } from './battleDetailTitleComp.ts';
import { columnsOf, type Player } from './detailColumns.ts';

type Detail = cmsg.CRespGameRecordDetailInfo_GameRecordDetail;

/** Makes room for the title of a series. */
const SERIES_Y = -120;
/** Between these the columns stand, in the middle. */
const [TOP, BOTTOM] = [360, -426];
/** The width for which they are made. */
const USUAL_WIDTH = 1600;
export const SPACING = 14;
/**
 * The heights must match the prefabs, as fill computes the height of the columns from them before
 * any row exists.
 */
export const SMALL_ROW = { path: 'prefabs/win/user/battleDetailItemView', height: 140 };
export const LARGE_ROW = { path: 'prefabs/win/user/battleDetailLargeView', height: 360 };
/** In a column. */
const MOST_LARGE_ROWS = 2;

/** A finished match with all its players. Whoever opens it has just asked for the record's detail. */
export class BattleDetailinfoWin extends BaseWindow {
  titleImg!: RuntimeImg;
  /** The screen beside a notch. */
  panel!: Node;
  /** Holds the two others. */
  columns!: Node;
  selfNode!: Node;
  enemyNode!: Node;
  gameTime!: Label;
  titleNode!: Node;
  titleBon1v1!: BattleDetailTitleComp;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private ownerId = 0;
  private record!: gamedef.UserGameRecord;
  /**
   * Makes the next slice of rows and returns true once all are there; update then drops it.
   */
  private addRows: (() => boolean) | undefined;

  override show(ownerId: number, record: gamedef.UserGameRecord) {
    AudioMgr.inst.playUIOpen();
    this.ownerId = ownerId;
    this.record = record;
    // The listener must be in place before the answer comes, so it is set up here and not after
    // the window is built.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPGAMERECORDDETAILINFO, this.onDetail, this);
    GameCore.onDataRestored(this.askAgain, this);
  }

  override update() {
    if (this.addRows?.()) this.addRows = undefined;
  }

  /** The answer may have been lost with the line. */
  private askAgain() {
    const { game_id, game_start_time, game_end_time } = this.record;
    if (!this.gameTime.text) WebSocketMgr.instance.CReqGameRecordDetailInfo(game_id, game_start_time, game_end_time);
  }

  private onDetail({ error_code, record: detail }: cmsg.CRespGameRecordDetailInfo) {
    const { mode_id, game_end_time, result } = this.record;
    // An answer about the record that was opened before may come late.
    const isAwaited = detail?.mode_id === mode_id && detail.game_end_time === game_end_time;
    // Errors, answers about other records and repeated answers end here. Without the check for a
    // text in gameTime, a second answer would add all rows again.
    if (error_code || !detail || !isAwaited || this.gameTime.text) return;
    if (result) this.titleImg.load(`gameresult/title_${result}`);
    const isSeries = ModeDataMgr.isBest1V1(mode_id);
    this.titleNode.active = !isSeries;
    this.titleBon1v1.node.active = isSeries;
    if (isSeries) this.titleBon1v1.setData(detail, this.ownerId);
    this.fill(detail);
    const time = DateUtils.formatDateStringFull(game_end_time);
    // Comes last because from here on the detail counts as shown.
    this.gameTime.text = `${ModeDataMgr.getModeByid(mode_id)?.Name ?? ''} ${time}`;
  }

  private fill(detail: Detail) {
    const row = detail.user_detail.find(({ user_id }) => user_id === this.ownerId);
    // The record lacks the owner's id and name in the form of a Player, so they are added here.
    // columnsOf and the rows compare the others with this object.
    const own = { ...this.record, user_id: this.ownerId, nickname: row?.nickname ?? '', is_boss: false };
    const { boss, left, right } = columnsOf(detail, own);
    if (boss) this.addBoss(boss);
    // The longer column decides, and a boss takes a row on the left. At least 1 keeps the height
    // positive for the division in placeColumns.
    const count = Math.max(1, left.length + Number(!!boss), right.length);
    const { path, height } = !boss && count <= MOST_LARGE_ROWS ? LARGE_ROW : SMALL_ROW;
    // The last row has no gap after it: two large rows make 2 * (360 + 14) - 14 = 734, five small
    // ones 5 * (140 + 14) - 14 = 756.
    const place = () => this.placeColumns(count * (height + SPACING) - SPACING);
    place();
    // The scale depends on the panel's width, so the columns are placed again whenever its size
    // changes.
    this.panel.watch(Change.size, place);
    const rows = [
      ...left.map((player) => ({ player, column: this.selfNode })),
      ...right.map((player) => ({ player, column: this.enemyNode })),
    ];
    this.addRows = inSlices(rows, ({ player, column }) => this.addRow(path, own, player, column));
  }

  /** As large as the screen allows, and in the middle of what is left of it. */
  private placeColumns(height: number) {
    const top = ModeDataMgr.isBest1V1(this.record.mode_id) ? TOP + SERIES_Y : TOP;
    // The tighter of width and height decides. Two large rows in a panel 1600 wide allow 1600 /
    // 1600 = 1 and 786 / 734 = 1.07, so the scale is 1. In a series top is 240, and 666 / 734 =
    // 0.91 wins.
    const scale = Math.min(this.panel.width / USUAL_WIDTH, (top - BOTTOM) / height);
    this.columns.setScale(scale);
    // Sets the upper edge of columns that hang down from their y. With scale 1 and height 734 it
    // is (360 - 426 + 734) / 2 = 334, which leaves 26 free above and below.
    this.columns.y = (top + BOTTOM + scale * height) / 2;
  }

  private addBoss(boss: Player) {
    const banner = ViewUtil.createPrefabNode('prefabs/win/user/battleDetailIBosstem')?.component(BattleDetailBossComp);
    if (!banner) return;
    // Added before fill starts the rows, so the boss is the first child of the left column.
    this.selfNode.addChild(banner.node);
    banner.setData(boss);
  }

  private addRow(path: string, own: Player, player: Player, column: Node) {
    const row = ViewUtil.createPrefabNode(path)?.component(BattleDetailItemComp);
    if (!row) return;
    column.addChild(row.node);
    row.userId = player.user_id;
    // The mode decides here, not whether a boss was found, so all rows of such a battle show
    // forces instead of friend and foe.
    if (ModeDataMgr.isBattleBoss(this.record.mode_id)) row.setBossData(own, player);
    else row.setData(own, player, this.record.mode_id);
  }
}
