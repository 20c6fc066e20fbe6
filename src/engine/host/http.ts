import { device } from '../core/device.ts';
import { log } from '../core/log.ts';

/** Sends a text and forgets it: nobody reads the answer, and what can't be delivered is lost. */
export function post(address: string, body: string, headers: Record<string, string> = {}) {
  fetch(address, { method: 'POST', body, headers }).catch((error) =>
    log.warn(`nothing posted to ${address}: ${error instanceof Error ? error.message : error}`),
  );
}

/** Asks for a text. The status is 0 where no answer can be had; an answer that takes too long is given up. */
export async function fetchText(
  address: string,
  headers: Record<string, string>,
  milliseconds: number,
): Promise<{ status: number; text: string } | 'too late'> {
  const patience = new AbortController();
  const timer = device.setTimer(() => patience.abort(), milliseconds);
  try {
    const answer = await fetch(address, { headers, signal: patience.signal });
    return { status: answer.status, text: await answer.text() };
  } catch {
    return patience.signal.aborted ? 'too late' : { status: 0, text: '' };
  } finally {
    device.clearTimer(timer);
  }
}
