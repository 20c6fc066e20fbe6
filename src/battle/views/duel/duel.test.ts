/*
 * Plays duels in a running battle and checks what lies on the table. Taps and the passing of time
 * drive the game; one case feeds in the server's messages by hand instead. The table is read as
 * short strings: `row` for cards of the duel in progress, `pairs` for duels already settled, which
 * stay until they burn. Cases mostly wait for a state with `passUntil`, and use fixed times for
 * animations.
 */
import { expect, test } from 'vitest';
import { type Node, stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { cardOf } from '../../../../server/battle/testing.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { scriptBattle } from '../../scene/testing.ts';
import { dropAndResume, enterBattle, FOE, ME, passUntil, passUntilFreePlay } from '../../testing.ts';
import { CardComp } from '../cards/cardComp.ts';
import { hand, offered, prompt, tapCard, tapHero, tapOption } from '../controls/testing.ts';
import { DuelCardArea } from './duelCardArea.ts';
import { DuelGroup } from './duelGroup.ts';

useGame();

const { DRTWin, DRTLose, DRTDraw } = gameconf.DuelResultType;
const PUBLIC_TURNS = 1;
const [ASSAULT, RAID, COUNTER, STRENGTH] = [100000, 100001, 100002, 100003];

const area = () => stage.world.componentBelow(DuelCardArea)!;
const groups = () => area().duelInfo.componentsBelow(DuelGroup);
/** Such as "强攻 胜 dark", from below to the top. */
const cardsOn = (node: Node) =>
  node
    .componentsBelow(CardComp)
    .map(({ card, duelResult, activated }) =>
      [card?.name ?? 'back', ' 胜负平'[duelResult], activated ? '' : 'dark'].join(' ').replace(/ +/g, ' ').trim(),
    );
/**
 * The stamp is picked from ' 胜负平' by the number of the result: 0 is a blank that gets trimmed
 * away, 1 is 胜, 2 is 负, 3 is 平.
 */
const row = () => cardsOn(area().duel);
const pairs = () => groups().map(({ node }) => cardsOn(node));
const isAskedForCard = () => BattleMgr.lastOperateSpell?.id === 10001;

/**
 * Numbers alone do not decide these duels: against the foe's 突袭7, 强攻5 wins and 力量4 loses.
 */
function enterDuel() {
  const mine = [cardOf(ASSAULT, 5), cardOf(COUNTER, 9), cardOf(STRENGTH, 4)];
  enterBattle({ modeId: PUBLIC_TURNS, heroes: [2, 5], hands: [mine, [cardOf(RAID, 7)]], hp: [0, 18] });
  // Waits for the foe's card as well, so that it is the first in the row and the player's own
  // becomes the second.
  passUntil(() => isAskedForCard() && row().length);
}

function play(name: string) {
  tapCard(name);
  tap('confirm_btn');
}

test('cards go down hidden, turn over with stamps, pair up for the combo, and burn at the next duel', () => {
  enterDuel();
  play('强攻5');
  passUntil(() => row().length === 2);
  // The player sees his own card at once, while the foe's stays a back until the result.
  expect(row()).toEqual(['back', '强攻']);
  passUntil(() => row()[0] !== 'back');
  expect(row()).toEqual(['突袭 负 dark', '强攻 胜 dark']);

  passUntilFreePlay();
  pass(0.5);
  const [{ firstCard, lastCard, winName, loseName }] = groups();
  // Once paired, the winning card is lit again, as the combo goes on from it.
  expect([row(), pairs()]).toEqual([[], [['突袭 负 dark', '强攻 胜']]]);
  expect([firstCard?.x, firstCard?.y, lastCard?.x, lastCard?.y]).toEqual([42, -8, -38, 30]);
  expect(firstCard?.scaleX).toBeCloseTo(0.7);
  expect([winName.text, loseName.text]).toEqual(['波塞冬(我)', '赫拉克勒斯']);

  play('反击9');
  // Of three cards 强攻5 and 反击9 are gone, which leaves one.
  passUntil(() => hand().length === 1);
  passUntilFreePlay();
  tap('endcombo_btn');
  expect(prompt()).toContain('开始攻击赫拉克勒斯');
  pass(0.5);
  tap('confirm_btn');
  passUntil(isAskedForCard);
  // The foe has fallen from 18 to 15. The names are cleared as soon as the next duel asks for a
  // card, but the group itself is gone only after the burning.
  expect([BattleMgr.getRoleById(FOE)?.hp, winName.text]).toEqual([15, '']);
  pass(1.6);
  expect(groups()).toEqual([]);
});

test('a lost card that can be used is lit and offered; its cancel option declines', () => {
  enterDuel();
  play('力量4');
  passUntil(() => BattleMgr.lastOperateSpell?.id === STRENGTH);
  // The light marks whose card is in use: here the loser's, and after he declines the winner's.
  expect(pairs()).toEqual([['突袭 胜 dark', '力量 负']]);
  server.setRobots('idle');
  tapHero(ME);
  expect(offered()).toEqual(['力量 +2', '力量 -1', '取消']);
  // Index 2 is the third option, 取消. It answers the question with a 0 in `datas` instead of
  // sending a cancel.
  tapOption(2);
  pass(1);
  expect(sent('CReqOperate').at(-1)).toMatchObject({ datas: [0] });
  expect(pairs()).toEqual([['突袭 胜', '力量 负 dark']]);
});

test('a resume restores a hidden card, and then the pair with the combo', () => {
  enterDuel();
  dropAndResume();
  // The foe's one card lies on the table, so his count is 0 after the resume too.
  expect([row(), BattleMgr.getRoleById(FOE)?.pubCardCount]).toEqual([['back'], 0]);
  play('强攻5');
  passUntilFreePlay();
  dropAndResume();
  expect([row(), pairs(), hand().length]).toEqual([[], [['突袭 负 dark', '强攻 胜']], 2]);
  expect([BattleMgr.isActive, BattleMgr.selfRole?.isInCombo, BattleMgr.selfRole?.duelResult]).toEqual([
    true,
    true,
    DRTWin,
  ]);
});

test('who has laid his card and comes back sees it, and is not asked again', () => {
  // Keeps the foe from laying a card, so the row holds just the player's own when the connection
  // drops.
  server.setRobots('idle');
  enterBattle({ modeId: PUBLIC_TURNS, heroes: [2, 5], hands: [[cardOf(ASSAULT, 5)], [cardOf(RAID)]] });
  passUntil(isAskedForCard);
  play('强攻5');
  passUntil(() => row().length);
  dropAndResume();
  expect([row(), hand(), isAskedForCard()]).toEqual([['强攻'], [], false]);
  passUntilFreePlay();
  expect(pairs()).toEqual([['突袭 负 dark', '强攻 胜']]);
});

// The foe lays twice before the first result, yet no spare card of his remains. In the second
// result the player has no card in the row, so the foe's stays single there instead of forming a
// pair, until the next question burns both.
test('a result makes pairs only of two cards that lie in the row, and a single card burns with them', () => {
  scriptBattle(PUBLIC_TURNS);
  const opt_type = logicmsg.CNotifyOperateResult_OptType.DUEL_CARD;
  const lay = (roleId: number, cardId = 0) =>
    receive('CNotifyOperateResult', { opt_type, datas: [1, roleId, 0, cardId] });
  const entry = (roleId: number, result: number, id: number) => ({ roleId, result, card: { id, template_id: id } });
  const show = (...data: ReturnType<typeof entry>[]) => {
    receive('CNotifyDuelResult', { data });
    // Gives the cards time to turn over and pair up.
    pass(1.1);
  };
  for (const roleId of [ME, FOE]) lay(roleId);
  lay(FOE, 7);
  show(entry(FOE, DRTDraw, 1), entry(ME, DRTDraw, 2));
  lay(FOE);
  show(entry(ME, DRTLose, 1), entry(FOE, DRTWin, 3));
  expect([row(), pairs()]).toEqual([['反击 胜 dark'], [['突袭 平 dark', '强攻 平 dark']]]);
  receive('CAskOperate', { ask_type: 2 });
  pass(1.6);
  expect([row(), pairs()]).toEqual([[], []]);
});

test("who never answers has a card laid for him, and the other's stands", () => {
  enterDuel();
  passUntil(() => pairs().length, 25);
  // The card laid for the player is not fixed, and the stamps depend on it, so the check only
  // looks for the foe's card by its name.
  expect(pairs()[0].filter((card) => card.startsWith('突袭'))).toHaveLength(1);
  // The client has sent neither an answer nor a cancel: the card was laid without its doing.
  expect([sent('CReqOperate'), sent('CReqCancel')]).toEqual([[], []]);
});
