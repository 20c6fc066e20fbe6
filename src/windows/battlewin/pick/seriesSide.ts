import { assets, Component, type Label, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { AliveState } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { newRecord } from './seriesRecord.ts';

/** A hero of the list; one that reacts can be chosen, or banned. */
type Entry = { heroId: number; reacts?: boolean; state?: AliveState };

/** One of the two players of a series: his wins, and the heroes whom he may choose, was denied or has used. */
export class SeriesSide extends Component {
  head!: UserHeadComp;
  nameLabel!: Label;
  winLabel!: Label;
  stateImg!: Sprite;
  ctrl!: ListViewCtrl;
  /** Begins the names of the heroes' nodes. */
  prefix = '';
  scale = 1;

  userId = 0;
  heroIds: readonly number[] = [];
  record = newRecord();

  private items: HeroItemComp[] = [];
  private _chosenId = 0;
  private bannedId = 0;

  showPlayer(player: { nickname?: string; avatar_data?: gamedef.AvatarData } | undefined) {
    this.nameLabel.text = player?.nickname ?? '';
    this.head.node.active = !!player;
    if (player) this.head.headId = player.avatar_data?.head_item_id;
  }

  /** Whether his choice is known. */
  set isReady(isReady: boolean) {
    this.stateImg.picture = assets.get(`battle/hero/${isReady ? 'selected_hero' : 'selecting_hero'}`, 'picture');
  }

  /** Lists all anew. Only heroes who are still free answer a touch. */
  showHeroList(bannedId = 0, onClick?: (heroId: number) => void) {
    const { heroIds, record } = this;
    this.isReady = false;
    this.winLabel.text = StringUtils.Format(words_ch.winCount, record.winCount);
    this._chosenId = 0;
    this.bannedId = bannedId;
    const isListed = !bannedId || heroIds.includes(bannedId);
    const entries: Entry[] = [
      ...heroIds.map((heroId) => ({ heroId, reacts: true })),
      ...(isListed ? [] : [{ heroId: bannedId }]),
      ...record.winHeroId.map((heroId) => ({ heroId, state: AliveState.Win })),
      ...record.lostHeroId.map((heroId) => ({ heroId, state: AliveState.Lost })),
    ];
    this.items = [];
    this.ctrl.removeAllItems();
    this.ctrl.fillInSlices(entries, (entry) => this.addItem(entry, onClick));
  }

  private addItem({ heroId, reacts, state }: Entry, onClick?: (heroId: number) => void) {
    const item = heroCard(heroId, { enableTips: true });
    if (!item) return;
    item.node.name = `${this.prefix}${heroId}`;
    item.node.setScale(this.scale);
    this.ctrl.addItem(item.node);
    if (reacts && onClick) item.node.on('touchEnd', () => onClick(heroId), this);
    if (state !== undefined) return item.setAliveState(state);
    this.items.push(item);
    this.mark(item);
  }

  /** The hero whom the player has chosen, or wants to ban; 0 for none. */
  get chosenId(): number {
    return this._chosenId;
  }
  set chosenId(heroId: number) {
    this._chosenId = heroId;
    for (const item of this.items) this.mark(item);
  }

  markBanned(heroId = 0) {
    this.bannedId = heroId;
    for (const item of this.items) this.mark(item);
  }

  private mark(item: HeroItemComp) {
    const isBanned = item.heroId === this.bannedId;
    item.selected = item.heroId === this._chosenId && !isBanned;
    if (isBanned) item.selectedBan = true;
  }
}
