import { gameconf } from '#proto';
import type { Feature } from '../feature.ts';

const { ShopType } = gameconf;

/** Nobody can buy yet, and there are no personal offers. */
export const shop: Feature = {
  afterSignIn(session) {
    session.send('CNotifyShopItemBuyRecordUpdate');
    for (const shop_type of [ShopType.STDailySuperSpecialPrice, ShopType.STTriggerGift])
      session.send('CNotifyPersonalShopUpdate', { shop: { shop_type } });
  },
};
