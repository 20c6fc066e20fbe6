import { asset, type Children, Label, type Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { DeckHero } from '#src/ui/cards/deckHero.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CARD_SIZE } from './buildCard.tsx';
import { RoundButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

type DeckHeadProps = Omit<PressProps, 'ref'> & {
  ref: Ref<DeckHero>;
  size: number;
  /** Whether the name stands on the right. */
  isFlat?: boolean;
};

/** The hero of a deck before rays of light, with his name below. */
export function DeckHead({ ref: hero, size, isFlat, onClick, ...place }: DeckHeadProps) {
  const parts = { head: ref(RuntimeImg), nameLabel: ref(Label) };
  const name = isFlat ? { x: size / 2 + 24, anchorX: 0 } : { y: -size / 2 - 28 };
  const square = (share: number) => ({ width: size * share, height: size * share });
  return (
    <node name="deckHero" {...place}>
      <DeckHero ref={hero} {...parts} />
      <node {...square(2)}>
        <Sprite picture={asset('picture', 'kit/halo')} />
      </node>
      <Press name="heroImg" {...square(1)} hover="kit/roundHover" silent onClick={onClick}>
        <LoadedPicture ref={parts.head} {...square(1)} />
      </Press>
      <Text ref={parts.nameLabel} {...name} size={26} color={colors.title} outline={1.5} />
    </node>
  );
}

/** Leads to the decks that are recommended for a hero; hidden until he has some. */
export const RecommendButton = ({ ref: holder, onClick, ...place }: Omit<PressProps, 'ref'> & { ref: Ref<Node> }) => (
  <node ref={holder} active={false} {...place}>
    <RoundButton
      name="recommend"
      picture="popup/buildwin/recommend"
      label={words_ch.btl_deckrecommend}
      onClick={onClick}
    />
  </node>
);

/** Where a deck has no card. */
export const EmptyPlace = ({ picture, scale, children }: { picture: string; scale: number; children?: Children }) => (
  <node name="emptyPlace" width={CARD_SIZE.width * scale} height={CARD_SIZE.height * scale}>
    <Sprite picture={asset('picture', picture)} />
    {children}
  </node>
);

/** The size of a node whose `CardPlaces` has that many cards, with a gap round each. */
export const placesSize = (columns: number, rows: number, scale: number, gap: number): NodeAttributes => ({
  width: columns * (CARD_SIZE.width * scale + gap),
  height: rows * (CARD_SIZE.height * scale + gap),
});
