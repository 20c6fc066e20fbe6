import { Component, type Node } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { SelectHeroItemComp } from './selectHeroItemComp.ts';

const CARD = 'prefabs/win/battle/selectHeroItem';
const PAIR = { x: 400, scale: 1.6 };
const ROWS = { top: 236, bottom: -78, gap: 20 };

/** Shows how far each role has come with the choice of a hero. */
export class SelectHeroWaitingView extends Component {
  /** Stands between the cards of two. */
  versus!: Node;

  private readonly cards = new Map<number, SelectHeroItemComp>();
  private hasChosen = (role: RoleData) => !!role.heroData;

  /**
   * Shows the view. The cards are made once, however often a window enters its waiting state. Who has a hero has chosen,
   * unless the window knows better.
   */
  initData(hasChosen = this.hasChosen) {
    this.node.active = true;
    if (this.cards.size) return;
    this.hasChosen = hasChosen;
    BattleMgr.instance?.on(BattleMgr.NOTIFY_SETHERO, this.onNotifySethero, this);
    const { roles } = BattleMgr;
    const isPair = roles.length < 3;
    this.versus.active = isPair;
    if (isPair) return this.layPair(roles);

    const players = [...roles.filter((role) => role.isSelf), ...roles.filter((role) => !role.isSelf && !role.isBoss)];
    const cards = players.flatMap((role) => this.createSelectHeroItem(role) ?? []);
    layRow(cards.splice(0, cards.length >> 1), ROWS.top);
    layRow(cards, ROWS.bottom);
  }

  private layPair(roles: readonly RoleData[]) {
    for (const role of roles) {
      const card = this.createSelectHeroItem(role);
      card?.setPosition(role.isSelf ? -PAIR.x : PAIR.x, 0);
      card?.setScale(PAIR.scale);
    }
  }

  private createSelectHeroItem(role: RoleData): Node | undefined {
    const card = ViewUtil.createPrefabNode(CARD)?.component(SelectHeroItemComp);
    if (!card) return undefined;
    this.node.addChild(card.node);
    card.setData(role, this.hasChosen(role));
    this.cards.set(role.id, card);
    return card.node;
  }

  private onNotifySethero(roleId: number) {
    const role = BattleMgr.getRoleById(roleId);
    if (role) this.cards.get(roleId)?.setData(role);
  }
}

function layRow(cards: readonly Node[], y: number) {
  for (const [i, card] of cards.entries()) {
    const pitch = card.width + ROWS.gap;
    card.setPosition(((pitch * (1 - cards.length)) >> 1) + pitch * i, y);
  }
}
