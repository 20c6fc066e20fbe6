/*
 * Lays out the profile window: a full-size info view, three pages beside a column of side tabs,
 * and a header with the back action. The same refs go to the window component and to the nodes, so
 * UserInfoWin reaches the tab group, the views and the ground without searching the tree.
 */
import { asset, call, Node, ref, Sprite } from '#engine';
import { Backdrop, FillsParent, PanelPlace, SideTabs, TabsPlace, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { UserInfoViewCtrl } from '#src/windows/profile/info/userInfoViewCtrl.ts';
import { UserBattleInfoCtrl } from '#src/windows/profile/records/userBattleInfoCtrl.ts';
import { UserLadderCtrl } from '#src/windows/profile/seasons/userLadderCtrl.ts';
import { UserTitleCtrl } from '#src/windows/profile/titles/userTitleCtrl.ts';
import { UserInfoWin } from '#src/windows/profile/userInfoWin.ts';

export default () => {
  const win = ref(UserInfoWin);
  // Each ref here is spread into UserInfoWin and attached to one element below; a ref left
  // unattached would give the window nothing to work on.
  const parts = {
    tabGroup: ref(TabGroup),
    userInfoViewCtrl: ref(UserInfoViewCtrl),
    userBattleInfoCtrl: ref(UserBattleInfoCtrl),
    userTitleCtrl: ref(UserTitleCtrl),
    userLadderCtrl: ref(UserLadderCtrl),
    ground: ref(Node),
  };
  // Ground stands first among the pages, so it is drawn behind them, and it starts inactive
  // because the window decides when a page needs it.
  return (
    <WindowFrame name="userInfoWin" growth={0} content={<UserInfoWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel">
        <FillsParent />
        <node name="info">
          <FillsParent />
          <UserInfoViewCtrl ref={parts.userInfoViewCtrl} />
        </node>
        <node name="pages">
          <PanelPlace besideTabs />
          <node ref={parts.ground} name="ground" active={false}>
            <FillsParent />
            <Sprite picture={asset('picture', 'kit/panel')} />
          </node>
          <UserBattleInfoCtrl ref={parts.userBattleInfoCtrl} />
          <UserTitleCtrl ref={parts.userTitleCtrl} />
          <UserLadderCtrl ref={parts.userLadderCtrl} />
        </node>
        <TabsPlace>
          <SideTabs ref={parts.tabGroup} />
        </TabsPlace>
      </node>
      <WindowHeader title={words_ch.userinfo_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
