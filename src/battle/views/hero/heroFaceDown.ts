import { Node, Sprite } from '#engine';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { HeroCardComp } from './heroCardComp.ts';
import { DIGIT_SPACING, LARGE_DIGIT } from './heroNumbers.ts';
import { heroPicture } from './heroPicture.ts';

function pictureNode(name: string): Node {
  const node = new Node(name);
  Object.assign(node.addComponent(Sprite), { sizeMode: 'own', picture: heroPicture(name) });
  return node;
}

/** A hero who lies face down: the own one is veiled, of others only the life is known that they have lost. */
export class HeroFaceDown {
  private veil: Node | undefined;
  private lostCounter: Node | undefined;

  constructor(private readonly card: HeroCardComp) {}

  turn(isDown: boolean) {
    const { roleId, hpBg, attBg, secAttriNode } = this.card;
    if (BattleMgr.isSelf(roleId)) return this.showVeil(isDown);
    for (const node of [hpBg, attBg, secAttriNode]) if (node) node.active = !isDown;
    if (isDown) return this.showLost(this.card.role?.hpLost ?? 0);
    this.lostCounter?.destroy();
    this.lostCounter = undefined;
  }

  showLost(hpLost: number) {
    this.lostCounter ??= this.addCounter();
    const digits = this.lostCounter.componentBelow(NumLabel);
    if (digits) digits.num = hpLost;
  }

  private showVeil(isShown: boolean) {
    if (isShown && !this.veil) {
      this.veil = pictureNode('bg_anzhi');
      this.card.node.insertChild(this.veil, 3);
    }
    if (this.veil) this.veil.active = isShown;
  }

  private addCounter(): Node {
    const counter = pictureNode('hurtbg');
    counter.setPosition(71, -112);
    counter.setScale(1.25);
    const digits = ViewUtil.createPrefabNode('prefabs/game/numLabel');
    digits?.component(NumLabel)?.init(LARGE_DIGIT, DIGIT_SPACING, NumLabel.RED);
    if (digits) counter.addChild(digits);
    this.card.node.addChild(counter);
    return counter;
  }
}
