/*
 * Lists the guild's log or its members' log, whichever tab is chosen, and completes lines whose
 * player becomes known later. Each change of tab empties the list and builds it anew from the
 * guild data. The lines made are also kept in `lines`, through which `updateLogView` finds those
 * still waiting for a player.
 */
import { Component, type Node } from '#engine';
import type { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { GuildInfoLogItem } from './guildInfoLogItem.ts';
import type { GuildLogLine } from './guildLogLine.ts';
import { GuildMemeberLogItem } from './guildMemeberLogItem.ts';

const ACTIVE_GUILD = 1;
const ACTIVE_MEMBER = 2;

/** What has happened to the guild, and what its members have done, the newest first. */
export class GuildLogPanel extends Component {
  activeTabGroup!: TabGroup;
  logCtrl!: ListViewCtrl;
  /** Says so while there is nothing. */
  emptyNode!: Node;

  /**
   * Goes along with the items in `logCtrl`: both are emptied together, or a later notice would
   * refresh lines that have left the list.
   */
  private lines: GuildLogLine<unknown>[] = [];

  override start() {
    GameCore.on(GameCore.NOTIFY_SIMPLE_INFO, this.updateLogView, this);
    this.activeTabGroup.node.on('onTabChanged', this.setActiveTabGuildView, this);
    // The members' log stands first though its value is the higher one; the view goes by
    // `selectedValue`, not by position.
    const tabs = [
      { label: words_ch.myGuild_Active_tab_2, value: ACTIVE_MEMBER },
      { label: words_ch.myGuild_Active_tab_1, value: ACTIVE_GUILD },
    ];
    this.activeTabGroup.init(tabs, 0, false);
  }

  setActiveTabGuildView() {
    const { guildData } = UserDataMgr;
    this.lines = [];
    this.logCtrl.removeAllItems();
    if (this.activeTabGroup.selectedValue === ACTIVE_GUILD)
      this.list(guildData.getGuildLog(), 'guildInfoLog', GuildInfoLogItem);
    else this.list(guildData.getMemberLog(), 'guildMemebeLog', GuildMemeberLogItem);
  }

  private list<Log extends gamedef.GuildLog | gamedef.GuildMemberLog>(
    logs: readonly Log[],
    prefab: string,
    type: new () => GuildLogLine<Log>,
  ) {
    ViewUtil.markEmpty(this.emptyNode, !logs.length, words_ch.guildListEmpty);
    // `toReversed` makes a copy, so the stored log keeps its order. Of five logs the last comes
    // first, with index 0, and an even index is what turns the shade on.
    this.logCtrl.fillInSlices(logs.toReversed(), (log, i) => {
      const line = ViewUtil.createPrefabNode(`prefabs/win/guild/${prefab}`)?.component(type);
      // A prefab or component that can't be had costs only its own line; the others still appear.
      if (!line) return;
      line.setData(log, i);
      this.logCtrl.addItem(line.node);
      this.lines.push(line);
    });
  }

  /** Players have become known. */
  private updateLogView() {
    // A line whose player is still unknown keeps its mark and is tried again at the next notice.
    for (const line of this.lines) if (line.getNeedRenderer()) line.refreshUI();
  }
}
