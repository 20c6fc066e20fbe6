/*
 * Drives the game from scene to scene and checks what each change leaves behind: the scene's name,
 * open windows, held messages, asset counts and the camera mask. Scenes are asked for through
 * `GameCore` or entered by `enter`, `pass` moves the game's time on, and results are read from
 * `stage` and the nodes below its root. The first group covers the change itself, with wishes that
 * are overtaken and loads that fail; the second covers what a running scene does for windows,
 * touches and messages.
 */
import { folders } from 'virtual:prefabs';
import { describe, expect, test, vi } from 'vitest';
import { assets, NORMAL_MASK, type Node, RichText, Sprite, stage } from '#engine';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { ShowItemData } from '#src/data/player/showItemData.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  connect,
  enter,
  enterLobby,
  expectError,
  finger,
  hearEvents,
  nodeNamed,
  pass,
  server,
  tap,
  useGame,
  windows,
} from '#src/testing.ts';
import { RuntimeSpine } from '../runtime/runtimeSpine.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { SceneBase } from './sceneBase.ts';

useGame();

const scene = () => GameCore.currentScene as SceneBase;
/**
 * Looked up anew at each call, so after a change of scene it finds the new scene's node. The cast
 * hides a missing node, which then shows as a failed property access.
 */
const part = (path: string) => stage.scene?.root.find(path) as Node;

/** The names of the scenes that are entered within the next second. */
function scenesEntered(): string[] {
  const names: string[] = [];
  // The array is the collector and also the listener's target, so `removeAll(names)` takes off
  // just this listener.
  stage.on('scene', () => names.push(stage.scene?.name ?? ''), names);
  pass(1);
  stage.removeAll(names);
  return names;
}

describe('the switch', () => {
  test('of the wishes that come during a preload only the last is carried out', () => {
    GameCore.gotoAdventure();
    GameCore.gotoWorkShop();
    GameCore.gotoLobby();
    expect(scenesEntered()).toEqual(['lobbyscene']);
  });

  test('the running scene is built anew, after the call', () => {
    enter('lobbyscene');
    const before = scene();
    GameCore.gotoLobby();
    // Right after the call the old scene is still current, but `popupLayer` is already gone.
    expect([GameCore.currentScene, GameCore.isLoadingScene, GameCore.popupLayer]).toEqual([before, true, undefined]);
    expect(scenesEntered()).toEqual(['lobbyscene']);
    // The last value would be false if the old scene's `onDestroy` cleared `popupLayer` after the
    // new scene's `onLoad` had set it.
    expect([before.isValid, GameCore.isLoadingScene, GameCore.popupLayer === part('popup')]).toEqual([
      false,
      false,
      true,
    ]);
  });

  test("if a scene can't be loaded, the old one says so and works on, without the windows that closed meanwhile", () => {
    expectError(/nowhere/);
    enter('lobbyscene');
    WinMgr.showWin(WinMgr.homeWin);
    GameCore.loadScene('nowhere');
    WebSocketMgr.instance.isCaching = true;
    // One window closes and one is queued while the change is under way. The inactive popup layer
    // below shows that `resume` brings up neither.
    WinMgr.closeWin();
    WinMgr.showWinInQueue(WinMgr.homeWin);
    expect([scenesEntered(), GameCore.isLoadingScene, WebSocketMgr.instance.isCaching]).toEqual([[], false, false]);
    expect(part('actionInfo').componentBelow(RichText)?.text).toBe(words_ch.scene_loadFailed);
    expect([part('popup').active, stage.cameraMask]).toEqual([false, NORMAL_MASK]);
    // The same request works again now, so the one made during the change has not blocked the
    // queue.
    WinMgr.showWinInQueue(WinMgr.homeWin);
    expect(WinMgr.lastPopupName).toBe(WinMgr.homeWin);
  });

  test('a battle waits for its scene, however long the web server fails, and the player knows', async () => {
    expectError(/prefab "scenes\/battlescene1v1" can't be loaded: 503/);
    enterLobby();
    // Without the release, a copy loaded earlier could serve the scene and the failing folder
    // would not be asked.
    assets.release('scenes/battlescene1v1', 'prefab');
    const [folder] = folders.filter(({ paths }) => paths.includes('scenes/battlescene1v1'));
    const load = vi.spyOn(folder, 'load');
    // Five loads fail, then the spy falls through to the real `load`, so the sixth succeeds.
    for (let i = 0; i < 5; i++) load.mockRejectedValueOnce(new Error('503'));
    server.startBattle('normal', 3);
    // Texts are gathered at each try, because the toast belongs to the lobby and is gone once the
    // battle scene has replaced it.
    const told = new Set();
    await vi.waitFor(() => {
      pass(0.5);
      told.add(part('actionInfo').componentBelow(RichText)?.text);
      expect([stage.scene?.name, !!BattleMgr.selfRole]).toEqual(['battlescene1v1', true]);
    }, 10_000);
    expect(told).toContain(words_ch.scene_loadFailed);
  });

  test.each(['adventure', 'workshop'])('a scene whose windows cannot be loaded leads back: %s', async (name) => {
    expectError(/can't be loaded: 404/);
    enterLobby();
    assets.releaseDir(`${name}/prefabs`);
    const [folder] = folders.filter(({ paths }) => paths[0].startsWith(`${name}/prefabs`));
    // Unlike the battle's five failures, this one is permanent, so waiting can't help.
    vi.spyOn(folder, 'load').mockRejectedValue(new Error('404'));
    GameCore.loadScene(`${name}scene`);
    await vi.waitFor(() => {
      pass(0.5);
      const shown = part('actionInfo').componentBelow(RichText)?.text;
      // The name alone proves nothing, since the lobby is already running at the first try; the
      // toast shows that the load was given up.
      expect([stage.scene?.name, shown]).toEqual(['lobbyscene', words_ch.scene_loadFailed]);
    }, 10_000);
  });

  test('held messages pass a scene that is overtaken, and wait for the start of the next', () => {
    connect();
    GameCore.gotoLobby();
    // Lets the lobby's preload begin before the spy is set, so that the one mocked call is the
    // battle scene's.
    vi.advanceTimersByTime(1);
    vi.spyOn(stage, 'preloadScene').mockImplementationOnce((_, done) => void setTimeout(() => done?.(undefined), 4000));
    GameCore.loadScene('battlescene1v1');
    WebSocketMgr.instance.isCaching = true;
    // The battle's preload takes 4 s. At 3.5 s the lobby has started but keeps the hold, as
    // `isLoadingScene` is still true; at 4.5 s the battle scene has started and ended it.
    pass(3.5);
    expect([stage.scene?.name, WebSocketMgr.instance.isCaching]).toEqual(['lobbyscene', true]);
    pass(1);
    expect([stage.scene?.name, WebSocketMgr.instance.isCaching]).toEqual(['battlescene1v1', false]);
  });
});

describe('a scene', () => {
  test.each([
    ['loginscene', 'login', 'bg_lobby', false],
    ['lobbyscene', 'lobby', 'bg_lobby', false],
    ['guidescene', 'battle', 'bg', false],
    ['adventurescene', 'fight_force', 'bg_lobby', false],
    ['workshopscene', 'fight_force', 'bg_lobby', false],
    ['battlescene1v1', '1v1fight', 'bg_battle', true],
    ['battlescenemultiplayer', 'fight_force', 'bg_battle', true],
  ])('%s plays %s before %s', (name, music, backdrop, isBattle) => {
    const play = vi.spyOn(AudioMgr.inst, 'play');
    // A battle before it must leave nothing, nor take anything from the next.
    enter('battlescene1v1');
    enter(name);
    // The last call counts, because the battle scene entered first plays its own music.
    expect(play.mock.lastCall?.[0]).toBe(`resruntime/music/${music}`);
    expect([part('bg').component(Sprite)?.picture?.name, GameCore.isInGame]).toEqual([backdrop, isBattle]);
  });

  test('leaves no asset held, no window open and no hidden loading view behind', () => {
    enter('battlescene1v1');
    const backdrop = assets.get('resruntime/popup/bg_battle', 'picture');
    GameCore.showLoading();
    // `showLoading` adds its view as the root's last child. It must be fetched before
    // `hideLoading` takes it out of the tree.
    const loading = stage.scene?.root.children.at(-1);
    GameCore.hideLoading();
    scene().restartConfirm('?');
    expect([backdrop?.refCount, WinMgr.hasPopup, loading?.isValid]).toEqual([1, true, true]);
    enter('lobbyscene');
    expect([backdrop?.refCount, WinMgr.hasPopup, loading?.isValid]).toEqual([0, false, false]);
  });

  test('asks for a restart, once, after a battle with a hero whom only the server knows; a browser reloads', () => {
    enter('battlescene1v1');
    // The same unknown hero comes twice, yet one question follows, and not before the battle is
    // left.
    for (const _ of [1, 2]) HeroDataMgr.createHeroItem(99999);
    const during = WinMgr.hasPopup;
    enter('lobbyscene');
    expect([during, windows()]).toEqual([false, ['confirmWin']]);
    const reload = vi.fn();
    vi.stubGlobal('location', { reload });
    pass(0.1);
    tap('confirm');
    // The stubbed `reload` lets the game run on, so a second entry can show that the question
    // isn't repeated.
    enter('lobbyscene');
    expect([reload.mock.calls.length, windows()]).toEqual([1, []]);
  });

  test.each([
    ['lobbyscene', 1],
    ['battlescene1v1', 0],
  ])('%s shows gained items %i times', (name, times) => {
    const show = vi.spyOn(WinMgr, 'showGetItemWin').mockReturnValue();
    enter(name);
    GameCore.emit(GameCore.GET_ITEM, {} as ShowItemData);
    // Entering the lobby afterwards shows that items gained in battle are not announced late: the
    // count stays 0.
    enter('lobbyscene');
    expect(show).toHaveBeenCalledTimes(times);
  });

  test('under a full-screen window stops once, and only what lies on that layer stays in sight', () => {
    enter('lobbyscene');
    const stop = vi.spyOn(scene(), 'stopAnimtion');
    // The tap makes the click ring and the next line the loading view. Both are put on
    // `WIN_LAYER`, which is why they end the list of visible nodes.
    finger.tap({ x: -600, y: -290 });
    GameCore.showLoading();
    scene().updateVisibility(GameCore.WIN_LAYER);
    // The mask is already set, so this call returns before `stopAnimtion`.
    scene().updateVisibility(GameCore.WIN_LAYER);
    expect([stop.mock.calls.length, GameCore.currentSceneIsPopup]).toEqual([1, true]);
    const drawn = scene().node.children.filter(({ layer }) => layer & stage.cameraMask);
    expect(drawn.map(({ name }) => name).join(' ')).toBe(
      'popup banner social marqueeinfo guide tip actionInfo runtimespine loadingView',
    );
    scene().updateVisibility();
    expect(stage.cameraMask).toBe(NORMAL_MASK);
  });

  // `updateBannerView` hides `banner/sysnode` while the last window has `updateCurrency` set, and
  // shows it again when no window is left.
  test("a window takes the place of the banner's buttons", () => {
    enter('lobbyscene');
    WinMgr.showWin(WinMgr.homeWin);
    expect(part('banner/sysnode').active).toBe(false);
    WinMgr.closeWin();
    expect(part('banner/sysnode').active).toBe(true);
  });

  test('answers every touch with a ring, and tells only of those that no button keeps', () => {
    enter('lobbyscene');
    const { names } = hearEvents();
    finger.tap(nodeNamed('head'));
    // The ring is moved to the end of the children at each touch, hence the last spine. The second
    // tap moves this same node, so one ring serves all touches.
    const ring = scene().node.componentsBelow(RuntimeSpine).at(-1)?.node;
    expect([ring?.y, names]).toEqual([nodeNamed('head').toWorld({ x: 0, y: 0 }).y, []]);
    finger.tap({ x: -600, y: -290 });
    expect([ring?.x, ring?.y, names]).toEqual([-600, -290, [GameCore.NOTIFY_LOBBYSCENEBASE]]);
  });
});
