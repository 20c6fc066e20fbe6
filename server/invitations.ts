import { gameconf, type gamedef } from '#proto';
import type { Account } from './account.ts';
import { pay } from './gains.ts';
import type { Looks } from './looks.ts';
import type { Fields } from './messages.ts';
import type { World } from './world.ts';

/** What an invitation to everybody costs. */
const SMALL_SPEAKER = { Id: 10011, Count: 1 };

type Link = Pick<Fields<gamedef.ChatMessage>, 'msg_type' | 'param'> & { sender: Looks };

/** Posts the link to a room or a team in the world's chat, for a speaker. */
export function inviteEverybody(world: World, inviter: Account, link: Link) {
  pay(inviter, [SMALL_SPEAKER]);
  const chat_message = { ...link, channel: gameconf.ChatChannelType.ChatChannelWorld, send_time: world.clock.now };
  for (const reader of world.accounts.values()) reader.session?.send('CNotifyChatMessage', { chat_message });
}
