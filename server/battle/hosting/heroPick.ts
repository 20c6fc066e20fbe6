import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { refuse } from '../../feature.ts';
import type { World } from '../../world.ts';
import { REFUSED } from '../conf.ts';
import type { HeroChoice, Match, Told } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import type { Contestant } from './contestant.ts';
import { chosenFor, chosenFrom, type HeroOffer, ladderOffer, listedHeroes, offerFor, withDecks } from './heroOffer.ts';
import { HERO_TAKEN, Partners, type Wish } from './partners.ts';
import { robotDelay } from './robots.ts';
import type { BattleSetup } from './setup.ts';
import { maySwap } from './swap.ts';

/** So much longer a robot takes to choose while somebody watches him, who has something to read meanwhile. */
const WATCHED_PICK = 4;

/** The question for the heroes of one game. */
export class HeroPick {
  readonly game: number;
  /** When those who are asked now have to be done. */
  endsAt = 0;
  /** Those whose heroes are set without a question. */
  readonly unasked: Contestant[];
  /** Where partners see each other's lists. */
  readonly partners: Partners | undefined;
  private readonly offers = new Map<Contestant, HeroOffer>();
  /** Who is asked, one group after the other. */
  private readonly groups: Contestant[][];
  private group = 0;

  constructor(
    private readonly world: World,
    private readonly mode: ModeConf,
    private readonly match: Match,
    private readonly contestants: readonly Contestant[],
    private readonly setup: BattleSetup,
  ) {
    this.game = match.game;
    const { hasNoPick, choosesFirst, picksInPairs } = modeOf(mode.ModeId);
    for (const one of contestants) one.choice = undefined;
    const choosing = contestants.filter((one) => !this.namedHero(one) && !one.fixedChoice);
    for (const one of choosing) {
      const isOffered = (heroId: number) => match.offers(one.roleId, heroId);
      const offer = ladderOffer(mode, one.account, isOffered) ?? offerFor(world, one.account, isOffered);
      this.offers.set(one, picksInPairs && !one.account ? withDecks(world, offer) : offer);
    }
    this.partners = picksInPairs ? new Partners(world, contestants, this.offers) : undefined;
    const asked = hasNoPick ? [] : choosing;
    this.unasked = contestants.filter((one) => !asked.includes(one));
    this.groups = [true, false]
      .map((isFirst) => asked.filter(({ role }) => !!choosesFirst?.(role) === isFirst))
      .filter((group) => group.length);
    this.setDeadline();
  }

  private setDeadline() {
    this.endsAt = this.world.clock.now + (this.setup.pickSeconds ?? this.mode.SelectHeroWaitTime ?? 0);
  }

  get isOpen(): boolean {
    return this.contestants.some((one) => !one.choice);
  }
  /** Those who owe an answer. */
  get undecided(): Contestant[] {
    return this.groups[this.group]?.filter((one) => !one.choice) ?? [];
  }
  /** Whether somebody who is asked later looks on. */
  get isWatched(): boolean {
    return this.groups.slice(this.group + 1).some((group) => group.some((one) => !one.isPlayedByRobot));
  }

  /** The questions for the next group, once this one is done. */
  goOn(): Told[] {
    if (this.undecided.length || !this.groups[this.group + 1]) return [];
    this.group++;
    this.setDeadline();
    return this.questions();
  }

  /** The setup names the heroes of the first game only. */
  private namedHero({ seat }: Contestant): number | undefined {
    return this.game === 1 ? this.setup.heroes?.[seat - 1] : undefined;
  }

  /** With the time that is left. */
  questions(asked = this.groups[this.group] ?? []): Told[] {
    const all = this.contestants.map((one) => one.roleId);
    const { isPickSecret } = modeOf(this.mode.ModeId);
    const wait_time = Math.max(0, this.endsAt - this.world.clock.now);
    return asked.map((one) => {
      const { heroIds, decks } = this.offerOf(one);
      return {
        to: isPickSecret ? [one.roleId] : all,
        name: 'CAskSelectHero',
        fields: { role_id: one.roleId, wait_time, heroes: heroIds.map((id) => ({ id })), decks },
      };
    });
  }

  /** If his own was asked before the others', he still needs it to see that he waits for them. */
  private questionsFor(viewer: Contestant): Told[] {
    const isDone = this.groups.slice(0, this.group).some((group) => group.includes(viewer));
    const open = this.questions().filter(({ to }) => to.includes(viewer.roleId));
    return isDone ? [...open, ...this.questions([viewer])] : open;
  }

  private offerOf(one: Contestant): HeroOffer {
    return this.offers.get(one) ?? { heroIds: [], decks: [] };
  }

  /** For who comes back. */
  resume(viewer: Contestant): Told[] {
    return [...this.questionsFor(viewer), ...(this.partners?.all(viewer) ?? [])];
  }

  /** The seconds until a robot's next move; none while it waits for others. */
  robotDelay(one: Contestant): number | undefined {
    const isLast = this.undecided.every((other) => other.isPlayedByRobot);
    // A person, who is always slower, would otherwise never see anybody choosing.
    const delay = this.partners || isLast ? robotDelay(this.world) : undefined;
    if (delay === undefined) return undefined;
    return this.partners ? delay + this.partners.robotPause(one) : delay * (this.isWatched ? WATCHED_PICK : 1);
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
    const { hands, hp, noSwap } = this.setup;
    const hand = hands?.[seat - 1];
    return { ...choice, hand, hp: hp?.[seat - 1] || choice.hp, maySwap: !hand && !noSwap && maySwap(account) };
  }

  /** What the server chooses from. Who has nothing to offer is lent a hero; a larger table shows no face twice. */
  private candidates(one: Contestant, offer: HeroOffer): HeroOffer {
    const allowed = listedHeroes().filter((heroId) => this.match.offers(one.roleId, heroId));
    const { contestants } = this;
    const taken = contestants.length > 2 ? contestants.map((one) => one.choice?.heroId ?? this.namedHero(one)) : [];
    const free = (heroIds: number[]) => heroIds.filter((heroId) => !taken.includes(heroId));
    const offered = offer.heroIds.filter((heroId) => !this.partners?.isTaken(one, heroId));
    const heroIds = [free(offer.heroIds), offered, free(allowed)].find((list) => list.length) ?? allowed;
    return { ...offer, heroIds };
  }
}
