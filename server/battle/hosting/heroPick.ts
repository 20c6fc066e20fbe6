import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Messages } from '../../messages.ts';
import type { World } from '../../world.ts';
import type { HeroChoice, Match, Told } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import type { Contestant } from './contestant.ts';
import { chosenFor, chosenFrom, type HeroOffer, ladderOffer, listedHeroes, offerFor } from './heroOffer.ts';
import type { BattleSetup } from './setup.ts';
import { maySwap } from './swap.ts';

/** The question for the heroes of one game, which all are asked at once. */
export class HeroPick {
  readonly game: number;
  readonly endsAt: number;
  /** Those whose heroes are set without a question. */
  readonly unasked: Contestant[];
  private readonly offers = new Map<Contestant, HeroOffer>();

  constructor(
    private readonly world: World,
    private readonly mode: ModeConf,
    private readonly match: Match,
    private readonly contestants: readonly Contestant[],
    private readonly setup: BattleSetup,
  ) {
    this.game = match.game;
    this.endsAt = world.clock.now + (setup.pickSeconds ?? mode.SelectHeroWaitTime ?? 0);
    for (const one of contestants) one.choice = undefined;
    const choosing = contestants.filter((one) => !this.namedHero(one) && !one.fixedChoice);
    for (const one of choosing) {
      const isOffered = (heroId: number) => match.offers(one.roleId, heroId);
      this.offers.set(one, ladderOffer(mode, one.account, isOffered) ?? offerFor(world, one.account, isOffered));
    }
    const asked = modeOf(mode.ModeId).hasNoPick ? [] : choosing;
    this.unasked = contestants.filter((one) => !asked.includes(one));
  }

  get undecided(): Contestant[] {
    return this.contestants.filter((one) => !one.choice);
  }

  /** The setup names the heroes of the first game only. */
  private namedHero({ seat }: Contestant): number | undefined {
    return this.game === 1 ? this.setup.heroes?.[seat - 1] : undefined;
  }

  /** With the time that is left. */
  questions(): Told[] {
    const all = this.contestants.map((one) => one.roleId);
    const { isPickSecret } = modeOf(this.mode.ModeId);
    const wait_time = Math.max(0, this.endsAt - this.world.clock.now);
    const asked = [...this.offers].filter(([one]) => !this.unasked.includes(one));
    return asked.map(([{ roleId }, { heroIds, decks }]) => ({
      to: isPickSecret ? [roleId] : all,
      name: 'CAskSelectHero',
      fields: { role_id: roleId, wait_time, heroes: heroIds.map((id) => ({ id })), decks },
    }));
  }

  /** What an answer chooses, or without one the server. */
  choiceOf(one: Contestant, answer?: Messages['CReqSelectHero']): HeroChoice {
    const { account, seat, fixedChoice } = one;
    const offer = this.offers.get(one) ?? { heroIds: [], decks: [] };
    const named = this.namedHero(one);
    const choice = answer
      ? chosenFrom(offer, account, answer.hero_id, answer.deck_id)
      : (!named && fixedChoice) || chosenFor(this.world, this.candidates(one, offer), account, named);
    const { hands, hp, noSwap } = this.setup;
    const hand = hands?.[seat - 1];
    return { ...choice, hand, hp: hp?.[seat - 1] || choice.hp, maySwap: !hand && !noSwap && maySwap(account) };
  }

  /** What the server chooses from. Who has nothing to offer is lent a hero; a larger table shows no face twice. */
  private candidates({ roleId }: Contestant, offer: HeroOffer): HeroOffer {
    const allowed = listedHeroes().filter((heroId) => this.match.offers(roleId, heroId));
    const { contestants } = this;
    const taken = contestants.length > 2 ? contestants.map((one) => one.choice?.heroId ?? this.namedHero(one)) : [];
    const free = (heroIds: number[]) => heroIds.filter((heroId) => !taken.includes(heroId));
    const heroIds = [free(offer.heroIds), offer.heroIds, free(allowed)].find((list) => list.length) ?? allowed;
    return { ...offer, heroIds };
  }
}
