/*
 * Takes a workshop design into battle in three modes and checks that the player's hero has the
 * design's own figures. The hero is compared as soon as he has an id and again after
 * dropAndResume; leaving the table must then bring back the design's detail.
 */
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { dropAndResume, passTo, passUntil } from '#src/battle/testing.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, server, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

function enterWorkshop() {
  signIn('normal');
  GameCore.gotoWorkShop();
  passUntil(() => WinMgr.isPopWin(WinMgr.WorkshopWin));
  WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
  // An empty list has length 0, which keeps the wait going until designs are there.
  passUntil(() => WorkShopDataMgr.instance.heroVoteList.length);
  return server.world.designs[0];
}

function tryIn(modeId: number) {
  pass(1);
  tap('play');
  tap(`mode_${modeId}`);
  tap('confirm');
}

test.each([3, 7, 8])(
  'in mode %i a design is tried as it was made, and its detail is on top again afterwards',
  (mode) => {
    const { design_id, hero_base_data, spell_ids } = enterWorkshop();
    const { hero_id = 0, hp, atk, speed } = hero_base_data ?? {};
    WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, hero_id, design_id);
    tryIn(mode);
    // Reads selfRole anew at each call. Only the first two spells are kept, so a design with three
    // could not match.
    const hero = () => {
      const { selfRole } = BattleMgr;
      return (
        selfRole && [selfRole.hero_id, selfRole.hp, selfRole.atk, selfRole.speed, ...selfRole.spellIds.slice(0, 2)]
      );
    };
    const designed = [hero_id, hp, atk, speed, ...spell_ids];
    // He isn't asked for, and never looks like his row.
    passUntil(() => hero()?.[0]);
    expect(hero()).toEqual(designed);
    passTo(() => BattleMgr.roles.every((role) => role.hero_id));
    dropAndResume();
    expect(hero()).toEqual(designed);
    const { SpellIds = [] } = HeroDataMgr.getHeroCard(hero_id) ?? {};
    // No spell from the hero's card may slip in: card [5, 6] with role [8, 9, 5] gives [5] and
    // fails.
    expect(BattleMgr.selfRole?.spellIds.filter((id) => SpellIds.includes(id))).toEqual([]);

    WebSocketMgr.instance.ReqLeaveTable();
    passUntil(() => WinMgr.isPopWin(WinMgr.HeroVotingInfo));
    expect(stage.scene?.name).toBe('workshopscene');
  },
);
