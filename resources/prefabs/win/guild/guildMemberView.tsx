/*
 * Builds the view of a guild's people: two panels, one for members and one for outsiders, with
 * tabs to choose a list and a row of buttons. The panels and button nodes start inactive and are
 * handed to GuildMemberView by ref. Captions take their places from the constants that the row
 * prefabs export, which keeps headings and rows in line. Sorting captions and buttons call methods
 * of the view.
 */
import { asset, type Children, call, Layout, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, PlainButton, Press, PrimaryButton, ScrollList, Text, TopTabs, Widened } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildMemberView } from '#src/windows/guild/members/guildMemberView.ts';
import { MEMBER_COLUMNS, MEMBER_ROW } from './guildMemberUserItem.tsx';
import { PLAYER_COLUMNS, PLAYER_ROW } from './guildPlayerItem.tsx';

/**
 * Wide enough for the member list, which takes 1270 + 24 = 1294.
 */
const WIDTH = 1330;
/**
 * Given to each button and also to the node around it: the layout measures the outer node, so the
 * two must agree.
 */
const BUTTON = { width: 150, height: 54 };
const SIZE = 20;

/**
 * Leave out anchorX for a column of centred values, and pass 0 where the row's text begins at x,
 * as for names.
 */
const Caption = ({ x, text, anchorX }: { x: number; text: string; anchorX?: number }) => (
  <Text x={x} anchorX={anchorX} text={text} size={SIZE} color={colors.quiet} />
);

/** A caption that sorts the list. */
const Sorter = ({ x, text, onClick }: { x: number; text: string; onClick: ReturnType<typeof call> }) => (
  <Press name={text} x={x} width={96} height={40} hover="kit/topTabHover" onClick={onClick}>
    <Text x={-10} text={text} size={SIZE} color={colors.title} />
    <node x={28} angle={90} width={18} height={18}>
      <Sprite picture={asset('picture', 'kit/back')} />
    </node>
  </Press>
);

/**
 * The row supplies the measures of both captions and list. The list is 24 wider than a row and
 * shifted right by 12, so its left edge still meets that of the captions: for a row of 1270, -647
 * + 12 = -635. The extra room is thus at the right. The captions end at 84 + 40 = 124 from the
 * top, 2 above the list. With a row height of 70 and a gap of 6, members follow each other every
 * 76.
 */
type PanelProps = { ref: Ref<Node>; name: string; ctrl: Ref<ListViewCtrl>; row: typeof MEMBER_ROW; children: Children };
/** A list below the captions of its columns. */
const Panel = ({ ref: panel, name, ctrl, row, children }: PanelProps) => (
  <node ref={panel} name={name} active={false}>
    <FillsParent />
    <node name="captions" width={row.width} height={40}>
      <Widget centerX={0} top={84} />
      {children}
    </node>
    <ScrollList ref={ctrl} width={row.width + 24} list={{ itemHeight: row.height, spacingy: 6 }}>
      <Widget centerX={12} top={126} bottom={18} />
    </ScrollList>
  </node>
);

export default () => {
  const view = ref(GuildMemberView);
  // The refs of the three buttons point at the nodes around them, not at the buttons, so the view
  // can show or hide a button whole. btnExitGruop is spelled as GuildMemberView expects it.
  const parts = {
    tabGroup: ref(TabGroup),
    content: ref(Node),
    memberNode: ref(Node),
    memberCtrl: ref(ListViewCtrl),
    recommendNode: ref(Node),
    recommendCtrl: ref(ListViewCtrl),
    btnRefresh: ref(Node),
    btnSendJoin: ref(Node),
    btnExitGruop: ref(Node),
  };
  // The same numbers that place the labels in a member's row. Change a column in
  // guildMemberUserItem and its caption follows.
  const { role, name, activity, battles, weekMerit, merit, goods, state } = MEMBER_COLUMNS;
  // The role caption is centred at role + 60 because it is a button 96 wide: it covers role + 12
  // to role + 108, over the title that begins at role + 50. The outsiders' captions use
  // PLAYER_COLUMNS instead, since their rows are laid out differently. The content node is empty
  // here and is passed to the view. The buttons fit their width to what the row holds and hang 30
  // from the right edge, so they extend to the left.
  return (
    <node name="guildMemberView" width={WIDTH} height={786}>
      <FillsParent />
      <GuildMemberView ref={view} {...parts} />
      <Widened width={WIDTH}>
        <Panel ref={parts.memberNode} name="members" ctrl={parts.memberCtrl} row={MEMBER_ROW}>
          <Sorter x={role + 60} text={words_ch.l_memberRole} onClick={call(view, 'onClickSortRoleType')} />
          <Caption x={name} anchorX={0} text={words_ch.l_memberName} />
          <Caption x={activity} text={words_ch.l_memberActivity} />
          <Caption x={battles} text={words_ch.l_memberBattles} />
          <Caption x={weekMerit} text={words_ch.l_memberWeekMerit} />
          <Caption x={merit} text={words_ch.l_memberMerit} />
          <Caption x={goods} text={words_ch.l_memberGoods} />
          <Sorter x={state} text={words_ch.l_memberState} onClick={call(view, 'onClickSortState')} />
        </Panel>
        <Panel ref={parts.recommendNode} name="outsiders" ctrl={parts.recommendCtrl} row={PLAYER_ROW}>
          <Caption x={PLAYER_COLUMNS.level} text={words_ch.userlevel_title_1} />
          <Caption x={PLAYER_COLUMNS.name} anchorX={0} text={words_ch.l_memberName} />
          <Caption x={PLAYER_COLUMNS.rank} text={words_ch.rank_title2} />
          <Caption x={PLAYER_COLUMNS.buttons} text={words_ch.guild_list_title_2} />
        </Panel>
        <node ref={parts.content} name="content" />
        <node name="lists" height={48}>
          <Widget left={30} top={26} />
          <TopTabs ref={parts.tabGroup} tabWidth={150} />
        </node>
        <node name="buttons" height={BUTTON.height}>
          <Widget right={30} top={22} />
          <Layout kind="row" spacing={16} fit="width" />
          <node ref={parts.btnExitGruop} active={false} {...BUTTON}>
            <PlainButton
              {...BUTTON}
              name="leave"
              label={words_ch.btl_quitGuild}
              onClick={call(view, 'onClickExitGuild')}
            />
          </node>
          <node ref={parts.btnRefresh} active={false} {...BUTTON}>
            <PlainButton
              {...BUTTON}
              name="refresh"
              label={words_ch.btl_refresh}
              onClick={call(view, 'onClickRefresh')}
            />
          </node>
          <node ref={parts.btnSendJoin} active={false} {...BUTTON}>
            <PrimaryButton
              {...BUTTON}
              name="broadcast"
              label={words_ch.btl_sendInvite}
              onClick={call(view, 'onClickSendJoin')}
            />
          </node>
        </node>
      </Widened>
    </node>
  );
};
