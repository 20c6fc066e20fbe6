import { ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import type { SelectedMode } from './modeDataComp.ts';
import { guestSeatIn } from './startRules.ts';

/** All that the ladder window asks of the server. */
export class MatchActions {
  private readonly search = new OneRequest(ProtoBufId.CMSG_CRESPSTARTMATCH);
  private readonly cancelling = new OneRequest(ProtoBufId.CMSG_CRESPLEAVEMATCH);
  private readonly teaming = new OneRequest(
    ProtoBufId.CMSG_CRESPCREATETEAM,
    ProtoBufId.CMSG_CRESPTEAMLEAVE,
    ProtoBufId.CMSG_CRESPTEAMPREPARE,
  );

  /** A team's guest doesn't search: he says whether he is ready. */
  start({ modeId, seasonId }: SelectedMode) {
    const guest = guestSeatIn(modeId);
    if (!guest) return this.startSearch(seasonId, modeId);
    AudioMgr.inst.playClick();
    this.teaming.send(() => WebSocketMgr.instance.ReqTeamPrepare(!guest.isReady));
  }

  playAgain(modeId: number) {
    const season = ModeDataMgr.getCurrentLadderSeason(ModeDataMgr.getLadderTypeByMode(modeId));
    this.startSearch(season?.SeasonId ?? 0, modeId);
  }

  cancel(modeId: number) {
    if (guestSeatIn(modeId)) return GameCore.addActionInfo(words_ch.cancel_match);
    AudioMgr.inst.playUIEffect('ui_cancel');
    this.cancelling.send(() => WebSocketMgr.instance.ReqCancelMatch());
  }

  /** For a window that closes before its search or team has begun: nobody would show them. */
  takeBack() {
    if (this.search.isUnderWay) WebSocketMgr.instance.ReqCancelMatch();
    if (this.teaming.isUnderWay && !UserDataMgr.teamData.isInAnyTeam) WebSocketMgr.instance.ReqTeamLeave();
  }

  /** Forms a team, or leaves it; who has a partner is asked first. */
  toggleTeam(modeId: number) {
    const team = UserDataMgr.teamData;
    if (!team.isInTeam(modeId)) this.teaming.send(() => WebSocketMgr.instance.ReqCreateTeam(modeId));
    else if (team.teamIsfull) this.askToLeaveTeam(words_ch.leave_team_prompt);
    else this.teaming.send(() => WebSocketMgr.instance.ReqTeamLeave());
  }

  askToLeaveTeam(question: string, whenLeft?: () => void) {
    const leave = () => {
      // The team may have ended while the question stood.
      if (UserDataMgr.teamData.isInAnyTeam) WebSocketMgr.instance.ReqTeamLeave();
      whenLeft?.();
    };
    askFirst(question, leave, false);
  }

  private startSearch(seasonId: number, modeId: number) {
    this.search.send(() => WebSocketMgr.instance.ReqMatch(seasonId, modeId));
  }
}
