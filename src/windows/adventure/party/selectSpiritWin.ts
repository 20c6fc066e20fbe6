/*
 * Lets the player pick an idle spirit for the map given to show, and sends that choice to the
 * server. The rarity box calls showList, which fills the list and puts the first idle spirit in
 * the side panel. A tap on another idle card goes through choice to showSpirit, which also stores
 * the id that clickConfirm sends. The answer comes back to onChosen, which either leaves the
 * window open for another try or moves on to the hero editing window.
 */
import { assets, type Label, type Sprite } from '#engine';
import { type cmsg, type gamedef, ProtoBufId } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { HeroSpiritSkillsItem } from '#src/ui/spirits/heroSpiritSkillsItem.ts';
import { initRarityBox, ownedSpirits } from '#src/ui/spirits/ownedSpirits.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The first step into a run: which spirit comes along. */
export class SelectSpiritWin extends BaseWindow {
  rareBox!: ComboBox;
  listCtrl!: ListViewCtrl;
  head!: HeroSpiritHeadItem;
  levelLabel!: Label;
  nameLabel!: Label;
  rareSp!: Sprite;
  spiritImg!: RuntimeImg;
  skillCtrl!: ListViewCtrl;
  confirmBtn!: CommonBtn;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private _mapId = 0;
  private _selectedSpiritId = 0;
  private readonly choice = new Choice<HeroSpiritItem>();
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSETHEROSPIRIT);

  override show(mapId: number) {
    AudioMgr.inst.playUIOpen();
    this._mapId = mapId;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPOGEXPELSETHEROSPIRIT, this.onChosen, this);
    initRarityBox(this.rareBox, this.showList, this);
  }

  private showList(rarity: number) {
    const { listCtrl } = this;
    const spirits = ownedSpirits(rarity);
    // The marked card is about to be removed, so the choice lets go of it first.
    this.choice.switchTo(undefined);
    // Busy spirits are listed too, but never picked here. If none is idle, the panel and the
    // selected id stay as they were.
    const first = spirits.find(({ id }) => UserDataMgr.spiritData.spiritIsIdle(id));
    // Has to come before the filling, because addSpirit compares each card with the id stored here
    // to find the one to mark.
    if (first) this.showSpirit(first);
    listCtrl.removeAllItems();
    listCtrl.fillInSlices(spirits, (spirit) => this.addSpirit(spirit));
  }
  private addSpirit(spirit: gamedef.HeroSpirit) {
    const view = ViewUtil.createHeroSpiritItem()?.component(HeroSpiritItem);
    if (!view) return;
    view.spiritId = spirit.id;
    view.heroId = spirit.hero_spirit_id;
    view.node.on('touchEnd', () => this.clickSpirit(view, spirit), this);
    this.listCtrl.addItem(view.node);
    // Checked as each card is made, against the selection of that moment: if the player taps
    // spirit 8 while the slices still come, a later card of spirit 5 stays unmarked.
    if (spirit.id === this._selectedSpiritId) this.choice.switchTo(view);
  }
  private clickSpirit(view: HeroSpiritItem, spirit: gamedef.HeroSpirit) {
    // The idle check stands first, so a busy spirit never reaches the choice. When switchTo
    // returns false, there is no sound and no redraw.
    if (!UserDataMgr.spiritData.spiritIsIdle(spirit.id) || !this.choice.switchTo(view)) return;
    AudioMgr.inst.playClick();
    this.showSpirit(spirit);
  }

  private showSpirit(spirit: gamedef.HeroSpirit) {
    const { id, hero_spirit_id, level } = spirit;
    const row = HeroSpiritDataMgr.getHeroSpiritData(hero_spirit_id);
    this._selectedSpiritId = this.head.spiritId = id;
    this.levelLabel.text = words_ch.herospirit + level;
    this.nameLabel.text = row?.Name;
    this.rareSp.picture = assets.get(`base/quality/rare_${row?.Rare}`, 'picture');
    this.spiritImg.loadSpiritBig(hero_spirit_id);
    this.showSkills(spirit);
  }
  /** Those that the spirit has reached, else those with which it begins. */
  private showSkills({ id, hero_spirit_id, level }: gamedef.HeroSpirit) {
    const { skillCtrl } = this;
    const reached = UserDataMgr.spiritData.getSpiritSpells(id);
    skillCtrl.removeAllItems();
    for (const step of reached.length ? reached : HeroSpiritDataMgr.getSpiritMinReqSpells(hero_spirit_id)) {
      const row = ViewUtil.createHeroSpiritSkillItem()?.component(HeroSpiritSkillsItem);
      if (!row) continue;
      // A step that needs level 10 is locked at 9 and open at 10. One without data counts as 0, so
      // it shows as open.
      row.isLock = (HeroSpiritDataMgr.getSpiritSpellData(step)?.LevelReq ?? 0) > level;
      row.level = level;
      row.spellConfigId = step;
      skillCtrl.addItem(row.node, HeroSpiritSkillsItem, true);
    }
    skillCtrl.resizeContent();
  }

  clickConfirm() {
    // Zero means that no spirit has been shown yet.
    if (!this._selectedSpiritId) return;
    // Stays off until onChosen turns it on again.
    this.confirmBtn.interactable = false;
    this.request.send(() => WebSocketMgr.instance.ReqOGExpelSetSpirit(this._mapId, this._selectedSpiritId));
  }
  private onChosen({ error_code }: cmsg.CRespOGExpelSetHeroSpirit) {
    // Comes before the error check, so that the player can confirm again after a refusal.
    this.confirmBtn.interactable = true;
    if (error_code) return;
    // It comes when this window has gone.
    WinMgr.showWinInQueue(WinMgr.EDITHEROWIN, WinMgr.Hide, this._mapId);
    this.onClose();
  }
}
