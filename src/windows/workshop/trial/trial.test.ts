/*
 * Plays the trial of a design from the workshop to the battle and back, against the simulated
 * server. openDesign() goes through the scene and the vote hall to the detail window, and tryIn()
 * taps its way on to the battle. The tests then look at the hero the player gets, the window he
 * comes back to, and whether lastGameData is gone after a finished or a refused trial.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { dropAndResume, passTo, passUntil, startBattle } from '#src/battle/testing.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroVotingInfoWin } from '../hall/heroVotingInfoWin.ts';

useGame();

/** Opens the detail of a design. */
function openDesign() {
  const { data } = signIn();
  GameCore.gotoWorkShop();
  passUntil(() => WinMgr.isPopWin(WinMgr.WorkshopWin));
  WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
  // The list has to be there before a trial is asked for: showTrial() turns down a design whose
  // spells aren't in the store.
  passUntil(() => WorkShopDataMgr.instance.heroVoteList.length);
  const { design_id, hero_base_data, spell_ids } = server.world.designs[0];
  const { hero_id = 0, hp, atk, speed } = hero_base_data ?? {};
  WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, hero_id, design_id);
  return { user: data.user, heroId: hero_id, designed: [hero_id, hp, atk, speed, ...spell_ids] };
}

function tryIn(modeId: number) {
  pass(1);
  tap('play');
  tap(`mode_${modeId}`);
  tap('confirm');
}

test.each([3, 7, 8])('in mode %i the hero is as he was designed, and his detail lies on top afterwards', (modeId) => {
  const { heroId, designed } = openDesign();
  tryIn(modeId);
  const hero = () => {
    const { hero_id, hp, atk, speed, spellIds } = BattleMgr.selfRole ?? {};
    // The role may have more spells than the design gave it, so only the first two are compared.
    return [hero_id, hp, atk, speed, ...(spellIds ?? []).slice(0, 2)];
  };
  // He isn't asked for, and never looks as his row has him.
  passUntil(() => BattleMgr.selfRole?.hero_id);
  expect(hero()).toEqual(designed);
  passTo(() => BattleMgr.roles.every((role) => role.hero_id));
  // The battle goes on after a lost connection, and the hero must still be the designed one.
  dropAndResume();
  expect(hero()).toEqual(designed);
  const ofRow = HeroDataMgr.getHeroCard(heroId)?.SpellIds ?? [];
  // None of the spells from the hero's own row may stand beside the designed ones.
  expect(BattleMgr.selfRole?.spellIds.filter((id) => ofRow.includes(id))).toEqual([]);

  WebSocketMgr.instance.ReqLeaveTable();
  passUntil(() => WinMgr.isPopWin(WinMgr.HeroVotingInfo));
  expect(stage.scene?.name).toBe('workshopscene');
});

test('a player who loads the page anew during a trial still comes back to its design, once', () => {
  const { heroId } = openDesign();
  tryIn(8);
  passUntil(() => BattleMgr.selfRole);
  GameCore.onLogout();
  pass(1);
  signIn();
  // A role alone isn't enough: the leave request waits until the reconnect is over.
  passUntil(() => BattleMgr.selfRole && !TableDataMgr.gameIsReconnect);
  WebSocketMgr.instance.ReqLeaveTable();
  passUntil(() => WinMgr.isPopWin(WinMgr.HeroVotingInfo));
  expect(WinMgr.lastPopup?.component(HeroVotingInfoWin)).toMatchObject({ heroId });

  GameCore.gotoLobby();
  pass(1);
  startBattle();
  expect(TableDataMgr.instance.lastGameData).toBeUndefined();
});

test('a refused trial leads no later match here, and can be wished for again', () => {
  const { user } = openDesign();
  const { level } = user;
  // At level 1 the server refuses the trial. The level is put back below, so that the same taps
  // succeed the second time.
  user.level = 1;
  tryIn(8);
  expect([toasts().length, TableDataMgr.instance.lastGameData]).toEqual([1, undefined]);
  user.level = level;
  tryIn(8);
  passUntil(() => BattleMgr.selfRole);
});
