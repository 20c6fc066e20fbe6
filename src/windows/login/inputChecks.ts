// What is checked of a player's input before the server sees it.
import { DateUtils } from '#src/shell/dateUtils.ts';

const MOBILE_NUMBER = /^(\+86|0086)?1[3-9]\d{9}$/;
const FIRST_GENERATION = /^[1-9]\d{7}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}$/;

/** A number of the mainland, with or without the country's code. */
export const isMobileNumber = (text: string) => MOBILE_NUMBER.test(text);

/** A citizen's number of 15 or 18 characters. */
export const isIdentityNumber = (text: string) =>
  FIRST_GENERATION.test(text) || (DateUtils.validateIdNumber(text) && DateUtils.validateIDCardBirthday(text));
