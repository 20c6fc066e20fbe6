/*
 * Shows the players of a found table as cards while a bar fills, and chooses the layout by the
 * number of players and the kind of table. The layout functions only compute places; addCard turns
 * each into a card, which then flies in or fades in. The kind of table and the bosses are read
 * from TableDataMgr, not from the argument, so the table must be stored there before show runs.
 */
import { type Label, type Node, stage, tween } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { BossItemComp } from '#src/ui/heroes/bossItemComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { CARD_HEIGHT, MatchStartUserInfo } from './matchStartUserInfo.ts';
import { type CardPlace, inColumns, oneAgainstOne, twoAgainstTwo } from './versusLayout.ts';

const OWN_CARD = 'prefabs/win/ladder/matchStartinfoItem';
const ENEMY_CARD = 'prefabs/win/ladder/matchStartinfoEnemyItem';
/**
 * Cards of two sides start this far from the middle, on the side where they will end.
 */
const OFF_SCREEN_X = 1126;
const FLIGHT_SECONDS = 0.4;
/**
 * Runs on its own clock: the end of the bar neither closes the window nor starts anything.
 */
const PROGRESS_SECONDS = 2.9;

/** Shows who plays, between the ready check and the battle, whose scene takes its place. */
export class MatchStartInfoWin extends BaseWindow {
  modeName!: Label;
  /** The emblem between two sides. */
  duel!: Node;
  /** The ground of two sides, and that of a table at which everybody stands for himself. */
  sides!: Node;
  melee!: Node;
  /** The emblem of the identity battle. */
  masks!: Node;
  progressUITrans!: Node;
  userContent!: Node;
  bossContent!: Node;
  /**
   * Shown together with bossContent, and only for a boss table.
   */
  bossInfoNode!: Node;

  override isBlur = true;
  override hideBanner = true;

  override show({ game_mode, user_info: players }: cmsg.CNotifyTableInfo) {
    AudioMgr.inst.playUIOpen();
    // The ways out if the table never starts.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYTABLELEAVE, this.onTableLeave, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYRECONNECTINFO, () => this.onClose(), this);

    this.modeName.text = ModeDataMgr.getModeByid(game_mode)?.Name ?? '';
    // Undefined if the player isn't among the seated; the layouts of two sides receive it as it
    // is.
    const own = players.find(({ user_info }) => user_info?.user_id === GameCore.myUserData?.userId);
    const ladderType = ModeDataMgr.getLadderTypeByMode(game_mode);
    // The count is asked first, so a table of one or two is laid out as a duel whatever its mode.
    // A larger table that is neither 2v2, boss nor identity battle gets no cards at all.
    if (players.length < 3) this.showSides(oneAgainstOne(players, own), ladderType);
    else if (TableDataMgr.is2v2) this.showSides(twoAgainstTwo(players, own), ladderType);
    else if (TableDataMgr.isBattleBoss) {
      this.showBosses(TableDataMgr.instance.tableInfo?.boss_list ?? []);
      this.showColumns(inColumns(players, CARD_HEIGHT, true));
    } else if (TableDataMgr.isZSZB) this.showColumns(inColumns(players, CARD_HEIGHT, false));
  }

  override start() {
    tween(this.progressUITrans).to(PROGRESS_SECONDS, { width: stage.world.width }).start();
  }

  /**
   * Both sides share the ladder type, but a card uses it only if it is the player's own.
   */
  private showSides(places: CardPlace[], ladderType: number) {
    this.sides.active = this.duel.active = true;
    ViewUtil.fadeIn(this.duel, 0.1, 0.3);
    for (const place of places) {
      const card = this.addCard(place, ladderType);
      if (!card) continue;
      // Replaces the x that addCard has set, keeping only its sign: a card for -431 starts at
      // -1126 and flies right, one for 431 starts at 1126 and flies left.
      card.x = Math.sign(place.x) * OFF_SCREEN_X;
      tween(card).to(FLIGHT_SECONDS, { x: place.x }, { easing: 'backInOut' }).start();
    }
  }

  /**
   * Serves the boss table and the identity battle; the masks belong to the latter alone.
   */
  private showColumns(places: CardPlace[]) {
    this.melee.active = true;
    this.masks.active = TableDataMgr.isZSZB;
    for (const [i, place] of places.entries()) {
      // Type 0 makes every card show the seated rank, the player's own included. The growing
      // number sets the cards off one after another, the seventh at 0.3.
      const card = this.addCard(place, 0);
      if (card) ViewUtil.fadeIn(card, i * 0.05, 0.2);
    }
  }

  /**
   * The panel opens even for an empty list. A boss whose prefab can't be made is left out, and the
   * others still come.
   */
  private showBosses(heroIds: readonly number[]) {
    this.bossContent.active = this.bossInfoNode.active = true;
    for (const heroId of heroIds) {
      const boss = ViewUtil.createPrefabNode('prefabs/game/bossItem')?.component(BossItemComp);
      if (!boss) continue;
      this.bossContent.addChild(boss.node);
      boss.bossId = heroId;
    }
  }

  /**
   * Gives undefined if the prefab or its component is missing, and the callers then skip that
   * player. The type goes in before the record, since the setter of userInfo fills the card at
   * once.
   */
  private addCard({ seated, isEnemy, x, y }: CardPlace, ladderType: number): Node | undefined {
    const card = ViewUtil.createPrefabNode(isEnemy ? ENEMY_CARD : OWN_CARD)?.component(MatchStartUserInfo);
    if (!card) return undefined;
    card.node.setPosition(x, y);
    this.userContent.addChild(card.node);
    card.ladderType = ladderType;
    card.userInfo = seated;
    return card.node;
  }

  private onTableLeave({ leave_user_id }: cmsg.CNotifyTableLeave) {
    // Others may leave without closing the screen.
    if (leave_user_id === GameCore.myUserData?.userId) this.onClose();
  }
}
