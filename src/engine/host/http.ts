import { log } from '../core/log.ts';

/** Sends a text and forgets it: nobody reads the answer, and what can't be delivered is lost. */
export function post(address: string, body: string, headers: Record<string, string> = {}) {
  fetch(address, { method: 'POST', body, headers }).catch((error) =>
    log.warn(`nothing posted to ${address}: ${error instanceof Error ? error.message : error}`),
  );
}
