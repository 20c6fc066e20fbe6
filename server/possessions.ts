import { gameconf, gamedef } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { UserData } from './account.ts';
import { rows } from './tables.ts';

const { ItemType } = gameconf;

type Levels = { Level: number; TotalExp: number }[];
const levelAt = (levels: Levels, exp: number) => levels.findLast((row) => row.TotalExp <= exp)?.Level ?? 1;

/** The levels of the season's battle pass. */
function passLevels(seasonId: number) {
  const season = rows('user', 'BattlePassSeasonConf').find((row) => row.SeasonId === seasonId);
  return rows('user', 'BattlePassLevelConf').filter((row) => row.GroupId === season?.LevelGroupId);
}

/** Adds an amount of an item to what a player has: most go to the bag, some are another thing. */
export function receive(data: UserData, { Id, Count }: ItemPack, now: number) {
  const item = rows('item', 'ItemConf').find((row) => row.Id === Id);
  if (!item) throw new Error(`there is no item ${Id}`);
  const { user, vip_info: vip, battle_pass: pass, build_cards: cards } = data;
  const thing = item.EffectId ?? 0;
  const expire_time = item.ValidTime ? now + item.ValidTime : 0;
  switch (item.ItemType) {
    case ItemType.ITCurrency:
      user.currency[thing] = (user.currency[thing] ?? 0) + Count;
      return;
    case ItemType.ITExp:
      user.exp += Count;
      user.level = levelAt(rows('user', 'LevelConf'), user.exp);
      return;
    case ItemType.ITVipExp:
      vip.exp += Count;
      vip.level = levelAt(rows('user', 'VipLevelConf'), vip.exp);
      return;
    case ItemType.ITBattlePassExp:
      pass.exp += Count;
      pass.level = levelAt(passLevels(pass.season_id), pass.exp);
      return;
    case ItemType.ITCardHero:
      if (!data.heros.some((hero) => hero.hero_id === thing)) data.heros.push(heroCard(thing, now, expire_time));
      return;
    case ItemType.ITSkinHero:
      if (!data.skins.some((skin) => skin.skin_id === thing))
        data.skins.push(gamedef.Skin.create({ skin_id: thing, expire_time }));
      return;
    case ItemType.ITCardBuild: {
      const owned = cards.find((card) => card.card_id === thing);
      if (owned) owned.count += Count;
      else cards.push(gamedef.BuildCard.create({ card_id: thing, count: Count, expire_time }));
      return;
    }
    case ItemType.ITTitle:
      if (!data.title.some((title) => title.id === thing))
        data.title.push(gamedef.Title.create({ id: thing, create_time: now, expire_time }));
      return;
    case ItemType.ITHeroSpirit:
      for (let i = 0; i < Count; i++) {
        const id = 1 + Math.max(0, ...data.hero_spirits.map((spirit) => spirit.id));
        data.hero_spirits.push(gamedef.HeroSpirit.create({ id, hero_spirit_id: thing, level: 1 }));
      }
      return;
    default: {
      const owned = data.items.find((other) => other.item_id === Id);
      if (owned) owned.count += Count;
      else data.items.push(gamedef.Item.create({ item_id: Id, count: Count, create_time: now, expire_time }));
    }
  }
}

function heroCard(hero_id: number, create_time: number, expire_time: number) {
  const stats = rows('heroes', 'HeroCardConf').find((row) => row.Id === hero_id)?.DefaultStats ?? [];
  const [strength, intellect, speed] = [0, 1, 2].map((stat) => stats.find((row) => row.Stat === stat)?.Value ?? 0);
  return gamedef.HeroCard.create({ hero_id, strength, intellect, speed, create_time, expire_time });
}
