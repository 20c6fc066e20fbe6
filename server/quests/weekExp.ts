// The tasks of the battle pass's weeks bring only so much of its experience a week.
import { gameconf, gamedef } from '#proto';
import type { QuestConf } from '#src/data/config/sheets/quest.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account } from '../account.ts';
import { itemRow, passSeason } from '../possessions.ts';
import { calendarAt } from './periods.ts';
import { questRow, type Timed } from './quests.ts';

const { ITBattlePassExp } = gameconf.ItemType;
const { QTBattlePassWeek } = gameconf.QuestType;
const { UCT_BATTLE_PASS_WEEK_EXP } = gamedef.UserCounterType;

/** The reward of a quest, as far as the week still allows, which counts it. */
export function withinWeekLimit(account: Account, { QuestType, Reward = [] }: QuestConf): ItemPack[] {
  if (QuestType !== QTBattlePassWeek) return Reward;
  const { season_id, week_exp } = account.data.battle_pass;
  const most = passSeason(season_id)?.WeekMaxExp ?? 0;
  let total = week_exp?.total_exp ?? 0;
  const packs = Reward.map(({ Id, Count }) => {
    if (itemRow(Id).ItemType !== ITBattlePassExp) return { Id, Count };
    const allowed = Math.min(Count, most - total);
    total += allowed;
    return { Id, Count: allowed };
  });
  setWeekExp(account, total);
  return packs.filter(({ Count }) => Count > 0);
}

/** Begins the count anew unless a task of this week has been paid already. */
export function renewWeekExp(world: Timed, account: Account) {
  const { sunday } = calendarAt(world.clock.now);
  const isOfThisWeek = account.data.rewarded_quests.some(
    ({ quest_id, last_rewarded_time }) =>
      last_rewarded_time >= sunday && questRow(quest_id)?.QuestType === QTBattlePassWeek,
  );
  if (!isOfThisWeek) setWeekExp(account, 0);
}

function setWeekExp({ data, session }: Account, total_exp: number) {
  data.battle_pass.week_exp = gamedef.BattlePass_WeekExp.create({ total_exp });
  session?.send('CNotifyUpdateUserCounter', { value: { [UCT_BATTLE_PASS_WEEK_EXP]: total_exp } });
}
