/*
 * Builds the window for finding a guild, with side tabs, a list of guilds under column heads, a
 * foot with search and actions, and an info panel on the right. The controls call methods on
 * GuildWin, which also holds refs to the list, the panel and the parts of the foot that it may
 * switch or relabel. Row size and columns come from guildItem, so heads and rows stay in line. The
 * refresh button and the info panel start inactive.
 */
import { call, EditBox, Label, Layout, Node, ref, Widget } from '#engine';
import {
  colors,
  FixedPicture,
  FullWindow,
  GuildInfo,
  PlainButton,
  ScrollList,
  SideTabs,
  SmallButton,
  Text,
  TextField,
  Widened,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { GuildInfoComp } from '#src/ui/guild/guildInfoComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildWin } from '#src/windows/guild/finder/guildWin.ts';
import { GUILD_COLUMNS, GUILD_ROW } from './guildItem.tsx';

/**
 * Shared by the create and quick join buttons. At 130 and 318 they span 42 to 218 and 230 to 406,
 * so there is a gap of 12. The foot is as wide as a guild row and has to reach 406 on the right,
 * which takes a row width of at least 812.
 */
const BUTTON = { width: 176, height: 60 };
/**
 * The width kept free for the info panel. The list's right inset is PANEL + 2 * GAP = 460, one gap
 * on either side of the panel. Changing this number moves the list's edge but does not resize the
 * panel itself.
 */
const PANEL = 420;
const GAP = 20;

export default () => {
  const win = ref(GuildWin);
  // refreshNode wraps the refresh button, so showing or hiding the node takes the button with it.
  // In the same way editbg covers the text field together with the find button.
  const parts = {
    tabGroup: ref(TabGroup),
    activityTitle: ref(Label),
    listTitleLabel: ref(Label),
    ctrl: ref(ListViewCtrl),
    guildInfoComp: ref(GuildInfoComp),
    btnGuildCreate: ref(CommonBtn),
    btnGuildAutoJoin: ref(CommonBtn),
    refreshNode: ref(Node),
    editbg: ref(Node),
    editBox: ref(EditBox),
    foot: ref(Node),
  };
  // The same column positions that guildItem exports for its rows. The level head alone is moved
  // by 24 to the right of its column.
  const { level, name, members, activity, joining } = GUILD_COLUMNS;
  // Spread first into each head, so a head adds its own position and text. The activity and
  // joining heads get refs and no text here, which leaves their wording to GuildWin.
  const head = { size: 22, color: colors.quiet };
  const rows = { itemWidth: GUILD_ROW.width, itemHeight: GUILD_ROW.height, spacingy: 6, column: 1 };
  // The list is 24 wider than a row, so heads and foot are shifted by -12 to share its left edge.
  // Heads end 50 from the top and the list begins at 58; the foot reaches up to 80 and the list
  // ends at 98. In the foot the search row takes 250 + 10 + 76 = 336 from the left, and the
  // refresh button spans -53 to 37, just before the create button at 42.
  return (
    <FullWindow
      name="guildWin"
      title={words_ch.lobby_guild}
      onBack={call(win, 'onClose')}
      tabs={<SideTabs ref={parts.tabGroup} />}
    >
      <GuildWin ref={win} {...parts} />
      <Widened width={1330}>
        <node name="guilds" width={GUILD_ROW.width + 24}>
          <Widget left={GAP} right={PANEL + 2 * GAP} top={0} bottom={0} />
          <node name="heads" width={GUILD_ROW.width} height={30}>
            <Widget centerX={-12} top={20} />
            <Text {...head} x={level + 24} text={words_ch.userlevel_title_1} />
            <Text {...head} x={name} anchorX={0} text={words_ch.guild_name} />
            <Text {...head} x={members} text={words_ch.guild_members} />
            <Text {...head} ref={parts.activityTitle} x={activity} />
            <Text {...head} ref={parts.listTitleLabel} x={joining} />
          </node>
          <ScrollList ref={parts.ctrl} width={GUILD_ROW.width + 24} list={rows}>
            <Widget centerX={0} top={58} bottom={98} />
          </ScrollList>
          <node ref={parts.foot} name="foot" width={GUILD_ROW.width} height={60}>
            <Widget centerX={-12} bottom={20} />
            {/* It lies where the lobby has the button that leads here. */}
            <SecondTapGuard />
            <node ref={parts.editbg} name="search" height={60}>
              <Widget left={0} />
              <Layout kind="row" spacing={10} fit="width" />
              <TextField
                ref={parts.editBox}
                name="guildName"
                width={250}
                height={58}
                size={24}
                placeholder={words_ch.l_guildnameinput_p}
                changes={call(win, 'onTextChange')}
              />
              <PlainButton name="find" label="" width={76} height={60} onClick={call(win, 'clickSearch')}>
                <FixedPicture path="kit/search" width={36} height={36} />
              </PlainButton>
            </node>
            <node ref={parts.refreshNode} active={false} x={-8} width={90} height={50}>
              <SmallButton
                name="refresh"
                width={90}
                height={50}
                label={words_ch.btl_refresh}
                onClick={call(win, 'clickRefresh')}
              />
            </node>
            <PlainButton
              ref={parts.btnGuildCreate}
              name="create"
              {...BUTTON}
              x={130}
              label={words_ch.btl_createGuild}
              onClick={call(win, 'clickCreate')}
            />
            <PlainButton
              ref={parts.btnGuildAutoJoin}
              name="quickJoin"
              {...BUTTON}
              x={318}
              label={words_ch.btl_autoJoin}
              onClick={call(win, 'clickJoin')}
            />
          </node>
        </node>
        <GuildInfo ref={parts.guildInfoComp} active={false}>
          <Widget right={GAP} top={GAP} bottom={GAP} />
        </GuildInfo>
      </Widened>
    </FullWindow>
  );
};
