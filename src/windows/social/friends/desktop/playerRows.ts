/*
 * Builds desktop rows for players from one prefab and component, either a single row with its data
 * already set or a whole list through showPlayers.
 */
import type { UserEntry } from '#src/data/social/friendData.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { showPlayers } from '../showPlayers.ts';
import { SocialUserInfoItemPC } from './socialUserInfoItemPC.ts';

const ROW = 'prefabs/win/social/pc/socialUserInfoItemPC';

/** A row for somebody who may become a friend. */
export function createPlayerRow(entry: UserEntry): SocialUserInfoItemPC | undefined {
  const row = ViewUtil.createPrefabNode(ROW)?.component(SocialUserInfoItemPC);
  // Without the prefab or its component there is no row, and the caller gets undefined.
  row?.setData(entry);
  return row;
}

export const fillWithPlayers = (ctrl: ListViewCtrl, entries: readonly UserEntry[]) =>
  showPlayers(ctrl, entries, SocialUserInfoItemPC, ROW);
