export type LogLevel = 'info' | 'warn' | 'error';
export type LogSink = (level: LogLevel, text: string, error?: unknown) => void;
/** What reaches the hook for uncaught errors: where it happened, what it says, its stack. */
export type ErrorReport = { place: string; message: string; stack: string };

const toConsole: LogSink = (level, text, error) =>
  error === undefined ? console[level](text) : console[level](text, error);

let sink = toConsole;
let errorHook: ((report: ErrorReport) => void) | undefined;

export const log = {
  info: (text: string) => sink('info', text),
  warn: (text: string) => sink('warn', text),
  error: (text: string, error?: unknown) => sink('error', text, error),
};

/** Sends log lines elsewhere; without an argument back to the console. */
export const setLogSink = (to: LogSink = toConsole) => {
  sink = to;
};

/** The hook hears every error that a handler, a life step, a timer or the page itself threw. */
export const onUncaughtError = (hook: ((report: ErrorReport) => void) | undefined) => {
  errorHook = hook;
};

/** Logs an error that nobody caught and hands it to the hook. */
export function reportError(place: string, error: unknown) {
  log.error(`${place}: ${error instanceof Error ? error.message : String(error)}`, error);
  try {
    errorHook?.({
      place,
      message: error instanceof Error ? error.message : String(error),
      stack: (error instanceof Error && error.stack) || '',
    });
  } catch (inHook) {
    log.error('the hook for uncaught errors threw', inHook);
  }
}

/** Runs one callback of the game; what it throws is reported under `place` and goes no further. */
export function guarded<A extends unknown[]>(
  place: string,
  fn: (...args: A) => unknown,
  self: unknown,
  ...args: A
): void {
  try {
    fn.apply(self, args);
  } catch (error) {
    reportError(place, error);
  }
}
