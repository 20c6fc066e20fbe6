/*
 * Hands out the one-time gift of a VIP level: a request is checked against the gift table, the
 * player's level and the gifts he has taken, then recorded with its time, given and answered.
 */
import { gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { rows } from '../tables.ts';

const { ICR_VIP_LEVEL_REWARD } = gamedef.ItemChangeReason;

const LEVEL_TOO_LOW = 10100;
const REWARD_TAKEN = 10101;
const NOT_ACTIVE = 10102;

/** The gifts of the VIP levels: one with each level. Those of each week are quests. */
export const vip: Feature = {
  CReqGetVipReward({ level }, session) {
    const { account, world } = session;
    const { vip_info: info } = account.data;
    const row = rows('user', 'VipLevelConf').find((row) => row.Level === level);
    if (!row || info.level < level) refuse(LEVEL_TOO_LOW);
    if (!info.active_time) refuse(NOT_ACTIVE);
    // Keyed by level: once the gift of level 3 is taken, a second request for 3 ends here, while
    // level 2 may still be open.
    if (info.rewards[level]?.reward_time) refuse(REWARD_TAKEN);
    const reward_time = world.clock.now;
    info.rewards[level] = gamedef.VipInfo_Reward.create({ reward_time });
    gain(world, account, row.Reward ?? [], ICR_VIP_LEVEL_REWARD);
    session.send('CRespGetVipReward', { level, reward_time });
  },
};
