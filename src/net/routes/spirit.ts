import type { Routes } from './route.ts';

export const spiritRoutes: Routes = {};
