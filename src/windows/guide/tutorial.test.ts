import { expect, test } from 'vitest';
import { stage } from '#engine';
import { passUntil } from '#src/battle/testing.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, sent, server, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

function tap(name: string) {
  finger.tap(nodeNamed(name));
  pass(1);
}

/** The tutorial is over, and the buttons answer. */
function expectFreeLobby() {
  expect([stage.scene?.name, WinMgr.hasPopup]).toEqual(['lobbyscene', false]);
  expect(UserDataMgr.instance.guideData.isFinishAll).toBe(true);
  tap('背包');
  expect(WinMgr.lastPopupName).toBe(WinMgr.BAG);
}

test.each([
  [8, ['宝典']],
  [9, []],
])('after guide %i, %j leads to a free lobby, and so does the next sign-in', (saved, way) => {
  const { data } = signIn(`guide:${saved}`);
  for (const name of way) {
    expect(nodeNamed(name).parent?.name, 'lifted').toBe('guide');
    tap(name);
  }
  expectFreeLobby();
  const { nickname, avatar_data } = GameCore.myUserData?.baseInfo ?? {};
  expect([!!nickname, !!avatar_data?.head_item_id, data.heros.length]).toEqual([true, true, 1]);

  WebSocketMgr.instance.Close();
  pass(1);
  signIn(`guide:${saved}`);
  expectFreeLobby();
});

test.each([2, 5])('after guide %i the common deck is filled and saved, and the lobby points at the match', (saved) => {
  const { data } = signIn(`guide:${saved}`);
  for (const name of ['备战', 'edit', 'fill', 'save', 'back']) {
    pass(1);
    expect(nodeNamed(name).parent?.name, `${name} is lifted`).toBe('guide');
    tap(name);
  }
  expect([WinMgr.hasPopup, nodeNamed('休闲匹配').parent?.name]).toEqual([false, 'guide']);
  expect([data.user.guide_step, data.deck_data.decks[0].cards.length > 0]).toEqual([saved + 1, true]);
});

test.each([4, 7])(
  'guide %i leads through mode, ladder and ready window into its match, also after a search that failed',
  (guide) => {
    const account = `guide:${guide - 1}`;
    signIn(account);
    const progress = UserDataMgr.instance.guideData;
    const follow = (name: string, step: number) => {
      pass(1);
      expect([progress.currentIndexedId, nodeNamed('guide').active], name).toEqual([guide * 1000 + step, true]);
      tap(name);
    };
    follow('休闲匹配', 1);
    follow('单人匹配', 2);
    expect(() => nodeNamed('rightNode')).toThrow();
    follow('startMatch', 3);
    WebSocketMgr.instance.ReqCancelMatch();
    follow('startMatch', 3);
    pass(2);
    follow('confirmBtn', 4);
    passUntil(() => GameCore.isInGame);
    pass(1);
    expect(TableDataMgr.instance.gameMode).toBe(14);
    server.endBattle(account);
    passUntil(() => WinMgr.isPopWin(WinMgr.GAME_RESULT));
    expect([progress.finishedGuideId, sent('CReqSaveGuideStep').length]).toEqual([guide, 1]);
  },
);
