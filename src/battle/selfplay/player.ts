// A player who chooses at random among what the screen offers, and does everything by touch.
import { Button, type Node, type Point, stage } from '#engine';
import { nodesAt, TOUCH } from '#src/engine/input/hit.ts';
import { finger, shownBelow } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { isKing } from '../model/sides.ts';
import { Spell_10007 } from '../spells/ruleSpells.ts';
import { ButtonbarArea } from '../views/controls/buttonbarArea.ts';
import { OperateArea } from '../views/controls/operateArea.ts';
import { EquipCardComp } from '../views/equipment/equipCardComp.ts';
import { ForceFilterBarComp } from '../views/hero/forceFilterBarComp.ts';
import { ForceFilterComp } from '../views/hero/forceFilterComp.ts';
import { HeroSpiritComp } from '../views/spirit/heroSpiritComp.ts';

/** Things of one kind that can be tapped, and how much the player leans to that kind. */
type Offer = [weight: number, nodes: Node[]];

/** The share of his taps that go to what the player can do at any time. */
const ASIDE = 0.03;
/** After so many taps that have led to nothing he leans more and more to ending his turn. */
const PATIENCE = 40;
/** Shares of a node's width and height; an overlapped card shows only its left edge. */
const SPOTS = [0.5, 0.25, 0.1, 0.9].flatMap((x) => [0.5, 0.85].map((y) => [x, y]));

/** Where a touch reaches a node; nowhere if something covers it. */
function spotOn(node: Node): Point | undefined {
  if (!node.activeInTree) return undefined;
  const { x, y, width, height } = node.worldBox();
  const reaches = (spot: Point) => {
    let hit: Node | undefined = nodesAt(spot, TOUCH)[0];
    while (hit && hit !== node) hit = hit.parent;
    return !!hit;
  };
  return SPOTS.map(([right, up]) => ({ x: x + width * right, y: y + height * up })).find(reaches);
}

const enabled = (...buttons: Button[]) => buttons.flatMap((button) => (button.interactable ? button.node : []));
const nodesOf = (views: readonly { node: Node }[]) => views.map(({ node }) => node);

function windowOffers(win: Node): Offer[] {
  const touchable = shownBelow(win).filter((node) => node !== win && node.listens('touchEnd'));
  const buttons = touchable.flatMap((node) => node.component(Button) ?? []);
  return [
    [10, enabled(...buttons)],
    [10, touchable.filter((node) => !node.component(Button))],
  ];
}

function hintOffers(): Offer[] {
  const hint = stage.scene?.root.child('guidePrompt');
  return hint?.active ? [[10, [hint]]] : [];
}

function tableOffers(dithered: number): Offer[] {
  const [bar, hand] = [stage.world.componentBelow(ButtonbarArea), stage.world.componentBelow(OperateArea)];
  if (!bar?.bar.activeInTree || !hand) return [];
  const slots = hand.equipSelf?.node.componentsBelow(EquipCardComp) ?? [];
  const usable = [...hand.cardComps, ...slots].filter(({ card }) => card?.activated);
  const targets = BattleMgr.roleSelectable ? BattleMgr.roles.filter((role) => role.activate) : [];
  const spirit = stage.world.componentBelow(HeroSpiritComp);
  const untaken = targets.filter((role) => !role.selected);
  const cardsOf = (roles: RoleData[]) => roles.flatMap((role) => role.heroCardNode ?? []);
  // Asked at each turn, he would else hardly ever play face down.
  const isAskedUp = BattleMgr.lastOperateSpell instanceof Spell_10007;
  return [
    [20, [...enabled(bar.confirm), ...nodesOf(bar.options)]],
    [10, nodesOf(usable.filter(({ card }) => !card?.selected))],
    [10, cardsOf(untaken)],
    [30, cardsOf(untaken.filter(({ figure }) => isKing(figure)))],
    [5, nodesOf(hand.spellArea?.buttons.filter((button) => button.activated) ?? [])],
    [5, nodesOf(spirit?.spellComps.filter((button) => button.activated && button.spell?.isActive) ?? [])],
    [isAskedUp ? 60 : 2, enabled(bar.cancel)],
    [1, nodesOf(usable.filter(({ card }) => card?.selected))],
    [1 + Math.max(0, dithered - PATIENCE), enabled(bar.endTurnNode, bar.endComboNode)],
  ];
}

/** Preparing a spell, guessing at a force or a figure, and looking at the partner's hand or the boss. */
function asideOffers(): Offer[] {
  const spells = BattleMgr.selfRole?.spellArea?.buttons.filter(({ spell }) => spell?.canPreFaceUp) ?? [];
  const marks = BattleMgr.roles.flatMap(({ heroCard, figure }) => {
    const mark = heroCard?.node.componentBelow(ForceFilterComp)?.node ?? heroCard?.figureNode;
    return mark && !figure ? mark : [];
  });
  const badges = BattleMgr.roles.flatMap(({ heroCard }) => heroCard?.cardCountArea ?? []);
  return [
    [10, nodesOf(spells)],
    [3, marks],
    [10, badges.filter((badge) => badge.listens('touchEnd'))],
    [30, [...(stage.world.componentBelow(ForceFilterBarComp)?.node.children ?? [])]],
  ];
}

/** Taps one thing, and gives its name; none if nothing is offered. `dithered` counts his taps since the last step. */
export function tapSomething(random: () => number, dithered: number): string | undefined {
  const win = WinMgr.lastPopup;
  const offers = [
    ...hintOffers(),
    ...(win ? windowOffers(win) : []),
    ...(random() < ASIDE ? asideOffers() : tableOffers(dithered)),
  ];
  // Drawing by weight without putting back: what is covered is found out only when its turn comes.
  const drawn = offers
    .flatMap(([weight, nodes]) => nodes.map((node) => ({ node, rank: random() ** (nodes.length / weight) })))
    .sort((a, b) => b.rank - a.rank);
  for (const { node } of drawn) {
    const spot = spotOn(node);
    if (!spot) continue;
    finger.tap(spot);
    return node.name;
  }
}
