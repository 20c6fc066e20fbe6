/** Written by the build: every picture, sound, video and document below the resource folder. */
declare module 'virtual:resource-files' {
  export type ResourceFile = {
    type: 'picture' | 'sound' | 'video' | 'json';
    /** Below the resource folder, without its ending. */
    path: string;
    url: string;
    /** Of pictures. */
    width?: number;
    height?: number;
    /** Of sounds and videos. */
    seconds?: number;
  };
  export const files: readonly ResourceFile[];
  export const readText: (url: string) => Promise<string>;
}
