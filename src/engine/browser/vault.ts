/*
 * Keeps one record of secrets as AES-GCM ciphertext in IndexedDB, in the same object store as the
 * key that opens it. Opening goes in a fixed order: the database, then the key found or made
 * there, and last the `read` and `write` that share both. Each write replaces the whole record.
 */
import { log } from '../core/log.ts';
import type { Vault } from '../host/secrets.ts';

const STORE = 'vault';

const answerOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

function openDatabase(): Promise<IDBDatabase> {
  const request = indexedDB.open('secrets', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return answerOf(request);
}

/** The key never leaves the browser's own keeping; of two pages that open at the same time, the first one's key serves both. */
async function openKey(database: IDBDatabase): Promise<CryptoKey> {
  // Made before the transaction begins: a transaction commits by itself once it has no request
  // left, and waiting for the generator would let that happen. `false` forbids exporting the key,
  // though IndexedDB can still store it.
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Look-up and `put` share one readwrite transaction, so a second page waits and then finds the
  // first key.
  const store = database.transaction(STORE, 'readwrite').objectStore(STORE);
  const known: CryptoKey | undefined = await answerOf(store.get('key'));
  if (!known) await answerOf(store.put(fresh, 'key'));
  return known ?? fresh;
}

type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

/** Keeps secrets encrypted in this browser. Fails where the page has no safe place for a key. */
export async function openVault(): Promise<Vault> {
  if (!crypto.subtle) throw new Error('the page was not opened over a safe connection');
  const database = await openDatabase();
  const key = await openKey(database);
  const store = (mode: IDBTransactionMode) => database.transaction(STORE, mode).objectStore(STORE);

  return {
    async read() {
      const sealed: Sealed | undefined = await answerOf(store('readonly').get('secrets'));
      if (!sealed) return {};
      try {
        const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data);
        return JSON.parse(new TextDecoder().decode(text));
      } catch {
        log.warn('the stored secrets can no longer be read');
        return {};
      }
    },
    async write(all) {
      // Under one key AES-GCM must not meet the same iv twice, so each write draws a new one and
      // stores it for `read`.
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const text = new TextEncoder().encode(JSON.stringify(all));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, text);
      await answerOf(store('readwrite').put({ iv, data } satisfies Sealed, 'secrets'));
    },
  };
}
