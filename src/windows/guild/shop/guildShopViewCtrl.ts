import { GuildTabCtrl } from '../own/guildTabCtrl.ts';

/** Holds the shop in which merit is spent. */
export class GuildShopViewCtrl extends GuildTabCtrl {
  protected readonly prefab = 'prefabs/win/guild/guildShopView';
}
