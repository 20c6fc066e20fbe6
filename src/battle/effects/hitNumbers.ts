/*
 * Shows lost and regained life as numbers over a hero's card, and gives a hit its spark, sound and
 * shake. Both kinds load a prefab onto the layer and hand its clip the `end` that leads to `done`.
 * Only the numbers of damage are stacked: each new one takes the place on the card and moves those
 * still showing upwards.
 */
import { Label, type Node, tween } from '#engine';
import { gameconf } from '#proto';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { type Done, EffectLayer } from './effectLayer.ts';
import { prefabPaths, skeletonPaths } from './effectPaths.ts';
import { behindNumbersOf } from './heroParts.ts';
import { shake, stopShake } from './shakes.ts';

const { DTPhysical, DTSpell } = gameconf.DamageType;

/**
 * Types not listed here show a number and shake the card, but have no spark and no sound.
 */
const BLOWS: Partial<Record<gameconf.DamageType, { spark: string; sound: string }>> = {
  [DTPhysical]: { spark: skeletonPaths.path_physicalhit, sound: 'ui_attack' },
  [DTSpell]: { spark: skeletonPaths.path_magichit, sound: 'ui_magicATK' },
};
/** More damage than this is a heavy blow. */
const LIGHT = 5;
const DIGIT_WIDTH = 46;
/** Between the numbers on one hero. */
const STEP = 50;

/** The life that heroes lose and regain. */
export class HitNumbers {
  /** What shows on each hero's card, the oldest first. */
  private readonly stacks = new WeakMap<Node, Node[]>();

  constructor(private readonly layer: EffectLayer) {}

  hurt(hero: Node, change: number, type: gameconf.DamageType, done?: Done) {
    const { layer } = this;
    const isHeavy = -change > LIGHT;
    // Has to come before the place is read: a card still shaking from the last hit would put the
    // number off its middle.
    stopShake(hero);
    const at = layer.placeOf(hero);
    const blow = BLOWS[type];
    if (blow) {
      layer.skeleton(behindNumbersOf(hero), blow.spark);
      AudioMgr.inst.playUIEffect(isHeavy ? `${blow.sound}_big` : blow.sound);
    }
    // One step for every 3 points begun, at most 3: damage of 5 gives 2, and 9 or more gives 3. A
    // change of 0 doesn't shake.
    const force = Math.min(Math.ceil(-change / 3), 3);
    if (force > 0) shake(hero, force / 2, 0.03, force);

    layer.prefab(layer.node, prefabPaths.path_hurtnum, done, (number, end) => {
      number.setPosition(at.x, at.y);
      const digits = number.child('numLabel')?.component(NumLabel);
      digits?.setOriginData('battle/ui/hurt_{1}', DIGIT_WIDTH);
      digits?.init(DIGIT_WIDTH, -22, NumLabel.RED);
      if (digits) digits.num = change;

      const earlier = this.stacks.get(hero)?.filter(({ life }) => !life.destroyed) ?? [];
      // The oldest goes one step up and the next two, so with the card at 300 they stand at 350
      // and 400.
      for (const [i, node] of earlier.entries())
        tween(node)
          .to(0.1, { x: at.x, y: at.y + STEP * (i + 1) })
          .start();
      this.stacks.set(hero, [...earlier, number]);
      EffectLayer.playClip(number, end, isHeavy ? 1 : 0);
    });
  }

  heal(hero: Node, amount: number, spellId: number, done?: Done) {
    const { x, y } = this.layer.placeOf(hero);
    const path = spellId === SpellMaps.LINGHUNJIQU ? prefabPaths.path_blood_add2 : prefabPaths.path_blood_add;
    this.layer.prefab(this.layer.node, path, done, (effect, end) => {
      effect.setPosition(x, y);
      const label = effect.child('+')?.component(Label);
      if (label) label.text = `+${amount}`;
      EffectLayer.playClip(effect, end);
    });
  }
}
