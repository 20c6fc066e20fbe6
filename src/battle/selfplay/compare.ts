// What the client holds and shows of a battle, beside what the server knows.
import { type Node, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { RoleSnapshot, Snapshot } from '../../../server/battle/match.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { JudgeComp } from '../views/cards/judgeComp.ts';
import { OperateArea } from '../views/controls/operateArea.ts';
import { EquipCardComp } from '../views/equipment/equipCardComp.ts';
import { EquipCardOtherComp } from '../views/equipment/equipCardOtherComp.ts';
import { BuffArea } from '../views/hero/buffArea.ts';
import { BuffComp } from '../views/hero/buffComp.ts';
import { GameInfoView } from '../views/hud/gameInfoView.ts';
import { faceDownPairs, figurePairs, ownSpellPairs, type Pair, sorted, tablePairs } from './compareModes.ts';

const { CZTHand, CZTEquip, CZTJudge } = gameconf.CardZoneType;

/**
 * Makes a buff one comparable line: id 5 of kind 67 with a stack of 2 gives "5: 67 × 2".
 */
const buffText = (id: number, kind: number, stack: number) => `${id}: ${kind} × ${stack}`;
const buffTexts = (buffs: readonly logicmsg.CNotifyRoleBuffEffect[]) =>
  buffs.map(({ id, buff_id, stack }) => buffText(id, buff_id, stack)).sort();
/**
 * The snapshot names its fields differently from the message. Both sides end as the same sorted
 * texts, so the order in which buffs arrived does not matter.
 */
const knownBuffs = (buffs: RoleSnapshot['buffs']) =>
  buffs.map(({ id, buffId, stack }) => buffText(id, buffId, stack)).sort();

/** One line for each thing that differs. `isLatest`: the server has sent nothing since. */
export function differences(snapshot: Snapshot, isLatest = true): string[] {
  const { game, round, pileCount, roles, hasStarted } = snapshot;
  const hud = stage.world.componentBelow(GameInfoView);
  // Each pair has a name, the client's value and the server's. The keys of roles need no sorting,
  // as an object lists whole-number keys in ascending order.
  const pairs: Pair[] = [
    ['the roles', sorted(BattleMgr.roleIds), Object.keys(roles).map(Number)],
    ['the pile, shown', hud?.pileCountLabel.text, `${pileCount}`],
    ...tablePairs(snapshot),
  ];
  // In round 0 neither the model nor the display is compared.
  if (round) pairs.push(['the round', BattleMgr.gameRound, round], ['the round, shown', hud?.turnLabel.num, round]);
  // Roles that the snapshot lacks would have no known record to read. They are not lost, as the
  // pair of the roles above reports them.
  for (const role of BattleMgr.roles.filter(({ id }) => id in roles)) {
    const known = roles[role.id];
    // Of another's face-down hero the client must hold 0, although the snapshot has his id.
    const isHidden = known.isFaceDown && !role.isSelf;
    const own = figurePairs(role, known);
    // Between two games the last heroes stay until the next are set.
    if (known.heroId || game === 1) own.push(['hero', role.hero_id, isHidden ? 0 : known.heroId]);
    // Numbers and cards follow the last hero.
    if (hasStarted) own.push(...modelPairs(role, known), ...viewPairs(role, known), ...faceDownPairs(role, known));
    // A hidden hero's numbers are left out here; faceDownPairs checks the hit points he has lost.
    if (hasStarted && !isHidden) own.push(...numberPairs(role, known));
    if (hasStarted && role.isSelf) own.push(...ownSpellPairs(role, known, isLatest));
    for (const [what, client, server] of own) pairs.push([`${role.id} ${what}`, client, server]);
  }
  return pairs.flatMap(([what, ...both]) => {
    // As JSON, lists are compared by content and in order, so lists whose order means nothing must
    // be sorted beforehand. A view that is missing gives undefined, which differs from any value
    // the server has. An attack of 2 against 3 reads "101 attack: 2, but the server has 3".
    const [client, server] = both.map((value) => JSON.stringify(value));
    return client === server ? [] : `${what}: ${client}, but the server has ${server}`;
  });
}

/** What a hero who lies face down keeps to himself. A boss shows none of it. */
function numberPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const hero = role.heroCard;
  // Used twice, against the numbers in the model and against the labels on the hero card.
  const attributes = [known.strength, known.intellect, known.speed];
  const held: Pair[] = [
    ['hit points', [role.hp, role.maxHp], [known.hp, known.maxHp]],
    ['attack', role.atk, known.attack],
    ['attributes', [role.strength, role.intellect, role.speed], attributes],
  ];
  const shown: Pair[] = [
    ['hit points, shown', hero?.hpLabel?.num, known.hp],
    ['attack, shown', hero?.attLabel?.num, known.attack],
    ['attributes, shown', [hero?.strengthLabel?.num, hero?.intellectLabel?.num, hero?.speedLabel?.num], attributes],
  ];
  return role.isBoss ? held : [...held, ...shown];
}

function modelPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const idsIn = (zone: gameconf.CardZoneType) => sorted(role.getCardsByZoneType(zone).map(({ id }) => id));
  // The client knows a whole hand only if it is the player's own or, in two against two, his
  // partner's.
  const isHandOpen = role.isSelf || (TableDataMgr.is2v2 && !BattleMgr.isEnemy(role.id));
  // The uses of a face-down hero's own spells are not expected at the client. Uses of other spells
  // are, and so are all of the player's own.
  const isOpen = (id: string) => role.isSelf || !known.isFaceDown || !known.spellIds.includes(Number(id));
  // Runs over what the server has counted, so a count that only the client holds is not reported.
  const counters = Object.entries(known.counters)
    .filter(([id]) => isOpen(id))
    .map(
      ([id, counter]): Pair => [
        `uses of ${id}`,
        role.getSpellUseData(Number(id)),
        logicmsg.CNotifyUpdateSpellData.create(counter),
      ],
    );
  // For a stranger's hand the server's list is cut down to what the client claims to know. If the
  // hand is 3, 5 and 8, a client that knows 5 agrees; one that holds 5 and 9 is reported, since
  // only 5 remains on the server's side.
  return [
    ['death', role.isDead, known.isDead],
    ['hand limit', role.handLimit, known.handLimit],
    ['hand counts', [role.pubCardCount, role.buildCardCount], [known.publicCount, known.buildCount]],
    ['build pile', role.buildPileCount, known.buildPileCount],
    // Of a stranger's hand the client may know some cards, but none that isn't there.
    ['hand', idsIn(CZTHand), sorted(known.hand.filter((id) => isHandOpen || idsIn(CZTHand).includes(id)))],
    ['cards asked for', sorted(role.requestCardIds), isHandOpen ? sorted(known.neededCardIds) : []],
    ['equipment', idsIn(CZTEquip), sorted(known.equipment)],
    ['judge zone', idsIn(CZTJudge), sorted(known.judge)],
    ['buffs', buffTexts(role.getAllBuffer()), knownBuffs(known.buffs)],
    ...counters,
  ];
}

function viewPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const hero = role.heroCard;
  const icons = stage.world.componentsBelow(BuffArea).find(({ roleId }) => roleId === role.id)?.node;
  // Buff views without a buff drop out.
  const shownBuffs = icons?.componentsBelow(BuffComp).flatMap(({ buff }) => buff ?? []);
  // For a boss the second label counts his pile, not the build cards in his hand. Where an area is
  // missing, the client's side is not a list at all, so the pair is reported and not skipped.
  // Hidden buffs are taken off the server's list, as they get no icon.
  const pairs: Pair[] = [
    ['card', hero?.node.active, true],
    [
      'hand counts',
      [hero?.pubCardLabel.text, hero?.buildCardLabel.text],
      [`${known.publicCount}`, `${role.isBoss ? known.buildPileCount : known.buildCount}`],
    ],
    ['equipment', role.equipArea && sorted(wornIn(role.equipArea.node)), sorted(known.equipment)],
    ['judge zone', icons && sorted(icons.componentsBelow(JudgeComp).map(({ cardId }) => cardId)), sorted(known.judge)],
    [
      'buffs',
      shownBuffs && buffTexts(shownBuffs),
      knownBuffs(known.buffs.filter(({ buffId }) => !SpellDataMgr.buffIsHidden(buffId))),
    ],
  ];
  // A hero's fall takes its time, unless a resume tells of it.
  if (!known.isDead) pairs.push(['defeat', !!hero?.defeatedNode?.active, false]);
  // False for other roles, and undefined if the player's operate area is missing, which the next
  // line then reports.
  const hand = role.isSelf && stage.world.componentBelow(OperateArea)?.node.componentsBelow(CardComp);
  if (role.isSelf) pairs.push(['hand', hand && sorted(hand.map(({ cardId }) => cardId)), sorted(known.hand)]);
  // The suffix tells these pairs from those of modelPairs, which have the same names.
  return pairs.map(([what, client, server]) => [`${what}, shown`, client, server]);
}

/**
 * Worn cards sit in either of two kinds of view, and a view without a card adds nothing.
 */
const wornIn = (area: Node) =>
  [...area.componentsBelow(EquipCardComp), ...area.componentsBelow(EquipCardOtherComp)].flatMap(
    ({ card }) => card?.id ?? [],
  );
