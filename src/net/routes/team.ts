import type { Routes } from './route.ts';

export const teamRoutes: Routes = {};
