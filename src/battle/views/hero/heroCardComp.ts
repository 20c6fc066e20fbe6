/*
 * Shows one hero and hands most of the work to helpers: numbers, frames, face-down state, figure,
 * shields and death each have an object that keeps its own state and reaches the nodes through the
 * card. Values come in through setters, mostly pushed by the role, while a tap goes the other way
 * and changes the role. `roleId` ties the card to a role in the battle and `init` gives it a hero;
 * as `init` asks the role whether he is a boss, the id should be set first. Without a battle the
 * role is undefined, and the card still shows what it is given.
 */
import type { InputEvent, Label, Node, Skeleton, Sprite } from '#engine';
import type { gameconf, logicmsg } from '#proto';
import { styleOf } from '#src/data/config/gameStyles.ts';
import type { HeroItem } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BuffHandleUI, DirectorType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { playAndRemove } from '#src/ui/runtime/spines.ts';
import { HeroTips } from '#src/ui/tips/heroTips.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { RoleData } from '../../model/roleData.ts';
import { CardCountArea } from '../cards/cardCountArea.ts';
import { HeroDeath } from './heroDeath.ts';
import { HeroFaceDown } from './heroFaceDown.ts';
import { HeroFigure } from './heroFigure.ts';
import { HeroFrames } from './heroFrames.ts';
import { HeroNumberLabels } from './heroNumberLabels.ts';
import { heroPicture } from './heroPicture.ts';
import { HeroShields } from './heroShields.ts';
import { OtherRoleParts } from './otherRole.ts';

/** A hero at the table. His role pushes its values in; it also shows one outside a battle. */
export class HeroCardComp extends BaseComponent {
  /**
   * The parts marked `!` are used without a check, so a card has to have them. Those that may be
   * undefined are missing on some cards, and code that touches them has to allow for it.
   */
  img!: RuntimeImg;
  forceSp!: Sprite;
  hero_name!: Label;
  /** Behind the name: friend or foe, as far as the player knows. */
  sideSp!: Sprite;
  hpLabel: NumLabel | undefined;
  attLabel: NumLabel | undefined;
  hpBg: Node | undefined;
  attBg: Node | undefined;
  secAttriNode: Node | undefined;
  strengthLabel: NumLabel | undefined;
  speedLabel: NumLabel | undefined;
  intellectLabel: NumLabel | undefined;
  strengthNode!: Node;
  speedNode!: Node;
  intellectNode!: Node;
  actioningNode: Node | undefined;
  actionSkel!: Skeleton;
  /** Invites to choose the hero as a target. */
  selectableNode: Node | undefined;
  selectedNode!: Node;
  selectSkel!: Skeleton;
  cardCountArea!: Node;
  pubCardLabel!: Label;
  buildCardLabel!: Label;
  shieldNode!: Node;
  borderNode: Node | undefined;
  /** Over the art and below the numbers: for what covers the whole card. */
  effectNode!: Node;
  otherUINode!: Node;
  splitNode: Node | undefined;
  comboLabel!: Label;
  seatSp: Sprite | undefined;
  playerStateIcon!: Sprite;
  defeatedNode: Node | undefined;
  nicknameLabel: Label | undefined;
  figureNode!: Node;
  /** Set before `init`. */
  enableTips = false;
  seatDirection = DirectorType.right;
  isTopDir = false;
  /** Only on another player's card. */
  parts: OtherRoleParts | undefined;

  /**
   * 0 stands for no role.
   */
  private _roleId = 0;
  private _hero: HeroItem | undefined;
  /** The mouse rests on a buff or the like, which has a tooltip of its own. */
  private isMouseOnPart = false;
  /**
   * The helpers are built while the parts above are still unset, so their constructors may keep
   * the card but must not read its nodes.
   */
  private readonly numbers = new HeroNumberLabels(this);
  private readonly frames = new HeroFrames(this);
  private readonly faceDown = new HeroFaceDown(this);
  private readonly figureMark = new HeroFigure(this);
  private readonly shields = new HeroShields(this);
  private readonly death = new HeroDeath(this);

  override onLoad() {
    // The labels have to be in place by now, which they aren't yet when the helpers are
    // constructed.
    this.numbers.setSizes();
    this.node.on('touchEnd', this.onClick, this);
  }
  override update() {
    // No event tells that the current operation has changed what it asks for.
    if (this.selectableNode) this.selectableNode.active = this.isSelectable && !this.selected;
    this.figureMark.showSide();
  }

  // ---- who is shown ----

  get role(): RoleData | undefined {
    // Looked up on each use and not kept, so it is undefined outside a battle or for an unknown
    // id.
    return BattleMgr.getRoleById(this._roleId);
  }
  get roleId(): number {
    return this._roleId;
  }
  set roleId(id: number) {
    if (id === this._roleId) return;
    this._roleId = id;
    // The count of hand cards follows each change of id, also to 0 and outside a battle, where the
    // rest of the setup is skipped.
    const counts = this.cardCountArea.component(CardCountArea);
    if (counts) counts.roleId = id;
    if (!id || !BattleMgr.instance) return;

    // Has to come before the new subscription: the card would otherwise go on hearing of the
    // former role's shields, and clearing later would drop the new listener too.
    BattleMgr.removeAll(this);
    BattleMgr.onUpdateBuffSP(id, BuffHandleUI.SHIELD, this.onUpdateShield, this);
    const { role, otherUINode } = this;
    // What was built for the former role goes first, or a second set would be added to it. The
    // player's own card hides this node and has no parts.
    otherUINode.destroyChildren();
    otherUINode.active = !BattleMgr.isSelf(id);
    this.parts = role && otherUINode.active ? new OtherRoleParts(otherUINode, role) : undefined;
    this.figureMark.showForMode();
  }
  get hero(): HeroItem | undefined {
    return this._hero;
  }
  get heroId(): number {
    return this._hero?.Id ?? 0;
  }

  init(hero: HeroItem, skinId = 0, _isDynamicSkin = false) {
    // Only a change to a different hero forgets the attributes. The first call, when the id is
    // still 0, and a new skin for the same hero keep them.
    if (this.heroId && this.heroId !== hero.Id) this.numbers.forgetAttributes();
    this._hero = hero;
    this.img.loadGameHeroSkin(skinId);
    if (this.hpLabel) this.hpLabel.num = hero.Hp;
    if (this.attLabel) this.attLabel.num = hero.Atk;
    this.force = hero.Force;
    this.hero_name.text = hero.Name;
    // The tooltip needs `enableTips` set earlier. A role not found counts as no boss, so the role
    // id has to be known by now for a boss to go without.
    if (this.enableTips && !GameCore.isNative && !this.role?.isBoss) this.toolTip = HeroTips;
  }
  set force(force: number) {
    this.forceSp.picture = heroPicture(`force_${force}`);
  }
  set playerState(state: logicmsg.PlayerState) {
    this.playerStateIcon.picture = heroPicture(`playerstate_${state}`);
  }
  /** 0 is the default border. */
  setHeroBorder(borderId: number) {
    const { borderNode } = this;
    if (!borderNode) return;
    const { vipData } = UserDataMgr;
    // 0 is falsy and so falls back to the player's default border.
    const id = borderId || vipData.defaultGameBorderID;
    const animated = vipData.getEffPath(id)?.path;
    // An animated border and a still one are shown in different ways, so the children are removed
    // in both cases before the new one is put up.
    borderNode.destroyChildren();
    if (animated) BattleMgr.animateMgr?.playGameBorder(borderNode, animated);
    else borderNode.component(RuntimeImg)?.load(ViewUtil.getGameBorder(id));
  }

  // ---- numbers ----

  set hp(value: number) {
    // Unlike `init`, which writes the label directly, this goes through the helper that makes a
    // rise pop.
    this.numbers.show(this.hpLabel, value);
  }
  get atk(): number {
    return this.attLabel?.num ?? 0;
  }
  set atk(value: number) {
    this.numbers.show(this.attLabel, value);
  }
  set strength(value: number) {
    this.numbers.showAttribute(this.strengthLabel, this.strengthNode, value);
  }
  set speed(value: number) {
    this.numbers.showAttribute(this.speedLabel, this.speedNode, value);
  }
  set intellect(value: number) {
    this.numbers.showAttribute(this.intellectLabel, this.intellectNode, value);
  }
  /** Without effects. */
  initAttribute(strength: number, intellect: number, speed: number) {
    // Writing the labels directly skips the pop and arrow of the setters above. Mind the order of
    // the arguments: (1, 2, 3) means intellect 2 and speed 3.
    if (this.strengthLabel) this.strengthLabel.num = strength;
    if (this.intellectLabel) this.intellectLabel.num = intellect;
    if (this.speedLabel) this.speedLabel.num = speed;
  }
  /** None marks the one that the table names for the hero. */
  set mainStat(stat: gameconf.HeroStatType | undefined) {
    this.numbers.markMain(stat);
  }
  set hpLost(value: number) {
    this.faceDown.showLost(value);
  }
  set pubCount(count: number) {
    this.pubCardLabel.text = String(count);
  }
  set buildCount(count: number) {
    this.buildCardLabel.text = String(count);
  }
  set comboCount(count: number) {
    // A count of 0 hides the label; 3 shows as '3连击'.
    this.comboLabel.node.active = count > 0;
    this.comboLabel.text = StringUtils.Format(words_ch.commbo_count, count);
  }

  // ---- states ----

  /** Whether he can be a target; else he is dimmed. */
  get activate(): boolean {
    // Undefined until the first call of the setter, which counts as not activated.
    return this.frames.isActivated ?? false;
  }
  set activate(isActivated: boolean) {
    this.frames.activate(isActivated);
  }
  get selected(): boolean {
    // The visible node is itself the record of the selection; `update` reads it through here to
    // take away the invitation.
    return this.selectedNode.active;
  }
  set selected(isSelected: boolean) {
    this.frames.select(isSelected);
  }
  set isActioning(isActing: boolean) {
    this.frames.act(isActing);
  }
  set isFacedown(isDown: boolean) {
    this.faceDown.turn(isDown);
  }
  set isDying(isDying: boolean) {
    this.death.showDying(isDying);
  }
  set isDead(isDead: boolean) {
    this.death.setDead(isDead);
  }
  onUpdateShield(buff: logicmsg.CNotifyRoleBuffEffect) {
    this.shields.update(buff);
  }
  /** The hero's own figure moves, once. */
  playHero(path: string) {
    this.scheduleOnce(() => playAndRemove(this.effectNode, path));
  }

  // ---- seat and side ----

  get isLeftDir(): boolean {
    return this.seatDirection === DirectorType.left;
  }
  /** For a card at the screen's side. His equipment goes with his buffs. */
  set buffIsRight(isRight: boolean) {
    // The parts exist only after `roleId` has been set for another player. Before that, and on the
    // own card, the call has no effect.
    this.parts?.keepBeside(isRight);
  }
  set figure(figure: number) {
    this.figureMark.showFigure(figure);
  }
  /** What the player takes him for. */
  set figureGuess(figure: number) {
    // The second argument marks the figure as a guess, so that it can be told from one that is
    // known.
    this.figureMark.showFigure(figure, true);
  }
  showTeamFigure(offset = 10) {
    this.figureMark.showTeam(offset);
  }
  clickFigure() {
    this.figureMark.click();
  }
  updateForceFilter() {
    this.faceDown.updateGuesses();
  }

  // ---- touch and mouse ----

  private get isSelectable(): boolean {
    // Both are needed: a bright hero can't be chosen while the operation asks for no roles, nor a
    // dimmed one while it does.
    return this.activate && BattleMgr.roleSelectable;
  }
  private onClick() {
    const { role } = this;
    if (!role || !this.isSelectable) return;
    AudioMgr.inst.playClick();
    // The tap toggles the role, not the card, and the role pushes the new state back into
    // `selected`. Changing the card alone would leave the model behind.
    role.selected = !role.selected;
  }
  showBattleInfoWin() {
    if (GameCore.isNative) WinMgr.showBattleinfoNatvie(this._roleId, this.heroId);
  }

  override showTips(event?: InputEvent): Node | undefined {
    const { role } = this;
    // Over a part with its own tooltip the hero's must stay away, or it would take that one's
    // place.
    if (GameCore.isNative || !role || this.isMouseOnPart) return undefined;
    return TipsMgr.showTip(HeroTips, 'HeroTips', { role }, event);
  }
  protected override onMouseEnter(event: InputEvent) {
    // The tooltip needs a hero, but the nickname below doesn't: it appears for any other player,
    // even before his hero is known.
    if (this.heroId) super.onMouseEnter(event);
    const { role, nicknameLabel } = this;
    if (!nicknameLabel || !role || BattleMgr.isSelf(role.id)) return;
    const player = TableDataMgr.instance.getTableUserInfo(role.userId)?.user_info;
    // Without user data the label stays hidden. With it, the colour follows the gender, and white
    // serves when no style matches.
    nicknameLabel.node.active = !!player;
    nicknameLabel.text = player?.nickname;
    nicknameLabel.color = styleOf('color_gender_', player?.gender ?? 0) ?? 0xffffff;
  }
  protected override onMouseMove(event: InputEvent) {
    const wasOnPart = this.isMouseOnPart;
    // A target other than the card's own node is a child that takes the mouse itself, such as a
    // buff icon.
    this.isMouseOnPart = event.target !== this.node;
    // Going onto a part closes the hero's tip. Coming back doesn't count as entering the card,
    // which the mouse never left, so the entry is run by hand.
    if (this.isMouseOnPart && this._tip) this.hideTips();
    else if (wasOnPart && !this.isMouseOnPart) this.onMouseEnter(event);
  }
  protected override onMouseLeave() {
    super.onMouseLeave();
    if (this.nicknameLabel) this.nicknameLabel.node.active = false;
  }
}
