import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { BattlePassLevelConf } from '#src/data/config/sheets/user.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';

/** Drawn by its name: what everybody gets, and what the advance pass adds; the second picture is for what is taken. */
const ground = (kind: 'jichu' | 'jinjie', isTaken: boolean) =>
  assets.get(`popup/battlepass/bg_tongxingzheng_${kind}_0${isTaken ? 2 : 1}`, 'picture');

/** A level of the pass with its two rewards. A touch takes what is due. */
export class BattlepassLevelItem extends Component {
  levelLabel!: Label;
  /** On the track, up to the player's level. */
  reached!: Node;
  baseBg!: Sprite;
  baseItem!: ItemComp;
  baseMask!: Node;
  /** Says that the reward can be taken. */
  baseClaim!: Node;
  advanceBg!: Sprite;
  advanceItem!: ItemComp;
  advanceMask!: Node;
  advanceClaim!: Node;
  advanceLock!: Node;

  /** Sends the claim of this level. */
  claim: ((level: number) => void) | undefined;

  private data: BattlePassLevelConf | undefined;

  get levelData(): BattlePassLevelConf | undefined {
    return this.data;
  }
  /** A row out of view keeps its data, and is drawn when it is first seen. */
  set levelData(data: BattlePassLevelConf | undefined) {
    this.data = data;
    if (this.life.loaded) this.updateView();
  }
  set setBgActive(isShown: boolean) {
    this.baseBg.node.active = this.advanceBg.node.active = isShown;
  }

  override onLoad() {
    this.updateView();
  }

  updateView() {
    const { bpData } = UserDataMgr;
    if (!this.data || !this.life.loaded) return;
    const { AdvanceReward, Level, Reward } = this.data;
    const isReached = bpData.isLevelSatisfy(Level);
    const taken = isReached ? bpData.getLevelRewardData(Level) : undefined;
    const isBaseTaken = !!taken?.reward_time;
    const isAdvanceTaken = !!taken?.advance_reward_time;

    this.levelLabel.text = StringUtils.Format(words_ch.bp_level_desc, Level);
    this.reached.active = isReached;
    this.baseClaim.active = isReached && !isBaseTaken;
    this.advanceClaim.active = isReached && !isAdvanceTaken && bpData.hasAdvanced;
    this.baseMask.active = isBaseTaken;
    // What the player has reached, and lacks only the pass for, is to tempt him.
    this.advanceMask.active = isAdvanceTaken || (!bpData.hasAdvanced && !isReached);
    this.advanceLock.active = !bpData.hasAdvanced;
    this.baseBg.picture = ground('jichu', isBaseTaken);
    this.advanceBg.picture = ground('jinjie', isAdvanceTaken);
    this.showItem(this.baseItem, Reward?.[0], isBaseTaken);
    this.showItem(this.advanceItem, AdvanceReward?.[0], isAdvanceTaken);
  }

  /** For the list: it draws itself when it first comes into view. */
  isInViewRect() {}

  onClick() {
    const { canClaim, data } = this;
    if (!canClaim || !data) return;
    AudioMgr.inst.playClick();
    this.claim?.(data.Level);
  }

  private get canClaim(): boolean {
    return this.baseClaim.active || this.advanceClaim.active;
  }

  private showItem(view: ItemComp, pack: ItemPack | undefined, isTaken: boolean) {
    view.node.active = !!pack;
    if (!pack) return;
    // On phones a tap would open the item's window too, over what the player claims.
    view.enableNativeTips = !this.canClaim;
    if (this.canClaim) view.node.off('touchEnd', view.clickItemInfo, view);
    view.enableTips = true;
    view.item = { item_id: pack.Id, count: pack.Count };
    view.isRewarded = isTaken;
  }
}
