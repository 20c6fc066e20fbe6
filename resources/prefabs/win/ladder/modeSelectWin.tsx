/*
 * Builds the window in which a game mode is picked: a horizontal list of cards, and below it one
 * button to create a table and one to find a table. It holds no logic itself. Each ref made here
 * is handed to the ModeSelectWin component and also set on the part it stands for, so the
 * component reaches the list and the two button nodes through its properties. Taps go the other
 * way, through call with the name of a method of that component.
 */
import { call, Layout, Node, ref, Widget } from '#engine';
import { Backdrop, PlainButton, Press, ScrollList, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ModeSelectWin } from '#src/windows/ladder/modeSelectWin.ts';
import { CARD_CELL } from './modeCard.tsx';

/** Four cards fill the screen's width, and each still covers the hole that the tutorial cuts for it. */
const SCALE = 0.945;
/** What the scale takes from the list at each side. */
const OVERHANG = 800 / SCALE - 800;

export default () => {
  const win = ref(ModeSelectWin);
  const parts = { ctrl: ref(ListViewCtrl), createNode: ref(Node), findNode: ref(Node) };
  const list = { itemWidth: CARD_CELL.width, itemHeight: CARD_CELL.height, alginHorizonCenter: true };
  // OVERHANG comes to about 46.6, since 800 / 0.945 is about 846.6. A list of 1600 plus two
  // overhangs is about 1693 wide, and scaled by 0.945 it covers 1600 again.
  return (
    <WindowFrame name="modeSelectWin" growth={0.04} content={<ModeSelectWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel">
        <Widget left={0} right={0} />
        <ScrollList
          ref={parts.ctrl}
          horizontal
          y={10}
          scaleX={SCALE}
          scaleY={SCALE}
          height={CARD_CELL.height}
          list={list}
        >
          <Widget left={-OVERHANG} right={-OVERHANG} />
        </ScrollList>
        <node name="rooms" y={-340} height={72}>
          <Layout kind="row" spacing={24} align="center" fit="width" />
          <node ref={parts.createNode} width={260} height={72}>
            <PlainButton
              label={words_ch.btl_createTable}
              width={260}
              height={72}
              onClick={call(win, 'onCreateTable')}
            />
          </node>
          <node ref={parts.findNode} width={76} height={76}>
            <Press
              name="findTable"
              picture="kit/ladder/find"
              hover="kit/roundHover"
              width={76}
              height={76}
              onClick={call(win, 'onFindTable')}
            />
          </node>
        </node>
      </node>
      <WindowHeader title={words_ch.mode_select} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
