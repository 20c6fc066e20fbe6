/*
 * Builds up the party of a run: the player filters the list, touches a hero and saves him, until
 * the map has its HeroCount. filterHero() rebuilds the cards, select() marks one and has
 * updateView() fill the panel and set the buttons. onSave() sends the hero with his deck, and the
 * server's answer comes back to updateWsqzHeroView(), which shows the new party or moves on to the
 * map. The window stores just the hero in view; who is already taken is read from the player's
 * data. With a mapId of 0 the parts for a run are hidden and saving does nothing.
 */
import type { Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { defaultNumbersOf, type HeroNumbers } from '#src/ui/heroes/heroNumbers.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { HeroPanel } from '#src/windows/battlewin/pick/heroPanel.ts';
import type { LandBonus } from '../lands/landBonus.ts';
import { attributes, canField, fieldable, rarities } from './heroChoice.ts';

/** The heroes of a run are chosen here, one by one. Without a map it only shows whom the player can field. */
export class EditHeroWin extends BaseWindow {
  forces!: ForceFilter;
  attriBox!: ComboBox;
  rareBox!: ComboBox;
  ctrl!: ListViewCtrl;
  heroPanel!: HeroPanel;
  saveBtn!: CommonBtn;
  getBtn!: CommonBtn;
  priceview!: PriceViewComp;
  /** What only a run has. */
  wsqzNode!: Node;
  spiritHead!: HeroSpiritHeadItem;
  head1!: RuntimeImg;
  head2!: RuntimeImg;
  head3!: RuntimeImg;
  bonus!: LandBonus;

  override isFullScreen = true;
  override hideBanner = true;

  private mapId = 0;
  private heroId = 0;
  /**
   * The cards now in the list. It is emptied with the list, so marks aren't set on cards that have
   * been removed.
   */
  private items: HeroItemComp[] = [];
  /**
   * Holds back a second request while the answer to the first is awaited, so a double tap sends
   * one.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPOGEXPELSETHERO);

  override show(mapId = 0) {
    AudioMgr.inst.playUIOpen();
    this.mapId = mapId;
    this.wsqzNode.active = this.bonus.node.active = !!mapId;
    this.saveBtn.labelstring = mapId ? words_ch.edithero_confirm2 : words_ch.edithero_confirm1;
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.onUpdateHero, this);
    if (mapId) WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPOGEXPELSETHERO, this.updateWsqzHeroView, this);

    // Without a map the land is 0, and then no force is favoured in the list.
    const { LandId = 0 } = WSQZDataMgr.getMapData(mapId) ?? {};
    const land = WSQZDataMgr.getLandData(LandId);
    if (land) this.bonus.showLand(land);
    for (const [box, title, entries] of [
      [this.attriBox, words_ch.build_attrName, attributes],
      [this.rareBox, words_ch.build_qualityName, rarities],
    ] as const) {
      box.init(title, entries);
      box.node.on('selectedChanged', this.filterHero, this);
    }
    // filterHero() reads both boxes, so it has to wait until they have their entries. If there is
    // nobody to choose, heroId stays 0 and the panel isn't filled.
    const first = this.filterHero();
    if (first) this.select(first);
    // His picture is large: painted in one frame with the rest, it would make that a long one.
    ViewUtil.fadeIn(this.heroPanel.node, 0.1, 0.15);
    // Comes last, because a party that is already full closes the window here and opens the map.
    this.updateWsqzHeroView();
  }

  private get setHeroes(): number[] {
    return UserDataMgr.wsqzData.getMapHeroIds(this.mapId);
  }

  // ---- the list ----

  onToggle() {
    AudioMgr.inst.playClick();
    this.filterHero();
  }

  /** Gives the first of them who could be chosen instead of the present one. */
  private filterHero(): number | undefined {
    const { LandId = 0 } = WSQZDataMgr.getMapData(this.mapId) ?? {};
    const filter = {
      force: this.forces.force,
      attribute: this.attriBox.selectedValue,
      rarity: this.rareBox.selectedValue,
    };
    const heroes = fieldable(filter, WSQZDataMgr.getLandData(LandId)?.FirstForce);
    this.items = [];
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(heroes, (hero) => this.addItem(hero));
    // The present hero is skipped along with the taken ones: with 4 selected and 7 in the party, a
    // list of 4, 7, 9 gives 9. A filter doesn't change the selection itself, even if it hides that
    // hero's card.
    const taken = [this.heroId, ...this.setHeroes];
    return heroes.find(({ Id }) => !taken.includes(Id))?.Id;
  }
  private addItem({ Id }: HeroCardConf) {
    const item = heroCard(Id, { showZsl: true, usePveAttri: !!this.mapId });
    if (!item) return;
    item.isOwn = UserDataMgr.heroData.hasHero(Id);
    // A card may be made after filterHero() has returned, so it takes its marks from the state at
    // that moment, not from when the filter ran.
    item.selected = Id === this.heroId;
    item.usedInLadder = this.setHeroes.includes(Id);
    item.node.on('touchEnd', () => this.onTouch(Id), this);
    this.ctrl.addItem(item.node);
    this.items.push(item);
  }
  private onTouch(heroId: number) {
    AudioMgr.inst.playUIEffect('ui_pick');
    // Touching the selected hero again makes the sound but changes nothing.
    if (heroId !== this.heroId) this.select(heroId);
  }
  private select(heroId: number) {
    this.heroId = heroId;
    for (const item of this.items) item.selected = item.heroId === heroId;
    this.updateView();
  }

  // ---- the selected hero ----

  private get numbers(): HeroNumbers {
    // In a run the player's own strength, intellect and speed replace the defaults. A hero he
    // doesn't own, such as one lent by the token, keeps the defaults.
    const own = this.mapId ? UserDataMgr.heroData.getHeroById(this.heroId) : undefined;
    const numbers = defaultNumbersOf(this.heroId);
    return own ? { ...numbers, strength: own.strength, intellect: own.intellect, speed: own.speed } : numbers;
  }

  private updateView() {
    const { heroId, getBtn, priceview, saveBtn } = this;
    this.heroPanel.show(heroId, this.numbers);
    const isReady = canField(heroId);
    // Just the first item of the pack counts as the price; without one the hero can't be composed
    // and has to be recruited.
    const [cost] = HeroDataMgr.getHeroComposeItemPack(heroId) ?? [];
    saveBtn.node.active = isReady;
    // A hero already in the party keeps the button, but it can't be pressed.
    saveBtn.interactable = !this.setHeroes.includes(heroId);
    getBtn.node.active = !isReady;
    getBtn.labelstring = cost ? words_ch.compose_1 : words_ch.gotoRecuirt;
    // The way to recruiting is open at once, while composing needs the full price: for 200 pieces,
    // 199 leave the button off.
    getBtn.interactable = !cost || UserDataMgr.getItemCount(cost.Id) >= cost.Count;
    priceview.node.active = !isReady && !!cost;
    // Without a price the view keeps its former values, which don't show because it is hidden
    // above.
    if (cost) Object.assign(priceview, { itemId: cost.Id, price: cost.Count });
  }

  onSave() {
    const { heroId, mapId } = this;
    if (!mapId || !heroId) return;
    const deck = UserDataMgr.deckData.getPresentDeck(heroId);
    // The server gets the hero together with a deck, so without one the player is told and nothing
    // is sent.
    if (!deck) return GameCore.addActionInfo(words_ch.wsqz_nodeck);
    // Handed over as a function, so that OneRequest decides whether it is sent at all.
    this.request.send(() => WebSocketMgr.instance.ReqOGExpelSetHero(mapId, heroId, deck.id));
  }
  getHero() {
    if (!this.heroId) return;
    // The same question as in updateView(), so the click does what the button's label says.
    if (HeroDataMgr.getHeroComposeItemPack(this.heroId)?.length) ViewUtil.composeHero(this.heroId);
    else WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, gameconf.RecruitCategoryType.RCTHero);
  }

  private onUpdateHero() {
    // The cards stay and just their ownership is renewed. The selected hero may have been gained,
    // or his loan may have ended, so the buttons are chosen again too.
    for (const item of this.items) item.isOwn = UserDataMgr.heroData.hasHero(item.heroId);
    if (this.heroId) this.updateView();
  }

  // ---- the run ----

  /** Once all heroes are there, the map opens. */
  private updateWsqzHeroView() {
    const { mapId, setHeroes } = this;
    const map = WSQZDataMgr.getMapData(mapId);
    // Without a map there is no party to show; show() calls this in that case as well.
    if (!map) return;
    // With a HeroCount of 3, the third accepted hero ends the choice.
    if (setHeroes.length >= map.HeroCount) {
      this.handleClose();
      WinMgr.showWin(WinMgr.MapZoneWin, WinMgr.Hide, mapId);
      return;
    }
    this.spiritHead.spiritId = UserDataMgr.wsqzData.getMapSpirit(mapId)?.id ?? 0;
    // The heads fill in the order of the party: with one hero set, the first shows him and the
    // other two are emptied.
    for (const [i, head] of [this.head1, this.head2, this.head3].entries())
      if (setHeroes[i]) head.loadHeroHead(setHeroes[i]);
      else head.unLoad();
    for (const item of this.items) item.usedInLadder = setHeroes.includes(item.heroId);
    // A refused hero isn't in the party, so the button stays on for another try; an accepted one
    // switches it off.
    this.saveBtn.interactable = !setHeroes.includes(this.heroId);
  }
}
