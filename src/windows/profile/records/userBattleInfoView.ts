/*
 * Lists a player's battles, narrowed by a box for the kind of mode and a box for the mode. A
 * choice in the first box sets up the second, and either choice marks the view dirty; the next
 * `update` then refills the list once. `refilter` picks the records and hands them to the list
 * page by page, and `addPage` makes the rows.
 */
import type { gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { type PlayerDetail, ProfilePage } from '../profileTab.ts';
import { BattleInfoItemComp } from './battleInfoItemComp.ts';
import { hasHero } from './series.ts';

const ALL = { value: 0, label: words_ch.all };
const FILTERS = [
  ALL,
  { value: ModeFilterType.LADDER, label: words_ch.ModeFilterType_1 },
  { value: ModeFilterType.COMMMON, label: words_ch.ModeFilterType_2 },
  { value: ModeFilterType.ARENA, label: words_ch.ModeFilterType_3 },
];

/** Whose games are listed, the oldest first. Without any there is nothing to show. */
export type RecordsOwner = { info?: { user_id: number }; game_records?: readonly gamedef.UserGameRecord[] };

/**
 * An unknown mode gives 0, the value of `ALL`, so its games are found under no other filter.
 */
const filterOf = (modeId: number) => ModeDataMgr.getModeByid(modeId)?.ClientFilterType ?? 0;

/** A player's finished battles, the newest first. Its node emits "listChanged" (mode, 0 for all) after each filling. */
export class UserBattleInfoView extends ProfilePage {
  ctrl!: ListViewCtrl;
  ruleBox!: ComboBox;
  modeBox!: ComboBox;
  /** The rows'. */
  prefabPath = 'prefabs/win/user/battleinfoItemView';

  private detail: RecordsOwner | undefined;
  private presetMode = 0;
  private isDirty = false;
  private hasShownRows = false;

  override set detailData(detail: PlayerDetail) {
    this.setDetail(detail);
  }
  /** Once. The view keeps the record: who changes its games calls `updateView`. */
  setDetail(detail: RecordsOwner, modeId = 0) {
    this.detail = detail;
    const filter = filterOf(modeId);
    // A mode without a kind can't be preset: with filter 0 this becomes 0 and the list opens with
    // all modes.
    this.presetMode = filter && modeId;
    this.ruleBox.node.on('selectedChanged', this.onRuleChanged, this);
    this.modeBox.node.on('selectedChanged', this.updateView, this);
    // Comes after both listeners, because the first choice made here has to reach `onRuleChanged`,
    // which fills the box of modes.
    this.ruleBox.init('', FILTERS, filter);
  }
  override updateView() {
    // Just a mark, so that several changes in one frame cost one refill.
    this.isDirty = true;
  }

  override update() {
    if (!this.isDirty) return;
    this.isDirty = false;
    this.refilter();
  }
  override onDestroy() {
    this.detail = undefined;
  }

  private onRuleChanged(filter: number) {
    const ids = filter ? ModeDataMgr.getModeIdsByFilter(filter) : [];
    const modes = ids.map((value) => ({ value, label: ModeDataMgr.getModeByid(value)?.Name ?? '' }));
    // The preset mode is chosen whenever its own kind is, also on a later return to it; other
    // kinds start with all modes.
    this.modeBox.init('', [ALL, ...modes], filter === filterOf(this.presetMode) ? this.presetMode : 0);
    this.updateView();
  }

  private refilter() {
    const [filter, mode] = [this.ruleBox.selectedValue, this.modeBox.selectedValue];
    const records = (this.detail?.game_records ?? []).filter(
      ({ mode_id }) =>
        !ModeDataMgr.isGuideMode(mode_id) && (!mode || mode_id === mode) && (!filter || filterOf(mode_id) === filter),
    );
    // Reversing in place is harmless to the owner's list, as `filter` has made a new array.
    records.reverse();
    this.ctrl.recoverAllItem();
    this.ctrl.initPageList(records.length, () => this.addPage(records));
    // Judged by heroes and not by the number of records: records without a hero may be there and
    // still leave nothing to see.
    const isEmpty = !records.some(hasHero);
    ViewUtil.markEmpty(this.node, isEmpty, words_ch.UserBattleInfoView, UserDataMgr.instance.gameRecordRequest);
    this.hasShownRows ||= !isEmpty;
    this.node.emit('listChanged', mode);
  }

  private addPage(records: readonly gamedef.UserGameRecord[]) {
    // Read once for the whole page, so that its rows agree even if `refilter` sets `hasShownRows`
    // before the last of them is made.
    const rises = !this.hasShownRows;
    this.ctrl.fillInSlices(this.ctrl.pageOf(records), (record) => this.addRow(record, rises));
  }

  private addRow(record: gamedef.UserGameRecord, rises: boolean) {
    const row = ViewUtil.createPrefabNode(this.prefabPath)?.component(BattleInfoItemComp);
    if (!row) return;
    row.userId = this.detail?.info?.user_id ?? 0;
    row.data = record;
    // Asked after the record is set. A row that fails was not added to the list, so it has to be
    // destroyed here.
    if (row.isRegularData) this.ctrl.addItem(row.node, BattleInfoItemComp, false, rises);
    else row.node.destroy();
  }
}
