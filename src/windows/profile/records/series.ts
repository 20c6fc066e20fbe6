import type { gamedef } from '#proto';

/** Whether a record tells of a hero at all: that of a series names him only in its games. */
export const hasHero = ({ hero_id, b1v1_record }: gamedef.UserGameRecord): boolean =>
  !!hero_id || b1v1_record.some((game) => game.hero_id);

/** The record of a series takes over what its owner did in the last game that he played. */
export function takeLastGame(record: gamedef.UserGameRecord) {
  const game = record.hero_id ? undefined : record.b1v1_record.findLast(({ hero_id }) => hero_id);
  if (!game) return;
  const { build_cards, result, game_title, is_escaped: is_escape, hero_id, skin_id } = game;
  Object.assign(record, { build_cards, result, game_title, is_escape, hero_id, skin_id });
}
