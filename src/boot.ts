import { startPage } from '#src/engine/browser/page.ts';
import { serveResources } from '#src/resources.ts';
import { startGame } from '#src/startUp.ts';

serveResources();
await Promise.all([startPage(), startGame()]);
