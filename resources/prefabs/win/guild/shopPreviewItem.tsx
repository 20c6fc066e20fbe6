/*
 * Builds one shop preview cell: a backing picture with the item's name, icon and price stacked
 * over it.
 */
import { asset, Label, ref, Sprite } from '#engine';
import { colors, ItemView, Price, Text } from '#kit';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { GuildShopItemPreview } from '#src/windows/guild/shop/guildShopItemPreview.ts';

export const PREVIEW_SIZE = { width: 210, height: 226 };

export default () => {
  // The same refs go to GuildShopItemPreview and to the elements below, so a key here must match a
  // property name of that component.
  const parts = { item: ref(ItemComp), itemName: ref(Label), preview: ref(PriceViewComp) };
  return (
    <node name="shopPreviewItem" {...PREVIEW_SIZE}>
      <GuildShopItemPreview {...parts} />
      <Sprite picture={asset('picture', 'kit/shop/ware')} />
      <Text ref={parts.itemName} y={88} size={23} color={colors.title} />
      <ItemView ref={parts.item} y={6} flags={{ enableTips: true }} />
      <Price ref={parts.preview} y={-84} />
    </node>
  );
};
