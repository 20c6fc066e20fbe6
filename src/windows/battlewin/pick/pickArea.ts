/*
 * Fills a list with the hero cards of one player and draws on them who is chosen, recommended or
 * banned. A call of list starts afresh: it drops the old marks and cards, then makes a card for
 * each id, and each new card is marked as it is added. The marks live in plain fields, so writing
 * chosenId, recommendedId or isConfirmed shows nothing on the cards already there until refresh
 * runs. Clicks aren't judged here but handed to the onClick of the caller.
 */
import { Component, type Label } from '#engine';
import type { gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const ITEM = 'prefabs/win/ladder/ladderHeroItem';
const BANNED_OPACITY = 70;

type Listing = {
  heroIds: readonly number[];
  deckOf?: (heroId: number) => gamedef.Deck | undefined;
  onClick: (heroId: number) => void;
};

/** The heroes of one player, under his name, where four ban and choose in turn. */
export class PickArea extends Component {
  captionLabel!: Label;
  ctrl!: ListViewCtrl;

  role: RoleData | undefined;
  heroIds: readonly number[] = [];
  /** Framed: whom the player wants, or wants to ban. 0 for none, as below. */
  chosenId = 0;
  recommendedId = 0;
  isConfirmed = false;
  readonly bannedIds = new Set<number>();

  private items: LadderHeroItemComp[] = [];

  /** Lists a player's heroes without any marks. */
  list(role: RoleData | undefined, { heroIds, deckOf, onClick }: Listing) {
    // The marks are reset before the cards are made, because addItem reads the role and mark reads
    // the ids while the list is being filled.
    Object.assign(this, { role, heroIds, chosenId: 0, recommendedId: 0, isConfirmed: false });
    this.bannedIds.clear();
    this.captionLabel.text = BattleMgr.userBattleInfo.get(role?.userId ?? 0)?.user_info?.nickname ?? '';
    this.items = [];
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(heroIds, (heroId) => {
      const item = this.addItem(heroId, () => onClick(heroId));
      if (item) item.desk = deckOf?.(heroId);
    });
  }

  private addItem(heroId: number, onClick: () => void): LadderHeroItemComp | undefined {
    const item = ViewUtil.createPrefabNode(ITEM)?.component(LadderHeroItemComp);
    if (!item) return undefined;
    const { userId = 0, id: roleId = 0, isSelf = false } = this.role ?? {};
    Object.assign(item, { userId, roleId, isSelft: isSelf });
    item.node.name = `hero_${heroId}`;
    item.setData(heroId);
    item.node.on('touchEnd', onClick, this);
    this.ctrl.addItem(item.node);
    this.items.push(item);
    // Marked on arrival, so a card that is added after a ban or a choice shows it without another
    // refresh.
    this.mark(item);
    return item;
  }

  ban(heroId: number) {
    // An id outside this player's list changes nothing.
    if (!this.heroIds.includes(heroId)) return;
    this.bannedIds.add(heroId);
    // A banned hero can't stay framed: with chosenId 5, ban(5) sets it back to 0, and card 5 ends
    // with opacity 70 and no frame.
    if (this.chosenId === heroId) this.chosenId = 0;
    this.refresh();
  }
  /** Shows the marks as they are now. */
  refresh() {
    for (const item of this.items) this.mark(item);
  }
  private mark(item: LadderHeroItemComp) {
    item.isPreselect = item.heroId === this.chosenId;
    const isBanned = this.bannedIds.has(item.heroId);
    item.heroImg.node.opacity = isBanned ? BANNED_OPACITY : 255;
    // Both share one picture, and the last one set decides.
    if (isBanned) item.isBan = true;
    else item.isRecommend = item.heroId === this.recommendedId && !this.isConfirmed;
  }
}
