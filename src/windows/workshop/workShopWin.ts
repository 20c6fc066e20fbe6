/*
 * Draws the main window of the workshop: the heroes of the activity, the player's designs, his
 * votes and his permission, each on a tab. A tab change clears the row and either fills it at once
 * from WorkShopDataMgr or asks for the hero list, whose answer fills it through onHeroList(). The
 * three hero tabs share one row, one prompt and two arrows, so clearHeroes() has to run before a
 * filling, and showMore() after it, to set the arrow or the prompt.
 */
import { type Label, type Node, type Tween, tween } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroDesignItem } from './hall/heroDesignItem.ts';

const TURN_SECONDS = 0.15;
/**
 * Seconds after the opening, and steps. Painted for the first time with their ground, they would make it stall; a frame
 * after a long one takes up to five steps at once.
 */
const ENTRANCE = { arcade: 0.1, fade: 0.15, firstHero: 12 };

/** The workshop itself: who can be designed, what the player has designed and voted for, and his permission. */
export class WorkShopWin extends BaseWindow {
  tabGroup!: TabGroup;
  /** As wide as what is seen of the row of heroes. */
  heroNode!: Node;
  heroContent!: Node;
  tabImg!: RuntimeImg;
  btnPrev!: Node;
  btnNext!: Node;
  btnVote!: Node;
  noflagNode!: Node;
  promptLabel!: Label;
  applyNode!: Node;
  applyLabel!: Label;
  applyPromptNode!: Node;
  applyBtn!: Node;
  /** Of the heroes in the row. */
  heroScale = 1;
  /** From one to the next. */
  _distancex = 0;

  readonly TAB_1 = 1;
  readonly TAB_2 = 2;
  readonly TAB_3 = 3;
  readonly TAB_4 = 4;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemTypes = [BannerItemType.workshopScoreDesign, BannerItemType.workshopScoreVip];

  /** Heroes that are seen at once. */
  private readonly pageCount = 4;
  private _tween: Tween<Node> | undefined;
  /** Where the row comes to rest. */
  private rowX = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPWORKSHOPHEROLIST);

  override show() {
    GameCore.onBannerItem(BannerItemType.workshopScoreDesign, this.onBaseInfo, this);
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPWORKSHOPHEROLIST, this.onHeroList, this);
    connection.on(ProtoBufId.CMSG_CNOTIFYWORKSHOPUPDATEHERODESIGNSTATUS, this.onDesignStatus, this);
    // Hooked up before init() below, so that the selection of the first tab isn't missed.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.tabGroup.node.on('onTabRepeated', this.askIfMissing, this);
    const { workshop_tab_1, workshop_tab_2, workshop_tab_3, workshop_tab_4 } = words_ch;
    const labels = [workshop_tab_1, workshop_tab_2, workshop_tab_3, workshop_tab_4];
    // Has to come before init() fills the row: addHero() reads the opacity of heroNode to see
    // whether the entrance is still ahead.
    ViewUtil.fadeIn(this.heroNode, ENTRANCE.arcade, ENTRANCE.fade);
    this.tabGroup.init(labels.map((label, i) => ({ label, value: i + 1 })));
  }

  // ---- buttons ----

  clickShowVote() {
    WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
  }
  clickHelp() {
    WinMgr.showWin(WinMgr.workhelpWin, WinMgr.Hide);
  }
  clickPrev() {
    this.btnNext.active = true;
    this.turnTo(this.rowX + this._distancex);
    // rowX is 0 at the first hero and negative beyond it. From -500 with a step of 250 the row
    // goes to -250 and the arrow stays; the next turn reaches 0 and hides it.
    this.btnPrev.active = this.rowX < 0;
  }
  /**
   * The row can go on while its right end, its width plus the negative rowX, lies beyond the
   * visible part. Say six heroes make 1500 and 1000 are seen: after one turn 1250 is still more
   * than 1000, after two it is just 1000 and the arrow goes.
   */
  clickNext() {
    this.btnPrev.active = true;
    this.turnTo(this.rowX - this._distancex);
    // Scaled heroes add up to a width that is a little off.
    this.btnNext.active = Math.round(this.heroContent.width) + this.rowX > this.heroNode.width;
  }
  /**
   * rowX takes the target at once, while the node is still on its way. Taps that come faster than
   * TURN_SECONDS reckon from it, so they add up to whole steps.
   */
  private turnTo(x: number) {
    this.rowX = x;
    this._tween?.stop();
    this._tween = tween(this.heroContent).to(TURN_SECONDS, { x }).start();
  }

  /** The only way out of the scene. */
  override onClose(withSound?: unknown) {
    super.onClose(withSound);
    GameCore.gotoLobby();
  }

  // ---- tabs ----

  private onTabChanged(tab: number) {
    const isPermission = tab === this.TAB_4;
    // The prompt of the tab before is taken down first; a branch below that needs one puts it up
    // again.
    this.noflagNode.active = false;
    this.applyNode.active = isPermission;
    this.heroNode.active = !isPermission;
    this.btnVote.active = tab !== this.TAB_2;
    // The row is only hidden here. Its heroes stay until a hero tab is chosen and clears them.
    if (isPermission) return this.showPermission();
    this.tabImg.load(`workshop/workshop_tab_${tab}`, true);
    this.clearHeroes();
    const store = WorkShopDataMgr.instance;
    // The order counts. Without an activity nothing further is tried, and the first tab needs no
    // list. The votes tab may ask for anyone, the designs tab only for a designer; others go on to
    // showOwnHeroes(), which puts up the prompt without a request. A request under way counts like
    // an outdated list: the row stays empty until the answer.
    if (!store.baseInfo?.activity_id) this.showPrompt(words_ch.workshop_noActivity);
    else if (tab === this.TAB_1) this.showActivityHeroes();
    else if ((tab === this.TAB_3 || store.isDesigner) && (this.request.isUnderWay || store.voteListIsDirty))
      this.request.send(() => WebSocketMgr.instance.ReqWorkShopHeroList());
    else this.showOwnHeroes();
  }
  /** What was refused never comes. */
  private askIfMissing(tab: number) {
    // Blank means neither heroes nor a prompt, as after a refusal with no older list. A prompt is
    // an answer too, so a tab that says there is nothing doesn't ask again.
    const isBlank = !this.heroContent.children.length && !this.noflagNode.active;
    if (isBlank && !this.request.isUnderWay) this.onTabChanged(tab);
  }

  /** Also hears the lists that the vote hall asks for. After a refusal an older list is better than none. */
  private onHeroList({ error_code }: cmsg.CRespWorkshopHeroList) {
    if (!error_code || WorkShopDataMgr.instance.heroVoteList.length) this.showOwnHeroes();
  }
  /** What has passed its audit is in the next list. */
  private onDesignStatus() {
    // The answer redraws the tab through onHeroList().
    if (this.tabGroup.selectedValue === this.TAB_2) WebSocketMgr.instance.ReqWorkShopHeroList();
  }
  private showOwnHeroes() {
    const tab = this.tabGroup.selectedValue;
    // An answer can come when the player has moved on to another tab. Without this check it would
    // wipe out the heroes of the activity.
    if (tab !== this.TAB_2 && tab !== this.TAB_3) return;
    this.noflagNode.active = false;
    // The row may still hold the heroes of an earlier list, which would then stand there twice.
    this.clearHeroes();
    if (tab === this.TAB_2) this.showMyDesigns();
    else this.showMyVotes();
  }

  private showActivityHeroes() {
    for (const heroId of WorkShopDataMgr.instance.activityHeroIds) {
      const item = this.addHero(() => WinMgr.showWin(WinMgr.HeroDesignInfo, WinMgr.None, heroId));
      if (!item) return;
      item.heroId = heroId;
      item.hideAttri();
    }
    this.showMore();
  }
  private showMyDesigns() {
    const { isDesigner, mydesignHeroes } = WorkShopDataMgr.instance;
    if (!isDesigner) return this.showPrompt(words_ch.myDesign_noAuthprompt);
    for (const design of mydesignHeroes) this.addDesign(design, { isMyDesign: true });
    // Designs in review follow the published ones. They get heroIdInReview instead of heroId and
    // heroData, and a touch opens the design info, not the voting detail.
    for (const { hero_base_data } of WorkShopDataMgr.instance.getDesignHeroesSubmit()) {
      const heroId = hero_base_data?.hero_id ?? 0;
      const item = this.addHero(() => WinMgr.showWin(WinMgr.HeroDesignInfo, WinMgr.None, heroId));
      if (item) item.heroIdInReview = heroId;
    }
    this.showMore(words_ch.myDesign_noneprompt);
  }
  private showMyVotes() {
    for (const design of WorkShopDataMgr.instance.myVoteHeroes) this.addDesign(design, { isMyVote: true });
    this.showMore(words_ch.myDesign_noVoteprompt);
  }

  private addDesign(design: gamedef.WorkshopHeroInfo, flags: { isMyDesign?: boolean; isMyVote?: boolean }) {
    const heroId = design.hero_base_data?.hero_id ?? 0;
    const item = this.addHero(() => WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, heroId, design.design_id));
    // Object.assign() sets these in order: the flags, then heroId, then heroData. Whatever the
    // item does on getting its data finds the rest in place.
    if (item) Object.assign(item, flags, { heroId, heroData: design });
  }
  private addHero(onTouch: () => void): HeroDesignItem | undefined {
    const item = ViewUtil.addView(this.heroContent, 'workshop/prefabs/heroDesignItem', HeroDesignItem);
    if (!item) return undefined;
    item.node.setScale(this.heroScale, this.heroScale);
    item.node.on('touchEnd', onTouch, this);
    // The item is already among the children when they are counted, so the first gets step 1 and
    // the second step 2. While heroNode is still transparent at the opening, 12 is added, which
    // makes 13 and 14 and holds the heroes back until their ground has come.
    dealIn(item.node, (this.heroNode.opacity ? 0 : ENTRANCE.firstHero) + this.heroContent.children.length);
    return item;
  }

  private clearHeroes() {
    // A turn still running would pull the new row away from 0.
    this._tween?.stop();
    this.rowX = this.heroContent.x = 0;
    this.heroContent.destroyChildren();
    this.btnPrev.active = this.btnNext.active = false;
  }
  private showMore(emptyPrompt = '') {
    const count = this.heroContent.children.length;
    // Four heroes fit and show no arrow; a fifth brings it. The row starts at 0, so btnPrev stays
    // hidden as clearHeroes() left it.
    this.btnNext.active = count > this.pageCount;
    if (!count && emptyPrompt) this.showPrompt(emptyPrompt);
  }
  private showPrompt(text: string) {
    this.noflagNode.active = true;
    this.promptLabel.text = text;
  }

  // ---- permission ----

  private onBaseInfo() {
    // On the other tabs a change of the base info redraws nothing; showPermission() reads the
    // status afresh when its tab is chosen.
    if (this.tabGroup.selectedValue === this.TAB_4) this.showPermission();
  }
  private showPermission() {
    const status = WorkShopDataMgr.instance.applyStatu;
    this.applyBtn.active = false;
    this.applyPromptNode.active = true;
    // With a status of 0 the label is hidden, whatever text findWord() gives for it.
    this.applyLabel.node.active = status > 0;
    this.applyLabel.text = findWord(`herodesign_permission_statu${status}`);
  }
}
