import type { UserEntry } from '#src/data/social/friendData.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { SocialUserInfoItemPC } from './socialUserInfoItemPC.ts';

/** A row for somebody who may become a friend. */
export function createPlayerRow(entry: UserEntry): SocialUserInfoItemPC | undefined {
  const row = ViewUtil.createPrefabNode('prefabs/win/social/pc/socialUserInfoItemPC')?.component(SocialUserInfoItemPC);
  row?.setData(entry);
  return row;
}

export function fillWithPlayers(ctrl: ListViewCtrl, entries: readonly UserEntry[]) {
  ctrl.removeAllItems(false);
  ctrl.fillInSlices(entries, (entry) => {
    const row = createPlayerRow(entry);
    if (row) ctrl.addItem(row.node, SocialUserInfoItemPC);
  });
}
