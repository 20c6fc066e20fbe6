import process from 'node:process';

// Vite refuses options that it doesn't know, so those of the game server go round it: --game.seed=3.
const PREFIX = '--game.';
const given = process.argv.slice(2);
const forGame = given
  .filter((argument) => argument.startsWith(PREFIX))
  .map((argument) => argument.slice(PREFIX.length));
process.env.GAME_OPTIONS = JSON.stringify(forGame);
process.env.BUNDLED_GAME = 'yes';
// Several may run at once, each on a port of its own.
process.argv.splice(2, given.length, '--bypass-lock', ...given.filter((argument) => !argument.startsWith(PREFIX)));
await import(new URL('../node_modules/vite/bin/vite.js', import.meta.url).href);
