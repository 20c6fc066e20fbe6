import { refuse } from '../feature.ts';
import { NUMBERS, REFUSED } from './conf.ts';
import type { Move } from './match.ts';
import type { Battle, Role, Said } from './state.ts';

export type Question<Answer> = {
  roles: Role[];
  seconds?: number;
  /** Nobody else hears that a role has answered. */
  isSecret?: boolean;
  /** How it is put to one receiver, with so much time left and these roles yet to answer. */
  say(wait_time: number, receiver: Role, waited: Role[]): Said | Said[];
  /** The answer in a request; refuses what is none, and changes nothing. */
  read(move: Move, role: Role): Answer;
  /** The answer of a role whose time is up. */
  silent(role: Role): Answer;
  robot(role: Role): Move;
  /** Carries out an answer that may be one of several; true if the question stays open, with the time that is left. */
  goesOn?(answer: Answer): boolean;
  /** What happens at once, while others are still waited for. */
  answered?(role: Role, answer: Answer): void;
};

/** A question that is out. */
export type OpenQuestion = {
  waited: Role[];
  endsAt: number;
  say(receiver: Role): Said[];
  /** Without a request his time is up. */
  answer(role: Role, move?: Move): void;
  robot(role: Role): Move;
};

/** A stretch of the match. It stands still at each question until all have answered, and for good at the end. */
export type Flow<Result = void> = Generator<OpenQuestion | 'over', Result, void>;

export const timeBarOff = (role: Role): Said => ({ name: 'CNotifyRemoveTimeBar', fields: { role_id: [role.id] } });

/** The answers come in the order of the question's roles. */
export function* askAll<Answer>(battle: Battle, question: Question<Answer>): Flow<Answer[]> {
  const { roles, seconds = NUMBERS.answerSeconds } = question;
  const { now } = battle.options;
  const answers: Answer[] = [];
  if (!roles.length) return answers;
  const open: OpenQuestion = {
    waited: roles,
    endsAt: now() + seconds,
    say: (receiver) => [question.say(Math.max(1, Math.round(open.endsAt - now())), receiver, open.waited)].flat(),
    robot: question.robot,
    answer(role, move) {
      const answer = move ? question.read(move, role) : question.silent(role);
      if (question.goesOn?.(answer)) return;
      answers[roles.indexOf(role)] = answer;
      open.waited = open.waited.filter((other) => other !== role);
      battle.tell(timeBarOff(role), question.isSecret ? [role] : battle.roles);
      question.answered?.(role, answer);
    },
  };
  for (const receiver of battle.roles) for (const said of open.say(receiver)) battle.tell(said, [receiver]);
  yield open;
  return answers;
}

export function* ask<Answer>(battle: Battle, role: Role, question: Omit<Question<Answer>, 'roles'>): Flow<Answer> {
  const [answer] = yield* askAll(battle, { ...question, roles: [role] });
  return answer;
}

/** The numbers of an answer that must be a `CReqOperate`. */
export const operated = (move: Move): number[] =>
  move.name === 'CReqOperate' ? move.fields.datas : refuse(REFUSED.wrongPhase);

export const isCancel = (move: Move) => move.name === 'CReqCancel';
