/** Written by the build: every prefab and scene below the resource folder, by what is loaded together. */
declare module 'virtual:prefabs' {
  type Describe = () => import('./blueprint.ts').Blueprint;
  export const folders: readonly {
    /** Below the resource folder, without their ending. */
    paths: readonly string[];
    load(): Promise<{ default: Readonly<Record<string, Describe>> }>;
  }[];
}
