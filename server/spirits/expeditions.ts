// What an expedition takes, and what it brings.
import { gameconf, gamedef } from '#proto';
import type { HeroSpiritQuestConf } from '#src/data/config/sheets/herospirit.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import type { Account } from '../account.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { rarityRow, skillOf, skillsOf } from './spirits.ts';

const { HeroSpiritSpellTypeQuest } = gameconf.HeroSpiritSpellType;

/** What the skills of its party change. */
const [SHORTER, MORE_GOLD, LUCKIER, FINDS_SHARDS] = [111, 112, 113, 114];
const GOLD = 100099;
const SHARDS = 10044;

export const expeditionRules = () => rows('herospirit', 'HeroSpiritGlobalConf')[0];

/** One that the player hasn't got yet: the first place has the easiest, the last the hardest. */
export function offerExpedition({ data }: Account, pos: number, pick: World['pick']): gamedef.HeroSpiritQuest {
  const { quests } = data.hero_spirit_quest_data;
  const choices = rows('herospirit', 'HeroSpiritQuestConf').filter(
    ({ QuestId, ClientDiffType }) => ClientDiffType === pos && !quests.some(({ quest_id }) => quest_id === QuestId),
  );
  return gamedef.HeroSpiritQuest.create({ quest_id: pick(choices).QuestId, pos });
}

/** All is decided at the start: what a spirit learns on its way comes too late. */
export function planExpedition(world: World, row: HeroSpiritQuestConf, party: readonly gamedef.HeroSpirit[]) {
  const skills = party.flatMap((spirit) => skillsOf(spirit, HeroSpiritSpellTypeQuest));
  const effects = (skill: number) => skills.filter((step) => skillOf(step) === skill).map(({ param = [] }) => param);
  const sum = (skill: number) => effects(skill).reduce((sum, [share]) => sum + Number(share), 0);

  const strength = party.reduce((sum, spirit) => sum + (rarityRow(spirit)?.QuestValue ?? 0), 0);
  const isPerfect = world.random() < strength / row.DifficultyValue + sum(LUCKIER);
  const found = effects(FINDS_SHARDS).flatMap(([chance, count]) =>
    world.random() < Number(chance) ? { Id: SHARDS, Count: Number(count) } : [],
  );
  const gold = 1 + sum(MORE_GOLD);
  const rewards: ItemPack[] = [...(row.FinishRewards ?? []), ...((isPerfect && row.PerfectRewards) || []), ...found];
  return {
    seconds: Math.ceil(row.Duration * (1 - sum(SHORTER))),
    rewards: rewards.map(({ Id, Count }) => ({ Id, Count: Id === GOLD ? Math.floor(Count * gold) : Count })),
  };
}
