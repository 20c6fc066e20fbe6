/*
 * Shows one player's card during bans and choice. The window calls init once it knows the role,
 * and this fixes the ids by which the card is later found and the colours of its side. After that
 * it only writes to the setters: selected at each turn, banId after a ban by this player, and
 * preHeroId whenever his wish changes.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showPicture } from '#src/ui/heroes/heroMarks.ts';
import { defaultNumbersOf } from '#src/ui/heroes/heroNumbers.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/**
 * The name colour of this set also serves a selected card of either side, as the selected setter
 * shows.
 */
const FRIEND = { picture: 'kit/seatOwn', side: 0xb4d4ff, seat: 0x566d92, name: 0xffdf89 };
const FOE = { picture: 'kit/seatEnemy', side: 0xffb5b5, seat: 0x925656, name: 0xb36969 };

/** One of the four players who ban and choose in turn: whose side he is on, whom he has banned and whom he wants. */
export class SelectRoleItem extends Component {
  ground!: Sprite;
  /** Round the card of the player whose turn it is. */
  frameNode!: Node;
  seatLabel!: Label;
  figure!: Label;
  roleName!: Label;
  headImg!: RuntimeImg;
  rareSp!: Sprite;
  heroName!: Label;
  atkLabel!: Label;
  hpLabel!: Label;
  strengthBg!: Sprite;
  speedBg!: Sprite;
  intellectBg!: Sprite;
  strengthLabel!: NumLabel;
  speedLabel!: NumLabel;
  intellectLabel!: NumLabel;
  /** All that is known of the candidate. */
  selectRoleAttr!: Node;
  banNode!: Node;
  banHero!: RuntimeImg;

  /**
   * Both ids are 0 until init has run.
   */
  private _userId = 0;
  private _roleId = 0;
  private look = FOE;

  get userId(): number {
    return this._userId;
  }
  get roleId(): number {
    return this._roleId;
  }

  init({ id, userId, figure, isSelf, fixedViewSeat }: RoleData) {
    this._roleId = id;
    this._userId = userId;
    // Also true for the player's own role, which is why isSelf is asked first when the figure's
    // text is chosen.
    const isFriend = figure === BattleMgr.selfRole?.figure;
    this.look = isFriend ? FRIEND : FOE;
    this.ground.picture = assets.get(this.look.picture, 'picture');
    // A user without battle info gets an empty name.
    this.roleName.text = BattleMgr.userBattleInfo.get(userId)?.user_info?.nickname ?? '';
    this.seatLabel.text = `${fixedViewSeat}${words_ch.seatDesc}`;
    this.seatLabel.color = this.look.seat;
    const { select2v2_figure1: own, select2v2_figure2: friend, select2v2_figure3: foe } = words_ch;
    this.figure.text = isSelf ? own : isFriend ? friend : foe;
    this.figure.color = this.look.side;
    // Goes through the setter, which also colours the name. So look has to be set before this
    // line.
    this.selected = false;
  }

  set selected(isSelected: boolean) {
    this.frameNode.active = isSelected;
    // On its turn an enemy's name changes from 0xb36969 to 0xffdf89. A friend's name has that
    // colour already, so only the frame tells his turn.
    this.roleName.color = isSelected ? FRIEND.name : this.look.name;
  }
  set banId(heroId: number) {
    // Zero or less means no ban and leaves the picture as it is, so a ban once shown isn't taken
    // back here.
    if (heroId <= 0) return;
    this.banNode.active = true;
    this.banHero.loadHeroHead(heroId);
  }
  /**
   * Each call rewrites all details, so nothing of an earlier candidate remains. For a hero without
   * a card, attack and health are shown as 0.
   */
  set preHeroId(heroId: number) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    const { strengthBg, strengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    this.selectRoleAttr.active = true;
    this.headImg.loadHeroHead(heroId);
    // Rarity 3, for example, gives base/baseui/head_rare_3. A rarity of 0, or none, passes
    // undefined instead of a path.
    showPicture(this.rareSp, hero?.Rarity ? `base/baseui/head_rare_${hero.Rarity}` : undefined);
    this.heroName.text = hero?.Name;
    this.atkLabel.text = StringUtils.Format(words_ch.herodetail_atk, hero?.Atk ?? 0);
    this.hpLabel.text = StringUtils.Format(words_ch.herodetail_hp, hero?.Hp ?? 0);
    // The order is fixed: strength, speed, intellect, each with its background before its label.
    const plates = [strengthBg, strengthLabel, speedBg, speedLabel, intellectBg, intellectLabel] as const;
    showStats(plates, defaultNumbersOf(heroId), hero);
  }
}
