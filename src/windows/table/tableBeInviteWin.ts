/*
 * Shows an invitation with a countdown and turns a press on the join button into a request for a
 * room or a team. The id kept by show() decides which of the two is sent, and both kinds of answer
 * end in onAnswer, except that a wrong room password leads on to the search window. The time
 * passes through showTime alone, so the remaining seconds, the reject label and the bar change
 * together.
 */
import { escapeMarkup, type ProgressBar, type RichText } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const TICK_SECONDS = 0.016;
const MODE_COLOR = '#ffe073';

/** Somebody asks the player into his room or team. Saying no, or nothing, sends nothing. */
export class TableBeInviteWin extends BaseWindow {
  head!: UserHeadComp;
  content!: RichText;
  progress!: ProgressBar;
  btnReject!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private tableId = 0;
  private teamId = 0;
  private total = 0;
  private remaining = 0;
  /**
   * One button asks for either a room or a team, so the answers to both belong to this request.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPTABLEJOIN, ProtoBufId.CMSG_CRESPTEAMJOIN);

  override show(invite: cmsg.CNotifyTableInvite | cmsg.CNotifyTeamInvite, _unused?: undefined) {
    AudioMgr.inst.playUIOpen();
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPTABLEJOIN, this.onTableAnswer, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPTEAMJOIN, this.onAnswer, this);
    // The id that is not set stays 0, and the other methods read a tableId of 0 as an invitation
    // to a team.
    if ('table_id' in invite) this.tableId = invite.table_id;
    else this.teamId = invite.team_id;

    const { nickname = '', gender, avatar_data } = invite.inviter_info ?? {};
    const color = gender === gameconf.GenderType.GTMale ? GameStyles.hex_text_gender_1 : GameStyles.hex_text_gender_2;
    const mode = ModeDataMgr.getModeByid(invite.mode_id)?.Name ?? '';
    // The nickname goes into a RichText, where unescaped characters of it could be read as markup.
    this.content.text = StringUtils.Format(words_ch.inviteContent, color, escapeMarkup(nickname), MODE_COLOR, mode);
    this.head.headId = avatar_data?.head_item_id;
    this.head.borderId = avatar_data?.head_border_item_id;

    // Without global data the total is 0, and the first tick closes the window.
    this.total = GameCore.globalData?.InviteCD ?? 0;
    this.showTime(this.total);
    this.schedule(this.tick, TICK_SECONDS);
  }

  override onClose(withSound?: unknown) {
    // A tick after showTime(0) would find no time left and close the window a second time.
    this.unschedule(this.tick);
    this.showTime(0);
    super.onClose(withSound);
  }

  onClickJoin() {
    const net = WebSocketMgr.instance;
    this.request.send(() => (this.tableId ? net.ReqJoinTable(this.tableId) : net.ReqJoin(this.teamId)));
  }

  private tick(elapsed: number) {
    if (elapsed < this.remaining) this.showTime(this.remaining - elapsed);
    else this.onClose();
  }
  private showTime(seconds: number) {
    this.remaining = seconds;
    // Rounded up, so 9.2 seconds read as 10 and the label shows no 0 while time is left.
    const count = seconds ? StringUtils.Format(words_ch.rejectNum, Math.ceil(seconds)) : '';
    this.btnReject.labelstring = words_ch.reject + count;
    // The check for 0 comes first because a total of 0 would give 0 / 0. With 6 of 15 seconds left
    // the bar stands at 0.4.
    this.progress.progress = seconds && seconds / this.total;
  }

  private onTableAnswer(answer: cmsg.CRespTableJoin) {
    // Only a room can ask for a password. Any other failure leaves the window open until the
    // countdown ends.
    if (!answer.is_pwd_error || !this.tableId) return this.onAnswer(answer);
    WinMgr.showTableSearch(this.tableId);
    this.onClose();
  }
  private onAnswer({ error_code }: { error_code: number }) {
    if (!error_code) this.onClose();
  }
}
