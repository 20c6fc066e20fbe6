/*
 * Gives the match start screen its card without isEnemy, a plain VersusCard.
 */
import { VersusCard } from '#kit';

export default () => <VersusCard name="matchStartinfoItem" />;
