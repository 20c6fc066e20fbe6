/*
 * Pages through the build cards of one hero and tells how each is come by. open subscribes to the
 * news and draws the first page; showPage sets the card and the arrows and then calls refresh,
 * which answers the news as well. refresh separates a hero the player lacks, a card with a text
 * and a card with a chain of quests, and each way ends in showReward for the button, the mark of a
 * taken reward and the light. showChain leaves the present quest in questId, and that is what
 * getReward claims.
 */
import type { Label, Node } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { PageComp } from '#src/ui/controls/pageComp.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import { QuestClaim } from '#src/ui/quests/questClaim.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import { TabView } from '#src/ui/tabView.ts';

const CARD_SCALE = 1.44;

/** A card arrives after the news that its quest was rewarded. */
const newsOfCards = () => [
  GameCore.NOTIFY_QUESTDATA,
  GameCore.UPDATE_REWARDED_QUEST,
  GameCore.NOTIFY_UPDATEBUILDCARD,
  GameCore.BUILD_UPDATE_CARD,
];

/** The build cards that belong to one hero, and how each is come by: by a chain of quests, or as its text says. */
export class ExclusivebuildcardView extends TabView {
  effNode!: Node;
  buildCardComp!: BuildCardComp;
  pageComp!: PageComp;
  prevNode!: Node;
  nextNode!: Node;
  cardCountLabel!: Label;
  /** In place of all that follows, while the player lacks the hero. */
  notOwnNode!: Node;
  questName!: Label;
  /** How far the chain has come, and how far its present quest. */
  questCountLabel!: Label;
  conditonCountLabel!: Label;
  progressNode!: Node;
  progressUitrans!: Node;
  /** Of a full bar. */
  progressWidth = 324;
  getBtn!: CommonBtn;
  rewardedNode!: Node;

  private heroId = 0;
  private cardIds: readonly number[] = [];
  /**
   * Set by showChain alone, so it keeps the quest of the last chain shown while a card without one
   * is on view.
   */
  private questId = 0;
  private light: ClaimLight | undefined;
  private readonly request = new QuestClaim();

  get currentCardId(): number {
    // Gives 0 when the pager points outside the list.
    return this.cardIds[this.pageComp.currentIndex] ?? 0;
  }

  open(heroId: number) {
    this.heroId = heroId;
    this.cardIds = CardDataMgr.getExclusiveBuildcard(heroId) ?? [];
    // A hero without cards subscribes to nothing and draws no page.
    if (!this.cardIds.length) return;
    for (const event of newsOfCards()) GameCore.on(event, this.refresh, this);
    this.pageComp.node.on('pageChanged', this.showPage, this);
    this.buildCardComp.node.on('touchEnd', () => this.buildCardComp.showCardInfoWin(), this);
    const hasPages = this.cardIds.length > 1;
    // A single card leaves the pager's maximum alone, as pager and count are hidden then.
    if (hasPages) this.pageComp.max = this.cardIds.length;
    this.pageComp.node.active = this.cardCountLabel.node.active = hasPages;
    this.showPage(0);
  }

  override start() {
    EfeMgr.playEffLoop(EfeMgr.exclusive, this.effNode);
  }

  prevClick() {
    this.pageComp.prev();
  }
  nextClick() {
    this.pageComp.next();
  }
  getReward() {
    this.request.take(this.questId);
  }

  refresh() {
    const isOwned = UserDataMgr.heroData.hasHero(this.heroId);
    const card = CardDataMgr.GetBuildCardData(this.currentCardId);
    // Quests count only for an owned hero whose card has no text of its own. A false or undefined
    // result on the way falls through to the empty list, so the length can be tested below.
    const quests = (isOwned && !card?.HowToGet && card?.ExclusiveQuestIds) || [];
    this.notOwnNode.active = !isOwned;
    this.questName.node.active = isOwned;
    this.questCountLabel.node.active = this.progressNode.active = quests.length > 0;
    // Set even if the hero is missing, which does no harm to the display, since the label's node
    // was switched off above.
    if (!quests.length) this.questName.text = card?.HowToGet;
    if (card && quests.length) this.showChain(card, quests);
    else this.showReward(false, false);
  }

  private showPage(index: number) {
    this.prevNode.active = index > 0;
    this.nextNode.active = index < this.cardIds.length - 1;
    // The index starts at 0, so the first of two cards reads 1/2.
    this.cardCountLabel.text = `${index + 1}/${this.cardIds.length}`;
    this.buildCardComp.scale = CARD_SCALE;
    this.buildCardComp.cardId = this.currentCardId;
    this.refresh();
  }

  /** The first quest whose reward hasn't been taken; with all taken the last. */
  private showChain({ Id }: BuildCardConf, ids: readonly number[]) {
    const quests = UserDataMgr.questData;
    const open = ids.findIndex((id) => !quests.questIsRewarded(id));
    // findIndex gives -1 once all are taken, and the last quest stands in. With five quests and
    // two rewarded, open and place are 2 and the count reads 3/5; with all rewarded it reads 5/5.
    const place = open < 0 ? ids.length - 1 : open;
    this.questId = ids[place];
    // A quest without a condition has goal 0, which the width below has to allow for.
    const goal = QuestDataMgr.getQuestFirstCondition(this.questId)?.Count ?? 0;
    const count = quests.getQuestConditonProgress(this.questId);
    this.questCountLabel.text = `${place + 1}/${ids.length}`;
    this.questName.text = QuestDataMgr.getQuestData(this.questId)?.Desc;
    this.conditonCountLabel.text = `${count}/${goal}`;
    // A goal of 0 gives width 0 instead of a division by zero. At 19 of 20 a full width of 324
    // becomes 307.8, and a count beyond the goal stays at 324.
    this.progressUitrans.width = goal && this.progressWidth * Math.min(1, count / goal);
    this.showReward(open >= 0, open < 0);
    this.buildCardComp.isOwn = UserDataMgr.buildCardData.hasCard(Id);
  }

  private showReward(isOffered: boolean, isTaken: boolean) {
    // Without an offer the quest isn't asked about, because questId may still belong to another
    // card.
    const isComplete = isOffered && UserDataMgr.questData.questIsComplete(this.questId);
    this.getBtn.node.active = isOffered;
    this.getBtn.interactable = isComplete;
    this.rewardedNode.active = isTaken;
    // Made at the first call and kept, so later refreshes just switch the one light on the button.
    this.light ??= new ClaimLight(this.getBtn.node);
    this.light.active = isComplete;
  }
}
