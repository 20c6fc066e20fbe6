import { log } from '#engine';
import { startPage } from '#src/engine/browser/page.ts';

await startPage();
log.warn('the game has no first scene yet');
