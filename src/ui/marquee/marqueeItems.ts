import { Component, escapeMarkup, type Label, type RichText, tween } from '#engine';
import type { cmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { playUntil } from '../runtime/spines.ts';
import type { RunningText } from './runningText.ts';

/** One line of a broadcast on the screen. It tells once when it is over, and whoever made it removes it. */
export interface MarqueeItem extends Component {
  init(notify: cmsg.CNotifyChatMessage, done: HandlerData): void;
}

/** What the server tells. */
export class MarqueeSystemInfoItem extends Component implements MarqueeItem {
  line!: RunningText;

  init({ chat_message }: cmsg.CNotifyChatMessage, done: HandlerData) {
    this.line.run(chat_message?.msg ?? '', () => done.run());
  }
}

/** Room for a nickname and the text behind it. */
const SPEAKER_WIDTH = 510;
const GAP = 4;

/** What a player says through the big speaker. */
export class MarqueeTrumpetInfoItem extends Component implements MarqueeItem {
  nickname!: Label;
  line!: RunningText;

  init({ chat_message }: cmsg.CNotifyChatMessage, done: HandlerData) {
    const { nickname, line } = this;
    nickname.text = chat_message?.sender?.nickname ?? '';
    const { x, width } = nickname.node;
    line.node.x = x + width + GAP;
    line.node.width = SPEAKER_WIDTH - width - 2 * GAP;
    line.run(escapeMarkup((chat_message?.msg ?? '').replace(/[\r\n]+/g, '')), () => done.run());
  }
}

const NAME_COLOR = '#fdff79';
const SECONDS_TO_STAY = 3;
/** By the level that brings the banner. */
const BANNERS: { readonly [level: number]: { rim: string; y: number } } = {
  8: { rim: '#022e3e', y: -13 },
  12: { rim: '#432e85', y: -16 },
};

/** Tells of a great VIP's arrival, on the banner that his level has earned. */
export class MarqueeVipOnlineItem extends Component implements MarqueeItem {
  text!: RichText;
  effect!: RuntimeSpine;

  init({ chat_message }: cmsg.CNotifyChatMessage, done: HandlerData) {
    const { vip_level = 0, nickname = '' } = chat_message?.sender ?? {};
    const style = UserDataMgr.vipData.getLoginCardItemInfo(vip_level);
    if (!style) return done.run();
    const { rim, y } = BANNERS[style.viplevel];
    this.text.text = StringUtils.Format(words_ch.vip_marqueeVipOnline, rim, NAME_COLOR, escapeMarkup(nickname));
    this.text.node.y = y;
    const stay = () => {
      this.effect.playAnimtion(true, 'loop');
      tween(this.node)
        .delay(SECONDS_TO_STAY)
        .call(() => done.run())
        .start();
    };
    playUntil(this.effect, style.effPath, { shareLeft: 0.5, stays: true }, stay);
  }
}
