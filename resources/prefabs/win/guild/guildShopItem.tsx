/*
 * Builds a tile of the guild shop by adding an inventory count to the common goods tile. One set
 * of refs serves both GoodTileView and GuildShopItemComp, so the component works on the labels the
 * tile draws.
 */
import { Label, ref } from '#engine';
import { colors, GoodTileView, goodTileRefs, Text } from '#kit';
import { GuildShopItemComp } from '#src/windows/guild/shop/guildShopItemComp.ts';

export default () => {
  const parts = { ...goodTileRefs(), lbInventorycount: ref(Label) };
  return (
    <GoodTileView name="guildShopItem" parts={parts}>
      <GuildShopItemComp {...parts} />
      <Text ref={parts.lbInventorycount} anchorX={0} x={-102} y={104} size={23} color={colors.text} outline={1.5} />
    </GoodTileView>
  );
};
