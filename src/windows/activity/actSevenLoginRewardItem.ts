import { assets, type Label, type Node, type Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { showRareGlow } from '#src/ui/heroes/heroMarks.ts';
import { ClaimableReward } from './claimableReward.ts';

const PICTURES = 'popup/activity/sevenDay';
const CLAIM_COLOR = 0xffda75;
const TOMORROW_COLOR = 0x7bd6bd;
/** Each day stands one step higher than the one before, round the fourth. */
const STEP = 30;
const MIDDLE_DAY = 4;

/** One of the seven days on which a new player comes: its reward is taken, to be claimed, or ahead. */
export class ActSevenLoginRewardItem extends ClaimableReward {
  /** All that is seen. */
  body!: Node;
  bg!: Sprite;
  dayIcon!: Sprite;
  labStatus!: Label;
  mask!: Node;
  selectNode!: Node;
  effNode!: Node;
  button!: CommonBtn;

  set select(isSelected: boolean) {
    this.selectNode.active = isSelected;
  }
  set finallDay(isLast: boolean) {
    this.bg.picture = assets.get(`${PICTURES}/${isLast ? 'bg_db_j' : 'bg_db_l'}`, 'picture');
    this.effect = `UI/actSeven/dlfl/${isLast ? '7rilingqu' : 'kelingqu'}`;
    showRareGlow(this.effNode, isLast);
  }
  set isTomorrowReward(isTomorrow: boolean) {
    if (isTomorrow) this.tell(words_ch.click_tomorrow_reward, TOMORROW_COLOR);
  }

  init(questId: number, day: number) {
    this._questId = questId;
    this.body.y = (day - MIDDLE_DAY) * STEP;
    this.dayIcon.picture = assets.get(`${PICTURES}/bg_sz_0${day}`, 'picture');
  }

  override updateQuestStatus() {
    super.updateQuestStatus();
    this.mask.active = this.state === 'rewarded';
    this.tell(this.state === 'complete' ? words_ch.click_get_reward : '', CLAIM_COLOR);
  }

  private tell(text: string, color: number) {
    Object.assign(this.labStatus, { text, color });
  }
}
