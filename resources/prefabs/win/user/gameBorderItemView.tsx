/*
 * Builds the cell of a border, with a tall picture of 140 by 192, and shares its parts between
 * Cosmetic and BorderItemComp.
 */
import { Cosmetic, cosmeticParts } from '#kit';
import { BorderItemComp } from '#src/windows/profile/cosmetics/borderItemComp.ts';

export const BORDER_CELL = { width: 168, height: 228 };

export default () => {
  const parts = cosmeticParts();
  return (
    <Cosmetic parts={parts} {...BORDER_CELL} picture={{ width: 140, height: 192 }}>
      <BorderItemComp {...parts} />
    </Cosmetic>
  );
};
