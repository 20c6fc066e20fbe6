import type { Routes } from './route.ts';

export const socialRoutes: Routes = {};
