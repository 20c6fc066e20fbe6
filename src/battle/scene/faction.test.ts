/*
 * Plays battles of the faction mode against the test server and checks what the player gets to see
 * of heroes who lie face down. Most tests begin with `sitDown`, which fixes heroes and hands, and
 * `stayFaceDown`, which declines the question of turning up and waits for free play; `play` then
 * uses one card on one target. The robots stay idle until a test sets them to `fast`, so an
 * opponent acts only where the test needs his answer. State is read from the model, and marks,
 * buttons and windows from the nodes.
 */
import { expect, test } from 'vitest';
import { Sprite } from '#engine';
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, nodeNamed, pass, sent, server, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { RoleInfoWin } from '#src/windows/battlewin/roleInfoWin.ts';
import { cardOf } from '../../../server/battle/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { dropAndResume, enterBattle, ME, passTo, role, type TestBattle } from '../testing.ts';
import {
  buttonbar,
  confirm,
  decline,
  hand,
  offered,
  operateArea,
  prompt,
  tapCard,
  tapHero,
} from '../views/controls/testing.ts';

useGame();

const FACTIONS = 5;
const BOSS = 106;
/**
 * In the order of the seats: in `sitDown` the first is the player's hero, and the others belong to
 * 102, 103, 104 and 105.
 */
const [FREYA, HERACLES, THOR, NEZHA, ANUBIS] = [9, 5, 7, 17, 18];
const [LOVE, AWAKENING] = [200085, 200102];
/** The finger takes 3 hit points. */
const [ATTACK, FINGER, VOID_EYE, ABYSS_EYE, CHAOS] = [1, 1009, 1046, 1047, 1041];
const RAGE = cardOf(100007);

const spellButton = (id: number) => operateArea().spellArea!.buttons.find(({ spellId }) => spellId === id);
const hpOf = (heroId: number) => HeroDataMgr.getHeroCard(heroId)!.Hp;
/**
 * Undefined once the marks are gone, which is how the tests tell that a hero is known.
 */
const marksOf = (id: number) => role(id).heroCardNode!.child('forceFilter');
const isAskedToFaceUp = () => BattleMgr.lastOperateSpell?.id === SpellMaps.SPELL_10007 && offered().length;

/** The others answer nothing, unless the test lets them. */
function sitDown(hands: number[][] = [], setup: TestBattle = {}) {
  const heroes = [FREYA, HERACLES, THOR, NEZHA, ANUBIS];
  server.setRobots('idle');
  // A hand for each of the five heroes and one for the boss. `hands[0]` is the player's,
  // `hands[1]` that of 102, and those not given are empty.
  const all = [...heroes, BOSS].map((_, i) => hands[i] ?? []);
  // `setup` comes last, so a test can replace the heroes or any other default.
  return enterBattle({ modeId: FACTIONS, seats: 5, heroes, firstSeat: 1, hands: all, ...setup });
}

function stayFaceDown() {
  passTo(isAskedToFaceUp);
  decline();
  passTo(() => BattleMgr.isActive);
}

function play(card: string, target: number) {
  // Waiting for free play first lets several calls follow one another.
  passTo(() => BattleMgr.isActive);
  tapCard(card);
  tapHero(target);
  confirm();
  pass(1);
}

test('the player picks a hero, sees none of the others, and turns face up when his turn asks', () => {
  enterBattle({ modeId: FACTIONS, firstSeat: 1, noSwap: true });
  pass(2);
  passTo(() => WinMgr.lastPopup);
  tap('confirmHero');
  passTo(isAskedToFaceUp);
  expect(prompt()).toContain('明置');
  const others = BattleMgr.roles.filter(({ isSelf, isBoss }) => !isSelf && !isBoss);
  // A hero who can't be seen has the id 0, so this also proves that none of the six ids has
  // reached the client.
  expect(others.map(({ hero_id, isFaceDown }) => [hero_id, isFaceDown])).toEqual(Array(6).fill([0, true]));
  expect(BattleMgr.bossRole?.getCardsByZoneType(gameconf.CardZoneType.CZTBuild).length).toBeGreaterThan(7);
  confirm();
  passTo(() => BattleMgr.isActive);
  expect([role(ME).isFaceDown, spellButton(SpellMaps.FACEUP)]).toEqual([false, undefined]);
});

test('the bar’s button turns him up in free play, and he keeps his numbers and his awakening', () => {
  sitDown([[ATTACK]], { hp: [6] });
  stayFaceDown();
  expect(operateArea().spellArea?.buttons[0].spellId).toBe(SpellMaps.FACEUP);
  finger.tap(spellButton(SpellMaps.FACEUP)!.node);
  confirm();
  passTo(() => !role(ME).isFaceDown && BattleMgr.isActive);
  // The 6 hit points of the setup stay, while the maximum comes from the hero's own data.
  expect([role(ME).hp, role(ME).maxHp, role(ME).speed > 0]).toEqual([6, hpOf(FREYA), true]);
  expect(spellButton(AWAKENING)).toBeDefined();
  expect(hand((view) => view.card?.activated)).toHaveLength(1);
});

test('a force is ruled out on one card, and the marks go when a card turns that hero up', () => {
  sitDown([[FINGER, VOID_EYE]]);
  stayFaceDown();
  finger.tap(marksOf(102)!);
  tap('guess_4');
  const egypt = (id: number) => nodeNamed('filter_force_4', marksOf(id)).component(Sprite)?.picture?.path;
  // The force was ruled out on 102 alone, so his picture changes and that of 103 stays as it was.
  expect([egypt(102), egypt(103)]).toEqual(['battle/hero/filter_force_dis_4', 'battle/hero/filter_force_4']);
  // `nodeNamed` throws for a node that isn't there, so this checks that the bar has closed after
  // the choice.
  expect(() => nodeNamed('forceFilterBar')).toThrow();

  play('死亡一指', 102);
  passTo(() => role(102).hpLost === 3);
  // While he lies face down his `hp` reads 0 and only `hpLost` tells of the 3 points. Once the eye
  // turns him up, `hp` is his hero's full value less 3.
  expect(role(102).hp).toBe(0);
  play('虚空之眼', 102);
  passTo(() => role(102).hero_id === HERACLES && role(102).hp === hpOf(HERACLES) - 3);
  pass(0.1);
  expect(marksOf(102)).toBeUndefined();
});

test.each([
  ['answers by closing it', 1, 1],
  ['says nothing more once his time is up', 25, 0],
])('the eye of the abyss shows a hero who stays face down; who looks at him %s', (_, seconds, answers) => {
  // In the first case the window is closed after 1 second and one answer is sent. In the second 25
  // seconds go by, his time is up, and closing the window sends nothing.
  sitDown([[ABYSS_EYE, ATTACK]]);
  stayFaceDown();
  play('深渊之眼', 103);
  passTo(() => WinMgr.lastPopup);
  expect(WinMgr.lastPopup?.component(RoleInfoWin)?.heroCard.heroId).toBe(THOR);
  pass(seconds);
  tap('confirm');
  passTo(() => BattleMgr.isActive);
  // The window showed the hero, yet the role still has the id 0: looking at him doesn't turn him
  // up.
  expect([role(103).hero_id, sent('CReqOperate').length]).toEqual([0, answers]);
});

/** The second seat pays it back with the card that he holds. */
function provoke() {
  play('死亡一指', 102);
  passTo(() => role(102).hpLost && BattleMgr.isActive);
  // The robots are idle up to here, and have to act now for 102 to answer.
  server.setRobots('fast');
  finger.tap(buttonbar().endTurnNode.node);
}

test.each(['its use', 'the bar’s button'])('a prepared trigger outlasts a resume, and %s turns him up', (way) => {
  sitDown([[FINGER, ATTACK], [RAGE]]);
  stayFaceDown();
  finger.tap(spellButton(LOVE)!.node);
  pass(0.5);
  dropAndResume();
  expect([role(ME).isFaceDown, role(ME).isPreFaceUp(LOVE)]).toEqual([true, true]);
  provoke();
  const isOffered = () => BattleMgr.lastTriggerSpell?.id === LOVE && offered().length;
  passTo(isOffered);
  // Else a robot's blow may use the shield up at once.
  server.setRobots('idle');
  // Turning up by the button must not use up the trigger, so its offer is awaited a second time.
  if (way !== 'its use') {
    finger.tap(spellButton(SpellMaps.FACEUP)!.node);
    confirm();
    passTo(() => !role(ME).isFaceDown && isOffered());
  }
  // The question may be at its targets already, and he may be chosen already, so each step is
  // taken only if it is still open.
  if (!BattleMgr.lastOperateSpell) confirm();
  if (!role(ME).selected) tapHero(ME);
  confirm();
  passTo(() => role(ME).hasBuff(SpellMaps.BUFF_SHIELDALL), 3);
  expect(role(ME).isFaceDown).toBe(false);
});

test('a spell can be prepared while the others still choose their heroes', () => {
  // Only the player's hero is fixed, which leaves the others to choose theirs.
  sitDown([], { heroes: [FREYA] });
  passTo(() => spellButton(LOVE));
  finger.tap(spellButton(LOVE)!.node);
  pass(0.5);
  // 102 isn't face down yet, which shows that the spell was prepared before he had his hero.
  expect([role(ME).isPreFaceUp(LOVE), role(102).isFaceDown]).toEqual([true, false]);
});

test('asked by the chaotic choice, he gives two cards by confirming', () => {
  // The heroes are seated in another order here, so that 102 is ANUBIS and holds the card CHAOS.
  sitDown([[FINGER, ATTACK, ATTACK], [CHAOS]], { heroes: [FREYA, ANUBIS, THOR, NEZHA, HERACLES] });
  stayFaceDown();
  provoke();
  passTo(() => BattleMgr.lastOperateSpell?.id === 100092 && offered().length);
  const held = role(ME).pubCardCount;
  // No card is tapped first; confirming alone has to be enough to give two.
  confirm();
  passTo(() => role(ME).pubCardCount === held - 2, 3);
  expect(role(ME).isHurt).toBe(false);
});

test('a resume brings back who lies face down and what he has lost, who is known, and who is dead', () => {
  // 104 starts with 3 hit points, so a single finger kills him: 3 - 3 = 0. A 0 in this list leaves
  // the hero's own value, as 103 shows below.
  sitDown([[FINGER, FINGER, VOID_EYE, ATTACK]], { hp: [0, 0, 0, 3] });
  stayFaceDown();
  play('死亡一指', 102);
  play('虚空之眼', 103);
  play('死亡一指', 104);
  passTo(() => role(104).isDead && BattleMgr.isActive);
  // For a role that lies face down the loss is compared, since his `hp` tells nothing; for the
  // others it is `hp`.
  const sight = () =>
    BattleMgr.roles.map((one) => [one.hero_id, one.isFaceDown ? one.hpLost : one.hp, one.isDead, !!marksOf(one.id)]);
  const before = sight();
  // Each row holds the hero's id, the loss or the hit points, whether he is dead, and whether he
  // has marks. 102 was only hurt and stays unknown, 103 was turned up, and 104 is dead and known.
  expect(before.slice(1, 4)).toEqual([
    [0, 3, false, true],
    [THOR, hpOf(THOR), false, false],
    [NEZHA, 0, true, false],
  ]);
  dropAndResume();
  expect(sight()).toEqual(before);
});

test('a won attack on the boss brings one of his build cards, and does him no harm', () => {
  sitDown([[ATTACK]]);
  server.setRobots('fast');
  stayFaceDown();
  const { buildPileCount, hp } = role(BOSS);
  tapCard(hand()[0]);
  tapHero(BOSS);
  confirm();
  passTo(() => role(ME).buildCardCount === 1);
  passTo(() => role(ME).comboData?.is_open && BattleMgr.isActive);
  // Recording starts before the cancel, so that the message about hit points which follows it
  // can't be missed.
  const frames = server.record();
  WebSocketMgr.instance.ReqCancel(ME);
  // Waiting for this message gives the unchanged `hp` below its meaning; read earlier, it would
  // prove nothing.
  passTo(() => frames.some(({ name }) => name === 'CNotifyUpdateHp'));
  pass(2);
  // The pile is one card shorter, the one that the player received, and the boss has as many hit
  // points as before.
  expect([role(BOSS).buildPileCount, role(BOSS).hp]).toEqual([buildPileCount - 1, hp]);
});
