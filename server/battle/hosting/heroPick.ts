import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { refuse } from '../../feature.ts';
import type { Messages } from '../../messages.ts';
import type { World } from '../../world.ts';
import { REFUSED } from '../conf.ts';
import type { HeroChoice, Match, Told } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import { HeroBans } from './bans.ts';
import type { Contestant } from './contestant.ts';
import {
  chosenFor,
  chosenFrom,
  type HeroOffer,
  ladderOffer,
  listedHeroes,
  offerFor,
  runOffer,
  withDecks,
} from './heroOffer.ts';
import { HERO_TAKEN, Partners, type Wish } from './partners.ts';
import { robotDelay } from './robots.ts';
import type { BattleSetup } from './setup.ts';
import { maySwap } from './swap.ts';

/** So much longer a robot takes to choose while somebody watches him, who has something to read meanwhile. */
const WATCHED_PICK = 4;
/** Seconds beyond the time that was told, for the last word of a client, whose scene may begin late. */
const GRACE = { atStart: 10, later: 3 };
/** At the start, where no last word comes: until the server has chosen, the players look at an empty table. */
const GRACE_IN_SILENCE = 5;

/** In turn the server is quicker than the countdown, at whose end the window closes for all. */
const HURRY = -1;

/** What is asked before one game: for the heroes, and before those of the first maybe for bans. */
export class HeroPick {
  readonly game: number;
  /** Those whose heroes are set without a question. */
  readonly unasked: Contestant[];
  /** Where partners see each other's lists, once they choose. */
  partners: Partners | undefined;
  private readonly offers = new Map<Contestant, HeroOffer>();
  private readonly bans: HeroBans;
  /** Who is asked for his hero, one group after the other. */
  private groups: Contestant[][];
  private group = 0;
  private endsAt = 0;
  private grace: number;

  constructor(
    private readonly world: World,
    private readonly mode: ModeConf,
    private readonly match: Match,
    private readonly contestants: readonly Contestant[],
    private readonly setup: BattleSetup,
    /** That of the game before. */
    last?: HeroPick,
  ) {
    this.game = match.game;
    this.bans = last?.bans ?? new HeroBans(world, mode, setup.bans);
    const { choosesFirst, picksInSilence } = modeOf(mode.ModeId);
    this.grace = last ? GRACE.later : picksInSilence ? GRACE_IN_SILENCE : GRACE.atStart;
    for (const one of contestants) one.choice = undefined;
    const choosing = contestants.filter((one) => !this.namedHero(one) && !one.fixedChoice);
    for (const one of choosing) this.offers.set(one, this.offerTo(one, last?.offers.get(one)));
    this.unasked = contestants.filter((one) => !choosing.includes(one));
    this.groups = [true, false]
      .map((isFirst) => choosing.filter(({ role }) => !!choosesFirst?.(role) === isFirst))
      .filter((group) => group.length);
  }

  get isOpen(): boolean {
    return this.contestants.some((one) => !one.choice);
  }
  get isBanning(): boolean {
    return this.bans.awaited.length > 0;
  }
  /** Those who owe an answer. */
  get awaited(): Contestant[] {
    return this.isBanning ? this.bans.awaited : this.undecided;
  }
  private get undecided(): Contestant[] {
    return this.groups[this.group]?.filter((one) => !one.choice) ?? [];
  }
  /** Who says something now: partners do whenever they like. */
  get speakers(): Contestant[] {
    return this.partners ? this.contestants.filter((one) => !one.choice) : this.awaited;
  }
  /** When the server answers in their place. */
  get deadline(): number {
    return this.grace + (this.isBanning ? this.bans.endsAt : this.endsAt);
  }
  /** After bans in turn the heroes are chosen in turn, too. */
  private get isInTurn(): boolean {
    return !!modeOf(this.mode.ModeId).bansInTurn && this.bans.wereHeld;
  }
  /** Whether somebody who is asked later looks on. */
  private get isWatched(): boolean {
    return this.groups.slice(this.group + 1).some((group) => group.some((one) => !one.isPlayedByRobot));
  }

  begin(): Told[] {
    const lists = new Map([...this.offers].map(([one, { heroIds }]) => [one, heroIds]));
    const told = this.game === 1 && !this.unasked.length ? this.bans.begin(lists) : [];
    return told.length ? told : this.askForHeroes();
  }

  /** Takes a ban, or without an answer chooses one. The last is followed by the question for the heroes. */
  ban(one: Contestant, answer?: Messages['CReqBanHero']): Told[] {
    const told = this.bans.ban(one, answer);
    this.grace = GRACE.later;
    if (this.isBanning) return told;
    for (const [each, offer] of this.offers) this.offers.set(each, this.offerTo(each, offer));
    if (!this.isInTurn) return [...told, ...this.askForHeroes()];
    this.groups = this.groups.flat().map((each) => [each]);
    return [...told, ...this.lists(), ...this.askForHeroes()];
  }

  /** All that can be chosen, where the questions come one by one. */
  private lists(): Told[] {
    const role_hero_list = [...this.offers].map(([{ roleId }, { heroIds, decks }]) => ({
      role_id: roleId,
      heroes: heroIds.map((id) => ({ id })),
      decks,
    }));
    const to = this.contestants.map((one) => one.roleId);
    return [{ to, name: 'CNotifyRoleSelectHeroList', fields: { role_hero_list } }];
  }

  private askForHeroes(): Told[] {
    const { world, contestants, offers } = this;
    this.endsAt = world.clock.now + (this.setup.pickSeconds ?? this.mode.SelectHeroWaitTime ?? 0);
    if (this.isInTurn) this.grace = HURRY;
    if (modeOf(this.mode.ModeId).picksInPairs) this.partners ??= new Partners(world, contestants, offers);
    return this.questions();
  }

  /** The questions for the next group, once this one is done. */
  goOn(): Told[] {
    if (this.undecided.length || !this.groups[this.group + 1]) return [];
    this.group++;
    this.grace = GRACE.later;
    return this.askForHeroes();
  }

  /** The setup names the heroes of the first game only. */
  private namedHero({ seat }: Contestant): number | undefined {
    return this.game === 1 ? this.setup.heroes?.[seat - 1] : undefined;
  }

  /** With the time that is left. */
  private questions(asked = this.groups[this.group] ?? []): Told[] {
    const all = this.contestants.map((one) => one.roleId);
    const { isPickSecret } = modeOf(this.mode.ModeId);
    const wait_time = Math.max(0, this.endsAt - this.world.clock.now);
    return asked.map((one) => {
      const { heroIds, decks } = this.offerOf(one);
      const offer = this.isInTurn ? { hero_list_is_send: true } : { heroes: heroIds.map((id) => ({ id })), decks };
      return {
        to: isPickSecret ? [one.roleId] : all,
        name: 'CAskSelectHero',
        fields: { role_id: one.roleId, wait_time, ...offer },
      };
    });
  }

  /** If his own was asked before the others', he still needs it to see that he waits for them. */
  private questionsFor(viewer: Contestant): Told[] {
    const isDone = !this.isInTurn && this.groups.slice(0, this.group).some((group) => group.includes(viewer));
    const open = this.questions().filter(({ to }) => to.includes(viewer.roleId));
    return isDone ? [...open, ...this.questions([viewer])] : open;
  }

  private offerOf(one: Contestant): HeroOffer {
    return this.offers.get(one) ?? { heroIds: [], decks: [] };
  }

  /** For who comes back. */
  resume(viewer: Contestant): Told[] {
    if (!this.isOpen) return this.bans.notices();
    const open = this.isBanning ? this.bans.questions() : this.questionsFor(viewer);
    const wishes = this.partners?.all(viewer) ?? [];
    if (!this.isInTurn) return [...this.bans.notices(), ...open, ...wishes];
    // The window, which opens with the question, has to hear who has banned whom.
    return [
      this.bans.listNotice(),
      ...(this.isBanning ? [] : this.lists()),
      ...open,
      ...this.bans.results(),
      ...wishes,
    ];
  }

  /** The seconds until a robot's next move; none while it waits for others. */
  robotDelay(one: Contestant): number | undefined {
    const { partners, isBanning } = this;
    const hasWord = !!partners?.hasWord(one);
    // A person, who is always slower, would otherwise never see anybody choosing.
    const isHeldBack = !partners && !isBanning && this.undecided.some((other) => !other.isPlayedByRobot);
    if (isHeldBack || !(hasWord || this.awaited.includes(one))) return undefined;
    const delay = robotDelay(this.world);
    if (delay === undefined || hasWord) return delay;
    if (this.isInTurn || this.isWatched) return delay * WATCHED_PICK;
    return delay + (partners?.robotPause(one) ?? 0);
  }

  /** What an answer chooses, or without one the server. */
  choiceOf(one: Contestant, answer: Wish | undefined = this.partners?.standingWish(one)): HeroChoice {
    if (answer && !this.undecided.includes(one)) refuse(REFUSED.notNow);
    const { account, seat, fixedChoice } = one;
    const offer = this.offerOf(one);
    const named = this.namedHero(one);
    if (answer && this.partners?.isTaken(one, answer.hero_id)) refuse(HERO_TAKEN);
    const choice = answer
      ? chosenFrom(offer, account, answer.hero_id, answer.deck_id)
      : (!named && fixedChoice) || chosenFor(this.world, this.candidates(one, offer), account, named);
    const { hands, hp, noSwap, run } = this.setup;
    const hand = hands?.[seat - 1];
    const onRun = run?.heroes.find(({ heroId }) => !fixedChoice && heroId === choice.heroId);
    return {
      ...choice,
      ...onRun,
      hand,
      hp: hp?.[seat - 1] || (onRun ?? choice).hp,
      maySwap: !hand && !noSwap && maySwap(account),
    };
  }

  /** What the server chooses from. Who has nothing to offer is lent a hero; a larger table shows no face twice. */
  private candidates(one: Contestant, offer: HeroOffer): HeroOffer {
    const allowed = listedHeroes().filter((heroId) => this.isFree(one, heroId));
    const { contestants } = this;
    const taken = contestants.length > 2 ? contestants.map((one) => one.choice?.heroId ?? this.namedHero(one)) : [];
    const free = (heroIds: number[]) => heroIds.filter((heroId) => !taken.includes(heroId));
    const offered = offer.heroIds.filter((heroId) => !this.partners?.isTaken(one, heroId));
    const heroIds = [free(offer.heroIds), offered, free(allowed)].find((list) => list.length) ?? allowed;
    return { ...offer, heroIds };
  }

  private isFree(one: Contestant, heroId: number): boolean {
    return this.match.offers(one.roleId, heroId) && !this.bans.isBanned(one, heroId);
  }

  /** After a ban and in a series, what is left of the offer before. */
  private offerTo(one: Contestant, before?: HeroOffer): HeroOffer {
    const { world, mode, setup } = this;
    if (setup.run) return runOffer(setup.run);
    const isFree = (heroId: number) => this.isFree(one, heroId);
    const heroIds = before?.heroIds.filter(isFree);
    if (!before || !heroIds?.length) {
      const offer = ladderOffer(mode, one.account, isFree) ?? offerFor(world, mode, one.account, isFree);
      return modeOf(mode.ModeId).picksInPairs && !one.account ? withDecks(world, offer) : offer;
    }
    return { heroIds, decks: before.decks.filter((deck) => deck.is_common || heroIds.includes(deck.hero_id)) };
  }
}
