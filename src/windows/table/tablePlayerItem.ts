/*
 * Draws one seat from the record assigned to data and keeps its marks, countdown and menu in step
 * with it. That assignment also opens the seat, judges anew who is host and stops the countdown,
 * so a closed or counting seat needs isLock or updateTick afterwards. On a native device each seat
 * keeps a menu of its own, and the seats tell each other through a GameCore event to hide theirs;
 * elsewhere a shared tip takes that part.
 */
import {
  assets,
  type Button,
  Component,
  type InputEvent,
  type Label,
  type Node,
  parseColor,
  type Sprite,
  stopTweensOf,
  tween,
} from '#engine';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { TableDataMgr, type TableUserInfo } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { TableMenuViewMobie } from '#src/ui/menus/tableMenuViewMobie.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

const LANDING_SECONDS = 0.22;
const EMPTY_TINT = 0x9494a8;

/** A mark or a newcomer drops onto the seat. */
function land(node: Node, fromScale: number) {
  // An earlier tween still under way would go on writing scale and opacity to the same node.
  stopTweensOf(node);
  node.setScale(fromScale);
  node.opacity = 0;
  tween(node).to(LANDING_SECONDS, { scaleX: 1, scaleY: 1, opacity: 255 }, { easing: 'sineOut' }).start();
}

/** One seat of a room: empty, closed or taken. */
export class TablePlayerItem extends Component {
  /** Its picture is the chair. */
  button!: Button;
  playerPart!: Node;
  head!: UserHeadComp;
  nickname!: Label;
  title!: Sprite;
  hostMark!: Node;
  readyMark!: Node;
  /** The light behind the seat of somebody who is ready. */
  readyLight!: Node;
  countdownBadge!: Node;
  countdown!: Label;
  emptyPart!: Node;
  emptySign!: Sprite;
  emptyWord!: Label;
  /** Where a phone's menu opens: in front of all seats. */
  menuPlace!: Node;

  /** Counted from 1. */
  seat = 0;

  private seated: TableUserInfo | undefined;
  private locked = false;
  private hosts = false;
  /**
   * -1 means that no countdown runs, while 0 is still shown.
   */
  private seconds = -1;
  private menu: TableMenuViewMobie | undefined;

  override onLoad() {
    GameCore.on(GameCore.TABLE_MENU_VIEW_CHANGE, this.onMenuChange, this);
    GameCore.on(GameCore.NOTIFY_LOBBYSCENEBASE, this.hideMenu, this);
  }

  get data(): TableUserInfo | undefined {
    return this.seated;
  }
  /** None empties the seat. */
  set data(seated: TableUserInfo | undefined) {
    // Stored before anything else, because the isHost setter below reads the user's id and gender
    // from it.
    this.seated = seated;
    this.playerPart.active = !!seated;
    this.emptyPart.active = !seated;
    if (this.button.sprite) this.button.sprite.tint = seated ? 0xffffff : EMPTY_TINT;
    this.isLock = false;
    this.isHost = !!seated && TableDataMgr.instance.isHost(this.userId);
    this.updateTick(-1);
    if (!seated) return;
    this.showLooks();
    land(this.playerPart, 1.25);
  }
  /**
   * Touches neither marks nor countdown, so a new name can be drawn while the host's seconds run
   * on.
   */
  showLooks() {
    const { nickname = '', avatar_data, show_title } = this.seated?.user_info ?? {};
    this.nickname.text = nickname;
    this.head.headId = avatar_data?.head_item_id;
    this.head.borderId = avatar_data?.head_border_item_id;
    this.title.picture = show_title?.id ? GameCore.getTitleIcon(show_title.id) : undefined;
  }
  get userId(): number {
    return this.seated?.user_info?.user_id ?? 0;
  }

  get isLock(): boolean {
    return this.locked;
  }
  set isLock(isLock: boolean) {
    this.locked = isLock;
    this.emptySign.picture = assets.get(isLock ? 'popup/table/lock' : 'base/baseui/invite', 'picture');
    this.emptyWord.text = isLock ? words_ch.table_seat_closed : words_ch.table_seat_free;
    // An open menu was given the old lock state, so its entries may no longer fit.
    this.hideMenu();
  }

  get isHost(): boolean {
    return this.hosts;
  }
  set isHost(isHost: boolean) {
    this.hosts = isHost;
    this.hostMark.active = isHost;
    // A gender without a style of its own gets the colour of gender 0, and a colour that cannot be
    // parsed leaves the present one.
    const ofGender = styleOf('hex_text_gender_', this.seated?.user_info?.gender ?? 0) ?? GameStyles.hex_text_gender_0;
    this.nickname.color = parseColor(isHost ? GameStyles.hex_text_nicknameself : ofGender) ?? this.nickname.color;
    this.updateReady();
    this.hideMenu();
  }

  /** Who inherits the room may have been ready: a host has no use for that mark. */
  updateReady() {
    const isReady = !!this.seated?.is_ready && !this.isHost;
    // The mark drops in only when it was hidden before. This has to be asked before the next line
    // shows it, or else it would never land.
    if (isReady && !this.readyMark.active) land(this.readyMark, 2);
    this.readyMark.active = this.readyLight.active = isReady;
  }

  /** Counts down from so many seconds to 0; -1 stops. */
  updateTick(seconds: number) {
    // Without this, starting again during a countdown could leave the old schedule running beside
    // the new one.
    this.unschedule(this.tick);
    this.showSeconds(seconds);
    if (seconds >= 0) this.schedule(this.tick, 1);
  }
  private tick() {
    // From 2 the badge reads 2s, 1s and 0s, and one tick later it disappears, so the zero stays
    // for a full second.
    if (this.seconds > 0) this.showSeconds(this.seconds - 1);
    else this.updateTick(-1);
  }
  private showSeconds(seconds: number) {
    this.seconds = seconds;
    this.countdownBadge.active = seconds >= 0;
    this.countdown.text = seconds >= 0 ? `${seconds}s` : '';
  }

  onClick(event: InputEvent) {
    const seat = { userid: this.userId, seat: this.seat, isLock: this.isLock };
    // Sent before the host check, so a tap on the host's seat also closes the menus of the other
    // seats.
    if (GameCore.isNative) GameCore.emit(GameCore.TABLE_MENU_VIEW_CHANGE, this.seat);
    if (this.isHost) return TipsMgr.hideTip();
    if (!GameCore.isNative) return TipsMgr.showTableMenuTips(seat, event);
    // Made at the first tap and then kept. If the prefab yields no node, the next tap tries again.
    this.menu ??= this.createMenu();
    if (!this.menu?.node.active) this.menu?.showTableMenuView(seat);
  }

  private createMenu(): TableMenuViewMobie | undefined {
    const node = ViewUtil.createPrefabNode('prefabs/win/table/tableMeunViewMobie');
    if (node) this.menuPlace.addChild(node);
    return node?.component(TableMenuViewMobie);
  }
  private onMenuChange(seat: number) {
    if (seat !== this.seat) this.hideMenu();
  }
  private hideMenu() {
    this.menu?.hide();
  }
}
