/*
 * Lets the player summon spirits and sends the requests, while the `offer` component holds which
 * draw is selected and whether it is free. Both buttons, and the wish to draw again that comes
 * back from the result window as an event, end in `draw`, which hands the selected row to
 * `requestDraw`. A change of the selection comes back through 'onDrawChanged' and refreshes the
 * background and the ticket banner.
 */
import { gameconf, ProtoBufId } from '#proto';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { DrawOffer } from '../drawOffer.ts';
import { requestDraw } from '../requestDraw.ts';
import { ticketsFor } from '../tickets.ts';

const { RCTHeroSpirit } = gameconf.RecruitCategoryType;
const { RTFree, RTOne, RTTen } = gameconf.RecruitType;

const PRESS_PAUSE = 0.2;

/** Summons hero spirits: one or ten, for tickets or for nothing. */
export class HeroSpiritRecuitWin extends BaseWindow {
  bg!: RuntimeImg;
  /** Shines behind the title. */
  titleSpine!: RuntimeSpine;
  /** The circle out of which spirits come. */
  effNode!: RuntimeSpine;
  offer!: DrawOffer;
  singleBtnNode!: CommonBtn;
  multiBtnNode!: CommonBtn;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  /**
   * Shared by all draws of this window: while one is under way, `requestDraw` turns down the next,
   * be it for one or ten.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPRECRUIT);

  override show(category: gameconf.RecruitCategoryType = RCTHeroSpirit) {
    AudioMgr.inst.playUIOpen();
    GameCore.onWarning(UserDataWarningType.heroSpiritRecruit, this.offer.updateRecruitView, this.offer);
    GameCore.on(GameCore.SECOND_TICK, this.offer.onTick, this.offer);
    GameCore.on(GameCore.DRAW_AGAINST, this.onDrawAgainst, this);
    // Listening starts before `init`, so a change announced during it is heard as well; the call
    // of `updateView` below fills the window in either case.
    this.offer.node.on('onDrawChanged', this.updateView, this);
    this.offer.init(RecruitDataMgr.recruitSpiritData, category);
    this.updateView();
  }

  singleRecruit() {
    this.rest(this.singleBtnNode);
    this.drawOne();
  }
  multiRecruit() {
    this.rest(this.multiBtnNode);
    this.draw(RTTen);
  }
  showRecruitDetail() {
    WinMgr.showWin(WinMgr.DRAWCARDPREVIEW, WinMgr.None, this.category);
  }

  override onClose(withSound?: unknown) {
    GameCore.emit(GameCore.NOTIFY_SPIRITDATA);
    super.onClose(withSound);
  }

  /**
   * Is 0 as long as nothing is selected.
   */
  private get category(): gameconf.RecruitCategoryType {
    return this.offer.selected?.Category ?? 0;
  }

  private updateView() {
    this.bg.load(`popup/bg_recruit_${this.category}`, true);
    const ticket = ticketsFor(this.category, RTOne);
    this.banner_itemIds = ticket && [ticket.Id];
    // While another window is in front, the ids are only stored and the banner is left as it is.
    if (WinMgr.isPopWin(WinMgr.HeroSpiritRECRUIT)) this.updateBannerVisible();
  }

  /**
   * Whether it is free is asked anew for each draw, so that drawing again after the free one takes
   * a ticket.
   */
  private drawOne() {
    this.draw(this.offer.isFree ? RTFree : RTOne);
  }
  private draw(type: gameconf.RecruitType) {
    requestDraw(this.request, { row: this.offer.selected, type });
  }
  /** The result window is left: the player wants the same again, or not. */
  private onDrawAgainst(isAgain: boolean, isOneDraw?: boolean) {
    // A single draw goes through `drawOne`, which may find it free again; a refusal does nothing.
    if (isAgain && isOneDraw) this.drawOne();
    else if (isAgain) this.draw(RTTen);
  }
  /**
   * Keeps a quick second press from counting. It ends after the pause whether or not a request was
   * sent; a longer wait for the answer is up to `request`.
   */
  private rest(button: CommonBtn) {
    button.enabled = false;
    button.scheduleOnce(() => Object.assign(button, { enabled: true }), PRESS_PAUSE);
  }
}
