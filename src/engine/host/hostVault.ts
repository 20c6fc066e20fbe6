import { log } from '../core/log.ts';
import { host } from './host.ts';
import type { Vault } from './secrets.ts';

/**
 * The protected storage of an app or shell, if it offers `readSecrets()` and `writeSecrets(text)`:
 * they keep one text, "" at first, and may answer by a promise.
 */
export function vaultOfHost(): Promise<Vault> | undefined {
  if (!host.offers('readSecrets') || !host.offers('writeSecrets')) return undefined;
  return Promise.resolve({
    async read() {
      const text = await host.call('readSecrets');
      try {
        return text ? JSON.parse(String(text)) : {};
      } catch {
        // The parser's own message would quote the text.
        log.warn('the stored secrets can no longer be read');
        return {};
      }
    },
    async write(all) {
      await host.call('writeSecrets', JSON.stringify(all));
    },
  });
}
