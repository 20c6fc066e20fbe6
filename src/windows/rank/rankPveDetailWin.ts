/*
 * Asks for a player's best finish of one map and shows the spirit, the map with its time, and a
 * row for each hero. show keeps both ids, registers updateView for the answer and then calls ask;
 * the request is repeated when GameCore reports its data restored. updateView takes only an answer
 * that bears both ids, and passes its parts to showSpirit, showMap and addHero. Since a repeated
 * request can bring a second answer, the list is emptied before it is filled.
 */
import { assets, Change, type Label, type Node, type Sprite } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { RankPveDetailItem } from './rankPveDetailItem.ts';

/** The width for which the heroes' rows are made. */
const USUAL_WIDTH = 1600;
const [UNDER_WAY, DONE] = ['base/rank/status_1', 'base/rank/status_2'];

/** With whom a player has finished a map of the adventure at his best. */
export class RankPveDetailWin extends BaseWindow {
  bgImg!: RuntimeImg;
  level!: Label;
  heroSpiritName!: Label;
  head!: RuntimeImg;
  headBorder!: Sprite;
  heroRate!: Sprite;
  pveInfo!: Label;
  titleRuntimeImg!: Sprite;
  /** The screen beside a notch. */
  panel!: Node;
  /** The heroes under their captions. */
  table!: Node;
  listCtrl!: ListViewCtrl;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override hideBanner = true;

  private user_id = 0;
  private map_id = 0;

  override show(userId: number, mapId: number) {
    AudioMgr.inst.playUIOpen();
    // Both ids must be set before ask: it sends them, and updateView compares each answer with
    // them.
    this.user_id = userId;
    this.map_id = mapId;
    this.bgImg.load('popup/gameresult_bg');
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPUSEROGEXPELMAPBESTFINISHINFO, this.updateView, this);
    // The answer may have been lost with the line.
    GameCore.onDataRestored(this.ask, this);
    this.ask();
  }

  /** Their cards are small: on a wide phone they take the room at its sides. */
  override start() {
    // A panel 2000 wide scales the table by 2000 / 1600 = 1.25, and one of 1600 leaves it at its
    // own size.
    const fit = () => this.table.setScale(this.panel.width / USUAL_WIDTH);
    fit();
    // The width can still change after start, so the scale is worked out anew with each change of
    // size.
    this.panel.watch(Change.size, fit);
  }

  private ask() {
    WebSocketMgr.instance.onReqUserOGExpelMapBestFinishInfo(this.user_id, this.map_id);
  }

  private updateView(answer: cmsg.CRespUserOGExpelMapBestFinishInfo) {
    // That of a window which was closed before may come late.
    if (answer.map_id !== this.map_id || answer.user_id !== this.user_id) return;
    const { info } = answer;
    // An answer without info leaves everything as it stands, the rows included.
    if (!info) return;
    if (info.spirit) this.showSpirit(info.spirit);
    this.showMap(info.update_time);
    this.listCtrl.removeAllItems();
    this.listCtrl.fillInSlices(info.heroes, (hero) => this.addHero(hero));
  }

  private showSpirit({ conf_id, level }: gamedef.OGExpelBestFinishInfo_Spirit) {
    const spirit = HeroSpiritDataMgr.getHeroSpiritData(conf_id);
    this.level.text = words_ch.herospirit + level;
    this.heroSpiritName.text = spirit?.Name;
    this.head.loadHeroSpiritHead(conf_id);
    // The head needs only conf_id and is loaded before this. The two quality pictures depend on
    // Rare, so for an unknown spirit they stay as they were.
    if (!spirit) return;
    this.heroRate.picture = assets.get(`base/quality/rare_${spirit.Rare}`, 'picture');
    this.headBorder.picture = assets.get(`base/quality/bg_pinzhi_0${spirit.Rare}`, 'picture');
  }

  private showMap(time: number) {
    const map = WSQZDataMgr.getMapData(this.map_id);
    // The line break at the end puts the time on a line of its own. A land or map that isn't found
    // leaves its side of the hyphen empty.
    const name = `${findWord(`rank_land_${map?.LandId}`) ?? ''}-${map?.Name ?? ''}\n`;
    // A time of 0 stands for a map not yet finished: the name is shown alone, and the title gets
    // the UNDER_WAY picture.
    this.pveInfo.text = time > 0 ? name + words_ch.rank_pve_time + DateUtils.formatDateStringFull(time) : name;
    this.titleRuntimeImg.picture = assets.get(time > 0 ? DONE : UNDER_WAY, 'picture');
  }

  private addHero(hero: gamedef.OGExpelBestFinishInfo_Hero) {
    const row = ViewUtil.createPrefabNode('prefabs/win/rank/rankPveDetailItem')?.component(RankPveDetailItem);
    // A row that can't be made is left out, and the other heroes are still shown.
    if (!row) return;
    row.setData(hero);
    this.listCtrl.addItem(row.node);
  }
}
