/*
 * Keeps an account's battle pass in step with the season and pays out the rewards of its levels.
 * The pass records for each level when its ordinary and its advance part were taken, and a claim
 * pays what is still unmarked. Owning the advance item opens the second part, so the bag is asked
 * at every claim. The season is compared at sign-in, where a new one replaces the pass.
 */
import { cmsg, gameconf, gamedef } from '#proto';
import type { BattlePassLevelConf } from '#src/data/config/sheets/user.ts';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain } from '../gains.ts';
import { itemInBag, passLevels, permanent, receive } from '../possessions.ts';
import { rows, runsAt } from '../tables.ts';

const { ITBattlePassAdvance, ITBattlePassExp } = gameconf.ItemType;
const { ALL } = cmsg.CReqBattlePassGetReward_GetType;
const { ICR_BATTLE_PASS_LEVEL_REWARD } = gamedef.ItemChangeReason;

const LEVEL_TOO_LOW = 11006;
const REWARD_TAKEN = 11007;

/** The ordinary player is a little into the ninth level, and has come for his rewards up to the sixth. */
const NORMAL = { exp: 8350, taken: 6 };

/** The season's levels, and what each of them gives. */
export const battlepass: Feature = {
  startAccount(account, profile, world) {
    const { now } = world.clock;
    if (profile !== 'normal') return;
    // Received like any other gain, so that the level follows from the experience and isn't set by
    // hand.
    receive(account.data, { Id: permanent(ITBattlePassExp)[0].Id, Count: NORMAL.exp }, now);
    const { rewards } = account.data.battle_pass;
    // Only the ordinary part is marked, so an advance pass bought later still pays for levels 1 to
    // 6.
    for (let level = 1; level <= NORMAL.taken; level++)
      rewards[level] = gamedef.BattlePass_Reward.create({ reward_time: now });
  },

  // No message tells a client of another season.
  atSignIn(account, world) {
    const { data } = account;
    // 0 stands for a time in which no season runs, and is compared like any other season.
    const season = rows('user', 'BattlePassSeasonConf').find(runsAt(world.clock.now))?.SeasonId ?? 0;
    if (season === data.battle_pass.season_id) return;
    data.battle_pass = gamedef.BattlePass.create({ season_id: season, level: 1, week_exp: {} });
    const advance = itemInBag(data, ITBattlePassAdvance);
    if (advance) data.items.splice(data.items.indexOf(advance), 1);
  },

  CReqBattlePassGetReward({ level, get_type }, session) {
    const { account, world } = session;
    const { battle_pass: pass } = account.data;
    if (level > pass.level) refuse(LEVEL_TOO_LOW);
    // Asking for all covers the levels reached so far, otherwise just the one that was named.
    const asked = passLevels(pass.season_id).filter((row) =>
      get_type === ALL ? row.Level <= pass.level : row.Level === level,
    );
    // Computed before anything is marked below, because dueAt reads those marks. Levels that have
    // nothing left drop out.
    const due = asked.map((row) => ({ row, packs: dueAt(account, row) })).filter(({ packs }) => packs.length);
    if (!due.length) refuse(REWARD_TAKEN);

    const reward_time = world.clock.now;
    const advance_reward_time = hasAdvance(account) ? reward_time : 0;
    const rewards = Object.fromEntries(
      due.map(({ row: { Level } }) => {
        // A level whose ordinary part was taken earlier keeps that time, and only the advance part
        // gets the present one.
        const { reward_time: before } = pass.rewards[Level] ?? {};
        return [Level, gamedef.BattlePass_Reward.create({ reward_time: before || reward_time, advance_reward_time })];
      }),
    );
    // Marked before the gain, so the same levels can't be claimed twice.
    Object.assign(pass.rewards, rewards);
    // The client chooses the window of the gain by this answer.
    session.send('CRespBattlePassGetReward', { rewards, get_type });
    gain(
      world,
      account,
      due.flatMap(({ packs }) => packs),
      ICR_BATTLE_PASS_LEVEL_REWARD,
    );
  },
};

const hasAdvance = ({ data }: Account) => !!itemInBag(data, ITBattlePassAdvance);

/** What a level still has for the player. */
function dueAt(account: Account, { Level, Reward = [], AdvanceReward = [] }: BattlePassLevelConf) {
  // With the ordinary part of level 3 taken and the advance item bought since, only the advance
  // reward is left. A level without a record has both parts open, the second only for owners of
  // the item.
  const taken = account.data.battle_pass.rewards[Level];
  return [
    ...(taken?.reward_time ? [] : Reward),
    ...(taken?.advance_reward_time || !hasAdvance(account) ? [] : AdvanceReward),
  ];
}
