/*
 * Turns buff notices into shield counters and one animated shell on a hero's card. update reduces
 * a notice to a buff and its stack, with 0 for a removal; updateShieldUI then plays the shell
 * before it changes the counter, since the clip depends on the old stack. The end of a dying shell
 * leads back to updateShieldUI, so that a remaining physical shield gets the shell.
 */
import { Label, type Node, Sprite } from '#engine';
import { logicmsg } from '#proto';
import { styleOf } from '#src/data/config/gameStyles.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import type { HeroCardComp } from './heroCardComp.ts';
import { heroPicture } from './heroPicture.ts';
import { ShieldSpineControl } from './shieldSpineControl.ts';

/** A hero's shields: a counter for each, and one shell, which is that against all damage while he has it. */
export class HeroShields {
  /** By buff. */
  private readonly items = new Map<number, { node: Node; stack: number }>();
  private control: ShieldSpineControl | undefined;

  constructor(private readonly card: HeroCardComp) {}

  update({ buff_id, type, stack }: logicmsg.CNotifyRoleBuffEffect) {
    this.updateShieldUI(buff_id, type === logicmsg.CNotifyRoleBuffEffect_UpdateType.REMOVE ? 0 : stack);
  }

  private updateShieldUI(buffId: number, stack: number) {
    // Another buff may move the shell only while there is no entry for BUFF_SHIELDALL; its counter
    // changes regardless.
    const ownsShell = buffId === SpellMaps.BUFF_SHIELDALL || !this.items.has(SpellMaps.BUFF_SHIELDALL);
    if (ownsShell) this.animate(buffId, this.items.get(buffId)?.stack, stack);
    if (stack > 0) return this.showCount(buffId, stack);
    this.items.get(buffId)?.node.destroy();
    this.items.delete(buffId);
  }

  private animate(buffId: number, before: number | undefined, stack: number) {
    this.control ??= new ShieldSpineControl(this.card.effectNode);
    const shell = this.control;
    shell.setRes(buffId);
    // From 3 to 2 plays hit and then idle, from 2 to 0 hit and then die, an unchanged 2 just idle;
    // no earlier stack means born.
    if (stack <= 0) shell.playHit(() => shell.playDie(() => this.showPhysical()));
    else if (before === undefined) shell.playBorn();
    else if (before > stack) shell.playHit(() => shell.playIdle());
    else shell.playIdle();
  }

  private showPhysical() {
    const buff = this.card.role?.getBuffDataByConfId(SpellMaps.BUFF_SHIELPHYCS);
    // One that is used up would break again and again.
    if (buff?.stack) this.updateShieldUI(buff.buff_id, buff.stack);
  }

  private showCount(buffId: number, stack: number) {
    const node = this.items.get(buffId)?.node ?? ViewUtil.createPrefabNode('prefabs/game/shieldItem');
    const [icon, count] = [node?.component(Sprite), node?.child('count')?.component(Label)];
    // Nothing is stored before all parts are found, so items never holds an entry without a node.
    if (!node || !icon || !count) return;
    this.items.set(buffId, { node, stack });
    if (!node.parent) this.card.shieldNode.addChild(node);
    icon.picture = heroPicture(`buff_${buffId}`);
    count.text = String(stack);
    count.color = styleOf('color_sheild_', buffId) ?? count.color;
  }
}
