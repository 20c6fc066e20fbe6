import { START_TABLES } from '#src/shell/atStart.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SocialDataMgr } from '../social/socialDataMgr.ts';
import { CardDataMgr } from './cardDataMgr.ts';
import { GuideConf } from './guideConf.ts';
import { GuildDataMgr } from './guildDataMgr.ts';
import { HeroDataMgr } from './heroDataMgr.ts';
import { HeroSpiritDataMgr } from './heroSpiritDataMgr.ts';
import { ItemDataMgr } from './itemDataMgr.ts';
import { JsonUtil } from './jsonUtil.ts';
import { ModeDataMgr } from './modeDataMgr.ts';
import { QuestDataMgr } from './questDataMgr.ts';
import type { GlobalConf } from './sheets/global_conf.ts';
import { ShopDataMgr } from './shopDataMgr.ts';
import { SpellDataMgr } from './spellDataMgr.ts';
import { UserConfMgr } from './userConfMgr.ts';
import { WSQZDataMgr } from './wsqzDataMgr.ts';

/** What the start-up does with the tables, for those who have no launch scene; false if a table is missing. */
export async function loadTables(): Promise<boolean> {
  const tables = await Promise.all(START_TABLES.map((name) => JsonUtil.loadAsync(name)));
  if (tables.includes(undefined)) return false;
  parseConfData();
  return true;
}

/** Hands the loaded tables to those who read them. The wishes overrule what the settings say of the platform. */
export function parseConfData(wishes: Partial<GlobalConf['platform']> = {}) {
  const [settings] = JsonUtil.rows('global_conf', 'GlobalConf');
  const { platform } = settings;
  GameCore.globalData = platform ? { ...settings, platform: { ...platform, ...wishes } } : settings;
  GameCore.initGlobalData(JsonUtil.rows('global_conf', 'ErrorConf'), JsonUtil.rows('global_conf', 'AnnounceConfig'));
  initManagers();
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
  SocialDataMgr.Init();
  GuildDataMgr.init();
  HeroSpiritDataMgr.init();
  WSQZDataMgr.init();
  // These need what others have indexed.
  HeroDataMgr.setDrawCardData();
  CardDataMgr.setDrawCardData();
  HeroSpiritDataMgr.setDrawCardData();
  ModeDataMgr.setModeBossCard();
}
