/*
 * Runs the build plugin in a real Vite server over a temporary resource folder, then loads the
 * virtual module that the game imports. What it lists must carry type, path without ending,
 * encoded address and measured size or length.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { createServer } from 'vite';
import { expect, onTestFinished, test, vi } from 'vitest';
import { resourceFiles } from '../../../scripts/vite/resourceFiles.ts';

/** Half a second of silence, 8000 samples a second. */
function silence() {
  // 44 bytes of header, then 4000 samples of one byte. Unsigned 8-bit sound rests at 128, not 0,
  // and 4000 / 8000 gives the 0.5 seconds expected below.
  const wave = Buffer.alloc(44 + 4000, 128);
  wave.write('RIFF');
  wave.writeUInt32LE(wave.length - 8, 4);
  wave.write('WAVEfmt ', 8);
  // Two of these words hold a pair of 16-bit fields, low half first: 0x10001 is PCM with one
  // channel, 0x80001 is one byte per frame with 8 bits per sample.
  const format = [16, 0x10001, 8000, 8000, 0x80001];
  format.forEach((value, i) => void wave.writeUInt32LE(value, 16 + 4 * i));
  wave.write('data', 36);
  wave.writeUInt32LE(4000, 40);
  return wave;
}

test('files are found by path with what must be known of them; a broken one is named and left out', async () => {
  const root = mkdtempSync(join(tmpdir(), 'resources-'));
  const write = (name: string, content: string | Buffer) => {
    mkdirSync(dirname(join(root, 'resources', name)), { recursive: true });
    writeFileSync(join(root, 'resources', name), content);
  };
  write('config/cards.json', '{"rows":[1,2]}');
  write('ui/关闭 1.svg', '<svg xmlns="http://www.w3.org/2000/svg" width="30" height="20"/>');
  write('ui/broken.png', 'not a picture');
  write('ui/notes.txt', 'nothing for the game');
  write('sound/tick.WAV', silence());
  write('standin/icons.json', '{}');

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const server = await createServer({
    root,
    configFile: false,
    plugins: [resourceFiles()],
    server: { middlewareMode: true, watch: null, ws: false },
  });
  // Registered before the first expectation, so server, folder and spy are cleaned up even when
  // one fails.
  onTestFinished(async () => {
    await server.close();
    rmSync(root, { recursive: true });
    warn.mockRestore();
  });
  const { files, readText } = await server.ssrLoadModule('virtual:resource-files');

  expect(files).toEqual([
    { type: 'json', path: 'config/cards', url: '/resources/config/cards.json' },
    { type: 'sound', path: 'sound/tick', url: '/resources/sound/tick.WAV', seconds: 0.5 },
    { type: 'picture', path: 'ui/关闭 1', url: encodeURI('/resources/ui/关闭 1.svg'), width: 30, height: 20 },
  ]);
  expect(JSON.parse(await readText(files[0].url))).toEqual({ rows: [1, 2] });
  // Exactly one warning: the text file and the "standin" folder are left out silently.
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('resources/ui/broken.png'));
});
