/*
 * Maps a mode id to the hooks with which the battle plays it. The id leads to a rule type in the
 * mode table, and that to an entry in `MODES`.
 */
import { gameconf } from '#proto';
import { rows } from '../../tables.ts';
import { adventure } from './adventure.ts';
import { faction } from './faction.ts';
import { identity } from './identity.ts';
import type { Mode } from './mode.ts';
import { publicTurns } from './publicTurns.ts';
import { series } from './series.ts';
import { twoAgainstTwo } from './twoAgainstTwo.ts';

const { GameRuleType: Rule } = gameconf;

/** The rules that the battle can play, by `GameRuleType`. */
export const MODES: Partial<Record<number, Mode>> = {
  [Rule.GRT1v1]: publicTurns,
  [Rule.GRTNew1v1]: {},
  [Rule.GRTBestOfN1v1]: series,
  [Rule.GRT2v2]: twoAgainstTwo,
  [Rule.GRTFactionBattle]: faction,
  [Rule.GRTZhuShenZhengBa]: identity,
  [Rule.GRTOGExpel]: adventure,
};

export function modeOf(modeId: number): Mode {
  const rule = rows('mode', 'ModeConf').find((row) => row.ModeId === modeId)?.RuleType;
  const mode = rule && MODES[rule];
  // An unknown id and a rule without an entry both end here. An empty entry passes, since each
  // hook is optional.
  if (!mode) throw new Error(`mode ${modeId} can't be played yet`);
  return mode;
}
