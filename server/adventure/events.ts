/*
 * Ends an event of a run: marks it finished, hands out its rewards, then advances the stage. What
 * setEvent and advance return as news goes to the player through tell.
 */
import { gamedef } from '#proto';
import type { Account } from '../account.ts';
import type { Said } from '../battle/state.ts';
import { gain } from '../gains.ts';
import type { World } from '../world.ts';
import { advance, setEvent } from './progress.ts';
import { rewardsOf } from './rewards.ts';
import { eventRow, type Run } from './run.ts';

/**
 * Without a session the news is dropped, not kept for later; the calls that made it have run by
 * then all the same.
 */
export const tell = ({ session }: Account, news: readonly Said[]) => {
  for (const { name, fields } of news) session?.send(name, fields);
};

/** Finishes an event of a stage: its rewards come before the stage and all that ends with it. */
export function finishEvent(
  world: World,
  account: Account,
  run: Run,
  stage: gamedef.OGExpelMapStageInfo,
  eventId: number,
) {
  const { now } = world.clock;
  tell(account, [setEvent(run, stage, eventId, gamedef.OGExpelMapEventInfo_Status.FINISHED, now)]);
  const event = eventRow(eventId);
  // An event without a row brings no rewards, yet the stage still advances.
  const rewards = event ? rewardsOf(world, event) : [];
  if (rewards.length) gain(world, account, rewards, gamedef.ItemChangeReason.ICR_OG_EXPEL_MAP_EVENT_REWARD, { run });
  tell(account, advance(run, stage, now));
}
