/*
 * Shows one daily hero task as a row and claims its reward. `init` copies the hero, the status and
 * the first reward into the bound nodes, and keeps the hero id and ladder type. `clickReward`
 * sends exactly these two, so a claim needs an `init` before it.
 */
import { assets, Component, type Node, type RichText, type Skeleton, type Sprite } from '#engine';
import { type gameconf, gamedef, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';

const {
  LADDER_HERO_QUEST_STATUS_INCOMPLETE: OPEN,
  LADDER_HERO_QUEST_STATUS_COMPLETE: COMPLETE,
  LADDER_HERO_QUEST_STATUS_REWARD: REWARDED,
} = gamedef.LadderHeroQuestStatus;

/**
 * COMPLETE has no words, because the claim button is what shows in that state.
 */
const STATUS_TEXTS = { [OPEN]: words_ch.heroTaskStatus2, [COMPLETE]: '', [REWARDED]: words_ch.heroTaskStatus3 };

/** The hero with whom to win, and what that gives. */
export class LadderTaskItem extends Component {
  ground!: Sprite;
  hero!: HeroItemComp;
  reward!: ItemComp;
  mask!: Node;
  statusText!: RichText;
  claimBtn!: Node;
  effect!: Skeleton;

  private heroId = 0;
  private ladderType: gameconf.LadderType = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPLADDERHERODAILYQUESTREWARD);

  init({ hero_id, status, rewards }: gamedef.LadderHeroDailyQuest, ladderType: gameconf.LadderType) {
    const isOwn = UserDataMgr.heroData.hasHero(hero_id);
    this.heroId = hero_id;
    this.ladderType = ladderType;
    this.ground.picture = assets.get(`popup/ladder/bg_mr_0${status === COMPLETE ? 1 : 2}`, 'picture');
    // OPEN shows neither mask nor button, COMPLETE only the button, REWARDED only the mask.
    this.mask.active = status === REWARDED;
    this.claimBtn.active = status === COMPLETE;
    // Who lacks the hero is led to him, whatever has become of the task.
    this.statusText.text = isOwn ? STATUS_TEXTS[status] : words_ch.heroTaskStatus1;
    if (status === OPEN) this.effect.play('animation', false);

    this.hero.heroId = hero_id;
    this.hero.isOwn = isOwn;
    // Only the first reward is shown. An empty list hides the node, and the next check keeps
    // `rewards[0]` from being read.
    this.reward.node.active = rewards.length > 0;
    if (rewards.length) this.reward.item = { item_id: rewards[0].Id, count: rewards[0].Count };
    this.reward.isRewarded = status === REWARDED;
  }

  clickReward() {
    // Goes through the one `request` object, so a double tap sends a single claim.
    this.request.send(() => WebSocketMgr.instance.ReqLadderHeroDailyQuestReward(this.heroId, this.ladderType));
  }
}
