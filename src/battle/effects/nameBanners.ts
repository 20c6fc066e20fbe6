import { Label, Node } from '#engine';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { Spell } from '../spells/spell.ts';
import type { EffectLayer } from './effectLayer.ts';
import { inOwnFolder, skeletonPaths } from './effectPaths.ts';

/** Between the banners on one hero. */
const STEP = 120;
/** Stacked banners lie as high as hit points and attack, so they shrink and give way to the right. */
const STACKED = { x: 36, scale: 0.72 };

function clipOf({ isAttri, isLimit, isActive }: Spell): string {
  if (isAttri) return 'animation4';
  if (isLimit) return 'animation3';
  return isActive ? 'animation2' : 'animation';
}

function nameNode(text: string): Node {
  const node = new Node('name');
  Object.assign(node.addComponent(Label), { text, size: 40, color: 0xffffff });
  ViewUtil.addLabelOutLine(node);
  ViewUtil.fadeIn(node);
  return node;
}

/** Calls out, on a hero's card, the spells and build cards that he uses. */
export class NameBanners {
  /** What shows on each hero's card, the oldest first. */
  private readonly stacks = new WeakMap<Node, Node[]>();

  constructor(private readonly layer: EffectLayer) {}

  spell(hero: Node, spell: Spell) {
    this.show(hero, skeletonPaths.path_spell, clipOf(spell), spell.spellName);
  }
  buildCard(hero: Node, cardType: number, name: string) {
    this.show(hero, inOwnFolder(skeletonPaths.path_buildcard, `card_${cardType}`), 'animation', name);
  }

  private show(hero: Node, path: string, clip: string, text: string) {
    const banner = this.layer.skeleton(hero, path, { clip });
    if (!banner) return;
    banner.addChild(nameNode(text));
    const stack = [...(this.stacks.get(hero)?.filter(({ life }) => !life.destroyed) ?? []), banner];
    this.stacks.set(hero, stack);
    if (stack.length === 1) return;
    const lowest = Math.floor((STEP * (stack.length - 1) - hero.height) / 2);
    for (const [i, node] of stack.entries()) {
      node.setPosition(STACKED.x, lowest + STEP * i);
      node.setScale(STACKED.scale);
    }
  }
}
