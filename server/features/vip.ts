import { gameconf, gamedef } from '#proto';
import { type Feature, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { countVipLevel, renewQuests } from '../quests.ts';
import { rows } from '../tables.ts';

const { ICR_VIP_LEVEL_REWARD } = gamedef.ItemChangeReason;
const { QTVIPLevelWeek } = gameconf.QuestType;

const LEVEL_TOO_LOW = 10100;
const REWARD_TAKEN = 10101;
const NOT_ACTIVE = 10102;

/** The last midnight with which a week began. */
function startOfWeek(now: number): number {
  const day = new Date(now * 1000);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() - ((day.getDay() + 6) % 7)).getTime() / 1000;
}

/** The gifts of the VIP levels: one with each level, and one each week. */
export const vip: Feature = {
  startAccount(account, _, world) {
    countVipLevel(world, account);
  },

  atMidnight(account, world) {
    const monday = startOfWeek(world.clock.now);
    const gifts = rows('quest', 'QuestConf').filter((row) => row.QuestType === QTVIPLevelWeek);
    const taken = account.data.rewarded_quests.filter((quest) => quest.last_rewarded_time < monday);
    const due = gifts.filter(({ QuestId }) => taken.some((quest) => quest.quest_id === QuestId));
    if (due.length)
      renewQuests(
        world,
        account,
        due.map(({ QuestId }) => QuestId),
      );
    countVipLevel(world, account);
  },

  CReqGetVipReward({ level }, session) {
    const { account, world } = session;
    const { vip_info: info } = account.data;
    const row = rows('user', 'VipLevelConf').find((row) => row.Level === level);
    if (!row || info.level < level) refuse(LEVEL_TOO_LOW);
    if (!info.active_time) refuse(NOT_ACTIVE);
    if (info.rewards[level]?.reward_time) refuse(REWARD_TAKEN);
    const reward_time = world.clock.now;
    info.rewards[level] = gamedef.VipInfo_Reward.create({ reward_time });
    gain(world, account, row.Reward ?? [], ICR_VIP_LEVEL_REWARD);
    session.send('CRespGetVipReward', { level, reward_time });
  },
};
