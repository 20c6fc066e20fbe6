// What the things in the bag of a run do.
import { gameconf, gamedef } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { gain, pay, tellMapItems } from '../gains.ts';
import { itemRow, onMap } from '../possessions.ts';
import type { World } from '../world.ts';
import { heroRow } from './party.ts';
import type { Run } from './run.ts';

const { OGEITChest, OGEITConsumable, OGEITShopDiscount } = gameconf.OGExpelItemType;
const { ItemTagTypeOGExpelSelectHero: AIMED, ItemTagTypeOGExpelDeadHero: REVIVES } = gameconf.ItemTagType;

const BEING_USED = 10363;
const TOO_MANY_AT_ONCE = 10354;
const NO_HERO_CHOSEN = 11077;
const HERO_WHOLE = 11078;
const HERO_ALIVE = 11079;
const HERO_DEAD = 11080;
const DISCOUNT_IN_USE = 11084;
const NOT_IN_BAG = 11085;
const NOT_FOR_USE = 11086;

type Hero = gamedef.OGExpelMapHero_BaseData;

/** A spell that a hero has taken for his next battle; hero 0 is whoever fights next. */
export type Potion = { mapId: number; heroId: number; spellId: number };

/** Uses something of a run's bag, on a hero if it has to be aimed at one. */
export function useOnMap(world: World, account: Account, run: Run, itemId: number, count: number, heroId = 0) {
  const held = onMap(run, itemId);
  if (!held || !count || held.count < count) refuse(NOT_IN_BAG);
  const item = itemRow(itemId);
  if (!item.UseType || !item.MaxUseCount) refuse(NOT_FOR_USE);
  if (count > item.MaxUseCount) refuse(TOO_MANY_AT_ONCE);
  const use = () => pay(account, [{ Id: itemId, Count: count }], undefined, run);

  if (item.OGEItemType === OGEITShopDiscount) return setDiscount(account, run, held);
  if (item.OGEItemType === OGEITChest) {
    // A second card of a kind would be of no use.
    const contents = item.ShowItems?.filter(({ Id }) => !onMap(run, Id)) ?? [];
    const found = world.pick(contents.length ? contents : (item.ShowItems ?? []));
    use();
    return gain(world, account, [found], gamedef.ItemChangeReason.ICR_OG_EXPEL_OPEN_CHEST, { run });
  }
  if (item.OGEItemType !== OGEITConsumable) refuse(NOT_FOR_USE);

  const changed = item.EffectId
    ? [takePotion(account, run, item.EffectId, isAimed(item) ? chosenHero(run, heroId) : undefined)]
    : heal(run, item, heroId);
  use();
  // Also for a potion: by a hero's news the client sees that the item is gone.
  for (const data of changed)
    if (data) account.session?.send('CNotifyOGExpelUpdateHeroBaseInfo', { map_id: run.base_data.map_id, data });
}

const isAimed = ({ Tags }: ItemConf) => !!Tags?.includes(AIMED);
const heroesOf = ({ active_info }: Run): Hero[] => active_info.heroes.flatMap(({ base_data }) => base_data ?? []);
const chosenHero = (run: Run, id: number): Hero =>
  heroesOf(run).find((hero) => hero.hero_id === id) ?? refuse(NO_HERO_CHOSEN);

/** One discount works at a time; the other can be taken up again. */
function setDiscount(account: Account, run: Run, next: gamedef.OGExpelMapItem) {
  if (next.in_use) refuse(DISCOUNT_IN_USE);
  const last = run.active_info.items.find((item) => item.in_use);
  if (last) last.in_use = false;
  next.in_use = true;
  tellMapItems(account, run, (item) => item === last || item === next);
}

/** Gives the heroes who have more hit points now. */
function heal(run: Run, item: ItemConf, heroId: number): Hero[] {
  const amount = item.EffectValues?.[0] ?? refuse(NOT_FOR_USE);
  const revives = !!item.Tags?.includes(REVIVES);
  const mostOf = ({ hero_id }: Hero) => heroRow(hero_id)?.Hp ?? 0;
  const meant = isAimed(item) ? [chosenHero(run, heroId)] : heroesOf(run);
  const ofState = meant.filter(({ hp }) => hp > 0 !== revives);
  if (!ofState.length) refuse(revives ? HERO_ALIVE : HERO_DEAD);
  const healed = ofState.filter((hero) => hero.hp < mostOf(hero));
  if (!healed.length) refuse(HERO_WHOLE);
  for (const hero of healed) hero.hp = Math.min(hero.hp + amount, mostOf(hero));
  return healed;
}

function takePotion({ potions }: Account, { base_data }: Run, spellId: number, hero: Hero | undefined) {
  if (hero && hero.hp <= 0) refuse(HERO_DEAD);
  const potion = { mapId: base_data.map_id, heroId: hero?.hero_id ?? 0, spellId };
  const isSame = (taken: Potion) =>
    taken.mapId === potion.mapId && taken.heroId === potion.heroId && taken.spellId === spellId;
  if (potions.some(isSame)) refuse(BEING_USED);
  potions.push(potion);
  return hero;
}
