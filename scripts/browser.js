import { chromium } from 'playwright-core';
import { findChromium } from './chromium.js';

/** Starts a browser without a window, which draws without a GPU and can collect garbage when asked. */
export const startBrowser = () =>
  chromium.launch({
    executablePath: findChromium(),
    args: ['--js-flags=--expose-gc', '--enable-precise-memory-info'],
  });
