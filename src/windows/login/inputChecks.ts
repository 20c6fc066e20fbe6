// What is checked of a player's input before the server sees it.
import { DateUtils } from '#src/shell/dateUtils.ts';

const MOBILE_NUMBER = /^(\+86|0086)?1[3-9]\d{9}$/;
const FIRST_GENERATION = /^[1-9]\d{7}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}$/;
const SECOND_GENERATION = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dX]$/;

/** A number of the mainland, with or without the country's code. */
export const isMobileNumber = (text: string) => MOBILE_NUMBER.test(text);

/** A citizen's number of 15 or 18 characters. */
export function isIdentityNumber(text: string): boolean {
  const match = SECOND_GENERATION.exec(text);
  if (!match) return FIRST_GENERATION.test(text);
  const [, year, month, day] = match.map(Number);
  return isDate(year, month, day) && DateUtils.validateIdNumber(text);
}

function isDate(year: number, month: number, day: number): boolean {
  const date = new Date(Date.UTC(year, month - 1, day));
  return date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day;
}
