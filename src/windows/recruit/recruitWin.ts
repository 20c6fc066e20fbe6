/*
 * Lets the player draw one or ten of the chosen category and keeps the window in step with the
 * draw. The offer holds the tabs and prices, and the category is read from its selected tab; a
 * change of tab repaints background, title, currency and gate. A draw goes through a single
 * request, and once it is paid the controls give way to their replacement. They come back when the
 * server refuses, when data is restored after a lost line, or when the result window is left
 * without another draw.
 */
import type { Label, Node } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId as Step, UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GATES } from './drawKinds.ts';
import type { DrawOffer } from './drawOffer.ts';
import { requestDraw } from './requestDraw.ts';
import { ticketsFor } from './tickets.ts';

const { RCTHero, RCTBuildCard } = gameconf.RecruitCategoryType;
const { RTFree, RTOne, RTTen } = gameconf.RecruitType;

/** Draws heroes and build cards: one or ten, for tickets or for nothing. */
export class RecruitWin extends BaseWindow {
  bg!: RuntimeImg;
  titleImg!: RuntimeImg;
  title!: Label;
  effNode!: RuntimeSpine;
  offer!: DrawOffer;
  singleBtnNode!: CommonBtn;
  multiBtnNode!: CommonBtn;
  backNode!: CommonBtn;
  /** The controls, and what takes their place while a draw is under way. */
  content!: Node;
  disable!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * Shared by both buttons, so a draw of one and a draw of ten can't be under way together.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPRECRUIT);

  override show(category: gameconf.RecruitCategoryType = RCTHero) {
    AudioMgr.inst.playUIOpen();
    this.isDrawing = false;
    GameCore.onWarning(UserDataWarningType.recruit, this.offer.updateRecruitView, this.offer);
    GameCore.on(GameCore.SECOND_TICK, this.offer.onTick, this.offer);
    GameCore.on(GameCore.DRAW_AGAINST, this.onDrawAgainst, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPRECRUIT, this.onRecruit, this);
    this.offer.node.on('onDrawChanged', this.updateView, this);

    const { guideData } = UserDataMgr.instance;
    guideData.checkAndAddGuide(this.multiBtnNode.node, Step.recruitcard2);
    guideData.checkAndAddGuide(this.singleBtnNode.node, Step.recruithero2);
    // Two steps of the tutorial point at the same button, one for each kind of draw.
    for (const step of [Step.recruitcard5, Step.recruithero5]) guideData.checkAndAddGuide(this.backNode.node, step);

    this.offer.init(RecruitDataMgr.recruitDatas, category);
    // Needed here because the offer emits its change only when a tab is touched, not when it is
    // given its first category.
    this.updateView();
  }
  override start() {
    this.effNode.playAnimtion(true, 'loop');
  }

  singleRecruit() {
    const { currentIsRecruitHero } = UserDataMgr.instance.guideData;
    // Whether the draw is free is asked at the moment of the tap, so a draw that has just used up
    // the free one costs a ticket. Outside the tutorial the step sent is 0.
    this.draw(this.offer.isFree ? RTFree : RTOne, currentIsRecruitHero ? GuideConf.GID_RECRUIT_HERO : 0);
  }
  multiRecruit() {
    // Ten heroes can be drawn with the same button, so the step counts only for build cards.
    const isGuided = this.category === RCTBuildCard && UserDataMgr.instance.guideData.currentIsRecruitCard;
    this.draw(RTTen, isGuided ? GuideConf.GID_RECRUIT_CARD : 0);
  }
  /** In the tutorial the player waits for what he has drawn, as its next steps are about that. */
  override onClose(withSound?: unknown) {
    // Once the tutorial is finished the window can be closed at any time, even with a request
    // open.
    if (UserDataMgr.instance.guideData.isFinishAll || !this.request.isUnderWay) super.onClose(withSound);
  }
  showRecruitDetail() {
    WinMgr.showWin(WinMgr.DRAWCARDPREVIEW, WinMgr.None, this.category);
  }

  private get category(): gameconf.RecruitCategoryType {
    // Gives 0 while no tab is selected, for instance when none matches the category asked for.
    return this.offer.selected?.Category ?? 0;
  }
  /**
   * Exactly one of the two nodes is active after this.
   */
  private set isDrawing(isDrawing: boolean) {
    this.content.active = !isDrawing;
    this.disable.active = isDrawing;
  }

  private draw(type: gameconf.RecruitType, guideStep: number) {
    // Drops a second tap while the first is unanswered; otherwise a double tap could pay twice.
    if (this.request.isUnderWay) return;
    this.isDrawing = false;
    // The controls go only when the draw is paid. With too few tickets the callback leaves them in
    // place, so the player can go on after the offer to buy more.
    requestDraw(this.request, { row: this.offer.selected, type, guideStep }, (isPaid) => {
      this.isDrawing = isPaid;
    });
  }

  private updateView() {
    const { category } = this;
    this.bg.load(`popup/bg_recruit_${category}`, true);
    this.titleImg.load(`popup/recruit/title_${category}`, true);
    this.title.text = this.offer.selected?.Title;
    const ticket = ticketsFor(category, RTOne);
    // Undefined for a category without a ticket.
    this.banner_itemIds = ticket && [ticket.Id];
    if (WinMgr.isPopWin(WinMgr.RECRUIT)) this.updateBannerVisible();
    const gate = GATES[category];
    // Without a gate for the category the animation that is already playing goes on.
    if (gate) playLoop(this.effNode, gate, 'daiji');
  }

  /** The result window is left: the player wants the same again, or not. */
  private onDrawAgainst(isAgain: boolean, isOneDraw?: boolean) {
    // Drawing again goes the same way as the buttons, so price and free state are worked out anew:
    // after a free draw, one more is sent as a paid one.
    if (!isAgain) this.isDrawing = false;
    else if (isOneDraw) this.singleRecruit();
    else this.multiRecruit();
  }
  private onRecruit({ error_code }: cmsg.CRespRecruit) {
    // A success changes nothing here, as the controls stay hidden until the result window is left.
    if (error_code) this.isDrawing = false;
  }
  /** The answer to a draw may have been lost with the line. */
  private onDataRestored() {
    // With no answer to come, nothing else would bring the controls back.
    this.isDrawing = false;
    this.offer.updateRecruitView();
  }
}
