import type { Label, Node, Sprite } from '#engine';
import type { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HeroHeadComp, NOT_OWNED } from './heroHead.ts';
import { showPicture } from './heroMarks.ts';

const BATTLE_MARKS = 'battle/selectbest2v2';

/** A hero's head in the ladder's lists and in bans. Its states share one mark, so the last one set decides. */
export class LadderHeroItemComp extends HeroHeadComp {
  bgSp!: Sprite;
  selectedNode!: Node;
  forceSp!: Sprite;
  deckCountLabel!: Label;
  /** The coin that the count stands on. */
  deckCountNode!: Node;

  desk: gamedef.Deck | undefined;
  /** Whose list the hero is in. */
  userId = 0;
  roleId = 0;

  private _selected = false;
  private _isBan = false;
  private _isPreselect = false;
  private _isRecommend = false;
  private _isSelectConfirm = false;

  override setData(heroId: number, isFree = false) {
    super.setData(heroId, isFree);
    const hero = HeroDataMgr.getHeroCard(heroId);
    showPicture(this.forceSp, hero?.Force ? `base/baseui/force_${hero.Force}` : undefined);
    this.updateDeckCount();
  }
  updateDeckCount() {
    const count = this.heroId ? UserDataMgr.deckData.getHeroDeckCount(this.heroId) : 0;
    this.deckCountNode.active = count > 0;
    this.deckCountLabel.text = String(count);
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(isSelected: boolean) {
    this._selected = this.selectedNode.active = isSelected;
  }
  set selectedBorder(isSelected: boolean) {
    this.selected = isSelected;
  }
  get isPreselect(): boolean {
    return this._isPreselect;
  }
  set isPreselect(isPreselected: boolean) {
    this._isPreselect = this.selectedNode.active = isPreselected;
  }
  /** Whether the list is the player's own. */
  set isSelft(isSelf: boolean) {
    showPicture(this.bgSp, `popup/ladder/herohead_bg${isSelf ? 'hover' : 'normal'}`);
  }

  /** In a ladder deck already. */
  set hasChoosed(isChosen: boolean) {
    this.mark(isChosen, 'popup/ladder/bg_ts_ysz');
  }
  set isOwn(isOwn: boolean) {
    this.mark(!isOwn, NOT_OWNED);
  }
  get isBan(): boolean {
    return this._isBan;
  }
  set isBan(isBanned: boolean) {
    this._isBan = isBanned;
    this.mark(isBanned, `${BATTLE_MARKS}/bg_ts_jy`);
  }
  get isRecommend(): boolean {
    return this._isRecommend;
  }
  /** In the player's own list it is his partner who recommends. */
  set isRecommend(isRecommended: boolean) {
    this._isRecommend = isRecommended;
    this.mark(isRecommended, `${BATTLE_MARKS}/bg_ts_${this.userId === GameCore.myUserData?.userId ? 'hytj' : 'wdtj'}`);
  }
  get isSelectConfirm(): boolean {
    return this._isSelectConfirm;
  }
  set isSelectConfirm(isConfirmed: boolean) {
    this._isSelectConfirm = isConfirmed;
    this.mark(isConfirmed, `${BATTLE_MARKS}/bg_ts_yxz`);
  }

  private mark(isShown: boolean, picture: string) {
    showPicture(this.statuSp, isShown ? picture : undefined);
  }
}
