/*
 * Shows the player's own games in a record view, together with the wins and losses of the chosen
 * mode. `show` hands one detail object to the view, which reports the mode through listChanged,
 * and the totals are written in answer to that. When records arrive later, the same object is
 * refilled and the view is told to update.
 */
import type { Label } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { RecordsOwner, UserBattleInfoView } from '../profile/records/userBattleInfoView.ts';

/** The player's own recent games, with how many he has won and lost by the rules of the chosen mode. */
export class GameRecordWin extends BaseWindow {
  userBattleInfoView!: UserBattleInfoView;
  winCount!: Label;
  loseCount!: Label;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private _modeId = 0;
  /**
   * The view gets this object once, in `show`, so takeRecords has to refill it and not replace it.
   */
  private readonly detail: RecordsOwner = {};

  override show(modeId = 0) {
    AudioMgr.inst.playUIOpen();
    this._modeId = modeId;
    const view = this.userBattleInfoView;
    // Listens before setDetail, so that an event raised in there isn't lost; nothing else here
    // writes the totals.
    view.node.on('listChanged', this.updateRecordView, this);
    view.prefabPath = 'prefabs/win/user/battleinfoItemView';
    this.takeRecords();
    view.setDetail(this.detail, this._modeId);
    GameCore.on(GameCore.NOTIFY_GAMERECORD, this.onRecords, this);
    GameCore.onDataRestored(this.onRecords, this);
  }

  private takeRecords() {
    this.detail.info = GameCore.myUserData?.baseInfo;
    this.detail.game_records = UserDataMgr.instance.myGameRecord;
  }
  /** They may still have been on their way. */
  private onRecords() {
    this.takeRecords();
    this.userBattleInfoView.updateView();
  }

  private updateRecordView(modeId: number) {
    const records = GameCore.myUserData?.gameResult?.rule_record ?? {};
    // A mode that isn't found has no rule and counts the records of all rules. A rule without a
    // record gives 0.
    const rule = ModeDataMgr.getModeByid(modeId)?.RuleType;
    const counted = rule ? [records[rule]] : Object.values(records);
    const sum = (count: 'win_count' | 'lose_count') =>
      String(counted.reduce((total, record) => total + (record?.[count] ?? 0), 0));
    this.winCount.text = sum('win_count');
    this.loseCount.text = sum('lose_count');
  }
}
