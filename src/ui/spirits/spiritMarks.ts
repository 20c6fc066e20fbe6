import { gamedef } from '#proto';

/** Says what a spirit is doing; an idle one has no mark. */
export const spiritStatusPicture = (status: gamedef.HeroSpiritStatus): string | undefined =>
  status === gamedef.HeroSpiritStatus.HERO_SPIRIT_STATUS_NONE
    ? undefined
    : `adventure/herospirit/spirit_statu_${status}`;
