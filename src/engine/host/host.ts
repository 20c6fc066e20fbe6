import { Emitter } from '../core/emitter.ts';
import { reportError } from '../core/log.ts';

export type HostProfile = 'phone' | 'desktop';
export type OperatingSystem = 'android' | 'ios' | 'windows' | 'mac' | 'linux' | 'other';

/**
 * What the game runs in: a phone app, a desktop shell or a plain browser.
 * Emits "hide" when the player turns to something else, and "show" when they are back.
 */
class Host extends Emitter {
  profile: HostProfile = 'desktop';
  system: OperatingSystem = 'other';
  /** What the app or shell offers; a plain browser has none, and any call may be missing. */
  calls: object | undefined;

  get isNative(): boolean {
    return this.profile === 'phone';
  }

  offers(name: string): boolean {
    return typeof this.method(name) === 'function';
  }

  /** Calls the app or shell; nothing happens where it doesn't offer that. */
  call(name: string, ...args: unknown[]): unknown {
    const method = this.method(name);
    if (typeof method !== 'function') return undefined;
    try {
      return method.apply(this.calls, args);
    } catch (error) {
      reportError(`host call "${name}"`, error);
      return undefined;
    }
  }

  private method(name: string): unknown {
    return (this.calls as Record<string, unknown> | undefined)?.[name];
  }
}

export const host = new Host();
