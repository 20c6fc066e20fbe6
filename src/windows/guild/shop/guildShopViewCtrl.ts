import { TabHolder } from '#src/ui/tabHolder.ts';
import type { GuildShopView } from './guildShopView.ts';

/** Holds the shop in which merit is spent. */
export class GuildShopViewCtrl extends TabHolder<GuildShopView> {
  protected readonly prefab = 'prefabs/win/guild/guildShopView';
}
