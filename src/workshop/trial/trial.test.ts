import { expect, test } from 'vitest';
import { stage } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { ME, passUntil } from '#src/battle/testing.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, server, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const DUEL = 3;

function enterWorkshop() {
  signIn('normal');
  GameCore.gotoWorkShop();
  passUntil(() => WinMgr.isPopWin(WinMgr.WorkshopWin));
  WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
  passUntil(() => WorkShopDataMgr.instance.heroVoteList.length);
  return server.world.designs[0];
}

function tryIn(modeId: number) {
  pass(1);
  tap('play');
  tap(`mode_${modeId}`);
  tap('confirm');
}

test('a design is tried as it was designed, and its detail lies on top again afterwards', () => {
  const { design_id, hero_base_data, spell_ids } = enterWorkshop();
  const { hero_id = 0, hp, atk, speed } = hero_base_data ?? {};
  WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, hero_id, design_id);
  tryIn(DUEL);
  passUntil(() => BattleMgr.selfRole);
  // Nobody chooses: there is only the one.
  passUntil(() => BattleMgr.selfRole?.speed, 60);
  const role = BattleMgr.selfRole;
  expect([role?.hero_id, role?.hp, role?.atk, role?.speed]).toEqual([hero_id, hp, atk, speed]);
  const { match } = server.world.account('normal').room?.battle ?? {};
  expect(match?.snapshot().roles[ME].spellIds.slice(0, -1)).toEqual(spell_ids);

  WebSocketMgr.instance.ReqLeaveTable();
  passUntil(() => WinMgr.isPopWin(WinMgr.HeroVotingInfo));
  expect(stage.scene?.name).toBe('workshopscene');
});
