import { Change, type Node } from '#engine';
import { gameconf } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { ToastPlace } from '#src/ui/feedback/toastPlace.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { seatsAfter } from '../model/sides.ts';
import { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { crowdedLayout, roomyLayout, type SeatLayout, type SeatSlot } from './seatLayout.ts';

const { GRTFactionBattle, GRTZhuShenZhengBa, GRTOGExpel } = gameconf.GameRuleType;

/** Stays empty in the adventure. */
const SPIRIT_SEAT = 2;
/** Its spells stand beside it, and end below the buffs of the third seat. */
const SPIRIT_Y = 20;
const NICKNAME_ABOVE = 160;
const LARGE_SEAT_BADGE = 1.7;

/** Gives the other roles their cards, and keeps these in their places while the screen changes its size. */
export class Seating {
  private spiritNode: Node | undefined;

  constructor(
    private readonly roleArea: Node,
    private readonly toasts: ToastPlace | undefined,
  ) {
    roleArea.watch(Change.size, () => this.arrange());
  }

  /** Hidden until the role has a hero. */
  createHero(role: RoleData): HeroCardComp {
    const node = ViewUtil.createPrefabNode(role.isBoss ? 'prefabs/game/boss' : 'prefabs/game/hero')!;
    node.active = false;
    this.roleArea.addChild(node);
    return node.component(HeroCardComp)!;
  }

  addSpirit(node: Node) {
    this.spiritNode = node;
    this.roleArea.addChild(node);
    this.arrange();
  }

  arrange() {
    const { selfRole } = BattleMgr;
    const rule = TableDataMgr.gameModeData?.RuleType;
    if (!selfRole) return;
    // Monsters come and go, so there every seat keeps its place.
    const isFixed = rule === GRTOGExpel;
    const seats = seatsAfter(selfRole.seat, false)
      .slice(0, -1)
      .filter((seat) => isFixed || BattleMgr.getRoleBySeat(seat));
    const hasTopRow = seats.length > 3 || rule === GRTFactionBattle || rule === GRTZhuShenZhengBa;
    const layout = (hasTopRow ? crowdedLayout : roomyLayout)(seats.length, this.roleArea);
    if (this.toasts) Object.assign(this.toasts, layout.toasts);

    for (const [index, seat] of seats.entries()) {
      const slot = layout.slots[index];
      const card = BattleMgr.getRoleBySeat(seat)?.heroCard;
      if (card) seatCard(card, slot, layout);
      if (isFixed && seat === SPIRIT_SEAT) this.spiritNode?.setPosition(slot.pos.x, SPIRIT_Y);
    }
  }
}

function seatCard(card: HeroCardComp, { pos, direction, place }: SeatSlot, { scale, isCrowded }: SeatLayout) {
  card.node.setPosition(pos.x, pos.y);
  card.node.setScale(scale);
  card.seatDirection = direction;
  card.isTopDir = place === 'top';
  if (isCrowded) fitCrowd(card);
  else if (place !== 'top') card.buffIsRight = place === 'left';
}

function fitCrowd({ parts, seatSp, nicknameLabel }: HeroCardComp) {
  parts?.keepBelow();
  nicknameLabel?.node.setPosition(0, NICKNAME_ABOVE);
  // Prompts and the log name a hero who lies face down by this number.
  seatSp?.node.setScale(LARGE_SEAT_BADGE);
}
