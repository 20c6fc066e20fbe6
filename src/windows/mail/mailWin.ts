/*
 * Shows the mails of one kind as rows with the selected letter beside them, and sends the requests
 * to read, claim and delete. The store in `UserDataMgr.mailData` owns the mails; the window keeps
 * only rows by mail id, the selected id and the kind. Buttons change nothing here themselves: the
 * store's notifications update or remove single rows and set `isDirty`, and `update` then calls
 * `refresh` once for counts, buttons and selection. After a reconnect `isOutdated` makes the next
 * notification rebuild the list, unless a letter is being written.
 */
import type { Label, Node } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { isUnrewarded } from '#src/data/player/userMailData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { MailItemComp } from './mailItemComp.ts';
import type { MailLetterView } from './mailLetterView.ts';
import type { MailWriteContent } from './mailWriteContent.ts';

const { MAIL_TYPE_SYS, MAIL_TYPE_USER, MAIL_TYPE_GUILD } = gamedef.MailType;
/** The tab that is no kind of mail. */
const MAIL_TYPE_WRITE = 999_999;

const TABS = [
  { label: words_ch.mailtype_0, value: MAIL_TYPE_SYS, needWarning: true },
  { label: words_ch.mailtype_1, value: MAIL_TYPE_USER, needWarning: true },
  { label: words_ch.mailtype_3, value: MAIL_TYPE_GUILD, needWarning: true },
  { label: words_ch.mailtype_2, value: MAIL_TYPE_WRITE },
];

/** The mailbox, by kinds of mail, and the place where letters to friends are written. */
export class MailWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  /** The list with its counts and buttons, and the selected letter. */
  contentNode!: Node;
  emptyNode!: Node;
  letter!: MailLetterView;
  writeContent!: MailWriteContent;
  unreadCount!: Label;
  mailCount!: Label;
  getAllBtn!: CommonBtn;
  replyBtn!: CommonBtn;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override resPath = 'mail';
  override banner_itemIds = [GameCore.globalData?.SendMailConsumeItem?.Id ?? 0];

  /**
   * Shared by claiming one and claiming all, so that neither is sent while the other still waits.
   */
  private readonly claims = new OneRequest(ProtoBufId.CMSG_CRESPMAILGETATTACHMENT);
  private readonly deletions = new OneRequest(ProtoBufId.CMSG_CRESPMAILDELETE);
  /** The kind of the mails in the list. */
  private kind = MAIL_TYPE_SYS;
  /**
   * By mail id. It can lack mails of the store, as a long list is filled in slices.
   */
  private readonly rows = new Map<number, MailItemComp>();
  /**
   * 0 while none is selected. It may name a mail that has just gone, until `refresh` picks
   * another.
   */
  private selectedId = 0;
  private light!: ClaimLight;
  /** Mails have changed or gone; however many, what follows from it is done once, in the next step. */
  private isDirty = false;
  /** The store has been filled anew. */
  private isOutdated = false;

  protected override init() {
    this.light = new ClaimLight(this.getAllBtn.node);
    GameCore.on(GameCore.NOTIFY_UPDATEMAIL, this.onMailsChanged, this);
    GameCore.on(GameCore.NOTIFY_DELETEMAIL, this.onMailGone, this);
    GameCore.on(GameCore.NOTIFY_NEWMAIL, this.fetchNew, this);
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPMAILGETATTACHMENT, this.onClaimed, this);
    connection.on(ProtoBufId.CMSG_CRESPMAILDELETE, this.onDeleted, this);
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    // On its way down, as tabs let no touch through to what holds them.
    this.tabGroup.node.on('touchEnd', this.leaveReply, this, true);
    // The first list comes through `onTabChanged` as well, so its listener has to be in place by
    // now.
    this.tabGroup.init(TABS, 0, false);
    AudioMgr.inst.playUIEffect('ui_mail');
    // `update` marks the tab only after a change, so the first mark is set here.
    this.markTab();
  }

  override update() {
    if (!this.isDirty) return;
    // Cleared before the work: a change that `refresh` itself sets off is then dealt with in the
    // next step instead of being lost.
    this.isDirty = false;
    this.markTab();
    this.refresh();
  }

  // ---- the list ----

  private onTabChanged(tab: number) {
    // Forgets the mail of the old tab. Otherwise `showMails` would find it in the store and show
    // its letter beside a list of another kind.
    this.select(undefined);
    if (tab === MAIL_TYPE_WRITE) this.write();
    else this.showMails(tab);
  }
  /**
   * With 0 no friend is chosen beforehand; a reply passes the sender's id.
   */
  private write(friendId = 0) {
    this.contentNode.active = false;
    ViewUtil.markEmpty(this.emptyNode, false, words_ch.mail_none);
    this.writeContent.show(friendId);
  }
  /** A reply leaves the tab as it is, so that touching it leads back. */
  private leaveReply() {
    // Writing under a tab that isn't the one for writing can only have come from `reply`.
    const isReply = this.writeContent.isShown && this.tabGroup.selectedValue !== MAIL_TYPE_WRITE;
    if (isReply) this.showMails(this.kind);
  }

  /**
   * Builds the list anew. The kind is set before `mails` is read, and the writing place is hidden
   * before `refresh`, which does nothing while that is shown.
   */
  private showMails(kind: gamedef.MailType) {
    this.kind = kind;
    this.isOutdated = false;
    this.writeContent.hide();
    this.fetchNew();
    this.getAllBtn.node.active = kind === MAIL_TYPE_SYS;
    this.replyBtn.node.active = kind !== MAIL_TYPE_SYS;
    this.rows.clear();
    this.ctrl.removeAllItems();
    // The newest goes on top and so comes first; older ones may follow in later slices. Only the
    // id is passed on, because the mail can be gone by the time its row is due.
    this.ctrl.fillInSlices(this.mails.reverse(), ({ mail_id }) => {
      const row = this.createRow(mail_id);
      if (row) this.ctrl.addItem(row);
    });
    // After a reconnect it is a new record, and maybe still unread.
    this.select(UserDataMgr.mailData.getMail(this.selectedId));
    this.refresh();
  }

  /** Oldest first. */
  private get mails(): gamedef.Mail[] {
    return UserDataMgr.mailData.getMailByType(this.kind);
  }

  private createRow(mailId: number): Node | undefined {
    // While a long list is being filled, mails go.
    if (!UserDataMgr.mailData.getMail(mailId)) return undefined;
    const prefab = this.kind === MAIL_TYPE_SYS ? 'mailItemView' : 'mailPlayerItemView';
    // Both prefabs are found by the base class, since the player's row extends `MailItemComp`.
    const row = ViewUtil.createPrefabNode(`prefabs/win/mail/${prefab}`)?.component(MailItemComp);
    if (!row) return undefined;
    row.mailId = mailId;
    // The mail may have been selected before its slice was due; `select` found no row to mark
    // then.
    row.selected = mailId === this.selectedId;
    row.node.on('touchEnd', () => this.onTouchRow(mailId), this);
    this.rows.set(mailId, row);
    return row.node;
  }

  /** Everything that depends on the mails of the list together. */
  private refresh() {
    // Otherwise a change in the store would bring the list back over a letter that is being
    // written.
    if (this.writeContent.isShown) return;
    const { mails } = this;
    this.contentNode.active = mails.length > 0;
    ViewUtil.markEmpty(this.emptyNode, !mails.length, words_ch.mail_none, UserDataMgr.mailData.request);
    if (!mails.length) return;
    // The last is the newest. If 5 of the mails 1, 4, 5 and 7 goes while it is selected, the
    // letter changes to 7.
    if (!UserDataMgr.mailData.getMail(this.selectedId)) this.select(mails.at(-1));
    const { unUserReadCount, unReadCount } = UserDataMgr.mailData;
    this.unreadCount.text = `${words_ch.mailunReadCount}${this.kind === MAIL_TYPE_USER ? unUserReadCount : unReadCount}`;
    this.mailCount.text = `${words_ch.mailcount}${mails.length}`;
    this.getAllBtn.interactable = UserDataMgr.mailData.hasRewardByType(this.kind);
    this.light.active = this.getAllBtn.interactable;
  }

  private onTouchRow(mailId: number) {
    AudioMgr.inst.playClick();
    // Touching the selected row again does nothing more, so the letter keeps its scroll position.
    if (mailId !== this.selectedId) this.select(UserDataMgr.mailData.getMail(mailId));
  }
  /**
   * Takes the mark from the old row before the id changes, as that id is the only way to find it.
   * Without a mail it only clears the selection; the letter keeps its text until another is shown.
   */
  private select(mail: gamedef.Mail | undefined) {
    const before = this.rows.get(this.selectedId);
    if (before) before.selected = false;
    this.selectedId = mail?.mail_id ?? 0;
    if (!mail) return;
    const row = this.rows.get(mail.mail_id);
    if (row) row.selected = true;
    this.letter.show(mail, true);
    if (!mail.is_read) WebSocketMgr.instance.ReqMailRead(mail.mail_id);
  }

  // ---- buttons ----

  getReward() {
    if (this.selectedId) this.claims.send(() => WebSocketMgr.instance.ReqMailGetReward(this.selectedId));
  }
  getAllReward() {
    this.claims.sendAll(() => UserDataMgr.mailData.getAllRewardByType(this.kind));
  }

  deleteMail() {
    const mail = UserDataMgr.mailData.getMail(this.selectedId);
    if (!mail) return;
    // Bound to this mail, not to the selection, which may move on while the question is open.
    const remove = () => this.delete([mail]);
    // Players' mails go without a question, whatever is attached; others ask while something is
    // unclaimed.
    if (mail.mail_type === MAIL_TYPE_USER || !isUnrewarded(mail)) remove();
    else askFirst(words_ch.mail_delete_confirm, remove);
  }
  deleteAllMail() {
    const { unRewardCount, unReadCount } = UserDataMgr.mailData;
    // What comes while the question stands is not asked about.
    const { mails } = this;
    const remove = () => this.delete(mails);
    // Unclaimed attachments are the graver loss, so they are named even if there are unread mails
    // too.
    const warning = unRewardCount > 0 ? words_ch.mail_unreward : unReadCount > 0 ? words_ch.mail_unread : '';
    if (warning) askFirst(StringUtils.Format(words_ch.mail_deleteall_confirm, warning), remove);
    else remove();
  }
  /**
   * Only asks the server. The rows stay until `onMailGone` is told of each mail, so a refused
   * deletion leaves its row in place.
   */
  private delete(mails: readonly gamedef.Mail[]) {
    this.deletions.sendAll(() => {
      for (const { mail_id } of mails) WebSocketMgr.instance.ReqDeleteMail(mail_id);
    });
  }

  reply() {
    // A mail without a sender gives 0, which is no friend, and so ends in the message below.
    const friendId = UserDataMgr.mailData.getMail(this.selectedId)?.sender?.user_id ?? 0;
    if (SocialDataMgr.instance.isFriend(friendId)) this.write(friendId);
    else GameCore.addActionInfo(words_ch.mailNoRecive);
  }

  // ---- news ----

  private fetchNew() {
    if (UserDataMgr.mailData.hasNewMail) UserDataMgr.mailData.reqMailList();
  }

  /**
   * With an id, that one mail has changed; with 0, the store has received mails, and `added` names
   * them.
   */
  private onMailsChanged(mailId: number, added: readonly number[] = []) {
    this.isDirty = true;
    // While a letter is being written the rebuilding is put off; `isOutdated` stays set until
    // `showMails` runs.
    if (this.isOutdated && !this.writeContent.isShown) return this.showMails(this.kind);
    if (mailId) {
      // There is no row if the mail is of another kind or its slice is still to come.
      this.rows.get(mailId)?.updateView();
      const mail = UserDataMgr.mailData.getMail(mailId);
      // `false` keeps the scroll position: the player may be in the middle of reading.
      if (mail && mailId === this.selectedId) this.letter.show(mail, false);
      return;
    }
    // Passes over mails that have a row already, so that a repeated delivery doubles nothing, and
    // those of other kinds, which their own tab will show.
    const isOfList = (id: number) => !this.rows.has(id) && UserDataMgr.mailData.getMail(id)?.mail_type === this.kind;
    for (const id of added.filter(isOfList)) {
      const row = this.createRow(id);
      // Each goes above the one before, so the last id in `added` ends on top.
      if (row) this.ctrl.addItemToTop(row);
    }
    this.layOut();
  }
  private onMailGone(mailId: number) {
    // The node has to be looked up before the entry is deleted. The selection is left to
    // `refresh`, so many deletions in one step choose a new letter once.
    this.ctrl.removeItem(this.rows.get(mailId)?.node);
    this.rows.delete(mailId);
    this.isDirty = true;
  }
  private layOut() {
    this.ctrl.relayoutItems();
    this.ctrl.resizeContent();
  }
  private onDataRestored() {
    // Only a note: the rows still hold the old records until `showMails` replaces them.
    this.isOutdated = true;
  }

  private onSecond() {
    for (const row of this.rows.values()) row.updateRemainTime();
    this.letter.updateRemainTime();
  }

  private onClaimed({ error_code }: cmsg.CRespMailGetAttachment) {
    // Success needs nothing here, as the claimed mail is redrawn through `onMailsChanged`.
    if (error_code) GameCore.addActionInfo(words_ch.MailWin + error_code);
  }
  private onDeleted({ error_code }: cmsg.CRespMailDelete) {
    if (error_code) GameCore.addActionInfo(words_ch.MailWin1 + error_code);
  }

  private markTab() {
    const { unRewardCount, unReadCount } = UserDataMgr.mailData;
    this.tabGroup.setWarningActive(MAIL_TYPE_SYS, ViewUtil.getWarningType(unRewardCount > 0, unReadCount > 0));
  }
}
