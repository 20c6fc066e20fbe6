/*
 * Keeps a copy of each title record by id and emits NOTIFY_UPDATETITLE after updates and
 * deletions, unless an update is asked to be quiet.
 */
import type { gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';

/** The titles that the player has earned. */
export class UserTitleData {
  private readonly owned = new Map<number, gamedef.Title>();

  /** In the order of their arrival. */
  get titles(): gamedef.Title[] {
    return [...this.owned.values()];
  }
  getTitle(id: number): gamedef.Title | undefined {
    return this.owned.get(id);
  }

  udpateTitle(titles: readonly gamedef.Title[], emit = true) {
    // A known id gets the new record but keeps its old place in the order.
    for (const title of titles) this.owned.set(title.id, { ...title });
    if (emit) GameCore.emit(GameCore.NOTIFY_UPDATETITLE);
  }
  deleteTitle(ids: readonly number[]) {
    for (const id of ids) this.owned.delete(id);
    GameCore.emit(GameCore.NOTIFY_UPDATETITLE);
  }

  clear() {
    this.owned.clear();
  }
}
