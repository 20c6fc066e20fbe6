/*
 * Holds tables of typed numbers, each with the verdict that the check of mobile or identity
 * numbers must give.
 */
import { expect, test } from 'vitest';
import { isIdentityNumber, isMobileNumber } from './inputChecks.ts';

// The country's code counts only with its plus sign or two zeros, and the digit after the leading
// 1 must be 3 to 9.
test.each([
  ['13912345678', true],
  ['+8613912345678', true],
  ['008613912345678', true],
  ['8613912345678', false],
  ['12912345678', false],
  ['1391234567', false],
  ['139123456789', false],
  ['+86 13912345678', false],
])('%s is a mobile number: %s', (text, expected) => expect(isMobileNumber(text)).toBe(expected));

// The short form has month 13 and day 00 among its failures.
test.each([
  ['11010519491231002X', true],
  ['440524188001010014', true],
  ['110105491231002', true],
  ['11010519491231002x', false],
  ['110105194912310021', false],
  // The thirtieth of February, with its right check character
  ['110105194902300020', false],
  ['110105491331002', false],
  ['110105491200002', false],
  ['11010549123100A', false],
  ['010105491231002', false],
  ['1101054912310021', false],
  ['', false],
])('"%s" is an identity number: %s', (text, expected) => expect(isIdentityNumber(text)).toBe(expected));
