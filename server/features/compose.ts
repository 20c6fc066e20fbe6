import { gameconf } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { type Feature, refuse } from '../feature.ts';
import { gainQuietly, pay } from '../gains.ts';
import { collected, composablesOf, permanent, receive } from '../possessions.ts';
import type { Session } from '../session.ts';

const { ITCardBuild, ITCardHero, ITSkinHero } = gameconf.ItemType;

type Kind = { type: gameconf.ItemType; unknown: number; owned: number; tooFew: number };

const HERO: Kind = { type: ITCardHero, unknown: 10700, owned: 10702, tooFew: 10719 };
const SKIN: Kind = { type: ITSkinHero, unknown: 10750, owned: 10752, tooFew: 10754 };
const CARD: Kind = { type: ITCardBuild, unknown: 10206, owned: 10360, tooFew: 10361 };
const NOT_COMPOSABLE = 10362;

/**
 * Of heroes, skins and cards: enough for some of each kind, and not for all. Those of heroes also pay for locks while
 * attributes are refined: one hero and two rolls with two locks.
 */
const NORMAL_FRAGMENTS: ItemPack[] = [
  { Id: 4444449, Count: 990 },
  { Id: 4333339, Count: 990 },
  { Id: 4222229, Count: 3990 },
];

/** Makes heroes, skins and build cards out of their fragments. */
export const compose: Feature = {
  startAccount({ data }, profile, world) {
    if (profile === 'normal') for (const pack of NORMAL_FRAGMENTS) receive(data, pack, world.clock.now);
  },

  CReqComposeHeroCard: ({ hero_id }, session) => make(session, HERO, hero_id),
  CReqComposeHeroSkin: ({ skin_id }, session) => make(session, SKIN, skin_id),
  CReqComposeBuildCard: ({ card_id }, session) => make(session, CARD, card_id),
};

function make({ account, world }: Session, kind: Kind, id: number) {
  const row = composablesOf(kind.type)?.find(({ Id }) => Id === id) ?? refuse(kind.unknown);
  const cost = row.ComposeReqItem?.[0] ?? refuse(NOT_COMPOSABLE);
  const item = permanent(kind.type).find(({ EffectId }) => EffectId === id) ?? refuse(NOT_COMPOSABLE);
  // What is only on trial can be made one's own.
  if (collected(account.data, item)?.expire_time === 0) refuse(kind.owned);
  pay(account, [cost], kind.tooFew);
  gainQuietly(world, account, item.Id);
}
