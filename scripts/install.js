/*
 * Installs the packages; a failure shows its message without a stack.
 */
import { installPackages } from './packages.js';

await installPackages().catch((error) => {
  console.error(error.message);
  process.exitCode = 1;
});
