/*
 * Lays out one cell of the hero collection: an empty card holder, a price with the owned count, a
 * compose button and a link. Both clicks go to the CollectionHeroComp on the root.
 */
import { call, Node, ref } from '#engine';
import { LinkButton, Price, SmallButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { CollectionHeroComp } from '#src/windows/collection/collectionHeroComp.ts';

/**
 * Shrinks the 191 by 266 card holder to about 176 by 245, so that it fits the cell's width of 180.
 */
const SCALE = 0.92;

export default () => {
  const member = ref(CollectionHeroComp);
  const parts = { card: ref(Node), priceView: ref(PriceViewComp), btnCompose: ref(CommonBtn), getNode: ref(Node) };
  // The link's node covers y -132 to -88 and the price sits at -103, so the two would overlap if
  // shown together.
  return (
    <node name="collectionHero" width={180} height={332}>
      <CollectionHeroComp ref={member} {...parts} />
      <node ref={parts.card} name="card" y={40} width={191} height={266} scaleX={SCALE} scaleY={SCALE} />
      <Price ref={parts.priceView} y={-103} showOwnCount />
      <SmallButton
        ref={parts.btnCompose}
        name="compose"
        y={-142}
        label={words_ch.btl_compose}
        onClick={call(member, 'composeClick')}
      />
      <node ref={parts.getNode} name="howToGet" y={-110} width={120} height={44}>
        <LinkButton label={words_ch.title_howtoget} onClick={call(member, 'getLabelClick')} />
      </node>
    </node>
  );
};
