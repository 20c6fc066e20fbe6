/*
 * Receives the battle's requests for effects and passes them to one shared layer, directly or
 * through helpers for numbers, banners, equipment marks and cards. Calls that take a `done` go
 * through `unlessResuming`, which answers at once in a resumed battle and otherwise lets the
 * effect play. The `done` then travels with the effect and is called when its clip or flight is
 * over. Effects that stay are stored under a key and remain until they're removed by that key.
 * Closing the layer ends the battle's effects, and no `done` follows.
 */
import { assets, type Node, type Point, type Size, Skeleton, Sprite, tween } from '#engine';
import type { gameconf } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { SpellAnimateType } from '#src/shell/gameEnum.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playLoop } from '#src/ui/runtime/spines.ts';
import type { Spell } from '../spells/spell.ts';
import { CardEffects } from './cardEffects.ts';
import { type Done, EffectLayer } from './effectLayer.ts';
import { cardSkeleton, equipSkeleton, inOwnFolder, prefabPaths, skeletonPaths } from './effectPaths.ts';
import { EquipMarks } from './equipMarks.ts';
import { HitNumbers } from './hitNumbers.ts';
import { NameBanners } from './nameBanners.ts';
import { shoot } from './projectiles.ts';

/** The card of a hero, as a role has it: effects on one that is gone are over at once. */
type Hero = Node | undefined;
type RoleIds = readonly number[];

/**
 * Keyed by role and not by figure, so a role has one revenge mark at a time and it can be removed
 * without knowing which figure it shows.
 */
const revengeKey = (roleId: number) => `${skeletonPaths.path_revenge}_${roleId}`;

/** What a resumed battle replays has long happened: nobody waits for it. */
function unlessResuming(done: Done | undefined, play: () => unknown) {
  // `play` isn't run at all here, so whatever has to happen in a resumed battle too must stand
  // outside it, as the flash in `useYongHengZhiQiang` does.
  if (TableDataMgr.gameIsReconnect) done?.();
  else play();
}

/**
 * Plays the effects of one battle, and decides nothing. Each `done` comes exactly once unless the battle ends first, and
 * may come inside the call. Points are on the screen.
 */
export class GameAnimateMgr {
  private readonly layer: EffectLayer;
  private readonly numbers: HitNumbers;
  private readonly banners: NameBanners;
  private readonly marks: EquipMarks;
  private readonly cards: CardEffects;

  /**
   * All helpers share one layer, so closing it reaches their effects as well. The marks are made
   * before the card effects, which need them to leave equipment on a hero.
   */
  constructor(cardMoveNode: Node) {
    this.layer = new EffectLayer(cardMoveNode);
    this.numbers = new HitNumbers(this.layer);
    this.banners = new NameBanners(this.layer);
    this.marks = new EquipMarks(this.layer);
    this.cards = new CardEffects(this.layer, this.marks);
  }

  clear() {
    this.layer.close();
  }

  // ---- projectiles ----

  playBallistic(type: SpellAnimateType, start: Point, end: Point, done?: Done) {
    unlessResuming(done, () => shoot(this.layer, type, start, end, done));
  }
  /**
   * A straight line takes 0.7 s until `done`: 0.35 to arrive and as long again for its trail.
   */
  playDirectLine(start: Point, end: Point, done?: Done) {
    this.playBallistic(SpellAnimateType.Common, start, end, done);
  }
  playMagicBall(start: Point, end: Point, done?: Done) {
    this.playBallistic(SpellAnimateType.Magic, start, end, done);
  }

  // ---- heroes ----

  /** `change` is below 0. */
  playHurt(hero: Hero, change: number, type: gameconf.DamageType, done?: Done) {
    // A hero who is gone still gets an answer, so a caller that waits for `done` before its next
    // step doesn't hang.
    unlessResuming(done, () => (hero ? this.numbers.hurt(hero, change, type, done) : done?.()));
  }
  playHpAdd(hero: Hero, amount: number, spellId = 0, done?: Done) {
    unlessResuming(done, () => (hero ? this.numbers.heal(hero, amount, spellId, done) : done?.()));
  }
  playSpell(hero: Hero, spell: Spell) {
    if (hero) this.banners.spell(hero, spell);
  }
  playBuildCard(hero: Hero, cardType: gameconf.CardType, name: string) {
    if (hero) this.banners.buildCard(hero, cardType, name);
  }
  playSpiritSpell(node: Node | undefined) {
    this.layer.skeleton(node, skeletonPaths.path_spiritSpell);
  }
  playShuxing(attribute: Node, isUp: boolean) {
    const path = isUp ? prefabPaths.path_shuxing_add : prefabPaths.path_shuxing_reduce;
    this.layer.prefab(attribute, path, undefined, EffectLayer.playClip);
  }
  playBorn(hero: Hero, done?: Done) {
    unlessResuming(done, () => this.layer.skeleton(hero, skeletonPaths.path_born, { index: 1, done }));
  }
  /**
   * Works in two stages: the frame is loaded first, then the boss's own skeleton is put into it.
   * `end` is handed to that skeleton, so the frame lasts, and `done` waits, until the boss's
   * animation is over. A frame without `node_boss` carries the skeleton itself.
   */
  playBossBorn(heroId: number, done?: Done) {
    const { layer } = this;
    const enter = (frame: Node, end: Done) => {
      const boss = (frame.child('node_boss') ?? frame).addComponent(RuntimeSpine);
      boss.decRefImmidiate = true;
      layer.playOnce(boss, `battle/boss/${heroId}`, 'animation', end);
    };
    unlessResuming(done, () => layer.prefab(layer.node, prefabPaths.path_bossborn, done, enter));
  }
  playGameBorder(border: Node, path: string) {
    const spine = addSpine(border, 1);
    spine.node.setScale(0.75);
    playLoop(spine, path);
  }

  /** The main attribute awakens, and flies into its button: a middle on the layer, with a size or shrinking to nothing. */
  playAttributeConver({ x, y, width = 0, height = 0 }: Point & Partial<Size>, done?: Done) {
    const { layer } = this;
    // Without a skeleton there's no clip whose end could start the flight, so the effect ends at
    // once and `done` still comes.
    const awaken = (effect: Node, end: Done) => {
      const skeleton = effect.componentBelow(Skeleton);
      if (!skeleton) return end();
      // The scale is the button's size divided by the effect's: for a width of 140, an effect 280
      // wide shrinks to 0.5. With no size given both scales go to 0. The closing skeleton is put
      // on the layer and not on the effect, so it can play on after `end`.
      const flight = tween(effect)
        .to(0.3, { x, y, scaleX: width / effect.width, scaleY: height / effect.height })
        .call(() => layer.skeleton(layer.node, skeletonPaths.path_juexingSpell, { at: { x, y } }))
        .call(end);
      // The flight is only prepared above; it starts when the clip reports its end.
      skeleton.play('animation', true, () => flight.start());
    };
    unlessResuming(done, () => layer.prefab(layer.node, prefabPaths.path_AttributeConver, done, awaken));
  }

  // ---- figures ----

  playRevenge(figure: number, done?: Done) {
    // Figure 1 gives `battle/revenge/revengeanimation_1/revengeanimation_1`.
    const path = inOwnFolder(skeletonPaths.path_revenge, `revengeanimation_${figure}`);
    unlessResuming(done, () => this.layer.skeleton(this.layer.node, path, { done }));
  }
  /**
   * Stays in a loop until `removeRevengeFigure` is called with the same role, so it takes no
   * `done`.
   */
  playRevengeFigure(figure: number, parent: Node | undefined, roleId: number) {
    if (!parent) return;
    const path = inOwnFolder(skeletonPaths.path_revenge, `revengeeffect_${figure}`);
    const mark = this.layer.store(revengeKey(roleId), parent, path);
    mark.node.y = 16;
    playLoop(mark, path);
  }
  removeRevengeFigure(roleId: number) {
    this.layer.remove(revengeKey(roleId));
  }
  playFigureChanged(figureNode: Node | undefined) {
    this.layer.skeleton(figureNode, skeletonPaths.path_changeFigure);
  }

  // ---- cards and equipment ----

  /** Most templates show nothing. */
  playUseCard(template: number, user: Hero, targets: RoleIds, start: Point = { x: 0, y: 0 }) {
    if (user) this.cards.play({ template, user, targets, start });
  }
  /** For a buff that came before the player did. */
  addCardAnimate(template: number, hero: Hero) {
    if (hero) this.cards.mark(template, hero);
  }
  removeCardAnimate(template: number, hero: Hero) {
    if (hero) this.cards.remove(template, hero);
  }
  /** For equipment that was put on before the player came. */
  showEquipped(template: number, hero: Hero) {
    if (hero) this.marks.show(template, hero);
  }
  /** Lets the mark of a piece of equipment flash, or takes it away. */
  handleWeaponEquip(hero: Hero, template: number, remove = false) {
    // Both methods take the template first, unlike this one. A flash without a stored mark does
    // nothing, while removing also cancels a mark whose trail is still flying.
    if (hero) this.marks[remove ? 'remove' : 'flash'](template, hero);
  }

  /**
   * The place is worked out before the prefab is loaded, in the layer's own coordinates, and
   * applied once the badge is there.
   */
  playEquipSpell(position: Point, quality: number, spellId: number, isSelf: boolean) {
    const { x, y } = this.layer.node.toLocal(position);
    const path = isSelf ? prefabPaths.path_equipspell_self : prefabPaths.path_equipspell;
    this.layer.prefab(this.layer.node, path, undefined, (badge, end) => {
      badge.setPosition(x, y);
      // The clips are named by number, so quality 3 plays clip "3". The badge for one's own side
      // is a different prefab and skips this step.
      if (!isSelf) badge.child('quailty')?.component(Skeleton)?.play(String(quality));
      const icon = badge.child('Node_icon')?.component(Sprite);
      if (icon) icon.picture = assets.get(`battle/equip/${spellId}`, 'picture');
      EffectLayer.playClip(badge, end);
    });
  }

  useSheriGongSpell(user: Hero, targets: RoleIds, done?: Done) {
    unlessResuming(done, () => this.cards.shootArrows(user, targets, done));
  }
  /**
   * The flash comes before the check for a resumed battle and needs the user; the strike itself
   * needs only the targets.
   */
  useYongHengZhiQiang(user: Hero, template: number, targets: RoleIds, done?: Done) {
    this.handleWeaponEquip(user, template);
    unlessResuming(done, () => this.cards.strike(`${cardSkeleton(template)}_trail`, targets, done));
  }
  useQieQuZhiRen(_user: Hero, template: number, targets: RoleIds, done?: Done) {
    unlessResuming(done, () => this.cards.strike(`${cardSkeleton(template)}_effected2`, targets, done));
  }
  usePanduolaMohe(_user: Hero, targets: RoleIds, done?: Done) {
    unlessResuming(done, () => this.cards.openPandorasBox(targets, done));
  }
  /** A scale of -1 mirrors it. */
  useEffectedSpellSpine(node: Node | undefined, template: number, done?: Done, scaleX = 1) {
    const path = `${cardSkeleton(template)}_effected`;
    // Only the horizontal scale changes, so -1 turns the effect to face the other way without
    // putting it upside down. In a resumed battle nothing is made, and `done` comes at once.
    unlessResuming(done, () => this.layer.skeleton(node, path, { clip: 'effected', done })?.setScale(scaleX, 1));
  }
  /**
   * Plays the clip once as a passing effect. It isn't stored under the key of the hero's mark, so
   * a mark on the same card is left as it is.
   */
  useEquipSpellSpine(node: Node | undefined, template: number) {
    this.layer.skeleton(node, equipSkeleton(template), { clip: 'effected' });
  }
}
