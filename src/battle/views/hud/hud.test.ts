/*
 * Checks the announcements and the round display in a started battle, with pass moving time on by
 * seconds. begin starts the battle, lets two seconds go by and hands back the two components found
 * on the stage; the tests then call their methods or send a notice, and look at nodes, labels and
 * callbacks.
 */
import { describe, expect, it, vi } from 'vitest';
import { stage } from '#engine';
import { gameconf } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { PKResultType } from '#src/shell/gameEnum.ts';
import { pass, receive, useGame } from '#src/testing.ts';
import { startBattle } from '../../testing.ts';
import { BattleInfo } from './battleInfo.ts';
import { GameInfoView } from './gameInfoView.ts';

useGame();

function begin() {
  startBattle({ hands: [[1], [2]] });
  pass(2);
  return { info: stage.world.componentBelow(BattleInfo)!, game: stage.world.componentBelow(GameInfoView)! };
}

describe('round the table', () => {
  it('a combo as long as the one before is shown too', () => {
    const { info } = begin();
    const { DRTWin } = gameconf.DuelResultType;
    info.showComboInfo(2, DRTWin);
    info.clearComboInfo();
    info.showComboInfo(0, DRTWin);
    expect(info.comboInfo.active).toBe(false);
    info.showComboInfo(2, DRTWin);
    expect([info.comboInfo.active, info.comboLabel.num]).toEqual([true, 2]);
  });

  it('a banner that replaces another stays its whole time', () => {
    const { info } = begin();
    info.playPhaseInfo('first');
    pass(1);
    info.playPhaseInfo('second');
    pass(1);
    expect([info.phaseInfo.active, info.phaseText.text]).toEqual([true, 'second']);
    // The first banner would have ended before the check above; the second is gone after 1.6
    // seconds of its own.
    pass(0.6);
    expect(info.phaseInfo.active).toBe(false);
  });

  it('every stamp reports its end once, also one that is cut short', () => {
    const { info } = begin();
    const done = [vi.fn(), vi.fn()];
    for (const end of done) {
      info.playPKResult(PKResultType.Atk_win, end);
      // Shorter than the 0.7 seconds of a stamp, so the second call cuts the first short.
      pass(0.5);
    }
    pass(2);
    // A third stamp without a callback would reveal one kept from before, as it would call that
    // again.
    info.playPKResult(PKResultType.Atk_lose);
    pass(2);
    expect(done.map((end) => end.mock.calls.length)).toEqual([1, 1]);
  });

  it('nothing is announced while the battle is resumed, and nobody waits for it', () => {
    const { info } = begin();
    const done = vi.fn();
    TableDataMgr.gameIsReconnect = true;
    info.playPhaseInfo('late');
    info.playGameStart(done);
    info.playPKResult(PKResultType.Atk_win, done);
    // The 2 are one call from playGameStart and one from playPKResult.
    expect([info.phaseInfo.active, info.duelResult.active, done.mock.calls.length]).toEqual([false, false, 2]);
  });

  it('the rounds light three stars, and the time runs', () => {
    const { game } = begin();
    const shown = () => [game.turnLabel.num, game.starNode.filter((star) => star.active).length, game.mask.height];
    expect(shown()).toEqual([1, 1, 50]);
    const time = game.timeLabel.text;
    receive('CNotifyGameRound', { round: 12 });
    pass(1);
    // Round 12 is capped at the three stars there are, which puts the gauge at 158.
    expect(shown()).toEqual([12, 3, 158]);
    expect(game.timeLabel.text > time).toBe(true);
  });
});
