/*
 * Builds the window of a table: a backdrop, a footer with entries and actions, an empty panel, a
 * note about the deck, and a header with the room id. TableWin is passed as the frame's content
 * and gets refs to the parts that it may change, while the buttons call its methods by name. The
 * order of the children matters, since later ones are drawn over earlier ones. The seats are not
 * laid out here; the panel is an empty node handed to the component.
 */
import { asset, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  Backdrop,
  colors,
  PlainButton,
  PrimaryButton,
  RoundButton,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TableWin } from '#src/windows/table/tableWin.ts';

export default () => {
  const win = ref(TableWin);
  // A button is listed here when the component needs to reach it. The entries for the deck, the
  // public cards and the record have no ref, so they are tied to the component by their click
  // alone. A new part needs both an entry here and an element below that takes its ref.
  const parts = {
    title: ref(Label),
    roomId: ref(Label),
    content: ref(Node),
    deckNote: ref(Node),
    btnStart: ref(CommonBtn),
    btnSetting: ref(CommonBtn),
    btnRobot: ref(CommonBtn),
    btnBossBook: ref(CommonBtn),
    btnHelp: ref(CommonBtn),
  };
  // The start button and the header get empty texts, because their refs are handed over for the
  // component to fill. The deck note sits 122 above the bottom, which clears the footer's height
  // of 120 by 2; change the two together. Going back calls showConfirm rather than closing the
  // window at once.
  return (
    <WindowFrame name="tableWin" growth={0.04} content={<TableWin ref={win} {...parts} />}>
      <Backdrop picture="resruntime/popup/bg_match" dim={0.45} />
      <node name="footer" width={1600} height={120}>
        <Widget left={0} right={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/footer')} />
        <node name="entries" x={-40} y={-2} height={108}>
          <Layout kind="row" spacing={14} fit="width" />
          <RoundButton label={words_ch.table_deck} picture="lobby/ui/8" onClick={call(win, 'showBuild')} />
          <RoundButton
            label={words_ch.table_pubcards}
            picture="kit/room/cards"
            onClick={call(win, 'showPubcardBook')}
          />
          <RoundButton
            ref={parts.btnBossBook}
            label={words_ch.table_bosses}
            picture="kit/room/bosses"
            onClick={call(win, 'showBossBook')}
          />
          <RoundButton label={words_ch.table_record} picture="kit/room/record" onClick={call(win, 'showGameRecord')} />
          <RoundButton
            ref={parts.btnHelp}
            label={words_ch.table_help}
            picture="kit/room/help"
            onClick={call(win, 'onClickHelp')}
          />
          <RoundButton
            ref={parts.btnSetting}
            label={words_ch.table_setting}
            picture="kit/room/setting"
            onClick={call(win, 'showRoomSetting')}
          />
        </node>
        <node name="actions" anchorX={1} height={66}>
          <AtSide right={30} />
          <Layout kind="row" spacing={16} fit="width" />
          <PlainButton ref={parts.btnRobot} label={words_ch.table_fill} onClick={call(win, 'onClickEnterRobot')} />
          <PrimaryButton ref={parts.btnStart} name="start" label="" onClick={call(win, 'onClickStartMatch')} />
        </node>
      </node>

      {/* In front of the footer, into which the menus of the lower seats reach. */}
      <node ref={parts.content} name="panel" y={23} />
      <node ref={parts.deckNote} name="deckNote" width={330} height={44}>
        <AtSide right={20} bottom={122} />
        <Sprite picture={asset('picture', 'kit/band')} />
        <Text text={words_ch.table_deck_note} size={24} color={colors.warning} />
      </node>

      <WindowHeader title="" heading={parts.title} onBack={call(win, 'showConfirm')} />
      {/* Not in the corner: a question brings the currencies there. */}
      <node name="roomId" width={250} height={46}>
        <Widget top={14} />
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Text ref={parts.roomId} size={28} color={colors.title} />
      </node>
    </WindowFrame>
  );
};
