import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';

/** The type of those that the player finds in their window; no others can be read. */
export const LISTED_ANNOUNCEMENTS = 1;

/** Which announcements have been read on this device, by whichever account. */
export class Announcements {
  private readonly read = new Set(LocalDataMgr.readArrayValueSystem(LocalDataMgr.announce));

  get unread(): number[] {
    return GameCore.getAnnounceArr()
      .filter(({ type }) => type === LISTED_ANNOUNCEMENTS)
      .map(({ id }) => id)
      .filter((id) => !this.read.has(id));
  }
  markRead(id: number) {
    this.read.add(id);
  }
  save() {
    LocalDataMgr.writeArrayValueSystem(LocalDataMgr.announce, [...this.read]);
    GameCore.emitWarning(UserDataWarningType.announce);
  }
}
