import type { Routes } from './route.ts';

export const playerRoutes: Routes = {};
