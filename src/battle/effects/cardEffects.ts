/*
 * Shows the effects of particular cards in a battle, on nodes that the EffectLayer makes and
 * destroys. play looks up a handler by the card's template and shows nothing for one that has
 * none. Marks stay in the layer, under a key of path and hero, until remove takes them away.
 * Strikes tell their caller through `done` when the battle may go on, and do so at once if there
 * is nobody to hit.
 */
import type { Node, Point } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { Card } from '../model/card.ts';
import { type Done, type EffectLayer, once } from './effectLayer.ts';
import { cardSkeleton, equipSkeleton, trailPrefab } from './effectPaths.ts';
import { BELOW_NUMBERS, type EquipMarks, TRAIL_SECONDS } from './equipMarks.ts';
import { behindNumbersOf } from './heroParts.ts';
import { fly } from './projectiles.ts';
import { shake } from './shakes.ts';

type RoleIds = readonly number[];
/** `start` is on the screen. */
type Use = { template: number; user: Node; targets: RoleIds; start: Point };

const PANDORA = 28;

/**
 * Roles that are gone or have no card node drop out, so the list may be shorter than the ids.
 * Whoever waits before using it should ask again, since a hero can go meanwhile.
 */
const heroesOf = (roleIds: RoleIds): Node[] => roleIds.flatMap((id) => BattleMgr.getRoleById(id)?.heroCardNode ?? []);

/** After so many seconds the battle may go on, though the skeleton still plays. */
function finishTimeOf(path: string): number | undefined {
  // The table counts in milliseconds: 1500 gives 1.5. A missing time and 0 both give undefined, so
  // callers need only one check.
  const milliseconds = SpellDataMgr.getAnimateData(path)?.finishTime;
  return milliseconds ? milliseconds / 1000 : undefined;
}

/** What particular cards show when they are used, and when they strike. */
export class CardEffects {
  private readonly handlers: ReadonlyMap<number, (use: Use) => void>;

  constructor(
    private readonly layer: EffectLayer,
    marks: EquipMarks,
  ) {
    const putOn = ({ template, user }: Use) =>
      layer.skeleton(behindNumbersOf(user), equipSkeleton(template), { clip: 'equiped' });
    const flyIn = ({ template, user, start }: Use) => marks.flyIn(template, user, start);
    const settle = ({ template, user }: Use) => marks.settle(template, user);
    const onTargets = ({ template, targets }: Use) => this.onEach(targets, cardSkeleton(template));

    // The private methods are wrapped in arrow functions to keep their `this`.
    this.handlers = new Map<number, (use: Use) => void>([
      [CardDataMgr.SHERIGONG_TMPLID, putOn],
      [15, flyIn],
      [16, flyIn],
      [17, settle],
      [27, putOn],
      [PANDORA, settle],
      [29, putOn],
      [35, putOn],
      [36, settle],
      [Card.ARSZN_TMPL, onTargets],
      [Card.SDFB_TMPL, (use) => this.storm(use)],
      [Card.MWWG_TMPL, (use) => this.haunt(use)],
      [Card.QYSS_TMPL, (use) => this.snakeBite(use)],
      [Card.LJJL_TMPL, onTargets],
      [Card.GJDD_TMPL, onTargets],
      [Card.ZSZF_TMPL, onTargets],
      [Card.RSJD_TMPL, (use) => this.eclipse(use)],
      [Card.JGB_TMPL, putOn],
    ]);
  }

  play(use: Use) {
    this.handlers.get(use.template)?.(use);
  }

  /** The mark that a card leaves on its target, once however often he is hit. */
  mark(template: number, hero: Node) {
    const path = cardSkeleton(template);
    const key = path + hero.id;
    // Storing again under the same key would destroy the mark and start its loop anew. A mark
    // whose node has been destroyed doesn't count as stored, so it can be put on again.
    if (!this.layer.stored(key)) playLoop(this.layer.store(key, hero, path, BELOW_NUMBERS), path);
  }
  /** Takes that mark away. */
  remove(template: number, hero: Node) {
    // The key must be built as in `mark`, or the mark would stay. Without a mark nothing happens.
    this.layer.remove(cardSkeleton(template) + hero.id);
  }

  // ---- strikes ----

  shootArrows(user: Node | undefined, targets: RoleIds, done?: Done) {
    const bow = CardDataMgr.SHERIGONG_TMPLID;
    if (!heroesOf(targets).length) return done?.();
    const hit = () => this.onEach(targets, `${cardSkeleton(bow)}_2`, 'effected', done);
    // The targets are hit when the bow's clip ends. If the user has no node, the layer ends the
    // clip at once, so the hit and `done` still come.
    this.layer.skeleton(user, equipSkeleton(bow), { clip: 'effected', done: hit });
  }

  /** Over at the first end on a target, or at the path's finish time. */
  strike(path: string, targets: RoleIds, done?: Done) {
    // The timer and the skeletons both call this, and the first wins: with a finish time of 800
    // and a clip of 1.2 seconds, the caller goes on after 0.8 seconds while the clip plays to its
    // end.
    const finish = once(done);
    const seconds = finishTimeOf(path);
    if (seconds) this.layer.after(seconds, finish);
    this.onEach(targets, path, 'animation', finish);
  }

  /** Over when the first of its trails arrives. */
  openPandorasBox(targets: RoleIds, done?: Done) {
    const { layer } = this;
    if (!heroesOf(targets).length) return done?.();
    const path = `${cardSkeleton(PANDORA)}_effected`;
    const flight = { path: trailPrefab(PANDORA), seconds: TRAIL_SECONDS };
    layer.skeleton(layer.node, path, { clip: 'effected' });
    layer.after(finishTimeOf(path) ?? 0, () => {
      // Heroes may have gone while the box was opening, so they are looked up again. If none is
      // left, no trail will arrive, and `finish` has to be called by hand.
      const [heroes, finish] = [heroesOf(targets), once(done)];
      for (const hero of heroes) fly(layer, flight, { x: 0, y: 0 }, layer.placeOf(hero), finish);
      if (!heroes.length) finish();
    });
  }

  // ---- uses ----

  private storm({ template, targets }: Use) {
    const path = cardSkeleton(template);
    // The small skeletons on the targets begin only when the big one has ended.
    this.layer.skeleton(this.layer.node, `${path}big`, { done: () => this.onEach(targets, `${path}small`) });
  }

  private haunt({ template, targets }: Use) {
    // Nothing here ends by itself: the marks loop until `remove` is called for each hero.
    for (const hero of heroesOf(targets)) this.mark(template, hero);
  }

  private snakeBite({ template, user, targets }: Use) {
    const path = cardSkeleton(template);
    const bite = () => this.onEach(targets, path, 'target');
    // The targets are looked up when the user's own clip is over, so those who have gone by then
    // are left out.
    this.layer.skeleton(behindNumbersOf(user), path, { clip: 'self', done: () => this.layer.after(0, bite) });
  }

  private eclipse({ template, targets }: Use) {
    const path = cardSkeleton(template);
    this.onEach(targets, path);
    const seconds = finishTimeOf(path);
    // Without a finish time there is no moment to shake at, and only the skeletons show.
    if (!seconds) return;
    this.layer.after(seconds, () => {
      for (const id of targets) {
        const area = BattleMgr.getRoleById(id)?.equipArea;
        if (area) shake(area.node, 0.3, 0.03, 5);
      }
    });
  }

  /** `done` comes with the first end, and at once if no target is there. */
  private onEach(targets: RoleIds, path: string, clip?: string, done?: Done) {
    // All the skeletons share one `finish`: with three targets the first end calls `done`, and the
    // other two do nothing.
    const [heroes, finish] = [heroesOf(targets), once(done)];
    for (const hero of heroes) this.layer.skeleton(behindNumbersOf(hero), path, { clip, done: finish });
    if (!heroes.length) finish();
  }
}
