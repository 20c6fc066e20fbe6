// What the modes add to a battle, as the client holds and shows it and as the server knows it.

import { Sprite, stage } from '#engine';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { BUFF } from '../../../server/battle/conf.ts';
import type { RoleSnapshot, Snapshot } from '../../../server/battle/match.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { DuelCardArea } from '../views/duel/duelCardArea.ts';
import { FigureInfoView } from '../views/hud/figureInfoView.ts';
import { HeroSpiritComp } from '../views/spirit/heroSpiritComp.ts';

/**
 * A difference is reported when the two values are not the same as JSON, so both sides must be
 * brought into the same form and order.
 */
export type Pair = [what: string, client: unknown, server: unknown];

/**
 * Sorts a copy, so comparing does not disturb the lists of the model, and sorts by number: 9 comes
 * before 10.
 */
export const sorted = (ids: readonly number[]) => ids.toSorted((a, b) => a - b);

/** The number at the end of the name of the picture that it shows. */
const numberOn = (sprite: Sprite | undefined) => Number(sprite?.picture?.path.match(/\d+$/)?.[0] ?? 0);

/**
 * The first mode that fits decides, so a table gets the pairs of revenge, of a series or of a
 * duel, never of two of them.
 */
export function tablePairs(snapshot: Snapshot): Pair[] {
  if (TableDataMgr.isZSZB) return revengePairs(snapshot);
  if (TableDataMgr.isBest1V1) return seriesPairs(snapshot);
  return BattleMgr.isDuijue ? [] : duelPairs(snapshot);
}

function revengePairs({ roles }: Snapshot): Pair[] {
  const avengers = Object.values(roles).filter(({ buffs }) => buffs.some(({ buffId }) => buffId === BUFF.revenge));
  // With avengers of figures 2 and 4 a banner of either is right. A banner that is off counts as 0
  // and is reported against 2, the first of them. Without avengers only 0 is right.
  const figures = avengers.map(({ figure }) => figure);
  const banner = stage.world.componentBelow(FigureInfoView)?.revengeSp;
  // A banner that is off can still have its last picture, so its state is asked first.
  const shown = banner?.node.active ? numberOn(banner) : 0;
  // There is one banner, even if both camps take revenge.
  return [['revenge, shown', shown, figures.includes(shown) ? shown : (figures[0] ?? 0)]];
}

function seriesPairs({ game, roles }: Snapshot): Pair[] {
  // Flattens the games in the order of the map. The order stays in each role's list and must match
  // the server's.
  const records = [...BattleMgr.bestOfN1v1BattleState.values()].flatMap(({ battle_data }) => battle_data ?? []);
  const gamesOf = ({ userId }: RoleData) =>
    records
      .flatMap(({ user_data }) => user_data.filter(({ user_id }) => user_id === userId))
      .map(({ hero_id, result }) => ({ heroId: hero_id, result }));
  return [
    ['the game', BattleMgr.currentBest1v1BattleSeq, game],
    ...BattleMgr.roles.map((role): Pair => [`${role.id} earlier games`, gamesOf(role), roles[role.id].games]),
  ];
}

function duelPairs({ roles, isDuelShown }: Snapshot): Pair[] {
  const views = stage.world.componentBelow(DuelCardArea)?.node.componentsBelow(CardComp) ?? [];
  // A card that burns no longer counts as lying there, though its view still exists.
  const lying = views.filter((view) => !view.img.burns);
  return BattleMgr.roles.map(({ id, isSelf }) => {
    const { duelCard } = roles[id];
    const shown = lying.filter(({ srcRoleId }) => srcRoleId === id).map(({ cardId }) => cardId);
    // If the server has card 12 for a role, the player's own view must show 12. Another's shows 0
    // until the duel is revealed, and 12 from then on. Without a duel card there must be no view
    // at all.
    return [`${id} duel card, shown`, shown, duelCard ? [isSelf || isDuelShown ? duelCard : 0] : []];
  });
}

export function figurePairs(role: RoleData, known: RoleSnapshot): Pair[] {
  if (TableDataMgr.isWSQZ) return [['side', role.figure, known.side]];
  if (!TableDataMgr.isZSZB) return [];
  // Another's figure is expected only once it has been shown; before that both the model and the
  // mark must come to 0.
  const figure = role.isSelf || known.isFigureShown ? known.figure : 0;
  const mark = role.heroCard?.figureNode;
  // A figure with the doubt mark is the player's guess and not news from the server, so it counts
  // as 0.
  const isGuess = mark?.child('doubt')?.active;
  const pairs: Pair[] = [
    ['figure', role.figure, figure],
    ['figure, shown', isGuess ? 0 : numberOn(mark?.component(Sprite)), figure],
  ];
  if (role.isSelf) pairs.push(['goal, shown', numberOn(stage.world.componentBelow(FigureInfoView)?.figureSp), figure]);
  return pairs;
}

export function faceDownPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const card = role.heroCardNode;
  const [veil, counter] = [card?.child('bg_anzhi'), card?.child('hurtbg')];
  // Another's hidden hero with 3 of 5 hit points must show 2, and one above his maximum 0. For
  // everyone else undefined is expected, which means that no number may be there.
  const lost = role.isSelf || !known.isFaceDown ? undefined : Math.max(0, known.maxHp - known.hp);
  return [
    ['face down', role.isFaceDown, known.isFaceDown],
    ['veil, shown', !!veil?.active, role.isSelf && known.isFaceDown],
    ['lost hit points, shown', counter?.componentBelow(NumLabel)?.num, lost],
  ];
}

/** The news of a prepared spell overtakes the messages that wait, so it is right only once none does. */
export function ownSpellPairs(role: RoleData, known: RoleSnapshot, isLatest: boolean): Pair[] {
  const buttons = role.spellArea?.buttons ?? [];
  const panel = stage.world.componentBelow(HeroSpiritComp);
  // Needs nothing but spellId, so it serves the hero's buttons and the spirit's panel alike.
  const idsOf = (views: readonly { spellId: number }[]) => sorted(views.map(({ spellId }) => spellId));
  const ofSpirit = known.spellIds.filter((id) => SpellDataMgr.isSpiritSpell(id));
  // The spirit's spells belong to the panel and are compared there; hidden ones get no button.
  const ofHero = known.spellIds.filter((id) => !ofSpirit.includes(id) && !SpellDataMgr.getSpellData(id)?.IsHide);
  const prepared = buttons.filter(({ preFaceUpSelectNode }) => preFaceUpSelectNode.active);
  // While the player's hero lies face down, one more button is expected, the one that turns him
  // up. Without a panel the spirit's id is undefined on the client's side.
  const pairs: Pair[] = [
    ['spells, shown', idsOf(buttons), sorted(known.isFaceDown ? [...ofHero, SpellMaps.FACEUP] : ofHero)],
    ['spirit', panel && role.spiritData?.spirit_conf_id, known.spiritId],
    ["spirit's spells, shown", idsOf(panel?.spellComps ?? []), sorted(ofSpirit)],
  ];
  if (isLatest) pairs.push(['prepared spells, shown', idsOf(prepared), sorted(known.preparedSpellIds)]);
  return pairs;
}
