import { Component, type ComponentClass, type Node, type Point, stage } from '#engine';
import { type cmsg, gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { ViewUtil } from '../view/viewUtil.ts';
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

/** On each lane one line runs at a time. Without a window it has its own height, from the middle of the screen. */
class Lane extends TaskQueueAuto {
  private item: Node | undefined;
  /** Where its line stands now. */
  private present: Point = { x: 0, y: 0 };

  constructor(
    private readonly itemClass: ComponentClass<MarqueeItem>,
    private readonly prefab: string,
    readonly y: number,
    /** Of a line. */
    readonly height = 44,
  ) {
    super();
    this.place(0, y);
  }

  place(x: number, y: number) {
    this.present = { x, y };
    if (this.item?.isValid) this.item.setPosition(x, y);
  }

  run(parent: Node, notify: cmsg.CNotifyChatMessage, done: () => void) {
    const item = ViewUtil.createPrefabNode(this.prefab)?.component(this.itemClass);
    if (!item) return done();
    this.item = item.node;
    // The toasts stand above it.
    item.node.height = this.height;
    item.node.setPosition(this.present.x, this.present.y);
    parent.addChild(item.node);
    const end = () => {
      item.node.destroy();
      done();
    };
    item.init(notify, new HandlerData(end));
  }
}

/** While a window is open, the lines stand on its lower edge: no window has titles, tabs or currencies there. */
class LinePlaces extends Component {
  ctrl!: MarqueeInfoCtrl;

  override update() {
    const { system, trumpet, vipOnline } = this.ctrl;
    if (!WinMgr.isMiddleTaken) {
      // A phone's chat fills the left of the screen.
      const x = WinMgr.isPopWin(WinMgr.CHAT) ? stage.world.width / 2 - HALF_LINE : 0;
      for (const lane of [system, trumpet]) lane.place(x, lane.y);
      return vipOnline.place(0, vipOnline.y);
    }
    let edge = -stage.world.height / 2;
    for (const lane of [trumpet, system, vipOnline]) {
      lane.place(0, edge + lane.height / 2);
      if (!lane.getCurTaskFinsh()) edge += lane.height;
    }
  }
}

/** The broadcasts that cross the upper part of a scene. */
export class MarqueeInfoCtrl {
  readonly system = new Lane(MarqueeSystemInfoItem, 'prefabs/common/marqueeSystem', 296);
  readonly trumpet = new Lane(MarqueeTrumpetInfoItem, 'prefabs/common/marqueeTumpet', 235);
  readonly vipOnline = new Lane(MarqueeVipOnlineItem, 'prefabs/common/marqueeVipOnline', 389, 96);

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
