import type { gamedef } from '#proto';
import type { WorkshopGlobalConf } from '#src/data/config/sheets/workshop.ts';

/** What a designer buys with his points. */
export type DesignNumbers = Pick<gamedef.WorkshopHeroBaseData, 'atk' | 'hp' | 'strength' | 'intellect' | 'speed'>;

const PRICES = {
  atk: 'AtkPointRequest',
  hp: 'HpPointRequest',
  strength: 'StrengthPointRequest',
  intellect: 'IntellectPointRequest',
  speed: 'SpeedPointRequest',
} as const;
const ALL = Object.keys(PRICES) as (keyof DesignNumbers)[];
const ATTRIBUTES: readonly (keyof DesignNumbers)[] = ['strength', 'intellect', 'speed'];

const costOf = (names: readonly (keyof DesignNumbers)[], numbers: DesignNumbers, conf: WorkshopGlobalConf) =>
  names.reduce((cost, name) => cost + numbers[name] * conf[PRICES[name]], 0);

export const pointsLeft = (numbers: DesignNumbers, conf: WorkshopGlobalConf): number =>
  conf.TotalPoint - costOf(ALL, numbers, conf);

/** What becomes of one number when the designer asks for another: as much of it as the points allow. */
export function affordable(
  name: keyof DesignNumbers,
  wanted: number,
  numbers: DesignNumbers,
  conf: WorkshopGlobalConf,
): number {
  const owned = numbers[name];
  // A number below 0 would give points back.
  if (!Number.isInteger(wanted) || wanted < 0) return owned;
  const left = pointsLeft(numbers, conf);
  const attributesLeft = conf.AttriMaxPoint - costOf(ATTRIBUTES, numbers, conf);
  const room = ATTRIBUTES.includes(name) ? Math.min(left, attributesLeft) : left;
  return Math.min(wanted, owned + Math.floor(Math.max(0, room) / conf[PRICES[name]]));
}

/** A hero needs attack, health and at least one attribute. */
export const hasNeededNumbers = ({ atk, hp, strength, intellect, speed }: DesignNumbers): boolean =>
  atk > 0 && hp > 0 && strength + intellect + speed > 0;

export const isPayable = (numbers: DesignNumbers, conf: WorkshopGlobalConf): boolean =>
  pointsLeft(numbers, conf) >= 0 && costOf(ATTRIBUTES, numbers, conf) <= conf.AttriMaxPoint;
