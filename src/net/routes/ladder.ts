import type { Routes } from './route.ts';

export const ladderRoutes: Routes = {};
