import type { Component, ComponentClass } from '#engine';
import type { UserEntry } from '#src/data/social/friendData.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

type PlayerRow = Component & { social: SocialUserItem; setData(entry: UserEntry): void };

/** Fills a list. Rows stay while nobody has moved: a new one takes no tap at first, and news of a player must cost none. */
export function showPlayers(
  ctrl: ListViewCtrl,
  entries: readonly UserEntry[],
  rowClass: ComponentClass<PlayerRow>,
  prefab: string,
) {
  const rows = ctrl.items.flatMap((node) => node.component(rowClass) ?? []);
  if (rows.some(({ social }, i) => social.mId !== entries[i]?.userId)) ctrl.removeAllItems(false);
  else for (const [i, row] of rows.entries()) row.setData(entries[i]);
  // After a reconnect their guilds have to be asked for again.
  ctrl.refreshViewRect();
  ctrl.fillInSlices(entries.slice(ctrl.items.length), (entry) => {
    const row = ViewUtil.createPrefabNode(prefab)?.component(rowClass);
    if (!row) return;
    row.setData(entry);
    ctrl.addItem(row.node, rowClass);
  });
}
