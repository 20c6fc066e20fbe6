/*
 * Lays out the drawer that lists the ladder decks, with a title, a way to the hero pool and a
 * close button above the list. LadderDecksWin gets the full-size panel, the drawer as content, and
 * the list control. The list takes its cell size from the slot prefab.
 */
import { asset, call, InputBlocker, Node, ref, Sprite, Widget } from '#engine';
import { AtSide, CloseButton, Heading, PlainButton, ScrollList, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { LadderDecksWin } from '#src/windows/ladder/decks/ladderDecksWin.ts';
import { LADDER_SLOT_SIZE } from './ladderBuildItem.tsx';

/**
 * Made up of 32 to the left of the list, the list's 1030 + 24 = 1054, and 12 to its right. A wider
 * slot needs a wider drawer.
 */
const WIDTH = 1098;
/**
 * One slot per row, each 142 + 10 = 152 below the last.
 */
const PITCH = { itemWidth: LADDER_SLOT_SIZE.width, itemHeight: LADDER_SLOT_SIZE.height, spacingy: 10, column: 1 };

export default () => {
  const win = ref(LadderDecksWin);
  const parts = { panel: ref(Node), content: ref(Node), ctrl: ref(ListViewCtrl) };
  // The drawer is anchored at its left edge and placed at x 800, half of a 1600 wide screen, so it
  // begins just beyond the right edge and has to be moved in to be seen. InputBlocker stands on
  // the drawer and not on the panel, so it covers the drawer's own area.
  return (
    <WindowFrame name="ladderDecksWin" growth={0} content={<LadderDecksWin ref={win} {...parts} />}>
      <node ref={parts.panel} name="panel">
        <AtSide left={0} right={0} top={0} bottom={0} />
        <node ref={parts.content} name="content" x={800} anchorX={0} width={WIDTH} height={900}>
          <Widget top={0} bottom={0} />
          <InputBlocker />
          <Sprite picture={asset('picture', 'kit/panel')} />
          <node name="title">
            <Widget left={34} top={52} />
            <Heading text={words_ch.ladderDeck} anchorX={0} />
          </node>
          <node>
            <Widget right={200} top={52} />
            <PlainButton name="heroes" label={words_ch.ladder_heroPool} onClick={call(win, 'showHeroes')} />
          </node>
          <node>
            <Widget right={48} top={52} />
            <CloseButton name="close" onClick={call(win, 'onClose')} />
          </node>
          <ScrollList ref={parts.ctrl} width={LADDER_SLOT_SIZE.width + 24} list={PITCH}>
            <Widget left={32} top={104} bottom={26} />
            <SecondTapGuard />
          </ScrollList>
        </node>
      </node>
    </WindowFrame>
  );
};
