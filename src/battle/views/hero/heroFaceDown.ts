/*
 * Switches a card between face up and face down. For the player's own hero `turn` only lays a veil
 * over the card; for others it hides the numbers and adds a counter of lost life and, in a boss
 * battle, the marks for guessing his force. Turning up again hides the veil but destroys the
 * counter and marks, which are made anew the next time.
 */
import { Label, Node, Sprite } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { ForceFilterComp } from './forceFilterComp.ts';
import type { HeroCardComp } from './heroCardComp.ts';
import { DIGIT_SPACING, LARGE_DIGIT } from './heroNumberLabels.ts';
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
  private guesses: ForceFilterComp | undefined;

  constructor(private readonly card: HeroCardComp) {}

  turn(isDown: boolean) {
    const { roleId, hpBg, attBg, secAttriNode } = this.card;
    if (BattleMgr.isSelf(roleId)) return this.showVeil(isDown);
    for (const node of [hpBg, attBg, secAttriNode]) if (node) node.active = !isDown;
    if (isDown) {
      // Being told twice that he lies face down adds no second set of marks.
      this.guesses ??= this.addGuesses();
      return this.showLost(this.card.role?.hpLost ?? 0);
    }
    for (const node of [this.lostCounter, this.guesses?.node]) node?.destroy();
    // The fields must be emptied with the nodes, or the next turn would write to destroyed ones.
    this.lostCounter = this.guesses = undefined;
  }

  updateGuesses() {
    // Does nothing while he is face up or outside a boss battle, when there are no marks.
    this.guesses?.updateView();
  }

  showLost(hpLost: number) {
    // Whichever comes first, the turn or the number, makes the counter, and the other then reuses
    // it.
    this.lostCounter ??= this.addCounter();
    const digits = this.lostCounter.componentBelow(NumLabel);
    if (digits) digits.num = hpLost;
  }

  private showVeil(isShown: boolean) {
    if (isShown && !this.veil) {
      this.veil = pictureNode('bg_anzhi');
      // Index 3 puts the veil after the card's first three children, so the later ones stay above
      // it.
      this.card.node.insertChild(this.veil, 3);
    }
    if (this.veil) this.veil.active = isShown;
  }

  /** They come only with a hero who lies face down: after a resume, one who is known never turns. */
  private addGuesses(): ForceFilterComp | undefined {
    if (!TableDataMgr.isBattleBoss) return undefined;
    const marks = ViewUtil.createPrefabNode('prefabs/game/forceFilter')?.component(ForceFilterComp);
    if (!marks) return undefined;
    // The marks find their role by this id when they are updated or clicked.
    marks.roleId = this.card.roleId;
    marks.node.setPosition(-75, 109);
    this.card.node.addChild(marks.node);
    return marks;
  }

  private addCounter(): Node {
    const counter = pictureNode('hurtbg');
    counter.setPosition(71, -112);
    counter.setScale(1.25);
    const digits = ViewUtil.createPrefabNode('prefabs/game/numLabel');
    digits?.component(NumLabel)?.init(LARGE_DIGIT, DIGIT_SPACING, NumLabel.RED);
    if (digits) counter.addChild(digits);
    // A bare red number would pass for the life that he has left.
    const caption = new Node('caption');
    Object.assign(caption.addComponent(Label), { text: words_ch.hpLost_caption, size: 19, color: 0xffa0a8 });
    // Measured inside the counter, which is scaled by 1.25: 73 becomes 91.25 on the card, so from
    // the counter's x of 71 the caption lies at about -20.
    caption.x = -73;
    counter.addChild(caption);
    this.card.node.addChild(counter);
    return counter;
  }
}
