// The quests that a guild hands out to its members each day.
import { gameconf, gamedef } from '#proto';
import type { QuestConf } from '#src/data/config/sheets/quest.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { pay } from '../gains.ts';
import { itemRow } from '../possessions.ts';
import { countSecondsOnline, offer, questOf, questRow, withdraw } from '../quests/quests.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { earnMerit, guildConf, guildOf, requireGuild } from './guilds.ts';
import { NO_QUEST_TICKET, NO_QUEST_TO_REDRAW } from './refusals.ts';

const { QTGuildDaily } = gameconf.QuestType;
const { QTTRandom, QTTReward } = gameconf.QuestTagType;
const { ITZhanGong } = gameconf.ItemType;
const { QUEST_STATUS_INCOMPLETE } = gamedef.QuestStatus;

const isNormal = ({ Tag = [] }: QuestConf) => Tag.includes(QTTRandom) && !Tag.includes(QTTReward);
const isBounty = ({ Tag = [] }: QuestConf) => Tag.includes(QTTReward);
/** What a member gets each day: so many of each kind. The sign-in is the one that isn't drawn. */
const OF_A_DAY: [isMeant: (quest: QuestConf) => boolean, count: number][] = [
  [(quest) => !isNormal(quest) && !isBounty(quest), 1],
  [isNormal, 2],
  [isBounty, 1],
];

const guildQuests = () => rows('quest', 'QuestConf').filter((row) => row.QuestType === QTGuildDaily);
const openQuests = ({ data }: Account) =>
  guildQuests().flatMap(({ QuestId }) => (questOf(data, QuestId) ? QuestId : []));

/**
 * Gives a member what he lacks of the day's quests, but none of `others`; whoever is in no guild loses what is open.
 * What was claimed stays so until midnight, and counts as held.
 */
export function renewGuildQuests(world: World, account: Account, others: readonly number[] = []) {
  const { data } = account;
  if (!guildOf(world, data.user.user_id)) return withdraw(account, openQuests(account));
  const isHeld = ({ QuestId }: QuestConf) =>
    !!questOf(data, QuestId) || data.rewarded_quests.some(({ quest_id }) => quest_id === QuestId);
  for (const [isMeant, count] of OF_A_DAY) {
    const quests = guildQuests().filter(isMeant);
    const missing = count - quests.filter(isHeld).length;
    const choice = quests.filter((quest) => !isHeld(quest) && !others.includes(quest.QuestId));
    for (const { QuestId } of world.shuffled(choice).slice(0, missing)) offer(world, account, QuestId);
  }
}

/** Draws anew what is still to be done, for a ticket. What is complete waits for its claim. */
export function redrawQuests(world: World, account: Account) {
  requireGuild(account);
  countSecondsOnline(world, account);
  const isToDo = (id: number) =>
    questOf(account.data, id)?.status === QUEST_STATUS_INCOMPLETE && !!questRow(id)?.Tag?.includes(QTTRandom);
  const old = openQuests(account).filter(isToDo);
  if (!old.length) refuse(NO_QUEST_TO_REDRAW);
  pay(account, [guildConf().DailyQuestRefreshItem], NO_QUEST_TICKET);
  withdraw(account, old);
  renewGuildQuests(world, account, old);
}

/** The merit of a claimed quest counts for the guild too. */
export function creditQuest(world: World, account: Account, { QuestType, Reward = [] }: QuestConf) {
  if (QuestType !== QTGuildDaily) return;
  const merits = Reward.filter(({ Id }) => itemRow(Id).ItemType === ITZhanGong);
  earnMerit(
    world,
    account,
    merits.reduce((sum, { Count }) => sum + Count, 0),
  );
}
