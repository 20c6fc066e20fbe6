/*
 * Lists the published designs as cards and filters them by hero. `show` fills the filter and
 * either asks for the list or uses the one at hand; answer and filter both lead to `initList`.
 * That builds the cards anew or, if those of the present filter stand, just updates them.
 * `listInited` decides between the two, and `lacksList` makes the next choice of a hero repeat a
 * refused request.
 */
import type { Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroDesignItem } from './heroDesignItem.ts';

const ALL = 0;

/** The published designs, the best first. */
export class HeroVoteWin extends BaseWindow {
  ctrl!: ListViewCtrl;
  heroBox!: ComboBox;
  nothingNode!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemTypes = [BannerItemType.workshopScoreDesign, BannerItemType.workshopScoreVip];

  /** Whether the cards of the present filter stand, in the order of the list that they were made from. */
  private listInited = false;
  /** It was refused, and no older one is at hand. */
  private lacksList = false;

  override show() {
    // Hidden until a list is known, so the notice doesn't show while the answer is awaited.
    this.nothingNode.active = false;
    const heroes = WorkShopDataMgr.instance.activityHeroIds.flatMap((id) => HeroDataMgr.getHeroCard(id) ?? []);
    const entries = heroes.map(({ Name, Id }) => ({ label: Name ?? '', value: Id }));
    this.heroBox.init('', [{ label: words_ch.all, value: ALL }, ...entries], ALL);
    // After the filling, which announces its first choice.
    this.heroBox.node.on('selectedChanged', this.onHeroChanged, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPWORKSHOPHEROLIST, this.onHeroList, this);
    if (WorkShopDataMgr.instance.voteListIsDirty) this.askForList();
    else this.initList();
  }
  private askForList() {
    GameCore.showLoading();
    WebSocketMgr.instance.ReqWorkShopHeroList();
  }

  private onHeroList({ error_code }: cmsg.CRespWorkshopHeroList) {
    // Comes before the error is looked at, so a refusal ends the loading too.
    GameCore.hideLoading();
    // After an error an older list still serves; just with none at all is it marked as lacking.
    this.lacksList = !!error_code && !WorkShopDataMgr.instance.heroVoteList.length;
    if (!this.lacksList) this.initList();
  }
  private onHeroChanged() {
    this.listInited = false;
    if (this.lacksList) this.askForList();
    else this.initList();
  }

  private initList() {
    const { heroVoteList } = WorkShopDataMgr.instance;
    // An update leaves the cards where they are, even if the votes have changed the order. Designs
    // new to the list appear when the filter changes or the window is opened again.
    if (this.listInited) return this.refreshCards();
    this.ctrl.removeAllItems();
    // Judged by the whole list and not by the filtered one: a hero without designs gives an empty
    // view without the notice.
    this.listInited = heroVoteList.length > 0;
    this.nothingNode.active = !this.listInited;
    const heroId = this.heroBox.selectedValue;
    const listed = heroVoteList.filter(({ hero_base_data }) => heroId === ALL || hero_base_data?.hero_id === heroId);
    // The cards are added bit by bit, so ids are passed on instead of designs, and `addCard` looks
    // each one up when its turn comes.
    this.ctrl.fillInSlices(
      listed.map(({ design_id }) => design_id),
      (id, n) => this.addCard(id, n),
    );
  }
  private refreshCards() {
    for (const node of this.ctrl.items) {
      const card = node.component(HeroDesignItem);
      const design = card && WorkShopDataMgr.instance.getWorkshopHeroInfo(card.designId);
      // A design that is no longer found leaves its card with the numbers it had.
      if (design) card.heroData = design;
    }
  }
  private addCard(designId: number, n: number) {
    // The list may have been replaced since the first card was added.
    const design = WorkShopDataMgr.instance.getWorkshopHeroInfo(designId);
    const node = design && ViewUtil.createPrefabNode('workshop/prefabs/heroDesignItem');
    const card = node?.component(HeroDesignItem);
    if (!design || !card) return;
    // The hero must come before the design, because setting `heroId` clears the card's design and
    // hides its votes.
    card.heroId = design.hero_base_data?.hero_id ?? 0;
    card.heroData = design;
    card.node.on('touchEnd', () => this.onTouchHero(card), this);
    this.ctrl.addItem(card.node, HeroDesignItem);
    // A card that isn't active once it has been added to the list gets no entrance.
    if (card.node.active) dealIn(card.node, n);
  }
  private onTouchHero({ heroId, designId }: HeroDesignItem) {
    // A design without base data has hero 0, and touching its card does nothing.
    if (heroId) WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, heroId, designId);
  }
}
