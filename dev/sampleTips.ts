/*
 * Supplies what tooltips and menus need in order to be shown without a server. One part writes a
 * made-up player, room and guild into the game's global stores; the other lists samples by sheet
 * title, each a prefab name with the value to show. Sheets are functions because they read the
 * server time and the config tables when called, so pretendPlayer and the loading of the tables
 * have to come first. A sample's prepare replaces the global player and has to run right before
 * that sample is shown.
 */
import { device } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { Card } from '#src/battle/model/card.ts';
import { SpellMaps } from '#src/battle/spells/spellMaps.ts';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';

/** A tooltip's prefab, what it is shown with, and what has to be so before. */
export type Sample = { name: string; value: unknown; prepare?: () => void };

export const [ME, OTHER] = [1, 2];
export const FREE_SEAT = { userid: 0, seat: 2, isLock: false };

/** Somebody who hosts a room and leads a guild. */
export function pretendPlayer() {
  // Division by 1000 turns milliseconds into whole seconds, the unit in which expiry times are
  // given below.
  GameCore.serverTimeStamp = Math.floor(device.now() / 1000);
  becomeNovice();
  const join_type = gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;
  TableDataMgr.instance.tableInfo = cmsg.CNotifyTableInfo.create({
    table_id: 1,
    game_mode: 10,
    host_user_id: ME,
    join_type,
  });
  // The guild role belongs to ME, the same user who hosts the table above.
  UserDataMgr.guildData.updateMember([
    gamedef.GuildMemberInfo.create({ user_id: ME, role_type: gameconf.GuildRoleType.GuildRoleLeader }),
  ]);
}

/**
 * Replaces user data, VIP state and ladder records together, so nothing of the previous player
 * shows through. Ranks go by position, 1V1 first and 2V2 second, so there may be at most two; an
 * empty list gives no records.
 */
function become(user: Partial<gamedef.UserInfoForClient>, vipLevel: number, ranks: number[]) {
  const baseInfo = gamedef.UserInfoForClient.create({ user_id: ME, ...user });
  GameCore.myUserData = Object.assign(new UserData(), { baseInfo });
  // A VIP level of 0 also gives an active_time of 0, any other level gives 1.
  UserDataMgr.vipData.vipInfo = gamedef.VipInfo.create({ level: vipLevel, active_time: vipLevel && 1 });
  const types = [gameconf.LadderType.LT1V1, gameconf.LadderType.LT2V2];
  const records = ranks.map((rank, i) => {
    // Each record carries the current season of its ladder type, or undefined if there is none.
    const season_id = ModeDataMgr.getCurrentLadderSeason(types[i])?.SeasonId;
    return gamedef.LadderData.create({ ladder_type: types[i], season_id, rank });
  });
  UserDataMgr.ladderData.init(records);
}
const becomeNovice = () => become({ nickname: '小七', level: 1 }, 0, []);
const becomeVeteran = () => become({ nickname: '奥林匹斯守夜人', level: 100, gender: 2, title_id: 90005 }, 12, [21, 9]);

/**
 * Makes one sample for each value, all for the same prefab and without prepare; samples that need
 * one are written out in full.
 */
const samples = (name: string, ...values: unknown[]): Sample[] => values.map((value) => ({ name, value }));
/**
 * Fields in more win over the defaults: buff(18, { mark: 1 }) has mark 1 but keeps duration 2 and
 * stack 3.
 */
export const buff = (buff_id: number, more = {}) => ({
  buff_id,
  wait_turn: 0,
  mark: 0,
  duration: 2,
  stack: 3,
  caster_id: 0,
  ...more,
});
/**
 * The face is written onto the finished card, so it overrides the suit and number that create has
 * set.
 */
export const card = (tmplId: number, face = {}) => Object.assign(Card.create(0, tmplId, true), face);
const spirit = (spiritId: number, level: number) => ({
  spiritId,
  configSpellId: HeroSpiritDataMgr.getSpiritSpells(spiritId, level, 0),
});
const item = (item_id: number, expire_time = 0) => ({ item_id, count: 3, expire_time });
/**
 * A function, because the server time is set in pretendPlayer, after this module has been loaded.
 * The 1500 seconds put the expiry 25 minutes ahead.
 */
const soon = () => GameCore.serverTimeStamp + 1500;

/** By the title of the sheet that shows them together. */
export const sheets: Record<string, () => Sample[]> = {
  卡牌与状态: () => [
    ...samples('BuffTips', buff(48), buff(1, { wait_turn: 3 }), buff(18, { mark: 1 })),
    ...samples(
      'CardTips',
      card(12, { suit: 1, num: 12 }),
      card(10, { suit: 3, num: 10 }),
      card(136),
      card(88),
      card(28),
    ),
    ...samples('CardTips', CardDataMgr.GetCardTmplData(78)),
  ],
  神灵: () => [
    ...samples('HeroTips', { heroId: 1 }, { heroId: 17 }),
    ...samples('HeroTips', {
      role: { heroData: { ...HeroDataMgr.createHeroItem(7), Strength: 12 }, spellIds: [200008] },
    }),
    ...samples('CardTips', SpellMaps.createSpell(200022), SpellMaps.createSpell(200100)),
  ],
  英灵: () => [
    ...samples('SpiritTips', { spiritId: 3, spellIds: [310010, 310050] }),
    ...samples('SpiritBookTips', spirit(1, 100), spirit(8, 1)),
  ],
  // Items without a second argument have expire_time 0; those with soon() show a time limit.
  道具与文字: () => [
    ...samples('ItemNativeTips', item(GameCore.goldID), item(300001), item(800102, soon())),
    ...samples('ItemTips', item(10017), item(800102, soon())),
    ...samples(
      'CommonTips',
      '手牌',
      `完成每日任务可以获得<color=#38ffef>活跃度</color>，活跃度达到要求后即可开启宝箱。`,
    ),
  ],
  // One id is text and the rest are numbers, so the preview is tried with both forms.
  预览: () => samples('ItemPreviewTips', 300001, 200001, 900004, 901103, 800008, '90007', 10101201, 10017),
  // The first two samples have the same name and value, and only prepare tells them apart. Nothing
  // restores the player afterwards: the veteran stays until the next prepare.
  玩家与菜单: () => [
    { name: 'userSimpleInfoView', value: ME, prepare: becomeNovice },
    { name: 'userSimpleInfoView', value: ME, prepare: becomeVeteran },
    ...samples('mouseView', OTHER),
    ...samples('tableMenuView', FREE_SEAT, { ...FREE_SEAT, userid: OTHER }, { ...FREE_SEAT, isLock: true }),
  ],
};
