/*
 * Sets a reward chest's pictures and score colour from two flags, and can be called again at each
 * change. isReady alone decides ground, colour and effect; isTaken decides the icon and the taken
 * background.
 */
import { assets, type Label, type Node, type Sprite } from '#engine';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { EfeMgr } from '../runtime/efeMgr.ts';

const picture = (name: string) => assets.get(`base/baseui/${name}`, 'picture');

/** What is seen of a chest. */
export type ChestParts = { ground: Sprite; rewardIcon: Sprite; bg_rewarded: Node; scoreLabel: Label };

/** Locked, ready to be taken, or taken. */
export function showChest(
  { ground, rewardIcon, bg_rewarded, scoreLabel }: ChestParts,
  isReady: boolean,
  isTaken: boolean,
) {
  scoreLabel.color = isReady ? GameStyles.color_white_pure : GameStyles.dailyScoreQuestLabelColor;
  ground.picture = picture(isReady ? 'bg_reward2' : 'bg_reward');
  rewardIcon.picture = picture(isTaken ? 'rewarded' : 'reward');
  bg_rewarded.active = isTaken;

  const chest = rewardIcon.node;
  // Children of the icon's node stand for a running effect, so repeated calls don't start a second
  // one.
  if (!isReady) chest.destroyChildren();
  else if (!chest.children.length) EfeMgr.playBoxChest(chest, true);
}
