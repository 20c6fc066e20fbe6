import { gameconf, type gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import type { Fields } from '../messages.ts';
import { looksOf } from '../people/looks.ts';
import type { PublicData } from '../people/scriptedData.ts';
import { itemInUse } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

export type Line = Fields<gamedef.ChatMessage>;

/** Chat belongs to no mode: it tells of the ladder on which everybody climbs alone. */
const soloLadder = () =>
  rows('mode', 'ModeConf').find((mode) => mode.LadderType === gameconf.LadderType.LT1V1) as ModeConf;

export const speakerOf = (person: { data: PublicData }, mode = soloLadder()) => looksOf(person, mode);

/** What a real or scripted person says, with all that others see beside it. */
export const lineOf = (world: World, person: { data: PublicData }, line: Line, mode?: ModeConf): Line => ({
  sender: speakerOf(person, mode),
  chat_bubble_item_id: itemInUse(person.data, gameconf.ItemType.ITChatBubble)?.item_id,
  send_time: world.clock.now,
  ...line,
});

/** Sends a line to those among the readers who are real and here. */
export function post(readers: Iterable<Account | undefined>, chat_message: Line) {
  for (const reader of readers) reader?.session?.send('CNotifyChatMessage', { chat_message });
}
