/** A 64-bit number as two unsigned halves. */
export type Long = { lo: number; hi: number };
/** The forms in which messages and the game hold a 64-bit number. */
export type LongValue = Long | number | bigint | string;

/** Reads values of messages that may be absent or longer than a number can tell. */
export const PbValueUtil = {
  /** 0 for an absent value; exact below 2^53. */
  tonumber(value: number | bigint | string | boolean | null | undefined): number {
    return value ? Number(value) : 0;
  },

  tobool(value: boolean | null | undefined): boolean {
    return value === true;
  },

  toLong(value: LongValue): Long {
    if (typeof value === 'object') return value;
    const bits = BigInt.asUintN(64, BigInt(value));
    return { lo: Number(bits & 0xffffffffn), hi: Number(bits >> 32n) };
  },

  /** Absent equals nothing, not even absent. */
  isLongEqual(a: LongValue | null | undefined, b: LongValue | null | undefined): boolean {
    if (a == null || b == null) return false;
    const [one, other] = [PbValueUtil.toLong(a), PbValueUtil.toLong(b)];
    return one.hi === other.hi && one.lo === other.lo;
  },
};
