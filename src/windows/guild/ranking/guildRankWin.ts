/*
 * Shows the guild ranking, the details of the selected guild and a row for the player's own.
 * Opening the window, a reconnect, or touching a tab while there is no data asks the server;
 * onRankList then builds the rows anew and selects the first. Rows and the own guild's row report
 * a touch through the same select event, which leads to the details.
 */
import type { Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { GuildInfoComp } from '#src/ui/guild/guildInfoComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { onGuildRestored } from '../onGuildRestored.ts';
import { GuildRankItemComp, type RankedGuild } from './guildRankItemComp.ts';

const GROUPLIST = 1;
const CHAGE = 2;
/** One ranking stands under both. */
const TABS = [
  { label: words_ch.rank_tab_1, value: GROUPLIST },
  { label: words_ch.rank_tab_2, value: CHAGE },
];

/** The best guilds, the selected one beside them, and the place of the own. */
export class GuildRankWin extends BaseWindow {
  tabGroup!: TabGroup;
  guildInfo!: GuildInfoComp;
  myRankItem!: GuildRankItemComp;
  list!: ListViewCtrl;
  rankNode!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * Being empty is what lets a touched tab ask again. That holds after a refusal and also after an
   * answer without guilds.
   */
  private _data: readonly RankedGuild[] = [];
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPGUILDRANKLIST);

  protected override init() {
    this.guildInfo.withoutJoin();
    ViewUtil.markEmpty(this.rankNode, true, words_ch.userinfo_noplay, this.request);
    this.tabGroup.init(TABS, 0, false);
    // What was refused never comes.
    for (const event of ['onTabChanged', 'onTabRepeated'])
      this.tabGroup.node.on(event, () => this._data.length || this.askRanking(), this);
    // Listening starts before askRanking at the end of init, so the answer finds its handler.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPGUILDRANKLIST, this.onRankList, this);
    this.myRankItem.node.on('select', this.onTouchItem, this);
    onGuildRestored(this.askRanking, this);
    this.askRanking();
  }
  private askRanking() {
    this.request.send(() => WebSocketMgr.instance.ReqGuildRank());
  }

  private onRankList({ error_code, infos }: cmsg.CRespGuildRankList) {
    // Leaves before anything is cleared, so a failed refresh keeps the older ranking on the
    // screen.
    if (error_code) return GameCore.addActionInfo(`${words_ch.guildRankError}${error_code}`);
    this._data = infos;
    this.guildInfo.clear();
    // The answer is a full ranking and not an addition, so the old rows go first; otherwise a
    // reconnect would list the guilds twice.
    this.list.removeAllItems();
    // A row whose prefab could not be made is undefined, and flatMap drops it through the empty
    // array.
    const rows = infos.flatMap((info) => this.createRow(info) ?? []);
    for (const row of rows) this.list.addItem(row.node, undefined, false, true);
    this.list.resizeContent();
    ViewUtil.markEmpty(this.rankNode, !rows.length, words_ch.guildNoRank);
    // The first guild in the server's order is selected; nothing is sorted here. Without rows the
    // details stay cleared.
    if (rows[0]) this.onTouchItem(rows[0]);
    this.updateRankData();
  }
  private createRow(info: RankedGuild): GuildRankItemComp | undefined {
    const row = ViewUtil.createPrefabNode('prefabs/win/guild/guildRankItem')?.component(GuildRankItemComp);
    row?.setData(info);
    row?.node.on('select', this.onTouchItem, this);
    return row;
  }

  private onTouchItem(row: GuildRankItemComp) {
    this.guildInfo.select(row);
  }

  private updateRankData() {
    const { guildInfo, membelTotal } = UserDataMgr.guildData;
    this.myRankItem.node.active = !!guildInfo;
    if (!guildInfo) return;
    const { guild_id, level, name } = guildInfo;
    // Stands in when the own guild isn't in the ranking. The member count comes from the player's
    // own guild data, the limit from the level's configuration, and rank 0 makes the row say that
    // it has no place.
    const unranked = { guild_id, level, name, member_count: membelTotal, rank: 0 };
    const max_member_count = GuildDataMgr.getGuildMemberCount(level);
    this.myRankItem.setData(this._data.find((info) => info.guild_id === guild_id) ?? { ...unranked, max_member_count });
  }
}
