/*
 * Shows one decided pair of duel cards and plays its end. setCards takes over the two card nodes,
 * glides them to their places and fills in the names; after that the two message handlers light
 * the card that is concerned, until burn lets both go. All of this works on `views`, which is
 * empty before setCards and again after burn, so a message that comes outside that span changes
 * nothing.
 */
import { Component, type Label, type Node, type Point, tween } from '#engine';
import { type logicmsg, ProtoBufId } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { CardComp } from '../cards/cardComp.ts';
import { BURN_SECONDS, burnCard } from './duelMotion.ts';

const OWN_NAME = 0xffcb6e;
const OTHER_NAME = 0xffffff;
const FIRST_PLACE = { x: 42, y: -8 };
const SECOND_PLACE = { x: -38, y: 30 };
const CARD_SCALE = 0.7;
const GLIDE_FRAMES = 20;

/** A finished duel: its two cards, the winner's first, with the names of their heroes. */
export class DuelGroup extends Component {
  winName!: Label;
  loseName!: Label;
  /** What the cards lie on, with the names. */
  plate!: Node;

  private views: CardComp[] = [];

  get firstCard(): Node | undefined {
    return this.views.at(0)?.node;
  }
  get lastCard(): Node | undefined {
    return this.views.at(1)?.node;
  }

  override onLoad() {
    BattleMgr.instance?.on('CAskChooseUseCard', this.onAskChooseUseCard, this);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYPHASEWAIT, this.onPhaseWait, this);
  }

  /** They glide in from where they are. */
  setCards(first: Node, second: Node) {
    this.views = [first, second].map((node) => node.component(CardComp)!);
    // The second card is taken first, so that the winner's is added after it and lies on top.
    this.take(this.views[1], SECOND_PLACE, this.loseName);
    this.take(this.views[0], FIRST_PLACE, this.winName);
    ViewUtil.fadeIn(this.plate, 0.1);
  }
  clearNames() {
    this.winName.text = this.loseName.text = '';
  }
  burn(done: () => void) {
    this.clearNames();
    tween(this.plate).to(BURN_SECONDS, { opacity: 0 }).start();
    // The list is emptied as the burning starts, so later messages find no card to light. `done`
    // goes along with both cards, so it must bear a second call.
    for (const view of this.views.splice(0)) burnCard(view, done);
  }

  private take(view: CardComp, place: Point, name: Label) {
    const { node } = view;
    // This has to be measured while the card still hangs from its old parent; after addChild the
    // same point would mean another place, and the card would jump.
    const { x, y } = ViewUtil.calculateASpaceToBSpacePos(node, this.node, { x: 0, y: 0 });
    // It keeps the size that the row has given it, and shrinks on its way.
    view.startScale = view.tarScale * (node.parent?.scaleX ?? 1);
    view.setScale(view.startScale);
    this.node.addChild(node);
    node.setPosition(x, y);
    // This may change only once the start scale has been derived from the old value: with 0.85
    // from the row and a parent scaled by 1.2, the card starts at 1.02 and shrinks to 0.7.
    view.tarScale = CARD_SCALE;
    view.moveFrames = GLIDE_FRAMES;
    view.setLayout(place.x, place.y);

    const role = BattleMgr.getRoleById(view.srcRoleId);
    name.text = (role?.heroData?.Name ?? '') + (role?.isSelf ? words_ch.DuelGroup : '');
    name.color = role?.isSelf ? OWN_NAME : OTHER_NAME;
  }

  private onPhaseWait({ role_id }: logicmsg.CNotifyPhaseWait) {
    for (const view of this.views) view.activated = view.srcRoleId === role_id;
  }
  private onAskChooseUseCard({ cards }: logicmsg.CAskChooseUseCard) {
    // The ids on offer decide here, not the role, so both cards can be lit at once, or neither.
    for (const view of this.views) view.activated = cards.some(({ id }) => id === view.cardId);
    const second = this.views.at(1);
    // Adding it again puts it last among the children, and so above the first card that overlaps
    // it.
    if (second?.activated) this.node.addChild(second.node);
  }
}
