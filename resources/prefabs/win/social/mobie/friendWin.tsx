/*
 * Builds the phone friends window: a bar with a search field and list buttons above a scrolling
 * list of players, with side tabs next to them. The function itself holds no logic. It creates
 * empty refs, attaches them to the elements below, and passes the same refs as props to FriendWin,
 * which thereby reaches the tabs, the list and the search field. Clicks travel the other way,
 * through call, which names a method of FriendWin as a string, so renaming such a method means
 * changing the string here too.
 */
import { call, EditBox, Layout, Node, ref, Widget } from '#engine';
import { FixedPicture, FullWindow, PlainButton, SideTabs, TextField, WarningDot, Widened } from '#kit';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildQueue } from '#src/ui/player/guildQueue.ts';
import { FriendWin } from '#src/windows/social/friends/phone/friendWin.ts';
import { PlayerList, SOCIAL_ROW } from './socialItem.tsx';

/**
 * The search button spreads this and then sets width 96, which wins because it comes later; its
 * height stays 58.
 */
const BUTTON = { width: 150, height: 58 };

export default () => {
  const win = ref(FriendWin);
  // The keys are the prop names under which FriendWin receives the refs, so a key and its prop
  // must be renamed together.
  const parts = {
    tabGroup: ref(TabGroup),
    ctrl: ref(ListViewCtrl),
    controls: ref(Node),
    searchBar: ref(Node),
    editNameOrId: ref(EditBox),
    changNode: ref(Node),
  };
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // The list is 1250 + 24 = 1274 wide and is centred 12 to the right, so its left edge, 12 - 637 =
  // -625, meets that of the 1250 wide controls and the spare 24 lies on the right. With nextBatch
  // shown, the search bar takes 470 + 14 + 96 + 14 + 150 = 744 and the two list buttons 314,
  // together less than 1250.
  return (
    <FullWindow name="friendWin" title={words_ch.social_title1} onBack={call(win, 'onClose')} tabs={tabs}>
      <FriendWin ref={win} {...parts} />
      <GuildQueue />
      <Widened width={1330}>
        <node ref={parts.controls} name="controls" width={SOCIAL_ROW.width} height={58}>
          <Widget centerX={0} top={24} />
          <node ref={parts.searchBar} name="searchBar" height={58}>
            <Widget left={0} />
            <Layout kind="row" spacing={14} align="center" fit="width" />
            <TextField
              ref={parts.editNameOrId}
              name="nameOrId"
              width={470}
              height={58}
              size={24}
              placeholder={words_ch.social_searchHint}
            />
            <PlainButton {...BUTTON} width={96} name="search" label="" onClick={call(win, 'onClickSearchPlayer')}>
              <FixedPicture path="kit/search" width={36} height={36} />
            </PlainButton>
            <node ref={parts.changNode} active={false} {...BUTTON}>
              <PlainButton
                {...BUTTON}
                name="nextBatch"
                label={words_ch.social_nextBatch}
                onClick={call(win, 'onClickChangeRecommon')}
              />
            </node>
          </node>
          <node name="lists" height={58}>
            <Widget right={0} />
            <Layout kind="row" spacing={14} fit="width" />
            <PlainButton {...BUTTON} name="blacklist" label={words_ch.FriendWin} onClick={call(win, 'onClickBlock')} />
            <PlainButton {...BUTTON} name="requests" label={words_ch.FriendWin1} onClick={call(win, 'onClickAccept')}>
              <WarningDot warningType={UserDataWarningType.friend} />
            </PlainButton>
          </node>
        </node>
        <PlayerList ref={parts.ctrl}>
          <Widget centerX={12} top={98} bottom={18} />
        </PlayerList>
      </Widened>
    </FullWindow>
  );
};
