import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { findWord } from '#src/shell/words.ts';

// What real art has painted in; empty where the tables or the texts have nothing of this number.

/** A text by a key that ends in a number. */
export const textOf = (key: string) => findWord(key) ?? '';
export const titleName = (id: number) => UserConfMgr.getTitleById(id)?.Name ?? '';
export const rankName = (rank: number) => ModeDataMgr.getLadderScoreByRank(rank)?.Name ?? '';
export const landName = (id: number) => WSQZDataMgr.getLandData(id)?.Name ?? '';
export const mapName = (id: number) => WSQZDataMgr.getMapData(id)?.Name ?? '';
/** Modes that are played alike share a picture, and have the same name. */
export const modeName = (picture: number) => ModeDataMgr.Modes.find((mode) => mode.ResId === picture)?.Name ?? '';
export const announcementOf = (id: number) =>
  JsonUtil.rows('global_conf', 'AnnounceConfig').find((row) => row.bannerId === String(id));
export const goodName = (id: number) => ShopDataMgr.getShopDataById(id)?.Name ?? '';
export const recruitName = (id: number) =>
  JsonUtil.rows('recruit', 'RecruitConf').find((row) => row.Id === id)?.Title ?? '';
