import type { Routes } from './route.ts';

export const guildRoutes: Routes = {};
