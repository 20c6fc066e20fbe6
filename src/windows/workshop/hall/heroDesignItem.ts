import type { Node, RichText } from '#engine';
import type { gamedef } from '#proto';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { showTrial } from '../trial/trial.ts';
import { shareOf } from './votes.ts';

/** A hero on his plinth: as the tables have him, as the player has designed him, or as a published design has him. */
export class HeroDesignItem extends BaseComponent {
  heroItem!: HeroItemComp;
  voteInfoNode!: Node;
  voteInfoText!: RichText;
  playBtn!: Node;
  promptLabelNode!: Node;

  /** Among the player's votes, where his own counts too. Set before `heroData`. */
  isMyVote = false;
  /** Among the player's designs, where it can be tried. Set before `heroData`. */
  isMyDesign = false;
  isInReview = false;

  private _heroId = 0;
  private _heroData: gamedef.WorkshopHeroInfo | undefined;

  get heroId(): number {
    return this._heroId;
  }
  set heroId(id: number) {
    this._heroId = id;
    this._heroData = undefined;
    this.heroItem.heroId = id;
    this.showParts({});
  }

  /** Shows the player's own design of that hero. */
  set heroIdInReview(id: number) {
    this.heroId = id;
    this.showNumbers(WorkShopDataMgr.instance.getDesignHeroData(id).hero_base_data);
    this.showParts({ isInReview: true });
  }

  get heroData(): gamedef.WorkshopHeroInfo | undefined {
    return this._heroData;
  }
  /** Shows a published design of the present hero. */
  set heroData(design: gamedef.WorkshopHeroInfo) {
    this._heroData = design;
    if (design.hero_base_data) this.showNumbers(design.hero_base_data);
    const result = [shareOf(design), design.score];
    this.voteInfoText.text = this.isMyVote
      ? StringUtils.Format(words_ch.myVoteInfo, WorkShopDataMgr.instance.getMyVoteScore(design.design_id), ...result)
      : StringUtils.Format(words_ch.voteinfo, ...result);
    this.showParts({ hasVotes: true, canPlay: this.isMyDesign });
  }
  get designId(): number {
    return this._heroData?.design_id ?? 0;
  }

  hideAttri() {
    this.heroItem.hideAttriNode();
  }
  clickPlay() {
    showTrial(this.designId, this._heroId);
  }

  private showNumbers({ main_stats, strength, intellect, speed, hp, atk }: gamedef.WorkshopHeroBaseData) {
    this.heroItem.updateAttributeView(main_stats);
    this.heroItem.initAttribute(strength, intellect, speed);
    this.heroItem.initHpAndAtk(hp, atk);
  }
  private showParts({ isInReview = false, hasVotes = false, canPlay = false }) {
    this.isInReview = isInReview;
    this.promptLabelNode.active = isInReview;
    this.voteInfoNode.active = hasVotes;
    this.playBtn.active = canPlay;
  }
}
