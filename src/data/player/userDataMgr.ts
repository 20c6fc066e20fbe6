import { type cmsg, gameconf, gamedef } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import type { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { GameSettingData } from '#src/shell/media/gameSettingData.ts';
import { GameStyles } from '../config/gameStyles.ts';
import { ItemDataMgr } from '../config/itemDataMgr.ts';
import { ShopDataMgr } from '../config/shopDataMgr.ts';
import { SocialDataMgr } from '../social/socialDataMgr.ts';
import { PlayerLedger } from './playerLedger.ts';
import { UserActivityData } from './userActivityData.ts';
import { UserArenaData } from './userArenaData.ts';
import { UserBattlePassData } from './userBattlePassData.ts';
import { UserBuildCardData } from './userBuildCardData.ts';
import { takeBatch } from './userDataBatch.ts';
import { UserDeckData } from './userDeckData.ts';
import { UserGuideData } from './userGuideData.ts';
import { UserGuildData } from './userGuildData.ts';
import { UserHeroData } from './userHeroData.ts';
import { UserHeroSpiritData } from './userHeroSpiritData.ts';
import { UserItemData } from './userItemData.ts';
import { UserLadderData } from './userLadderData.ts';
import { UserMailData } from './userMailData.ts';
import { UserQuestData } from './userQuestData.ts';
import { UserSigninData } from './userSigninData.ts';
import { UserSimpleInfoData } from './userSimpleInfoData.ts';
import { UserSkinData } from './userSkinData.ts';
import { UserTeamData } from './userTeamData.ts';
import { UserTitleData } from './userTitleData.ts';
import { UserVipData } from './userVipData.ts';
import { UserWSQZData } from './userWSQZData.ts';
import { needsWarning } from './warnings.ts';

const FIRST_ROBOT_ID = 420_000_000;

/**
 * The one place for all that the server knows of the player. It and its stores live for the whole run.
 * Sounds ask it for the settings from the start: making a store may need no table, no player and not the hub.
 */
export class UserDataMgr extends PlayerLedger {
  private static made: UserDataMgr | undefined;
  static get instance(): UserDataMgr {
    UserDataMgr.made ??= new UserDataMgr();
    return UserDataMgr.made;
  }

  private readonly stores = {
    quest: new UserQuestData(),
    item: new UserItemData(),
    deck: new UserDeckData(),
    team: new UserTeamData(),
    title: new UserTitleData(),
    signin: new UserSigninData(),
    buildCard: new UserBuildCardData(),
    hero: new UserHeroData(),
    skin: new UserSkinData(),
    mail: new UserMailData(),
    arena: new UserArenaData(),
    ladder: new UserLadderData(),
    guide: new UserGuideData(),
    vip: new UserVipData(),
    bp: new UserBattlePassData(),
    wsqz: new UserWSQZData(),
    guild: new UserGuildData(),
    userInfo: new UserSimpleInfoData(),
    spirit: new UserHeroSpiritData(),
    activity: new UserActivityData(),
  };

  get guideData(): UserGuideData {
    return this.stores.guide;
  }
  static get settingData(): GameSettingData {
    return GameSettingData.instance;
  }
  static get questData(): UserQuestData {
    return UserDataMgr.instance.stores.quest;
  }
  static get itemData(): UserItemData {
    return UserDataMgr.instance.stores.item;
  }
  static get deckData(): UserDeckData {
    return UserDataMgr.instance.stores.deck;
  }
  static get teamData(): UserTeamData {
    return UserDataMgr.instance.stores.team;
  }
  static get titleData(): UserTitleData {
    return UserDataMgr.instance.stores.title;
  }
  static get signinData(): UserSigninData {
    return UserDataMgr.instance.stores.signin;
  }
  static get buildCardData(): UserBuildCardData {
    return UserDataMgr.instance.stores.buildCard;
  }
  static get heroData(): UserHeroData {
    return UserDataMgr.instance.stores.hero;
  }
  static get skinData(): UserSkinData {
    return UserDataMgr.instance.stores.skin;
  }
  static get mailData(): UserMailData {
    return UserDataMgr.instance.stores.mail;
  }
  static get arenaData(): UserArenaData {
    return UserDataMgr.instance.stores.arena;
  }
  static get ladderData(): UserLadderData {
    return UserDataMgr.instance.stores.ladder;
  }
  static get vipData(): UserVipData {
    return UserDataMgr.instance.stores.vip;
  }
  static get bpData(): UserBattlePassData {
    return UserDataMgr.instance.stores.bp;
  }
  static get wsqzData(): UserWSQZData {
    return UserDataMgr.instance.stores.wsqz;
  }
  static get guildData(): UserGuildData {
    return UserDataMgr.instance.stores.guild;
  }
  static get userInfoData(): UserSimpleInfoData {
    return UserDataMgr.instance.stores.userInfo;
  }
  static get spiritData(): UserHeroSpiritData {
    return UserDataMgr.instance.stores.spirit;
  }
  static get activityData(): UserActivityData {
    return UserDataMgr.instance.stores.activity;
  }

  // From sign-in to log-out

  updateByType(batch: cmsg.CNotifyUserData) {
    takeBatch(batch);
  }

  /** Once a second of the server's clock, before the screens hear of it. */
  onTick() {
    this.stores.quest.onTick();
    this.stores.mail.onTick();
    this.stores.signin.onTick();
    this.stores.activity.onTick();
    this.updateFreeRecruit();
    ShopDataMgr.onTick();
  }

  /** At log-out, and before signing in again after a reconnect. */
  override clear() {
    super.clear();
    for (const store of Object.values(this.stores)) store.clear();
  }

  /** At a real log-out: ends what outlasts a reconnect, and must not reach the next account. */
  forgetAccount() {
    for (const store of Object.values(this.stores)) if ('forgetAccount' in store) store.forgetAccount();
    TableDataMgr.instance.forgetAccount();
    SocialDataMgr.instance.forgetAccount();
  }

  // Questions that no single store answers

  /** Whether a red dot is lit; `param` is its player, VIP level or ladder type. */
  userDataNeedwarning(category: UserDataWarningType, param = 0): boolean {
    return needsWarning(category, param);
  }

  /** Items of the adventure count for its current map. */
  static getItemCount(id: number): number {
    const isOfMap = ItemDataMgr.getItemDataById(id)?.ItemType === gameconf.ItemType.ITOGExpelMapItem;
    return isOfMap ? UserDataMgr.wsqzData.getMapItemCount(id) : UserDataMgr.itemData.getItemCount(id);
  }

  static isRobot(userId: number): boolean {
    return userId >= FIRST_ROBOT_ID;
  }

  getUserNameColor(gender = gameconf.GenderType.GTMale): number {
    return gender === gameconf.GenderType.GTMale ? GameStyles.color_gender_1 : GameStyles.color_gender_2;
  }

  getUsedHeroInLadder(ladder: gamedef.LadderData): number[] {
    return ladder.used_decks.map((deck) => deck.hero_id);
  }

  /** What the server has told of a player, as the lists of friends hold it. */
  getFriendInfo({ info, mode_id, user_status }: cmsg.CRespUserSimpleInfo): gamedef.FriendUserInfo {
    const { avatar_data, gender, last_offline_time, level, nickname, show_title, ladder_info } = info ?? {};
    const told = { avatar_data, gender, last_offline_time, level, nickname, show_title, ladder_info };
    return gamedef.FriendUserInfo.create({ ...told, mode_id, user_status });
  }
}
