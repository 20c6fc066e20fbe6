/*
 * Lays out the window in which an arena deck is put together: offers in the middle, the picked
 * hero and cards below, and an animation that gathers the finished deck. ArenaBuildWin gets refs
 * to the parts and receives the confirm, change and back clicks. The hero, the deck row, the
 * change node and the animation start inactive, so the tree begins with the offers and a disabled
 * confirm button. The animated cards are sprites of their own laid over the deck row, not the
 * cards of PickedDeck.
 */
import { Animation, type Clip, call, Label, Node, type Ref, ref, Sprite } from '#engine';
import {
  CARD_SIZE,
  colors,
  EmptyPlace,
  FixedPicture,
  Heading,
  HeroView,
  LoadedBackdrop,
  PlainButton,
  Price,
  PrimaryButton,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { ArenaBuildWin } from '#src/windows/arena/arenaBuildWin.ts';
import { DeskAnimation } from '#src/windows/arena/descAnimation.ts';
import { PickedDeck } from '#src/windows/arena/pickedDeck.ts';
import { PickOffers } from '#src/windows/arena/pickOffers.ts';

/**
 * Slots 0 to 7. The positions, the tracks of the clip and the sprites of FinishedDeck are made
 * from this list, so they agree in number.
 */
const SLOTS = Array.from({ length: 8 }, (_, slot) => slot);
/**
 * Place of the deck row in the panel, shared by PickedDeck and FinishedDeck. The clip's x values
 * are local to that node, so -ROW.x there means the middle of the panel.
 */
const ROW = { x: 92, y: -304 };
/**
 * Used by slotX and also handed to PickedDeck, so that the animated cards can start with the same
 * spacing as the row.
 */
const GAP = 14;
/**
 * Shared by the offers and the background behind them, so that they move together.
 */
const OFFERS_Y = 90;

/**
 * Centres the slots on 0: the middle of eight lies at 3.5, so slot 3 is half a step to the left,
 * slot 4 half a step to the right and slot 0 three and a half steps to the left.
 */
const slotX = (slot: number) => (CARD_SIZE.width + GAP) * (slot - (SLOTS.length - 1) / 2);

/** The cards rise one after the other, fan out in the middle, close into one, and are gone in a flash. */
const gathering: Clip = {
  name: 'animation',
  seconds: 1.67,
  easing: 'sineInOut',
  moves: {
    halo: {
      opacity: [
        [0.5, 0],
        [1, 200],
        [1.25, 255],
        [1.6, 0],
      ],
      scale: [
        [0.5, 0.3],
        [1.25, 1],
        [1.6, 1.7],
      ],
      angle: [
        [0.5, 0],
        [1.67, 60],
      ],
    },
    ...Object.fromEntries(
      SLOTS.map((slot) => {
        // Each card starts 0.03 seconds after the one before: slot 7 at 0.21, and it is up by
        // 0.36, before the fan at 0.75. With a delay of 0.086 or more, its key at late + 0.15
        // would pass the next one and break the order in time.
        const late = slot * 0.03;
        // Distance from the middle, -3.5 to 3.5, which shapes the fan. Slot 0 goes to x = -3.5 *
        // 74 - 92 = -351, y = 400 - 12.25 * 7 = 314.25 and angle 21, while slots 3 and 4 reach y =
        // 398.25; the square bends the row into an arc.
        const fan = slot - (SLOTS.length - 1) / 2;
        // The key has to equal the name of a node in FinishedDeck, as halo does too; a rename on
        // one side would leave the track without its node.
        return [
          `card${slot}`,
          {
            x: [
              [late, slotX(slot)],
              [late + 0.15, slotX(slot)],
              [0.75, fan * 74 - ROW.x],
              [0.95, fan * 74 - ROW.x],
              [1.25, -ROW.x],
            ],
            y: [
              [late, 0],
              [late + 0.15, 40],
              [0.75, 400 - fan * fan * 7],
              [0.95, 400 - fan * fan * 7],
              [1.25, 400],
            ],
            angle: [
              [late + 0.15, 0],
              [0.75, -fan * 6],
              [0.95, -fan * 6],
              [1.25, 0],
            ],
            scale: [
              [late + 0.15, 1],
              [0.75, 1.25],
              [1.25, 1.35],
              [1.6, 1.9],
            ],
            opacity: [
              [1.3, 255],
              [1.58, 0],
            ],
          },
        ];
      }),
    ),
  },
};

/**
 * The stage for the clip, inactive at first. DeskAnimation gets the sprites in slot order and
 * without pictures, and the halo comes before the cards so that it stays behind them.
 */
function FinishedDeck({ ref: animation }: { ref: Ref<DeskAnimation> }) {
  const cards = SLOTS.map(() => ref(Sprite));
  return (
    <node name="deskAnimation" active={false} {...ROW}>
      <Animation clips={[gathering]} />
      <DeskAnimation ref={animation} cardNodeArr={cards} />
      <FixedPicture name="halo" path="kit/halo" opacity={0} x={-ROW.x} y={400} width={900} height={900} />
      {cards.map((card, slot) => (
        <node name={`card${slot}`} {...CARD_SIZE} x={slotX(slot)}>
          <Sprite ref={card} />
        </node>
      ))}
    </node>
  );
}

/**
 * A function rather than an element, so that each call makes a new place.
 */
const emptyPlace = () => <EmptyPlace picture="popup/buildwin/no_card_bg" scale={1} />;

export default () => {
  const win = ref(ArenaBuildWin);
  const parts = {
    backBtn: ref(CommonBtn),
    title: ref(Label),
    prompt: ref(Label),
    selectBg: ref(Node),
    offers: ref(PickOffers),
    confirmBtn: ref(CommonBtn),
    changeNode: ref(Node),
    changePrice: ref(PriceViewComp),
    pickedHero: ref(HeroItemComp),
    deckRow: ref(PickedDeck),
    deskAnimation: ref(DeskAnimation),
  };
  return (
    <WindowFrame name="arenaBuildWin" growth={0.04} content={<ArenaBuildWin ref={win} {...parts} />}>
      <LoadedBackdrop picture="popup/bg_battle" />
      <node name="panel">
        <node ref={parts.selectBg} name="selectBg" y={OFFERS_Y} opacity={130} />
        <Heading ref={parts.title} y={330} text={words_ch.arena_selecthero} size={38} />
        <Text ref={parts.prompt} y={288} size={24} color={colors.soft} outline={1.5} />
        <node name="offers" y={OFFERS_Y}>
          <PickOffers ref={parts.offers} heroScale={1.14} cardScale={1.3} gap={64} />
        </node>
        <PrimaryButton
          ref={parts.confirmBtn}
          name="confirmPick"
          disabled
          silent
          label={words_ch.confirm}
          onClick={call(win, 'onConfirmClick')}
        />
        <node ref={parts.changeNode} name="change" active={false} y={-306}>
          <PlainButton
            name="changeHeroes"
            label={words_ch.arena_changeHeroes}
            onClick={call(win, 'onClickArenaChange')}
          />
          <Price ref={parts.changePrice} y={-56} showOwnCount />
        </node>
        <HeroView ref={parts.pickedHero} active={false} x={-646} y={ROW.y} scaleX={0.74} scaleY={0.74} />
        <node name="deckRow" active={false} {...ROW}>
          <PickedDeck ref={parts.deckRow} gap={GAP} emptyPlace={emptyPlace} />
        </node>
        <FinishedDeck ref={parts.deskAnimation} />
      </node>
      <WindowHeader title={words_ch.lobby_arena} back={parts.backBtn} onBack={call(win, 'clickBack')} />
    </WindowFrame>
  );
};
