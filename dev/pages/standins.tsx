import {
  type Blueprint,
  type Children,
  Component,
  call,
  instantiate,
  Layout,
  type Node,
  type Picture,
  ref,
  type Size,
  Skeleton,
  SoundSource,
  Sprite,
  ToggleGroup,
  type VideoEvent,
  VideoPlayer,
  Widget,
} from '#engine';
import { Backdrop, colors, FillsParent, PlainButton, ScrollArea, Text, ToggleTab } from '#kit';
import { examplesOf, type Families } from '../../resources/standin/families.ts';
import { skeletons, sounds, standIn } from '../../resources/standin/index.ts';
import { basePictures } from '../../resources/standin/pictures/base.ts';
import { battlePictures } from '../../resources/standin/pictures/battle.ts';
import { digitPictures } from '../../resources/standin/pictures/digits.ts';
import { kitPictures } from '../../resources/standin/pictures/kit.ts';
import { guildPictures, runtimePictures } from '../../resources/standin/pictures/runtime.ts';
import { tablePictures, windowPictures } from '../../resources/standin/pictures/windows.ts';
import { picturesOfRows } from '../../resources/standin/rows.ts';

const CELL = { width: 184, height: 184 };
/**
 * The most height a picture or figure gets in a cell, which leaves the rest of the 184 for the
 * path below it.
 */
const ROOM = 140;
const MOST_OF_A_FAMILY = 4;

/**
 * The limit counts for each pattern, not for the whole: three families with plenty of examples
 * give 12 paths, or 6 when `most` is 2.
 */
const pathsOf = (families: Families<unknown>, most = MOST_OF_A_FAMILY) =>
  Object.keys(families).flatMap((pattern) => examplesOf(pattern).slice(0, most));

/** The first folder stands on a line above, or long paths wouldn't fit. */
const inLines = (path: string, note: string) => path.replace('/', `/${note}\n`);

/**
 * `note` goes right after the first slash, at the end of the upper line. A path without a slash
 * stays on one line and its note isn't shown.
 */
const Cell = ({ path, note = '', children }: { path: string; note?: string; children: Blueprint }) => (
  <node width={CELL.width} height={CELL.height}>
    {children}
    <Text y={-78} text={inLines(path, note)} size={13} lineHeight={15} align="center" color={colors.quiet} />
  </node>
);

function PictureCell({ path }: { path: string }) {
  const picture = standIn('picture', path);
  // A path without a picture stops the whole sheet, so a gap in the families is noticed at once.
  if (!picture) throw new Error(`there is no picture "${path}"`);
  // Shrinks to fit but never enlarges, because of the 1. A picture of 348 × 140 gets min(1, 174 /
  // 348, 140 / 140) = 0.5 and is drawn at 174 × 70.
  const scale = Math.min(1, (CELL.width - 10) / picture.width, ROOM / picture.height);
  return (
    <Cell path={path} note={`   ${picture.width} × ${picture.height}`}>
      <node y={10} width={picture.width * scale} height={picture.height * scale}>
        <Sprite picture={picture} />
      </node>
    </Cell>
  );
}

/** Plays the clips of its figure in turn, one at each tap. */
class Clips extends Component {
  /**
   * Counts up without end; the remainder in `play` brings it back into range. With three clips the
   * picks are 0, 1, 2, 0.
   */
  private next = 0;
  /**
   * Plays once right away, so the figure moves before the first tap, and that tap brings the
   * second clip.
   */
  override onLoad() {
    this.node.on('touchEnd', this.play, this);
    this.play();
  }
  private play() {
    const figure = this.node.component(Skeleton);
    const names = Object.keys(figure?.data?.data.clips ?? {});
    figure?.play(names[this.next++ % names.length], true);
  }
}

function FigureCell({ path }: { path: string }) {
  const figure = standIn('skeleton', path);
  if (!figure) throw new Error(`there is no figure "${path}"`);
  // A layer without its own width or height takes that of its picture. The larger side counts, as
  // the figure gets a square node.
  const sizes = figure.data.layers.map(({ picture, width, height }) =>
    Math.max(width ?? (picture as Picture).width, height ?? (picture as Picture).height),
  );
  const size = Math.max(...sizes);
  // Unlike pictures, figures are scaled up as well as down to fill the room: a size of 280 gives
  // 0.5 and a size of 70 gives 2.
  return (
    <Cell path={path}>
      <node y={10} width={size} height={size} scaleX={ROOM / size} scaleY={ROOM / size}>
        <Skeleton data={figure} />
        <Clips />
      </node>
    </Cell>
  );
}

/** Plays what it is told, in place of what it played before. */
class Listener extends Component {
  /**
   * The sheet has a single `SoundSource`, which must be on the same node as this component. Giving
   * it a new clip is what puts the new sound in place of the old.
   */
  play(_event: unknown, path: string) {
    const source = this.node.component(SoundSource);
    if (!source) return;
    source.clip = standIn('sound', path);
    source.play();
  }
}

const VOICES = [
  '14_start',
  '1101_dead',
  '1_spell_200001',
  'card_100078_1',
  'card_100078_2',
  'guide_1001',
  'please_ban',
];

function Sounds() {
  const listener = ref(Listener);
  // The voices are added by hand to the examples from the families, under the folder they share.
  const all = [...pathsOf(sounds), ...VOICES.map((key) => `resruntime/dub/${key}`)];
  // A cell shows the last part of the path and the duration. That text has no slash, so it stays
  // on one line.
  return (
    <Sheet>
      <SoundSource />
      <Listener ref={listener} />
      {all.map((path) => (
        <Cell path={`${path.split('/').pop()} ${standIn('sound', path)?.duration}`}>
          <PlainButton width={150} label="播放" onClick={call(listener, 'play', path)} />
        </Cell>
      ))}
    </Sheet>
  );
}

/** Plays its film again and again. */
class Repeat extends Component {
  /**
   * Starts the film without waiting for an event. If it isn't ready yet, the `ready` event starts
   * it in `hear`.
   */
  override onLoad() {
    this.node.component(VideoPlayer)?.play();
  }
  /**
   * Starting again on `completed` is what makes the loop. Other events are ignored.
   */
  hear(player: VideoPlayer, event: VideoEvent) {
    if (event === 'ready' || event === 'completed') player.play();
  }
}

const Films = () => (
  <Sheet cell={{ width: 436, height: 250 }} columns={3}>
    {['1', '2', '3', '4', '5', '6', '7', '8'].map((number) => {
      // Each film needs a ref of its own, made inside the loop, so that its events reach the
      // `Repeat` beside it.
      const repeat = ref(Repeat);
      return (
        <node width={426} height={240}>
          <VideoPlayer clip={standIn('video', `guideVideo/guide${number}`)} onEvent={call(repeat, 'hear')} />
          <Repeat ref={repeat} />
        </node>
      );
    })}
  </Sheet>
);

/**
 * Used by components declared above it, which works because they run only once the module has
 * loaded. Columns and cells must fit the width of 1330: seven of 184 take 1288, and the films'
 * three of 436 take 1308.
 */
const Sheet = ({ cell = CELL, columns = 7, children }: { cell?: Size; columns?: number; children?: Children }) => (
  <ScrollArea
    x={110}
    width={1330}
    height={860}
    layout={<Layout kind="grid" cell={cell} columns={columns} fit="height" />}
  >
    {children}
  </ScrollArea>
);

const Pictures = ({ paths }: { paths: readonly string[] }) => (
  <Sheet>
    {paths.map((path) => (
      <PictureCell path={path} />
    ))}
  </Sheet>
);

/**
 * The order is that of the tabs, and the index is what `Album.show` receives. `make` is a function
 * so that a sheet's pictures and figures are built only when its tab is chosen. `picturesOfRows`
 * supplies its paths directly, without the limit for each family.
 */
const sheets: readonly (readonly [name: string, make: () => Blueprint])[] = [
  ['随用随载', () => <Pictures paths={pathsOf(runtimePictures)} />],
  ['基础', () => <Pictures paths={pathsOf(basePictures)} />],
  ['战斗', () => <Pictures paths={pathsOf(battlePictures)} />],
  ['窗口', () => <Pictures paths={pathsOf(windowPictures)} />],
  ['公会牌桌', () => <Pictures paths={pathsOf({ ...guildPictures, ...tablePictures, ...digitPictures })} />],
  ['组件', () => <Pictures paths={pathsOf(kitPictures)} />],
  ['表格', () => <Pictures paths={picturesOfRows()} />],
  [
    '动画',
    () => (
      <Sheet>
        {pathsOf(skeletons, 2).map((path) => (
          <FigureCell path={path} />
        ))}
      </Sheet>
    ),
  ],
  ['声音', () => <Sounds />],
  ['影片', () => <Films />],
];

/** Shows one sheet at a time. */
class Album extends Component {
  private shown: Node | undefined;
  /**
   * The old sheet is destroyed, not hidden, so coming back to a tab builds it anew and loses the
   * scroll position.
   */
  show(_: unknown, place: string) {
    this.shown?.destroy();
    const [name, make] = sheets[Number(place)];
    this.shown = instantiate(make(), name);
    this.node.addChild(this.shown);
  }
}

function page() {
  const album = ref(Album);
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Backdrop picture="popup/bg/bg" dim={0.4} />
      <Album ref={album} />
      <node width={206}>
        <Widget left={0} />
        <Layout kind="column" spacing={12} fit="height" />
        <ToggleGroup />
        {sheets.map(([name], i) => (
          <ToggleTab side label={name} isOn={!i} onToggle={call(album, 'show', String(i))} />
        ))}
      </node>
    </node>
  );
}

/** Examples of all families of stand-ins: pictures, figures with their clips, sounds and films. */
export function open(parent: Node) {
  // `Album` sits on the root of the page, so it is found on `node` itself. The first sheet is
  // shown by hand once the page is in the tree, and '0' matches the tab that `page` marks as on.
  const node = instantiate(page());
  parent.addChild(node);
  node.component(Album)?.show(undefined, '0');
}
