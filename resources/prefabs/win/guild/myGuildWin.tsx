/*
 * Builds the window of the player's own guild. Its main page has the guild card on the left and
 * the log above the sign-in strip on the right. A second layer of the same size holds the
 * controllers for quests, members and shop, and side tabs stand beside them. MyGuildWin gets refs
 * to the tabs, the main page and these controllers, so switching between pages is in its hands.
 */
import { call, Node, RichText, ref, Widget } from '#engine';
import { colors, FillsParent, FullWindow, GuildCard, GuildLogs, SideTabs, SignInStrip } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { GuildMemberViewCtrl } from '#src/windows/guild/members/guildMemberViewCtrl.ts';
import { DisbandWarning } from '#src/windows/guild/own/disbandWarning.ts';
import { GuildLogPanel } from '#src/windows/guild/own/guildLogPanel.ts';
import { GuildMyInfoComp } from '#src/windows/guild/own/guildMyInfoComp.ts';
import { GuildSignIn } from '#src/windows/guild/own/guildSignIn.ts';
import { MyGuildWin } from '#src/windows/guild/own/myGuildWin.ts';
import { GuildTaskViewCtrl } from '#src/windows/guild/quests/guildTaskViewCtrl.ts';
import { GuildShopViewCtrl } from '#src/windows/guild/shop/guildShopViewCtrl.ts';

export default () => {
  const win = ref(MyGuildWin);
  const parts = {
    tabGroup: ref(TabGroup),
    mainNode: ref(Node),
    guildInfo: ref(GuildMyInfoComp),
    taskCtrl: ref(GuildTaskViewCtrl),
    memberCtrl: ref(GuildMemberViewCtrl),
    shopCtrl: ref(GuildShopViewCtrl),
    logPanel: ref(GuildLogPanel),
    signIn: ref(GuildSignIn),
    disbandWarning: ref(DisbandWarning),
    settingNode: ref(Node),
    mailNode: ref(Node),
    btnNameNode: ref(Node),
    btnNoticeNode: ref(Node),
  };
  const { settingNode, mailNode, btnNameNode, btnNoticeNode } = parts;
  // These are the same ref objects as in parts, not new ones. GuildCard attaches them to its nodes
  // and MyGuildWin reads them, so making fresh refs here would leave the window's own ones empty.
  const rights = { settingNode, mailNode, btnNameNode, btnNoticeNode };
  // Kept out of parts because they belong to DisbandWarning. That component sits on the outer node
  // and the note is a child, so hiding the note leaves the component's own node active.
  const warning = { note: ref(Node), countdown: ref(RichText) };
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // Where the currencies are on other tabs.
  const disband = (
    <node name="disband" x={330}>
      <DisbandWarning ref={parts.disbandWarning} {...warning} />
      <node ref={warning.note} active={false}>
        <RichText ref={warning.countdown} size={22} color={colors.soft} />
      </node>
    </node>
  );
  // The card begins at 24 and is 430 wide, so it ends at 454, and the hall's left inset of 474
  // leaves 20 between them. The log stops 182 above the hall's bottom to keep that room for the
  // sign-in strip; a taller strip needs a larger inset.
  return (
    <FullWindow
      name="myGuildWin"
      title={words_ch.lobby_guild}
      onBack={call(win, 'onClose')}
      tabs={tabs}
      headerTabs={disband}
    >
      <MyGuildWin ref={win} {...parts} />
      <node ref={parts.mainNode} name="main">
        <FillsParent />
        <node width={430}>
          <Widget left={24} />
          <GuildCard ref={parts.guildInfo} win={win} {...rights} />
        </node>
        <node name="hall">
          <Widget left={474} right={24} top={26} bottom={24} />
          <node>
            <Widget left={0} right={0} top={0} bottom={182} />
            <GuildLogs ref={parts.logPanel} />
          </node>
          <SignInStrip ref={parts.signIn} />
        </node>
      </node>
      <node name="tabView">
        <FillsParent />
        <GuildTaskViewCtrl ref={parts.taskCtrl} />
        <GuildMemberViewCtrl ref={parts.memberCtrl} />
        <GuildShopViewCtrl ref={parts.shopCtrl} />
      </node>
    </FullWindow>
  );
};
