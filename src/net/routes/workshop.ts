import type { Routes } from './route.ts';

export const workshopRoutes: Routes = {};
