// Test files share a worker, and with it the loaded game. What one has changed for the whole run ends with it.
import { afterAll, beforeAll, vi } from 'vitest';
import { assets, DESIGN, setDevice, setLogSink, setRenderer, stage } from '#engine';
import { initManagers } from './data/config/managers.ts';
import { dropTables } from './data/config/testing.ts';
import { setTextFields } from './engine/controls/editBox.ts';
import { setSoundOutput } from './engine/media/sound.ts';
import { clearPage } from './engine/testing.ts';

beforeAll(() => setLogSink());
afterAll(() => {
  vi.restoreAllMocks();
  // What spies have heard would stay in memory.
  vi.clearAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  // A socket may yet tell that it has closed, when nobody listens any more.
  setLogSink((level, text, error) => level === 'error' && console.error(text, error));
  setDevice();
  setSoundOutput(undefined);
  setRenderer(undefined);
  stage.resize(DESIGN.width, DESIGN.height);
  setTextFields(undefined);
  clearPage();
  dropTables();
  initManagers();
  assets.reset();
});
