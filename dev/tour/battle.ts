/*
 * Supplies the arguments for windows that belong to a match between pairs, and a table of windows
 * with the mode whose match begins with each. The helpers look up the roles at each call, because
 * they are those of the running battle, so a battle must have started before a stop is called. The
 * entries of firstQuestions are not opened by arguments: the test starts a match for each and
 * waits until the window comes.
 */
import { cmsg, gameconf, logicmsg } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import { nothing, type Stops } from './stops.ts';

const [MODE, FORCE, FIGURE, ODIN] = [3, 1, 1, 8];
const [DESTROY, DIVINATION] = [100006, 200087];

const me = () => BattleMgr.selfRoleId;
/**
 * The first enemy found. Without one the result is undefined, and reading its id throws in the
 * visit.
 */
const foe = () => BattleMgr.roles.find(({ id }) => BattleMgr.isEnemy(id))!;
/**
 * Neither the player himself nor an enemy, so there is one only where players fight in teams.
 */
const partner = () => BattleMgr.roles.find(({ id, isSelf }) => !isSelf && !BattleMgr.isEnemy(id))!;
/**
 * Depends on no battle, so one message is made at loading and shared by both stops that ask for a
 * choice.
 */
const wait_data = logicmsg.WaitTimeBar.create({ wait_time: 10 });

/**
 * Made anew for each window, with the user and seat that the player has in the current battle.
 */
const result = () =>
  cmsg.CNotifyGameOver_Result.create({
    user_id: BattleMgr.selfRole?.userId,
    seat_id: BattleMgr.selfRole?.seat,
    result: gameconf.GameResultType.GRTWin,
    statistics_datas: { 0: 1, 1: 23, 2: 4, 3: 6 },
    game_title: ['1', '2'],
  });

/** Between pairs. */
export const battle: Stops = {
  [WindowPaths.Battle_selectCardWin]: () => {
    // The foe's hand is described by its number alone: the list of cards is empty while the count
    // says 3.
    const datas = [{ zone_id: foe().handZoneId, cards: [], card_count: 3 }];
    return [
      { spell_id: DESTROY, min_count: 1, max_count: 1, move_type: 2, datas, wait_time: wait_data },
      SpellMaps.createSpell(DESTROY, me()),
    ];
  },
  [WindowPaths.SelectSuitWin]: () => [
    logicmsg.CAskOperate.create({ wait_data }),
    SpellMaps.createSpell(DIVINATION, me())!,
  ],
  [WindowPaths.duelCardWin]: () => [me(), foe().id],
  [WindowPaths.ROLEINFOWIN]: () => [10, ODIN, [ODIN, 0, 0, 2, 3, 5, 4, 0, 0, 3]],
  [WindowPaths.BattlingInfoWin]: () => [foe().id, foe().hero_id],
  [WindowPaths.HANDCARDINFOWIN]: () => [partner().id],
  [WindowPaths.battleGuideInfoWin]: () => [GuideConf.getBattleGuideData(2)!],
  [WindowPaths.heroGuideInfoWin]: () => [14, 1, 15],
  [WindowPaths.attriSpellIntroWin]: nothing,
  [UNNAMED_WINDOWS.camp]: () => [BattleMgr.roles, FORCE],
  [UNNAMED_WINDOWS.campZszb]: () => [BattleMgr.roles, FIGURE],
  [WindowPaths.MVP_WIN]: () => [result(), MODE],
  [WindowPaths.GAME_RESULT]: () => [result()],
};

/** The mode of a match that begins with the window. */
export const firstQuestions: { readonly [path: string]: number } = {
  [WindowPaths.SELECTHEROWIN]: MODE,
  [WindowPaths.SELECTHEROWIN1V1]: 15,
  [WindowPaths.SELECTHEROWIN2V2]: 7,
  [WindowPaths.SELECTHEROWINBest2V2]: 6,
  [WindowPaths.FIGUREINFOWIN]: 8,
};
