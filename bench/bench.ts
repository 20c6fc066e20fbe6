/**
 * What a file `bench/<topic>.bench.ts` exports as `bench`; it runs in Node.
 * One called `<topic>.page.bench.ts` runs in a page of the browser, where the renderer works.
 */
export type Bench = {
  /** What is compared with what. */
  name: string;
  /** The figure hoped for, such as "at most 1.3". */
  aim: string;
  /** Gives the figure: best a ratio of two things measured in turn, as machines differ. */
  run(): number | string | Promise<number | string>;
};
