/*
 * Builds the cell of an avatar, a square picture of 104 in a slightly larger frame, with its parts
 * shared between Cosmetic and AvatarItemComp.
 */
import { Cosmetic, cosmeticParts } from '#kit';
import { AvatarItemComp } from '#src/windows/profile/cosmetics/avatarItemComp.ts';

export const AVATAR_CELL = { width: 130, height: 146 };

export default () => {
  const parts = cosmeticParts();
  return (
    <Cosmetic parts={parts} {...AVATAR_CELL} picture={{ width: 104, height: 104 }}>
      <AvatarItemComp {...parts} />
    </Cosmetic>
  );
};
