/*
 * Welcomes the player in a guild with a flag that unrolls, an emblem that lights up on it and a
 * spine animation behind the name. onLoad starts the tweens of the images, while show keeps the
 * callback and plays the animation. Both read the guild from UserDataMgr and paint nothing without
 * one.
 */
import { type Label, type Node, tween } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playToEnd } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const SPINE = 'UI/guild/guild';
/** The flag comes first; its emblem lights up on it. */
const FLAG = { delay: 0.116, from: 127.5, seconds: 0.234 };
/**
 * The emblem starts 0.1709 seconds after the flag and is fully lit at 0.4533, while the pole still
 * unrolls until 0.566.
 */
const EMBLEM = { delay: 0.2869, from: 0, seconds: 0.1664 };
const UNROLL_SECONDS = 0.45;

/** Welcomes the player in a guild. */
export class GuildJoinWin extends BaseWindow {
  flagImg!: RuntimeImg;
  emblemImg!: RuntimeImg;
  nameGuild!: Label;
  runSpine!: RuntimeSpine;
  /** Holds the flag by its pole. */
  pole!: Node;

  override isFullScreen = true;
  override isBlur = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show(closed?: HandlerData) {
    // Kept before the guild is looked up, so that closing can go on to the caller even if there is
    // no guild to show.
    this._cb = closed;
    const guild = UserDataMgr.guildData.guildInfo;
    if (!guild) return;
    playToEnd(this.runSpine, SPINE, 'animation', () => {
      this.nameGuild.text = guild.name;
      this.runSpine.playAnimtion(true, 'loop');
    });
  }

  override onLoad() {
    const guild = UserDataMgr.guildData.guildInfo;
    if (!guild) return;
    appear(this.flagImg, `guild/flag_${guild.flag_id}`, FLAG);
    appear(this.emblemImg, `guild/emblem_${guild.emblem_id}`, EMBLEM);
    this.pole.scaleY = 0;
    tween(this.pole).delay(FLAG.delay).to(UNROLL_SECONDS, { scaleY: 1 }, { easing: 'sineOut' }).start();
  }

  override handleClose() {
    // Cleared before the window closes, so that what follows the closing doesn't find the welcome
    // still due.
    UserDataMgr.guildData.isJoin = false;
    super.handleClose();
  }
}

/**
 * Keeps the image invisible during the delay, then jumps to the starting opacity in no time and
 * fades up to 255. The flag thus appears half lit at 0.116 and is full at 0.35.
 */
function appear(image: RuntimeImg, path: string, { delay, from, seconds }: typeof FLAG) {
  image.node.opacity = 0;
  image.load(path);
  tween(image.node).delay(delay).to(0, { opacity: from }).to(seconds, { opacity: 255 }).start();
}
