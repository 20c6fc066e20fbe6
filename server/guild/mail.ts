/*
 * Sends a guild letter to the mailbox of each member who has an account, connected or not;
 * scripted members have none and are passed over. The right and the subject are checked first,
 * then the letter is counted or paid for, and then it is delivered.
 */
import { type cmsg, gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { pay } from '../gains.ts';
import { deliver, senderOf } from '../mailbox.ts';
import type { World } from '../world.ts';
import { guildConf, requireRight, weekOf } from './guilds.ts';
import { NO_GUILD_MAIL_TICKET } from './refusals.ts';

const NO_SUBJECT = 50006;
const SUBJECT_TOO_LONG = 50007;
/** The letter's sheet has room for no more. */
const SUBJECT_LENGTH = 20;

/** An officer's letter to all members of his guild, himself among them. */
export function writeToGuild(world: World, account: Account, { subject, content }: cmsg.CReqMailSend) {
  const { members } = requireRight(account, gameconf.GuildRoleRightsType.GuildRoleRightsSendMail);
  if (!subject.trim()) refuse(NO_SUBJECT);
  if (subject.length > SUBJECT_LENGTH) refuse(SUBJECT_TOO_LONG);
  payForLetter(world, account);
  const letter = { mail_type: gamedef.MailType.MAIL_TYPE_GUILD, subject, content, sender: senderOf(account.data.user) };
  for (const id of members.keys()) {
    const reader = world.accountOf(id);
    if (reader) deliver(world, reader, letter);
  }
}

/** The first of a week are free. */
function payForLetter({ clock }: World, account: Account) {
  const { SendMailFreeTimes = 0, SendMailConsumeItem } = guildConf();
  const week = weekOf(clock.now);
  // A count from another week is worth 0, so nothing has to reset it. With one free letter, the
  // first finds 0 sent and costs nothing, the second finds 1 and takes the item.
  const sent = account.guildLetters?.week === week ? account.guildLetters.count : 0;
  if (sent >= SendMailFreeTimes)
    pay(account, [SendMailConsumeItem ?? refuse(NO_GUILD_MAIL_TICKET)], NO_GUILD_MAIL_TICKET);
  // Reached only if the payment wasn't refused.
  account.guildLetters = { week, count: sent + 1 };
}
