/*
 * Brings an installation to the version that a server's manifest describes. The check downloads
 * the manifest, keeps it and tells whether it is newer; the update then gathers the files, taking
 * unchanged ones from the present installation and downloading the others, and hands them over
 * together. The check has to come first, as an update without a kept manifest ends with
 * updateBroken. Failed downloads, digests and installs reach the listener as events, not as
 * rejected promises.
 */
import {
  type ManifestEntry,
  staysInFolder,
  type UpdateCode,
  type UpdateEvent,
  type UpdateManager,
  type UpdateSetup,
} from '#src/windows/launch/update/updateManager.ts';

export type Manifest = { version: string; files: ManifestEntry[] };
/** A downloaded version: its files are unpacked, and lie under their paths in the manifest. */
export type Installation = { manifest: Manifest; files: Map<string, Blob> };

type Surroundings = {
  /** The folder of the server, with a slash at its end. */
  address: string;
  /**
   * Without one there is nothing to compare with: isReady is false and a check ends with
   * noLocalManifest before any request.
   */
  installed: Installation | undefined;
  /** Replaces the installation in one go. */
  install(installation: Installation): Promise<void>;
};

/**
 * Counted for each download separately, from the request to the last byte of its body.
 */
const PATIENCE_MILLISECONDS = 20_000;

function parseManifest(content: Uint8Array): Manifest {
  const manifest = JSON.parse(new TextDecoder().decode(content));
  // An absent size fails as well, since undefined >= 0 is false.
  const isEntry = ({ path, md5, size }: ManifestEntry) => typeof path === 'string' && md5 && size >= 0;
  if (typeof manifest.version !== 'string' || !manifest.files.every(isEntry)) throw new Error('it lacks a field');
  return manifest;
}

const unpack = (packed: Blob) => new Response(packed.stream().pipeThrough(new DecompressionStream('gzip'))).blob();

/** The pretend phone's update manager. Nothing is written before every file is there and checked. */
export class Updater implements UpdateManager {
  onEvent: ((event: UpdateEvent) => void) | undefined;
  private remote: Manifest | undefined;

  constructor(
    private readonly setup: UpdateSetup,
    private readonly around: Surroundings,
  ) {}

  get isReady(): boolean {
    return !!this.around.installed;
  }
  get searchPaths(): string[] {
    return [this.setup.storagePath];
  }

  async checkUpdate() {
    const { installed } = this.around;
    if (!installed) return this.onEvent?.({ code: 'noLocalManifest' });
    // Names the step under way, so that the single catch can tell a failed download from
    // unreadable content.
    let failure: UpdateCode = 'manifestNotDownloaded';
    try {
      const content = await this.download('project.manifest');
      failure = 'manifestUnreadable';
      this.remote = parseManifest(content);
    } catch (error) {
      return this.onEvent?.({ code: failure, message: String(error) });
    }
    // A negative result means that the local version is the older one: 1.0.0 against 1.0.1 is an
    // update, while equal or higher local versions are up to date.
    const isNewer = this.setup.compareVersions(installed.manifest.version, this.remote.version) < 0;
    this.onEvent?.(isNewer ? { code: 'newVersion', totalBytes: this.missingBytes } : { code: 'upToDate' });
  }

  async update() {
    try {
      if (!this.remote) throw new Error('no check has found a version');
      // The files are gathered before install is called, so a failed download or digest leaves the
      // present installation untouched.
      await this.around.install({ manifest: this.remote, files: await this.gather(this.remote) });
    } catch (error) {
      return this.onEvent?.({ code: 'updateBroken', message: String(error) });
    }
    this.onEvent?.({ code: 'finished' });
  }

  private get missingBytes(): number {
    return this.remote?.files.reduce((sum, entry) => sum + (this.unchanged(entry) ? 0 : entry.size), 0) ?? 0;
  }

  private unchanged({ path, md5 }: ManifestEntry): Blob | undefined {
    const { installed } = this.around;
    // Digests are compared between the two manifests and not with the stored file: a digest
    // belongs to the content as downloaded, while a packed file is kept unpacked. If the file
    // itself is absent, it counts as changed.
    const isSame = installed?.manifest.files.some((entry) => entry.path === path && entry.md5 === md5);
    return isSame ? installed?.files.get(path) : undefined;
  }

  private async gather({ files: entries }: Manifest): Promise<Map<string, Blob>> {
    // All paths are checked before the first file is requested, so one stray path ends the update
    // without downloads.
    const stray = entries.find(({ path }) => !staysInFolder(path));
    if (stray) throw new Error(`"${stray.path}" leaves the folder`);
    const files = new Map<string, Blob>();
    const totalBytes = this.missingBytes;
    let downloadedBytes = 0;
    // Shared by all files, so the count runs on from one to the next: chunks of 100 and 50 bytes
    // report 100, then 150. Files that are reused add nothing, just as they are left out of the
    // total.
    const arrived = (bytes: number) => {
      downloadedBytes += bytes;
      this.onEvent?.({ code: 'progress', downloadedBytes, totalBytes });
    };
    for (const entry of entries) files.set(entry.path, this.unchanged(entry) ?? (await this.fetchFile(entry, arrived)));
    return files;
  }

  private async fetchFile(entry: ManifestEntry, arrived: (bytes: number) => void): Promise<Blob> {
    const content = await this.download(entry.path, arrived);
    // Has to come before unpacking, because the digest is that of the bytes sent.
    if (!this.setup.verify(content, entry)) throw new Error(`"${entry.path}" differs from its digest`);
    this.onEvent?.({ code: 'fileUpdated' });
    return entry.compressed ? unpack(new Blob([content])) : new Blob([content]);
  }

  private async download(path: string, arrived?: (bytes: number) => void): Promise<Uint8Array<ArrayBuffer>> {
    const answer = await fetch(this.around.address + path, { signal: AbortSignal.timeout(PATIENCE_MILLISECONDS) });
    if (!answer.ok || !answer.body) throw new Error(`"${path}" is answered with ${answer.status}`);
    const reader = answer.body.getReader();
    const parts: Uint8Array<ArrayBuffer>[] = [];
    // Read chunk by chunk, so that progress is told while a file is still arriving.
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      parts.push(part.value);
      arrived?.(part.value.length);
    }
    return new Uint8Array(await new Blob(parts).arrayBuffer());
  }
}
