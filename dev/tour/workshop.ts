/*
 * Maps the workshop's windows to the taps or arguments that open them, starting from the workshop
 * scene. The empty text means no tap at all: WorkshopWin must already be on top once the scene is
 * entered.
 */
import { client } from '#proto';
import { WindowPaths } from '#src/ui/window/windowPaths.ts';
import { nothing, type Stops } from './stops.ts';

const [DESIGN, PARAMETER] = [200001, 11];

export const workshop: Stops = {
  [WindowPaths.WorkshopWin]: '',
  [WindowPaths.workhelpWin]: 'help',
  [WindowPaths.HeroVote]: 'vote',
  [WindowPaths.HeroVotingInfo]: 'vote > heroDesignItem',
  [WindowPaths.VoteScore]: 'vote > heroDesignItem > vote',
  [WindowPaths.SelectMode]: 'vote > heroDesignItem > play',
  [WindowPaths.HeroDesignInfo]: 'heroDesignItem',
  [WindowPaths.HeroDesign]: () => [DESIGN],
  [WindowPaths.AddEca]: nothing,
  [WindowPaths.SelectParam]: () => [PARAMETER, client.WorkShopECAItemData.create()],
};
