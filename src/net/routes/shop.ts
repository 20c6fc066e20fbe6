import type { Routes } from './route.ts';

export const shopRoutes: Routes = {};
