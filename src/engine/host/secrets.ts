import { log } from '../core/log.ts';

/** Where secrets rest between runs, unreadable to others. */
export type Vault = {
  read(): Promise<Record<string, string>>;
  write(all: Record<string, string>): Promise<void>;
};

/** The game doesn't wait longer for them, in milliseconds. */
const PATIENCE = 3000;
const TICK = 100;

/** Counts in ticks: while the page is busy, as it often is at the start, the store's answer can't be heard either. */
async function silence(): Promise<never> {
  for (let waited = 0; waited < PATIENCE; waited += TICK) await new Promise((resolve) => setTimeout(resolve, TICK));
  throw new Error('their store does not answer');
}

/** Texts that only this device may know, such as a sign-in token. They never appear in a log. */
class Secrets {
  // Truly private, so that nothing prints them along with their holder.
  #texts = new Map<string, string>();
  /** All that was ever secret in this run, stored or not. */
  #known = new Set<string>();
  #vault: Vault | undefined;
  #writing: Promise<void> = Promise.resolve();

  /** Reads all into memory, once, before the game starts. */
  async open(opening: Promise<Vault>) {
    const read = opening.then(async (vault) => ({ vault, texts: await vault.read() }));
    try {
      const { vault, texts } = await Promise.race([read, silence()]);
      this.#texts = new Map(Object.entries(texts));
      this.remember(...this.#texts.values());
      this.#vault = vault;
    } catch (error) {
      log.warn(`secrets are kept for this run only: ${error instanceof Error ? error.message : error}`);
    }
  }

  /** "" when there is none. */
  get(name: string): string {
    return this.#texts.get(name) ?? '';
  }
  set(name: string, text: string) {
    this.#texts.set(name, text);
    this.remember(text);
    this.#save();
  }
  remove(name: string) {
    if (this.#texts.delete(name)) this.#save();
  }

  /** Texts that aren't stored, but are to be hidden all the same. */
  remember(...texts: (string | undefined)[]) {
    for (const text of texts) if (text) this.#known.add(text);
  }
  /** A text that may leave the device: the secrets of this run are blotted out, also where an address has them encoded. */
  hideIn(text: string): string {
    const forms = [...this.#known].flatMap((secret) => [secret, encodeURIComponent(secret)]);
    // The longest first, as one may begin with another.
    return forms.sort((a, b) => b.length - a.length).reduce((rest, form) => rest.replaceAll(form, '***'), text);
  }

  /** For tests: nothing was ever secret. */
  reset() {
    this.#vault = undefined;
    this.#texts.clear();
    this.#known.clear();
  }

  #save() {
    const all = Object.fromEntries(this.#texts);
    this.#writing = this.#writing
      .then(() => this.#vault?.write(all))
      .catch((error) => log.error(`secrets can't be stored: ${error instanceof Error ? error.message : error}`));
  }
}

export const secrets = new Secrets();
