/*
 * Gives the match start screen its enemy card, a VersusCard with isEnemy set.
 */
import { VersusCard } from '#kit';

export default () => <VersusCard name="matchStartinfoEnemyItem" isEnemy />;
