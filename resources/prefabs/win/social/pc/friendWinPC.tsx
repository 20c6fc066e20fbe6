/*
 * Builds the desktop friends window: groups of friends on the left and, on the right, one area
 * that holds a chat, a request and a search pane. The default export creates the pane refs and
 * gives them both to FriendWinPC, which thus reaches the pane controllers, and to the pane
 * functions, which attach them and aim their own buttons at them. Refs needed by a single pane
 * stay inside its function. All three panes start inactive, so nothing shows in that area until
 * code activates one.
 */
import { call, EditBox, Label, Node, type Ref, ref, Widget } from '#engine';
import { CloseButton, colors, Dialog, PlainButton, PrimaryButton, ScrollList, Text, TextField, WarningDot } from '#kit';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildQueue } from '#src/ui/player/guildQueue.ts';
import { WindowHandle } from '#src/ui/window/windowHandle.ts';
import { ROW_WIDTH } from '#src/windows/social/chat/chatPrivateItem.ts';
import { MessageRows } from '#src/windows/social/chat/messageRows.ts';
import { AcceptContentCtrl } from '#src/windows/social/friends/desktop/acceptContentCtrl.ts';
import { ChatContentCtrl } from '#src/windows/social/friends/desktop/chatContentCtrl.ts';
import { FriendGroups } from '#src/windows/social/friends/desktop/friendGroups.ts';
import { FriendWinPC } from '#src/windows/social/friends/desktop/friendWinPC.ts';
import { SearchContentCtrl } from '#src/windows/social/friends/desktop/searchContentCtrl.ts';
import { GROUP_WIDTH } from './socialtitlePC.tsx';
import { ASKED_ROW } from './socialUserInfoItemPC.tsx';

/**
 * The width follows the chat rows, with 24 to spare, and the request and search panes take the
 * same box.
 */
const PANE = { width: ROW_WIDTH + 24, height: 560 };
/**
 * Adds up the layout from left to right: the group column of 336 + 24 = 360, a gap of 14, the
 * pane, and 40 for the margins of 20 at either side. A change to those margins below has to be
 * repeated here.
 */
const PANEL = { width: GROUP_WIDTH + 24 + 14 + PANE.width + 40, height: 744 };
const BUTTON = { width: 168, height: 54 };
/**
 * Shared by the request list and the list of recommended players, and taken from the size of the
 * row prefab.
 */
const PLAYERS = { itemWidth: ASKED_ROW.width, itemHeight: ASKED_ROW.height, spacingx: 4, spacingy: 8, column: 1 };

/**
 * Here ctrlChat is given the MessageRows, not the list controller; the controller goes to
 * MessageRows, which stands between the chat logic and the list.
 */
function ChatPane({ pane }: { pane: Ref<ChatContentCtrl> }) {
  const [ctrl, rows, box] = [ref(ListViewCtrl), ref(MessageRows), ref(EditBox)];
  // The list is 560 - 72 = 488 high and raised by 36, so it ends at -208, 12 above the message
  // field, whose top is at -220. The send button sets its height after the spread, so that 56
  // replaces 54 and matches the field.
  return (
    <node name="chat" active={false} {...PANE}>
      <ChatContentCtrl ref={pane} ctrlChat={rows} editMessage={box} />
      <ScrollList ref={ctrl} y={36} width={PANE.width} height={PANE.height - 72} list={{ spacingy: 4, column: 1 }}>
        <MessageRows ref={rows} ctrl={ctrl} />
      </ScrollList>
      <TextField
        ref={box}
        name="message"
        x={-90}
        y={-248}
        width={620}
        height={56}
        size={22}
        placeholder={words_ch.chat_prompt_enable}
      />
      <PrimaryButton
        name="sendPrivate"
        x={316}
        y={-248}
        {...BUTTON}
        height={56}
        label={words_ch.btl_send}
        onClick={call(pane, 'onSendMessage')}
      />
    </node>
  );
}

/**
 * The list fills the whole pane, as answering is done with the buttons inside the rows.
 */
function RequestsPane({ pane }: { pane: Ref<AcceptContentCtrl> }) {
  const ctrl = ref(ListViewCtrl);
  return (
    <node name="requests" active={false} {...PANE}>
      <AcceptContentCtrl ref={pane} ctrl={ctrl} />
      <ScrollList ref={ctrl} {...PANE} list={PLAYERS} />
    </node>
  );
}

function SearchPane({ pane }: { pane: Ref<SearchContentCtrl> }) {
  const parts = { editNode: ref(EditBox), result: ref(Node), noflag: ref(Node), ctrl: ref(ListViewCtrl) };
  // From top to bottom come the search field, the result, and the recommended players. The result
  // node and the noflag text share y 162, so they would cover one another if both were shown;
  // noflag starts inactive. The list below is 332 high, which holds three rows with their gaps: 3
  // * 100 + 2 * 8 = 316.
  return (
    <node name="search" active={false} {...PANE}>
      <SearchContentCtrl ref={pane} {...parts} />
      <TextField
        ref={parts.editNode}
        name="nameOrId"
        x={-96}
        y={248}
        width={610}
        height={56}
        size={22}
        placeholder={words_ch.social_searchHint}
      />
      <PlainButton
        name="searchPlayer"
        x={312}
        y={248}
        {...BUTTON}
        height={56}
        label={words_ch.social_searched}
        onClick={call(pane, 'onClickSearchPlayer')}
      />
      <node ref={parts.result} x={-12} y={162} />
      <node ref={parts.noflag} active={false} y={162}>
        <Text text={words_ch.SearchContentCtrl} size={22} color={colors.soft} />
      </node>
      <Text x={-388} y={82} anchorX={0} text={words_ch.social_recommended} size={22} color={colors.title} />
      <PlainButton
        name="nextBatch"
        x={312}
        y={82}
        {...BUTTON}
        label={words_ch.social_nextBatch}
        onClick={call(pane, 'onClickChangeRecommon')}
      />
      <ScrollList ref={parts.ctrl} y={-114} width={PANE.width} height={332} list={PLAYERS} />
    </node>
  );
}

export default () => {
  const win = ref(FriendWinPC);
  // The dialog fills panel through its parts prop. The same ref then serves FriendWinPC as
  // targetNode and WindowHandle as its panel, so both work on one node.
  const [panel, groupList] = [ref(Node), ref(ListViewCtrl)];
  // These keys are prop names of FriendWinPC, accpet included, so a new spelling has to be made on
  // both sides.
  const parts = {
    groups: ref(FriendGroups),
    mainNode: ref(Node),
    idleNode: ref(Node),
    titleView: ref(Label),
    chatView: ref(ChatContentCtrl),
    accpet: ref(AcceptContentCtrl),
    search: ref(SearchContentCtrl),
  };
  // The group list stops 94 above the bottom, because the buttons there take 26 + 54 = 80, which
  // leaves 14 between. The idle and main nodes have the same size and alignment, so one can stand
  // in for the other without a shift. Inside main, the panes are lowered by 36: their top is at
  // 244, which keeps the title and the close button at 290 clear.
  return (
    <Dialog
      name="friendWinPC"
      title={words_ch.social_title1}
      {...PANEL}
      onClose={call(win, 'onClose')}
      parts={{ panel }}
    >
      <FriendWinPC ref={win} targetNode={panel} {...parts} />
      <GuildQueue />
      <node name="windowHandle" width={PANEL.width} height={90}>
        <Widget top={0} />
        <WindowHandle panel={panel} />
      </node>
      <node name="groups" width={GROUP_WIDTH + 24} height={PANEL.height}>
        <Widget left={20} top={0} bottom={0} />
        <FriendGroups ref={parts.groups} mainCtrl={groupList} />
        <ScrollList ref={groupList} width={GROUP_WIDTH + 24} list={{ spacingy: 6, column: 1 }}>
          <Widget top={96} bottom={94} />
        </ScrollList>
        <node height={54}>
          <Widget bottom={26} />
          <PlainButton
            name="requestList"
            x={-90}
            {...BUTTON}
            label={words_ch.FriendWin1}
            onClick={call(win, 'updateAcceptList')}
          >
            <WarningDot warningType={UserDataWarningType.friend} />
          </PlainButton>
          <PlainButton
            name="addFriend"
            x={90}
            {...BUTTON}
            label={words_ch.FriendWinPC1}
            onClick={call(win, 'updateSeachView')}
          />
        </node>
      </node>
      <node ref={parts.idleNode} width={PANE.width} height={640}>
        <Widget right={20} bottom={20} />
      </node>
      <node ref={parts.mainNode} name="main" width={PANE.width} height={640}>
        <Widget right={20} bottom={20} />
        <Text ref={parts.titleView} x={-386} y={290} anchorX={0} size={24} color={colors.title} />
        <CloseButton name="hideMain" x={372} y={290} onClick={call(win, 'onClickMainView')} />
        <node y={-36}>
          <ChatPane pane={parts.chatView} />
          <RequestsPane pane={parts.accpet} />
          <SearchPane pane={parts.search} />
        </node>
      </node>
    </Dialog>
  );
};
