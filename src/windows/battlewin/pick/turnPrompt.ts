/*
 * Turns a role and a phase into a banner, a voice line and a text. The caller gets the text back
 * and shows it itself, while the banner slides and hides on its own through stop.
 */
import { Component, stopTweensOf } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { TargetSide } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const SLIDE = { distance: 300, stay: 1.8, seconds: 0.8 };
/**
 * The foe texts are patterns that take the seat number; the others are used as they are.
 */
const WORDS = {
  ban: { self: words_ch.ban_hero2v2_self, friend: words_ch.btn_bero2v2_friend, foe: words_ch.ban_hero2v2 },
  select: { self: words_ch.select_hero2v2_self, friend: words_ch.select_bero2v2_friend, foe: words_ch.select_hero2v2 },
};

/** Announces whose turn it is to ban or to select: by a banner that slides through, and by voice. */
export class TurnPrompt extends Component {
  image!: RuntimeImg;

  /** Gives the same in words. */
  show(roleId: number, what: keyof typeof WORDS): string {
    // The seat goes into the picture's name: a ban by an enemy in seat 3 loads prompt/ban_3_e. A
    // role that isn't found counts as seat 0.
    const seat = BattleMgr.getRoleById(roleId)?.fixedViewSeat ?? 0;
    const isFriend = BattleMgr.isTargetSide(TargetSide.team, roleId);
    this.slide(`prompt/${what}_${seat}_${isFriend ? 'm' : 'e'}`);
    // Asked before isFriend, so that the player hears the call to act and not the one to wait.
    if (BattleMgr.isSelf(roleId)) return this.speak(`please_${what}`, WORDS[what].self);
    if (isFriend) return this.speak(`wait_${what}_friendly`, WORDS[what].friend);
    return this.speak(`wait_${what}_${seat}`, StringUtils.Format(WORDS[what].foe, seat));
  }

  stop() {
    stopTweensOf(this.node);
    this.node.active = false;
  }

  private slide(picture: string) {
    // Ends a banner still on its way. Otherwise the end of the old slide could hide the new
    // banner.
    this.stop();
    this.image.load(picture);
    this.node.active = true;
    const { distance, stay, seconds } = SLIDE;
    // Passes stop as the callback together with this, so the node is hidden again when the slide
    // is over.
    ViewUtil.tweenFadeInOut(this.node, distance, stay, this.stop, this, this.node.y, seconds);
  }
  private speak(voice: string, words: string): string {
    AudioMgr.inst.playDub(voice);
    return words;
  }
}
