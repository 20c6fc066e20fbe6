/*
 * Lets the player pick one of the run's heroes and spend pieces of one item on him, a piece for
 * each request. show notes the item and the map and builds a card for each hero; a tap on a card
 * enables the button. News about a hero renews the numbers on his card and then leads to check,
 * which closes the window when no piece is left.
 */
import type { Label, Node } from '#engine';
import { type gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { Choice } from '#src/ui/lists/choice.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Uses something of a run's bag on one of its heroes, piece by piece. */
export class UseItemForHeroWin extends BaseWindow {
  item!: ItemComp;
  itemName!: Label;
  itemDesc!: Label;
  heroNode!: Node;
  useBtn!: CommonBtn;

  override isBlur = true;
  override updateCurrency = false;

  private _itemId = 0;
  private _mapId = 0;
  private heroes: HeroItemComp[] = [];
  private readonly choice = new Choice<HeroItemComp>();
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPUSEITEM);

  override show(itemId: number, count: number) {
    AudioMgr.inst.playUIOpen();
    this._itemId = itemId;
    // Kept from the opening on, so the heroes shown and the requests sent belong to the same run.
    this._mapId = UserDataMgr.wsqzData.currentMapId;
    // Stays off until check finds a chosen hero.
    this.useBtn.interactable = false;
    const row = ItemDataMgr.getItemDataById(itemId);
    this.item.item = { item_id: itemId, count };
    this.itemName.text = row?.Name;
    this.itemDesc.text = row?.Desc;
    for (const hero of UserDataMgr.wsqzData.getMapHeroes(this._mapId)) this.addHero(hero);
    GameCore.on(GameCore.WSQZ_MAPHERO_BASEINFO, this.onHeroInfo, this);
  }

  private addHero(hero: gamedef.OGExpelMapHero) {
    const view = heroCard(hero.base_data?.hero_id ?? 0);
    // A hero for whom no card can be made is left out and can't be chosen.
    if (!view) return;
    view.node.on('touchEnd', () => this.select(view), this);
    this.heroNode.addChild(view.node);
    // Must come before showNumbers, which looks the card up in this list by the hero's id.
    this.heroes.push(view);
    this.showNumbers(hero);
  }
  private select(view: HeroItemComp) {
    AudioMgr.inst.playClick();
    this.choice.switchTo(view);
    this.check();
  }
  private check() {
    // check runs only after a tap on a hero or news about one, so the window closes at the first
    // of these that finds the count at zero.
    if (!UserDataMgr.getItemCount(this._itemId)) return this.onClose();
    this.useBtn.interactable = !!this.choice.view;
  }

  clickUse() {
    const hero = this.choice.view?.heroId;
    // An id of 0, which a hero without base data gets, counts as no choice.
    if (!hero) return;
    // The map's id goes along so that the piece is used within this run.
    this.request.send(() => WebSocketMgr.instance.ReqUseItem(this._itemId, 1, this._mapId, { target_hero: [hero] }));
  }

  private onHeroInfo(hero: gamedef.OGExpelMapHero) {
    // The choice is kept, so the player can go on with the same hero as long as pieces remain.
    this.showNumbers(hero);
    this.check();
  }
  private showNumbers({ base_data }: gamedef.OGExpelMapHero) {
    // News about a hero without a card changes nothing.
    const view = this.heroes.find(({ heroId }) => heroId === base_data?.hero_id);
    if (!view || !base_data) return;
    view.initAttribute(base_data.strength, base_data.intellect, base_data.speed);
    view.initHpAndAtk(base_data.hp, base_data.atk);
  }
}
