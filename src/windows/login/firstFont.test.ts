/*
 * Gathers the text that a player can meet before the whole font is there and checks that the small
 * font can draw it. One helper plays the update scene through its events, then the test walks the
 * login scene, and both collect what is written into one shared set. Toasts and texts that the
 * walk does not reach are joined to it at the end, and the characters of the sum are looked up in
 * the font.
 */
import { readFileSync } from 'node:fs';
// @ts-expect-error the package has no types
import opentype from 'opentype.js';
// @ts-expect-error the package has no types
import subsetFont from 'subset-font';
import { expect, test } from 'vitest';
import { host, Label, RichText, Sprite, stage } from '#engine';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, pass, tap, toasts } from '#src/testing.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { UpdateEvent, UpdateManager } from '../launch/update/updateManager.ts';
import { useSignIn } from './testing.ts';

useSignIn();

const read = new Set<string>();
/** Notes all that is written in the scene, also where it is not shown yet. */
function readAll() {
  for (const box of [...stage.world.componentsBelow(Label), ...stage.world.componentsBelow(RichText)])
    read.add(box.text);
  // Pictures can carry text of their own. A sprite without a picture, or a picture without
  // captions, adds nothing.
  for (const { picture } of stage.world.componentsBelow(Sprite))
    for (const { text } of picture?.captions ?? []) read.add(text);
}

function update() {
  const manager = { isReady: true, searchPaths: [], checkUpdate() {}, update() {} } as unknown as UpdateManager;
  Object.assign(host, { profile: 'phone', calls: { createUpdateManager: () => manager } });
  enter('main');
  const events: UpdateEvent['code'][] = ['newVersion', 'progress', 'finished', 'updateBroken', 'upToDate'];
  // Each state is read before the next event, which may write over the same label.
  for (const code of events) {
    manager.onEvent?.({ code });
    pass(0.1);
    readAll();
  }
}

test('the small font has every character that can be read until the whole one is there', async () => {
  update();

  enter('loginscene');
  tap(words_ch.login_enter);
  tap('btnLogin');
  for (const agreement of [words_ch.login_userAgreement, words_ch.login_privacyPolicy]) {
    tap(agreement);
    readAll();
    tap('confirm');
  }
  WinMgr.showWin(WinMgr.AnnounceWin, WinMgr.None);
  ViewUtil.showPreventAddiction();
  pass(1);
  readAll();

  const [settings] = JsonUtil.rows('global_conf', 'GlobalConf');
  // Codes from 10,000 up are left out: 9999 still counts, 10000 does not.
  const errors = JsonUtil.rows('global_conf', 'ErrorConf').filter(({ ErrorCode }) => ErrorCode < 10_000);
  const others = [words_ch.turnPhone, settings.ChirdrenAgreement, ...errors.map(({ Message }) => Message)];
  const texts = [...read, ...toasts(), ...others].join('');
  // The font is unpacked to TrueType for the parser. The copy into a fresh array matters, because
  // the buffer behind a Node Buffer may be larger than the font itself.
  const font = opentype.parse(
    new Uint8Array(
      await subsetFont(readFileSync('resources/fonts/gameSerifFirst.woff2'), texts, { targetFormat: 'truetype' }),
    ).buffer,
  );
  // A character without a glyph gets index 0. Spaces and control characters such as line breaks
  // are passed over, as they draw nothing.
  const missing = [...new Set(texts)].filter((c) => c > ' ' && !font.charToGlyphIndex(c));
  expect(missing.join(''), 'cut the fonts anew: node scripts/font/cut.mjs').toBe('');
});
