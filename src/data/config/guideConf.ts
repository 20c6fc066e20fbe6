/*
 * Indexes the tutorial's steps and answers which step follows another, what a guide rewards, and
 * which battle row belongs to it. The guide table must be loaded before init runs, because
 * JsonUtil.rows gives an empty list until then. After that, callers pass steps around as single
 * numeric keys, which one method builds from a step and the next-step lookup takes apart again.
 * Random nicknames are put together from a row of the same table.
 */
import { device } from '#engine';
import { JsonUtil } from './jsonUtil.ts';
import { groupBy, indexBy } from './maps.ts';
import type { BattleGuide, GuideConf as GuideStep, randomname } from './sheets/guide.ts';
import type { ItemPack } from './sheets/sheet.ts';

/**
 * An empty list gives undefined: the index is 0 and nothing stands there.
 */
const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(device.random() * list.length)];

/** The steps of the tutorial; a step's key is its guide × 1000 + its number. */
export class GuideConf {
  static readonly ConfName = 'guide';
  static readonly stride = 1000;
  static readonly lobbyStartGuideId = 3;
  /** Above this guide the deck editor hides the tutorial's sword. */
  static readonly HIDENEWBIESWORD_GID = 3;
  static readonly GID_RECRUIT_CARD = 5;
  static readonly GID_RECRUIT_HERO = 8;
  static lastGuideid = 0;

  private static steps = new Map<number, GuideStep>();
  private static stepsByGuide = new Map<number, GuideStep[]>();
  private static battles = new Map<number, BattleGuide>();
  private static nameParts: randomname | undefined;

  static init() {
    const steps = JsonUtil.rows('guide', 'GuideConf');
    GuideConf.steps = new Map(steps.map((step) => [GuideConf.getGuideIndexedId(step), step]));
    GuideConf.stepsByGuide = groupBy(steps, 'guideId');
    // The 0 keeps an empty table from yielding -Infinity.
    GuideConf.lastGuideid = Math.max(0, ...GuideConf.stepsByGuide.keys());
    GuideConf.battles = indexBy(JsonUtil.rows('guide', 'BattleGuide'), 'guideId');
    GuideConf.nameParts = JsonUtil.rows('guide', 'randomname')[0];
  }

  static getGuideDataByIndexedId(key: number): GuideStep | undefined {
    return GuideConf.steps.get(key);
  }
  static getGuideIndexedId(step: GuideStep): number {
    return step.guideId * GuideConf.stride + step.stepId;
  }
  static getFirstIndexedIdBy(guideId: number): number {
    return guideId * GuideConf.stride + 1;
  }
  /** The step after one, 0 at the end. */
  static getNextGuideIndexedId(key: number): number {
    const guide = Math.trunc(key / GuideConf.stride);
    const steps = GuideConf.stepsByGuide.get(guide);
    if (!steps) return 0;
    // Compares the step number with the count of steps, so a guide's steps must run from 1 without
    // gaps. With two steps in guide 3, 3001 leads to 3002, and 3002 to 4001.
    const next = key % GuideConf.stride < steps.length ? key + 1 : GuideConf.getFirstIndexedIdBy(guide + 1);
    const step = GuideConf.getGuideDataByIndexedId(next);
    if (!step) return 0;
    // Steps marked autoPass are skipped by asking again from them, across guides if need be.
    return step.autoPass ? GuideConf.getNextGuideIndexedId(next) : next;
  }
  static getRewardByGuideId(guideId: number): ItemPack[] | undefined {
    return GuideConf.stepsByGuide.get(guideId)?.find((step) => step.Reward)?.Reward;
  }
  static getBattleGuideData(guideId: number): BattleGuide | undefined {
    return GuideConf.battles.get(guideId);
  }

  /** A random nickname. */
  static getRandomName(): string {
    const { prefix1, prefix2, prefix3, mid, suffix1, suffix2 } = GuideConf.nameParts ?? {};
    // First chooses one prefix list and one suffix list, then the last line draws a word from
    // each; a missing list adds nothing to the name.
    const lists = [pick([prefix1, prefix2, prefix3]), mid, pick([suffix1, suffix2])];
    return lists.map((list) => pick(list ?? []) ?? '').join('');
  }
}
