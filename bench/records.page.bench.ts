/*
 * Times four views in one scene: the battle records, their filter, the ladder ranking and the
 * player's profile. The player has to exist first, and the server time must be set before records
 * and ranking are made, as both count from it. The filter works on the view the records opened.
 * Each view is removed before the next opens, so its frames do not count for another, and empty
 * lists throw.
 */
import { stage } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { GameRankMgr } from '#src/data/gameRankMgr.ts';
import { UserData } from '#src/data/player/userData.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { UserBattleInfoView } from '#src/windows/profile/records/userBattleInfoView.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame } from './screen.ts';

/** Long enough for a page of rows, and for their pictures to come. */
const FRAMES = 90;
/** As many as `rich` has, and as the server ranks. */
const [GAMES, PLAYERS] = [100, 121];
const DECK = 8;

/**
 * Wraps around: turn 7 in a list of three gives the entry at index 1.
 */
const inTurn = <T>(list: readonly T[], turn: number): T => list[turn % list.length];

/**
 * Takes what `Array.from` hands its callback, so it can be passed as it is. Game 5 ended ten hours
 * ago, has result 3 and an mvp.
 */
const game = (_: unknown, turn: number) =>
  gamedef.UserGameRecord.create({
    game_end_time: GameCore.serverTimeStamp - turn * 7200,
    mode_id: inTurn(ModeDataMgr.Modes, turn).ModeId,
    hero_id: inTurn(HeroDataMgr.heroCards, turn).Id,
    build_cards: Array.from({ length: DECK }, (_, i) => inTurn(CardDataMgr.BuildCards, 5 * turn + i).Id),
    result: 1 + (turn % 3),
    is_mvp: turn % 2 > 0,
    game_title: ['1', '3'],
  });

function showRecords() {
  const view = ViewUtil.createPrefabNode('prefabs/win/user/userBattleInfoView')?.component(UserBattleInfoView);
  if (!view) throw new Error('the records have no view');
  // The view is no window of `WinMgr`, so it is added to the scene by hand, and `WinMgr.clear` is
  // not what removes it.
  stage.scene?.root.addChild(view.node);
  view.setDetail({ game_records: Array.from({ length: GAMES }, game) });
}

/**
 * Hands over the whole ranking in one finished answer before the window opens. Scores fall with
 * the rank, from 12,100 for the first to 100 for the last, and the next update is an hour ahead.
 */
function keepRanking() {
  const rank_datas = Array.from({ length: PLAYERS }, (_, i) =>
    gamedef.UserRankData.create({ user_id: i + 1, rank: i + 1, score: 100 * (PLAYERS - i), nickname: '云中漫步的猫' }),
  );
  const list = { ranking_list_type: gameconf.RankingListType.RLTLadder, ladder_type: gameconf.LadderType.LT1V1 };
  const next_update_time = GameCore.serverTimeStamp + 3600;
  GameRankMgr.instance.updateRankData(
    cmsg.CRespRankList.create({ ...list, rank_datas, is_finish: true, next_update_time }),
  );
}

/** The player himself, with a deck to show. */
function becomeSomebody() {
  // The hero shown is the first of the table, the deck its first eight cards.
  const [{ Id: hero }] = HeroDataMgr.heroCards;
  const build_cards = CardDataMgr.BuildCards.slice(0, DECK).map((card) => card.Id);
  GameCore.myUserData = Object.assign(new UserData(), {
    baseInfo: gamedef.UserInfoForClient.create({ user_id: 1, level: 30, show_deck_data: { hero, build_cards } }),
  });
}

const longest = async (act: () => unknown) => (await longestFrame(FRAMES, act)).toFixed(1);

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while a hundred records open, while they are filtered, while the ladder ranking opens, and a profile',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    becomeSomebody();
    GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
    const opening = await longest(showRecords);
    const view = stage.scene?.root.componentBelow(UserBattleInfoView);
    if (!view?.ctrl.items.length) throw new Error('no record is listed');
    // The braces keep the assigned value from being returned.
    const filter = await longest(() => {
      view.ruleBox.selectedValue = 2;
    });
    // Without this the records would still stand in the scene while the ranking is timed.
    view.node.destroy();
    keepRanking();
    const ranking = await longest(() => WinMgr.showWin(WinMgr.RANK, WinMgr.None));
    if (!WinMgr.getWin(WinMgr.RANK)?.ctrl.items.length) throw new Error('nobody is ranked');
    WinMgr.clear();
    const profile = await longest(() => WinMgr.showWin(WinMgr.USER, WinMgr.None));
    return `records ${opening}, filter ${filter}, ranking ${ranking}, profile ${profile}`;
  },
};
