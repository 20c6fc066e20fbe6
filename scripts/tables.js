/*
 * Runs the command for the tables with the given arguments, loaded through a Vite server that is
 * closed afterwards.
 */
import { installPackages } from './packages.js';

await installPackages();
/**
 * Imported only now, because it needs vite, which may just have been installed.
 */
const { serveSources } = await import('./sources.js');
const { server } = await serveSources();
try {
  /** @type {typeof import('../src/data/config/check/command.ts')} */
  const { runCommand } = /** @type {any} */ (await server.ssrLoadModule('/src/data/config/check/command.ts'));
  if (!(await runCommand(process.argv.slice(2)))) process.exitCode = 1;
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
} finally {
  await server.close();
}
