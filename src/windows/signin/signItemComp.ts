/*
 * Draws one day of the sign-in calendar and turns a tap into what the day allows. Setting `data`
 * creates the day's `DaySigning`, draws the reward and then the state; `updateView` alone is
 * enough when just the state has changed. It keeps the state it has drawn, and `signIn` acts on
 * that one, so a tap always matches what the player sees.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { cmsg } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ItemComp } from '#src/ui/items/itemComp.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DaySigning } from './daySigning.ts';
import { SignItemTips } from './signItemTips.ts';
import { type SlotState, stateOf } from './signSlot.ts';

type Day = cmsg.CRespSignInList_SignInDayConf;

const GIFT_FRAME = 'base/item/quality_3';

/** A day of the calendar with its reward. */
export class SignItemComp extends Component {
  itemComp!: ItemComp;
  /** Holds the light round a day that can be taken. */
  itemEff!: Node;
  dayLabel!: Label;
  btnBuqian!: Node;
  ground!: Sprite;

  private _data: Day | undefined;
  private state: SlotState = 'waiting';
  private signing: DaySigning | undefined;

  set data(data: Day) {
    this._data = data;
    // The state is passed as a function, since it is asked for again after a purchase and may
    // differ by then.
    this.signing = new DaySigning(data.Day, () => stateOf(data.Day) === 'canMakeUp', this);
    this.showReward(data);
    this.updateView();
  }
  get day(): number {
    return this._data?.Day ?? 0;
  }

  updateView() {
    const state = stateOf(this.day);
    this.state = state;
    const isOpen = state === 'canSign' || state === 'canMakeUp';
    this.itemComp.isRewarded = state === 'taken';
    this.btnBuqian.active = state === 'canMakeUp';
    // The picture named "signed" belongs to the day that can be signed now; days already taken get
    // the other one.
    this.ground.picture = assets.get(`popup/signin/bg_${state === 'canSign' ? 'signed' : 'unsign'}`, 'picture');
    // Clears the old light first, or repeated updates would pile up loops on the node.
    this.itemEff.destroyChildren();
    if (isOpen) EfeMgr.playEffLoop(EfeMgr.sign_ani, this.itemEff);
  }

  /** A tap anywhere on the day. */
  signIn() {
    if (this.state === 'canSign') this.signing?.sign();
    else if (this.state === 'canMakeUp') this.clickBuqian();
    else if (GameCore.isNative) this.showContents();
  }
  clickBuqian() {
    this.signing?.offerMakeUp();
    // Deferred and not called at once, so that a tip which the same tap brings up can be hidden as
    // well.
    this.scheduleOnce(() => TipsMgr.hideTip());
  }

  private showContents() {
    const { Reward = [] } = this._data ?? {};
    // Several rewards need the window that lists them, while a single one is explained by its own
    // item.
    if (Reward.length > 1) WinMgr.showWin(WinMgr.ITEMPACK, WinMgr.None, Reward, this.dayLabel.text, false);
    else this.itemComp.clickItemInfo();
  }
  private showReward({ Day, Reward, show_item_icon_id }: Day) {
    const { itemComp } = this;
    this.dayLabel.text = String(Day).padStart(2, '0') + words_ch.day;
    // More than one reward is shown as a single gift. Its tip then comes from `SignItemTips`, so
    // the item's own is turned off.
    const isGift = Reward.length > 1;
    itemComp.enableTips = !isGift;
    const pack = Reward.at(0);
    // A gift borrows the first reward's item but shows no number, as that would count just one of
    // its parts. An empty reward leaves the item undefined.
    itemComp.item = pack && { item_id: pack.Id, count: isGift ? 0 : pack.Count };
    if (!isGift) return;
    // Set after `item`, so that the gift's frame and icon replace those of the first reward.
    itemComp.frame.picture = assets.get(GIFT_FRAME, 'picture');
    itemComp.itemImg.load(`item/${show_item_icon_id}`);
    // An empty array drops a reward whose item is unknown, where `map` would leave a gap in the
    // lines.
    const lines = Reward.flatMap((pack) => {
      const name = ItemDataMgr.getItemDataById(pack.Id)?.Name;
      return name ? `    ${name}*${pack.Count}    \n` : [];
    });
    itemComp.node.addComponent(SignItemTips).init(words_ch.signGiftDesc + lines.join(''));
  }
}
