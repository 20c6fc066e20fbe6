import { CardDataMgr } from './cardDataMgr.ts';
import { GuideConf } from './guideConf.ts';
import { GuildDataMgr } from './guildDataMgr.ts';
import { HeroDataMgr } from './heroDataMgr.ts';
import { HeroSpiritDataMgr } from './heroSpiritDataMgr.ts';
import { ItemDataMgr } from './itemDataMgr.ts';
import { ModeDataMgr } from './modeDataMgr.ts';
import { QuestDataMgr } from './questDataMgr.ts';
import { ShopDataMgr } from './shopDataMgr.ts';
import { SpellDataMgr } from './spellDataMgr.ts';
import { UserConfMgr } from './userConfMgr.ts';
import { WSQZDataMgr } from './wsqzDataMgr.ts';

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
