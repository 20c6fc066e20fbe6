/*
 * Shows a hero's skins in a carousel, with the details of the selected one and a button to wear
 * it. open fills the carousel and chooses a skin; after that a move of the carousel or a refresh
 * goes through the skinId setter, which redraws the details and announces the choice by
 * SELECT_SKIN_CHANGED. The panel only asks the server for a change of skin and doesn't alter the
 * player's data itself.
 */
import type { Label, Node, Sprite } from '#engine';
import { ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { TabView } from '#src/ui/tabView.ts';
import type { HeroSkinSlideComp } from '../slideComp.ts';
import type { SkinTexts } from './skinTexts.ts';

/** The skins of a hero, of which the player looks at one and can have him wear it. */
export class HeroSkinInfoView extends TabView {
  heroSkinSlide!: HeroSkinSlideComp;
  /** The skin's name, quality and force. */
  heroName!: Label;
  rareNode!: Sprite;
  forceIcon!: Sprite;
  texts!: SkinTexts;
  useSkinnode!: Node;

  private heroId = 0;
  private selectedId = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSETHEROSKIN);

  get skinId(): number {
    return this.selectedId;
  }
  /** The window that shows the panel hears of each choice, and also of the same one again. */
  set skinId(id: number) {
    this.selectedId = id;
    this.updateSkinView();
    GameCore.emit(GameCore.SELECT_SKIN_CHANGED, id);
  }

  open(heroId: number, skinId = 0) {
    this.heroId = heroId;
    const shown = skinId || UserDataMgr.heroData.getHeroSkinId(heroId);
    const ids = HeroDataMgr.getHeroSkinIds(heroId) ?? [];
    // A skin that isn't among the hero's gives -1, which is raised to 0: with 14 and 1401 listed,
    // 1401 opens at 1 and an unknown one at 0.
    this.heroSkinSlide.setData(ids, Math.max(0, ids.indexOf(shown)), ids.length);
    this.heroSkinSlide.node.on('indexChanged', this.onIndexChanged, this);
    GameCore.onDataRestored(this.redraw, this);
    // Comes last, since the setter draws with heroId and tells the listeners at once.
    this.skinId = shown;
  }
  refresh() {
    this.heroSkinSlide.updateView();
    this.skinId = this.selectedId;
  }

  useSkinClick() {
    // The origin skin is sent as 0, not by its own id.
    const skin = HeroDataMgr.skinIsOrigin(this.selectedId) ? 0 : this.selectedId;
    this.request.send(() => WebSocketMgr.instance.ReqSetHeroskin(this.heroId, skin));
  }

  private onIndexChanged() {
    this.skinId = this.heroSkinSlide.selectHeroId;
  }
  /**
   * Draws the same as refresh, but without announcing the choice again.
   */
  private redraw() {
    this.heroSkinSlide.updateView();
    this.updateSkinView();
  }
  private updateSkinView() {
    const skin = HeroDataMgr.getHeroSkinData(this.selectedId);
    // Without a table entry the details of the skin shown before stay as they are.
    if (!skin) return;
    const { heroData, skinData } = UserDataMgr;
    const canWear = heroData.hasHero(this.heroId) && skinData.isOwnSkin(skin.Id);
    // Offered only if both hero and skin are owned and he doesn't wear it yet.
    this.useSkinnode.active = canWear && !skinData.skinIsUsing(skin.Id, this.heroId);
    this.texts.show(skin.Id);
    this.heroName.text = skin.Name;
    showPicture(this.rareNode, HeroDataMgr.getSkinQualityRes(skin.Quality));
    const force = HeroDataMgr.getHeroCard(this.heroId)?.Force;
    showPicture(this.forceIcon, force ? `base/baseui/force_${force}` : undefined);
  }
}
