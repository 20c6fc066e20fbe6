/*
 * Runs the steps of a death on a card's art. `setDead` starts the shake, a timer leads to
 * `shatter`, and the end of the shards calls `onExplosionEnd`, which brings the art back grey.
 * `revive` has to undo whichever step has been reached. The nodes and tools made for one death are
 * kept and used again for the next.
 */
import type { Node } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { shake, stopShake } from '../../effects/shakes.ts';
import { ToolsSplit } from '../../effects/shatter/toolsSplit.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { HeroCardComp } from './heroCardComp.ts';

const SHAKE_SECONDS = 1;

/** A hero's end: his art shakes and cracks, shatters, and comes back grey. He may be revived at any point. */
export class HeroDeath {
  private isDead = false;
  private dying: Node | undefined;
  private crack: RuntimeSpine | undefined;
  private splitTool: ToolsSplit | undefined;

  constructor(private readonly card: HeroCardComp) {}

  /**
   * The node is made on first need and afterwards only shown or hidden; hiding one that was never
   * made does nothing.
   */
  showDying(isDying: boolean) {
    if (isDying && !this.dying) {
      this.dying = ViewUtil.createPrefabNode('battle/animate/dying/dying');
      if (this.dying) this.card.effectNode.addChild(this.dying);
    }
    if (this.dying) this.dying.active = isDying;
  }

  /** Two messages tell of each death. */
  setDead(isDead: boolean) {
    if (isDead === this.isDead) return;
    this.isDead = isDead;
    if (!isDead) return this.revive();
    this.showDying(false);
    // In a resumed battle the death is old news, so only its result is shown.
    if (TableDataMgr.gameIsReconnect) this.onExplosionEnd();
    else this.breakUp();
    BattleMgr.animateMgr?.removeRevengeFigure(this.card.roleId);
  }

  private breakUp() {
    const { card } = this;
    if (!card.img.spriteFrame || !card.splitNode) return;
    shake(card.img.node, 1, 0.02);
    this.crack ??= addSpine(card.node, 2);
    this.crack.loadAndPlay('battle/broken/broken');
    // The timer gets the same function object that `revive` unschedules; a new closure here could
    // not be cancelled.
    card.scheduleOnce(this.shatter, SHAKE_SECONDS);
  }

  private readonly shatter = () => {
    const { img, splitNode } = this.card;
    stopShake(img.node);
    if (!img.spriteFrame || !splitNode) return this.onExplosionEnd();
    // The shards now stand for the art, which would otherwise show behind them.
    img.node.active = false;
    const isFirst = !this.splitTool;
    this.splitTool ??= splitNode.addComponent(ToolsSplit);
    this.splitTool.rootNode = splitNode;
    this.splitTool.spriteFrame = img.spriteFrame;
    this.splitTool.cb = () => this.onExplosionEnd();
    // Only a splitter that has already run needs the reset, after its new picture and callback are
    // set.
    if (!isFirst) this.splitTool.reset();
  };

  private onExplosionEnd() {
    // The art was hidden for the shards, so it has to be active again before it can fade in.
    this.showArt(true);
    ViewUtil.fadeIn(this.card.img.node);
  }

  private revive() {
    // Cancels a shatter still to come; the lines below end the shake, the crack and the shards.
    // Steps not yet reached are simply skipped.
    this.card.unschedule(this.shatter);
    stopShake(this.card.img.node);
    this.crack?.stop();
    this.splitTool?.clear();
    this.showArt(false);
  }

  /**
   * Art, grey and emblem change together here, so that they can't contradict each other.
   */
  private showArt(isDefeated: boolean) {
    const { img, defeatedNode } = this.card;
    img.node.active = true;
    img.gray = isDefeated;
    if (defeatedNode) defeatedNode.active = isDefeated;
  }
}
