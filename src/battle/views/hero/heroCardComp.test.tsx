/*
 * Drives real hero cards through simulated time, taps and mouse moves, and checks what a player
 * would see: numbers, frames, death, shields, buff icons and tooltips. Most tests act on `foe`,
 * one of the two heroes that `useTwoHeroes` supplies, changing either his role, whose values reach
 * the card, or the card itself. `pass` moves the clock on, so each wait is chosen to fall inside
 * or after a certain effect. Small helpers such as `playing`, `state` and `icons` reduce the card
 * to plain values that can be compared.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { Skeleton } from '#engine';
import { logicmsg } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { BuffNumType } from '#src/shell/gameEnum.ts';
import { finger, mouse, pass } from '#src/testing.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { artOf, show, textsOf } from '#src/ui/testing.tsx';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import OwnBuffs from '../../../../resources/prefabs/game/buffArea.tsx';
import HeroCard from '../../../../resources/prefabs/game/hero.tsx';
import { BattleMgr } from '../../model/battleMgr.ts';
import { Card } from '../../model/card.ts';
import { SpellMaps } from '../../spells/spellMaps.ts';
import { BuffArea } from './buffArea.ts';
import { BuffComp } from './buffComp.ts';
import { HeroCardComp } from './heroCardComp.ts';
import { foe, me, setBuff, useTwoHeroes } from './testing.tsx';

useTwoHeroes();

/** The skeletons in sight on the enemy's card, each as its name and clip. */
const playing = () =>
  foe.node
    .componentsBelow(Skeleton)
    .flatMap(({ node, data, clip }) => (node.activeInTree && data ? `${data.name} ${clip}` : []));

// Life pops when it rises (5 to 7) and not when it falls. An attribute that leaves 0 counts as
// shown for the first time, so 0 to 3 has no effect at all. After that a rise pops with an arrow,
// and a fall has the arrow alone.
test.each([
  ['hp', 5, 7, true, false],
  ['hp', 7, 4, false, false],
  ['strength', 0, 3, false, false],
  ['strength', 3, 5, true, true],
  ['strength', 5, 3, false, true],
] as const)('%s from %i to %i pops: %s, shows an arrow: %s', (key, from, to, pops, hasArrow) => {
  const { card } = foe;
  const { node } = card[`${key}Label`]!;
  const atRest = node.scaleX;
  card[key] = from;
  // The effect of setting the first value has to end here, or the scale read after the next change
  // could belong to it.
  pass(1);
  card[key] = to;
  // 0.15 s falls within the pop; the full second after it brings the scale back to rest, but for
  // rounding.
  pass(0.15);
  expect([node.scaleX > atRest, artOf(card.strengthNode).includes('kit/arrow')]).toEqual([pops, hasArrow]);
  pass(1);
  expect([node.scaleX, node.component(NumLabel)?.num]).toEqual([expect.closeTo(atRest), to]);
});

test('a hero is chosen only while he is bright and the operation asks for roles', () => {
  const asksForRoles = vi.spyOn(BattleMgr, 'roleSelectable', 'get');
  // Gives the brightness of the art, whether the card invited a tap, and whether the role is
  // selected after the tap. The invitation is read before the tap, because selecting him hides it.
  const tapped = (isActivated: boolean, isAsked: boolean) => {
    foe.role.activate = isActivated;
    asksForRoles.mockReturnValue(isAsked);
    // Long enough for the dimming or brightening to finish, so that red reads exactly 100 or 255.
    pass(0.4);
    const invites = foe.card.selectableNode?.active;
    finger.tap(foe.node);
    pass(0.1);
    return [foe.card.img.sprite.red, invites, foe.role.selected];
  };
  expect(tapped(false, true)).toEqual([100, false, false]);
  expect(tapped(true, false)).toEqual([255, false, false]);
  expect(tapped(true, true)).toEqual([255, true, true]);
  expect(playing()).toEqual(['hero_frame active_0', 'selected animation2']);
  // The same tap on a hero already selected takes the choice back, and there was no invitation
  // since he was selected.
  expect(tapped(true, true)).toEqual([255, false, false]);
});

test('a card shows a hero outside a battle', () => {
  // Without a battle no role is found for id 9, so the tap below changes nothing and the card gets
  // no parts for another player.
  BattleMgr.clear();
  const card = show(<HeroCard />, HeroCardComp);
  card.init(HeroDataMgr.createHeroItem(3), 3);
  // The order is strength, intellect, speed. Strength is then set to 4, so the labels read 4, 3
  // and 2 when asked for strength, speed and intellect.
  card.initAttribute(1, 2, 3);
  Object.assign(card, { roleId: 9, strength: 4, activate: true, isActioning: true, comboCount: 3 });
  finger.tap(card.node);
  pass(1);
  expect(textsOf(card.node)).toEqual(expect.arrayContaining([card.hero?.Name, '3连击']));
  expect([card.strengthLabel?.num, card.speedLabel?.num, card.intellectLabel?.num]).toEqual([4, 3, 2]);
  expect(card.otherUINode.children).toEqual([]);
});

test('of an enemy who lies face down only the lost life is seen', () => {
  // The counter of lost life exists only while he lies face down; once he is turned up its node is
  // gone, and the number reads undefined.
  const seen = () => [foe.card.hpBg?.active, foe.node.child('hurtbg')?.componentBelow(NumLabel)?.num];
  Object.assign(foe.role, { isFaceDown: true, hpLost: 4 });
  expect(seen()).toEqual([false, 4]);
  foe.role.isFaceDown = false;
  expect(seen()).toEqual([true, undefined]);
});

describe('death', () => {
  // Names the phase from the nodes alone. The shards are checked first, as the art is hidden while
  // they fly: both in sight is 'doubled'. 'broken' stands for art that is hidden without shards,
  // or whose grey disagrees with the emblem of defeat.
  const state = () => {
    const { img, splitNode, defeatedNode } = foe.card;
    if (splitNode?.children.length) return img.node.active ? 'doubled' : 'shattered';
    if (img.node.x || img.node.y) return 'shaking';
    if (!img.node.active || img.sprite.grey !== defeatedNode?.active) return 'broken';
    return img.sprite.grey ? 'defeated' : 'alive';
  };
  const after = (seconds: number) => {
    pass(seconds);
    return state();
  };

  test('shakes, shatters and leaves him grey, once though it is told twice; so does a second one', () => {
    // The second round runs on the shatter component that the first one left behind, which has to
    // be reset rather than created.
    for (const _ of [1, 2]) {
      Object.assign(foe.card, { isDying: true, isDead: true });
      expect(after(0.55)).toBe('shaking');
      // The second message comes 0.55 s into the shake. If it started the shake anew, the art
      // would break at 1.55 s, but it has to be in pieces at 1.15 s.
      foe.card.isDead = true;
      expect([after(0.6), after(0.45), after(2)]).toEqual(['shattered', 'defeated', 'defeated']);
      expect(foe.card.effectNode.child('dying')?.active).toBe(false);
      foe.card.isDead = false;
    }
  });

  // The times fall in the shake, at the moment of breaking, among the flying shards, and after he
  // has turned grey. The check 2 s later shows that no leftover timer makes him grey again.
  test.each([0.5, 1, 1.2, 2])('is undone by a revival after %f s', (seconds) => {
    foe.card.isDead = true;
    pass(seconds);
    foe.card.isDead = false;
    expect([after(0.1), after(2)]).toEqual(['alive', 'alive']);
  });

  test('is over at once in a resumed battle', () => {
    TableDataMgr.gameIsReconnect = true;
    // The flag is static and would otherwise carry over into the tests that follow.
    onTestFinished(() => void Object.assign(TableDataMgr, { gameIsReconnect: false }));
    foe.card.isDead = true;
    expect(state()).toBe('defeated');
  });
});

test('the shield against all damage has the shell while it lasts, then the physical one has it again', () => {
  const { BUFF_SHIELDALL: ALL, BUFF_SHIELPHYCS: PHYSICAL } = SpellMaps;
  // Each step builds on the one before. With 3 physical and 2 total the counts are '3,2' and the
  // total shell shows. Physical falling to 1 then plays no hit, since the shell isn't its own.
  // When total ends, the physical shell returns at idle, without being born again.
  const steps: [buff: number, stack: number, counts: string, ...clips: string[]][] = [
    [PHYSICAL, 3, '3', 'physical born', 'physical idle'],
    [ALL, 2, '3,2', 'total born', 'total idle'],
    [PHYSICAL, 1, '1,2', 'total idle'],
    [ALL, 1, '1,1', 'total hit', 'total idle'],
    [ALL, 0, '1', 'total hit', 'total die', 'physical idle'],
    [PHYSICAL, 0, '', 'physical hit', 'physical die'],
  ];
  for (const [buff, stack, counts, ...clips] of steps) {
    setBuff(foe, buff, stack);
    // Two seconds are sampled every 0.1 s. The set below keeps each clip once, in order of first
    // sight, so it can be compared with the expected sequence.
    const seen = Array.from({ length: 20 }, () => {
      pass(0.1);
      return playing();
    });
    expect([...new Set(seen.flat())]).toEqual(clips.map((clip) => `shield_${clip}`));
    expect(textsOf(foe.card.shieldNode).join()).toBe(counts);
  }
  // Spent shields leave no effect behind, and shields never get an icon among the buffs.
  expect([foe.card.effectNode.children, foe.node.componentsBelow(BuffComp)]).toEqual([[], []]);
});

describe('buffs', () => {
  // Takes the first visible buff of that number type from the real table, so the tests depend on
  // no fixed id. A table without one makes it throw.
  const buffWith = (type: BuffNumType) =>
    JsonUtil.rows('spell', 'Buff').find(({ Id, NumType }) => NumType === type && !SpellDataMgr.buffIsHidden(Id))!.Id;
  const icons = () =>
    foe.node.componentsBelow(BuffComp).map(({ node, icon, digits }) => ({
      isShown: node.active,
      isGrey: icon.grey,
      hasPicture: !!icon.picture,
      number: digits.num,
    }));

  test('each has one icon, with its stack or turns, grey while it waits, and empty if it is unknown', () => {
    const [stacked, timed] = [buffWith(BuffNumType.Stack), buffWith(BuffNumType.Turn)];
    // A buff with turns still to wait is grey. The next one has a stack of 1 but shows 4, because
    // its type counts turns.
    setBuff(foe, stacked, 3, { wait_turn: 2 });
    setBuff(foe, timed, 1, { duration: 4 });
    setBuff(foe, 9999, 1);
    expect(icons()).toMatchObject([
      { number: 3, isGrey: true, hasPicture: true },
      { number: 4, isGrey: false },
      { number: undefined, hasPicture: false },
    ]);
    setBuff(foe, stacked, 1);
    setBuff(foe, timed, 0);
    // The ended buff has lost its icon, so exactly two are left: the stacked one, bright as it no
    // longer waits, and the unknown one, matched by the empty object.
    expect(icons()).toMatchObject([{ number: 1, isGrey: false }, {}]);
  });

  test('one that binds the less clever shows only while it does', () => {
    me.role.intellect = 3;
    setBuff(foe, SpellMaps.BUFF_ZSLR, 1, { caster_id: me.role.id });
    expect(icons()[0].isShown).toBe(true);
    // The enemy now equals the caster's 3. The buff binds only someone strictly less clever, so
    // equality hides the icon.
    foe.role.intellect = 3;
    expect(icons()[0].isShown).toBe(false);
  });

  test("the mouse gets the tooltip of a buff or of the hand, not the hero's over it", () => {
    setBuff(foe, buffWith(BuffNumType.Stack), 3);
    pass(0.1);
    // Moves the mouse to the middle of a box, by default the whole card, and waits for the tip to
    // open.
    const tipOver = ({ x, y, width, height } = foe.node.worldBox()) => {
      mouse.move({ x: x + width / 2, y: y + height / 2 });
      pass(0.5);
      return TipsMgr.currentTip?.name;
    };
    const [buff, hand] = [foe.node.componentBelow(BuffComp)!.node.worldBox(), foe.card.cardCountArea.worldBox()];
    // The mouse goes back to the hero after each part, although it never left his card, so his tip
    // has to return without a fresh entry.
    const tips = [tipOver(buff), tipOver(), tipOver(hand), tipOver()];
    expect(tips).toEqual(['BuffTips', 'HeroTips', 'CommonTips', 'HeroTips']);
  });

  test('judge cards stand first, the latest in front; they and hidden spells are there once', () => {
    const area = show(<OwnBuffs own x={-700} />, BuffArea);
    area.initEvent(me.role);
    const bus = BattleMgr.init();
    const { SpellId: spell_id, ShowIconId } = JsonUtil.rows('spell', 'Spell').find((row) => row.ShowIconId)!;
    const spells = [logicmsg.CNotifySetSpell_Spell.create({ spell_id })];
    const pictures = () => area.node.children.map((icon) => artOf(icon).at(-1)?.split('/').at(-1));
    for (const id of [8, 9]) bus.gamecards.set(id, Card.create(id, id + 1));
    // Each message is sent twice to show that a repeated spell or judge card adds no second icon.
    for (const _ of [1, 2]) {
      bus.emit('UPDATE_SPELL', spells);
      bus.emit(`to${me.role.judgeZoneId}`, undefined, [8, 9]);
    }
    expect(pictures()).toEqual(['judge_100009', 'judge_100008', `buff_${ShowIconId}`]);

    bus.emit('UPDATE_SPELL', [spell_id], true);
    bus.emit(`from${me.role.judgeZoneId}`, logicmsg.MoveCard.create({ cards: [{ id: 9 }] }));
    expect(pictures()).toEqual(['judge_100008']);
    // A card that leaves the judge zone starts its flight from the area, placed at x -700 above.
    expect(BattleMgr.cardsMoveFromPos).toMatchObject([{ fromPos: { x: -700, y: 0 } }]);
  });
});
