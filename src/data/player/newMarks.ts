import { GameCore } from '#src/shell/gameCore.ts';
import type { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';

/** The ids of one kind of things that the player has gained and not looked at; each account has its own on the device. */
export class NewMarks {
  /** None until they are loaded: till then nothing counts as new. */
  private marked: Set<number> | undefined;
  private readonly seen = new Set<number>();

  constructor(
    private readonly key: string,
    private readonly redDot: UserDataWarningType,
  ) {}

  get ids(): number[] {
    return [...(this.marked ?? [])];
  }
  get size(): number {
    return this.marked?.size ?? 0;
  }
  has(id: number): boolean {
    return this.marked?.has(id) ?? false;
  }

  load(): Set<number> {
    this.marked = new Set(LocalDataMgr.readArrayValue(this.key));
    return this.marked;
  }
  /** Writes them to the device and tells their red dot. */
  save() {
    LocalDataMgr.writeArrayValue(this.key, [...this.loaded]);
    GameCore.emitWarning(this.redDot);
  }

  add(id: number) {
    this.loaded.add(id);
  }
  /** Whether one of them was marked. */
  remove(ids: Iterable<number>): boolean {
    const before = this.loaded.size;
    for (const id of ids) this.loaded.delete(id);
    return this.loaded.size < before;
  }

  /** A view has shown it; the mark stays until `dropSeen`. */
  see(id: number) {
    this.seen.add(id);
  }
  /** Saves the marks without those of all that has been seen since signing in. */
  dropSeen() {
    if (!this.seen.size) return;
    this.remove(this.seen);
    this.save();
  }
  /** Saves that nothing is new. */
  dropAll() {
    this.marked = new Set();
    this.save();
  }

  /** Forgets them here; those on the device stay. */
  clear() {
    this.marked = undefined;
    this.seen.clear();
  }

  /** A change in the middle of signing in must not overwrite the stored marks. */
  private get loaded(): Set<number> {
    return this.marked ?? this.load();
  }
}
