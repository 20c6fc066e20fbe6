/*
 * Lets a player feed a spirit, reshape one of the highest level into another kind, or disband one
 * for items. Each handler finds the spirit, makes its checks, and then changes the account and
 * tells the player. The rarity row decides which levels a spirit has, what it can become and what
 * it returns. A fed spirit is changed in place, while reshaping and disbanding delete it from the
 * account's list and announce its id.
 */
import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay } from '../gains.ts';
import { levelAt, permanent, receive } from '../possessions.ts';
import { idleSpirit, rarityRow } from '../spirits/spirits.ts';
import { rows } from '../tables.ts';

const { ITHeroSpirit, ITHeroSpiritExp } = gameconf.ItemType;
const { ICR_HERO_SPIRIT_DISBAND_RETURN } = gamedef.ItemChangeReason;

const NO_SUCH_SPIRIT = 11200;
const AT_HIGHEST_LEVEL = 11203;
const TOO_LITTLE_FOOD = 11204;
const NOT_RESHAPABLE = 11207;
const TOO_LITTLE_TO_RESHAPE = 11208;

/** What players do with their spirits: they feed, reshape and disband them. */
export const spirits: Feature = {
  /** Takes no more than the highest level needs. A busy spirit eats too. */
  CReqHeroSpiritAddExp({ spirit_id, item_id, item_count }, { account }) {
    const spirit = account.data.hero_spirits.find(({ id }) => id === spirit_id) ?? refuse(NO_SUCH_SPIRIT);
    const levels = levelsOf(spirit);
    const highest = levels.at(-1)?.TotalExp ?? 0;
    // The number of rows for the rarity counts as the highest level, so a spirit with ten rows
    // stops at level 10.
    if (spirit.level === levels.length) refuse(AT_HIGHEST_LEVEL);
    const food = permanent(ITHeroSpiritExp).find(({ Id }) => Id === item_id)?.EffectValues?.[0];
    // A count of zero and an item that isn't food get the same code. The check also keeps a
    // missing or zero worth out of the division below.
    if (!food || !item_count) refuse(TOO_LITTLE_FOOD);
    // With 250 experience missing and food worth 100, ceil(2.5) makes 3 the most that is paid for,
    // even if 10 were offered.
    const count = Math.min(item_count, Math.ceil((highest - spirit.exp) / food));
    pay(account, [{ Id: item_id, Count: count }], TOO_LITTLE_FOOD);
    // The last piece may overshoot: three of 100 for a gap of 250 would leave 50 too many, so the
    // sum is cut at the highest total.
    spirit.exp = Math.min(spirit.exp + count * food, highest);
    spirit.level = levelAt(levels, spirit.exp);
    account.session?.send('CNotifyHeroSpiritUpdate', { spirits: [spirit] });
  },

  CReqHeroSpiritReshape({ spirit_id }, session) {
    const { account, world } = session;
    const spirit = idleSpirit(account, spirit_id);
    const { ReshapeConsumeItems = [], ReshapeSpiritId = [] } = rarityRow(spirit) ?? {};
    // The spirit's own kind is left out so that the result differs. Without a rarity row the list
    // is empty, and the next check refuses before anything is paid.
    const kinds = ReshapeSpiritId.filter((kind) => kind !== spirit.hero_spirit_id);
    if (spirit.level < levelsOf(spirit).length || !kinds.length) refuse(NOT_RESHAPABLE);
    pay(account, ReshapeConsumeItems, TOO_LITTLE_TO_RESHAPE);
    const kind = world.pick(kinds);
    // receive takes an item, not a kind, so the item whose EffectId is the drawn kind is looked
    // up.
    const item = permanent(ITHeroSpirit).find(({ EffectId }) => EffectId === kind);
    if (!item) throw new Error(`no item stands for the spirit ${kind}`);
    // Before the old one goes, whose id it could get otherwise.
    const [reshaped] = receive(account.data, { Id: item.Id, Count: 1 }, world.clock.now);
    remove(account, spirit);
    const new_spirit = { is_decompose: false, spirit: reshaped as gamedef.HeroSpirit };
    session.send('CRespHeroSpiritReshape', { spirit_id, new_spirit });
  },

  CReqHeroSpiritDisband({ spirit_id }, session) {
    const { account, world } = session;
    const spirit = idleSpirit(account, spirit_id);
    remove(account, spirit);
    // The spirit has left the list by now, but its object still holds the experience and rarity
    // that returnsOf reads.
    gain(world, account, returnsOf(spirit), ICR_HERO_SPIRIT_DISBAND_RETURN);
    session.send('CRespHeroSpiritDisband', { spirit_id });
  },
};

function levelsOf(spirit: gamedef.HeroSpirit) {
  const rarity = rarityRow(spirit)?.RareType;
  // Keeps the order of the table. Feeding takes the last row's TotalExp as the most a spirit can
  // hold, so the rows must rise.
  return rows('herospirit', 'HeroSpiritLevelConf').filter(({ Rare }) => Rare === rarity);
}

function remove({ data, session }: Account, spirit: gamedef.HeroSpirit) {
  // Needs the very object from the list, not a copy: indexOf would give -1 for a copy, and splice
  // would then take out the last spirit.
  data.hero_spirits.splice(data.hero_spirits.indexOf(spirit), 1);
  session?.send('CNotifyHeroSpiritDelete', { spirit_id: [spirit.id] });
}

/** What its rarity is worth, and a part of what it was fed. */
function returnsOf(spirit: gamedef.HeroSpirit): ItemPack[] {
  const [{ DisbandReturnExpItemPCT }] = rows('herospirit', 'HeroSpiritGlobalConf');
  // The refund is paid in the first food item listed, whatever the spirit was fed with.
  const [{ Id, EffectValues: [worth = 1] = [] }] = permanent(ITHeroSpiritExp);
  // With 1050 experience, 80 percent and a worth of 100, 840 comes back as 8 items, and the
  // remaining 40 are lost.
  const Count = Math.floor((spirit.exp * DisbandReturnExpItemPCT) / 100 / worth);
  // A count of zero adds no entry, so a spirit that was never fed returns just what its rarity
  // gives.
  return [...(rarityRow(spirit)?.DisbandReturnItems ?? []), ...(Count ? [{ Id, Count }] : [])];
}
