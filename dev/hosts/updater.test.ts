/*
 * Runs the updater against a local server that plays one scenario per address, and checks both the
 * events it sends and the installations it hands over. The server is shared by the tests and
 * stopped after the last one, while each call of update makes its own updater and its own records.
 */
import { afterAll, expect, test } from 'vitest';
import { md5 } from '#engine';
import type { UpdateEvent, UpdateSetup } from '#src/windows/launch/update/updateManager.ts';
import { startServer } from '../../server/index.ts';
import type { Scenario } from '../../server/update.ts';
import { type Installation, Updater } from './updater.ts';

const server = await startServer();
afterAll(() => server.stop());

const setup: UpdateSetup = {
  manifestUrl: '',
  storagePath: 'storage',
  compareVersions: (local, remote) => local.localeCompare(remote),
  verify: (content, entry) => md5(content) === entry.md5,
};
const PACKAGED: Installation = { manifest: { version: '1.0.0', files: [] }, files: new Map() };

async function update(scenario: Scenario, installed = PACKAGED) {
  const events: UpdateEvent[] = [];
  const written: Installation[] = [];
  const address = `http://127.0.0.1:${server.port}/update/${scenario}/`;
  // Installing only records what was handed over, so the browser's cache is not needed here.
  const updater = new Updater(setup, { address, installed, install: async (all) => void written.push(all) });
  updater.onEvent = (event) => events.push(event);
  await updater.checkUpdate();
  // A check that ends in anything but a newer version leaves its one event as the last, which is
  // what the table of scenarios compares.
  if (events[0].code === 'newVersion') await updater.update();
  return { events, written };
}

test('a new version is installed unpacked, and what has not changed is not fetched again', async () => {
  const { events, written } = await update('new');
  const [{ manifest, files }] = written;
  expect(events.at(-1)).toEqual({ code: 'finished' });
  expect(events.findLast(({ code }) => code === 'progress')?.downloadedBytes).toBe(events[0].totalBytes);
  for (const file of files.values()) expect(JSON.parse(await file.text())).toEqual({ text: 'new' });

  // The version is put back to 1.0.0 so that the check finds a newer one, while paths and digests
  // still match. This scenario breaks an update that downloads, so finishing with 0 bytes shows
  // that the files at hand were used.
  const again = await update('tampered', { manifest: { ...manifest, version: '1.0.0' }, files });
  expect(again.events).toEqual([{ code: 'newVersion', totalBytes: 0 }, { code: 'finished' }]);
  expect(again.written[0].files.size).toBe(2);
});

test.each([
  ['none', 'upToDate', /^$/],
  ['offline', 'manifestNotDownloaded', /404/],
  ['garbled', 'manifestUnreadable', /JSON/],
  ['tampered', 'updateBroken', /notes.json" differs/],
  ['tamperedPack', 'updateBroken', /gz" differs/],
  ['escaping', 'updateBroken', /leaves the folder/],
  ['interrupted', 'updateBroken', /terminated/],
] as const)('"%s" ends with "%s", and nothing is written', async (scenario, code, message) => {
  const { events, written } = await update(scenario);
  // The empty message comes first in the spread, so an event without one, such as upToDate, is
  // still compared with a text and matches /^$/.
  expect({ message: '', ...events.at(-1) }).toEqual({ code, message: expect.stringMatching(message) });
  expect(written).toEqual([]);
});
