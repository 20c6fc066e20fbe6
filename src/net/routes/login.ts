import type { Routes } from './route.ts';

export const loginRoutes: Routes = {};
