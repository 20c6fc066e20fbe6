/*
 * Builds the column of round buttons at the right of the ladder window. Each button calls a method
 * of LadderEntries, which also gets refs to most of the entries and to the signs on them, so that
 * it can fit the column to the mode. Entry is the common shape and is exported for use elsewhere;
 * alerts and the warning dot are passed to it as children.
 */
import { type Children, call, Layout, Node, type Ref, ref } from '#engine';
import { AtSide, colors, FixedPicture, Press, type PressProps, Text, WarningDot } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { LadderEntries } from '#src/windows/ladder/ladderEntries.ts';

/**
 * The whole cell takes taps, while the picture is just 92 across. It spans y -30 to 62, above the
 * label at -62.
 */
const SIZE = { width: 140, height: 132 };

/**
 * The ref is for the outer node, so hiding it takes picture, label and signs away together.
 * Children are drawn last, over the picture, with positions counted from the cell's middle.
 */
type EntryProps = { ref?: Ref<Node>; sign: string; label: string; onClick: PressProps['onClick']; children?: Children };

/** Leads from the ladder window to what belongs to its mode. */
export const Entry = ({ ref: place, sign, label, onClick, children }: EntryProps) => (
  <node ref={place} {...SIZE}>
    <Press
      name={label}
      {...SIZE}
      picture={`kit/ladder/${sign}`}
      hover="kit/roundHover"
      at={{ y: 16, width: 92, height: 92 }}
      onClick={onClick}
    >
      <Text y={-62} text={label} size={21} color={colors.title} outline={2} addFontSize={3} />
      {children}
    </Press>
  </node>
);

/** On the entry behind which something has to be put right. */
const Alert = (props: { ref: Ref<Node>; name: string }) => (
  <FixedPicture {...props} path="kit/ladder/alert" active={false} x={36} y={32} width={36} height={36} />
);

/**
 * The buttons need a ref to call through, so one is made when the caller passes none. A caller's
 * own ref is used for both the component and the calls, which keeps them on the same object.
 */
export default ({ ref: entries = ref(LadderEntries) }: { ref?: Ref<LadderEntries> } = {}) => {
  // There are two deck entries, each with its own alert: the ladder deck and the normal deck. They
  // look alike but for the label, so a mix-up of their refs would be hard to see. The records and
  // cards entries have no ref here, and the component gets no handle to them.
  const parts = {
    ladderDeckNode: ref(Node),
    ladderDeckErrorNode: ref(Node),
    ladderHeroNode: ref(Node),
    ladderTaskNode: ref(Node),
    taskWarning: ref(WarningComponent),
    normalDeckNode: ref(Node),
    deckErrorNode: ref(Node),
    help: ref(Node),
    bossBookNode: ref(Node),
  };
  // The column hangs from its top at y 334 and grows downwards with its entries: five take 5 × 132
  // + 4 × 14 = 716. AtSide is given only a right inset, so the height stays as set by y.
  return (
    <node name="rightNode" y={334} anchorY={1} width={SIZE.width}>
      <AtSide right={30} />
      <Layout kind="column" spacing={14} align="center" fit="height" />
      <LadderEntries ref={entries} {...parts} />
      <Entry
        ref={parts.ladderDeckNode}
        sign="decks"
        label={words_ch.ladderDeck}
        onClick={call(entries, 'showLadderDeck')}
      >
        <Alert ref={parts.ladderDeckErrorNode} name="ladderDeckError" />
      </Entry>
      <Entry
        ref={parts.ladderHeroNode}
        sign="heroes"
        label={words_ch.ladder_heroPool}
        onClick={call(entries, 'showLadderHero')}
      />
      <Entry
        ref={parts.ladderTaskNode}
        sign="tasks"
        label={words_ch.ladder_tasks}
        onClick={call(entries, 'onClickTaskView')}
      >
        <WarningDot ref={parts.taskWarning} />
      </Entry>
      <Entry
        ref={parts.normalDeckNode}
        sign="decks"
        label={words_ch.common_build_name}
        onClick={call(entries, 'showBuild')}
      >
        <Alert ref={parts.deckErrorNode} name="deckError" />
      </Entry>
      <Entry sign="records" label={words_ch.ladder_records} onClick={call(entries, 'showGameRecord')} />
      <Entry sign="cards" label={words_ch.l_pubcardBook} onClick={call(entries, 'showPubcardBook')} />
      <Entry
        ref={parts.bossBookNode}
        sign="bosses"
        label={words_ch.ladder_bossBook}
        onClick={call(entries, 'showBossBook')}
      />
      <Entry ref={parts.help} sign="help" label={words_ch.ladder_help} onClick={call(entries, 'onClickHelp')} />
    </node>
  );
};
