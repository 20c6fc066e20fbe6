import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '../localDataMgr.ts';

/** Which announcements have been read on this device, by whichever account. */
export class Announcements {
  private readonly read = new Set(LocalDataMgr.readArrayValueSystem(LocalDataMgr.announce));

  get unread(): number[] {
    return GameCore.getAnnounceArr()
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
