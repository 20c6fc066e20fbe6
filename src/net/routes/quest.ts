import type { Routes } from './route.ts';

export const questRoutes: Routes = {};
