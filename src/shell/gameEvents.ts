/*
 * Gives the client one shared emitter and the names under which its parts reach each other without
 * importing one another. Fixed names go through `on`, `off` and `emit`, whose types follow from
 * the name. Names completed by a number have paired operations that put the same prefix and id
 * together on both sides, so a raise meets only the subscriptions for that id. A subscription is
 * told apart by name, handler and owner, and `removeAll` drops whatever one owner holds, however
 * it was made.
 */
import { Emitter, type Handler } from '#engine';
import type { ArgumentsOf, HandlerOf } from './clientEvents.ts';
import type { BannerItemType, UserDataWarningType } from './gameEnum.ts';

/**
 * Kept out of the class, so that other modules can reach this event only through
 * `emitDataRestored` and `onDataRestored`.
 */
const DATA_RESTORED = 'DATA_RESTORED';

/**
 * The client's own events. Handlers run at once, inside the raising call. Every subscriber passes itself as owner:
 * subscriptions of nodes and components end with them, anybody else calls `removeAll` with itself.
 */
export class GameEvents {
  /**
   * `GameCore` inherits this very object, so what is raised through one class is heard through the
   * other. The operations name `GameEvents` instead of `this` and therefore also work when passed
   * on as bare functions.
   */
  static readonly eventMgr = new Emitter();

  // The application
  static readonly SECOND_TICK = 'SECOND_TICK';
  /**
   * Carries the account id as text and then the token, so the arguments of this event must not be
   * logged.
   */
  static readonly NOTIFY_NATIVE_ONTOKEN = 'NOTIFY_NATIVE_ONTOKEN';
  static readonly NOTIFY_LOBBYSCENEBASE = 'NOTIFY_LOBBYSCENEBASE';
  static readonly NOTIFY_BACK_LOBBYSCENE = 'NOTIFY_BACK_LOBBYSCENE';
  static readonly NOTIFY_GAMEAPP_FOCUS_CHANGED = 'NOTIFY_GAMEAPP_FOCUS_CHANGED';
  static readonly DUBAUDIO_START = 'DUBAUDIO_START';
  static readonly DUBAUDIO_COMPETE = 'DUBAUDIO_COMPETE';
  static readonly NOTIFY_VIDEO_COMPLETE = 'NOTIFY_VIDEO_COMPLETE';
  static readonly NOTIFY_RESIZE_LIST = 'NOTIFY_RESIZE_LIST';

  // Completed by an id: the operations below build these names
  static readonly NOTIFY_WARNING_ = 'NOTIFY_WARNING_';
  /**
   * Has no underscore at its end, unlike the other prefixes here: id 0 gives 'NOTIFY_USERINFO0'.
   */
  static readonly NOTIFY_USERINFO = 'NOTIFY_USERINFO';
  /**
   * The value ends in an underscore that the constant's own name lacks: type 2 gives
   * 'UPDATE_BANNERITEM_TYPE_2'.
   */
  static readonly UPDATE_BANNERITEM_TYPE = 'UPDATE_BANNERITEM_TYPE_';
  static readonly ACTIVATE_GUIDE_PROMPT = 'ACTIVATE_GUIDE_PROMPT_';

  // The player, his items and rewards
  static readonly NOTIFY_SIMPLE_INFO = 'NOTIFY_SIMPLE_INFO';
  static readonly NOTIFY_UPDATE_EXP = 'NOTIFY_UPDATE_EXP';
  static readonly NOTIFY_EXP_BATTLEREWARD = 'NOTIFY_EXP_BATTLEREWARD';
  static readonly NOTIFY_PUNISH_DATA = 'NOTIFY_PUNISH_DATA';
  static readonly NOTIFY_GAMERECORD = 'NOTIFY_GAMERECORD';
  static readonly UER_COUTER = 'UER_COUTER';
  static readonly GET_ITEM = 'GET_ITEM';
  static readonly DELETE_ITEM = 'DELETE_ITEM';
  static readonly UPDATE_ITEM = 'UPDATE_ITEM';
  static readonly UPDATE_ITEM_USE = 'UPDATE_ITEM_USE';
  static readonly NOTIFY_GET_ITEM_CLOSED = 'NOTIFY_GET_ITEM_CLOSED';
  static readonly NOTIFY_UPDATETITLE = 'NOTIFY_UPDATETITLE';
  static readonly NOTIFY_UPDATEVIPEXP = 'NOTIFY_UPDATEVIPEXP';

  // Heroes, skins, cards and decks
  static readonly NOTIFY_UPDATEHERO = 'NOTIFY_UPDATEHERO';
  static readonly NOTIFY_UPDATESKIN = 'NOTIFY_UPDATESKIN';
  static readonly SELECT_SKIN_CHANGED = 'SELECT_SKIN_CHANGED';
  static readonly NOTIFY_UPDATEBUILDCARD = 'NOTIFY_UPDATEBUILDCARD';
  /**
   * The value differs from the constant's name, and the value is what the emitter compares. Use
   * the constant, not a literal written after its name.
   */
  static readonly BUILD_UPDATE_CARD = 'build_update';
  static readonly NOTIFY_UPDATE_DECK = 'NOTIFY_UPDATE_DECK';
  static readonly REMOVE_DECK = 'REMOVE_DECK';
  static readonly Notify_DECK_MAXCOUNT = 'Notify_DECK_MAXCOUNT';
  static readonly NOTIFY_RECOMMEND_CARD = 'NOTIFY_RECOMMEND_CARD';
  static readonly NOTIFY_SELECT_BUILD = 'NOTIFY_SELECT_BUILD';

  // Matches, rooms and battles
  static readonly NOTIFY_UPDATE_LADDER = 'NOTIFY_UPDATE_LADDER';
  static readonly NOTIFY_UPDATE_LADDER_DECK = 'NOTIFY_UPDATE_LADDER_DECK';
  /**
   * A separate event from `NOTIFY_UPDATE_LADDER`, despite the same words: a subscriber to one
   * doesn't hear the other.
   */
  static readonly NOTIFY_LADDER_UPDATE = 'NOTIFY_LADDER_UPDATE';
  static readonly UPDATE_TEAM_DATA = 'UPDATE_TEAM_DATA';
  static readonly ARENA_DATA = 'ARENA_DATA';
  static readonly UPDATE_TABLE_LEAVE = 'UPDATE_TABLE_LEAVE';
  static readonly UPDATE_TABLE_DESKINFO = 'UPDATE_TABLE_DESKINFO';
  static readonly TABLE_MENU_VIEW_CHANGE = 'tableMenuViewChange';
  static readonly NOTIFY_GAMERESULT_DATA = 'NOTIFY_GAMERESULT_DATA';
  static readonly NOTIFY_UPDATE_BATTLE_ASK_INFO = 'NOTIFY_UPDATE_BATTLE_ASK_INFO';
  static readonly NOTIFY_UPDATE_BATTLE_ASK_BAN = 'NOTIFY_UPDATE_BATTLE_ASK_BAN';
  static readonly NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO = 'NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO';

  // The tutorial
  static readonly ACTIVATE_GUIDE = 'ACTIVATE_GUIDE';
  static readonly INIT_BATTLE_GUIDE = 'INIT_BATTLE_GUIDE';
  static readonly NOTIFY_GUIDE_STEP_COMPLETE = 'NOTIFY_GUIDE_STEP_COMPLETE';

  // The adventure and the hero spirits
  static readonly NOTIFY_WSQZ_UPDATE_MAPINFO = 'NOTIFY_WSQZ_UPDATE_MAPINFO';
  /**
   * The value leaves out the `WSQZ_` of the constant's name, so a literal copied from that name
   * would not match.
   */
  static readonly NOTIFY_WSQZ_SHOPITEMINFO = 'NOTIFY_SHOPITEMINFO';
  static readonly NOTIFY_WSQZ_STAGEEVENT = 'NOTIFY_WSQZ_STAGEEVENT';
  static readonly NOTIFY_WSQZ_STAGEINFO = 'NOTIFY_WSQZ_STAGEINFO';
  static readonly WSQZ_START_BATTLE = 'WSQZ_START_BATTLE';
  static readonly WSQZ_MAPHERO_BASEINFO = 'WSQZ_MAPHERO_BASEINFO';
  static readonly WSQZ_GOTO_ZONE = 'WSQZ_GOTO_ZONE';
  static readonly WSQZ_EVENT_REWARD = 'WSQZ_EVENT_REWARD';
  static readonly WSQZ_MAPZONE_Id = 'WSQZ_MAPZONE_Id';
  static readonly NOTIFY_STORY_STAGEID = 'NOTIFY_STORY_STAGEID';
  static readonly NOTIFY_UPDATESPIRIT = 'NOTIFY_UPDATESPIRIT';
  static readonly NOTIFY_UPDATENEWSPIRIT = 'NOTIFY_UPDATENEWSPIRIT';
  static readonly NOTIFY_DELETESPIRIT = 'NOTIFY_DELETESPIRIT';
  static readonly NOTIFY_SPIRITDATA = 'NOTIFY_SPIRITDATA';
  static readonly NOTIFY_SPIRITQUEST_UPDATE = 'NOTIFY_SPIRITQUEST_UPDATE';
  static readonly NOTIFY_UPDATETREASURY = 'NOTIFY_UPDATETREASURY';

  // Shop and recruiting
  static readonly NOTIFY_BUYITEM = 'NOTIFY_BUYITEM';
  static readonly NOTIFY_DELETE_SHOP = 'NOTIFY_DELETE_SHOP';
  static readonly NOTIFY_UPDATE_PERSON_SHOP = 'NOTIFY_UPDATE_PERSON_SHOP';
  static readonly UPDATE_SHOP_LIMIT_DATA = 'UPDATE_SHOP_LIMIT_DATA';
  static readonly UPDATE_SHOP_RECORD_DATA = 'UPDATE_SHOP_RECORD_DATA';
  static readonly GET_DRAWCARD = 'GET_DRAWCARD';
  static readonly GET_DRAWCARDSPIRIT = 'GET_DRAWCARDSPIRIT';
  static readonly DRAW_AGAINST = 'DRAW_AGAINST';

  // Quests and activities
  static readonly NOTIFY_QUEST = 'NOTIFY_QUEST';
  static readonly NOTIFY_QUESTDATA = 'NOTIFY_QUESTDATA';
  static readonly NOTIFY_QUESTCOMPLETE_DATA = 'NOTIFY_QUESTCOMPLETE_DATA';
  static readonly UPDATE_REWARDED_QUEST = 'UPDATE_REWARDED_QUEST';
  static readonly NOTIFY_SIGNINDATA = 'NOTIFY_SIGNINDATA';
  static readonly NOTIFY_UPDATEBATTLEPASS = 'NOTIFY_UPDATEBATTLEPASS';
  static readonly NOTIFY_UPDATE_ACT_BTN = 'NOTIFY_UPDATE_ACT_BTN';

  // Friends, chat and mail
  static readonly NOTIFY_UPDATESOCIALLIST = 'NOTIFY_UPDATESOCIALLIST';
  static readonly NOTIFY_PC_SOCIALLIST = 'NOTIFY_PC_SOCIALLIST';
  static readonly NOTIFY_UPDATESTRANSLIST = 'NOTIFY_UPDATESTRANSLIST';
  static readonly NOTIFY_UPADTEBLACKLIST = 'NOTIFY_UPADTEBLACKLIST';
  static readonly NOTIFY_UPADTEACCEPTLIST = 'NOTIFY_UPADTEACCEPTLIST';
  static readonly NOTIFY_FRIENDWINUPDATE = 'NOTIFY_FRIENDWINUPDATE';
  static readonly UPDATE_SEND_QUESTID = 'UPDATE_SEND_QUESTID';
  static readonly CHAT_MSG = 'CHAT_MSG';
  static readonly TRUMPET_MSG = 'TRUMPET_MSG';
  static readonly UPDATEMARQUEE = 'UPDATEMARQUEE';
  static readonly UPDATE_CHATPC = 'UPDATE_CHATPC';
  static readonly UPDATESELECCHATTITEM = 'UPDATESELECCHATTITEM';
  static readonly NOTIFY_UPDATEPRIVATEMESSAGE = 'NOTIFY_UPDATEPRIVATEMESSAGE';
  static readonly NOTIFY_NEWMAIL = 'NOTIFY_NEWMAIL';
  static readonly NOTIFY_UPDATEMAIL = 'NOTIFY_UPDATEMAIL';
  static readonly NOTIFY_DELETEMAIL = 'NOTIFY_DELETEMAIL';

  // The guild
  static readonly NOTIFY_GUILD_INFO = 'NOTIFY_GUILD_INFO';
  static readonly NOTIFY_GUILD_BASEINFO = 'NOTIFY_GUILD_BASEINFO';
  static readonly NOTIFY_GUILD_MEMBER_INFO = 'NOTIFY_GUILD_MEMBER_INFO';
  static readonly NOTIFY_USERGUILD_INFO = 'NOTIFY_USERGUILD_INFO';
  static readonly NOTIFY_GUILD_JIESAN = 'NOTIFY_GUILD_JIESAN';

  // The workshop
  static readonly ADD_ECA = 'ADD_ECA';
  static readonly UPDATE_ECA_PARAM = 'UPDATE_ECA_PARAM';

  // Nothing in the game raises or hears these
  static readonly CLICK_FEEDBACK = 'CLICK_FEEDBACK';
  static readonly NOTIFY_SPIRITPREVIEW = 'NOTIFY_SPIRITPREVIEW';
  static readonly NOTIFY_RECRUIT_JUMP = 'NOTIFY_RECRUIT_JUMP';
  static readonly UPDATEMOUSEVIEW = 'UPDATEMOUSEVIEW';
  static readonly NOTIFY_GUILD_INVITE_INFO = 'NOTIFY_GUILD_INVITE_INFO';
  static readonly NOTIFY_GUILD_SIGN = 'NOTIFY_GUILD_SIGN';

  /**
   * The name is taken as a literal type, from which `HandlerOf` works out the handler's arguments;
   * a constant from above keeps that literal. The parameter accepts other strings too, so the
   * compiler doesn't stop a misspelt name.
   */
  static on<Name extends string>(name: Name, handler: HandlerOf<Name>, owner: object) {
    GameEvents.eventMgr.on(name, handler, owner);
  }
  /**
   * Wants the same function object that was given to `on`. An arrow function written anew is
   * another object, even with the same body, so keep a reference or leave by `removeAll`.
   */
  static off<Name extends string>(name: Name, handler: HandlerOf<Name>, owner: object) {
    GameEvents.eventMgr.off(name, handler, owner);
  }
  /**
   * Bring the data up to date before raising, as the handlers read it before this call returns.
   */
  static emit<Name extends string>(name: Name, ...args: ArgumentsOf<Name>) {
    GameEvents.eventMgr.emit(name, ...args);
  }
  /**
   * Covers the completed names as well, since they live in the same emitter. An object shared as
   * owner by several parts would lose the subscriptions of them all, so each part should pass an
   * object of its own.
   */
  static removeAll(owner: object) {
    GameEvents.eventMgr.removeAll(owner);
  }
  static hasListner<Name extends string>(name: Name, handler: HandlerOf<Name>, owner: object): boolean {
    return GameEvents.eventMgr.has(name, handler, owner);
  }

  /** Tells the red dots of a category that they may have changed. */
  static emitWarning(category: UserDataWarningType, ...args: unknown[]) {
    // A numeric enum member is joined as its number: `mail` is 8 and gives 'NOTIFY_WARNING_8'.
    // `None` gives 'NOTIFY_WARNING_0', a name like the others and no way to reach all categories.
    GameEvents.eventMgr.emit(GameEvents.NOTIFY_WARNING_ + category, ...args);
  }
  /**
   * Takes a plain `Handler`, as the name is put together at run time: the compiler doesn't compare
   * the handler's arguments with those that `emitWarning` passes.
   */
  static onWarning(category: UserDataWarningType, handler: Handler, owner: object) {
    GameEvents.eventMgr.on(GameEvents.NOTIFY_WARNING_ + category, handler, owner);
  }
  /**
   * The other completed names have no such counterpart; their subscribers leave by `removeAll`.
   */
  static offWarning(category: UserDataWarningType, handler: Handler, owner: object) {
    GameEvents.eventMgr.off(GameEvents.NOTIFY_WARNING_ + category, handler, owner);
  }

  /** The player himself has the id 0. */
  static emitUserInfo(id = 0, ...args: unknown[]) {
    // To pass arguments for the player himself, the 0 must be written out, as in `emitUserInfo(0,
    // 'user', 2)`; otherwise the first argument would be taken for the id.
    GameEvents.eventMgr.emit(GameEvents.NOTIFY_USERINFO + id, ...args);
  }
  static listenUserInfo(id: number | undefined, handler: Handler, owner: object) {
    // The brackets matter, because `+` binds tighter than `??`: without them an undefined id would
    // end up in the name as 'NOTIFY_USERINFOundefined' and never meet the player's 0.
    GameEvents.eventMgr.on(GameEvents.NOTIFY_USERINFO + (id ?? 0), handler, owner);
  }

  /**
   * Raise it only after the new records are in place, as handlers look at them right away.
   */
  static emitDataRestored() {
    GameEvents.eventMgr.emit(DATA_RESTORED);
  }
  /**
   * After a reconnect the player's data is whole again, in new records. Guild, friends, mail, counters and offers
   * come later, each with its own event.
   */
  static onDataRestored(handler: () => void, owner: object) {
    // A handler should fetch its records again rather than go on with references it kept, since
    // those still point to the old ones. The name is private to this module, so a subscription
    // ends through `removeAll`.
    GameEvents.eventMgr.on(DATA_RESTORED, handler, owner);
  }

  static emitBannerItem(type: BannerItemType, ...args: unknown[]) {
    // The type is part of the name and isn't passed on, so a handler gets only the further
    // arguments.
    GameEvents.eventMgr.emit(GameEvents.UPDATE_BANNERITEM_TYPE + type, ...args);
  }
  static onBannerItem(type: BannerItemType, handler: Handler, owner: object) {
    GameEvents.eventMgr.on(GameEvents.UPDATE_BANNERITEM_TYPE + type, handler, owner);
  }

  static emitGuidePrompt(id: number) {
    // Passes no argument: a handler that serves several prompts can't tell from the call which one
    // was raised.
    GameEvents.eventMgr.emit(GameEvents.ACTIVATE_GUIDE_PROMPT + id);
  }
  static onGuidePrompt(id: number, handler: Handler, owner: object) {
    GameEvents.eventMgr.on(GameEvents.ACTIVATE_GUIDE_PROMPT + id, handler, owner);
  }

  /** A step of the tutorial; its handlers get the id. */
  static emitGuide(id: number) {
    // The id goes in twice, once to choose the subscribers and once as their argument. Step 3001
    // raises 'guide3001'; names are matched whole, so a subscriber to step 3 hears nothing of it.
    GameEvents.eventMgr.emit(`guide${id}`, id);
  }
  /**
   * As the id comes along, one handler can serve several steps. The prefix is written out here and
   * in `emitGuide`, and both must change together.
   */
  static onGuide(id: number, handler: Handler, owner: object) {
    GameEvents.eventMgr.on(`guide${id}`, handler, owner);
  }

  static emitClickFeedback(arg: unknown) {
    GameEvents.eventMgr.emit(GameEvents.CLICK_FEEDBACK, arg);
  }
}
