/*
 * Plays adventure battles against the test server, by taps on cards, heroes, spirit spells and
 * buttons, and checks what the client then shows. Most tests begin with sitDown, which enters a
 * battle and lets time pass until the player may act; the last one starts from a signed-in account
 * and a run on the map instead. Several drop the connection and resume, to prove that the state is
 * rebuilt and not merely left over.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { logicmsg } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, pass, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { startingNumbersOf } from '#src/windows/battlewin/pick/heroOffer.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { dropAndResume, enterBattle, ME, passTo, passUntil, role, type TestBattle } from '../testing.ts';
import { buttonbar, confirm, operateArea, tapCard, tapHero } from '../views/controls/testing.ts';
import { BuffSpellComp } from '../views/hero/buffSpellComp.ts';
import { HeroSpiritComp } from '../views/spirit/heroSpiritComp.ts';

useGame({ debugCommands: true });

const ADVENTURE = 9;
const [MONSTER, ALLY] = [105, 108];
const [ATTACK, FINGER] = [1, 1009];
const [SNAKE, FOES] = [100111, 2];

const panel = () => stage.world.componentBelow(HeroSpiritComp)!;
/**
 * Pairs of name and activated, in the order of the panel's buttons.
 */
const usable = () => panel().spellComps.map((button) => [button.spellName.text, button.activated]);

/**
 * The setup is spread last, so a key given by a test replaces the default as a whole: hands aren't
 * merged, and a test that passes its own must list the finger card again if it needs it.
 */
function sitDown(setup: TestBattle = {}) {
  const battle = enterBattle({
    modeId: ADVENTURE,
    stage: 6,
    spirit: 4,
    heroes: [2],
    hands: [[FINGER, ATTACK]],
    ...setup,
  });
  passTo(() => BattleMgr.isActive);
  return battle;
}

/** From then on nobody else does anything: who might forbid it, heal or attack lets his time run out. */
function pointAt(roleId: number) {
  server.setRobots('idle');
  tapCard('死亡一指');
  tapHero(roleId);
  confirm();
}

test('the spirit’s spell is cast from its panel, once; a resume brings back spirit, ally and potion', () => {
  sitDown({ hp: [5], potions: [420001] });
  // A function, so that the same sight can be taken before and after the resume and compared as a
  // whole.
  const sight = () => ({
    spirit: [panel().spiritNameLabel.text, ...usable()],
    ally: role(ALLY).heroNameDesc,
    potions: stage.world.componentsBelow(BuffSpellComp).length,
    numbers: [role(ME).hp, role(ME).maxHp, role(ME).atk],
  });
  const prayer = () => finger.tap(panel().spellComps[1].node);
  // The first tap selects the spell and the second lets go of it, which the next check proves. It
  // takes the third tap to have it selected for confirm.
  prayer();
  prayer();
  expect([panel().spellComps[1].selected, BattleMgr.lastOperateSpell]).toEqual([false, undefined]);
  prayer();
  confirm();
  // The hero starts at 5 and is expected to stand at 8. Waiting for isActive as well puts the
  // snapshot at a moment when he may act again, so a spell shown as not activated is really spent.
  passTo(() => role(ME).hp > 6 && BattleMgr.isActive);
  const before = sight();
  expect(before).toEqual({
    spirit: ['梅林', ['薪火相传Ⅰ', false], ['愈合祷言Ⅰ', false]],
    ally: '玄鹿(友)',
    potions: 1,
    numbers: [8, HeroDataMgr.getHeroCard(2)!.Hp + 1, 3],
  });
  dropAndResume();
  expect(sight()).toEqual(before);
});

test('a spell of the hero and one of the spirit take each other’s place', () => {
  sitDown({ hp: [5] });
  const buttons = [operateArea().spellArea!.buttons[0], panel().spellComps[1]];
  // Four taps, hero, spirit, hero, spirit: from the second on, the other button is selected when
  // one is tapped, so the exchange is tried in both directions.
  for (const tapped of [...buttons, ...buttons]) {
    finger.tap(tapped.node);
    expect(buttons.filter(({ selected }) => selected).map(({ spellId }) => spellId)).toEqual([tapped.spellId]);
    expect(BattleMgr.lastOperateSpell?.id).toBe(tapped.spellId);
  }
});

test('the spirit is dimmed while targets are chosen', () => {
  sitDown();
  const brightness = () => {
    // Gives the change of brightness time to finish before the colour is read.
    pass(0.4);
    return panel().spiritImg.sprite.red;
  };
  tapCard('死亡一指');
  expect(brightness()).toBe(100);
  // Tapping the chosen card again takes the choice back, and the spirit returns to full
  // brightness.
  tapCard('死亡一指');
  expect(brightness()).toBe(255);
});

test('a monster of the debug panel takes his turns, and leaves the table when he has fallen', () => {
  const { match } = sitDown({ hp: [60], hands: [[FINGER, FINGER, ATTACK]] });
  const frames = server.record();
  // The ids of the roles whose turns were announced since recording began; other frames add
  // nothing.
  const turns = () =>
    frames.flatMap(({ name, message }) => (name === 'CNotifyTurn' && 'role_id' in message ? message.role_id : []));
  // The third number picks the place: 3 makes role 103 and 7 makes role 107. The fourth is his hit
  // points, as the check of 107 shows with 90.
  const summon = (...params: number[]) => {
    WebSocketMgr.instance.ReqDebugCommad(params, ME, logicmsg.CReqDebugCommand_CMDType.NEW_ROLE);
    pass(1);
  };
  summon(SNAKE, FOES, 2, 0, 0);
  // The first summons is refused: there are still three roles, and a toast appears.
  expect([BattleMgr.roleIds.length, toasts().length > 0]).toEqual([3, true]);
  summon(SNAKE, FOES, 3, 0, 0);
  // So many hit points that he lives to see his turn.
  summon(SNAKE, FOES, 7, 90, 4);
  expect([role(107).hp, role(107).atk, role(107).pubCardCount]).toEqual([90, 4, 4]);
  passTo(() => BattleMgr.isActive);
  pointAt(103);
  passTo(() => role(103).isDead && BattleMgr.isActive, 120);
  // Kept now, because role(103) finds nothing once he has left and his card couldn't be reached
  // any more.
  const card = role(103).heroCardNode;
  finger.tap(buttonbar().endTurnNode.node);
  // A fallen monster stays in the list as dead for the moment; he goes after the player has ended
  // the turn.
  passTo(() => !role(103));
  pass(0.1);
  expect(card?.activeInTree).toBe(false);
  passTo(() => BattleMgr.gameRound === 2 && BattleMgr.isActive, 300);
  finger.tap(buttonbar().endTurnNode.node);
  passUntil(() => turns().includes(107), 300);
  dropAndResume();
  // After the resume the client must list the same roles as the server's match, in the same order,
  // with the summoned and the fallen accounted for.
  expect(BattleMgr.roleIds).toEqual(match.roles.map(({ id }) => id));
});

test('the last monster’s fall wins the battle, and its result leads to the adventure', () => {
  // The fifth number is that of MONSTER, low enough for a single finger card.
  const { match } = sitDown({ hp: [0, 0, 0, 0, 3] });
  pointAt(MONSTER);
  passUntil(() => WinMgr.getWin(WinMgr.GAME_RESULT), 120);
  // The ally wins too, though the player alone has acted.
  expect(match.outcome?.winners).toEqual([ME, ALLY]);
  pass(1);
  tap('back');
  passUntil(() => stage.scene?.name === 'adventurescene');
});

test('a battle of a run shows the hero as he is there, also when it is resumed, and leads back to its map', () => {
  const { data } = signIn();
  const request = WebSocketMgr.instance;
  request.ReqOGexpelStart(1);
  for (const { hero_id } of data.heros.slice(0, 2)) request.ReqOGExpelSetHero(1, hero_id, data.deck_data.decks[0].id);
  request.ReqOGExpelStartEvent(1, 10107, 101071, 101071);
  pass(0.1);
  // This is the server's own record of the hero in the run. Changing it before the battle starts
  // gives him a number that can't come from the hero table by default.
  const hero = data.og_expel_map_infos[0].active_info!.heroes[0].base_data!;
  hero.hp = 3;
  UserDataMgr.wsqzData.startBattle(1, 10107, 101071);
  passUntil(() => WinMgr.getWin(WinMgr.SELECTHEROWIN));
  // The resume happens while the hero is still being picked, so the 3 hit points have to be learnt
  // anew.
  dropAndResume();
  expect(startingNumbersOf(hero.hero_id).hp).toBe(3);

  server.endBattle('normal');
  passUntil(() => WinMgr.isPopWin(WinMgr.StoryWin));
  passUntil(() => {
    // The condition itself does the skipping: it's asked again and again, and taps for as long as
    // a story window is in front of the result.
    if (WinMgr.isPopWin(WinMgr.StoryWin)) tap('skip');
    return WinMgr.isPopWin(WinMgr.GAME_RESULT);
  });
  pass(1);
  tap('back');
  passUntil(() => WinMgr.getWin(WinMgr.MapZoneWin));
  expect(UserDataMgr.wsqzData.currentMapId).toBe(1);
});
