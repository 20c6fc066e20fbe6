/*
 * Lists every configured title, shows the selected one in detail and lets the player put on one of
 * his own. Setting `detailData` subscribes to the news, makes the items, marks what is owned and
 * selects the first. `useClick` merely sends the request; the list changes when news of the
 * player's data reaches `onTitlesChanged`, which reads the titles again and redraws both items and
 * details.
 */
import type { Label, Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { gainedOn } from '../gainedOn.ts';
import { type PlayerDetail, ProfilePage } from '../profileTab.ts';
import { TitleItemComp } from './titleItemComp.ts';

/** All titles that there are. The player can put on one of his own. */
export class UserTitleView extends ProfilePage {
  ctrl!: ListViewCtrl;
  titleImg!: RuntimeImg;
  nameLabel!: Label;
  descLabel!: Label;
  getwayLabel!: Label;
  getTimeLabel!: Label;
  countdownNode!: Node;
  countdownLabel!: Label;
  btnUse!: CommonBtn;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSETTITLE);
  private readonly items: TitleItemComp[] = [];
  private readonly choice = new Choice<TitleItemComp>();
  private _userDetailData: PlayerDetail | undefined;

  private get isOwn(): boolean {
    return this._userDetailData?.info?.user_id === GameCore.myUserData?.userId;
  }

  override set detailData(detail: PlayerDetail) {
    this._userDetailData = detail;
    // Needed for other players' pages too, as their titles also run out; the subscriptions below
    // serve the player's own page.
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    if (this.isOwn) {
      GameCore.on(GameCore.NOTIFY_UPDATETITLE, this.onTitlesChanged, this);
      GameCore.listenUserInfo(0, this.onTitlesChanged, this);
      GameCore.onDataRestored(this.onTitlesChanged, this);
      WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSETTITLE, this.onSetTitle, this);
    }
    // The spacing is set before the first item is added.
    this.spreadColumns();
    for (const { Id } of UserConfMgr.titles) this.addItem(Id);
    // Must come before `select`, because `showDetails` reads `titleData` and `isUsing` from the
    // item.
    this.showOwned(detail);
    this.ctrl.resizeContent();
    if (this.items[0]) this.select(this.items[0]);
  }

  useClick() {
    const id = this.choice.view?.titleId;
    // Nothing is sent without a selected title.
    if (id) this.request.send(() => WebSocketMgr.instance.ReqSetTitle(id));
  }

  // ---- the list ----

  /** Shares out what the columns leave free, so that no strip at the edge stays empty. */
  private spreadColumns() {
    const { ctrl } = this;
    ctrl.initViewRect();
    const free = ctrl.scrollView.node.width - ctrl.column * ctrl.itemWidth;
    // There is one gap more than there are columns, as both edges get one. With a width of 1000
    // and three columns of 300, the free 100 makes four gaps of 25. Rounding down keeps the sum
    // within the width.
    ctrl.initListCtrl(-1, -1, Math.floor(free / (ctrl.column + 1)));
  }
  private addItem(id: number) {
    const item = ViewUtil.createPrefabNode('prefabs/win/user/titleItemView')?.component(TitleItemComp);
    if (!item) return;
    item.node.name = `title_${id}`;
    item.titleId = id;
    item.node.on('touchEnd', () => this.onItemClick(item), this);
    this.ctrl.addItem(item.node);
    this.items.push(item);
  }
  private showOwned({ titles, info }: PlayerDetail) {
    for (const item of this.items) {
      // A title that is no longer among the owned ones gets undefined here, so the item turns grey
      // again.
      item.titleData = titles.find((title) => title.id === item.titleId);
      item.isUsing = item.titleId === info?.title_id;
      item.updateView();
    }
  }
  private onItemClick(item: TitleItemComp) {
    AudioMgr.inst.playClick();
    this.select(item);
  }
  private select(item: TitleItemComp) {
    // The details are drawn only if `switchTo` reports a change. When the data of the same title
    // changes, `showDetails` has to be called directly, as `onTitlesChanged` does.
    if (this.choice.switchTo(item)) this.showDetails(item);
  }

  // ---- the selected title ----

  private showDetails({ titleId, titleData, isUsing }: TitleItemComp) {
    const row = UserConfMgr.getTitleById(titleId);
    this.titleImg.load(ViewUtil.getTitleIconPath(titleId));
    this.nameLabel.text = row?.Name;
    this.descLabel.text = row?.Desc;
    this.getwayLabel.text = row?.SourceDesc;
    this.getTimeLabel.node.active = !!titleData;
    this.getTimeLabel.text = titleData && gainedOn(titleData.create_time);
    // The button needs three things: the title is owned, the page is the player's own, and the
    // title isn't already in use.
    this.btnUse.node.active = !!titleData && this.isOwn && !isUsing;
    this.showCountdown();
  }
  private showCountdown() {
    // A title that isn't owned or doesn't expire counts as 0, which gives a negative rest and
    // hides the countdown. One that runs out while it is shown disappears the same way at the next
    // tick.
    const left = (this.choice.view?.titleData?.expire_time ?? 0) - GameCore.serverTimeStamp;
    this.countdownNode.active = left > 0;
    if (left > 0)
      this.countdownLabel.text = StringUtils.Format(words_ch.book_expireTime, DateUtils.timeRemainDesc(left));
  }

  // ---- news ----

  private onTick() {
    this.showCountdown();
    for (const item of this.items) item.onTick();
  }
  private onTitlesChanged() {
    const detail = this._userDetailData;
    if (!detail) return;
    // Writes into the very object that was handed to `detailData`, so whoever else holds it sees
    // the new titles as well.
    detail.titles = UserDataMgr.titleData.titles;
    detail.info = GameCore.myUserData?.baseInfo ?? detail.info;
    this.showOwned(detail);
    if (this.choice.view) this.showDetails(this.choice.view);
  }
  private onSetTitle({ error_code, title_id }: cmsg.CRespSetTitle) {
    // This answer yields just a message, and none on an error or for a title missing from the
    // configuration.
    const title = UserConfMgr.getTitleById(title_id);
    if (!error_code && title) GameCore.addActionInfo(StringUtils.Format(words_ch.UserTitleView, title.Name));
  }
}
