/*
 * Fills one row of a match's detail with a player. setData and setBossData differ in how they mark
 * the side, and both leave hero, name, result, cards and titles to showPlayer. The user id is set
 * apart from them and serves taps on the row.
 */
import { assets, Component, type InputEvent, type Label, type Node, parseColor, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GameFigure } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { fittingHeight, layCards } from '#src/ui/cards/cardRow.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import type { Player } from './detailColumns.ts';
import { showTitles } from './gameTitles.ts';

const CARD_HEIGHT = 105;
/** The cards of a boss lie on each other. */
const BOSS_CARD_STEP = 17;
/**
 * Name colors by gender; any other value gets PLAIN_NAME.
 */
const NAME_COLORS: Record<number, string> = {
  [gameconf.GenderType.GTMale]: GameStyles.hex_text_gender_1,
  [gameconf.GenderType.GTFemale]: GameStyles.hex_text_gender_2,
};
const PLAIN_NAME = '#ffd376';

const pictureOf = (name: string) => assets.get(`base/${name}`, 'picture');

/** A player of a match, in its detail: hero, deck, result and side. */
export class BattleDetailItemComp extends Component {
  gameResultIcon!: Sprite;
  heroImg!: RuntimeImg;
  heroName!: Label;
  mvpNode!: Node;
  /** Holds the pictures of the titles. */
  judgeLayout!: Node;
  figureIcon!: Sprite;
  buildCardNode!: Node;
  nickname!: Label;
  titleNode!: Node;
  /** The ground. */
  mask!: Sprite;

  /**
   * While it is 0, showSimpleInfo ignores taps.
   */
  private _userId = 0;

  set userId(id: number) {
    this._userId = id;
  }

  /** Tells sides as the record's owner sees them. */
  setData(own: Player, player: Player, modeId: number) {
    // The row is hidden unless both players have a hero, though it is still filled below.
    this.node.active = !!own.hero_id && !!player.hero_id;
    const isIdentityMode = ModeDataMgr.isZSZB(modeId);
    // In identity mode the icon shows the player's own ori_figure, provided that the owner has one
    // too. Otherwise identity is undefined and the foe icon takes its place.
    const identity = isIdentityMode && own.ori_figure ? `userinfo/f_${player.ori_figure}` : undefined;
    // Players with the same figure are friends, unless that figure is AllEnemy, where each stands
    // alone. Identity mode counts everyone as a foe, which shows only where no identity icon is
    // given.
    const isFoe = isIdentityMode || own.figure === GameFigure.AllEnemy || player.figure !== own.figure;
    // Outside identity mode the owner's row has the special ground and no icon, since he is
    // neither friend nor foe to himself.
    if (!isIdentityMode && player.user_id === own.user_id) this.showSide(undefined, true);
    else this.showSide(identity ?? (isFoe ? 'userinfo/icon_enemy' : 'userinfo/icon_friend'));
    this.showPlayer(player);
  }

  /** The same in a battle of forces. */
  setBossData(own: Player, player: Player) {
    this.showSide(`baseui/force_${player.hero_force}`, player.user_id === own.user_id);
    this.showPlayer(player);
    if (!player.is_boss) return;
    this.nickname.text = words_ch.BattleDetailItemComp;
    // This has to follow showPlayer, which sets the nickname and lays the cards by its own rule.
    // The centers then lie at 52.5, 69.5, 86.5 and so on, so each card covers most of the one
    // before.
    for (const [i, card] of this.buildCardNode.children.entries()) card.x = CARD_HEIGHT / 2 + i * BOSS_CARD_STEP;
  }

  showSimpleInfo(event: InputEvent) {
    // Robots and rows without a user id have no info to show, so the tap passes without a sound.
    if (!this._userId || UserDataMgr.isRobot(this._userId)) return;
    AudioMgr.inst.playClick();
    TipsMgr.showUserSimpleInfoTips(this._userId, event);
  }

  private showSide(icon: string | undefined, isOwn = false) {
    this.mask.picture = pictureOf(isOwn ? 'userinfo/bg_battledetail_own' : 'userinfo/bg_battledetail');
    // Without an icon the node is hidden rather than left with its former picture.
    this.figureIcon.node.active = !!icon;
    if (icon) this.figureIcon.picture = pictureOf(icon);
  }

  private showPlayer(player: Player) {
    const { hero_id, skin_id, result, gender, game_title } = player;
    // Who has fled may look before the others have a result.
    this.gameResultIcon.node.active = !!result;
    if (result) this.gameResultIcon.picture = pictureOf(`userinfo/gameresult_${result}`);
    this.nickname.text = player.nickname;
    // Two fallbacks: an unlisted gender takes the plain color, and a color that can't be parsed
    // becomes white.
    this.nickname.color = parseColor(NAME_COLORS[gender] ?? PLAIN_NAME) ?? GameStyles.color_white;
    this.heroName.text = HeroDataMgr.getHeroCard(hero_id)?.Name ?? '';
    // Who has fled from the choice has no hero.
    if (hero_id) this.heroImg.loadSkinIcon(skin_id || hero_id);
    // The height is fitted to the number of cards, so that a large deck still finds room. The
    // touch handler is for native builds.
    for (const card of layCards(
      this.buildCardNode,
      player.build_cards,
      fittingHeight(CARD_HEIGHT, player.build_cards.length),
    ))
      if (GameCore.isNative) card.node.on('touchEnd', card.showCardInfoWin, card);
    this.mvpNode.active = player.is_mvp;
    this.titleNode.active = game_title.length > 0;
    showTitles(this.judgeLayout, game_title);
  }
}
