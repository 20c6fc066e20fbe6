/*
 * Lays out the boss window: the art on the left, cards and spell text on the right, and below them
 * a row of heads between two arrows. BossInfoWin gets refs to all these parts and the clicks on
 * the arrows, and PageBossComp sits on the node that holds the heads.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite, ToggleGroup, Widget } from '#engine';
import { Dialog, Heading, LoadedPicture, NextPage, PreviousPage } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BossInfoWin } from '#src/windows/battlewin/bossInfoWin.ts';
import { PageBossComp } from '#src/windows/battlewin/pageBossComp.ts';

/** Where the cards begin, and how wide their row is. */
const ROW = { x: -380, width: 1120 };
/**
 * Half of it is the top distance of the boss node, which thus starts at mid-height and keeps its
 * distance from the upper edge if the panel's height changes.
 */
const HEIGHT = 760;
/**
 * Comes to -380 + 1120 / 2 = 180, so the paging is centred under the cards, not in the window.
 */
const MIDDLE = ROW.x + ROW.width / 2;

export default () => {
  const win = ref(BossInfoWin);
  // The order counts: arrows[0] goes on the previous button and arrows[1] on the next.
  const arrows = [ref(Node), ref(Node)];
  const parts = {
    panel: ref(Node),
    bossImg: ref(RuntimeImg),
    nameLabel: ref(Label),
    cardRow: ref(Node),
    spellText: ref(RichText),
    paging: ref(Node),
    pages: ref(PageBossComp),
  };
  // The dialog's title label is nameLabel, so BossInfoWin can write there through its ref. Both
  // paging layouts fit their width, so the arrows move outwards as heads are added. The gap of 34
  // leaves room for the frame of a checked head, which stands out by 12.
  return (
    <Dialog
      name="bossInfoWin"
      title=""
      width={1540}
      height={HEIGHT}
      onClose={call(win, 'onClose')}
      parts={{ panel: parts.panel, title: parts.nameLabel }}
    >
      <BossInfoWin ref={win} {...parts} arrows={arrows} />
      <node name="boss">
        <Widget top={HEIGHT / 2} />
        <node x={-570} y={-20} width={460} height={460}>
          <Sprite picture={asset('picture', 'kit/halo')} />
        </node>
        <LoadedPicture ref={parts.bossImg} name="art" x={-570} y={-20} width={402} height={560} />
        <Heading x={ROW.x} y={222} anchorX={0} text={words_ch.boss_cards} size={28} />
        <node ref={parts.cardRow} name="cards" x={ROW.x} y={100} />
        <Heading x={ROW.x} y={-62} anchorX={0} text={words_ch.spell} size={28} />
        <node x={ROW.x} y={-96} anchorX={0} anchorY={1}>
          <RichText ref={parts.spellText} size={25} lineHeight={38} maxWidth={ROW.width} />
        </node>
      </node>
      <node ref={parts.paging} name="paging" x={MIDDLE} y={-300}>
        <Layout kind="row" spacing={26} align="center" fit="width" />
        <PreviousPage ref={arrows[0]} onClick={call(win, 'onPreClick')} />
        <node name="bosses" height={92}>
          <Layout kind="row" spacing={34} fit="width" />
          <ToggleGroup />
          <PageBossComp ref={parts.pages} />
        </node>
        <NextPage ref={arrows[1]} onClick={call(win, 'onNextClick')} />
      </node>
    </Dialog>
  );
};
