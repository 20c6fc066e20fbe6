import { type Animation, Label, type Node, type Point, type Prefab, RichText, Skeleton, tween } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { VipSkeletons } from '#src/data/player/vipSkeletons.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PoolMgr } from '#src/shell/res/poolMgr.ts';
import { ResUtil } from '#src/shell/res/resUtil.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { TaskQueueAuto } from '#src/shell/taskQueue.ts';
import { addSpine } from './spines.ts';

const { BCQTEpic, BCQTLegend } = gameconf.BuildCardQualityType;

/** Gets the effect's node at its end; none if it couldn't be loaded, or its parent died meanwhile. */
type Ended = (effect: Node | undefined) => void;
type Created = (effect: Node) => void;

const UI = 'resruntime/animate/UI';
const ANIMATION = 'animation';
const ULTRA_SCALE = 0.7;

/** Hands on an effect's prefab, or none if it is missing or the parent has died meanwhile. */
function loadFor(parent: Node, path: string, loaded: (prefab: Prefab | undefined) => void) {
  GameCore.res.load(path, 'prefab', (_, prefab) => loaded(parent.life.destroyed ? undefined : prefab));
}

function startClip(effect: Node, clip: string, loop: boolean, done?: () => void) {
  const skeleton = effect.component(Skeleton);
  // Its data may still be on the way.
  if (skeleton && (!skeleton.data || skeleton.has(clip))) skeleton.play(clip, loop, done);
}

/** Plays the decorative effects of the interface: prefabs with a skeleton on their root. */
export class EfeMgr extends VipSkeletons {
  static readonly card_quality_highest = `${UI}/superrace/superrace`;
  static readonly jjc_card_selected = `${UI}/cardselected/cardselected`;
  static readonly jjc_hero = `${UI}/hero_shine/hero_shine`;
  static readonly mvp_ani = `${UI}/mvp/mvpNode`;
  static readonly sign_ani = `${UI}/daily_reward/daily_reward`;
  static readonly exclusive = `${UI}/exclusive/exclusive`;

  private static _instance: EfeMgr | undefined;
  static get instance(): EfeMgr {
    EfeMgr._instance ??= new EfeMgr();
    return EfeMgr._instance;
  }

  private readonly mTaskQueue = new TaskQueueAuto();

  /** Loads an effect and plays it below a node. `done` comes for a single run only, even one that never began. */
  playEfe(
    path: string,
    parent: Node,
    loop = false,
    done?: Ended,
    clip = ANIMATION,
    at: Point = { x: 0, y: 0 },
    scale = 1,
    destroyAtEnd = true,
    created?: Created,
  ) {
    if (!path || !parent.isValid) return;
    loadFor(parent, path, (prefab) => {
      if (!prefab) return loop || done?.(undefined);
      const effect = ResUtil.instantiate(prefab);
      effect.name = StringUtils.getNameByPath(path);
      effect.setPosition(at.x, at.y);
      effect.setScale(scale);
      parent.addChild(effect);
      effect.active = true;
      created?.(effect);
      const finish = () => {
        done?.(effect);
        if (destroyAtEnd) effect.destroy();
      };
      startClip(effect, clip, loop, loop ? undefined : finish);
    });
  }

  static playEffLoop(path: string, parent: Node, clip?: string, at?: Point, scale?: number, created?: Created) {
    EfeMgr.instance.playEfe(path, parent, true, undefined, clip, at, scale, false, created);
  }
  /** The glow of the best heroes and cards. */
  static playUltraEff(path: string, parent: Node, clip?: string, at?: Point, scale = 1, created?: Created) {
    EfeMgr.playEffLoop(path, parent, clip, at, ULTRA_SCALE * scale, created);
  }
  static playEffOnce(
    path: string,
    parent: Node,
    done?: Ended,
    destroyAtEnd = true,
    clip?: string,
    at?: Point,
    scale?: number,
  ) {
    EfeMgr.instance.playEfe(path, parent, false, done, clip, at, scale, destroyAtEnd);
  }

  /** Plays a skeleton below "resruntime/animate" that has no prefab. */
  static playRuntimeSpine(parent: Node, path: string, loop: boolean, scale = 1) {
    const spine = addSpine(parent);
    spine.loadAndPlay(path, ANIMATION, loop);
    spine.node.setScale(scale);
  }

  /** The light of a reward that waits, in place of all that the parent holds. */
  static playBoxChest(parent: Node, secondKind = false) {
    parent.destroyChildren();
    loadFor(parent, `${UI}/rewarditem/rewarditem${secondKind ? 2 : 1}`, (prefab) => {
      if (!prefab) return;
      // A box that was asked for just before has come meanwhile.
      for (const child of parent.children) if (child.name.startsWith('rewarditem')) child.destroy();
      parent.addChild(ResUtil.instantiate(prefab));
    });
  }

  /** Lets an arena card shine, if it is epic or better; for others `done` doesn't come. */
  playJJCCardEff(parent: Node, buildCardId: number, done?: Ended) {
    const quality = CardDataMgr.GetBuildCardData(buildCardId)?.Quality ?? 0;
    if (quality < BCQTEpic) return;
    const clip = quality >= BCQTLegend ? ANIMATION : 'animation2';
    this.playEfe(`${UI}/card_itemshine/carditem_shine`, parent, false, done, clip);
  }
  static playJJCITEM(parent: Node, loop = false, done?: Ended) {
    EfeMgr.instance.playEfe(`${UI}/jjc_itemshine/jjc_node`, parent, loop, done);
  }

  /** Lets a button invite to be pressed, until the node that `created` gets is destroyed. */
  static playBtnGetAni(parent: Node, claimable: boolean, created?: Created) {
    const name = claimable ? 'btn_common_receive' : 'btn_common_claimed';
    loadFor(parent, `${UI}/${name}/${name}`, (prefab) => {
      if (!prefab) return;
      const effect = ResUtil.instantiate(prefab);
      created?.(effect);
      parent.addChild(effect);
      startClip(effect, ANIMATION, true);
    });
  }

  /** A text that rises and fades. */
  playFlyTip(
    text: string,
    _: unknown,
    at: Point,
    parent: Node,
    size = 50,
    seconds = 1,
    path = 'prefabs/game/labelInfo',
  ) {
    this.mTaskQueue.pushTask((next) => {
      const node = PoolMgr.instance.getNode(path);
      const label = node?.componentBelow(Label) ?? node?.componentBelow(RichText);
      if (!node || !label) return next();
      node.setPosition(at.x, at.y);
      parent.addChild(node);
      label.text = text;
      label.size = size;
      next();
      tween(node)
        .to(seconds, { y: at.y + 70, opacity: 50 })
        .call(() => {
          node.active = false;
          PoolMgr.instance.putNode(node, path);
        })
        .start();
    });
  }

  /** Nothing where the skeleton lacks the clip. The one before flows into it. */
  static playAnimation(skeleton: Skeleton, clip: string, loop: boolean) {
    if (skeleton.has(clip)) skeleton.play(clip, loop);
  }
  static getAnimTime(skeleton: Skeleton, clip: string): number {
    return skeleton.duration(clip);
  }
  /** Shows a clip's last frame at once. */
  static jumpFinsh(animation: Animation, which: string | number) {
    const clip = animation.clips.find(({ name }, index) => which === name || which === index);
    if (!clip) return;
    animation.play(clip.name);
    animation.jumpTo(clip.seconds);
  }
}
