// What the client holds and shows of a battle, beside what the server knows.
import { type Node, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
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

const { CZTHand, CZTEquip, CZTJudge } = gameconf.CardZoneType;

type Pair = [what: string, client: unknown, server: unknown];

const sorted = (ids: readonly number[]) => ids.toSorted((a, b) => a - b);
const buffText = (id: number, kind: number, stack: number) => `${id}: ${kind} × ${stack}`;
const buffTexts = (buffs: readonly logicmsg.CNotifyRoleBuffEffect[]) =>
  buffs.map(({ id, buff_id, stack }) => buffText(id, buff_id, stack)).sort();
const knownBuffs = (buffs: RoleSnapshot['buffs']) =>
  buffs.map(({ id, buffId, stack }) => buffText(id, buffId, stack)).sort();

/** One line for each thing that differs. */
export function differences({ round, pileCount, roles }: Snapshot): string[] {
  const hud = stage.world.componentBelow(GameInfoView);
  const pairs: Pair[] = [['the pile, shown', hud?.pileCountLabel.text, `${pileCount}`]];
  if (round) pairs.push(['the round', BattleMgr.gameRound, round], ['the round, shown', hud?.turnLabel.num, round]);
  // Numbers and cards follow the last hero.
  const hasBegun = Object.values(roles).every(({ heroId }) => heroId);
  for (const [id, known] of Object.entries(roles)) {
    const role = BattleMgr.getRoleById(Number(id));
    const own = role && hasBegun ? [...modelPairs(role, known), ...viewPairs(role, known)] : [];
    pairs.push([`${id} hero`, role?.hero_id, known.heroId]);
    for (const [what, client, server] of own) pairs.push([`${id} ${what}`, client, server]);
  }
  return pairs.flatMap(([what, ...both]) => {
    const [client, server] = both.map((value) => JSON.stringify(value));
    return client === server ? [] : `${what}: ${client}, but the server has ${server}`;
  });
}

function modelPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const idsIn = (zone: gameconf.CardZoneType) => sorted(role.getCardsByZoneType(zone).map(({ id }) => id));
  const counters = Object.entries(known.counters).map(
    ([id, counter]): Pair => [
      `uses of ${id}`,
      role.getSpellUseData(Number(id)),
      logicmsg.CNotifyUpdateSpellData.create(counter),
    ],
  );
  return [
    ['death', role.isDead, known.isDead],
    ['hit points', [role.hp, role.maxHp], [known.hp, known.maxHp]],
    ['attack', role.atk, known.attack],
    ['attributes', [role.strength, role.intellect, role.speed], [known.strength, known.intellect, known.speed]],
    ['hand limit', role.handLimit, known.handLimit],
    ['hand counts', [role.pubCardCount, role.buildCardCount], [known.publicCount, known.buildCount]],
    ['build pile', role.buildPileCount, known.buildPileCount],
    // Of another's hand the client may know some cards, but none that isn't there.
    ['hand', idsIn(CZTHand), sorted(known.hand.filter((id) => role.isSelf || idsIn(CZTHand).includes(id)))],
    ['equipment', idsIn(CZTEquip), sorted(known.equipment)],
    ['judge zone', idsIn(CZTJudge), sorted(known.judge)],
    ['buffs', buffTexts(role.getAllBuffer()), knownBuffs(known.buffs)],
    ...counters,
  ];
}

function viewPairs(role: RoleData, known: RoleSnapshot): Pair[] {
  const hero = role.heroCard;
  const icons = stage.world.componentsBelow(BuffArea).find(({ roleId }) => roleId === role.id)?.node;
  const shownBuffs = icons?.componentsBelow(BuffComp).flatMap(({ buff }) => buff ?? []);
  const attributes = [hero?.strengthLabel, hero?.intellectLabel, hero?.speedLabel].map((label) => label?.num);
  const pairs: Pair[] = [
    ['hit points', hero?.hpLabel?.num, known.hp],
    ['attack', hero?.attLabel?.num, known.attack],
    ['attributes', attributes, [known.strength, known.intellect, known.speed]],
    [
      'hand counts',
      [hero?.pubCardLabel.text, hero?.buildCardLabel.text],
      [`${known.publicCount}`, `${known.buildCount}`],
    ],
    ['equipment', role.equipArea && sorted(wornIn(role.equipArea.node)), sorted(known.equipment)],
    ['judge zone', icons && sorted(icons.componentsBelow(JudgeComp).map(({ cardId }) => cardId)), sorted(known.judge)],
    [
      'buffs',
      shownBuffs && buffTexts(shownBuffs),
      knownBuffs(known.buffs.filter(({ buffId }) => !SpellDataMgr.buffIsHidden(buffId))),
    ],
  ];
  const hand = role.isSelf && stage.world.componentBelow(OperateArea)?.node.componentsBelow(CardComp);
  if (role.isSelf) pairs.push(['hand', hand && sorted(hand.map(({ cardId }) => cardId)), sorted(known.hand)]);
  return pairs.map(([what, client, server]) => [`${what}, shown`, client, server]);
}

const wornIn = (area: Node) =>
  [...area.componentsBelow(EquipCardComp), ...area.componentsBelow(EquipCardOtherComp)].flatMap(
    ({ card }) => card?.id ?? [],
  );
