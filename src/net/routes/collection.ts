import type { Routes } from './route.ts';

export const collectionRoutes: Routes = {};
