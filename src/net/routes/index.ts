import { activityRoutes } from './activity.ts';
import { adventureRoutes } from './adventure.ts';
import { collectionRoutes } from './collection.ts';
import { guildRoutes } from './guild.ts';
import { ladderRoutes } from './ladder.ts';
import { loginRoutes } from './login.ts';
import { mailRoutes } from './mail.ts';
import { paymentRoutes } from './payment.ts';
import { playerRoutes } from './player.ts';
import { questRoutes } from './quest.ts';
import { rankRoutes } from './rank.ts';
import type { Routes } from './route.ts';
import { shopRoutes } from './shop.ts';
import { socialRoutes } from './social.ts';
import { spiritRoutes } from './spirit.ts';
import { tableRoutes } from './table.ts';
import { teamRoutes } from './team.ts';
import { workshopRoutes } from './workshop.ts';

/** Every table of the router; no message stands in two of them. */
export const routeTables = (): Routes[] => [
  activityRoutes,
  adventureRoutes,
  collectionRoutes,
  guildRoutes,
  ladderRoutes,
  loginRoutes,
  mailRoutes,
  paymentRoutes,
  playerRoutes,
  questRoutes,
  rankRoutes,
  shopRoutes,
  socialRoutes,
  spiritRoutes,
  tableRoutes,
  teamRoutes,
  workshopRoutes,
];
