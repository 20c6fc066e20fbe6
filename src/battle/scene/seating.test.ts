/*
 * Checks where the seats of a battle lie, and what is drawn at or between them, by comparing the
 * world positions and boxes of real nodes. Most cases seat a scripted table, feed it server
 * messages, let time pass and then measure; several repeat this at three screen widths. A crowded
 * table is filled with everything that a seat can show, so that a shift in the layout turns up as
 * an overlap that is reported by name.
 */
import { afterEach, expect, test } from 'vitest';
import { type Box, host, Label, type Node, RichText, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { nodeNamed, pass, receive, shownBelow, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { ME } from '../testing.ts';
import { CardComp } from '../views/cards/cardComp.ts';
import { operateArea, tapCard, tapHero } from '../views/controls/testing.ts';
import { BattleInfo } from '../views/hud/battleInfo.ts';
import { giveHand, roleRecord, scriptSeats, scriptTable, zoneId } from './testing.ts';

useGame();
// The stage is shared by the tests, so a changed size would otherwise carry over into the next
// one.
afterEach(() => stage.resize(1600, 900));

const { CZTEquip, CZTHand, CZTStack } = gameconf.CardZoneType;
const [FACTIONS, TEAMS, IDENTITY, ADVENTURE] = [5, 7, 8, 9];
const [ATTACK, BUFF_HINT] = [78, 100001];
/**
 * The height stays the same: only the width varies, and with it the gaps in the top row.
 */
const SCREENS = [
  ['4:3', 1200, 900],
  ['16:9', 1600, 900],
  ['21:9', 2100, 900],
] as const;

const cardOf = (id: number) => BattleMgr.getRoleById(id)!.heroCard!;

/**
 * Measured between the two origins in world space, since the things compared hang under different
 * parents.
 */
function distance(thing: Node, id: number) {
  const [from, to] = [thing, cardOf(id).node].map((node) => node.toWorld({ x: 0, y: 0 }));
  return Math.hypot(from.x - to.x, from.y - to.y);
}

/** Everybody wears three pieces, carries eight buffs and is waited for; six cards lie in the middle. */
function fillTable(ids: number[]) {
  UserDataMgr.instance.guideData.savePrompt(BUFF_HINT);
  // Cards and buffs draw from one counter, so no id occurs twice on the table.
  let next = 100;
  const cards = (...templates: number[]) => templates.map((template_id) => ({ id: next++, template_id }));
  receive('CNotifyGameRound', { round: 1 });
  receive('CNotifyRoleFigure', { role_id: ME, figure: 2, original_figure: 2 });
  giveHand(...Array(9).fill(ATTACK));
  receive('CNotifyMoveCard', { data: { to_zone_id: CZTStack, cards: cards(...Array(6).fill(ATTACK)) } });
  receive('CNotifyPhaseWait', { role_id: ME, wait_time: 60, type: logicmsg.CNotifyPhaseWait_Type.PLAY_CARD });
  for (const role_id of ids) {
    receive('CNotifyCardZoneInfo', { zone_id: zoneId(CZTEquip, role_id), cards: cards(14, 19, 28) });
    for (const buff_id of [1, 2, 3, 5, 8, 9, 29, 30])
      receive('CNotifyRoleBuffEffect', { id: next++, buff_id, role_id, type: 1 });
    BattleMgr.getRoleById(role_id)?.timebar?.showCountDown(60);
  }
  pass(1);
}

/**
 * Anchored at both ends, so that "buff" does not also match "buffSelf", which belongs to the
 * player's own display.
 */
const SEAT_PARTS = /^(art|hp|attack|cardCountArea|figure|forceFilter|equipCardOther|buff|timebarSmall)$/;
const HUD =
  /^(buffSelf|spellAreaSelf|equipAreaSelf|operateArea|buttons|promptPlate|timebar|gameInfo|systemButtons|figureInfoView)$/;

/**
 * Strict comparisons: boxes that merely touch do not overlap. One from 0 to 10 and one from 10 to
 * 20 give false.
 */
const overlap = (a: Box, b: Box) =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** What of a seat lies on another's things, or beyond the screen. */
function collisions(ids: number[]): string[] {
  const named = (root: Node, names: RegExp) => shownBelow(root).filter(({ name }) => names.test(name));
  const scene = stage.scene!.root;
  const seats = ids.flatMap((id) => named(cardOf(id).node, SEAT_PARTS).map((node) => ({ owner: id, node })));
  const middle = nodeNamed('stackCardArea').componentsBelow(CardComp);
  const link = named(scene, /^rulesLink$/).flatMap(({ children }) => children);
  const own = [...named(scene, HUD), ...link, ...middle.map(({ node }) => node)].map((node) => ({ owner: ME, node }));
  // Guards against an empty check: if nodes were renamed, the patterns would find nothing and no
  // collision could ever be reported. Four heroes must yield more than 12 parts.
  expect([seats.length > ids.length * 3, own.length > 14]).toEqual([true, true]);

  const screen = scene.worldBox();
  return seats.flatMap(({ owner, node }) => {
    const box = node.worldBox();
    // The left, right and upper edges count, as y grows upwards; reaching below the screen is not
    // reported here.
    const isOut =
      box.x < screen.x || box.x + box.width > screen.x + screen.width || box.y + box.height > screen.y + screen.height;
    // Parts of the same owner may overlap. A clash between two seats is listed twice, once from
    // each side, but one with the player's own display only from the seat's side, unless the seat
    // is his own and the pair is skipped.
    const hit = [...seats, ...own].filter((other) => other.owner !== owner && overlap(box, other.node.worldBox()));
    return [...(isOut ? ['the edge'] : []), ...hit.map((other) => `${other.node.name} of ${other.owner}`)].map(
      (what) => `${node.name} of ${owner} on ${what}`,
    );
  });
}

test.each([
  [TEAMS, 4],
  [FACTIONS, 4],
  [FACTIONS, 6],
  [FACTIONS, 8],
  [IDENTITY, 5],
  [IDENTITY, 6],
  [IDENTITY, 7],
  [IDENTITY, 8],
  [ADVENTURE, 8],
])('in mode %i, %i heroes with all their things overlap nothing on any screen', (mode, count) => {
  // Only the faction mode has a boss, two places after the player. The list of those face down is
  // written for eight heroes and so names more ids than a smaller table seats.
  const boss = mode === FACTIONS ? ME + 2 : undefined;
  const ids = scriptSeats(mode, {
    count,
    boss,
    faceDown: boss ? [ME + 1, ME + 3, ME + 4, ME + 5, ME + 6, ME + 7] : [],
  });
  fillTable(ids);
  for (const [name, width, height] of SCREENS) {
    stage.resize(width, height);
    pass(1);
    // The screen's name stands on both sides, so a failure shows at which size the listed parts
    // collided.
    expect([name, ...collisions(ids)]).toEqual([name]);
  }
});

test.each(['desktop', 'phone'] as const)('on a %s each of seven others can be tapped as a target', (profile) => {
  Object.assign(host, { profile });
  const ids = scriptSeats(IDENTITY, { count: 8 });
  fillTable(ids);
  tapCard('进攻');
  for (const [, width, height] of SCREENS) {
    stage.resize(width, height);
    pass(0.5);
    // The first id is the player's own. The attack stays chosen throughout, and each tap must
    // replace the target before it, or the list would hold more than one id.
    for (const id of ids.slice(1)) {
      tapHero(id);
      expect(BattleMgr.selectedRoleIds).toEqual([id]);
    }
  }
});

test('the seats go round from the own one, whichever that is, and skip the empty', () => {
  // Seats 3 and 6 are empty. Counting on from the player's seat 5 gives 7, 8, 1, 2 and 4, which is
  // the order of the ids 105, 106, 102, 103 and 104 below.
  const seated = [
    [ME, 5],
    [102, 1],
    [103, 2],
    [104, 4],
    [105, 7],
    [106, 8],
  ];
  scriptTable(
    IDENTITY,
    undefined,
    seated.map(([id, seat]) => ({ id, seat })),
  );
  pass(0.1);
  const cards = [105, 106, 102, 103, 104].map(cardOf);
  const xs = cards.map(({ node }) => node.x);
  // Descending x: the order runs from the right neighbour along the top to the left one.
  expect(xs).toEqual(xs.toSorted((a, b) => b - a));
  // Five others make a top row of three, whose outer cards hang lower than the middle one.
  expect(cards.map(({ node }) => node.y).slice(1, 4)).toEqual([252, 300, 252]);
  // In that row only an index above floor(3 / 2) = 1 faces left, which is the third card; the left
  // neighbour does so too.
  expect(cards.map(({ isLeftDir }) => isLeftDir)).toEqual([false, false, false, true, true]);
  // A card has its place before its role has a hero, but stays hidden until then.
  expect(cards.some(({ node }) => node.active)).toBe(false);
});

test('in the adventure a monster that comes takes his own place, and the spirit that of the second seat', () => {
  scriptTable(ADVENTURE, undefined, [{ id: ME }, { id: 105 }]);
  receive('CNotifyRoleHeroSpirit', { role_id: ME, spirit_conf_id: 4 });
  pass(0.1);
  // Kept from before the newcomer, to show that his arrival does not shift a card already seated.
  // He has the lower seat, so he must lie further right.
  const { x } = cardOf(105).node;
  receive('CNotifyCreateRole', { role: roleRecord(104) });
  expect([cardOf(105).node.x, cardOf(104).node.x > x]).toEqual([x, true]);
  // The first slot to the right lies at trunc((1600 - 162.35) / 2 - 30) = 688, with 162.35 as the
  // width of a scaled card.
  expect(nodeNamed('heroSpirit').x).toBeGreaterThan(600);
  expect(operateArea().spiritComp).toBeDefined();
});

test('below a row of heroes, toasts leave the middle to a window that opens there', () => {
  scriptSeats(ADVENTURE, { count: 8 });
  GameCore.addActionInfo('阿蒙拉(我)对游魂(敌)使用【摧毁】');
  const toast = nodeNamed('actionInfo').componentBelow(RichText)!.node;
  pass(1);
  // Very wide parts are left out, because one that spans the screen would cover the toast wherever
  // it went.
  const parts = shownBelow(WinMgr.showConfirm('')!).filter(({ width }) => width < 1000);
  const covered = () => parts.filter((part) => overlap(toast.worldBox(), part.worldBox())).length;
  // Taken before any time passes, and expected above 0: without an overlap at first, the toast's
  // moving aside would prove nothing.
  const before = covered();
  pass(0.1);
  expect([before > 0, covered()]).toEqual([true, 0]);
});

test('what is told for a moment covers neither the question nor the cards on the table', () => {
  fillTable(scriptSeats(IDENTITY, { count: 8 }));
  // A function, as is the one below, because the nodes have to be looked up afresh for each screen
  // size.
  const told = () => [
    nodeNamed('duelResult'),
    ...nodeNamed('actionInfo')
      .componentsBelow(RichText)
      .map((t) => t.node),
  ];
  const kept = () => [
    ...['promptPlate', 'timebar'].map((name) => nodeNamed(name)),
    ...nodeNamed('stackCardArea')
      .componentsBelow(CardComp)
      .map(({ node }) => node),
  ];
  for (const [name, width, height] of SCREENS) {
    stage.resize(width, height);
    // Three lines are sent but two remain, which together with the duel result make the three
    // nodes expected. The width allowed for a line is 110, 310 and 384 on the three screens.
    for (const card of ['摧毁', '窃取', '封禁'])
      GameCore.addActionInfo(`${name} 阿蒙拉(我)对赫拉克勒斯(敌)使用【${card}】`);
    stage.world.componentBelow(BattleInfo)?.playMyDuelResult(gameconf.DuelResultType.DRTWin);
    pass(0.6);
    expect(told()).toHaveLength(3);
    const covered = kept().filter((node) => told().some((other) => overlap(node.worldBox(), other.worldBox())));
    expect([name, ...covered.map((node) => node.name)]).toEqual([name]);
    pass(1);
  }
});

test("at a full table, toasts stand between the open log and a king's four skills", () => {
  fillTable(scriptSeats(IDENTITY, { count: 8 }));
  receive('CNotifyAddSpell', { role_id: ME, spells: [{ spell_id: 200_097 }, { spell_id: 200_100 }] });
  tap('recordBtn');
  for (const card of ['摧毁', '窃取']) GameCore.addActionInfo(`阿蒙拉(我)对赫拉克勒斯(敌)使用【${card}】`);
  pass(1);
  const skills = nodeNamed('spellAreaSelf').componentsBelow(Label);
  const kept = [nodeNamed('panel', nodeNamed('recordView')), ...skills.map(({ node }) => node)];
  const lines = nodeNamed('actionInfo').componentsBelow(RichText);
  const covered = lines.map(({ node }) => kept.filter((other) => overlap(node.worldBox(), other.worldBox())).length);
  // The count of four labels makes sure that there was something to cover; the zeros stand for the
  // two toasts.
  expect([skills.length, covered]).toEqual([4, [0, 0]]);
});

test('cards fly to the seat that gets them, and from there to the middle', () => {
  const ids = scriptSeats(IDENTITY, { count: 8 });
  receive('CNotifyGameRound', { round: 1 });
  for (const id of ids.slice(1)) {
    const [hand, cards] = [zoneId(CZTHand, id), [{ id, template_id: ATTACK }]];
    receive('CNotifyMoveCard', { data: { to_zone_id: hand, cards }, end_mark: true });
    // The card is stopped shortly before it lands, while it can still be found among the flying
    // ones, hence the tolerance of 10.
    pass(0.58);
    expect(distance(nodeNamed('cardMove').componentBelow(CardComp)!.node, id)).toBeLessThan(10);
    pass(0.1);
    // No time passes after this message, so the card is still at its starting point, on the seat
    // it leaves.
    receive('CNotifyMoveCard', { data: { from_zone_id: hand, to_zone_id: CZTStack, cards }, end_mark: true });
    expect(distance(nodeNamed('stackCardArea').children.at(-1)!, id)).toBeLessThan(1);
  }
});

test('a target line runs from seat to seat, and the damage shows on who takes it', () => {
  const ids = scriptSeats(IDENTITY, { count: 8 });
  stage.resize(2100, 900);
  receive('CNotifyGameRound', { round: 1 });
  // One frame is enough for the effect to be added as the last child, yet too short for it to
  // travel far.
  const newestEffect = () => {
    pass(1 / 60);
    return nodeNamed('cardMove').children.at(-1)!;
  };
  const nearestSeat = (thing: Node) => ids.toSorted((a, b) => distance(thing, a) - distance(thing, b))[0];
  for (const [index, src_role_id] of ids.entries()) {
    // Wraps round the table: with eight roles, index 6 aims at index 1, so lines cross in many
    // directions.
    const target_id = ids[(index + 3) % ids.length];
    const cards = [{ id: src_role_id, template_id: ATTACK }];
    receive('CNotifyUseCard', { src_role_id, cards, targets: [{ target_id }] });
    const line = newestEffect();
    expect(nearestSeat(line)).toBe(src_role_id);
    pass(0.5);
    expect(distance(line, target_id)).toBeLessThan(1);

    // Lets the line and its effects run out, so that the newest child after the next message is
    // the damage.
    pass(2);
    receive('CNotifyUpdateHp', { role_id: target_id, src_role_id, cur_hp: 5, change_hp: -2, damage_type: 1 });
    expect(nearestSeat(newestEffect())).toBe(target_id);
    pass(2);
  }
});

test('without the row of its mode the scene says so, and seats nobody else', () => {
  scriptTable(TEAMS);
  // Changed after the table is set up, so that the roles arrive under a mode for which no row
  // exists.
  TableDataMgr.instance.gameMode = 999;
  receive('CNotifyRoles', { role: [roleRecord(103)] });
  expect([toasts().at(-1), BattleMgr.getRoleById(103)?.heroCard]).toEqual([words_ch.battle_modeerror, undefined]);
});
