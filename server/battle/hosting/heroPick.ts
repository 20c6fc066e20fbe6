import type { Messages } from '../../messages.ts';
import type { World } from '../../world.ts';
import type { HeroChoice, Told } from '../match.ts';
import type { Contestant } from './contestant.ts';
import { chosenFor, chosenFrom, type HeroOffer, offerFor } from './heroOffer.ts';
import type { BattleSetup } from './setup.ts';
import { maySwap } from './swap.ts';

/** The question for the heroes, which all are asked at once. */
export class HeroPick {
  readonly endsAt: number;
  private readonly offers = new Map<Contestant, HeroOffer>();

  constructor(
    private readonly world: World,
    private readonly contestants: readonly Contestant[],
    private readonly setup: BattleSetup,
    seconds: number,
  ) {
    this.endsAt = world.clock.now + seconds;
    for (const one of contestants) if (!this.namedHero(one)) this.offers.set(one, offerFor(world, one.account));
  }

  get undecided(): Contestant[] {
    return this.contestants.filter((one) => !one.choice);
  }

  namedHero({ seat }: Contestant): number | undefined {
    return this.setup.heroes?.[seat - 1];
  }

  /** Everybody hears every question, with the time that is left. */
  questions(): Told[] {
    const to = this.contestants.map((one) => one.roleId);
    const wait_time = Math.max(0, this.endsAt - this.world.clock.now);
    return [...this.offers].map(([{ roleId }, { heroIds, decks }]) => ({
      to,
      name: 'CAskSelectHero',
      fields: { role_id: roleId, wait_time, heroes: heroIds.map((id) => ({ id })), decks },
    }));
  }

  /** What an answer chooses, or without one the server. */
  choiceOf(one: Contestant, answer?: Messages['CReqSelectHero']): HeroChoice {
    const { account, seat } = one;
    const offer = this.offers.get(one) ?? { heroIds: [], decks: [] };
    const choice = answer
      ? chosenFrom(offer, account, answer.hero_id, answer.deck_id)
      : chosenFor(this.world, offer, account, this.namedHero(one));
    const { hands, hp, noSwap } = this.setup;
    const hand = hands?.[seat - 1];
    return { ...choice, hand, hp: hp?.[seat - 1] || undefined, maySwap: !hand && !noSwap && maySwap(account) };
  }
}
