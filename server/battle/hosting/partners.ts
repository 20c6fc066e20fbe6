import type { gamedef } from '#proto';
import { refuse } from '../../feature.ts';
import type { World } from '../../world.ts';
import type { HeroChoice, Told } from '../match.ts';
import type { Contestant } from './contestant.ts';
import { deckFor, type HeroOffer, markedAtFirst } from './heroOffer.ts';

const WRONG_HERO = 30253;
export const HERO_TAKEN = 30255;

/** How long a robot leaves a person at its side the first choice, in seconds. */
const PATIENCE = 15;

export type Wish = { hero_id: number; deck_id: number };
export type Advice = { dest_role_id: number; hero_id: number };

/** What partners tell each other while they choose their heroes, who are never the same. */
export class Partners {
  private readonly wishes = new Map<Contestant, Wish>();
  /** The heroes that each was recommended last. */
  private readonly advice = new Map<Contestant, number>();
  private readonly patientUntil: number;

  constructor(
    private readonly world: World,
    private readonly contestants: readonly Contestant[],
    private readonly offers: ReadonlyMap<Contestant, HeroOffer>,
  ) {
    this.patientUntil = world.clock.now + PATIENCE;
  }

  partnerOf(one: Contestant): Contestant | undefined {
    return this.contestants.find((other) => other !== one && other.role.side === one.role.side);
  }

  /** The partner has chosen him for good. */
  isTaken(one: Contestant, heroId: number): boolean {
    return this.partnerOf(one)?.choice?.heroId === heroId;
  }

  /** What a role had in mind, or at least before his eyes, when his time ran out, if he can still have it. */
  standingWish(one: Contestant): Wish | undefined {
    const wish = this.wishes.get(one) ?? (one.account && markedAtFirst(this.offerOf(one), one.account));
    const isPossible = wish && !this.isTaken(one, wish.hero_id);
    return isPossible && this.offerOf(one).decks.some(({ id }) => id === wish.deck_id) ? wish : undefined;
  }

  preSelect(one: Contestant, { hero_id, deck_id }: Wish): Told[] {
    this.check(one, hero_id);
    // The others take a word that isn't final for a change of mind.
    if (one.choice) return [];
    this.wishes.set(one, { hero_id, deck_id });
    return [this.wishNotice(one)];
  }

  recommend(one: Contestant, { dest_role_id, hero_id }: Advice): Told[] {
    const partner = this.partnerOf(one);
    if (partner?.roleId !== dest_role_id) refuse(WRONG_HERO);
    this.check(partner, hero_id);
    if (partner.choice) return [];
    this.advice.set(partner, hero_id);
    return this.adviceNotices(partner);
  }

  /** A role has his hero, whom the partner can't have any more. */
  confirm(one: Contestant, { heroId, deck }: HeroChoice): Told[] {
    const isPlayed = ({ hero_id, cards }: gamedef.Deck) => (!hero_id || hero_id === heroId) && `${cards}` === `${deck}`;
    this.wishes.set(one, { hero_id: heroId, deck_id: this.offerOf(one).decks.find(isPlayed)?.id ?? 0 });
    return [this.wishNotice(one)];
  }

  /** For who is back at the table. */
  all({ roleId }: Contestant): Told[] {
    const all = [
      ...[...this.wishes.keys()].map((one) => this.wishNotice(one)),
      ...[...this.advice.keys()].flatMap((one) => this.adviceNotices(one)),
    ];
    return all.filter(({ to }) => to.includes(roleId));
  }

  /** The seconds that a robot waits beyond its usual pause. */
  robotPause(one: Contestant): number {
    const isAdvised = this.advice.has(one) && this.advice.get(one) === this.wishes.get(one)?.hero_id;
    const isAlone = this.contestants.every((other) => other.choice || other.isPlayedByRobot);
    const isReady = isAdvised || isAlone || !!this.partnerOf(one)?.choice;
    return isReady ? 0 : Math.max(0, this.patientUntil - this.world.clock.now);
  }

  /** Whether a robot has something to say before it confirms. */
  hasWord(one: Contestant): boolean {
    return !!this.nextWord(one);
  }
  /** What it says. */
  robotMove(one: Contestant): Told[] | undefined {
    return this.nextWord(one)?.();
  }

  /** It follows every recommendation, leaves the partner whom he wants, and recommends once. */
  private nextWord(one: Contestant): (() => Told[]) | undefined {
    const partner = this.partnerOf(one);
    const [wished, partnerWished, advised] = [
      this.wishes.get(one)?.hero_id,
      partner && this.wishes.get(partner)?.hero_id,
      this.advice.get(one),
    ];
    const free = this.offerOf(one).heroIds.filter((heroId) => heroId !== partnerWished);
    const isBetter = advised !== wished && free.includes(advised ?? 0);
    if (free.length && (isBetter || !free.includes(wished ?? 0)))
      return () => {
        const hero_id = isBetter && advised ? advised : this.world.pick(free);
        return this.preSelect(one, { hero_id, deck_id: deckFor(this.offerOf(one), hero_id)?.id ?? 0 });
      };
    if (!partner || partner.choice || this.advice.has(partner)) return undefined;
    const others = this.offerOf(partner).heroIds.filter((heroId) => heroId !== wished && heroId !== partnerWished);
    const { roleId: dest_role_id } = partner;
    return others.length ? () => this.recommend(one, { dest_role_id, hero_id: this.world.pick(others) }) : undefined;
  }

  private offerOf(one: Contestant): HeroOffer {
    return this.offers.get(one) ?? { heroIds: [], decks: [] };
  }

  private check(one: Contestant, heroId: number) {
    if (!this.offerOf(one).heroIds.includes(heroId)) refuse(WRONG_HERO);
    if (this.isTaken(one, heroId)) refuse(HERO_TAKEN);
  }
  private wishNotice(one: Contestant): Told {
    const to = this.contestants.map(({ roleId }) => roleId);
    const fields = { ...this.wishes.get(one), src_role_id: one.roleId, is_confirmed: !!one.choice };
    return { to, name: 'CNotifyPreSelectHero', fields };
  }
  private adviceNotices(one: Contestant): Told[] {
    const to = [one, this.partnerOf(one)].flatMap((other) => other?.roleId ?? []);
    return [
      { to, name: 'CNotifySelectHeroRecommend', fields: { dest_role_id: one.roleId, hero_id: this.advice.get(one) } },
    ];
  }
}
