import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const SHORTEST = 2;
const LONGEST = 14;

/** What the player has typed, without blanks and, where it is too long, without its last character. */
export function checkName(typed: string): { name: string; isValid: boolean } {
  const name = typed.replace(/\s/g, '');
  const length = ViewUtil.countStringByte(name);
  const isValid = length >= SHORTEST && length <= LONGEST;
  // By characters: half of an emoji can't be sent.
  return { name: length > LONGEST ? [...name].slice(0, -1).join('') : name, isValid };
}
