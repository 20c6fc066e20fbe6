/*
 * Maps the words of `npm run tables` to functions that fetch a row by its id through the managers,
 * so that what is shown is what the managers find rather than the raw cell text. The tables must
 * be loaded before one of them is called. Most entries are methods handed over without their
 * class, so these have to work without `this`; the others join several results or reshape them for
 * printing.
 */
import { CardDataMgr } from '../cardDataMgr.ts';
import { GuideConf } from '../guideConf.ts';
import { GuildDataMgr } from '../guildDataMgr.ts';
import { HeroDataMgr } from '../heroDataMgr.ts';
import { HeroSpiritDataMgr } from '../heroSpiritDataMgr.ts';
import { ItemDataMgr } from '../itemDataMgr.ts';
import { ModeDataMgr } from '../modeDataMgr.ts';
import { QuestDataMgr } from '../questDataMgr.ts';
import { ShopDataMgr } from '../shopDataMgr.ts';
import { SpellDataMgr } from '../spellDataMgr.ts';
import { UserConfMgr } from '../userConfMgr.ts';
import { WSQZDataMgr } from '../wsqzDataMgr.ts';

/** How the managers find what a word names. */
export const lookups: Record<string, (id: number) => object | undefined> = {
  hero: HeroDataMgr.getHeroCard,
  skin: HeroDataMgr.getHeroSkinData,
  herobook: HeroDataMgr.getHeroCollectionData,
  skinbook: HeroDataMgr.getSkinCollectionData,
  // Public cards come first; a build card is only looked for if there is none.
  card: (id) => CardDataMgr.GetCardData(id) ?? CardDataMgr.GetBuildCardData(id),
  template: CardDataMgr.GetCardTmplData,
  decks: CardDataMgr.getHeroRecommendDecks,
  spell: (id) => {
    const spell = SpellDataMgr.getSpellData(id);
    if (!spell) return undefined;
    const prompt = SpellDataMgr.getSpellPromptData(id);
    const [cardFilter, roleFilter] = [SpellDataMgr.getCardFilterData(id), SpellDataMgr.getRoleFilterData(id)];
    // Columns that are undefined are left out when the row is printed, which is how TagData is
    // dropped.
    return { ...spell, TagData: undefined, prompt, cardFilter, roleFilter };
  },
  buff: SpellDataMgr.getBuff,
  item: ItemDataMgr.getItemDataById,
  good: ShopDataMgr.getShopDataById,
  quest: (id) => {
    const quest = QuestDataMgr.getQuestData(id);
    // Without a quest the result stays empty, so the command can say that there is none.
    return quest && { ...quest, conditions: QuestDataMgr.getQuestCondition(id) };
  },
  mode: ModeDataMgr.getModeByid,
  rank: ModeDataMgr.getLadderScoreByRank,
  // The number given is the Level, not a row id.
  vip: (level) => UserConfMgr.vipDatas.find((row) => row.Level === level),
  title: UserConfMgr.getTitleById,
  pass: UserConfMgr.getBpSeasonData,
  button: UserConfMgr.getFunctionOpenById,
  spirit: (id) => {
    const spirit = HeroSpiritDataMgr.getHeroSpiritData(id);
    // Turned from pairs into a plain record, whose entries can be printed as columns.
    return spirit && { ...spirit, SpellIndexedData: Object.fromEntries(spirit.SpellIndexedData) };
  },
  skill: HeroSpiritDataMgr.getSpiritSpellData,
  expedition: HeroSpiritDataMgr.getSpiritQuest,
  land: WSQZDataMgr.getLandData,
  map: WSQZDataMgr.getMapData,
  zone: WSQZDataMgr.getZoneData,
  stage: WSQZDataMgr.getStageData,
  event: WSQZDataMgr.getEventData,
  battle: WSQZDataMgr.getBattleSeats,
  dialog: WSQZDataMgr.getDialog,
  guild: GuildDataMgr.getLevelData,
  guide: GuideConf.getGuideDataByIndexedId,
};
