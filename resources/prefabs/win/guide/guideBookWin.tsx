/*
 * Builds the guide book: tabs at the side, a film on the left and two entries on the right that
 * can be clicked to play. A click on an entry calls clickPlay on GuideBookWin with the entry's
 * number. The window holds a VideoPlayerCtrl, which in turn holds the engine's player and is told
 * of the player's events.
 */
import { asset, call, Label, Node, type Ref, RichText, ref, Sprite, VideoPlayer } from '#engine';
import { colors, FullWindow, Press, Rule, SideTabs, Text } from '#kit';
import { VideoPlayerCtrl } from '#src/shell/media/videoPlayerCtrl.ts';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { GuideBookItem } from '#src/windows/guide/guideBookItem.ts';
import { GuideBookWin } from '#src/windows/guide/guideBookWin.ts';

/**
 * The panel behind the film is 16 larger both ways, 852 by 486, which leaves a border of 8 on each
 * side.
 */
const FILM = { width: 836, height: 470 };
/**
 * The entries stand at 108 and -180, thus 288 apart; with a height of 268 a gap of 20 remains.
 */
const ITEM = { width: 400, height: 268 };
/**
 * Width of the title, rule and text within an entry. Of 400 it leaves 24 on either side, and so
 * the title begins at -176.
 */
const COLUMN = 352;

type ItemProps = { ref: Ref<GuideBookItem>; number: string; y: number; win: Ref<GuideBookWin> };
/**
 * The number stays a string all the way: it goes into the node names and unchanged into clickPlay.
 * The text hangs by its top edge at 46 and grows downwards; 180 remain to the entry's lower edge,
 * enough for five lines of 34.
 */
function Item({ ref: item, number, y, win }: ItemProps) {
  // Property names of GuideBookItem, titie included; they have to be spelled as the class spells
  // them.
  const parts = { titie: ref(Label), content: ref(RichText), btnStatus: ref(Sprite), light: ref(Node) };
  return (
    <node name={`item${number}`} x={432} y={y} {...ITEM}>
      <GuideBookItem ref={item} {...parts} />
      <Press name={`play${number}`} {...ITEM} picture="kit/row" onClick={call(win, 'clickPlay', number)}>
        <node ref={parts.light} active={false} {...ITEM}>
          <Sprite picture={asset('picture', 'kit/rowOn')} />
        </node>
        <Text ref={parts.titie} x={-COLUMN / 2} y={94} anchorX={0} size={28} color={colors.title} addFontSize={2} />
        <node x={156} y={94} width={48} height={48}>
          <Sprite ref={parts.btnStatus} />
        </node>
        <node y={62}>
          <Rule width={COLUMN} />
        </node>
        <node y={46} anchorY={1} width={COLUMN}>
          <RichText ref={parts.content} size={22} lineHeight={34} maxWidth={COLUMN} color={colors.text} />
          <LabelSizeChangeComponent isRichText isRun addFontSize={2} />
        </node>
      </Press>
    </node>
  );
}

export default () => {
  const win = ref(GuideBookWin);
  const tabGroup = ref(TabGroup);
  // The suffixes and the numbers differ by one: guideBookItem is the entry with number 1,
  // guideBookItem1 the one with number 2.
  const parts = {
    tabGroup,
    lbContent: ref(Label),
    guideBookItem: ref(GuideBookItem),
    guideBookItem1: ref(GuideBookItem),
    ctrl: ref(VideoPlayerCtrl),
  };
  // Kept out of parts because it goes to the VideoPlayerCtrl, not to the window.
  const videoPlayer = ref(VideoPlayer);
  return (
    <FullWindow
      name="guideBookWin"
      title={words_ch.guideBook_title}
      onBack={call(win, 'onClose')}
      tabs={<SideTabs ref={tabGroup} />}
    >
      <GuideBookWin ref={win} {...parts} />
      <Text ref={parts.lbContent} y={318} size={26} color={colors.title} addFontSize={2} />
      <node name="film" x={-212} y={-30} width={FILM.width + 16} height={FILM.height + 16}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <VideoPlayerCtrl ref={parts.ctrl} videoPlayer={videoPlayer} />
        <node name="screen" {...FILM}>
          <VideoPlayer ref={videoPlayer} onEvent={call(parts.ctrl, 'onEventType')} />
        </node>
      </node>
      <Item ref={parts.guideBookItem} number="1" y={108} win={win} />
      <Item ref={parts.guideBookItem1} number="2" y={-180} win={win} />
    </FullWindow>
  );
};
