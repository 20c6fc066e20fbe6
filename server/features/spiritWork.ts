/*
 * Runs the two jobs a spirit can be given. An expedition goes from offered to under way, done and
 * claimed, and then makes room for another at midnight or when the player exchanges it. Its party
 * and rewards are settled at the start and kept on the account under the expedition's id, where
 * the end and the claim look them up. The treasury keeps its guard, its gathered rewards and the
 * time it counts from in the account's data. Handlers make their refusals before they change the
 * state of either job.
 */
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { itemRow } from '../possessions.ts';
import { expeditionRules, offerExpedition, planExpedition } from '../spirits/expeditions.ts';
import { employ, idleSpirit, rarityRow } from '../spirits/spirits.ts';
import { dropsOf, fillTreasury, tellTreasury } from '../spirits/treasury.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const {
  HERO_SPIRIT_STATUS_NONE: IDLE,
  HERO_SPIRIT_STATUS_QUEST: AWAY,
  HERO_SPIRIT_STATUS_GUARD_TREASURY: ON_GUARD,
} = gamedef.HeroSpiritStatus;
const {
  HERO_SPIRIT_QUEST_STATUS_NONE: OFFERED,
  HERO_SPIRIT_QUEST_STATUS_INCOMPLETE: UNDER_WAY,
  HERO_SPIRIT_QUEST_STATUS_COMPLETE: DONE,
  HERO_SPIRIT_QUEST_STATUS_REWARD: CLAIMED,
} = gamedef.HeroSpiritQuestStatus;
const { ICR_HERO_SPIRIT_QUEST_REWARD, ICR_HERO_SPIRIT_TREASURY_REWARD } = gamedef.ItemChangeReason;
const { ITHeroSpiritQuestSpeedUp } = gameconf.ItemType;

const NO_EXPEDITION = 11211;
const HAS_BEGUN = 11212;
const NOT_OVER = 11213;
const REWARD_TAKEN = 11214;
const WRONG_PARTY = 11215;
const SENT_TWICE = 11216;
const NO_FREE_REFRESH = 11217;
const NO_REFRESH_CARD = 11218;
const NOTHING_FASTER = 11219;
const IS_OVER = 11220;
const NO_TREASURY_SKILL = 11222;
const NOTHING_GATHERED = 11223;
const NO_GUARD = 11224;

/** The jobs of spirits: expeditions, and the guard of the treasury. Both go on while the player is away. */
export const spiritWork: Feature = {
  startAccount(account) {
    const { quests } = account.data.hero_spirit_quest_data;
    const { user_id } = account.data.user;
    for (let pos = 1; pos <= expeditionRules().QuestCount; pos++)
      quests.push(offerExpedition(account, pos, (choices) => choices[user_id % choices.length]));
  },

  atMidnight(account, world) {
    const expeditions = account.data.hero_spirit_quest_data;
    Object.assign(expeditions, { free_refresh_count: 0, last_refresh_time: world.clock.now });
    // Offers, expeditions under way and rewards not yet claimed live on past midnight. The filter
    // makes a list of its own, so replacing entries does not disturb the loop.
    for (const quest of expeditions.quests.filter(({ status }) => status === CLAIMED)) replace(world, account, quest);
    account.session?.send('CNotifyHeroSpiritQuestUpdate', { ...expeditions, is_update_all: true });
  },

  CReqHeroSpiritQuestStart({ quest_id, spirit_ids }, { account, world }) {
    const quest = expeditionOf(account, quest_id);
    if (quest.status !== OFFERED) refuse(HAS_BEGUN);
    const row = rows('herospirit', 'HeroSpiritQuestConf').find(({ QuestId }) => QuestId === quest_id);
    if (spirit_ids.length !== row?.HeroSpiritCount) refuse(WRONG_PARTY);
    // Without this, one spirit named three times would fill a party of three, as it is still idle
    // at each look.
    if (new Set(spirit_ids).size < spirit_ids.length) refuse(SENT_TWICE);
    const party = spirit_ids.map((id) => idleSpirit(account, id));

    const { seconds, rewards } = planExpedition(world, row, party);
    // Must be there before the expedition goes on, since that may end it at once and then needs
    // the party.
    account.expeditions.set(quest_id, { party, rewards });
    Object.assign(quest, { status: UNDER_WAY, complete_time: world.clock.now + seconds });
    // Before the next call for the same reason: an expedition that ends at once sets its party
    // idle, and this line would afterwards send it away for good.
    employ(account, party, AWAY);
    goOn(world, account, quest);
  },

  CReqHeroSpiritQuestSpeedUp({ quest_id, item_id, item_count }, { account, world }) {
    const quest = expeditionOf(account, quest_id);
    if (quest.status !== UNDER_WAY) refuse(IS_OVER);
    const { ItemType, EffectValues } = itemRow(item_id);
    // A value of 0 or none is refused as well, so the division below has a divisor.
    const saved = (ItemType === ITHeroSpiritQuestSpeedUp && EffectValues?.[0]) || refuse(NOTHING_FASTER);
    // No more than it takes to end it.
    const Count = Math.min(item_count, Math.ceil((quest.complete_time - world.clock.now) / saved));
    if (!Count) refuse(NOTHING_FASTER);
    pay(account, [{ Id: item_id, Count }], NOTHING_FASTER);
    // The last item may save more than is left: 2 times 600 on 1110 would end 90 seconds ago, and
    // now is taken instead.
    quest.complete_time = Math.max(world.clock.now, quest.complete_time - Count * saved);
    goOn(world, account, quest);
  },

  CReqHeroSpiritQuestReward({ quest_id }, { account, world }) {
    const quest = expeditionOf(account, quest_id);
    // Asked first, because a claimed expedition is not in the state of being done either and would
    // be told that it is not over.
    if (quest.status === CLAIMED) refuse(REWARD_TAKEN);
    if (quest.status !== DONE) refuse(NOT_OVER);
    const { rewards = [] } = account.expeditions.get(quest_id) ?? {};
    // Set before the gain, so that the rewards are given once. The expedition keeps its place
    // until it is replaced.
    quest.status = CLAIMED;
    tell(account, quest);
    gain(world, account, rewards, ICR_HERO_SPIRIT_QUEST_REWARD);
  },

  CReqHeroSpiritQuestRefresh({ quest_id, is_free }, { account, world }) {
    const quest = expeditionOf(account, quest_id);
    // A done one cannot be exchanged either, as its rewards, still to be claimed, would go with
    // it.
    if (quest.status !== OFFERED && quest.status !== CLAIMED) refuse(HAS_BEGUN);
    const expeditions = account.data.hero_spirit_quest_data;
    const { QuestFreeRefreshTimes, QuestRefreshItem } = expeditionRules();
    if (!is_free) pay(account, [QuestRefreshItem], NO_REFRESH_CARD);
    else if (expeditions.free_refresh_count >= QuestFreeRefreshTimes) refuse(NO_FREE_REFRESH);
    else expeditions.free_refresh_count++;
    expeditions.last_refresh_time = world.clock.now;
    // The id of the old expedition goes along, so that the client can drop it; the message carries
    // only the new one.
    tell(account, replace(world, account, quest), [quest_id]);
  },

  CReqHeroSpiritTreasuryGuard({ spirit_id }, { account, world }) {
    const treasury = account.data.hero_spirit_treasury;
    // Spirit 0 means that the guard goes home, which takes one to be there.
    if (!spirit_id && !treasury.spirit_id) refuse(NO_GUARD);
    const next = spirit_id ? idleSpirit(account, spirit_id) : undefined;
    if (next && !dropsOf(account, spirit_id).length) refuse(NO_TREASURY_SKILL);

    // Looks for the former guard by the id in the treasury, so it has to come before that id is
    // overwritten.
    employ(
      account,
      account.data.hero_spirits.filter(({ id }) => id === treasury.spirit_id),
      IDLE,
    );
    if (next) employ(account, [next], ON_GUARD);
    // What has been gathered waits for whoever guards it next.
    Object.assign(treasury, {
      spirit_id,
      last_get_reward_time: world.clock.now,
      max_reward_accum_time: next ? rarityRow(next)?.TreasuryGuardMaxRewardAccumTime : 0,
      is_reach_reward_accum_time: false,
    });
    tellTreasury(account);
    fillTreasury(world, account);
  },

  CReqHeroSpiritTreasuryReward(_, { account, world }) {
    const treasury = account.data.hero_spirit_treasury;
    // Holds on to the gathered list. The treasury gets a new, empty one below, and this one is
    // handed out at the end.
    const { rewards } = treasury;
    if (!treasury.spirit_id) refuse(NO_GUARD);
    if (!rewards.length) refuse(NOTHING_GATHERED);
    Object.assign(treasury, {
      rewards: [],
      last_get_reward_time: world.clock.now,
      is_reach_reward_accum_time: false,
    });
    tellTreasury(account);
    fillTreasury(world, account);
    gain(world, account, rewards, ICR_HERO_SPIRIT_TREASURY_REWARD);
  },
};

const expeditionOf = ({ data }: Account, id: number): gamedef.HeroSpiritQuest =>
  data.hero_spirit_quest_data.quests.find(({ quest_id }) => quest_id === id) ?? refuse(NO_EXPEDITION);

function tell({ data, session }: Account, quest: gamedef.HeroSpiritQuest, delete_quest_ids: number[] = []) {
  const { free_refresh_count, last_refresh_time } = data.hero_spirit_quest_data;
  const quests = [quest];
  session?.send('CNotifyHeroSpiritQuestUpdate', { free_refresh_count, last_refresh_time, quests, delete_quest_ids });
}

/** Puts another expedition in the place of one. */
function replace(world: World, account: Account, quest: gamedef.HeroSpiritQuest): gamedef.HeroSpiritQuest {
  const { quests } = account.data.hero_spirit_quest_data;
  // Keeps the position, so the new offer appears where the old one stood.
  const next = offerExpedition(account, quest.pos, (choices) => world.pick(choices));
  quests[quests.indexOf(quest)] = next;
  account.expeditions.delete(quest.quest_id);
  return next;
}

/** Ends an expedition if its time has run out, and else waits for that. An earlier wait finds it over. */
function goOn(world: World, account: Account, quest: gamedef.HeroSpiritQuest) {
  const end = () => {
    // The start and each speed-up can leave a wait behind. If 1710 seconds are cut to 1110, the
    // first wait comes 600 seconds after the end and must not free the party again, which may have
    // another job by then.
    if (quest.status !== UNDER_WAY || quest.complete_time > world.clock.now) return;
    quest.status = DONE;
    employ(account, account.expeditions.get(quest.quest_id)?.party ?? [], IDLE);
    tell(account, quest);
  };
  // Ends it directly, so the client hears of the end alone and not first of an expedition still
  // under way.
  if (quest.complete_time <= world.clock.now) return end();
  tell(account, quest);
  world.clock.at(quest.complete_time, end);
}
