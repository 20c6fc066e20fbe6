/*
 * Builds the ranking window, with side tabs, a scrolling list under column heads, the player's own
 * guild below it and a guild info panel on the right. GuildRankWin holds the refs to these parts.
 * The heads and the list take their measures from guildRankItem, so a change to its columns moves
 * the heads along.
 */
import { call, Node, ref, Widget } from '#engine';
import { colors, FullWindow, GuildInfo, ScrollList, SideTabs, Text, Widened } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { GuildInfoComp } from '#src/ui/guild/guildInfoComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildRankItemComp } from '#src/windows/guild/ranking/guildRankItemComp.ts';
import { GuildRankWin } from '#src/windows/guild/ranking/guildRankWin.ts';
import OwnGuild, { RANK_COLUMNS, RANK_ROW } from './guildRankItem.tsx';

export default () => {
  const win = ref(GuildRankWin);
  // myRankItem is handed down into OwnGuild as its ref, so the window reaches the component inside
  // that nested row. The row and the info panel both start inactive.
  const parts = {
    tabGroup: ref(TabGroup),
    guildInfo: ref(GuildInfoComp),
    myRankItem: ref(GuildRankItemComp),
    list: ref(ListViewCtrl),
    rankNode: ref(Node),
  };
  const head = { size: 22, color: colors.quiet };
  // The row size must be that of guildRankItem. With 6 between rows, one row begins 84 + 6 = 90
  // below the last.
  const rows = { itemWidth: RANK_ROW.width, itemHeight: RANK_ROW.height, spacingy: 6, column: 1 };
  // The list is 24 wider than a row. Heads and own row are therefore shifted by -12, which puts
  // their left edge at -12 - 390 = -402, the same as that of the 804-wide list. The own row
  // reaches 20 + 84 = 104 from the bottom, so the list stops at 120.
  return (
    <FullWindow
      name="guildRankWin"
      title={words_ch.lobby_guild}
      onBack={call(win, 'onClose')}
      tabs={<SideTabs ref={parts.tabGroup} />}
    >
      <GuildRankWin ref={win} {...parts} />
      <Widened width={1330}>
        <node ref={parts.rankNode} name="ranking" width={RANK_ROW.width + 24}>
          <Widget left={20} right={460} top={0} bottom={0} />
          <node name="heads" width={RANK_ROW.width} height={30}>
            <Widget centerX={-12} top={20} />
            <Text {...head} x={RANK_COLUMNS.level} text={words_ch.userlevel_title_1} />
            <Text {...head} x={RANK_COLUMNS.name} anchorX={0} text={words_ch.guild_name} />
            <Text {...head} x={RANK_COLUMNS.members} text={words_ch.guild_members} />
          </node>
          <ScrollList ref={parts.list} width={RANK_ROW.width + 24} list={rows}>
            <Widget centerX={0} top={58} bottom={120} />
          </ScrollList>
          <node name="own" {...RANK_ROW}>
            <Widget centerX={-12} bottom={20} />
            <OwnGuild ref={parts.myRankItem} active={false} />
          </node>
        </node>
        <GuildInfo ref={parts.guildInfo} active={false}>
          <Widget right={20} top={20} bottom={20} />
        </GuildInfo>
      </Widened>
    </FullWindow>
  );
};
