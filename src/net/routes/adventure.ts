import type { Routes } from './route.ts';

export const adventureRoutes: Routes = {};
