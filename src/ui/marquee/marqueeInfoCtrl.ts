import { Component, type ComponentClass, type Node, type Point, stage } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { BaseWindow } from '../window/baseWindow.ts';
import { WinMgr } from '../window/winMgr.ts';
import { isOfSystem, nextBroadcast } from './broadcastText.ts';
import {
  type MarqueeItem,
  MarqueeSystemInfoItem,
  MarqueeTrumpetInfoItem,
  MarqueeVipOnlineItem,
} from './marqueeItems.ts';

const { ChatMsgVipUserOnline, ChatMsgSpeaker, ChatMsgStopServer } = gameconf.ChatMsgType;

/** With a little room at its end. */
const HALF_LINE = 330;

/** On each lane one line runs at a time. */
class Lane extends TaskQueueAuto {
  private item: Node | undefined;
  /** Where its line stands now. */
  private present: Point;

  constructor(
    private readonly itemClass: ComponentClass<MarqueeItem>,
    private readonly prefab: string,
    private readonly y: number,
    private readonly yAboveTitles = y,
  ) {
    super();
    this.present = { x: 0, y };
  }

  place(isAboveTitles: boolean, x: number) {
    this.present = { x, y: isAboveTitles ? this.yAboveTitles : this.y };
    if (this.item?.isValid) this.item.setPosition(this.present.x, this.present.y);
  }

  run(parent: Node, notify: cmsg.CNotifyChatMessage, done: () => void) {
    const item = ViewUtil.createPrefabNode(this.prefab)?.component(this.itemClass);
    if (!item) return done();
    this.item = item.node;
    item.node.setPosition(this.present.x, this.present.y);
    parent.addChild(item.node);
    const end = () => {
      item.node.destroy();
      done();
    };
    item.init(notify, new HandlerData(end));
  }
}

/** Keeps the running lines off the title of a window in the middle of the screen, unless a banner stands up there. */
class LinePlaces extends Component {
  ctrl!: MarqueeInfoCtrl;

  override update() {
    const { system, trumpet, vipOnline } = this.ctrl;
    const top = WinMgr.lastPopup?.component(BaseWindow);
    const hasHeader = !!top && (top.isBlur || top.isFullScreen || WinMgr.hasDrawWin());
    const isAbove = hasHeader && vipOnline.getCurTaskFinsh();
    // A phone's chat fills the left of the screen.
    const x = WinMgr.isPopWin(WinMgr.CHAT) ? stage.world.width / 2 - HALF_LINE : 0;
    for (const lane of [system, trumpet]) lane.place(isAbove, x);
  }
}

/** The broadcasts that cross the upper part of a scene. */
export class MarqueeInfoCtrl {
  readonly system = new Lane(MarqueeSystemInfoItem, 'prefabs/common/marqueeSystem', 296, 418);
  readonly trumpet = new Lane(MarqueeTrumpetInfoItem, 'prefabs/common/marqueeTumpet', 235, 358);
  readonly vipOnline = new Lane(MarqueeVipOnlineItem, 'prefabs/common/marqueeVipOnline', 389);

  constructor(private readonly node: Node) {
    node.addComponent(LinePlaces).ctrl = this;
  }

  addInfo(notify: cmsg.CNotifyChatMessage) {
    const { msg_type, sender } = notify.chat_message ?? {};
    if (!msg_type || (GameCore.isInGame && msg_type !== ChatMsgStopServer)) return;
    if (isOfSystem(msg_type)) this.addSystemInfo(notify);
    else if (msg_type === ChatMsgSpeaker) this.trumpet.pushTask((done) => this.trumpet.run(this.node, notify, done));
    else if (msg_type === ChatMsgVipUserOnline && sender?.is_vip_active)
      if (UserDataMgr.vipData.getLoginCardItemInfo(sender.vip_level))
        this.vipOnline.pushTask((done) => this.vipOnline.run(this.node, notify, done));
  }

  /** The scene ends, and its lines with it. */
  clear() {
    for (const lane of [this.system, this.trumpet, this.vipOnline]) lane.clearTask();
  }

  /** One line for each hero or card that it tells of. */
  private addSystemInfo(notify: cmsg.CNotifyChatMessage) {
    // The lines share a copy, from which each takes its own.
    const shared = structuredClone(notify);
    const message = shared.chat_message;
    if (!message) return;
    if (!GameCore.isInGame) message.channel = gameconf.ChatChannelType.ChatChannelSystem;
    const { heroes = [], build_cards = [] } = message.param ?? {};
    for (let left = Math.max(1, heroes.length, build_cards.length); left; left--)
      this.system.pushTask((done) => {
        message.msg = nextBroadcast(message);
        if (!message.msg) return done();
        this.system.run(this.node, shared, done);
        // Only so does it come into the chat.
        SocialDataMgr.instance.addChatMsg(shared);
      });
  }
}
