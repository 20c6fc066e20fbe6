import { World } from '../world.ts';

export function seeded(seed: number): () => number {
  const world = new World({ seed, timeStands: true }, () => {});
  return () => world.random();
}
