/*
 * Introduces a tutorial battle with the player's head, both heroes' names and pictures, and a line
 * about the rewards. One row of the guide's table supplies the ids, except that a hero stored in
 * the player's guide data takes precedence over the row's own. The button then closes the window
 * and emits the event that starts the battle.
 */
import type { Label, Node, RichText } from '#engine';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { BattleGuide } from '#src/data/config/sheets/guide.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { qualityHexOf } from '#src/ui/items/itemLook.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Round the rewards' text. */
const MARGIN = { width: 40, height: 10 };

/**
 * An item whose type has a word is shown as type and name, without its count; any other as name
 * and count, so three of an item read 【name x3】, written without the space. The name takes the
 * colour of the item's quality.
 */
function describe({ Id, Count }: ItemPack): string {
  const item = ItemDataMgr.getItemDataById(Id);
  const kind = findWord(`itemtype_${item?.ItemType}`);
  const name = `<color=${qualityHexOf(Id)}>${item?.Name}</color>`;
  return kind ? `【${kind}·${name}】 ` : `【${name}x${Count}】 `;
}

/**
 * An unknown hero gives an empty name instead of an error.
 */
const nameOf = (heroId: number) => HeroDataMgr.getHeroCard(heroId)?.Name ?? '';

/** Before each of the tutorial's own battles: who fights whom, and what for. */
export class BattleGuideInfoWin extends BaseWindow {
  bgImg!: RuntimeImg;
  userHead!: UserHeadComp;
  selfImg!: RuntimeImg;
  enemyImg!: RuntimeImg;
  selfHeroName!: Label;
  enemyNicknameLabel!: Label;
  rewardBgTrans!: Node;
  rewardText!: RichText;
  /** For developers. */
  skipNode!: Node;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show({ guideId, selfHeroId, enemyHeroId }: BattleGuide) {
    AudioMgr.inst.playUIOpen();
    this.bgImg.load('popup/gameresult_bg', true, this.clearBg, this);
    this.skipNode.active = GameCore.isDebug;

    const { head_item_id, head_border_item_id } = GameCore.myUserData?.baseInfo?.avatar_data ?? {};
    // Used for the name, the picture and the reward line alike, so that all three speak of the
    // same hero. `selfHeroId` counts only while `headHeroId` is null or undefined.
    const heroId = UserDataMgr.instance.guideData.headHeroId ?? selfHeroId;
    this.userHead.headId = head_item_id;
    this.userHead.borderId = head_border_item_id;
    this.selfHeroName.text = nameOf(heroId);
    this.enemyNicknameLabel.text = nameOf(enemyHeroId);
    // The two are large: painted in one frame with the rest, they would make it a long one.
    this.scheduleOnce(() => this.selfImg.load(`guide/avatar_big/${heroId}`), 0.1);
    this.scheduleOnce(() => this.enemyImg.load(`guide/avatar_big/${enemyHeroId}`), 0.2);
    this.showRewards(GuideConf.getRewardByGuideId(guideId), nameOf(heroId), nameOf(enemyHeroId));
  }

  startClick() {
    // Closing comes first, so this window is already on its way out when the listeners set up the
    // battle.
    this.onClose();
    GameCore.emit(GameCore.INIT_BATTLE_GUIDE);
  }
  clickSkip() {
    UserDataMgr.instance.guideData.skipGuide();
  }

  private showRewards(rewards: ItemPack[] | undefined, own: string, enemy: string) {
    // A guide without a reward entry hides the background too, which would otherwise stand there
    // without text.
    this.rewardBgTrans.active = !!rewards;
    if (!rewards) return;
    const list = rewards.map(describe).join('');
    this.rewardText.text = StringUtils.Format(words_ch.battle_guide_reward, own, enemy, list);
    // Measured in a scheduled call and not right after the text is set, so that the rich text has
    // its new size by then.
    this.scheduleOnce(() => {
      const { width, height } = this.rewardText.node;
      // Fractions are dropped before the margin is added: a text of 300.6 by 48.2 gets a
      // background of 340 by 58.
      this.rewardBgTrans.setSize(Math.floor(width) + MARGIN.width, Math.floor(height) + MARGIN.height);
    });
  }
}
