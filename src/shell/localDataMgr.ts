import { secrets, storage } from '#engine';
import { gamedef } from '#proto';
import { GameCore } from './gameCore.ts';

/** The token is a credential: whoever stores it, it never reaches plain storage. */
const placeOf = (key: string) => (key === LocalDataMgr.GameToken ? secrets : storage);

/** What stays on the device between runs. */
export class LocalDataMgr {
  // Lists of one account
  static readonly NEW_ITEM = 'new_item';
  static readonly NEW_HERO = 'NEW_HERO';
  static readonly NEW_SKIN = 'NEW_SKIN';
  static readonly NEW_SPIRIT = 'NEW_SPIRIT';
  static readonly NEW_AVATAR = 'NEW_AVATAR';
  static readonly NEW_BUILDCARD = 'NEW_BUILDCARD';
  static readonly WSQZ_Story = 'WSQZ_Story';
  static readonly WORKSHOP_TRIAL = 'WORKSHOP_TRIAL';

  // Signing in
  static readonly GameToken = 'GameToken';
  static readonly Account = 'Account';
  /** Holds "isAgree" while the box of the agreements is ticked. */
  static readonly NEW_LOGIN = 'NEW_LOGIN';
  static readonly VERSION = 'versioncode';

  // What is shown once on a device
  static readonly GuidePrompt_2v2 = 'GuidePrompt_2v2';
  static readonly GuidePrompt_BATTLEBOSS = 'GuidePrompt_BATTLEBOSS';
  static readonly GuidePrompt_2v2_enemy = 'GuidePrompt_2v2_enemy';
  static readonly GuidePrompt_2v2_friend = 'GuidePrompt_2v2_friend';
  static readonly GuidePrompt_BATTLEBOSS_boss = 'GuidePrompt_BATTLEBOSS_boss';
  static readonly GuidePrompt_BATTLEBOSS_faceDown_self = 'GuidePrompt_BATTLEBOSS_faceDown_self';
  static readonly GuidePrompt_BATTLEBOSS_enemy = 'GuidePrompt_BATTLEBOSS_enemy';
  static readonly GuidePrompt_BATTLEBOSS_friend = 'GuidePrompt_BATTLEBOSS_friend';
  static readonly GuidePrompt_BATTLEBOSS_faceDown_other = 'GuidePrompt_BATTLEBOSS_faceDown_other';
  static readonly GuidePrompt_Buff = 'GuidePrompt_Buff';
  static readonly GuidePrompt_SelectHero_1v1 = 'GuidePrompt_SelectHero_1v1';
  static readonly ATTRISPELL_GUIDE = 'ATTRISPELL_GUIDE';
  static readonly Tigger_Gift = 'Tigger_Gift';
  static readonly WSQZ_NEWDESK_TIPS = 'WSQZ_NEWDESK_TIPS';
  static readonly announce = 'Announce_Item';

  // Switches for battles
  static readonly disableHeroAnimate = 'disableHeroAnimate';
  static readonly disableAutoSkipJInzhi = 'disableAutoSkipJInzhi';

  /** How the account was last authenticated; in memory only. */
  static loginType = gamedef.AccountLoginType.ALT_NONE;

  /** The key under which the signed-in account has its own value. */
  static getKey(key: string): string {
    return key + (GameCore.myUserData?.userId ?? 0);
  }

  /** A list of the signed-in account. */
  static readArrayValue(key: string): number[] {
    return LocalDataMgr.readArrayValueSystem(LocalDataMgr.getKey(key));
  }
  static writeArrayValue(key: string, list?: readonly number[]) {
    LocalDataMgr.writeArrayValueSystem(LocalDataMgr.getKey(key), list);
  }

  /** A list that all accounts on the device share. */
  static readArrayValueSystem(key: string): number[] {
    const text = LocalDataMgr.getStrogeValueByKey(key);
    return text ? text.split(',').map(Number) : [];
  }
  static writeArrayValueSystem(key: string, list: readonly number[] = []) {
    LocalDataMgr.setStrogeValueByKey(key, list.join(','));
  }

  static setStrogeValueByKey(key: string, value: string | number) {
    placeOf(key).set(key, String(value));
  }
  static removeStrogeValueByKey(key: string) {
    placeOf(key).remove(key);
  }
  /** "" when there is none. */
  static getStrogeValueByKey(key: string): string {
    return placeOf(key).get(key);
  }
  /** As a number, 0 when there is none. */
  static getStorageValue(key: string): number {
    return Number(LocalDataMgr.getStrogeValueByKey(key)) || 0;
  }
}
