import { GameCore } from '#src/shell/gameCore.ts';
import { CardDataMgr } from './cardDataMgr.ts';
import { GuideConf } from './guideConf.ts';
import { GuildDataMgr } from './guildDataMgr.ts';
import { HeroDataMgr } from './heroDataMgr.ts';
import { HeroSpiritDataMgr } from './heroSpiritDataMgr.ts';
import { ItemDataMgr } from './itemDataMgr.ts';
import { JsonUtil, type TableName } from './jsonUtil.ts';
import { ModeDataMgr } from './modeDataMgr.ts';
import { QuestDataMgr } from './questDataMgr.ts';
import { ShopDataMgr } from './shopDataMgr.ts';
import { SpellDataMgr } from './spellDataMgr.ts';
import { UserConfMgr } from './userConfMgr.ts';
import { WSQZDataMgr } from './wsqzDataMgr.ts';

/** The workshop's own table comes when its scene first opens. */
const TABLES: readonly TableName[] = [
  'cards',
  'global_conf',
  'guide',
  'guild',
  'hero_skin',
  'heroes',
  'herospirit',
  'item',
  'mode',
  'quest',
  'recruit',
  'shop',
  'spell',
  'spell_filter',
  'user',
  'wsqz',
];

/** Loads what all screens need of the tables, and makes the managers ready; false if a table is missing. */
export async function loadTables({ isDebug = false } = {}): Promise<boolean> {
  const tables = await Promise.all(TABLES.map((name) => JsonUtil.loadAsync(name)));
  if (tables.includes(undefined)) return false;
  const [settings] = JsonUtil.rows('global_conf', 'GlobalConf');
  const { platform } = settings;
  GameCore.globalData = isDebug && platform ? { ...settings, platform: { ...platform, isDebug } } : settings;
  GameCore.initGlobalData(JsonUtil.rows('global_conf', 'ErrorConf'), JsonUtil.rows('global_conf', 'AnnounceConfig'));
  initManagers();
  return true;
}

/** Makes all managers ready; the tables must have been loaded. */
export function initManagers() {
  ModeDataMgr.init();
  HeroDataMgr.init();
  CardDataMgr.init();
  ItemDataMgr.init();
  ShopDataMgr.init();
  QuestDataMgr.init();
  UserConfMgr.init();
  GuideConf.init();
  SpellDataMgr.init();
  GuildDataMgr.init();
  HeroSpiritDataMgr.init();
  WSQZDataMgr.init();
  // These need what others have indexed.
  HeroDataMgr.setDrawCardData();
  CardDataMgr.setDrawCardData();
  HeroSpiritDataMgr.setDrawCardData();
  ModeDataMgr.setModeBossCard();
}
