// What the modes let a player do, and how the messages tell that he has done it.
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { SPELL } from '../../../server/battle/conf.ts';
import type { Told } from '../../../server/battle/match.ts';

const ME = 101;

/** Each sees a message of either end, and the latest question before it. */
const DEEDS: Record<string, (message: Told, question?: Told) => unknown> = {
  'turned up in free play': ({ name }, asked) => name === 'CReqFaceUpHero' && asked?.name === 'CNotifyPhaseWait',
  'turned up when asked': ({ name }, asked) => name === 'CReqFaceUpHero' && isAbout(asked, SPELL.askFaceUp),
  'answered a prepared spell': ({ name }, asked) =>
    /^CReq(FaceUp|UseSpell|ChooseTrigger)/.test(name) &&
    asked?.name === 'CNotifyTriggerSpell' &&
    asked.fields.datas?.[0].mark,
  'prepared a spell': ({ name }) => name === 'CReqPreviewSpell',
  // CReqOperate answers several kinds of question, so the request alone doesn't tell the deed; the
  // spell of the question before it does.
  inherited: ({ name }, asked) => name === 'CReqOperate' && isAbout(asked, SPELL.inherit),
  'allotted spoils': ({ name }, asked) => name === 'CReqOperate' && isAbout(asked, SPELL.spoils),
  'helped another': ({ name }, asked) =>
    name === 'CReqUseCard' && asked?.name === 'CAskDyingHelp' && asked.fields.target_id !== ME,
  "cast a spirit's spell": (told, asked) =>
    told.name === 'CReqUseSpell' &&
    asked?.name === 'CNotifyPhaseWait' &&
    SpellDataMgr.isSpiritSpell(told.fields.spell_id ?? 0),
  'asked for a card': ({ name }) => name === 'CReqSetNeedCard',
  'laid a duel card': ({ name }, asked) => name === 'CReqOperate' && isAbout(asked, SPELL.duel),
  'used the card laid': ({ name }, asked) => name === 'CReqUseCard' && asked?.name === 'CAskChooseUseCard',
};

/**
 * The last deed has no entry in DEEDS: it depends on an earlier death, which one message and its
 * question can't show, so `deedsIn` adds it itself.
 */
export const DEED_NAMES = [...Object.keys(DEEDS), 'watched when dead'];

/**
 * Runs only when a deed is tested, so it may stand below DEEDS, whose functions mention it.
 */
const isAbout = (asked: Told | undefined, spellId: number) =>
  asked?.name === 'CAskOperate' && asked.fields.spell_id === spellId;

export function deedsIn(messages: readonly Told[]): string[] {
  const done = new Set<string>();
  let question: Told | undefined;
  let isDead = false;
  for (const message of messages) {
    // Set before the deeds are tested, and kept after an answer: each request up to the next
    // question is judged by the same one. The `$` binds only the second alternative, so any name
    // that begins with CAsk counts.
    if (/^CAsk|^CNotify(PhaseWait|TriggerSpell)$/.test(message.name)) question = message;
    for (const [deed, isDone] of Object.entries(DEEDS)) if (isDone(message, question)) done.add(deed);
    // After CNotifyDead for role 101 the next CNotifyTurn counts as watching, unless
    // CNotifySetHero for 101 comes between.
    if (message.name === 'CNotifyDead' && message.fields.role_id === ME) isDead = true;
    if (message.name === 'CNotifySetHero' && message.fields.id === ME) isDead = false;
    if (message.name === 'CNotifyTurn' && isDead) done.add('watched when dead');
  }
  return [...done];
}
