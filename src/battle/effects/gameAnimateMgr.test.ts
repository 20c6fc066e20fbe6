/*
 * Runs the battle effects against two heroes on a clock that moves only through `pass`, and checks
 * above all the promise about `done`: once, on time, and not after the battle has ended. The table
 * `awaited` pairs each effect that reports its end with its length, and the same rows are run with
 * art, without art, with the heroes gone and in a resumed battle. Counting nodes before and after
 * shows whether an effect leaves something behind. The later tests cover what stacks, what stays
 * as a mark, and what takes the mark away.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Skeleton } from '#engine';
import { gameconf } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SpellAnimateType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { logged, pass } from '#src/testing.ts';
import { artOf, layer, textsOf } from '#src/ui/testing.tsx';
import { BattleMgr } from '../model/battleMgr.ts';
import { cardMove, countNodes, effects, foe, me, useTwoHeroes } from '../views/hero/testing.tsx';
import type { Done } from './effectLayer.ts';

const { DTPhysical, DTSpell, DTNone } = gameconf.DamageType;
const [FROM, TO] = [
  { x: 0, y: -300 },
  { x: 0, y: 300 },
];
/**
 * Role ids, the foe's first. The same ids serve as the targets of the strikes and as the roles to
 * delete midway.
 */
const BOTH = [2, 1];

useTwoHeroes();

/**
 * `done` comes first so that a row can leave out `targets`; only the strikes heed them, and they
 * fall back on both heroes.
 */
type Play = (done: Done, targets?: number[]) => void;

/**
 * The seconds are when `done` is due, not when the last art is gone: a clip may run on after it,
 * which is why the tests wait longer before they count nodes.
 */
const strikes: [name: string, seconds: number, play: Play][] = [
  ['the bow', 1.2, (done, targets = BOTH) => effects.useSheriGongSpell(me.node, targets, done)],
  ['the spear', 0.18, (done, targets = BOTH) => effects.useYongHengZhiQiang(me.node, 16, targets, done)],
  ['the dagger', 0.6, (done, targets = BOTH) => effects.useQieQuZhiRen(me.node, 17, targets, done)],
  ['the box', 1.3, (done, targets = BOTH) => effects.usePanduolaMohe(me.node, targets, done)],
];
/**
 * The common projectile takes 0.7 because its line needs 0.35 s to arrive and its trail 0.35 s
 * more; the others fly for 0.5 s.
 */
const awaited: typeof strikes = [
  ...[1, 2, 3, 4, 5, 6].map((type): (typeof strikes)[number] => [
    `projectile ${SpellAnimateType[type]}`,
    type === SpellAnimateType.Common ? 0.7 : 0.5,
    (done) => effects.playBallistic(type, FROM, TO, done),
  ]),
  ['a hit', 0.8, (done) => effects.playHurt(foe.node, -3, DTPhysical, done)],
  ['healing', 0.9, (done) => effects.playHpAdd(foe.node, 2, 0, done)],
  ['an entry', 0.8, (done) => effects.playBorn(foe.node, done)],
  ["a boss's entry", 2, (done) => effects.playBossBorn(10001, done)],
  ['the awakening', 1.3, (done) => effects.playAttributeConver({ x: 9, y: 9, width: 140, height: 50 }, done)],
  ['revenge', 1.5, (done) => effects.playRevenge(1, done)],
  ['the ring', 0.6, (done) => effects.useEffectedSpellSpine(foe.node, 35, done, -1)],
  ...strikes,
];

// `done` must fall between 0.05 s before and 0.15 s after the stated time: for the bow, due at
// 1.2, it's still missing at 1.15 and has come by 1.35.
describe.each(awaited)('%s', (_, seconds, play) => {
  test('ends once, on time, and leaves nothing', () => {
    const [done, before] = [vi.fn(), countNodes()];
    play(done);
    pass(seconds - 0.05);
    expect(done).not.toHaveBeenCalled();
    pass(0.2);
    expect(done).toHaveBeenCalledOnce();
    pass(3);
    expect([done.mock.calls.length, countNodes(), logged]).toEqual([1, before, []]);
  });

  test('ends once without its art', () => {
    const done = vi.fn();
    // Without this, art cached by an earlier test could be found without a call to `load`, and
    // nothing would fail.
    GameCore.clearAllCachedTexture();
    // The callback is taken from the end of the arguments, as their number may vary. It's told of
    // the failure from a timer, so the error arrives after the effect's own call has returned, as
    // with a real load.
    vi.spyOn(GameCore.res, 'load').mockImplementation((...args: unknown[]) => {
      const loaded = args.at(-1);
      if (typeof loaded === 'function') setTimeout(() => loaded(new Error('missing'), undefined));
    });
    play(done);
    pass(0.6);
    expect(done).toHaveBeenCalledOnce();
    pass(3);
    expect([done.mock.calls.length, cardMove.children]).toEqual([1, []]);
  });

  // After 0.1 s the effects are under way, so the roles vanish between the start and the end of
  // each.
  test('ends once if the heroes go meanwhile, and in a resumed battle at once', () => {
    const done = vi.fn();
    play(done);
    pass(0.1);
    for (const id of BOTH) BattleMgr.deleteRole(id);
    pass(3);
    expect(done).toHaveBeenCalledOnce();

    // The flag is global and would silence the effects of later tests, so it's reset even if an
    // expectation fails. No time passes after the second `play`: its `done` has to come inside the
    // call.
    TableDataMgr.gameIsReconnect = true;
    onTestFinished(() => void Object.assign(TableDataMgr, { gameIsReconnect: false }));
    play(done);
    expect(done).toHaveBeenCalledTimes(2);
  });
});

// Here silence is the rule: whoever waited belongs to a battle that no longer exists, so a late
// `done` must not reach it. All effects run at once, so one that slips through is enough to fail.
test.each([
  ['the battle is cleared', () => effects.clear()],
  ['its scene goes', () => layer('content').destroy()],
])('no end is told after %s', (_, end) => {
  const done = vi.fn();
  for (const [, , play] of awaited) play(done);
  pass(0.1);
  end();
  pass(3);
  expect(done).not.toHaveBeenCalled();
});

// An empty list and an id that no role has must both answer inside the call; the 3 s afterwards
// show that no second answer follows.
test.each(strikes)('%s is over at once without a known target', (_, __, play) => {
  const done = vi.fn();
  play(done, []);
  play(done, [77]);
  expect(done).toHaveBeenCalledTimes(2);
  pass(3);
  expect(done).toHaveBeenCalledTimes(2);
});

// Damage of 5 is still light and 6 is heavy, so only the second sound ends in `_big`. The third
// hit has neither physical nor spell type and makes no sound.
test('hits that overlap stack their numbers, sound by their weight, and leave the card where it stood', () => {
  const sounds = vi.spyOn(AudioMgr.inst, 'playUIEffect');
  const before = countNodes();
  for (const [change, type] of [
    [-5, DTPhysical],
    [-6, DTSpell],
    [-9, DTNone],
  ]) {
    effects.playHurt(foe.node, change, type);
    pass(0.1);
  }
  pass(0.1);
  // In the order of the hits: the first number has moved one step of 50 up from the card at 300,
  // the second two steps, and the newest stands on the card itself.
  expect(cardMove.children.filter(({ name }) => name === 'hit_number').map(({ y }) => y)).toEqual([350, 400, 300]);
  expect(sounds.mock.calls.flat()).toEqual(['ui_attack', 'ui_magicATK_big']);
  pass(1);
  expect([foe.node.x, foe.node.y, countNodes()]).toEqual([0, 300, before]);
});

test('what strikes a hero plays behind his numbers, and 200 hits leave no more nodes than 10', () => {
  const nodesAfter = (hits: number) => {
    for (let i = 0; i < hits; i++) {
      // Both counts of hits are even, so the last one has an odd `i` and is physical: its slash is
      // still playing when the art is read 0.1 s later.
      effects.playHurt(foe.node, -1 - (i % 9), i % 2 ? DTPhysical : DTSpell);
      effects.playUseCard(37, me.node, [2]);
      pass(0.1);
    }
    expect(artOf(foe.card.effectNode).join()).toMatch(/slash.*card_37/);
    pass(1);
    return countNodes();
  };
  // The left side runs first, so the 190 hits come on top of the 10. Comparing two settled states
  // allows for nodes that are kept after the first use.
  expect(nodesAfter(10)).toBe(nodesAfter(190));
});

test('names that are called out together make room for each other', () => {
  const [spell] = me.role.spells;
  effects.playSpell(me.node, spell);
  effects.playBuildCard(me.node, gameconf.CardType.CTWeapon, '射日弓');
  // Read in the same moment as the calls, while the banners are still the last children of the
  // card. The lower one stands at half of 120 less the card's height, rounded down, and the other
  // 120 above it.
  const banners = me.node.children.slice(-2);
  expect(banners.map((banner) => [banner.y, ...textsOf(banner)])).toEqual([
    [-73, spell.spellName],
    [47, '射日弓'],
  ]);
  pass(2);
  expect(banners.some(({ isValid }) => isValid)).toBe(false);
});

test.each([14, 27, 29, 35, 37, 38, 44, 45, 46, 49, 51, 134])('card %i is shown, and leaves nothing', (template) => {
  const before = countNodes();
  effects.playUseCard(template, me.node, [2, 77]);
  pass(0.2);
  expect(artOf(layer('content')).join()).toContain(`card_${template}/card_${template}`);
  pass(3);
  expect([countNodes(), logged]).toEqual([before, []]);
});

// The clip is the one in which the mark rests, and has to agree with the seat that `EquipMarks`
// gives the template.
describe.each([
  [15, 'equiped'],
  [16, 'equiped'],
  [17, 'equiped2'],
  [28, 'equiped2'],
  [36, 'equiped2'],
])('equipment %i', (template, clip) => {
  // Searches everything below the card, since the mark of 17 hangs on the attack badge and not on
  // the card itself.
  const marks = () => me.node.componentsBelow(Skeleton).filter(({ data }) => data?.path.endsWith('_equiped'));
  const putOn = (seconds: number) => {
    effects.playUseCard(template, me.node, []);
    pass(seconds);
  };

  // Putting it on again finds the same key, so the mark is replaced or reused and not doubled.
  test('leaves one mark however often it is put on, until it is taken off', () => {
    putOn(2);
    putOn(2);
    expect(marks().map((mark) => mark.clip)).toEqual([clip]);
    effects.handleWeaponEquip(me.node, template);
    pass(0.2);
    expect(marks()[0].clip).toBe('effected');
    effects.handleWeaponEquip(me.node, template, true);
    expect(marks()).toEqual([]);
  });

  // A trail flies for 0.8 s, so at 0.3 s a mark that arrives by trail doesn't exist yet. Taking it
  // off must also cancel the arrival, or the mark would appear on a hero who has lost the
  // equipment.
  test('leaves none if it is stolen while it arrives', () => {
    putOn(0.3);
    effects.handleWeaponEquip(me.node, template, true);
    pass(2);
    expect(marks()).toEqual([]);
  });
});

// The two rounds use different figures for the same role, yet only two nodes may remain: one for
// the curse and one for revenge. The curse is removed by call, the revenge mark through the hero's
// death.
test('the marks of a curse and of revenge are there once, until they are removed', () => {
  const before = countNodes();
  for (const figure of [1, 2]) {
    effects.playUseCard(40, me.node, [2]);
    effects.playRevengeFigure(figure, foe.card.forceSp.node, 2);
  }
  pass(3);
  expect(countNodes()).toBe(before + 2);
  effects.removeCardAnimate(40, foe.node);
  foe.card.isDead = true;
  expect(artOf(foe.node).join()).not.toMatch(/card_40|revenge/);
});
