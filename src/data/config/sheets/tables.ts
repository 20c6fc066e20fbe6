// Every table, by the name of its file in `resources/config/`.
export * as cards from './cards.ts';
export * as global_conf from './global_conf.ts';
export * as guide from './guide.ts';
export * as guild from './guild.ts';
export * as hero_skin from './hero_skin.ts';
export * as heroes from './heroes.ts';
export * as herospirit from './herospirit.ts';
export * as item from './item.ts';
export * as mode from './mode.ts';
export * as quest from './quest.ts';
export * as recruit from './recruit.ts';
export * as shop from './shop.ts';
export * as spell from './spell.ts';
export * as spell_filter from './spell_filter.ts';
export * as user from './user.ts';
export * as workshop from './workshop.ts';
export * as wsqz from './wsqz.ts';
