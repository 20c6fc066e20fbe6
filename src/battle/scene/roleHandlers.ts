/*
 * Registers the roles of a battle, numbers their seats and brings their heroes on. Role messages
 * fill the lists in BattleMgr; hero messages are then counted until there is one for each role. At
 * that point all enter together while further messages are held: enterAll takes the hold, and
 * playHeroBorn sees to its release, after a boss has had his own entry if there is one. Once that
 * joint entry has run, a hero who is set later enters alone after a short pause.
 */
import { type logicmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { holdMessages, pauseMessages } from '../model/holdMessages.ts';
import { RoleData } from '../model/roleData.ts';
import { type BattleStage, listen, roleOf } from './battleStage.ts';

const FADE_SECONDS = 0.3;
const BANNER_DELAY = 0.4;
/** From hero to hero: all portraits painted in one frame would make that frame stumble. */
const FADE_GAP = 0.04;

/** Who takes part, and the entry of their heroes. */
export class RoleHandlers {
  /** Since the last entry of all. */
  private _setHeroCount = 0;
  /**
   * Stays false in a best-of series, so that each of its games goes through the joint entry again.
   */
  private _allBornPlayed = false;

  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYROLES]: ({ role }) => role.forEach(this.initRole, this),
      [ProtoBufId.LOGICMSG_CNOTIFYCREATEROLE]: ({ role }) => role && this.initRole(role),
      [ProtoBufId.LOGICMSG_CNOTIFYREMOVEROLE]: ({ id }) => roleOf(id) && BattleMgr.deleteRole(id),
      [ProtoBufId.LOGICMSG_CNOTIFYFIRSTTURN]: this.onNotifyFirstTurn,
      [ProtoBufId.LOGICMSG_CNOTIFYSETHERO]: this.onNotifySetHero,
    });
  }

  private initRole(record: logicmsg.RoleData) {
    const { battle } = this.stage;
    const role = RoleData.create(record);
    // A role sent again replaces its object but must not add its id twice: the length of roleIds
    // is what the count of set heroes is compared with.
    if (!BattleMgr.roleMap.has(role.id)) BattleMgr.roleIds.push(role.id);
    BattleMgr.roleMap.set(role.id, role);
    const seated = TableDataMgr.instance.getTableUserInfo(role.userId);
    if (seated) BattleMgr.userBattleInfo.set(role.userId, seated);
    for (const zone of record.zones) battle.cardZoneData.set(zone.id, zone);
    if (role.isSelf) battle.selfRoleId = role.id;
  }

  private onNotifyFirstTurn({ seat_id }: logicmsg.CNotifyFirstTurn) {
    const { roles } = BattleMgr;
    // Numbers the seats from the one who begins, who gets 1. With four roles and seat_id 3, seats
    // 3, 4, 1, 2 become 1, 2, 3, 4; for seat 1 that is 1 - 3 + 4 + 1 = 3.
    for (const role of roles) role.fixedViewSeat = role.seat - seat_id + (role.seat < seat_id ? roles.length : 0) + 1;
  }

  private onNotifySetHero(message: logicmsg.CNotifySetHero) {
    const { battle, battleInfo } = this.stage;
    const { hero_conf_id } = message;
    const role = roleOf(message.id);
    if (!role) return;
    role.skinId = message.skin_id;
    role.isDynamicSkin = message.is_dynamic_skin;
    // Among factions, 0 is a hero who lies face down.
    if (hero_conf_id || TableDataMgr.isBattleBoss) role.hero_id = hero_conf_id;
    if (hero_conf_id && !TableDataMgr.isBattleBoss)
      battleInfo?.addRecord(
        role.id,
        StringUtils.Format(words_ch.record_setHero, role.seatDesc, role.heroData?.Name ?? ''),
      );
    if (message.has_main_stats) role.mainStat = message.main_stats;
    role.isDead = false;
    // In a best-of series a message without a hero must not be counted, or the entry would start
    // before the heroes are known.
    if (TableDataMgr.isBest1V1 && !hero_conf_id) return;

    this._setHeroCount++;
    role.game_borderid = BattleMgr.getUserInfoByRole(role.id)?.user_info?.game_border_item_id;
    role.isFaceDown = message.is_face_down;
    battle.emit(BattleMgr.NOTIFY_SETHERO, role.id);
    // With two roles the first message only raises the count to 1, and the second makes it 2 and
    // starts the entry for both. The event above has gone out by then, so its listeners run before
    // any entry.
    if (this._allBornPlayed) this.enterLate(role, hero_conf_id);
    else if (this._setHeroCount === BattleMgr.roleIds.length) this.enterAll();
  }

  private enterLate(role: RoleData, heroId: number) {
    // A hero who lies face down, 0, has nothing to fade in, so there is no pause; the marks and
    // the event follow all the same.
    if (heroId) {
      pauseMessages(this.stage.scene, FADE_SECONDS);
      this.appear(role);
    }
    updateTeamView();
    this.stage.battle.emit(BattleMgr.NOTIFY_SETHEROFinished);
  }

  private enterAll() {
    // Each game of a series has its entry.
    if (TableDataMgr.isBest1V1) this._setHeroCount = 0;
    else this._allBornPlayed = true;
    this.stage.battle.emit(BattleMgr.NOTIFY_SETHEROFinished);
    WinMgr.clear();
    // The time-out is off from here until playHeroBorn turns it on again, which may be only after
    // the boss's animation.
    WebSocketMgr.instance.cacheTimeoutEnable = false;
    const release = holdMessages();
    // After a reconnect the boss is not shown entering again, and the heroes come at once.
    const boss = TableDataMgr.isBattleBoss && !TableDataMgr.gameIsReconnect && BattleMgr.bossRole;
    if (boss) {
      // The seats stay hidden while the boss enters; playHeroBorn shows them again.
      this.showSeats(false);
      this.stage.animateMgr.playBossBorn(boss.hero_id, () => this.playHeroBorn(release));
    } else this.playHeroBorn(release);
    updateTeamView();
  }

  private playHeroBorn(release: () => void) {
    const { scene, battleInfo } = this.stage;
    // First: this hold has no time-out, so nothing that fails below may keep it from ending.
    scene.scheduleOnce(() => (battleInfo ? battleInfo.playGameStart(release) : release()), BANNER_DELAY);
    WebSocketMgr.instance.cacheTimeoutEnable = true;
    this.showSeats(true);
    // The boss is left out before numbering, so he leaves no gap: three heroes start with delays
    // of 0, 0.04 and 0.08.
    for (const [i, role] of BattleMgr.roles.filter(({ isBoss }) => !isBoss).entries()) {
      role.playHeroStart();
      this.appear(role, i * FADE_GAP);
    }
    const { selfRole } = BattleMgr;
    if (selfRole) AudioMgr.inst.playDub(`${UserDataMgr.heroData.getDubHeroId(selfRole.hero_id)}_start`);
  }

  private appear({ heroCard }: RoleData, delay = 0) {
    if (!heroCard) return;
    this.stage.animateMgr.playBorn(heroCard.node);
    ViewUtil.fadeIn(heroCard.img.node, delay, FADE_SECONDS);
  }

  private showSeats(areShown: boolean) {
    const { scene, equipArea, spellArea } = this.stage;
    // An area may be missing from the scene, hence the check on each node.
    for (const node of [scene.node.child('roleArea'), equipArea.node, spellArea.node]) if (node) node.active = areShown;
  }
}

/** In the adventure, those who fight on the player's side wear a mark. */
function updateTeamView() {
  if (!TableDataMgr.isWSQZ) return;
  // The player himself gets no mark, only the others whose figure equals his.
  for (const role of BattleMgr.roles)
    if (!role.isSelf && role.figure === BattleMgr.selfRole?.figure) role.heroCard?.showTeamFigure(10);
}
