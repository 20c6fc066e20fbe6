import type { Node } from '#engine';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playLoop, playToEnd } from '#src/ui/runtime/spines.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';

const path_shield36 = 'battle/shield_physical/shield_physical';
const path_shield26 = 'battle/shield_total/shield_total';

/** The shell round a hero who has a shield. Each clip replaces the one before, whose end then never comes. */
export class ShieldSpineControl {
  private _spine: RuntimeSpine | undefined;
  private _resName = path_shield36;

  constructor(private readonly _parent: Node) {}

  setRes(buffId: number) {
    this._resName = buffId === SpellMaps.BUFF_SHIELDALL ? path_shield26 : path_shield36;
  }
  playBorn() {
    playToEnd(this.spine, this._resName, 'born', () => this.playIdle());
  }
  playIdle() {
    playLoop(this.spine, this._resName, 'idle');
  }
  playHit(done: () => void) {
    playToEnd(this.spine, this._resName, 'hit', done);
  }
  playDie(done: () => void) {
    playToEnd(this.spine, this._resName, 'die', () => {
      this._spine?.node.destroy();
      this._spine = undefined;
      done();
    });
  }

  /** One serves all clips: a new one would leave a frame without a shell. */
  private get spine(): RuntimeSpine {
    this._spine ??= addSpine(this._parent);
    return this._spine;
  }
}
