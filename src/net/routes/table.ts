import type { Routes } from './route.ts';

export const tableRoutes: Routes = {};
