/*
 * Runs a battle as a generator that stands still at each question, and turns calls from outside
 * into answers. `playOn` resumes it when the question waits for nobody or time is up, and keeps
 * the next question. Messages gather in the battle until a call hands them out with `takeTold`.
 * Before `start` there is no question, so no move can be an answer yet.
 */
import { Refusal, refuse } from '../feature.ts';
import type { Messages } from '../messages.ts';
import { REFUSED } from './conf.ts';
import { end } from './life.ts';
import type { HeroChoice, Match, MatchOptions, Move, Reply, Told } from './match.ts';
import { modeOf } from './modes/index.ts';
import { sees } from './moves.ts';
import { type Flow, isCancel, type OpenQuestion, timeBarOff } from './questions.ts';
import { cancel } from './requests.ts';
import { begin, obey, setHero, start } from './setup.ts';
import { Battle, facesOf, type Role } from './state.ts';
import { playMatch } from './turns.ts';
import { snapshotOf, stateFor } from './views.ts';

/** Drives a battle from question to question. */
export class Referee implements Match {
  readonly battle: Battle;
  private flow: Flow;
  private question: OpenQuestion | undefined;
  private questionsAsked = 0;

  constructor(options: MatchOptions) {
    this.battle = new Battle(options, modeOf(options.modeId));
    this.flow = playMatch(this.battle);
  }

  get roles() {
    return this.battle.roles;
  }

  /**
   * The id stays the same while answers come in and changes when the flow goes on, so a caller can
   * tell whether a timer still belongs to this question.
   */
  get waiting() {
    const { question } = this;
    return (
      question && { id: this.questionsAsked, roleIds: question.waited.map((role) => role.id), endsAt: question.endsAt }
    );
  }

  get outcome() {
    return this.battle.outcome;
  }

  get game() {
    return this.battle.game;
  }

  get rowsRun() {
    return this.battle.rowsRun;
  }

  begin(): Told[] {
    begin(this.battle);
    return this.battle.takeTold();
  }

  offers(roleId: number, heroId: number): boolean {
    return this.battle.mode.offers?.(this.role(roleId), heroId) ?? true;
  }

  setHero(roleId: number, choice: HeroChoice): Told[] {
    setHero(this.battle, this.role(roleId), choice);
    return this.battle.takeTold();
  }

  handFor(roleId: number, ownerId: number) {
    const hand = this.battle.role(ownerId)?.hand;
    return hand && sees(this.battle, this.role(roleId), hand) ? facesOf(hand.cards) : refuse(REFUSED.target);
  }

  start(): Told[] {
    start(this.battle);
    return this.playOn();
  }

  request(roleId: number, move: Move): Reply {
    const role = this.role(roleId);
    const { question } = this;
    const error = refusalOf(() => {
      // Requests name their sender in one of two fields; either way it must be the role that this
      // call is for.
      if (('role_id' in move.fields ? move.fields.role_id : move.fields.src_role_id) !== roleId) refuse(REFUSED.notNow);
      // The mode comes first: a move that it takes never reaches the question.
      if (this.battle.mode.request?.(this.battle, role, move)) return;
      if (question?.waited.includes(role)) question.answer(role, move);
      // The client cancels on timers of its own, whatever has happened meanwhile.
      else if (!isCancel(move)) refuse(role.isDead ? REFUSED.dead : REFUSED.notYourTurn);
    });
    if (error) this.repeatQuestion(role);
    // Looks at the question from before the move, whose `waited` shrinks with each final answer.
    // With no question undefined is compared with 0, so the flow stays where it is.
    return { error, told: question?.waited.length === 0 ? this.playOn() : this.battle.takeTold() };
  }

  timeUp(): Told[] {
    const { question } = this;
    if (!question) return [];
    // Each final answer puts a new array into `waited`, so this loop over the old one skips
    // nobody.
    for (const role of question.waited) question.answer(role);
    return this.playOn();
  }

  breakOff(winners: number[]): Told[] {
    const { battle } = this;
    // With the question gone, a late timer or answer can't drive the flow on.
    this.question = undefined;
    end(battle, winners);
    battle.tell({ name: 'CNotifyRemoveTimeBar', fields: { role_id: battle.roles.map((role) => role.id) } });
    battle.mode.brokenOff?.(battle, winners);
    return battle.takeTold();
  }

  robotMove(roleId: number): Move {
    const role = this.role(roleId);
    return this.question?.waited.includes(role) ? this.question.robot(role) : cancel(role);
  }

  debug(roleId: number, command: Messages['CReqDebugCommand']): Reply {
    const role = this.role(roleId);
    const error = refusalOf(() => (this.question ? obey(this.battle, role, command) : refuse(REFUSED.notNow)));
    // Only a question makes the client look anew at what can be played.
    this.repeatQuestion(role);
    return { error, told: this.battle.takeTold() };
  }

  resume(roleId: number): Told[] {
    const role = this.role(roleId);
    for (const said of stateFor(this.battle, role)) this.battle.tell(said, [role]);
    for (const said of this.question?.say(role) ?? []) this.battle.tell(said, [role]);
    return this.battle.takeTold();
  }

  snapshot() {
    return snapshotOf(this.battle);
  }

  private role(id: number): Role {
    const role = this.battle.role(id);
    if (!role) throw new Error(`There is no role ${id}`);
    return role;
  }

  private playOn(): Told[] {
    this.question = undefined;
    const { value } = this.flow.next();
    // Questions come as objects. 'over' is a string, and a flow that has returned gives undefined,
    // so neither leaves a question open.
    if (typeof value === 'object') this.question = value;
    else if (this.battle.outcome && this.battle.mode.playsAgain?.(this.battle)) this.awaitNextGame();
    this.questionsAsked++;
    return this.battle.takeTold();
  }

  private awaitNextGame() {
    const { battle } = this;
    battle.game++;
    battle.round = 0;
    battle.hasStarted = false;
    battle.outcome = undefined;
    for (const role of battle.roles) role.choice = undefined;
    // A generator runs nothing until its first `next`, so the new game waits for `start`.
    this.flow = playMatch(battle);
  }

  private repeatQuestion(role: Role) {
    if (!this.question?.waited.includes(role)) return;
    // Takes the time bar away and puts the question again, to him alone, with the time that is
    // left.
    for (const said of [timeBarOff(role), ...this.question.say(role)]) this.battle.tell(said, [role]);
  }
}

/**
 * Gives 0 for success and the code of a Refusal; other errors are passed on.
 */
function refusalOf(attempt: () => void): number {
  try {
    attempt();
    return 0;
  } catch (error) {
    if (error instanceof Refusal) return error.code;
    throw error;
  }
}
