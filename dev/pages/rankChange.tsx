/*
 * Puts up a column of buttons, each of which opens the rank change window for one pair of star
 * counts. A click writes the state after the change to the player's ladder data and the state
 * before it to `GameCore.oldLadder`, then shows the window.
 */
import { instantiate, type Node } from '#engine';
import { Backdrop, PlainButton } from '#kit';
import { gameconf, gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

const ladder_type = gameconf.LadderType.LT1V1;

/** The stars before and after. */
const changes: Record<string, [number, number]> = {
  'rise 5 to 6': [11, 13],
  'rise 3 to 4': [5, 7],
  'rise 9 to 10': [23, 25],
  'rise 14 to 15': [41, 45],
  'rise 19 to 20': [66, 76],
  'rise 20 to 21': [81, 82],
  'fall 4 to 3': [6, 5],
  'fall 21 to 20': [82, 81],
  'same rank': [16, 16],
};

/**
 * A star count without a ladder entry falls back to rank 1.
 */
const placeOf = (star: number) => ({ ladder_type, star, rank: ModeDataMgr.getLadderScoreByStar(star)?.Rank ?? 1 });

/**
 * Both states must be written before `showWin`, or the window could read those of the last click.
 * For 'rise 5 to 6' the ladder data gets 13 stars and `oldLadder` gets 11.
 */
function showChange([before, after]: [number, number]) {
  const season_id = ModeDataMgr.getCurrentLadderSeason(ladder_type)?.SeasonId;
  UserDataMgr.ladderData.init([gamedef.LadderData.create({ ...placeOf(after), season_id })]);
  GameCore.oldLadder = placeOf(before);
  WinMgr.showWin(WinMgr.LADDERUPGRADE, WinMgr.None, ladder_type);
}

/** The rank change window, which no screen of the game opens. */
export function open(parent: Node) {
  GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
  parent.addChild(instantiate(<Backdrop picture="resruntime/popup/bg_match" dim={0.3} />));
  for (const [i, [name, change]] of Object.entries(changes).entries()) {
    // Nine buttons at steps of 90 run from y 360 down to -360. A tenth would land at -450, on the
    // lower edge of a screen 900 high.
    const button = instantiate(<PlainButton label={name} width={240} x={-660} y={360 - 90 * i} />);
    button.on('click', () => showChange(change));
    parent.addChild(button);
  }
}
