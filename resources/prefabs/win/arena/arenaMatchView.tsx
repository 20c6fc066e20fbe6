/*
 * Lays out the arena page with two faces in the same spot: the player with head and name, and the
 * run with cup, wins and lives. Around them are the start button with its ticket price, the button
 * to give up, the entries for rewards and deck, and the deck panel. One set of refs from viewRefs
 * is shared: Player, Run, Deck and the main tree put them on their nodes, and ArenaMatchView gets
 * the whole set to fill and switch them. Clicks go back to ArenaMatchView by method name.
 */
import { asset, call, InputBlocker, Label, Layout, Node, type Ref, RichText, ref, Skeleton, Sprite } from '#engine';
import {
  AtSide,
  CloseButton,
  colors,
  FillsParent,
  Heading,
  HeroView,
  LoadedPicture,
  Price,
  Rule,
  SmallButton,
  StartButton,
  Text,
  UserHead,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ArenaDeckView } from '#src/windows/arena/arenaDeckView.ts';
import { ArenaLives } from '#src/windows/arena/arenaLives.ts';
import { ArenaMatchView } from '#src/windows/arena/arenaMatchView.ts';
import { Entry } from '../ladder/ladderEntries.tsx';

/**
 * The spine ring, the player's head and the cup of the run are all centred here; a separate value
 * for one would pull it out of the ring.
 */
const RING = { y: 158 };
/**
 * Three of these with a spacing of 18 make a row of 3 * 64 + 2 * 18 = 228.
 */
const LIFE = { width: 64, height: 64 };
/**
 * Given both to the outer place and to the panel inside it, so that the two coincide when the
 * panel is at rest.
 */
const DECK = { width: 530, height: 690 };

/**
 * A function, since each view that is built needs refs of its own; with one shared constant a
 * second view would take over the refs of the first.
 */
const viewRefs = () => ({
  ring: ref(RuntimeSpine),
  playerNode: ref(Node),
  userName: ref(Label),
  userHead: ref(UserHeadComp),
  runNode: ref(Node),
  cup: ref(RuntimeImg),
  cupName: ref(Label),
  winCount: ref(RichText),
  lives: ref(ArenaLives),
  giveUpBtn: ref(CommonBtn),
  startBtn: ref(CommonBtn),
  ticketNode: ref(Node),
  ticket: ref(PriceViewComp),
  punishTip: ref(Node),
  punishCountdown: ref(Label),
  deck: ref(ArenaDeckView),
});
/**
 * The type of parts follows viewRefs, so a ref added there is known to Player, Run and Deck
 * without being declared twice.
 */
type PartProps = { view: Ref<ArenaMatchView>; parts: ReturnType<typeof viewRefs> };

/**
 * Lies over the same spot as Player and starts inactive, so showing one calls for hiding the
 * other.
 */
function Run({ parts }: Pick<PartProps, 'parts'>) {
  // ArenaLives gets the slots in this order, while toReversed makes a new array for drawing, so
  // slots[0] ends up on the right. Reversing in place would also turn round the array that was
  // handed over.
  const slots = [ref(Sprite), ref(Sprite), ref(Sprite)];
  return (
    <node ref={parts.runNode} name="run" active={false}>
      <LoadedPicture ref={parts.cup} name="cup" {...RING} width={300} height={300} />
      <Text ref={parts.cupName} y={-50} size={42} color={colors.title} outline={2.5} />
      <node y={-84}>
        <Rule width={320} />
      </node>
      <node name="wins" y={-116}>
        <RichText ref={parts.winCount} size={28} color={colors.text} />
      </node>
      <node name="lives" y={-184} height={LIFE.height}>
        <Layout kind="row" spacing={18} align="center" fit="width" />
        <ArenaLives ref={parts.lives} slots={slots} />
        {/* The first to be lost stands on the right, as after a battle. */}
        {slots.toReversed().map((slot) => (
          <node name="life" {...LIFE}>
            <Sprite ref={slot} />
          </node>
        ))}
      </node>
    </node>
  );
}

const Player = ({ parts }: Pick<PartProps, 'parts'>) => (
  <node ref={parts.playerNode} name="player">
    <UserHead ref={parts.userHead} {...RING} scaleX={2.1} scaleY={2.1} />
    <Text ref={parts.userName} y={-66} size={36} color={colors.title} outline={2} />
    <node y={-98}>
      <Rule width={300} />
    </node>
  </node>
);

/** Holds its place at the edge of the screen, from which the panel slides in. */
function Deck({ view, parts }: PartProps) {
  const hero = ref(HeroItemComp);
  // The rows stand at y = -74 and -74 - 172 = -246, which leaves 14 between cards 158 high.
  // ArenaDeckView gets them empty, the upper one first.
  const rows = [ref(Node), ref(Node)];
  // The outer node stays active and carries AtSide, while the inner one is hidden and moved. On a
  // single node the alignment could pull against the slide.
  return (
    <node name="deckPlace" {...DECK} y={10}>
      <AtSide right={20} />
      <node name="deck" active={false} {...DECK}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        <InputBlocker />
        <ArenaDeckView ref={parts.deck} hero={hero} rows={rows} cardHeight={158} />
        <Heading y={296} text={words_ch.arena_deck} />
        <HeroView ref={hero} y={142} scaleX={0.84} scaleY={0.84} />
        {rows.map((row, i) => (
          <node ref={row} name="cards" x={-236} y={-74 - i * 172} />
        ))}
        <CloseButton name="closeDeck" x={222} y={302} onClick={call(view, 'hideDeck')} />
      </node>
    </node>
  );
}

export default () => {
  const view = ref(ArenaMatchView);
  const parts = viewRefs();
  // Deck stands last so that its panel lies above the entries, which keep to the same edge of the
  // screen. The entries are anchored at their top, so their column grows downwards from y = 42.
  return (
    <node name="arenaMatchView">
      <FillsParent />
      <ArenaMatchView ref={view} {...parts} />
      <node name="ring" {...RING}>
        <Skeleton />
        <RuntimeSpine ref={parts.ring} />
      </node>
      <Player parts={parts} />
      <Run parts={parts} />
      <StartButton
        button={parts.startBtn}
        tip={parts.punishTip}
        countdown={parts.punishCountdown}
        onClick={call(view, 'onStartClick')}
      >
        <node ref={parts.ticketNode} name="ticket" x={-72} width={148} height={46}>
          <Sprite picture={asset('picture', 'kit/pill')} />
          <Price ref={parts.ticket} showOwnCount />
        </node>
      </StartButton>
      <SmallButton
        ref={parts.giveUpBtn}
        name="giveUp"
        y={-412}
        label={words_ch.arena_giveup}
        onClick={call(view, 'giveUp')}
      />
      <node name="entries" y={42} anchorY={1} width={140}>
        <AtSide right={30} />
        <Layout kind="column" spacing={14} align="center" fit="height" />
        <Entry sign="rewards" label={words_ch.arena_rewards} onClick={call(view, 'showRewards')} />
        <Entry sign="decks" label={words_ch.arena_deck} onClick={call(view, 'showDeck')} />
      </node>
      <Deck view={view} parts={parts} />
    </node>
  );
};
