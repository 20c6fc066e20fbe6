/*
 * Shows one book of heroes, with everything on the plate following the hero chosen in the
 * carousel. The book's id arrives in show and is used in start, which fills the carousel, the
 * rewards and the first hero. From then on a change of index redraws the hero, while news of
 * heroes or restored data redraws the carousel, the hero and the rewards.
 */
import type { Label, Node, Sprite } from '#engine';
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showPicture, showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import { defaultNumbersOf } from '#src/ui/heroes/heroNumbers.ts';
import { addSpellBlock } from '#src/ui/heroes/spellBlock.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import type { QuestRewards } from '#src/ui/items/questRewards.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { HeroSlideComp } from '../slideComp.ts';

const SPELLS = { width: 380 };
/** Its parts follow a few frames apart, as each picture is painted when it is first seen. */
const ENTRANCE = { texts: 0.04, heads: 0.08, rewards: 0.12, fade: 0.15 };
const DIGIT = { width: 18, gap: 18 };

/** One book of heroes: its heroes in a carousel, all about the one in the middle, and the book's rewards. */
export class HeroBookInfoWin extends BaseWindow {
  bgSpine!: RuntimeSpine;
  /** Holds all that is said of the hero. */
  plate!: Node;
  heroImg!: RuntimeImg;
  rareNode!: Node;
  heroName!: Label;
  forceIcon!: Sprite;
  force2Icon!: Sprite;
  spellContainer!: Node;
  strengthSp!: Sprite;
  speedSp!: Sprite;
  intellectSp!: Sprite;
  strengthLabel!: NumLabel;
  speedLabel!: NumLabel;
  intellectLabel!: NumLabel;
  atkLabel!: Label;
  hpLabel!: Label;
  bookName!: Label;
  composeComp!: ComposeViewComp;
  heroSlider!: HeroSlideComp;
  questRewards!: QuestRewards;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemIds = [GameCore.heroItemId];

  private bookId = 0;

  override show(bookId: number) {
    // Has to be kept before start runs, which looks up the book by it; the initial 0 stands for no
    // choice yet.
    this.bookId = bookId;
    playThenLoop(this.bgSpine, 'UI/shoucangce_bg/shoucangce_star1');
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.updateView, this);
    // Here the rewards are the listener themselves, so a collected quest redraws them and leaves
    // the hero alone.
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.questRewards.updateView, this.questRewards);
    GameCore.onDataRestored(this.updateView, this);
    for (const label of [this.strengthLabel, this.speedLabel, this.intellectLabel]) label.init(DIGIT.width);
    // An unknown book falls back to empty lists, so the window opens without heroes or rewards
    // instead of failing.
    const { Name, HeroIds = [], QuestIds = [] } = HeroDataMgr.getHeroCollectionData(this.bookId) ?? {};
    this.bookName.text = Name;
    this.heroSlider.node.on('indexChanged', this.showHero, this);
    this.heroSlider.setData(HeroIds);
    // The first hero is drawn here directly, so it doesn't depend on whether setData reports a
    // change of index. An empty book has none to draw.
    if (HeroIds.length) this.showHero();
    this.questRewards.questIds = QuestIds;
    ViewUtil.fadeIn(this.plate, ENTRANCE.texts, ENTRANCE.fade);
    ViewUtil.fadeIn(this.heroSlider.node, ENTRANCE.heads, ENTRANCE.fade);
    ViewUtil.fadeIn(this.questRewards.node, ENTRANCE.rewards, ENTRANCE.fade);
  }

  private updateView() {
    // The carousel goes first, as showHero reads the chosen hero from it.
    this.heroSlider.updateView();
    this.showHero();
    this.questRewards.updateView();
  }

  private showHero() {
    const heroId = this.heroSlider.selectHeroId;
    const hero = HeroDataMgr.getHeroCard(heroId);
    // Without a card the plate stays as it was, since everything below reads from the card.
    if (!hero) return;
    this.heroImg.loadTransparentSkinById(UserDataMgr.heroData.getHeroSkinId(heroId), true);
    this.heroName.text = hero.Name;
    showPicture(this.forceIcon, `base/baseui/force_${hero.Force}`);
    showPicture(this.force2Icon, `popup/illustratedbook/mainwin/force_${hero.Force}`);
    showRareGlow(this.rareNode, hero.Rarity === gameconf.HeroRarityType.HRTSuperRare);

    const { strengthSp, strengthLabel, speedSp, speedLabel, intellectSp, intellectLabel } = this;
    // Icon and label alternate, in the order strength, speed, intellect; showStats gets them as
    // one tuple, so the order counts.
    const plates = [strengthSp, strengthLabel, speedSp, speedLabel, intellectSp, intellectLabel] as const;
    // These are the hero's default numbers, not those of the player's own copy, so a hero he lacks
    // can be shown just as well.
    showStats(plates, defaultNumbersOf(heroId), hero);
    this.atkLabel.text = `${words_ch.atk}${hero.Atk}`;
    this.hpLabel.text = `${words_ch.hp}${hero.Hp}`;

    // The method runs again for each change of hero or data, and without this the spells of the
    // previous hero would remain above the new ones.
    this.spellContainer.destroyChildren();
    for (const spellId of hero.SpellIds ?? []) addSpellBlock(this.spellContainer, SPELLS, spellId);
    this.showCompose(heroId);
  }

  private showCompose(heroId: number) {
    // Composing is offered only for a hero who is both missing and has an item pack to be made
    // from. Once the player gets him, the update comes through showHero to this line and hides the
    // offer.
    const canBeMade = !UserDataMgr.heroData.hasHero(heroId) && !!HeroDataMgr.getHeroComposeItemPack(heroId);
    this.composeComp.node.active = canBeMade;
    if (!canBeMade) return;
    this.composeComp.category = gameconf.RecruitCategoryType.RCTHero;
    this.composeComp.showHeroCompose(heroId);
  }
}
