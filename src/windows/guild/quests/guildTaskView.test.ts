/*
 * Tests the guild's daily quests from both sides: what the view shows and sends, and what the
 * simulated server then holds. openQuests opens the window on the quest tab and returns readers
 * for the shown ids and states, along with a helper that completes a quest on the server. The
 * readers look at the view anew at each call, so a test has to let time pass before it reads a
 * change.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { finger, nodeNamed, pass, receive, sent, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { joinGuild, leaveGuild } from '../../../../server/guild/guilds.ts';
import { inBag } from '../../../../server/possessions.ts';
import { questOf, setQuestProgress } from '../../../../server/quests/quests.ts';
import { openOwnGuild } from '../testing.ts';
import type { GuildTaskItem } from './guildTaskItem.ts';
import { GuildTaskView } from './guildTaskView.ts';

useGame();

/**
 * The view leaves this quest's place empty, so it is missing from quests() although the account
 * holds it.
 */
const SIGN_IN = 24;
const TICKET = 10036;

function openQuests() {
  const { account, guild, world } = openOwnGuild('任务');
  const view = nodeNamed('guildTaskView').component(GuildTaskView)!;
  const stateOf = ({ getBtn, iconComplete }: GuildTaskItem) =>
    getBtn.node.active ? 'complete' : iconComplete.active ? 'claimed' : 'open';
  // The bounty comes first, so index 0 of the ids and states is the bounty as long as there is
  // one.
  const shown = () => [view.taskSpecial, ...view.taskNormal].filter(({ node }) => node.activeInTree);
  return {
    account,
    guild,
    world,
    view,
    quests: () => shown().map(({ questId }) => questId),
    states: () => shown().map(stateOf),
    complete(questId: number) {
      // The progress is set on the server; the short wait lets the news arrive and the scheduled
      // repaint run.
      setQuestProgress(world, account, questId, 10_000);
      pass(0.2);
    },
  };
}

test('a claimed quest brings merit to the member and his guild, once a day even if he leaves and comes back', () => {
  const { account, guild, world, view, complete, quests, states } = openQuests();
  const [bounty, ...others] = quests();
  expect([states(), others.includes(SIGN_IN)]).toEqual([['open', 'open', 'open'], false]);
  complete(bounty);
  const { exp } = guild.info;
  // The second tap falls into the time of the first request and must not claim twice.
  for (const _ of [1, 2]) finger.tap(view.taskSpecial.getBtn.node);
  pass(0.5);
  const id = account.data.user.user_id;
  expect([states()[0], guild.info.exp - exp, guild.members.get(id)?.total_merit]).toEqual(['claimed', 50, 50]);
  expect(sent('CReqQuestReward')).toHaveLength(1);

  const held = () => [bounty, ...others, SIGN_IN].filter((quest) => questOf(account.data, quest));
  leaveGuild(world, guild, id, gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_SELF_REQ);
  expect(held()).toEqual([]);
  joinGuild(world, guild, id);
  // The bounty was claimed today and stays away on rejoining, while the unclaimed sign-in is given
  // again.
  expect([questOf(account.data, bounty), !!questOf(account.data, SIGN_IN)]).toEqual([undefined, true]);
  const guildQuests = () =>
    account.data.quests.filter(({ quest_id: quest }) => quest === SIGN_IN || (quest >= 150 && quest <= 162));
  expect(guildQuests()).toHaveLength(3);
  // Three quests were left without the claimed bounty; the new day brings it back as the fourth.
  world.clock.turnDay();
  expect(guildQuests()).toHaveLength(4);
});

test('a ticket brings others for what is still to be done', () => {
  const { account, complete, quests, states } = openQuests();
  const before = quests();
  complete(before[1]);
  // Compares with the ids from before the ticket: only the completed quest in the middle may
  // survive.
  const isKept = () => quests().map((quest) => before.includes(quest));
  for (const _ of [1, 2]) finger.tap(nodeNamed('refresh'));
  pass(2);
  expect([isKept(), inBag(account.data, TICKET)?.count]).toEqual([[false, true, false], 9]);
  expect(sent('CReqQuestRefreshGuildDaily')).toHaveLength(1);

  quests().forEach(complete);
  // With nothing left to replace, the request still goes out and the server's refusal appears as a
  // toast. That makes it the second request.
  tap('refresh', 2);
  expect([toasts().at(-1), states()]).toEqual(['没有可以刷新的公会任务', ['complete', 'complete', 'complete']]);
  // Both sides have to lose the ticket. Without it the button offers a purchase, so the count of
  // requests stays at two.
  account.data.items = account.data.items.filter(({ item_id }) => item_id !== TICKET);
  receive('CNotifyDeleteItem', { item_id: [TICKET] });
  tap('refresh', 1);
  expect([WinMgr.lastPopupName, sent('CReqQuestRefreshGuildDaily').length]).toEqual([WinMgr.QUICKBUY, 2]);
});

test('after a reconnect the quests are those of the new day; without any it says so', () => {
  const { account, world, view, complete, quests, states } = openQuests();
  complete(quests()[0]);
  account.session?.drop();
  // The day turns while the line is down, so the new quests can come only with the restored data.
  world.clock.turnDay();
  pass(8);
  expect(states()).toEqual(['open', 'open', 'open']);
  receive('CNotifyRemoveQuest', { quests: quests() });
  view.refresh();
  expect([view.flag.activeInTree, view.content.active]).toEqual([true, false]);
});
