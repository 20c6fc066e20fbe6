import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { lockReasonOf } from '#src/ui/display/funcOpenComponet.ts';
import type { SelectedMode } from './modeDataComp.ts';

/** What the rules say about starting a mode now. It is worked out whole, so that no note outlives its reason. */
export type StartState = {
  label: string;
  canStart: boolean;
  canTeamUp: boolean;
  /** The kind of deck that is lacking. */
  lacks?: 'ladderDecks' | 'commonDeck';
  /** Rich text; empty for none. */
  condition: string;
  /** Seconds; 0 for none. */
  penalty: number;
};
type Verdict = Partial<StartState>;

export function startStateOf(mode: SelectedMode): StartState {
  const free = { label: words_ch.start_match, canStart: true, canTeamUp: true, condition: '', penalty: 0 };
  // Whatever else is missing can wait: it would only lead to this.
  if (!ModeDataMgr.levelAllows(mode.modeId))
    return { ...free, canStart: false, canTeamUp: false, condition: lockReasonOf(mode.modeId) };
  const decks = mode.ladderType ? checkDeckIsSatisfy(mode) : checkCanStartNormalMatch(mode);
  const team = updateStartMatchInTeam(mode);
  // A team has the last word over the common deck, but not over the ladder's decks.
  const verdicts = mode.ladderType ? { ...team, ...decks } : { ...decks, ...team };
  return { ...free, ...verdicts, ...checkPenalty() };
}

/** The player's own place in a team of that mode which another leads. */
export function guestSeatIn(modeId: number): { isReady: boolean } | undefined {
  const team = UserDataMgr.teamData;
  const me = GameCore.myUserData?.userId ?? 0;
  return team.isInTeam(modeId) && !team.isLeader(me) ? { isReady: !!team.getMember(me)?.is_prepare } : undefined;
}

function checkDeckIsSatisfy({ seasonId, ladderType }: SelectedMode): Verdict {
  const record = UserDataMgr.ladderData.getLadderData(seasonId, ladderType);
  if (!record) return {};
  const needed = ModeDataMgr.getUnlockDeckCount(ladderType, record.rank);
  if (record.used_decks.length >= needed) return {};
  const condition = StringUtils.Format(words_ch.ladderDeck_error, needed);
  return { lacks: 'ladderDecks', condition, canStart: false, canTeamUp: false };
}

/** Too few heroes are only told of: the server decides. */
function checkCanStartNormalMatch({ modeId }: SelectedMode): Verdict {
  const deck = UserDataMgr.deckData.commonDeck;
  const isFull = !!deck && deck.cards.length === GameCore.globalData?.MaxDecksCount;
  if (!isFull && !ModeDataMgr.getModeByid(modeId)?.NotCheckCommonDeckCanUse)
    return { lacks: 'commonDeck', canStart: false };
  return { condition: UserDataMgr.heroData.hasEnoughHeroInmode(modeId).prompt };
}

/** The leader waits for his partner, whose start button says whether he is ready. */
function updateStartMatchInTeam({ modeId }: SelectedMode): Verdict {
  const guest = guestSeatIn(modeId);
  if (guest) return { label: guest.isReady ? words_ch.cancel_prepare : words_ch.prepare, canStart: true };
  const team = UserDataMgr.teamData;
  return team.isInTeam(modeId) ? { canStart: team.teamIsSatisfy } : {};
}

function checkPenalty(): Verdict {
  const penalty = UserDataMgr.instance.punishRemain;
  return penalty > 0 ? { penalty, condition: '', canStart: false, canTeamUp: false } : {};
}
