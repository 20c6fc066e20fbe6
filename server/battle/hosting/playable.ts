import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { MODES } from '../modes/index.ts';

export const MODE_NOT_OPEN = 30001;

/** Every way into a match asks here. */
export const isPlayable = (mode: ModeConf): boolean => mode.RuleType in MODES;
