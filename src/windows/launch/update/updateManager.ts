// What the client needs of a phone app that can replace its files. The app offers `createUpdateManager(setup)`,
// `getSearchPaths()`, `setSearchPaths(paths)`, `getWritablePath()`, `removeDirectory(path)`, `restart()` and `exit()`.

/** A file of an update, as the server's manifest lists it. The digest is that of the bytes as they are downloaded. */
export type ManifestEntry = { path: string; md5: string; size: number; compressed?: boolean };

export type UpdateCode =
  | 'upToDate'
  | 'newVersion'
  | 'progress'
  | 'fileUpdated'
  | 'finished'
  | 'noLocalManifest'
  | 'manifestNotDownloaded'
  | 'manifestUnreadable'
  | 'updateBroken';

/** The sizes come with "newVersion" and "progress", the message with failures. */
export type UpdateEvent = { code: UpdateCode; message?: string; downloadedBytes?: number; totalBytes?: number };

export type UpdateSetup = {
  /** Where the app's package has its manifest. */
  manifestUrl: string;
  storagePath: string;
  /** Below 0 when the server's version is newer. */
  compareVersions(local: string, remote: string): number;
  /** Asked for every file before it is unpacked or kept; one that is refused is thrown away. */
  verify(content: Uint8Array, entry: ManifestEntry): boolean;
};

/** Installs an update whole or not at all: until "finished" the version in use stays as it is. */
export type UpdateManager = {
  /** Whether it has read the manifest of the version in use. */
  readonly isReady: boolean;
  /** The folders in which the files of the installed version lie. */
  readonly searchPaths: readonly string[];
  onEvent: ((event: UpdateEvent) => void) | undefined;
  checkUpdate(): void;
  update(): void;
};

/** Whether a manifest's path names a file below the folder that it is written to, on whatever system. */
export const staysInFolder = (path: string): boolean =>
  path.split('/').every((name) => !/^[.\s]*$|[\\:%\0]/.test(name));
