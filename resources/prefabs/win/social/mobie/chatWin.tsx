/*
 * Builds the chat window as a drawer at the left edge, with tabs on top, two panes that start
 * hidden and a shared input row at the bottom. ChatWin holds both panes, the tab control and the
 * input, so sending works from one place whichever pane is shown. In each pane, messages go from
 * the pane's script through MessageRows to a list controller. The channel pane also carries the
 * speaker's banner, which a queue drives.
 */
import {
  Animation,
  asset,
  type Clip,
  call,
  EditBox,
  InputBlocker,
  Label,
  Layout,
  Node,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import {
  CloseButton,
  colors,
  Dim,
  FillsParent,
  FixedPicture,
  PlainButton,
  PlayerHead,
  Press,
  PrimaryButton,
  ScrollList,
  SideTabs,
  Text,
  TextField,
  ToggleTab,
  WarningDot,
} from '#kit';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SelectContrl } from '#src/ui/controls/selectContrl.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { ROW_WIDTH } from '#src/windows/social/chat/chatPrivateItem.ts';
import { MessageRows } from '#src/windows/social/chat/messageRows.ts';
import { ChatFriend1v1View, PRIVATE_ROW } from '#src/windows/social/chat/phone/chatFriend1v1View.ts';
import { ChatPubilcView } from '#src/windows/social/chat/phone/chatPubilcView.ts';
import { ChatTrumpetView } from '#src/windows/social/chat/phone/chatTrumpetView.ts';
import { ChatWin } from '#src/windows/social/chat/phone/chatWin.ts';
import { SelectChatTabItem } from '#src/windows/social/chat/phone/selectChatTabItem.ts';
import { SpeakerQueue } from '#src/windows/social/speaker/speakerQueue.ts';
import { PEER_ROW } from './friendChatItem.tsx';

const WIDTH = 1096;
const LEFT = 18;
/**
 * Clears the row of tabs, which ends at 20 + 56 = 76.
 */
const TOP = 92;
/**
 * Clears the input row, whose top is at 20 + 62 = 82 from the bottom.
 */
const BOTTOM = 94;
/**
 * Every list here is this much wider than its rows.
 */
const BAR = 24;

/**
 * The paths are node names below the window's root. The panel moves instead of the edge around it,
 * because a widget holds the edge at the left; the panel's own widget sets only top and bottom and
 * leaves x to the clip. Renaming one of these nodes breaks the slide.
 */
const slide = (name: string, x: number[], opacity: number[]): Clip => ({
  name,
  seconds: 0.3,
  easing: 'sineOut',
  moves: { 'edge/panel': { x }, dim: { opacity } },
});
/**
 * Both clips run between the same ends: the panel from -1096, fully off to the left, to 0, and the
 * dim from 0 to 110.
 */
const clips = [slide('open', [-WIDTH, 0], [0, 110]), slide('exit', [0, -WIDTH], [110, 0])];

function PaneTab() {
  // SelectContrl gets this function as its item prefab, so the label starts empty and its word
  // comes from SelectChatTabItem.
  const parts = { label: ref(Label), warning: ref(WarningComponent) };
  return (
    <ToggleTab label="" word={parts.label} size={25} width={160} height={56}>
      <SelectChatTabItem {...parts} />
      <WarningDot ref={parts.warning} />
    </ToggleTab>
  );
}

/** The broadcast of a speaker, which places itself. */
function Speaker({ ref: view }: { ref: Ref<ChatTrumpetView> }) {
  const parts = {
    userHeadComp: ref(UserHeadComp),
    lbName: ref(Label),
    lblevel: ref(Label),
    lbText: ref(Label),
    bg: ref(Sprite),
  };
  return (
    <node name="speakerBanner" x={116} active={false} width={ROW_WIDTH} height={84}>
      <ChatTrumpetView ref={view} {...parts} />
      <Sprite ref={parts.bg} />
      <PlayerHead x={-332} scaleX={0.62} scaleY={0.62} head={parts.userHeadComp} level={parts.lblevel} />
      <Text ref={parts.lbName} x={-284} y={18} anchorX={0} size={22} outline={1.5} />
      <Text ref={parts.lbText} x={-284} y={-14} anchorX={0} size={22} color={0xffffff} outline={1.5} />
    </node>
  );
}

/** The messages stand on the right in both panes; what is chosen from stands left of them. */
function ChannelPane({ pane, tabs }: { pane: Ref<ChatPubilcView>; tabs: Ref<TabGroup> }) {
  const ctrl = ref(ListViewCtrl);
  const speaker = ref(ChatTrumpetView);
  // The list's controller is not among these: the pane's script reaches the list by way of the
  // rows.
  const parts = { rows: ref(MessageRows), noTipsMessage: ref(Node), lbUnRead: ref(Label) };
  // The tabs' ref comes from the window, since ChatWin holds the tab group and not the pane's
  // script. The unread button starts hidden and floats 10 above the messages' lower edge. The
  // queue sits on the node around the banner, so it isn't switched off with the banner, which
  // starts inactive.
  return (
    <node name="channels" active={false}>
      <FillsParent />
      <ChatPubilcView ref={pane} {...parts} />
      <SideTabs ref={tabs} x={LEFT - WIDTH / 2 + 103} y={450 - TOP} />
      <ScrollList ref={ctrl} width={ROW_WIDTH + BAR} list={{ spacingy: 8, column: 1 }}>
        <Widget right={LEFT} top={TOP} bottom={BOTTOM} />
        <MessageRows ref={parts.rows} ctrl={ctrl} />
      </ScrollList>
      <node ref={parts.noTipsMessage} name="unread" active={false} width={240} height={48}>
        <Widget right={300} bottom={BOTTOM + 10} />
        <Press name="toUnread" picture="kit/topTabOn" width={240} height={48} onClick={call(pane, 'onScrollBottom')}>
          <Text ref={parts.lbUnRead} size={23} color={colors.title} />
        </Press>
      </node>
      <node name="speakers" y={-TOP}>
        <SpeakerQueue view={speaker} />
        <Speaker ref={speaker} />
      </node>
    </node>
  );
}

function PrivatePane({ pane }: { pane: Ref<ChatFriend1v1View> }) {
  const [peers, talk] = [ref(ListViewCtrl), ref(ListViewCtrl)];
  const rows = ref(MessageRows);
  // The peers take 366 + 24 = 390 from 12 on, so they end at 402. The talk ends 12 before the
  // right edge, at 1084, which leaves it 682. PRIVATE_ROW may therefore be at most 658 before the
  // two lists overlap.
  return (
    <node name="private" active={false}>
      <FillsParent />
      <ChatFriend1v1View ref={pane} ctrlFriendChat={peers} rows={rows} />
      <ScrollList
        ref={peers}
        name="peers"
        width={PEER_ROW.width + BAR}
        list={{ itemWidth: PEER_ROW.width, itemHeight: PEER_ROW.height, spacingy: 6, column: 1 }}
      >
        <Widget left={LEFT - 6} top={TOP} bottom={BOTTOM} />
      </ScrollList>
      <ScrollList ref={talk} name="talk" width={PRIVATE_ROW + BAR} list={{ spacingy: 8, column: 1 }}>
        <Widget right={LEFT - 6} top={TOP} bottom={BOTTOM} />
        <MessageRows ref={rows} ctrl={talk} />
      </ScrollList>
    </node>
  );
}

export default () => {
  const win = ref(ChatWin);
  const parts = {
    selectTab: ref(SelectContrl),
    tabChannelGroup: ref(TabGroup),
    chatPubilc: ref(ChatPubilcView),
    chat1v1View: ref(ChatFriend1v1View),
    editMessage: ref(EditBox),
    btnSend: ref(CommonBtn),
  };
  // The dim comes before the drawer, so it darkens what lies behind the window and not the panel.
  // The input row fills its width exactly: 804 + 84 + 148 + 2 × 12 = 1060, which is 1096 - 2 × 18.
  // Widening one of the three means narrowing another.
  return (
    <node name="chatWin" width={1600} height={900}>
      <FillsParent />
      <InputBlocker />
      <Animation clips={clips} playOnLoad />
      <ChatWin ref={win} {...parts} />
      <Dim />
      <node name="edge" width={WIDTH} height={900}>
        <WidgetPlatform left={0} top={0} bottom={0} clearsIsland />
        <node name="panel" width={WIDTH} height={900}>
          <Widget top={0} bottom={0} />
          {/* A drawer: its ground runs on below a notch and out of the screen. */}
          <node>
            <Widget left={-200} right={0} top={0} bottom={0} />
            <Sprite picture={asset('picture', 'kit/panel')} />
          </node>
          <node name="panes" height={56}>
            <Widget left={LEFT} top={20} />
            <Layout kind="row" spacing={12} fit="width" />
            <SelectContrl ref={parts.selectTab} mPrefabItem={PaneTab} />
          </node>
          <node width={48} height={48}>
            <Widget right={28} top={24} />
            <CloseButton name="close" onClick={call(win, 'onClose')} />
          </node>
          <ChannelPane pane={parts.chatPubilc} tabs={parts.tabChannelGroup} />
          <PrivatePane pane={parts.chat1v1View} />
          <node name="speak" width={WIDTH - 2 * LEFT} height={62}>
            <Widget left={LEFT} right={LEFT} bottom={20} />
            <Layout kind="row" spacing={12} align="center" />
            <TextField ref={parts.editMessage} name="input" width={804} height={62} size={26} placeholder="" />
            <PlainButton name="speaker" label="" width={84} height={62} onClick={call(win, 'onClickTrumpet')}>
              <FixedPicture path="kit/room/speaker" width={40} height={40} />
            </PlainButton>
            <PrimaryButton
              ref={parts.btnSend}
              name="send"
              label={words_ch.btl_send}
              width={148}
              height={62}
              onClick={call(win, 'onSendMessage')}
            />
          </node>
        </node>
      </node>
    </node>
  );
};
