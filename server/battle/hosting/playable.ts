import { gameconf } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';

/** The rules that the battle can play. Every way into a match asks here. */
const PLAYABLE_RULES: readonly number[] = [gameconf.GameRuleType.GRTNew1v1];

export const MODE_NOT_OPEN = 30001;

export const isPlayable = (mode: ModeConf): boolean => PLAYABLE_RULES.includes(mode.RuleType);
