/*
 * Shows one published design on the full screen and offers two ways on: giving it score, or trying
 * it in a battle. show() keeps both ids, subscribes to the answers and hands the ids to the
 * attribute panel, which is told to refresh whenever a list comes without an error. A successful
 * vote asks for that list again, so the new figures reach the panel by the same way as those of a
 * late first list.
 */
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { heroAttributeComp } from '#src/ui/heroes/heroAttributeComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { showTrial } from '../trial/trial.ts';

/** In seconds. */
const ENTRANCE = { numbers: 0.1, fade: 0.15 };

/** All about one published design, which can be voted for and tried here. */
export class HeroVotingInfoWin extends BaseWindow {
  heroImg!: RuntimeImg;
  tabGroup!: TabGroup;
  attriComp!: heroAttributeComp;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override updateCurrency = false;

  private heroId = 0;
  private designId = 0;

  override show(heroId: number, designId: number) {
    this.heroId = heroId;
    this.designId = designId;
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPWORKSHOPHEROVOTE, this.onVoteResp, this);
    connection.on(ProtoBufId.CMSG_CRESPWORKSHOPHEROLIST, this.onHeroList, this);
    // One tab, and nothing here listens for a change of it.
    this.tabGroup.init([{ label: words_ch.derodetail_tab_0, value: 0 }]);
    this.heroImg.loadFullSkinById(UserDataMgr.heroData.getHeroSkinId(heroId, true));
    // Painted in one frame with the hero, it would make the opening stall.
    ViewUtil.fadeIn(this.attriComp.node, ENTRANCE.numbers, ENTRANCE.fade);
    this.attriComp.designId = designId;
    this.attriComp.heroId = heroId;
  }

  clickVote() {
    // Without base info the score counts as 0. The player then gets the prompt instead of a dialog
    // whose maximum would lie below its minimum of 1.
    const score = WorkShopDataMgr.instance.baseInfo?.score ?? 0;
    if (score > 0) WinMgr.showWin(WinMgr.VoteScore, WinMgr.None, this.heroId, score, this.designId);
    else GameCore.addActionInfo(words_ch.no_score_prompt);
  }
  clickPlay() {
    showTrial(this.designId, this.heroId);
  }

  private onVoteResp({ error_code }: cmsg.CRespWorkshopHeroVote) {
    if (error_code) return;
    GameCore.addActionInfo(words_ch.vote_success);
    WebSocketMgr.instance.ReqWorkShopHeroList();
  }
  /** After a trial the window is there before the list. */
  private onHeroList({ error_code }: cmsg.CRespWorkshopHeroList) {
    // After a refusal the panel keeps what it shows.
    if (!error_code) this.attriComp.refresh();
  }
}
