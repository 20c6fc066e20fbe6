/*
 * Plays launches from `init` to the player's answer, with a stubbed host and a manager object in
 * place of the app's. `launch` builds the view and lets it start its check; `tell` then sends
 * events through whatever listener `Hot` has attached, so a detached one makes it do nothing. What
 * the launch leads to is collected in `done` as "enter", "exit" or "restart", which shows a
 * missing outcome as well as a doubled one.
 */
import { expect, test, vi } from 'vitest';
import { host, md5, stage, storage } from '#engine';
import { expectError, finger, nodeNamed, pass, useGame } from '#src/testing.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { compareVersions } from './hot.ts';
import { HotUpdateView } from './hotUpdateView.ts';
import type { UpdateEvent, UpdateManager, UpdateSetup } from './updateManager.ts';

useGame();

/** Launches in an app whose update manager says what the test tells it to. `done` is what follows the update. */
function launch({ profile = 'phone', isReady = true, hasManager = true, checkUpdate = vi.fn(() => {}) } = {}) {
  const done: string[] = [];
  // "old" is also among the host's own search paths, so the merging of both lists has a duplicate
  // to skip.
  const manager: UpdateManager = {
    isReady,
    searchPaths: ['a', 'old', 'b'],
    onEvent: undefined,
    checkUpdate,
    update: vi.fn(),
  };
  const createUpdateManager = vi.fn((_: UpdateSetup) => (hasManager ? manager : undefined));
  const calls = {
    createUpdateManager,
    getSearchPaths: () => ['old'],
    exit: () => done.push('exit'),
    restart: () => done.push('restart'),
  };
  // The host has to be in place before the view starts, because `init` asks it for paths and for
  // the manager.
  Object.assign(host, { profile, calls });
  const view = ViewUtil.createPrefabNode('prefabs/common/hotUpdateView')?.component(HotUpdateView) as HotUpdateView;
  stage.world.addChild(view.node);
  view.init(() => done.push('enter'));
  const tell = (event: UpdateEvent) => manager.onEvent?.(event);
  // `setup` is undefined on a desktop, where no manager is asked for.
  return { view, manager, tell, done, setup: createUpdateManager.mock.lastCall?.[0] as UpdateSetup };
}

function press(name: string) {
  pass(0.5);
  finger.tap(nodeNamed(name));
  pass(0.1);
}

test.each([
  ['1.0', '1.0.1', -1],
  ['1.0.1', '1.0', 1],
  ['1.2', '1.10', -8],
  ['1.0.0', '1.0', 0],
  ['2rc.1', '2.1', 0],
])('%s against %s is %i', (local, remote, order) => expect(compareVersions(local, remote)).toBe(order));

test.each([{ profile: 'desktop' }, { hasManager: false }, { isReady: false }])(
  'with %j the player is let in',
  (app) => {
    const { done, manager } = launch(app);
    // These launches are decided within `init`, so no time has to pass and no event is told.
    expect(done).toEqual(['enter']);
    expect(manager.checkUpdate).not.toHaveBeenCalled();
  },
);

test('a check that throws lets the player in too', () => {
  expectError(/no network/);
  const checkUpdate = vi.fn(() => {
    throw new Error('no network');
  });
  expect(launch({ checkUpdate }).done).toEqual(['enter']);
});

test('an update shows its progress, is noted, and restarts when the player agrees', () => {
  const { view, manager, tell, done, setup } = launch();
  const shown = () => [view.lbHotDesc.text, view.lbProgress.text, view.updateProgress.progress];
  // The manager would call this during its check. Besides giving the order, it fills the version
  // label and stores the local version.
  expect(setup.compareVersions('1.0', '1.1')).toBe(-1);
  expect([view.versionLabel.text, storage.get('versioncode')]).toEqual(['本地版本号1.0, 服务器版本号1.1', '1.0']);
  tell({ code: 'progress', downloadedBytes: 1, totalBytes: 2 });
  // Before "newVersion" the state is still the check, so this progress must leave the display
  // untouched.
  expect(shown()).toEqual(['', '', 0]);
  tell({ code: 'newVersion', totalBytes: 3 << 20 });
  expect(view.lbHotDesc.text).toContain('3.0MB');
  // The view starts the download as soon as it hears of the version, without asking the player.
  expect(manager.update).toHaveBeenCalledOnce();
  tell({ code: 'fileUpdated' });
  tell({ code: 'progress', downloadedBytes: 1 << 20, totalBytes: 3 << 20 });
  // One third is shown in two roundings: the label rounds 33.3 up to 34%, while the bar gets two
  // decimals, 0.33.
  expect(shown()).toEqual(['正在更新资源（ 1.0 MB/3.0 MB ). ', '34%', 0.33]);
  tell({ code: 'finished' });
  // Both are stored before the player answers, so they hold even if the app is closed while the
  // dialog is open.
  expect([storage.get('versioncode'), storage.get('HotUpdateSearchPaths')]).toEqual(['1.1', '["b","a","old"]']);
  expect(done).toEqual([]);
  press('confirm');
  expect(done).toEqual(['restart']);
});

test.each([
  ['manifestNotDownloaded', 'confirm', 'enter'],
  ['noLocalManifest', 'close', 'enter'],
  ['manifestUnreadable', 'confirm', 'exit'],
  ['updateBroken', 'close', 'exit'],
] as const)('after "%s", %s leads to: %s', (code, button, outcome) => {
  const { view, tell, done } = launch();
  tell({ code });
  // Comes after the listener has been dropped. If it still got through, "enter" would stand in
  // `done` beside the expected outcome.
  tell({ code: 'upToDate' });
  expect([view.tipsDialog.content.text, view.tipsDialog.cancel.node.active]).toEqual([
    '<color=#E5CA8D>更新失败</color>',
    false,
  ]);
  // The dialog has no cancel answer here, so its cross runs the callback of the confirm button.
  press(button);
  expect([done, view.tipsDialog.node.active]).toEqual([[outcome], false]);
});

test.each<readonly [object, boolean]>([
  [{}, true],
  [{ md5: md5('other') }, false],
  [{ md5: md5('other'), compressed: true }, false],
  ...['../a', 'a/../../b', '/a', 'C:/a', '..\\a', '%2e%2e/a', '.. /a'].map((path) => [{ path }, false] as const),
])('a file with %j is taken: %s', (change, isTaken) => {
  const content = new TextEncoder().encode('file');
  expect(launch().setup.verify(content, { path: 'a/b.c.json', md5: md5('file'), size: 4, ...change })).toBe(isTaken);
});

test('a download that throws at its start ends as a failed update', () => {
  expectError(/disk full/);
  const { view, manager, tell } = launch();
  // Replacing the method after the launch is early enough, since it is first called on
  // "newVersion".
  manager.update = () => {
    throw new Error('disk full');
  };
  tell({ code: 'newVersion' });
  expect(view.tipsDialog.content.text).toContain('更新失败');
});
