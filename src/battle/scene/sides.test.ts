/*
 * Plays team and identity battles against the local server and checks what one side sees of its
 * partner, king or heirs. Each case seats a table with chosen hands, hit points and first seat,
 * then lets turns pass until a state is reached. Several drop the connection midway and compare
 * again, because the resumed client must rebuild the same picture from the server.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, pass, receive, sent, server, useGame } from '#src/testing.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { dropAndResume, enterBattle, ME, passTo, passUntil, role, type TestBattle } from '../testing.ts';
import { confirm, hand, offered, operateArea, prompt, tapCard, tapHero } from '../views/controls/testing.ts';
import { FigureInfoView } from '../views/hud/figureInfoView.ts';

useGame();

const { PLAYER_STATE_ESCAPE } = logicmsg.PlayerState;
const [PAIRS, IDENTITY] = [7, 8];
/** The finger takes 3 hit points. */
const [HEAL, FINGER] = [6, 1009];
/**
 * One for each role in order, beginning with the player.
 */
const HEROES = [2, 5, 1, 7, 11];

const revengeMark = () => stage.world.componentBelow(FigureInfoView)!.revengeSp.node;

function sitDown(modeId: number, hands: number[][], setup: TestBattle) {
  const seats = modeId === PAIRS ? 4 : 5;
  // Roles without a listed hand get an empty one. The setup is spread last, so a case can replace
  // the heroes or the first seat.
  enterBattle({ modeId, seats, heroes: HEROES, firstSeat: 1, hands: HEROES.map((_, i) => hands[i] ?? []), ...setup });
}

function pointAt(roleId: number) {
  passTo(() => BattleMgr.isActive);
  tapCard('死亡一指');
  tapHero(roleId);
  confirm();
}

test('the player saves his dying partner', () => {
  sitDown(PAIRS, [[HEAL], [], [FINGER]], { hp: [0, 2], firstSeat: 3 });
  // The finger takes the partner from 2 to -1, and only then is the healing card offered.
  passTo(() => role(102).hp < 0 && offered().length);
  if (!BattleMgr.selectedCardIds.length) tapCard('治疗6');
  confirm();
  passTo(() => role(102).hp === 3);
  expect([role(102).isDead, hand()]).toEqual([false, []]);
});

test('a card may hit the partner; the dead player leaves, and his reward reaches him in the lobby', () => {
  sitDown(PAIRS, [[FINGER], [], [FINGER]], { hp: [1, 90, 3, 3] });
  pointAt(102);
  // 90 - 3 = 87: the hit on the partner counts in full.
  passTo(() => role(102).hp === 87);
  passTo(() => role(ME).isDead);
  WebSocketMgr.instance.ReqLeaveTable();
  passUntil(() => GameCore.currentSceneIsLobby);
  const { gameRecords } = server.world.account('normal');
  server.setRobots('fast');
  passUntil(() => gameRecords.length, 300);
  pass(3);
  // He wins although he died, as the result is that of his team, and its arrival must not pull him
  // out of the lobby.
  expect([gameRecords[0].result, GameCore.currentSceneIsLobby]).toEqual([gameconf.GameResultType.GRTWin, true]);
});

test('a partner flees: his card shows it, also after a drop, and a robot plays on for him', () => {
  sitDown(PAIRS, [[], [FINGER]], { heroes: [2, 1, 5, 7], firstSeat: 2, hp: [0, 0, 3] });
  // The flight is reported to the server's battle directly, as if the partner himself had left.
  server.world.account('normal').room?.battle?.onFlight(role(102).userId);
  passTo(() => BattleMgr.isActive);
  dropAndResume();
  const icon = role(102).heroCard?.playerStateIcon.picture?.path;
  expect(icon).toBe(`battle/hero/playerstate_${PLAYER_STATE_ESCAPE}`);
  // Role 103 had exactly the 3 hit points that the finger takes, so his death shows that the
  // partner's card was still played.
  expect(role(103).isDead).toBe(true);
});

test('a card that the player knew in a hand is forgotten when one leaves that hand unseen', () => {
  sitDown(IDENTITY, [], {});
  passTo(() => BattleMgr.isActive);
  const [from_zone_id, to_zone_id] = [102, 103].map((id) => role(id).handZoneId);
  const cards = [{ id: 999, template_id: 13 }];
  // The first move goes the other way and names the card, so the client knows it in the hand of
  // 102.
  receive('CNotifyMoveCard', { data: { from_zone_id: to_zone_id, to_zone_id: from_zone_id, cards } });
  expect(BattleMgr.getCardIdsByZone(from_zone_id)).toEqual([999]);
  // This move gives only a count. The client can't tell which card left, so it may no longer claim
  // to know 999.
  receive('CNotifyMoveCard', { data: { from_zone_id, to_zone_id, total_card_count: 1 } });
  expect(BattleMgr.getCardIdsByZone(from_zone_id)).toEqual([]);
});

test('a guard sees his king fall and the revenge begin, also after a drop', () => {
  sitDown(IDENTITY, [[], [], [FINGER]], { figure: [2, 1, 3, 4, 100], hp: [0, 3], firstSeat: 3 });
  passTo(() => role(ME).hasBuff(SpellMaps.BUFF_REVENGE));
  server.setRobots('idle');
  pass(3);
  const sight = () => ({
    figures: BattleMgr.roles.map(({ figure, originFigure }) => [originFigure, figure].join()),
    state: [role(102).isDead, role(ME).hasBuff(SpellMaps.BUFF_REVENGE), revengeMark().active, revengeMark().opacity],
  });
  // Each pair is the original and the current figure. The fourth role is still unknown to the
  // player, and the last has turned from 100 into the king's figure 1.
  const expected = { figures: ['2,2', '1,1', '3,3', '0,0', '100,1'], state: [true, true, true, 255] };
  expect(sight()).toEqual(expected);
  dropAndResume();
  expect(sight()).toEqual(expected);
});

test('the forgotten fells a king, inherits, and shares out the spoils across a drop', () => {
  // The player has figure 100 and aims at a king with 3 hit points, just what the finger takes.
  sitDown(IDENTITY, [[FINGER]], { figure: [100, 3, 1, 2, 4], hp: [0, 3] });
  pointAt(102);
  passTo(() => prompt().includes('魔王已经阵亡'));
  confirm();
  passTo(() => prompt().includes('战利品'));
  expect([role(ME).figure, role(ME).spellIds.includes(200_097), role(105).figure]).toEqual([3, true, 4]);

  // Takes the first cards on offer, whichever they are, since only their number matters here.
  const pick = (count: number) => {
    pass(0.5);
    for (const { node } of operateArea().cardComps.slice(0, count)) finger.tap(node);
  };
  const give = (count: number, roleId: number) => {
    pick(count);
    tapHero(roleId);
    confirm();
    pass(2);
  };
  give(2, 105);
  dropAndResume();
  pick(1);
  // The server must still know after the drop that 105 has had his share: he can't be chosen
  // again.
  expect([103, 104, 105].map((id) => role(id).activate)).toEqual([true, true, false]);
  tapHero(104);
  confirm();
  pass(2);
  give(1, 104);
  passTo(() => BattleMgr.isActive);
  // Two cards went to 105 at once and two to 104 one by one, which leaves the player with none.
  expect([ME, 104, 105].map((id) => role(id).pubCardCount)).toEqual([0, 2, 2]);
  // The empty request is the answer to the first prompt; the others carry the cards of each gift.
  expect(sent('CReqOperate').map(({ datas }) => datas.length)).toEqual([0, 2, 1, 1]);
});
