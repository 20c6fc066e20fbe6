/*
 * Fills one page for either a hero or a skin. Both ways in go through `present`, which clears the
 * old texts and starts the flash, the voice and the speech bubble; after it each adds its own
 * name, marks and text blocks. The picture follows a step later from the stored skin id. Numbers
 * are worked out for a hero only, and the page can be filled again, since each call sets anew what
 * the other may have switched.
 */
import {
  Component,
  type Label,
  type Node,
  type Skeleton,
  type Sprite,
  STEP_SECONDS,
  type Tween,
  Widget,
} from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { showPicture, showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import { defaultNumbersOf } from '#src/ui/heroes/heroNumbers.ts';
import { addSpellBlock, addTextBlock } from '#src/ui/heroes/spellBlock.ts';
import { showStats } from '#src/ui/heroes/statPlates.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const MASK_WIDTH = 613;
const TEXT_LOOK = { width: 354 };

/** The page that reveals a hero or a skin: its picture over the whole screen, its first words, and what it is. */
export class HeroCardNewInfo extends Component {
  itemImg!: RuntimeImg;
  burst!: Skeleton;
  /** The dark side on which the texts stand. */
  bgMask!: Node;
  itemName!: Label;
  forceIcon!: Sprite;
  qualityIcon!: Sprite;
  rareGlow!: Node;
  /** Holds the numbers, which a skin doesn't have. */
  numbersNode!: Node;
  atkLabel!: Label;
  hpLabel!: Label;
  stengthSp!: Sprite;
  speedSp!: Sprite;
  intellectSp!: Sprite;
  /** Strength, speed and intellect, each on its sign. */
  attributeNodes!: NumLabel[];
  spellContainer!: Node;
  /** The speech bubble, and its text. */
  bgLines1!: Node;
  labelLines1!: Label;

  /**
   * Kept so that filling the page again can stop a fade that is still running on the same bubble.
   */
  private bubbleFade: Tween<Node> | undefined;
  /**
   * Read by `showArt`, which runs later and is given no argument.
   */
  private skinId = 0;

  showHero(heroId: number) {
    const hero = HeroDataMgr.getHeroCard(heroId);
    const isSuperRare = HeroDataMgr.isSuperRare(heroId);
    // Must come before the spell blocks are added, because it empties their container. The picture
    // and the voice are looked up separately and may belong to different skins.
    this.present(hero, UserDataMgr.heroData.getHeroSkinId(heroId), UserDataMgr.heroData.getDubHeroId(heroId));
    this.itemName.text = hero?.Name;
    showPicture(this.qualityIcon, isSuperRare ? 'kit/superRare' : undefined);
    showRareGlow(this.rareGlow, isSuperRare);
    this.showNumbers(heroId);
    for (const id of hero?.SpellIds ?? []) addSpellBlock(this.spellContainer, TEXT_LOOK, id);
  }

  showSkin(skinId: number) {
    const skin = HeroDataMgr.getHeroSkinData(skinId);
    const hero = skin && HeroDataMgr.getHeroCard(skin.HeroId);
    // A skin without a voice of its own speaks with that of the hero's original skin, or is asked
    // for itself if none is known.
    this.present(hero, skinId, skin?.hasDubbing ? skinId : (hero?.OriginSkin ?? skinId));
    this.itemName.text = skin?.Name;
    showPicture(this.qualityIcon, skin && HeroDataMgr.getSkinQualityRes(skin.Quality));
    showRareGlow(this.rareGlow, false);
    // `showNumbers` switches this on for a hero, so it has to be switched off here.
    this.numbersNode.active = false;
    // Without a title of its own the story stands under the skin's name.
    if (skin?.Story) addTextBlock(this.spellContainer, TEXT_LOOK, skin.StoryTitle ?? skin.Name, skin.Story);
  }

  /** `voice` is the skin whose lines are spoken. */
  private present(hero: HeroCardConf | undefined, skinId: number, voice: number) {
    this.placeMask();
    this.spellContainer.destroyChildren();
    showPicture(this.forceIcon, hero?.Force ? `base/baseui/force_${hero.Force}` : undefined);
    this.skinId = skinId;
    // Comes behind the flash too: the first frame has the texts.
    this.scheduleOnce(this.showArt, STEP_SECONDS);
    this.burst.play('animation');
    AudioMgr.inst.playDub(`${voice}_start`, undefined, true);

    // Without a line the bubble is hidden, though the voice has been asked for all the same.
    const line = HeroDataMgr.getStartDubBySkinId(voice)?.line;
    this.labelLines1.text = line;
    this.bgLines1.active = !!line;
    this.bubbleFade?.stop();
    this.bubbleFade = ViewUtil.fadeIn(this.bgLines1, 0, 0.5);
  }

  private showArt() {
    this.itemImg.loadFullSkinById(this.skinId);
  }

  /** On a wide phone it reaches out under the notch. */
  private placeMask() {
    const beyond = ViewUtil.isNotchScreen() ? ViewUtil.convertionNotchScreen(GameCore.iphoneWidth + 10, 0) : 0;
    // A negative margin pushes the right edge out past the parent's; without a notch it is 0 and
    // the mask ends flush.
    this.bgMask.component(Widget)!.right = -beyond;
    this.bgMask.width = MASK_WIDTH + ViewUtil.convertionNotchScreen(150, 0);
  }

  /** A number that is 0 isn't shown. */
  private showNumbers(heroId: number) {
    // Attack and health go to plain labels further down; what remains in `stats` is for the three
    // signs.
    const { atk, hp, ...stats } = defaultNumbersOf(heroId);
    const [strengthNum, speedNum, intellectNum] = this.attributeNodes;
    const { stengthSp, speedSp, intellectSp } = this;
    const hero = HeroDataMgr.getHeroCard(heroId);
    showStats([stengthSp, strengthNum, speedSp, speedNum, intellectSp, intellectNum], stats, hero);
    // Comes after `showStats`, since it reads the number that each label holds by then; one that
    // holds none counts as 0.
    for (const digits of this.attributeNodes) showRowOf(digits, digits.num ?? 0);
    this.atkLabel.text = words_ch.atk + atk;
    this.hpLabel.text = words_ch.hp + hp;
    showRowOf(this.atkLabel, atk);
    showRowOf(this.hpLabel, hp);
    this.numbersNode.active = true;
  }
}

/**
 * Switches the parent, so that whatever stands beside the number goes with it. The component's
 * node must therefore have a parent that belongs to this number alone.
 */
function showRowOf({ node }: Component, value: number) {
  node.parent!.active = value !== 0;
}
