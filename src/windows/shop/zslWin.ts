/*
 * Offers the first good under its tag for sale, or shows the remaining time while the player holds
 * the token. `show` fetches the good and connects the second tick; `updateView` then reads the
 * state afresh on each tick, so a finished payment or an expired token appears without an event of
 * its own.
 */
import type { Label } from '#engine';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ShopDataMgr, type ShopItem } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { priceText } from '#src/ui/items/priceText.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const DAY = 86_400;

/** Sells the gods' token, and shows how long it still holds. */
export class ZslWin extends BaseWindow {
  bgImg!: RuntimeImg;
  btnBuy!: CommonBtn;
  buyPrompLabel!: Label;
  zslCountDownLabel!: Label;

  override isBlur = true;
  override hideBanner = true;

  private good: ShopItem | undefined;

  override show() {
    this.bgImg.load('popup/bg_zsl');
    // An empty list leaves the good undefined, and `clickBuy` then does nothing.
    [this.good] = ShopDataMgr.getShopItemsByTag(ShopTagType.zsl);
    // It stays golden while the token holds.
    this.btnBuy.enableGrayScale = false;
    this.btnBuy.disabled = undefined;
    GameCore.on(GameCore.SECOND_TICK, this.updateView, this);
    this.updateView();
  }

  clickBuy() {
    if (this.good) GameCore.startRecharge(this.good);
  }

  private updateView() {
    const isActive = UserDataMgr.itemData.hasGodsToken;
    this.buyPrompLabel.node.active = !isActive;
    this.zslCountDownLabel.node.active = isActive;
    // A held token is shown even if there is no good to sell. With neither, the button is left as
    // it is.
    if (isActive) this.zslCountDownLabel.text = timeLeft();
    else if (!this.good) return;
    this.btnBuy.interactable = !isActive;
    // After the return above the good can be missing only while the token is active; the check is
    // there for the type of `Price`.
    this.btnBuy.labelstring = isActive || !this.good ? words_ch.zsl_active_label : priceText(this.good.Price);
  }
}

function timeLeft(): string {
  const end = UserDataMgr.itemData.getItemById(ItemDataMgr.GODSTOKENFREE)?.expire_time;
  // An end of 0 or none at all means that the token does not run out.
  if (!end) return StringUtils.Format(words_ch.zsl_countdown_label, words_ch.forever, '');
  const left = end - GameCore.serverTimeStamp;
  // With 90061 seconds left this is 1 day, and the remaining 3661 give 01:01:01. Under a day the
  // part for the days stays empty.
  const days = Math.floor(left / DAY);
  const clock = DateUtils.timeRemainDesc2(left % DAY);
  return StringUtils.Format(words_ch.zsl_countdown_label, days ? days + words_ch.day : '', clock);
}
